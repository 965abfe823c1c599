namespace Hourgate.Game;

// Raids of the guild.
public sealed partial class K75NetData
{
    void HearRaid()
    {
        Hear<rs_guildraid_stat>(answer => Models.mlRaid.RaidStatus(answer));
        Hear<rs_guildraid_open>(answer =>
        {
            var asked = CRaidLevelInfo_Manager.Instance.GetInfo(answer.openraidindex)?.RaidType ?? Models.mlRaid.CurrentActiveRaidTypeIndex;
            if (answer.result != 0) FailureTexts.Toast(answer, answer.result, GeneralUtils.RaidRarityTypeName(asked));
            else
            {
                Models.mlRaid.RaidOpen(answer);
                Session.On_rq_guildraid_stat();
            }
        });
        Hear<rs_guildraid_ranking>(answer => Models.mlRaid.RaidRanking(answer));
        Hear<rs_guildraid_bosshp>(answer =>
        {
            if (answer.result == 0) Models.mlRaid.RaidBossHP(answer);
        });
        Hear<rs_guildraid_closeraid>(answer =>
        {
            Models.mlRaid.RaidClose(answer);
            Session.On_rq_guildraid_stat();
        });

        Hear<rs_guildraid_tickettimer>(answer => Models.mlRaid.Net_rs_guildraid_tickettimer(answer));
        Hear<rs_guildraid_buyticket>(answer =>
        {
            if (answer.result == 0) Models.mlRaid.RaidBuyTicket(answer); else FailureTexts.Toast(answer, answer.result);
        });
        Hear<rs_guildraid_mydeckinfo>(answer => Models.mlRaid.RaidMyDeckInfo(answer));
        Hear<rs_guildraid_set_userdeckinfo>(answer =>
        {
            OnDeckChange(answer.result);
            ReferenceManager.Instant.RaidSetDeckInfo.Call(this);
        });
        Hear<rs_guildraid_change_deckslot>(answer => OnDeckChange(answer.result));

        Hear<rs_guildraid_startbattle>(answer =>
        {
            if (answer.result == 0) Models.mlRaid.RaidStartBattle(answer); else FailureTexts.Toast(answer, answer.result, Models.mlRaid.CurrentRaid.InfoTable?.HeroLevelLimit, RaidName);
        });
        HearInRaid<rs_guildraid_damage>(answer => answer.result, answer => Models.mlRaid.RaidDamage(answer));
        HearInRaid<rs_guildraid_enchant>(answer => answer.result, answer => Models.mlRaid.RaidEnchant(answer));
        HearInRaid<rs_guildraid_addenchantgauge>(answer => answer.result, answer => Models.mlRaid.RaidEnchantGauge(answer));
        Hear<rs_guildraid_endbattle>(answer =>
        {
            Session.On_rq_guildraid_tickettimer();
            Models.mlRaid.RaidEndBattle(answer);
        });

        Hear<rs_guild_member_addscore>(answer => Models.mlGuild.GuildMemberAddScore(answer));
        Hear<rs_raidstone_double_time>(answer => Models.mlGuild.Receive_RaidStoneBuff_RemainTime(answer));
        Hear<rs_raidstone_double_changetime>(answer => Models.mlGuild.Receive_RaidStoneBuff_ChangeTime(answer));
    }

    /// <summary>The model shows changes before the server has said anything. If that refuses one, its word counts.</summary>
    static void OnDeckChange(int result)
    {
        if (!PacketResults.Succeeds(result)) Session.On_rq_guildraid_mydeckinfo();
    }

    static string RaidName => GeneralUtils.RaidRarityTypeName(Models.mlRaid.CurrentActiveRaidTypeIndex);

    /// <summary>Passes on what counts only while the battle lasts. A failure there is no news for the player.</summary>
    void HearInRaid<T>(Func<T, sbyte> result, Action<T> handle) where T : XProtocol => Hear<T>(answer =>
    {
        if (result(answer) == 0 && Models.mlGame.BattleType == K75BattleType.RaidBattle) handle(answer);
    });
}
