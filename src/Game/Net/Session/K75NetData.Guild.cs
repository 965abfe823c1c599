namespace Hourgate.Game;

// The guild.
public sealed partial class K75NetData
{
    void HearGuild()
    {
        Hear<rs_guildlist>(answer => Models.mlGuild.GuildList(answer));
        Hear<rs_guild_search_name>(answer => Models.mlGuild.GuildSearchResult(answer));
        Hear<rs_guild_info>(answer => Models.mlGuild.SetGuildInfo(answer));
        Hear<rs_guild_summary_info>(answer => Models.mlRanking.OnResponseGuildSummaryInfo(answer));
        Hear<rs_create_guild>(answer => Models.mlGuild.CreateNewGuild(answer));
        Hear<rs_guild_change_info>(answer => Models.mlGuild.ChangeGuildInfo(answer));
        Hear<rs_set_guild_notice>(answer => Models.mlGuild.ChangeGuildNotice(answer));

        Hear<rs_join_guild>(answer => Models.mlGuild.JoinGuild(answer));
        Hear<rs_cancel_guild_join_request>(answer => Models.mlGuild.CancelJoinGuild(answer));
        Hear<rs_gd_join_remaintime>(answer => Models.mlGuild.GuildJoinRemainTime(answer));
        Hear<rs_leave_guild>(answer => Models.mlGuild.LeaveGuild(answer));

        Hear<rs_guild_join_requests>(answer => Models.mlGuild.GuildRequestJoinMemberList(answer));
        Hear<rs_confirm_join_guild>(answer => Models.mlGuild.ConfirmJoinGuild(answer));
        Hear<rs_kick_guild_member>(answer => Models.mlGuild.KickGuildMember(answer));
        Hear<rs_delegate_master>(answer => Models.mlGuild.AppointGuildMaster(answer));
        Hear<rs_guild_subleader_management>(answer => Models.mlGuild.GuildSubLeaderManagement(answer));

        Hear<rs_guild_member_list>(answer => Models.mlGuild.GuildMemberList(answer));
        Hear<rs_guild_member_list_end>(answer => Models.mlGuild.GuildMemberListEnd(answer));
        Hear<rs_guild_login_member_list>(answer => Models.mlGuild.LoginMemberList(answer));
        Hear<rs_guild_member_detail>(answer => Models.mlRanking.OnResponseRankingDetail(answer));

        Hear<rs_guild_week_result>(answer => Models.mlGuild.OnResponseWeekResult(answer));
        Hear<rs_gd_confirm_week_result>(answer => Models.mlGuild.OnResponseWeekResultConfirm(answer));

        Hear<rs_guild_buff_list>(answer => Models.mlGuild.GuildBuffList(answer));
        Hear<rs_guild_buff_levelup>(answer => Models.mlGuild.GuildBuffLevelUp(answer));
        Hear<rs_guild_buff_reset>(answer => Models.mlGuild.GuildBuffReset(answer));
        Hear<rs_guild_raidstone_info>(answer => Models.mlGuild.GuildRaidStoneInfo(answer));
        Hear<rs_guildcoin_cooltime>(answer => Models.mlGuild.GuildCoinCooltime(answer));
        Hear<rs_guildcoin_receive>(answer => Models.mlGuild.GuildCoinReceive(answer));

        Hear<rs_guild_chat>(answer => Models.mlGuild.SendGuildChat(answer));
        Hear<rs_send_chat>(answer => Models.mlGuild.NewGuildChat(answer));
        Hear<rs_guild_chat_list>(answer => Models.mlGuild.GuildChatList(answer));
        Hear<rs_guild_chat_list_end>(answer => Models.mlGuild.GuildChatListEnd(answer));
    }
}
