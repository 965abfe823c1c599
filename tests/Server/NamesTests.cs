/*
 * Tests when two player names count as the same to the eye. One test draws letters with the game's
 * own font to find those that look alike, and the other goes through whole names.
 */
using Hourgate.Engine;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

public class NamesTests
{
    /// <summary>Asks the font itself, so another one shows what has to change.</summary>
    [Fact]
    public void GreekAndCyrillicLettersThatAreDrawnAsLatinOnesCountAsThose()
    {
        var font = FontFile.Regular[0];
        var latin = Letters('A', 'ÿ').ToLookup(Shape);
        var alike = Letters('Ͱ', 'ԯ').SelectMany(letter => latin[Shape(letter)].Select(other => (letter, other))).ToList();
        // Without one known pair, an empty list would let the next check pass for nothing.
        Assert.Contains(('а', 'a'), alike);
        Assert.DoesNotContain(alike, pair => !Names.AreAlike([pair.letter], [pair.other]));

        static IEnumerable<char> Letters(char first, char last) => Enumerable.Range(first, last - first + 1).Select(number => (char)number).Where(char.IsLetter);

        // Size and position are part of the key, so equal pixels at another height differ. A
        // letter without a glyph stands for itself, or all missing ones would look alike.
        string Shape(char letter) => font.Glyph(letter) is not 0 and var glyph && font.Draw(glyph, 64, 0) is { } mask
            ? $"{mask.Width} {mask.Height} {mask.Left} {mask.Top} {Convert.ToBase64String(mask.Pixels)}" : $"{letter}";
    }

    [Theory]
    [InlineData("ИВАН", "иван", true)]
    [InlineData("ИBAH", "иван", true)] // but for its first letter Latin
    [InlineData("Daѵe", "dave", true)]
    [InlineData("Ѵera", "Vera", true)]
    [InlineData("Daνe", "Dave", true)]
    [InlineData("Нina", "nina", false)]
    [InlineData("Neil", "Nell", false)]
    [InlineData("Nina", "Ninas", false)]
    public void ANameCountsByItsLooksInAnyCase(string one, string other, bool areAlike) => Assert.Equal(areAlike, Names.AreAlike(one, other));
}
