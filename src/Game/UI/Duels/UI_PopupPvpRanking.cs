/*
 * Holds three pages behind one row of tabs: players, achievement rewards and league bands. Show
 * turns the pages and handles the event mark, while ShowPlayers and ShowRewards refill their lists
 * when the model reports new data. Opening draws what the model has and then requests both lists
 * anew. The rows are filled by index, so each list must be reset to the model's count whenever
 * that changes.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The week's best duellists, what duels pay, and what a place in the ranking pays.</summary>
public sealed class UI_PopupPvpRanking : UI_PopupBase
{
    const int Rewards = 1, Leagues = 2;
    const string SeenKey = "pvpEventEndDate"; // when the last event ends that he has seen

    // Bound by name from the layout.
    public UIToggleController? Kinds;
    public UIWrapContentController? Players, Achievements, Bands;
    public RankingView? Own;
    public DuelProgressView? Achievement;
    public Node? RankingPage, RewardPage, LeaguePage, EventTagIcon;

    static K75PvpRankingModel Model => Models.mlPvpRanking;
    static IReadOnlyList<BS_BASE_PVP_RANKING_DATA> AllBands => CPvpRankingData_Manager.Instance.GetInfoList();

    /// <summary>Something goes on that makes duels pay more; none if it is still to come.</summary>
    static EventData? Event => Models.mlEvent.GetEventData(EventType.PVP, 0) is { isStart: true } found ? found : null;

    /// <summary>
    /// Reporting the change makes Show turn the page. Call it once the popup is open, because
    /// opening selects the first tab.
    /// </summary>
    public void ChangeTabReward() => Kinds?.Set(Rewards, report: true);

    protected override void OnStartUI()
    {
        Players?.SetOnItemUpdate<RankingView>(static (row, index) => row.SetData(Model.Players.Best[index], RankingView.Type.PVP));
        Achievements?.SetOnItemUpdate<QuestView>(static (row, index) => row.SetData(Model.Rewards[index]));
        Bands?.SetOnItemUpdate<BandView>(static (row, index) =>
        {
            var band = AllBands[index];
            row.SetData(band.RankStart, band.RankEnd, (band.MoneyPropertyType[0], band.MoneyPropertyAmount[0]), (band.MoneyPropertyType[1], band.MoneyPropertyAmount[1]));
        });
        if (Kinds != null) Events.Add(Kinds.Changed, _ => Show());
    }

    protected override void OnEnableUI()
    {
        Events.Add(Model.Players.Updated, ShowPlayers);
        Events.Add(Model.onUpdateAchieveRewardList, ShowRewards);
        Events.Add(Model.onNewAchievementReward, isNew => Kinds?.SetTabNotice(Rewards, isNew));
        Events.Add(ReferenceManager.Instant.EventDataUpdate, Show);
        Events.Add(ReferenceManager.Instant.ReturnFromBackground, Model.RequestRankingList);
        Events.Add(ReferenceManager.Instant.PvPSeasonReset, Model.RequestRankingList);
        // Not reported, since Show is called directly below.
        Kinds?.Set(0, report: false);
        Show();
        ShowPlayers();
        Bands?.Reset(AllBands.Count);
        Model.RequestRankingList();
        Model.RequestRewardList();
    }

    void Show()
    {
        var page = Kinds?.Selected ?? 0;
        RankingPage.Show(page == 0);
        RewardPage.Show(page == Rewards);
        LeaguePage.Show(page == Leagues);
        EventTagIcon.Show(Event != null);
        // Must come before the notice is worked out, so that looking at the page puts the notice
        // out at once. An event counts as new if it begins no earlier than the stored end: with
        // 200 stored, one that begins at 250 is new, and the one seen, begun at 100, is not.
        if (page == Leagues && Event != null) Host.Preferences.Set(SeenKey, Event.endDate);
        Kinds?.SetTabNotice(Leagues, Event != null && Event.beginDate >= Host.Preferences.Get(SeenKey, 0L));
    }

    void ShowPlayers()
    {
        // The player's own entry doubles as the sign that the ranking has arrived; until then the
        // list shows that it is loading.
        if (Model.Players.Own == null) Players?.ShowLoading(); else Players?.Reset(Model.Players.Best.Count);
        Own?.SetData(Model.Players.Own, RankingView.Type.PVP);
    }

    void ShowRewards()
    {
        // Keeps the scroll position, so the list doesn't jump to the top when a reward is claimed.
        Achievements?.Reset(Model.Rewards.Count, isResetPosition: false);
        Achievement?.SetData(Model.FindCurrentAchieveReward());
    }

    void OnClickRequestReward()
    {
        // The rows share this handler, so the button being pressed tells which reward is meant, by
        // its Id.
        if (UIButton.Current is { } button) K75PvpRankingModel.RequestReward((int)button.Id);
    }
}
