using Hourgate.Engine;
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Game;

/// <summary>A guild and its members, by what they have brought this week or in all. It stands on the layout piece "guild-members".</summary>
public abstract class GuildMembersPopup : UI_PopupBase
{
    // Bound by name from the layout piece.
    public UISprite? GuildEmblemSprite;
    public UILabel? GuildNameLabel, GuildMemberCountLabel, GuildPointLabel;
    public UIToggleController? Kinds;
    public UIWrapContentController? Members;

    protected abstract GuildData? Shown { get; }

    /// <summary>By <see cref="GuildMemberListType"/>, the best first. None, or nobody in them, before they have come.</summary>
    protected abstract IReadOnlyList<GuildMemberData>[]? Lists { get; }

    protected virtual bool MayManage(GuildMemberData member) => false;

    GuildMemberListType Kind => (GuildMemberListType)(Kinds?.Selected ?? 0);
    IReadOnlyList<GuildMemberData> List => Lists?[(int)Kind] ?? [];

    protected override void OnStartUI()
    {
        Members?.SetOnItemUpdate<GuildMemberView>((row, index) =>
        {
            var member = List[index];
            row.SetData(member, Kind, index + 1, MayManage(member), member.Serial == Shown?.MasterSerial, Shown?.SubLeaderSerials.Contains(member.Serial) == true);
        });
        if (Kinds != null) Events.Add(Kinds.Changed, _ => Show());
    }

    protected void Show(bool isResetPosition = true)
    {
        ShowGuild();
        if (List.Count > 0) Members?.Reset(List.Count, isResetPosition); else Members?.ShowLoading();
    }

    /// <summary>What the guild has brought counts also those who have left it since.</summary>
    protected void ShowGuild()
    {
        if (Shown is not { } guild) return;
        GuildEmblemSprite.SetSprite(GeneralUtils.GetGuildEmblemSprite(guild.EmblemNumber));
        GuildNameLabel.SetText($"{GeneralUtils.LevelString(guild.Level)} {guild.Name}");
        GuildMemberCountLabel.SetText(GeneralUtils.GuildMemberCountString(guild.CurrentMemberCount, guild.MaxMemberCount));
        var points = Kind == GuildMemberListType.WeeklyScore ? List.Sum(member => member.WeeklyRebirthPoint) : guild.RebirthPoint[0];
        GuildPointLabel.SetText(K75CommonUtil.GetUIDisplay1000Mark(points, DamagePointType.Point2, needOnlyNaturalNum: false));
    }
}
