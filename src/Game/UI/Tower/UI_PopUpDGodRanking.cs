using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Who climbs best this week, and what the week pays.</summary>
public sealed class UI_PopUpDGodRanking : UI_PopupBase
{
    const int Listed = 100, ListedAgain = 20, Best = 6, Own = 20;

    // Bound by name from the layout.
    public UIToggleController? Kinds;
    public UIWrapContentController? Players, Bands;
    public DGodRankUserView? myRankingView;
    public UIButtonLayoutController? rankingTypeBtn;
    public Node? Ranking;

    bool displayAllRanking;
    int listed; // how many were asked for

    static K75DGodRankingModel Model => Models.mlDGodRanking;
    static IReadOnlyList<BS_BASE_DESTROY_RANKING_DATA> Rewards => CDestroyRankingData_Manager.Instance.GetInfoList();

    /// <param name="page">0 for the ranking, 1 for what it pays.</param>
    public void SetData(int page)
    {
        Kinds?.Set(page, report: false);
        ShowPage(page);
    }

    protected override void OnStartUI()
    {
        Players?.SetOnItemUpdate<DGodRankUserView>(static (row, index) => row.SetData(Model.Ranks[index]));
        Bands?.SetOnItemUpdate<DGodRewardView>(static (row, index) => row.SetData(Rewards[index]));
        if (Kinds != null) Events.Add(Kinds.Changed, ShowPage);
    }

    protected override void OnEnableUI()
    {
        Events.Add(Model.Updated, ShowRanking);
        Events.Add(ReferenceManager.Instant.ReturnFromBackground, () => Request(listed));
        Events.Add(NetworkEvent.Instance.On<rs_dgod_season_reset>(), _ => Request(listed));
        displayAllRanking = true;
        Players?.ShowLoading();
        ShowOwn();
        Request(Listed);
    }

    void Request(int count)
    {
        listed = count;
        rankingTypeBtn?.Label.SetText(K75Text.Get(displayAllRanking ? "214006" : "214007"));
        Session.On_rq_dst_ranklist(0, count);
        Session.On_rq_dst_ranklist(-1, Own);
    }

    void ShowPage(int page)
    {
        Ranking.Show(page == 0);
        Bands.Show(page == 1);
        if (page == 1) Bands?.Reset(Rewards.Count);
    }

    void ShowRanking()
    {
        Players?.Reset(Model.Ranks.Count);
        ShowOwn();
    }

    void ShowOwn()
    {
        myRankingView.Show(Model.MyRankData is { rank: > 0 });
        if (Model.MyRankData is { rank: > 0 } mine) myRankingView?.SetData(mine, Tower.CurrFloor?.topRate);
    }

    void HandleOnClickRankingTypeBtn()
    {
        displayAllRanking = !displayAllRanking;
        Request(displayAllRanking ? ListedAgain : Best);
    }
}

/// <summary>Somebody's place in the tower; a tap shows him more closely. It stands above the layout piece "rank".</summary>
public sealed class DGodRankUserView : UIViewBase
{
    /// <summary>From there on the share of those who are better counts, too.</summary>
    const int FirstByShare = 50;

    K75DGodRank? player;

    // Bound by name from the layout piece.
    public UISprite? Medal, Icon;
    public UILabel? Rank, Share, Name, Guild, Value, Rate;

    /// <param name="rate">For the player himself: 0.05 are the best 5 %.</param>
    public void SetData(K75DGodRank player, float? rate = null)
    {
        this.player = player;
        var isByShare = rate != null && player.rank >= FirstByShare &&
            CDestroyRankingData_Manager.Instance.GetInfo(K75TableUtil.GetDesroyRankinIndex(player.rank, rate.Value)) is { RankEnd: < 0 };
        RankingView.ShowPlace(Medal, Rank, player.rank, $"{player.rank:n0}");
        Share.Show(isByShare);
        if (isByShare) Share.SetText(string.Create(CultureInfo.InvariantCulture, $"{rate * 100:0}%"));
        RankingView.ShowName(Name, Guild, Icon, player.userNick);
        Value.SetText(K75CommonUtil.GetUIDisplay1000Mark(player.totalKillPoint, DamagePointType.Point2, needOnlyNaturalNum: true));
        Rate.SetText(K75Text.Get("210012", player.floorNum));
    }

    void HandleOnClickDeckBtn()
    {
        if (player != null) Popups.RequestOpenPopUpUI<UI_PopupRankingDetailInfo>(UI_TYPE.UI_RANKING_DETAIL_INFO_POPUP)?.SetData(player.serialID, player.userNick, RankingView.Type.DGod, 0);
    }
}

/// <summary>What a week in the tower pays to a band of the ranking.</summary>
public sealed class DGodRewardView : UIViewBase
{
    // Bound by name from the layout.
    public UISprite? Medal;
    public UILabel? Rank;
    public RewardView[] Rewards = []; // soul stones first

    public void SetData(BS_BASE_DESTROY_RANKING_DATA band)
    {
        BandView.ShowPlaces(Medal, Rank, band.RankStart, band.RankEnd);
        Rewards[0].Show(band.RewardCharacterIndex > 0);
        if (band.RewardCharacterIndex > 0) Rewards[0].SetData(MailType.MSGTYPE_CHARACTER_SOUL, band.RewardCharacterIndex, band.RewardCharacterSoul);
        for (var i = 1; i < Rewards.Length && i <= band.RewardMoneyTypeList.Count; i++)
            Rewards[i].SetData(MailType.MSGTYPE_PROPERTY, (int)band.RewardMoneyTypeList[i - 1], band.RewardMoneyAmountList[i - 1], isWrittenOut: true);
    }
}
