/*
 * Shows the guild's raid rankings by tab, with a popup, a view for a row and a panel for the
 * present or last raid. Opening the popup, changing the tab and returning from the background all
 * go through Ask, which hides the extras, shows the list as loading and requests the ranking. When
 * RaidRankListLoad reports the type of the chosen tab, Show reads that list from Raids and fills
 * the popup. The tab number is an index into lists, and rows hand it on to the detail popup.
 */
using Hourgate.Engine;
using static Hourgate.Game.K75RaidModel;

namespace Hourgate.Game;

/// <summary>Who of the guild has done how much: to the boss of now, and to each of the three.</summary>
public sealed class UI_PopupRaidRankingList : UI_PopupBase
{
    /// <summary>By tab.</summary>
    static readonly RankingListType[] lists = [RankingListType.Current, RankingListType.Rare, RankingListType.Epic, RankingListType.Legendary];

    // Bound by name from the layout. One of the last three shows.
    public UIToggleController? RankingTypeToggles;
    public UIWrapContentController? RaidRankingList;
    public RaidRankingCurrentRaidInfo? raidRankingCurrentRaidInfo;
    public RaidRankingView? MyRaidRankingCard;
    public Node? Unranked;

    int Tab => RankingTypeToggles?.Selected ?? 0;
    IReadOnlyList<RaidRankingData> Shown => Raids.GetRanking(lists[Tab]);

    protected override void OnStartUI()
    {
        RaidRankingList?.SetOnItemUpdate<RaidRankingView>((row, index) => row.SetData(Shown[index], Tab));
        if (RankingTypeToggles != null) Events.Add(RankingTypeToggles.Changed, _ => Ask());
    }

    protected override void OnEnableUI()
    {
        // An answer for a tab which the player has left meanwhile is passed over; going back to
        // that tab asks again.
        Events.Add(ReferenceManager.Instant.RaidRankListLoad, type => { if (type == (sbyte)lists[Tab]) Show(); });
        Events.Add(ReferenceManager.Instant.ReturnFromBackground, Ask);
        RankingTypeToggles?.Set(0, report: false);
        // Names the tab from the raid known so far; Show does it again once the answer is there,
        // as the raid or its result may have changed.
        ShowCurrentTab();
        Ask();
    }

    void Ask()
    {
        // Hidden until the answer comes, or the card and panel of the tab before would stand over
        // the new one.
        raidRankingCurrentRaidInfo.Show(false);
        MyRaidRankingCard.Show(false);
        Unranked.Show(false);
        RaidRankingList?.ShowLoading();
        Session.On_rq_guildraid_ranking((int)lists[Tab]);
    }

    void Show()
    {
        ShowCurrentTab();
        RaidRankingList?.Reset(Shown.Count);
        var isCurrent = lists[Tab] == RankingListType.Current;
        // Null when the player has no entry in this list, which decides below between his card and
        // the note that he is unranked.
        var own = Shown.FirstOrDefault(one => one.UserSerial == Account.userid);
        raidRankingCurrentRaidInfo.Show(isCurrent && Raids.CurrentRanking != null);
        if (isCurrent && Raids.CurrentRanking is { } raid) raidRankingCurrentRaidInfo?.SetRaidInfo(raid);
        MyRaidRankingCard.Show(!isCurrent && own != null);
        if (own != null) MyRaidRankingCard?.SetData(own, Tab);
        // An empty list doesn't count as being unranked: the note needs others who have a place.
        Unranked.Show(!isCurrent && own == null && Shown.Count > 0);
    }

    /// <summary>The first tab tells which boss it is about.</summary>
    void ShowCurrentTab() => RankingTypeToggles?.SetTabLabel(0, Raids.CurrentRanking is { } raid
        ? K75Text.Get(raid.Result == RankingCurrentResultType.InProgress ? "260701" : "raid.last", GeneralUtils.RaidRarityTypeName(raid.LevelTable.RaidType))
        : K75Text.Get("260701", K75Text.Get("260717")));
}

