/*
 * Shows the player's guild and its members from what Guild holds, and asks the server for fresh
 * data on opening and on return from the background. Removing a member and handing over the guild
 * start from the row that was tapped. The outcome comes back as an event, which reports it and
 * shows the list again.
 */
using Hourgate.Engine;
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Game;

/// <summary>The player's own guild. Whoever is in charge may remove members here, and the master gives them offices.</summary>
public sealed class UI_PopupGuildInfo : GuildMembersPopup
{
    protected override GuildData? Shown => Guild.MyGuild;
    protected override IReadOnlyList<GuildMemberData>[] Lists => Guild.MyGuildMemberList;

    /// <summary>
    /// Nobody manages himself. The master manages all others, a deputy only plain members: a
    /// SubLeader gets true for a Member, but false for another SubLeader or the master.
    /// </summary>
    protected override bool MayManage(GuildMemberData member) =>
        member.Serial != Account.userid && (Guild.MyUserGuildMemberType == GuildMemberType.Master
            || Guild.MyUserGuildMemberType == GuildMemberType.SubLeader && member.MemberType == GuildMemberType.Member);

    protected override void OnEnableUI()
    {
        var tell = ReferenceManager.Instant;
        Events.Add(tell.MyGuildInfo, () => Show(isResetPosition: false));
        Events.Add(tell.MyGuildMemberListLoad, () => Show(isResetPosition: false));
        Events.Add(tell.GuildMemberRebirthPointAdded, () => Show(isResetPosition: false));
        // Who is online and who holds which office changes only how rows look, so they are redrawn
        // without setting up the list again.
        Events.Add(tell.GuildLoginMember, () => Members?.Renew());
        Events.Add(tell.GuildSubLeaderAppoint, () => Members?.Renew());
        Events.Add(tell.GuildSubLeaderRemove, () => Members?.Renew());
        Events.Add(tell.KickGuildMember, () => OnDone("161404"));
        Events.Add(tell.AppointGuildMaster, () => OnDone("161405"));
        Events.Add(tell.ReturnFromBackground, Ask);
        Ask();
        // Shows what is already held while the answers to Ask are on their way.
        Show();
    }

    static void Ask()
    {
        Session.On_rq_guild_info(Guild.MyGuildSerial);
        Session.On_rq_guild_member_list(Guild.MyGuildSerial);
        Session.On_rq_guild_login_member_list();
    }

    void OnKick()
    {
        // The member is taken from the tap once and kept for the question, so OK removes the one
        // whose name was shown.
        if (GuildMemberView.Tapped is not { } member) return;
        if (Raids.IsRaidOpen) Toast("160438");
        else
            Popups.AddMsgBoxOkCancel(() => Session.On_rq_kick_guild_member(member.Serial),
                null, K75Text.Get("160601", Markup.Literal(member.Name)), K75Text.Get("160603"), K75Text.Get("160602"));
    }

    void OnAppoint()
    {
        if (GuildMemberView.Tapped is not { } member) return;
        if (Raids.IsRaidOpen) Toast("160439");
        else if (Guild.MyUserGuildMemberType != GuildMemberType.Master) Toast("부길드장은 위임이 불가능합니다");
        else
        {
            // Set before the popup is requested, so that the chosen member is known by the time it
            // opens.
            Guild.AppointedUserSerial = member.Serial;
            Popups.RequestOpenPopUpUI(UI_TYPE.UI_GUILD_APPOINT_MASTER_POPUP);
        }
    }

    void OnDone(string news)
    {
        Toast(news, Guild.JudgedName);
        Show(isResetPosition: false);
    }
}
