using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game.Net;

public class XTEATests
{
    static readonly uint[] key = [0x00010203, 0x04050607, 0x08090A0B, 0x0C0D0E0F];

    /// <summary>Both ends here would agree on a wrong cipher too; others wouldn't.</summary>
    [Fact]
    public void EnciphersAsEverybodyDoes()
    {
        var (first, second) = (0x41424344u, 0x45464748u);
        XTEA.Encryption(ref first, ref second, key);
        Assert.Equal((0x497DF3D0u, 0x72612CB5u), (first, second));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(10, 32)]
    [InlineData(32, 32)]
    [InlineData(33, 64)]
    [InlineData(12, 64, '한')] // of three bytes, which the end of a piece may part
    public void TextsTravelInWholePieces(int length, int bytes, char letter = 'x')
    {
        var text = new string(letter, length);
        var enciphered = XTEASTRING.EncodeString(text, key);
        Assert.Equal(bytes, enciphered.Count);
        Assert.Equal(text, XTEASTRING.DecodeAsString(enciphered, key));
    }
}
