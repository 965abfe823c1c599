/*
 * Fills one list of guilds either by kind, through Ask, or by name, through OnSearch. Both only
 * send a request; the answer comes back as an event and ends in Show, which keeps the list in
 * guilds and resets the rows. Asking by kind empties the name field, and joining or cancelling
 * only redraws the rows there are.
 */
using Hourgate.Engine;
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Game;

/// <summary>The page on which the player finds a guild to join.</summary>
public sealed class GuildSearch : UITabMenuMonoBase
{
    const int Listed = 100;

    static readonly GuildListType[] kinds = [GuildListType.Joinable, GuildListType.TotalRanking, GuildListType.New];

    // Bound by name from the layout.
    public UIToggleController? Kinds;
    public UITextField? Name;
    public UIWrapContentController? Guilds;

    IReadOnlyList<GuildData> guilds = [];

    /// <summary>
    /// Without toggles this is Joinable, the first kind; the clamp keeps a selection of 5, say, at
    /// index 2, New.
    /// </summary>
    GuildListType Kind => kinds[Math.Clamp(Kinds?.Selected ?? 0, 0, kinds.Length - 1)];

    protected override void OnStartUI()
    {
        Guilds?.SetOnItemUpdate<GuildView>((row, index) => row.SetData(guilds[index]));
        if (Kinds != null) Events.Add(Kinds.Tapped, _ => Ask()); // also after a search
        if (Name != null) Events.Add(Name.Submitted, OnSearch);
    }

    protected override void OnEnableUI()
    {
        var tell = ReferenceManager.Instant;
        // Only a list of the kind now selected is shown. If the player goes from Joinable to New
        // before the first answer is in, the Joinable list is passed over when it comes.
        Events.Add(tell.GuildListLoad, type => { if (type == (byte)Kind) Show(Guild.AllGuildList[type]); });
        Events.Add(tell.GuildSearchResult, OnFound);
        Events.Add(tell.JoinGuild, _ => Guilds?.Renew());
        Events.Add(tell.CancelJoinGuild, OnCancelled);
        Events.Add(tell.ReturnFromBackground, Ask);
        // A refusal tells how long it is until the player may join.
        Session.On_rq_gd_join_remaintime();
        Ask();
    }

    void Ask()
    {
        if (Name != null) Name.Text = "";
        Guilds?.ShowLoading();
        Session.On_rq_guildlist(Kind, 0, Listed);
    }

    void OnSearch()
    {
        GeneralUtils.PlayButtonClickSound_Type2(2);
        if (string.IsNullOrWhiteSpace(Name?.Text))
        {
            Toast("160212");
            Name?.Focus();
        }
        else Session.On_rq_guild_search_name(Name.Text);
    }

    void OnFound()
    {
        if (Guild.SearchedGuildList.Count == 0)
        {
            Toast("160213");
            if (Host.Input.Typist == null) Name?.Replace(); // for another name, which he may be writing by now
        }
        // An empty result is shown too, so that the guilds listed before don't stay under the
        // message.
        Show(Guild.SearchedGuildList);
    }

    void OnCancelled()
    {
        Toast("160218");
        Guilds?.Renew();
    }

    void Show(IReadOnlyList<GuildData> found)
    {
        // This has to come before Reset, since the rows read guilds[index] and must find the list
        // that the count belongs to.
        guilds = found;
        Guilds?.Reset(found.Count);
    }

    void OnBack() => onDisableEvent?.Invoke();
}
