/*
 * Shows the altars where the player summons, the dialogs around them and the summons themselves,
 * with amounts and answers made up here instead of by a server. Most shots go through Open, which
 * brings up the lobby, fills the purse and turns to one altar. Ask and Summon build on Open,
 * adding a dialog or a purchase answer, while Explain and the rune shots set up the lobby
 * themselves. Models such as Money and Summons are shared state, so the order of filling them and
 * opening screens matters.
 */
using Hourgate.Engine;
using Hourgate.Game;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Dev;

static class SummonShots
{
    /// <summary>A newcomer: a few tickets, and one summon free.</summary>
    [Shot("summon-runes", After = 1)]
    static void Runes(Host host) => Runes(host, isAnimated: false);

    [Shot("summon-runes-others", Frames = 4, Every = 0.7f, After = 1)]
    static void OtherRunes(Host host) => Runes(host, isAnimated: true);

    /// <summary>
    /// Opens the rune altar on one offer and then sends a second, so that the runes change while
    /// the player looks on. The half second between them lets the tab come up with the first offer.
    /// The switch for the summon effect is set before the second offer arrives, since that is the
    /// change it is to act on.
    /// </summary>
    static void Runes(Host host, bool isAnimated)
    {
        LobbyShots.Lobby(host);
        LibraryShots.GiveRunes();
        Offer(3);
        var lobby = Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)!;
        lobby.GoToNeedTab(UI_LobbyMain.MainLobbyMenuType.GACHA);
        ((UITabMenu_Gacha)lobby.GetTabMenu(UI_LobbyMain.MainLobbyMenuType.GACHA)!).SummonTypeToggle!.Reset(3);
        host.Run(0.5f);
        Models.mlAccount.SetSummonEffect(isAnimated);
        Offer(2);

