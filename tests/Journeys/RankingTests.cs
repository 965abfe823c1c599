/*
 * Checks the ranking popups against a server that answers promptly, late, not at all or with a
 * refusal. Most tests open a popup, let some game time pass and compare its labels with
 * client.Models.mlRanking or with what they showed before. The commands given to game.Type set how
 * the server behaves from then on, so their place before or after the opening decides which
 * requests they hit. The last two tests need no answer: they hand numbers to the code that shows
 * places and counts knights.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>A newcomer looks up to the best.</summary>
public sealed class RankingTests : JourneyTest
{
    public RankingTests()
    {
        client.Mine(() => Popups.DestroyAllChildren()); // the greeting
    }

    static string Text(Hourgate.Engine.UILabel? label) => label!.Text;

    [Fact]
    public void TheBestAndThePlayerHimselfCanBeLookedAtMoreClosely()
    {
        client.Models.mlAccount.nickName = "Rye";
        var popup = client.Mine(() => Popups.RequestOpenPopUpUI<UI_PopupRanking>(UI_TYPE.UI_RANKING_POPUP))!;
        Assert.Equal(("-", "Rye", "0"), (Text(popup.Own!.Rank), Text(popup.Own.Name), Text(popup.Own.Value)));
        client.Mine(() => hand.Tap("Stages")); // before anybody has answered
        // A list still under way must show that it loads, not that there is nobody in it.
        Assert.Equal((true, false), (popup.Players!.Loading!.IsActive, popup.Players.NoData!.IsActive));
        game.Run(0.5f);
        foreach (var (tab, list) in new[] { ("Knights", client.Models.mlRanking.Knights), ("Stages", client.Models.mlRanking.Stages) })
        {
            Tap(tab);
            Assert.Equal(100, list.Best.Count);
            // Sorted again and compared with itself, which proves that the list arrives with the
            // highest score first.
            Assert.Equal(list.Best.Select(one => one.rankScore).OrderDescending(), list.Best.Select(one => one.rankScore));
            Assert.Equal((client.Models.mlAccount.userid, list.Own!.rankScore.ToString("n0")), (list.Own.userID, Text(popup.Own.Value)));
            // userNick holds parts between slashes, the name first and the guild third:
            // "Rye/2/Nightwatch" is Rye of Nightwatch. Only the name is on the list.
            Assert.True(client.Mine(() => hand.Sees(list.Best[0].userNick.Split('/')[0])));
        }

        // The loop ended on "Stages", so its first player is on view and can be tapped.
        Tap(client.Models.mlRanking.Stages.Best[0].userNick.Split('/')[0]);
        var closer = client.Mine(() => Screens.GetItem<UI_PopupRankingDetailInfo>(UI_TYPE.UI_RANKING_DETAIL_INFO_POPUP))!;
        Assert.Equal(client.Models.mlRanking.Stages.Best[0].userNick.Split('/')[0], Text(closer.userName));
        Assert.StartsWith("Lv. ", Text(closer.heroLevel));
        Assert.NotEmpty(client.Mine(() => closer.Node.GetAllBelow<KnightView>()));
    }

    /// <summary>On a slow line the first one's answers come while the second is looked at.</summary>
    [Fact]
    public void NobodyIsShownWithAnotherOnesGuildOrKnights()
    {
        client.Models.mlRanking.RequestStageRankingList();
        game.Run(0.5f);
        // A slash in the nick means that this player has a guild. The player himself has none, so
        // a guild's name on his popup could only be the other's.
        var (best, own) = (client.Models.mlRanking.Stages.Best.First(one => one.userNick.Contains('/')), client.Models.mlRanking.Stages.Own!);
        game.Type("late 1");
        LookAt(best);
        Back();
        var popup = LookAt(own);
        game.Run(0.6f);
        // The guild can be told from the nick at once, but the level needs an answer. It stays
        // empty while his own is on its way, whatever has come for the other.
        Assert.Equal(("In no guild", ""), (Text(popup.guildName), Text(popup.heroLevel)));
        game.Run(1);
        Assert.Equal(("In no guild", "Lv. 1"), (Text(popup.guildName), Text(popup.heroLevel)));

        // Now without closing in between, and the other way round. The label is read from the
        // popup kept above, so the same one must serve both players.
        LookAt(own);
        LookAt(best);
        game.Run(1.2f);
        Assert.Contains(best.userNick.Split('/')[2], Text(popup.guildName));

        UI_PopupRankingDetailInfo LookAt(Ranking player) => client.Mine(() =>
        {
            var popup = Popups.RequestOpenPopUpUI<UI_PopupRankingDetailInfo>(UI_TYPE.UI_RANKING_DETAIL_INFO_POPUP)!;
            popup.SetData(player.userID, player.userNick, RankingView.Type.Stage, 0);
            return popup;
        });
    }

    /// <summary>
    /// Functions instead of popups, because the data is static and a popup can only be opened once
    /// a test has its client.
    /// </summary>
    public static TheoryData<Func<UI_PopupBase>> Rankings => new()
    {
        () => Popups.RequestOpenPopUpUI<UI_PopupRanking>(UI_TYPE.UI_RANKING_POPUP)!,
        () => Popups.RequestOpenPopUpUI<UI_PopupPvpRanking>(UI_TYPE.UI_PVP_RANKING_POPUP)!,
        () => Popups.RequestOpenPopUpUI<UI_PopUpDGodRanking>(UI_TYPE.UI_POPUP_DGOD_RANKING)!,
        () =>
        {
            var popup = Popups.RequestOpenPopUpUI<UI_PopupRankingDetailInfo>(UI_TYPE.UI_RANKING_DETAIL_INFO_POPUP)!;
            popup.SetData(7, "Rye", RankingView.Type.Stage, 0);
            return popup;
        },
    };

    /// <summary>
    /// Functions can't be serialised for the list of tests, so the cases are enumerated only when
    /// the test runs.
    /// </summary>
    [Theory, MemberData(nameof(Rankings), DisableDiscoveryEnumeration = true)]
    public void WhatTheLineHasLostComesWhenItIsBack(Func<UI_PopupBase> open)
    {
        game.Server.Host.Clock.Skip(24 * 3600); // somebody has fought this week
        // Keeps the first requests unanswered for longer than the second that passes below, so the
        // break catches them on their way.
        game.Type("late 5");
        var list = client.Mine(open).Node.GetAllBelow<UIWrapContentController>().First();
        game.Run(1);
        // Lifted before the break, so that what is asked after the new login is answered promptly.
        game.Type("late 0");
        game.Type("drop all");
        game.Until(() => !client.Session.GetLoginComplete);
        Assert.True(list.Loading!.IsActive);
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(0.5f);
        // Not every list has a node for "no data"; the pattern lets a null pass.
        Assert.False(list.Loading.IsActive || list.NoData is { IsActive: true });
    }

    [Theory]
    [InlineData(UI_TYPE.UI_PVP_RANKING_POPUP)]
    [InlineData(UI_TYPE.UI_POPUP_DGOD_RANKING)]
    [InlineData(UI_TYPE.UI_GUILD_RANKING_POPUP)]
    public void AListThatIsOpenAsTheWeekEndsBeginsAnew(UI_TYPE kind)
    {
        // Six days in, the week is still the same. The single day added below carries the server
        // into the next one while the list stays open.
        game.Server.Host.Clock.Skip(6 * 24 * 3600); // since Monday
        game.Run(0.1f);
        var list = client.Mine(() => Popups.RequestOpenPopUpUI(kind))!.Node.GetAllBelow<UIWrapContentController>().First();
        game.Run(1);
        var before = Shown();
        game.Server.Host.Clock.Skip(24 * 3600);
        game.Run(1);
        Assert.NotEqual(before, Shown());

        // Takes the text of the visible labels only, as hidden ones say nothing about what the
        // player sees.
        string Shown() => string.Join('\n', client.Mine(() => list.Node.GetAllBelow<Hourgate.Engine.UILabel>().Where(label => label.Node.IsActive).Select(Text)));
    }

    [Theory]
    [InlineData(UI_TYPE.UI_RANKING_POPUP)]
    [InlineData(UI_TYPE.UI_POPUP_DGOD_RANKING)]
    [InlineData(UI_TYPE.UI_MAIL_BOX_POPUP)]
    [InlineData(UI_TYPE.UI_TUTORIAL_MISSION_POPUP)]
    public void AListThatWasRefusedAsksAgain(UI_TYPE kind)
    {
        // Enough refusals for the requests that the opening sends. After they are lifted nothing
        // is tapped, so the list must ask again by itself within ten seconds.
        game.Type("refuse 9");
        var list = client.Mine(() => Popups.RequestOpenPopUpUI(kind))!.Node.GetAllBelow<UIWrapContentController>().First();
        game.Run(1);
        game.Type("refuse 0");
        Assert.True(list.Loading!.IsActive);
        game.Run(10);
        Assert.False(list.Loading.IsActive);
    }

    [Theory]
    [InlineData(3, 1000, "3", false)]     // on its medal
    [InlineData(100, 1000, "100", true)]
    [InlineData(101, 1000, "11%", true)]  // 10.1 begins the eleventh
    [InlineData(0, 1000, "-", true)]
    public void APlaceIsANumberForTheFirstHundred(int place, int all, string shown, bool isNumber)
    {
        var popup = client.Mine(() => Popups.RequestOpenPopUpUI<UI_PopupRanking>(UI_TYPE.UI_RANKING_POPUP))!;
        // Filled by hand, so place and total are exact. 101 of 1000 is 10.1 percent and is rounded
        // up to 11%.
        client.Mine(() => popup.Own!.SetData(new(7, "Rye/2/Nightwatch", 12345, place, all), RankingView.Type.Stage));
        Assert.Equal((shown, isNumber, "Rye", "Nightwatch"), (Text(popup.Own!.Rank), popup.Own.Rank!.Node.IsActive, Text(popup.Own.Name), Text(popup.Own.Guild)));
        // Without a place the score shows as 0, although 12345 was handed in.
        Assert.Equal(place > 0 ? "12,345" : "0", Text(popup.Own.Value));
    }

    [Fact]
    public void KnightsCountByTheirGrade() => client.Mine(() =>
    {
        // The position in the array is the grade: 200 at 1 is Normal, 3 at 2 Advanced, 300 at 4
        // Epic. A count stops at 255, so 300 becomes 255.
        var counts = KnightCounts.Of([0, 200, 3, 0, 300, 0, 0, 2, 1]);
        Assert.Equal((200, 3, 255, 2, 1), (counts[knightgradeType.Normal], counts[knightgradeType.Advanced], counts[knightgradeType.Epic], counts[knightgradeType.Awake1], counts[knightgradeType.Awake2]));
        // 3 + 1530 + 50 + 40 = 1623. The 200 Normal knights add nothing, and Epic counts with the
        // capped 255.
        Assert.Equal(3 * 1 + 255 * 6 + 2 * 25 + 40, counts.Points);
    });
}
