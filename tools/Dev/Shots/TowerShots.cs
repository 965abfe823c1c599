/*
 * Shows the tower from its tab in the lobby to the end of a battle, with the server's answers made
 * up here. Tell supplies the player's progress and Ranks the ranking lists, both handed straight
 * to the models that would receive them. Shots of the lobby side start from Tab; those of the
 * battle start from Fight, which fills a party, enters and answers the start of the challenge once
 * the blessing cards close. Time passes only through host.Run and host.Step, so the waits between
 * the steps decide how far a battle has come.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>The tower, as if a server had told of it.</summary>
static class TowerShots
{
    /// <summary>
    /// Progress and ranking are told before the tab opens, so it comes up filled. Many other shots
    /// start here and send later answers over these.
    /// </summary>
    [Shot("tower", After = 0.5f)]
    static void Tab(Host host)
    {
        LobbyShots.Lobby(host);
        Tell(12);
        Models.mlDGodRanking.Net_rs_dst_ranklist(Ranks(-1, 1, 12));
        Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)!.GoToNeedTab(UI_LobbyMain.MainLobbyMenuType.MAIN, UITabMenu_WorldMap.SubMenu.Tower);
    }

    /// <summary>Nobody has been there yet.</summary>
    [Shot("tower-fresh", After = 0.5f)]
    static void Fresh(Host host)
    {
        // The tab is open already when the answers for floor 1 and no points arrive, and they take
        // the place of those from Tab.
        Tab(host);
        Tell(1, points: 0);
        Models.mlDGodRanking.Net_rs_dst_ranklist(Ranks(-1, 0, 1));
    }

    /// <summary>Far from the best.</summary>
    [Shot("tower-far", After = 0.5f)]
    static void Far(Host host)
    {
        Tab(host);
        // Place 1234 would give floor 40 - 617, which Ranks lifts to 1.
        Models.mlDGodRanking.Net_rs_dst_ranklist(Ranks(-1, 1234, 1));
    }

    [Shot("tower-god", After = 0.5f)]
    static void God(Host host)
    {
        Tab(host);
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_DGOD_SELECT_GOD);
    }

    [Shot("tower-info", After = 0.5f)]
    static void Info(Host host)
    {
        Tab(host);
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_DGOD_INFO_EXPLAIN);
    }

    [Shot("tower-ranking", After = 0.5f)]
    static void Ranking(Host host)
    {
        Tab(host);
        // The popup is opened on its first page before the answers come. The list of thirty is
        // sent with start 0, the single place 62 with start -1.
        Popups.RequestOpenPopUpUI<UI_PopUpDGodRanking>(UI_TYPE.UI_POPUP_DGOD_RANKING)!.SetData(0);
        Models.mlDGodRanking.Net_rs_dst_ranklist(Ranks(0, 1, 30));
        Models.mlDGodRanking.Net_rs_dst_ranklist(Ranks(-1, 62, 1));
    }

    [Shot("tower-ranking-rewards", After = 0.5f)]
    static void RankingRewards(Host host)
    {
        Tab(host);
        Popups.RequestOpenPopUpUI<UI_PopUpDGodRanking>(UI_TYPE.UI_POPUP_DGOD_RANKING)!.SetData(1);
    }

    [Shot("tower-week", After = 0.5f)]
    static void Week(Host host)
    {
        Tab(host);
        // Builds the season's reward from a row of the ranking table, so amounts and band match.
        // The one character is wrapped in lists because the answer carries lists.
        var band = CDestroyRankingData_Manager.Instance.GetInfo(2)!;
        Popups.RequestOpenPopUpUI<UI_PopupDgodSeasonReward>(UI_TYPE.UI_POPUP_DGOD_SEASON_REWARD)!.SetData(new()
        {
            mymoneytypes = [.. band.RewardMoneyTypeList.Select(type => (sbyte)type)],
            mymoneyamounts = [.. band.RewardMoneyAmountList],
            myrewardcharindex = [band.RewardCharacterIndex],
            myrewardcharsoul = [band.RewardCharacterSoul],
        }, band.Index);
    }

    /// <summary>From the lobby to the first blows.</summary>
    [Shot("tower-opening", Frames = 10, Every = 0.4f, Landscape = true)]
    static void Opening(Host host) => Fight(host, level: 20, waits: false);

    /// <summary>The server takes its time.</summary>
    [Shot("tower-waiting", After = 2.5f, Landscape = true)]
    static void Waiting(Host host)
    {
        Fight(host, level: 20, waits: false);
        // Fight was told not to wait, so the cards are still up and this delegate, set after its
        // own, is in place when they close. It shows the waiting sign and sends no start of the
        // challenge.
        Screens.GetItem<UI_SelectDGodBuff>(UI_TYPE.UI_SELECT_DGOD_BUFF)!
            .SetCloseDelegate(static (_, _) => Screens.GetItem<UI_GodMain>(UI_TYPE.UI_GOD_MAIN)!.Waiting!.SetActive(true));
    }

    [Shot("tower-battle", After = 4.5f, Landscape = true)]
    static void Battle(Host host) => Fight(host, level: 20);

    [Shot("tower-paused", After = 0.5f, Landscape = true)]
    static void Paused(Host host)
    {
        Fight(host, level: 20);
        // Lets the battle get going before the pause is called for.
        host.Run(4);
        ReferenceManager.Instant.DGodBackButtonPause.Call(host);
    }

    /// <summary>For developers, from a button that is hidden.</summary>
    [Shot("tower-sounds", After = 0.5f, Landscape = true)]
    static void Sounds(Host host)
    {
        Battle(host);
        host.Run(4);
        var button = Screens.GetItem(UI_TYPE.UI_GOD_MAIN)!.Node.FindDeep("soundTestObj")!;
        // The button is hidden, so it is shown before it is clicked.
        button.Show();
        button.Get<UIButton>()!.Click();
    }

    [Shot("tower-won", After = 0.5f, Frames = 10, Every = 0.5f, Landscape = true)]
    static void Winning(Host host)
    {
        // The loop below ends on any result, not just a victory, so the party's level has to be
        // high enough to win.
        Fight(host, level: 60);
        while (DGodScene.Instant!.BattleResult == ArenaResult.None) host.Step();
    }

    [Shot("tower-result", After = 1, Landscape = true)]
    static void Won(Host host)
    {
        Winning(host);
        // Set before the answer below, which brings up the result.
        Tower.CurrGodCharData!.artifactObtainAmountPercent = 50;
        Tower.Net_rs_dgod_challenge_end(new() { iswin = 1, floorindex = 3, godlevel = 4, rewardartifact = 495, challengecount = 3 });
        host.Run(5);
    }

    /// <summary>Nobody is left who could reach those who fly.</summary>
    [Shot("tower-hopeless", After = 0.6f, Landscape = true)]
    static void Hopeless(Host host)
    {
        Battle(host);
        host.Run(4);
        DGodScene.Instant!.NoTargetNotify.Step.Call(host, 3);
    }

    [Shot("tower-lost", After = 2, Landscape = true)]
    static void Lost(Host host)
    {
        // A party of level 1 gives up after three seconds. The answer leaves iswin at 0, which
        // makes it a defeat.
        Fight(host, level: 1);
        host.Run(3);
        DGodScene.Instant!.OnUIForceBattleGiveUp();
        Tower.Net_rs_dgod_challenge_end(new() { floorindex = 2, godlevel = 4 });
    }

    [Shot("tower-blessings", After = 1.9f, Landscape = true)]
    static void Blessings(Host host)
    {
        Tab(host);
        UI_GodMain.Enter(CharacterArea.VELISHRY);
        host.Run(0.6f);
        var pick = Screens.GetItem<UI_SelectDGodBuff>(UI_TYPE.UI_SELECT_DGOD_BUFF)!;
        // Deals the first three blessings of the table in place of those drawn, so the picture is
        // the same each time. The cards need a moment after that before the second one can be
        // clicked.
        pick.Deal([.. CDestroyBuffData_Manager.Instance.GetInfoList().Take(3).Select(row => new K75DgodBuffInfo(CSysEffect_Manager.Instance.GetInfo(row.SysEffectIndex), row.SysEffectValue))]);
        host.Run(0.1f);
        pick.infoUIs[1].Node.Get<UIButton>()!.Click();
    }

    /// <summary>
    /// Goes from an empty account to the start of a battle. The delegate can be set only when the
    /// card screen exists, hence the wait before it. With waits the cards get 1.2 seconds more to
    /// close and the battle to start; without, the caller sees the opening or changes the delegate.
    /// </summary>
    static void Fight(Host host, int level, bool waits = true)
    {
        SampleParty.Fill(stage: 60, level);
        SampleParty.OpenLobby(host);
        Tell(2);
        UI_GodMain.Enter(CharacterArea.VELISHRY);
        host.Run(0.6f); // until the cards are there
        Screens.GetItem<UI_SelectDGodBuff>(UI_TYPE.UI_SELECT_DGOD_BUFF)!
            .SetCloseDelegate(static (_, _) => Tower.Net_rs_dgod_challenge_start(new() { challengecount = 4 }));
        if (waits) host.Run(1.2f);
    }

    /// <summary>
    /// The floor goes to two models, the tower's and the account's, and both must agree. The
    /// artifact currency is set along with them.
    /// </summary>
    static void Tell(int floor, double points = 123_456)
    {
        Tower.Net_rs_dgod_info(new() { floorindex = floor, godlevel = 4, accexp = 41, totalkillpoint = points, challengecount = 4, challengecounttime = 8600, remainseason = 500_000, rankrate = 0.15f });
        Models.mlAccount.Net_rs_accumulation_info(new() { topdestroyfloorno = floor });
        Money.SetValue(CurrencyType.PT_ARTIFACT_DOJAGI, 12_345, permitSetGold: false);
    }

    /// <summary>
    /// Makes up the players from place first onwards, worse with each place. Place 62 gets name 62
    /// % 5 = 2, floor 40 - 31 = 9 and about 37,834 points; place 1 gets name 1, floor 40 and
    /// 2,345,678 points. The lists run in parallel, so they must keep the same length.
    /// </summary>
    static rs_dst_ranklist Ranks(int start, int first, int count)
    {
        string[] people = ["Captain Sock/3/Second Breakfast", "Rye", "Two Left Feet/7/Iron Kettle", "Marigold", "Thunderpants/12/The Slow Lane"];
        var places = Enumerable.Range(first, count).ToList();
        return new()
        {
            start = start,
            totalRanker = 4000,
            userId = [.. places.Select(place => (long)place)],
            usernick = [.. places.Select(place => people[place % people.Length])],
            floorIndex = [.. places.Select(place => Math.Max(1, 40 - place / 2))],
            totKillPoint = [.. places.Select(place => 2_345_678.0 / place)],
            rank = places,
        };
    }
}
