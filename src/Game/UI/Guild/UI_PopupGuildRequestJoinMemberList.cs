/*
 * Lists those who ask to join and sends the player's yes or no for the row he tapped. A row isn't
 * removed on the tap: the server's answer comes as an event, and the list and both counts are then
 * shown anew from Guild. If anyone was let in, closing the popup asks for the guild and its
 * members again.
 */
using Hourgate.Engine;
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Game;

/// <summary>Who asks to join the guild. Whoever is in charge lets them in, or doesn't.</summary>
public sealed class UI_PopupGuildRequestJoinMemberList : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? GuildMemberCountLabel, GuildRequestJoinMemberCountLabel;
    public UIWrapContentController? People;

    /// <summary>
    /// Whether someone was let in since the popup was last enabled; OnDisableUI reads it to decide
    /// if the guild has to be asked for again.
    /// </summary>
    bool hasApproved;

    protected override void OnStartUI() =>
        People?.SetOnItemUpdate<GuildMemberView>((row, index) =>
            row.SetData(Guild.MyGuildRequestJoinMemberList[index], GuildMemberListType.TotalScore, 0, isManaged: true, isMaster: false, isDeputy: false));

    protected override void OnEnableUI()
    {
        var tell = ReferenceManager.Instant;
        Events.Add(tell.GuildJoinRequestMemberListLoad, () => Show(isResetPosition: false));
        Events.Add(tell.GuildRaidStonBuffUpdate, () => People?.Renew());
        Events.Add(tell.MyGuildInfo, ShowMemberCount);
        Events.Add(tell.BadJoinRequestGuildMember, () => Show(isResetPosition: false));
        Events.Add(tell.ApproveGuildMember, () =>
        {
            hasApproved = true;
            OnAnswered("160714");
        });
        Events.Add(tell.DenyGuildMember, () => OnAnswered("160713"));
        Events.Add(tell.ReturnFromBackground, Session.On_rq_guild_join_requests);
        hasApproved = false;
        ShowMemberCount();
        Show();
        // Comes after Show, which sets the list to its present count. With 0 people held, the list
        // is shown as loading until the answer tells whether there are any.
        if (Guild.MyGuildRequestJoinMemberList.Count == 0) People?.ShowLoading();
        Session.On_rq_guild_join_requests();
    }

    /// <summary>The guild's pages behind learn of the new members.</summary>
    protected override void OnDisableUI()
    {
        // Nothing is asked if nobody was let in, or if the player has lost the guild while the
        // popup was open.
        if (!hasApproved || !Guild.IsMyUserInGuild) return;
        Session.On_rq_guild_info(Guild.MyGuildSerial);
        Session.On_rq_guild_member_list(Guild.MyGuildSerial);
        Session.On_rq_guild_login_member_list();
    }

    void OnAccept() => Answer(JoinMemberConfirmType.Approve);
    void OnRefuse() => Answer(JoinMemberConfirmType.Deny);

    static void Answer(JoinMemberConfirmType answer)
    {
        // Without a tapped row nothing is sent.
        if (GuildMemberView.Tapped is { } asking) Session.On_rq_confirm_join_guild(asking.Serial, answer);
    }

    void OnAnswered(string news)
    {
        Toast(news, Guild.JudgedName);
        ShowMemberCount();
        Show(isResetPosition: false);
    }

    /// <summary>
    /// Shows 0 of 0 while there is no guild to read from.
    /// </summary>
    void ShowMemberCount() => GuildMemberCountLabel.SetText(GeneralUtils.GuildMemberCountString(Guild.MyGuild?.CurrentMemberCount ?? 0, Guild.MyGuild?.MaxMemberCount ?? 0));

    void Show(bool isResetPosition = true)
    {
        var count = Guild.MyGuildRequestJoinMemberList.Count;
        GuildRequestJoinMemberCountLabel.SetText(K75Text.Get("guild.asking", count));
        People?.Reset(count, isResetPosition);
    }
}
