/*
 * Checks the sentences that FailureTexts.Toast shows for a message and its result number.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class FailureTextsTests : GameTest
{
    /// <summary>
    /// The level and the rarity are always passed but appear only where the sentence has room for
    /// them. General errors follow the word "Reason", and a number without a name is shown as it
    /// is.
    /// </summary>
    [Theory]
    [InlineData(PACKET_RESULT.eNotEnoughAuthority, "The battle didn't begin. Epic raids want a hero of level 30.")]
    [InlineData(PACKET_RESULT.eNotOpen, "The battle didn't begin. The raid is over.")]
    [InlineData(PACKET_RESULT.eServerError, "The battle didn't begin. Reason: Something went wrong at the server.")]
    [InlineData((PACKET_RESULT)(-7), "The battle didn't begin. Reason: -7")]
    public void PlayersReadWhatFailedAndWhy(PACKET_RESULT result, string expected)
    {
        FailureTexts.Toast(new rs_guildraid_startbattle(), (int)result, 30, "Epic");
        Assert.Equal(expected, host.GlobalRoot.GetBelow<GenericToast>()?.GetText());
    }

    /// <summary>A guild's 7 isn't everybody's 7.</summary>
    [Fact]
    public void UnknownNumbersOfGuildsAreToldAsTheyAre()
    {
        FailureTexts.Toast(new rs_leave_guild(), 7);
        Assert.EndsWith(". Unknown Error: 7", host.GlobalRoot.GetBelow<GenericToast>()?.GetText());
    }
}
