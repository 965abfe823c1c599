/*
 * Routes the server's answers about guilds, from searching and joining to members, buffs and chat,
 * nearly all to the guild model. Nothing is checked or changed in between, so whoever receives an
 * answer must look at its result. The guild's raid stone donations are connected in HearDungeons
 * instead.
 */
namespace Hourgate.Game;

// The guild.
public sealed partial class K75NetData
{
    void HearGuild()
    {
        Hear<rs_guildlist>(answer => Guild.GuildList(answer));
        Hear<rs_guild_search_name>(answer => Guild.GuildSearchResult(answer));
        Hear<rs_guild_info>(answer => Guild.SetGuildInfo(answer));
        // Goes to the ranking model, not the guild's, as does rs_guild_member_detail below.
        Hear<rs_guild_summary_info>(answer => Models.mlRanking.OnResponseGuildSummaryInfo(answer));
        Hear<rs_create_guild>(answer => Guild.CreateNewGuild(answer));
        Hear<rs_guild_change_info>(answer => Guild.ChangeGuildInfo(answer));
        Hear<rs_set_guild_notice>(answer => Guild.ChangeGuildNotice(answer));

        Hear<rs_join_guild>(answer => Guild.JoinGuild(answer));
        Hear<rs_cancel_guild_join_request>(answer => Guild.CancelJoinGuild(answer));
        Hear<rs_gd_join_remaintime>(answer => Guild.GuildJoinRemainTime(answer));
        Hear<rs_leave_guild>(answer => Guild.LeaveGuild(answer));

        Hear<rs_guild_join_requests>(answer => Guild.GuildRequestJoinMemberList(answer));
        Hear<rs_confirm_join_guild>(answer => Guild.ConfirmJoinGuild(answer));
        Hear<rs_kick_guild_member>(answer => Guild.KickGuildMember(answer));
        Hear<rs_delegate_master>(answer => Guild.AppointGuildMaster(answer));
        Hear<rs_guild_subleader_management>(answer => Guild.GuildSubLeaderManagement(answer));

        Hear<rs_guild_member_list>(answer => Guild.GuildMemberList(answer));
        // The list and its end are separate messages, and each is passed on by itself. Nothing
        // here collects the entries, so that is left to the model; the chat list works the same
        // way.
        Hear<rs_guild_member_list_end>(answer => Guild.GuildMemberListEnd(answer));
        Hear<rs_guild_login_member_list>(answer => Guild.LoginMemberList(answer));
        Hear<rs_guild_member_detail>(answer => Models.mlRanking.OnResponseRankingDetail(answer));

        Hear<rs_guild_week_result>(answer => Guild.OnResponseWeekResult(answer));
        Hear<rs_gd_confirm_week_result>(answer => Guild.OnResponseWeekResultConfirm(answer));

        Hear<rs_guild_buff_list>(answer => Guild.GuildBuffList(answer));
        Hear<rs_guild_buff_levelup>(answer => Guild.GuildBuffLevelUp(answer));
        Hear<rs_guild_buff_reset>(answer => Guild.GuildBuffReset(answer));
        Hear<rs_guild_raidstone_info>(answer => Guild.GuildRaidStoneInfo(answer));
        Hear<rs_guildcoin_cooltime>(answer => Guild.GuildCoinCooltime(answer));
        Hear<rs_guildcoin_receive>(answer => Guild.GuildCoinReceive(answer));

        // The names cross here: rs_guild_chat goes to SendGuildChat, while rs_send_chat goes to
        // NewGuildChat. Swapping them to match wouldn't compile unless the parameter types changed
        // too.
        Hear<rs_guild_chat>(answer => Guild.SendGuildChat(answer));
        Hear<rs_send_chat>(answer => Guild.NewGuildChat(answer));
        Hear<rs_guild_chat_list>(answer => Guild.GuildChatList(answer));
        Hear<rs_guild_chat_list_end>(answer => Guild.GuildChatListEnd(answer));
    }
}