        // Picks four runes spread over the table: the rows after the first few are cut into sevens
        // and the head of each piece is taken. With first = 3 these are rows 3, 10, 17 and 24
        // counted from zero, with 2 they are 2, 9, 16 and 23, so the two offers differ in each
        // place. The refresh count falls from 3 to 2 along with them, and the third slot is marked
        // as bought.
        static void Offer(int first) => Models.mlMarket.MarketInit(new()
        {
            marketType = (sbyte)MarketType.Rune, marketItems = [7, 7, 7, 7], tableIndices = [.. CRuneInfo_Manager.Instance.GetInfoList().Skip(first).Select(row => row.Index).Chunk(7).Take(4).Select(some => some[0])],
            itemAmounts = [1, 1, 1, 1], status = [0, 0, 1, 0], buyCounts = [0, 0, 1, 0], remainRefreshCount = first, remainTime = 4321,
        });
    }

    [Shot("summon", After = 1)]
    static void Newcomer(Host host) => Open(host, SummonTab.Character, tickets: 5, points: 5, promise: 0, freeIn: 0);

    /// <summary>All there is to take, and amounts as long as they get.</summary>
    [Shot("summon-rich", After = 1)]
    static void Rich(Host host) => Open(host, SummonTab.Equipment, tickets: 1.2345e12, points: 1234, promise: 100, freeIn: 86_400);

    [Shot("summon-artifacts", After = 1)]
    static void Artifacts(Host host) => Open(host, SummonTab.Artifact, tickets: 0, points: 57, promise: 32, freeIn: 45_296);

    /// <summary>A queen whom the day makes likelier, with an hour left.</summary>
    [Shot("summon-event", After = 1)]
    static void Event(Host host)
    {
        host.ServeWeb();
        // Opens the altar before the event is announced, so the tab has to take up the event while
        // it is already showing.
        Open(host, SummonTab.Character, tickets: 5, points: 100, promise: 99, freeIn: 5);
        var events = SampleParty.Events(EventType.PROBABILITY);
        (events.titles, events.param1, events.param3) = (["banners/royal-altar.png"], [SampleParty.Knight(25).tableIndex], [1]);
        Models.mlEvent.OnResponseEventData(events);
        var altar = host.SceneRoot.GetBelow<UITabMenu_Gacha>()!;
        // The picture comes over the web that ServeWeb provides, so its arrival is waited for by
        // condition and not by a fixed time.
        BannerShots.Wait(host, () => altar.eventPicture!.Node.ActiveSelf);
    }

    [Shot("summon-ask", After = 1)]
    static void Normal(Host host) => Ask(host, SummonTab.Character, isPremium: false, freeIn: 0);

    [Shot("summon-ask-premium", After = 1)]
    static void Premium(Host host) => Ask(host, SummonTab.Equipment, isPremium: true, freeIn: 45_296);

    [Shot("summon-ask-free", After = 1)]
    static void Free(Host host) => Ask(host, SummonTab.Character, isPremium: true, freeIn: 0);

    [Shot("summon-ask-promised", After = 1)]
    static void Promised(Host host)
    {
        // The points for the promised summon stand at 100 here, and the dialog gets Milage as the
        // third argument, which Ask leaves out.
        Open(host, SummonTab.Artifact, tickets: 0, points: 0, promise: 100, freeIn: 1);
        Popups.RequestOpenPopUpUI<UI_PopupSummonDialog>(UI_TYPE.UI_SUMMON_DIALOG)!.SetData(Summons.ArtifactGachaData, isPremium: true, Summons.ArtifactGachaData.Milage);
    }

    /// <summary>As long as it gets: something comes more often today.</summary>
    [Shot("summon-odds", After = 1)]
    static void Odds(Host host) => Explain(host, isOdds: true, SummonTab.Equipment);

    [Shot("summon-about", After = 1)]
    static void About(Host host) => Explain(host, isOdds: false, SummonTab.Character);

    /// <summary>The gate, and a great knight.</summary>
    [Shot("summon-one", After = 0.5f, Frames = 6, Every = 0.35f)]
    static void One(Host host) => Summon(host, () => Summons.CharGachaData.Premium_Ticket!, MailType.MSGTYPE_GACHA_CHARACTER, grades: [5]);

    /// <summary>One whom the player has, from a normal summon.</summary>
    [Shot("summon-known", After = 4)]
    static void Known(Host host) => Summon(host, () => Summons.CharGachaData.Normal!, MailType.MSGTYPE_GACHA_CHARACTER, [2], isNew: false);

    [Shot("summon-thing", After = 4)]
    static void Thing(Host host) => Summon(host, () => Summons.EquipGachaData.Normal!, MailType.MSGTYPE_GACHA_HERO_ITEM, grades: [6]);

    /// <summary>
    /// Eleven grades, seven of them 3, so the table must hold at least seven different characters
    /// of grade 3, or Summon runs out of them.
    /// </summary>
    [Shot("summon-ten", After = 2.6f, Frames = 6, Every = 0.3f)]
    static void Ten(Host host) => Summon(host, () => Summons.CharGachaData.Premium10!, MailType.MSGTYPE_GACHA_CHARACTER, grades: [3, 3, 5, 3, 4, 3, 3, 5, 3, 3, 4]);

    [Shot("summon-ten-things", After = 5)]
    static void TenThings(Host host) => Summon(host, () => Summons.ArtifactGachaData.Normal10!, MailType.MSGTYPE_GACHA_ARTIFACT, grades: [1, 1, 2, 1, 5, 3, 1, 2, 1, 4]);

    /// <summary>
    /// Brings up the lobby with one altar open. The amounts are set before the tab is turned to, so
    /// it opens with them. Premium tickets are a third of the normal ones, rounded down: 5 give 1,
    /// 12 give 4. A freeIn of 0 leaves no time to wait for the free summon.
    /// </summary>
    static void Open(Host host, SummonTab altar, double tickets, double points, double promise, long freeIn)
    {
        LobbyShots.Lobby(host);
        // Both arrays are indexed by the altar's number, so their order must stay that of
        // SummonTab: characters, equipment, artifacts.
        CurrencyType[] premium = [PT_DEFINITE_SUMMON_P_CHAR_POINT, PT_DEFINITE_SUMMON_P_EQUIP_POINT, PT_DEFINITE_SUMMON_P_ARTIFACT_POINT];
        CurrencyType[] normal = [PT_SUMMON_N_CHAR_POINT, PT_SUMMON_N_EQUIP_POINT, PT_SUMMON_N_ARTIFACT_POINT];
        Money.SetValue(K75GachaModel.GetTicketType_Normal(altar), tickets, permitSetGold: false);
        Money.SetValue(K75GachaModel.GetTicketType_Premium(altar), Math.Floor(tickets / 3), permitSetGold: false);
        Money.SetValue(normal[(int)altar], points, permitSetGold: false);
        Money.SetValue(premium[(int)altar], promise, permitSetGold: false);
        Summons.SummonInit(new() { tableIndices = [Summons.GetType2GachaData(altar).Free!.Index], remainTimes = [freeIn] });
        var lobby = Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)!;
        lobby.SetTabMenu(UI_LobbyMain.MainLobbyMenuType.GACHA);
        // Gives the tab some frames to come up before its toggle is moved to the wanted altar.
        host.Run(0.1f);
        ((UITabMenu_Gacha)lobby.GetTabMenu(UI_LobbyMain.MainLobbyMenuType.GACHA)!).SummonTypeToggle!.Reset((int)altar);
    }

    /// <summary>
    /// Opens the altar first, so the dialog finds 12 normal tickets, 4 premium ones and the time of
    /// the free summon already in the models.
    /// </summary>
    static void Ask(Host host, SummonTab altar, bool isPremium, long freeIn)
    {
        Open(host, altar, tickets: 12, points: 57, promise: 0, freeIn);
        Popups.RequestOpenPopUpUI<UI_PopupSummonDialog>(UI_TYPE.UI_SUMMON_DIALOG)!.SetData(Summons.GetType2GachaData(altar), isPremium);
    }

    static void Explain(Host host, bool isOdds, SummonTab altar)
    {
        LobbyShots.Lobby(host);
        // The last equipment in the table is made likelier. The event is sent before the popup
        // opens, because the popup is filled by SetData right away.
        var events = SampleParty.Events(EventType.PROBABILITY);
        (events.param1, events.param3) = ([CEquipmentItem_Manager.Instance.GetInfoList()[^1].Index], [2]);
        Models.mlEvent.OnResponseEventData(events);
        Popups.RequestOpenPopUpUI<UI_PopupSummonPercent>(UI_TYPE.UI_SUMMON_PERCENT_POPUP)!.SetData(isOdds, altar);
    }

    /// <summary>As if a server had answered, each time with another one of the grade.</summary>
    static void Summon(Host host, Func<SummonData_Info> offer, MailType kind, int[] grades, bool isNew = true)
    {
        // The offer is a function so that its row is looked up after the lobby is set up. The
        // character altar lies behind the summon whatever kind comes out.
        Open(host, SummonTab.Character, tickets: 12, points: 57, promise: 32, freeIn: 45_296);
        // Sorts what this kind of summon can give into one queue per grade, with each thing in it
        // once although several rows may name it.
        var boxes = CGacha_Manager.Instance.GetInfoList().Where(row => (MailType)row.RewardType == kind).DistinctBy(row => row.RewardTypeParam)
            .GroupBy(row => Summoned.Find(kind, row.RewardTypeParam)!.Grade).ToDictionary(box => box.Key, box => new Queue<int>(box.Select(row => row.RewardTypeParam)));
        // Taking from the queues keeps the results different: grades 3, 3, 5 give the first two of
        // grade 3 and the first of grade 5. A grade that is missing or used up throws.
        List<int> what = [.. grades.Select(grade => boxes[grade].Dequeue())];
        var answer = new rs_summon_buy
        {
            tableindex = offer().Index, rewardTypeParam = what,
            rewardType = what.ConvertAll(_ => (short)kind), rewardValue = what.ConvertAll(_ => 1d),
        };
        if (isNew) Summons.SummonPurchase(answer);
        else
        {
            // The knight has to be among the player's before the answer comes, or the summon would
            // count as a new one. Only the first result is added, which is enough for a single
            // summon.
            Characters.Net_rs_knight_add(new() { serialno = 99, tableindex = what[0], promolevel = 1 });
            Summons.SummonPurchase(answer);
        }
    }
}