/// <summary>A member's place in a ranking of raids; a tap shows whom he sends. It stands above the layout piece "rank".</summary>
public sealed class RaidRankingView : UIViewBase
{
    // Bound by name from the layout piece.
    public UISprite? Medal, Icon;
    public UILabel? Rank, Name, Guild, Value;

    /// <summary>
    /// Kept for the tap, which opens the details of this member; null until SetData has run.
    /// </summary>
    RaidRankingData? member;
    int tab;

    public void SetData(RaidRankingData member, int tab)
    {
        (this.member, this.tab) = (member, tab);
        // Inside this class the name Guild means the label, so the guild itself is reached through
        // Models.
        var guild = Models.mlGuild.MyGuild;
        RankingView.ShowPlace(Medal, Rank, member.Ranking, $"{member.Ranking}");
        // The master is tested first, then the subleaders; without a guild neither test holds, and
        // the plain player icon shows.
        Icon.SetSprite(member.UserSerial == guild?.MasterSerial ? "crown" : guild?.SubLeaderSerials.Contains(member.UserSerial) == true ? "badge" : "player");
        Name.SetText(member.UserName);
        Guild.SetText($"Lv. {member.Level}");
        Value.SetText(K75CommonUtil.GetUIDisplay1000Mark(member.Score, DamagePointType.Point2, needOnlyNaturalNum: false));
    }

    void OnClickRaidRankingCard()
    {
        if (member != null) Popups.RequestOpenPopUpUI<UI_PopupRankingDetailInfo>(UI_TYPE.UI_RANKING_DETAIL_INFO_POPUP)?.SetData(member.UserSerial, member.UserName, RankingView.Type.Raid, tab);
    }
}

/// <summary>The raid of now, or the last one: how it goes, or went.</summary>
public sealed class RaidRankingCurrentRaidInfo : UIViewBase
{
    // Bound by name from the layout.
    public RaidBossView? Boss;
    public UILabel? RaidStatusLabel, ChallengeCountLabel, RemainingTimeLabel, DateLabel;

    RankingCurrentResultType result;
    /// <summary>
    /// The whole second last written to the label, which spares it a new text in every frame.
    /// </summary>
    int shownTime = -1;

    public void SetRaidInfo(CurrentRankingData raid)
    {
        result = raid.Result;
        // Makes the next frame write the time even if it equals that of the raid shown before,
        // such as 0 for two finished ones.
        shownTime = -1;
        // The raid type serves as the index into RaidInfos.
        Boss?.SetData(Raids.RaidInfos[(int)raid.LevelTable.RaidType]);
        RaidStatusLabel.SetText(K75Text.Get(result switch { RankingCurrentResultType.Win => "260714", RankingCurrentResultType.Lose => "260713", _ => "260712" }));
        RaidStatusLabel.SetColour(GeneralUtils.RaidResultTypeColor(result));
        RemainingTimeLabel.SetColour(GeneralUtils.RaidResultTypeColor(result));
        ChallengeCountLabel.SetText(K75Text.Get("260715", raid.OpenCount, raid.LevelTable.RaidLevel));
        DateLabel.SetText(GeneralUtils.GetLastRaidDate(raid.LastOpenTime));
    }

    protected override void OnLateFrame()
    {
        // Only a raid in progress counts down, by the clock of Raids.CurrentRaid; a won or lost
        // one shows 0. Rounding up lets 0.2 read as 1, so a running raid reaches 0 only when no
        // time is left.
        var time = result == RankingCurrentResultType.InProgress ? (int)Math.Ceiling(Raids.CurrentRaid.RemainingOpenTime) : 0;
        if (time == shownTime) return;
        shownTime = time;
        RemainingTimeLabel.SetText(GeneralUtils.ParseTimeEvent(time));
    }
}
