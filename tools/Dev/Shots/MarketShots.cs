/*
 * Prepares the market popup, its tabs and what opens from them. Open does most of the work: it
 * sets the money, opens the popup at a tab and hands the market model four lists, whichever tab is
 * shown. Offers makes the honor and guild lists from the game's table, and Things makes those of
 * equipment and artifacts from fixed numbers. The other shots go on from there with a click, a
 * further popup or a server's answer.
 */
using Hourgate.Engine;
using Hourgate.Game;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Dev;

/// <summary>The market on the world map.</summary>
static class MarketShots
{
    [Shot("market", After = 1)]
    static void Honor(Host host)
    {
        Open(host, tab: 0);
        // Called by hand, and after Open, because only a popup that is already there can hear it.
        Models.mlPvpRanking.onMyRankingInfo.Call(Models.mlPvpRanking, K75Text.Get("214211", 100), K75PvpRankingModel.FindRankData(1, 0));
    }

    [Shot("market-guild", After = 1)]
    static void Guild(Host host) => Open(host, tab: 1);

    [Shot("market-chests", After = 1)]
    static void Chests(Host host) => Open(host, tab: 2);

    [Shot("chest-content", After = 1)]
    static void Content(Host host)
    {
        Open(host, tab: 2);
        // Takes the last chest in the table.
        Popups.RequestOpenPopUpUI<UI_PopupChestRewardList>(UI_TYPE.UI_POPUP_CHEST_ITEM_LIST)!.SetData(CChest_Manager.Instance.GetInfoList()[^1]);
    }

    [Shot("chest-opened", After = 1)]
    static void Opened(Host host)
    {
        Open(host, tab: 2);
        // The three reward lists belong together by place: 1,234,567 medals, then one piece of
        // equipment, then one artifact.
        Models.mlChestModel.Net_rs_chest_open(new()
        {
            tableindex = 5,
            rewardType = [(short)MailType.MSGTYPE_PROPERTY, (short)MailType.MSGTYPE_GACHA_HERO_ITEM, (short)MailType.MSGTYPE_GACHA_ARTIFACT],
            rewardTypeParam = [(int)PT_STONE_MEDAL, 100_163, 200_072],
            rewardValue = [1234567, 1, 1],
        });
    }

    [Shot("market-equipment", After = 1)]
    static void Equipment(Host host) => Open(host, tab: 3);

    [Shot("market-artifacts", After = 1)]
    static void Artifacts(Host host) => Open(host, tab: 4);

    [Shot("market-levels", After = 1)]
    static void Levels(Host host)
    {
        Open(host, tab: 3);
        // Takes the first ItemMarket found, then the About button below it, so the tab must
        // already be chosen.
        host.GlobalRoot.GetAllBelow<ItemMarket>()[0].Node.FindDeep("About")!.Get<UIButton>()!.Click();
    }

    [Shot("market-purchase", After = 1)]
    static void Purchase(Host host)
    {
        Open(host, tab: 0);
        // Leaves the cards time to appear after the lists came in, as the next line takes the
        // first of them.
        host.Run(0.5f);
        host.GlobalRoot.GetAllBelow<MarketCard>()[0].Buy!.Button.Click();
    }

    static UI_PopupItemMarket Open(Host host, int tab)
    {
        LobbyShots.Lobby(host);
        // Set before the popup opens, so it starts with these amounts.
        foreach (var (type, amount) in new[] { (PT_HONOR_COIN, 640), (PT_GUILD_COIN, 123_456), (PT_DIAMOND, 1234), (PT_CHEST_KEY_STAGE, 72) }) Money.SetValue(type, amount, permitSetGold: false);
        var popup = Popups.RequestOpenPopUpUI<UI_PopupItemMarket>(UI_TYPE.UI_ITEM_MARKET_POPUP)!;
        popup.Pages!.SelectTabMenu(tab);
        // The popup gets a moment on its tab before the lists arrive, as it would while waiting
        // for a server.
        host.Run(0.1f);
        foreach (var market in new[] { MarketType.Honor, MarketType.Guild }) Models.mlMarket.MarketInit(Offers(market));
        Models.mlMarket.MarketInit(Things(MarketType.Equipment, MarketItemType.Equipment, [100_010, 100_163, 100_063, 100_134, 100_095, 100_041]));
        Models.mlMarket.MarketInit(Things(MarketType.Artifact, MarketItemType.Artifact, [200_010, 200_072, 200_031, 200_054, 200_063, 200_022]));
        return popup;
    }

    /// <summary>
    /// Needs exactly six indices, because status and buyCounts are written out for six places. The
    /// third has a 1 in both, so one thing is shown as already bought.
    /// </summary>
    static rs_market_list Things(MarketType market, MarketItemType kind, List<int> indices) => new()
    {
        marketType = (sbyte)market,
        marketItems = indices.ConvertAll(_ => (sbyte)kind),
        tableIndices = indices,
        itemAmounts = indices.ConvertAll(_ => 1),
        status = [0, 0, 1, 0, 0, 0],
        buyCounts = [0, 0, 1, 0, 0, 0],
        remainTime = 3000,
        remainRefreshCount = 2,
    };

    /// <summary>
    /// Makes one offer for each row of the market's table, all lists in the rows' order. A row for
    /// soul stones gets a knight, another its currency if that is not 0, or else its summon. The
    /// knight's rank is 2 plus the place, at most 5: place 0 gives 2, place 5 gives 7 and so 5.
    /// Each rank from 2 to 5 that comes up needs a knight in the table.
    /// </summary>
    static rs_market_list Offers(MarketType market)
    {
        var rows = K75TableUtil.Instant.dicMarketDataByMarketType[market];
        // The places differ on purpose: the first four offer 12 and the rest 1, the second has
        // status 1, and the sixth has been bought as often as its row allows.
        return new()
        {
            marketType = (sbyte)market,
            marketItems = rows.ConvertAll(row => (sbyte)row.ItemType),
            tableIndices = [.. rows.Select((row, place) => row.ItemType == MarketItemType.SoulStone ? Knight(2 + place) : row.CurrencyIndex != 0 ? row.CurrencyIndex : row.SummonDataIndex)],
            itemAmounts = [.. rows.Select((_, place) => place < 4 ? 12 : 1)],
            status = [.. rows.Select((_, place) => (sbyte)(place == 1 ? 1 : 0))],
            buyCounts = [.. rows.Select((row, place) => place == 5 ? row.PurchaseCount : 0)],
            remainTime = 15_153,
            remainRefreshCount = 2,
        };

        // One with the longest name.
        static int Knight(int grade) => K75TableUtil.Instant.LibrarySortedAllCharacters.Select(knight => knight.table!).Where(row => row.Rank == Math.Min(grade, 5))
            .MaxBy(row => K75Text.Get(row.LocalNameIndex).Length)!.Index;
    }
}
