/*
 * Checks the word filter for guild texts from both sides: what it must catch despite case,
 * plurals, line breaks and separators, and what it must let through. A change to the filter has to
 * pass both lists, as a stricter match easily breaks the second.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class GuildWordsTests : BuiltTables
{
    /// <summary>What is rude or feigns an office, however it is spelled.</summary>
    [Theory]
    [InlineData("Moderators")]
    [InlineData("The Mode-Rator")]
    [InlineData("Your mod.er-A tor")]
    [InlineData("Game Masters")]
    [InlineData("Motherfuckers")]
    [InlineData("Bitch!")]
    [InlineData("a b i t c h")]
    [InlineData("b.i.t.c.h")]
    [InlineData("the\nWHORES")]
    [InlineData("Nazi88")]
    public void GuildsCantUseThem(string words) => Assert.True(GeneralUtils.HasBlockWord(words));

    /// <summary>
    /// These hold a blocked run of letters inside a longer word or across a gap between words. "a
    /// bit chaotic" passes while "a b i t c h" does not, so simply removing the spaces before the
    /// search would fail here.
    /// </summary>
    [Theory]
    [InlineData("Night Watch, for all those who return")]
    [InlineData("a bit chaotic")]
    [InlineData("Your modest order")]
    [InlineData("Epic until midnight")]
    [InlineData("Scunthorpe")]
    [InlineData("Grazie per le donazioni")]
    [InlineData("Dass wir Spass holen, nicht zu wenig Gerede")]
    [InlineData("Nos chevaliers luttent")]
    [InlineData("who re-enters")]
    public void InnocentWordsOnlyHaveTheirLetters(string words) => Assert.False(GeneralUtils.HasBlockWord(words));
}
