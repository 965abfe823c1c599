using Hourgate.Engine;
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Game;

/// <summary>The best guilds of the week and of all time, and what a week pays.</summary>
public sealed class UI_PopupGuildRankingList : UI_PopupBase
{
    const int Listed = 100, Rewards = 2;

    // Bound by name from the layout.
    public UIToggleController? Kinds;
    public UIWrapContentController? Guilds, Bands;
    public GuildRankingView? Own;
    public Node? Ranking;

    GuildListType Kind => Kinds?.Selected == 1 ? GuildListType.TotalRanking : GuildListType.WeeklyRanking;

    protected override void OnStartUI()
    {
        Guilds?.SetOnItemUpdate<GuildRankingView>((row, index) => row.SetData(Guild.AllGuildList[(int)Kind][index], Kind));
        Bands?.SetOnItemUpdate<BandView>((row, index) =>
        {
            var band = Guild.GuildRankingRewardDataList[index];
            row.SetData(band.RankStart, band.RankEnd, (band.Reward1, band.Reward1Amount), (band.Reward2, band.Reward2Amount));
        });
        if (Kinds != null) Events.Add(Kinds.Changed, _ => Show());
    }

    protected override void OnEnableUI()
    {
        Events.Add(ReferenceManager.Instant.GuildListLoad, OnGuilds);
        Events.Add(ReferenceManager.Instant.ReturnFromBackground, Show);
        Events.Add(NetworkEvent.Instance.On<rs_change_day>(), _ => Show()); // the week may be over
        Kinds?.Set(0, report: false);
        Show();
    }

    void Show()
    {
        var isRanking = Kinds?.Selected != Rewards;
        Ranking.Show(isRanking);
        Bands.Show(!isRanking);
        if (!isRanking)
        {
            Bands?.Reset(Guild.GuildRankingRewardDataList.Count);
            return;
        }
        Guilds?.ShowLoading();
        Own.Show(Guild.IsMyUserInGuild);
        Own?.SetData(Guild.MyGuildRankingData[(int)Kind] ?? Guild.MyGuild ?? new(), Kind);
        // The player's own first: it has to be there when the list is.
        Session.On_rq_guildlist(Kind, -1, 1);
        Session.On_rq_guildlist(Kind, 0, Listed);
    }

    void OnGuilds(byte type)
    {
        if (type != (byte)Kind) return;
        Guilds?.Reset(Guild.AllGuildList[type].Length);
        if (Guild.MyGuildRankingData[type] is { } own) Own?.SetData(own, Kind);
    }
}

/// <summary>A guild in its ranking. A tap shows who is in it.</summary>
public sealed class GuildRankingView : UIViewBase
{
    // Bound by name from the layout piece "rank".
    public UISprite? Medal, Icon;
    public UILabel? Rank, Name, Guild, Value;

    int serial;

    public void SetData(GuildData guild, GuildListType type)
    {
        serial = guild.Serial;
        var place = guild.Rank[(int)type];
        RankingView.ShowPlace(Medal, Rank, place, place <= 100 ? $"{place}" : $"{guild.RankPercent[(int)type]:0}%");
        Icon.SetSprite(GeneralUtils.GetGuildEmblemSprite(guild.EmblemNumber));
        Name.SetText(guild.Name);
        Guild.SetText(K75Text.Get("guild.size", guild.Level, guild.CurrentMemberCount, guild.MaxMemberCount));
        Value.SetText(K75CommonUtil.GetUIDisplay1000Mark(guild.RebirthPoint[(int)type], DamagePointType.Point2, needOnlyNaturalNum: false));
    }

    void OnClick() => UI_PopupRankingGuildMemberInfo.Open(serial);
}
