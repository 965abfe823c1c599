using Hourgate.Engine;
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Game;

/// <summary>Somebody in a guild, or somebody who asks to join one. A tap shows him more closely.</summary>
public sealed class GuildMemberView : UIViewBase
{
    /// <summary>Seconds that it takes to see that somebody else stands there now.</summary>
    const float Glance = 0.5f;

    // Bound by name from the layout piece "member".
    public UISprite? Medal;
    public UILabel? Rank, NameLabel, LastLoginTimeLabel, RebirthPointLabel, RaidStoneBuffRemainTimeLabel;
    public Node? GuildMasterIconGO, GuildSubLeaderIconGO, RaidStoneBuffGO, Manage;
    public UIWidget[] Texts = []; // lines that make room for the buttons

    float[] widths = [];
    int entry = -1; // of the list
    double settledAt;

    public GuildMemberData Member { get; private set; } = new();

    /// <summary>Whose button the player has just pressed; none if he must have meant whoever stood there before, as with a double click.</summary>
    public static GuildMemberData? Tapped => UIButton.Current?.Node.GetAbove<GuildMemberView>() is { } view && view.Host.Clock.Time >= view.settledAt ? view.Member : null;

    /// <param name="place">0 for those who have none.</param>
    /// <param name="isManaged">Whether the player decides about him.</param>
    public void SetData(GuildMemberData member, GuildMemberListType type, int place, bool isManaged, bool isMaster, bool isDeputy)
    {
        if (entry == dataIndex && member.Serial != Member.Serial) settledAt = Host.Clock.Time + Glance;
        (Member, entry) = (member, dataIndex);
        RankingView.ShowPlace(Medal, Rank, place, $"{place}");
        NameLabel.SetText(member.Name);
        LastLoginTimeLabel.SetText(K75Text.Get("guild.member.seen", member.Level,
            member.LastLoginTime == 0 ? K75Text.Get("접속 중") : GeneralUtils.ParseTimeChat(member.LastLoginTime)));
        var points = type == GuildMemberListType.WeeklyScore ? member.WeeklyRebirthPoint : member.TotalRebirthPoint;
        RebirthPointLabel.SetText(K75CommonUtil.GetUIDisplay1000Mark(points, DamagePointType.Point2, needOnlyNaturalNum: false));
        var doubled = member.Get_RaidStoneBuffRemainTime();
        RaidStoneBuffGO.Show(doubled > 0);
        RaidStoneBuffRemainTimeLabel.SetText(K75Text.Get("guild.stones", doubled > 60 ? GeneralUtils.ParseRemainingTime(doubled) : K75Text.Get("160873")));
        GuildMasterIconGO.Show(isMaster);
        GuildSubLeaderIconGO.Show(isDeputy);
        Manage.Show(isManaged);
        foreach (var (i, line) in Texts.Index()) line.Width = widths[i] - (isManaged ? Manage!.Get<UIWidget>()!.Width : 0);
    }

    protected override void OnCreated() => widths = [.. Texts.Select(line => line.Width)];

    void OnDetail() => Popups.RequestOpenPopUpUI<UI_PopupRankingDetailInfo>(UI_TYPE.UI_RANKING_DETAIL_INFO_POPUP)?.SetData(Member.Serial, Member.Name, RankingView.Type.Guild, 0);
}
