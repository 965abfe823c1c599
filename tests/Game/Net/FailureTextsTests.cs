using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class FailureTextsTests : GameTest
{
    [Theory]
    [InlineData(PACKET_RESULT.eNotEnoughAuthority, "The battle didn't begin. Not below level 30.")]
    [InlineData(PACKET_RESULT.eNotOpen, "The battle didn't begin. The raid is over.")]
    [InlineData(PACKET_RESULT.eServerError, "The battle didn't begin. Reason: Something went wrong at the server.")]
    [InlineData((PACKET_RESULT)(-7), "The battle didn't begin. Reason: -7")]
    public void PlayersReadWhatFailedAndWhy(PACKET_RESULT result, string expected)
    {
        host.Texts.Set("260214", "Not below level {0}.");
        FailureTexts.Toast(new rs_guildraid_startbattle(), (int)result, 30);
        Assert.Equal(expected, host.GlobalRoot.GetBelow<GenericToast>()?.GetText());
    }
}
