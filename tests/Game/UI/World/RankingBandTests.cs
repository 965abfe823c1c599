/*
 * Checks how a band of places is named and what it pays, first on a BandView built alone, then in
 * the two season popups. There the place matches no band, so the title stays empty while the
 * reward sent by the server must still appear.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>What places in rankings pay.</summary>
public sealed class RankingBandTests : GameTest
{
    /// <summary>
    /// An end of 0 or one equal to the start means a single place. Medals go to single places such
    /// as 1 and 3, but not to 4, nor to a range that starts at 1. A negative end is a share, so -5
    /// reads "Top 5%".
    /// </summary>
    [Theory]
    [InlineData(1, 0, true, "")]
    [InlineData(3, 3, true, "")]
    [InlineData(4, 4, false, "No. 4")]
    [InlineData(1, 10, false, "No. 1 to 10")]
    [InlineData(1, -5, false, "Top 5%")]
    public void MedalsAreForSinglePlaces(int start, int end, bool hasMedal, string text)
    {
        var band = Build("band - +BandView").GetBelow<BandView>()!;
        band.SetData(start, end, (CurrencyType.PT_DIAMOND, 1000), (CurrencyType.PT_GUILD_COIN, 2500));
        Assert.Equal((hasMedal, !hasMedal), (band.Medal!.Node.IsActive, band.Rank!.Node.IsActive));
        // With a medal the label is hidden, so its text is left unchecked.
        if (!hasMedal) Assert.Equal(text, band.Rank.Text);
        Assert.Equal(["1,000", "2,500"], band.Rewards.Select(reward => reward.Count!.Text));
    }

    /// <summary>Another server may pay for places that the tables here don't know.</summary>
    [Fact]
    public void AWeekThatFitsNoBandShowsWhatItPays()
    {
        Dev.SampleParty.Fill(stage: 12, level: 12);
        Dev.SampleParty.OpenLobby(host);
        var duels = Popups.RequestOpenPopUpUI<UI_PopupPvPSeasonEnd>(UI_TYPE.UI_PVP_SEASON_END_POPUP)!;
        duels.SetData(new(false, 5000, 2, [(sbyte)CurrencyType.PT_DIAMOND], [70]));
        Assert.Equal("", duels.m_rankText!.Text);
        AssertPays(duels.Rewards);

        var tower = Popups.RequestOpenPopUpUI<UI_PopupDgodSeasonReward>(UI_TYPE.UI_POPUP_DGOD_SEASON_REWARD)!;
        tower.SetData(new() { mymoneytypes = [(sbyte)CurrencyType.PT_DIAMOND], mymoneyamounts = [70] }, rewardIndex: 0);
        Assert.Equal("", tower.RewardInfoLabel!.Text);
        AssertPays(tower.rewards);

        // Unused reward slots are inactive and left out, so exactly one reward of 70 may show.
        static void AssertPays(RewardView[] rewards) => Assert.Equal(["70"], rewards.Where(reward => reward.Node.IsActive).Select(reward => reward.Count!.Text));
    }
}
