/*
 * Turns what the player does in and around a guild into requests. Lists, details and chat go
 * through Ask; what changes the guild or collects something goes through Buy and returns false if
 * it was dropped. How far two such requests hold each other back depends on the place they are
 * given: one for the kind of request, one for a member or buff group, or the door of a guild.
 */
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Game;

// The guild.
public sealed partial class NetworkSession
{
    /// <summary>Asks for guilds from a place of a list on, or, from -1, for the player's own among them.</summary>
    public void On_rq_guildlist(GuildListType type, int start, int count) => Ask(new rq_guildlist { type = (byte)type, start = start, count = count });
    public void On_rq_guild_search_name(string name, bool isExactMatch = false) =>
        Ask(new rq_guild_search_name { name = name, exactmatch = (byte)Flag(isExactMatch) });
    public void On_rq_guild_info(int guildSerial) => Ask(new rq_guild_info { guildSerial = guildSerial });
    public void On_rq_guild_summary_info(long userSerial) => Ask(new rq_guild_summary_info { userid = userSerial }, isShown: true);

    public bool On_rq_create_guild(string name, string desc, int emblem, int joinLevel, GuildJoinType joinType) =>
        Buy(new rq_create_guild { name = name, desc = desc, emblem = emblem, joinLv = joinLevel, isAutoJoin = (byte)joinType });
    public bool On_rq_guild_change_info(string desc, int emblem, int joinLevel, GuildJoinType joinType) =>
        Buy(new rq_guild_change_info { guildDesc = desc, guildEmblem = emblem, joinLv = joinLevel, isAutoJoin = (byte)joinType });
    public bool On_rq_set_guild_notice(string notice) => Buy(new rq_set_guild_notice { guildNotice = notice });

    /// <summary>
    /// Joining and cancelling use the same door, made from the guild's serial. So a cancellation is
    /// dropped while the request to join that guild still holds it, and the other way round; the
    /// two can't overtake each other.
    /// </summary>
    public bool On_rq_join_guild(int guildSerial) => Buy(new rq_join_guild { guildSerial = guildSerial }, Place.Door(guildSerial));
    public bool On_rq_cancel_guild_join_request(int guildSerial) => Buy(new rq_cancel_guild_join_request { guildSerial = guildSerial }, Place.Door(guildSerial));
    public void On_rq_gd_join_remaintime() => Ask(new rq_gd_join_remaintime());
    public bool On_rq_leave_guild() => Buy(new rq_leave_guild());

    public void On_rq_guild_join_requests() => Ask(new rq_guild_join_requests());

    // Each of them is judged once; the others needn't wait for it.
    public bool On_rq_confirm_join_guild(long userSerial, JoinMemberConfirmType answer) =>
        Buy(new rq_confirm_join_guild { userSerial = userSerial, approve = (sbyte)answer }, about: userSerial);
    /// <summary>
    /// The member is part of the place, so several can be dismissed in a row without waiting.
    /// Answers are told apart by their number alone, not by member: with two requests out, the
    /// first answer settles the older one.
    /// </summary>
    public bool On_rq_kick_guild_member(long userSerial) => Buy(new rq_kick_guild_member { userSerial = userSerial }, about: userSerial);
    /// <summary>
    /// No member is named for the place, unlike with a dismissal: while one handover waits, another
    /// is dropped, whoever it is for.
    /// </summary>
    public bool On_rq_delegate_master(long userSerial) => Buy(new rq_delegate_master { userSerial = userSerial });
    /// <summary>
    /// Each type of appointment, for each member, shares the one place of this request, so a second
    /// change is dropped until the first is answered or its patience has run out.
    /// </summary>
    public bool On_rq_guild_subleader_management(GuildSubLeaderAppointType type, long userSerial) =>
        Buy(new rq_guild_subleader_management { type = (sbyte)type, subLeaderSerial = userSerial });

    public void On_rq_guild_member_list(int guildSerial) => Ask(new rq_guild_member_list { guildSerial = guildSerial });
    public void On_rq_guild_login_member_list() => Ask(new rq_guild_login_member_list());
    public void On_rq_guild_member_scores() => Ask(new rq_guild_member_scores());
    public void On_rq_guild_member_detail(long userSerial) => Ask(new rq_guild_member_detail { userid = userSerial }, isShown: true);

    public void On_rq_guild_week_result() => Ask(new rq_guild_week_result());
    public bool On_rq_guild_confirm_week_result() => Buy(new rq_gd_confirm_week_result());

    public void On_rq_guild_buff_list() => Ask(new rq_guild_buff_list());
    /// <summary>
    /// Groups wait only for themselves: with group 1 under way, group 2 still goes out, but a
    /// second level for group 1 is dropped. PriceInGold has no case for this request, so it adds
    /// nothing to GoldUnderway.
    /// </summary>
    public bool On_rq_guild_buff_levelup(int group) => Buy(new rq_guild_buff_levelup { buff_group = (short)group }, about: group);
    public bool On_rq_guild_buff_reset() => Buy(new rq_guild_buff_reset());
    public void On_rq_guildcoin_cooltime() => Ask(new rq_guildcoin_cooltime());
    public bool On_rq_guildcoin_receive() => Buy(new rq_guildcoin_receive());

    public void On_rq_guild_chat(string message) => Ask(new rq_guild_chat { message = message });

    /// <summary>Asks for what was said after a line; from then on new ones come by themselves.</summary>
    public void On_rq_guild_chat_list(long lastSerial) => Ask(new rq_guild_chat_list { chatSerial = lastSerial });
}
