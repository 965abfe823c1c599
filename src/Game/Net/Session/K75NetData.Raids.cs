/*
 * Connects the server's messages about guild raids with Raids, and those about member scores and
 * raid stone time with Guild. HearRaids registers the handlers, some of which send a request of
 * their own once an answer has come, to bring the status, the tickets or the deck up to date.
 * Messages that matter only during a battle go through HearInRaid, and both deck changes share
 * OnDeckChange.
 */
namespace Hourgate.Game;

// Raids of the guild.
public sealed partial class K75NetData
{
    void HearRaids()
    {
        Hear<rs_guildraid_stat>(answer => Raids.RaidStatus(answer));
        Hear<rs_guildraid_open>(answer =>
        {
            // The failure text names the raid that was asked for. If the table has no entry for
            // the index, the type of the currently active raid is named instead.
            var asked = CRaidLevelInfo_Manager.Instance.GetInfo(answer.openraidindex)?.RaidType ?? Raids.CurrentActiveRaidTypeIndex;
            if (answer.result != 0) FailureTexts.Toast(answer, answer.result, GeneralUtils.RaidRarityTypeName(asked));
            else
            {
                Raids.RaidOpen(answer);
                // Requested after RaidOpen has applied the answer, and only on success.
                Session.On_rq_guildraid_stat();
            }
        });
        Hear<rs_guildraid_ranking>(answer => Raids.RaidRanking(answer));
        Hear<rs_guildraid_bosshp>(answer =>
        {
            // A failure is dropped without a message, so the last known health stays.
            if (answer.result == 0) Raids.RaidBossHP(answer);
        });
        Hear<rs_guildraid_closeraid>(answer =>
        {
            Raids.RaidClose(answer);
            Session.On_rq_guildraid_stat();
        });

        Hear<rs_guildraid_tickettimer>(answer => Raids.Net_rs_guildraid_tickettimer(answer));
        Hear<rs_guildraid_buyticket>(answer =>
        {
            if (answer.result == 0) Raids.RaidBuyTicket(answer); else FailureTexts.Toast(answer, answer.result);
        });
        Hear<rs_guildraid_mydeckinfo>(answer => Raids.RaidMyDeckInfo(answer));
        Hear<rs_guildraid_set_userdeckinfo>(answer =>
        {
            // The deck is requested again only after a refusal, but the event below is raised
            // either way.
            OnDeckChange(answer.result);
            ReferenceManager.Instant.RaidSetDeckInfo.Call(this);
        });
        Hear<rs_guildraid_change_deckslot>(answer => OnDeckChange(answer.result));

        Hear<rs_guildraid_startbattle>(answer =>
        {
            // The limit is null when the current raid has no table entry.
            if (answer.result == 0) Raids.RaidStartBattle(answer); else FailureTexts.Toast(answer, answer.result, Raids.CurrentRaid.InfoTable?.HeroLevelLimit, RaidName);
        });
        HearInRaid<rs_guildraid_damage>(answer => answer.result, answer => Raids.RaidDamage(answer));
        HearInRaid<rs_guildraid_enchant>(answer => answer.result, answer => Raids.RaidEnchant(answer));
        HearInRaid<rs_guildraid_addenchantgauge>(answer => answer.result, answer => Raids.RaidEnchantGauge(answer));
        Hear<rs_guildraid_endbattle>(answer =>
        {
            // The ticket timer is requested whatever the result says, before the end of the battle
            // is applied.
            Session.On_rq_guildraid_tickettimer();
            Raids.RaidEndBattle(answer);
        });

        Hear<rs_guild_member_addscore>(answer => Guild.GuildMemberAddScore(answer));
        Hear<rs_raidstone_double_time>(answer => Guild.Receive_RaidStoneBuff_RemainTime(answer));
        Hear<rs_raidstone_double_changetime>(answer => Guild.Receive_RaidStoneBuff_ChangeTime(answer));
    }

    /// <summary>The model shows changes before the server has said anything. If that refuses one, its word counts.</summary>
    static void OnDeckChange(int result)
    {
        if (!PacketResults.Succeeds(result)) Session.On_rq_guildraid_mydeckinfo();
    }

    static string RaidName => GeneralUtils.RaidRarityTypeName(Raids.CurrentActiveRaidTypeIndex);

    /// <summary>Passes on what counts only while the battle lasts. A failure there is no news for the player.</summary>
    void HearInRaid<T>(Func<T, sbyte> result, Action<T> handle) where T : XProtocol => Hear<T>(answer =>
    {
        // Both must hold: a damage answer with result 0 that comes after the battle type has
        // changed is dropped. T is known only as an XProtocol, so the caller supplies the way to
        // read its result.
        if (result(answer) == 0 && Journey.BattleType == K75BattleType.RaidBattle) handle(answer);
    });
}
