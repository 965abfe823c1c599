using Hourgate.Game;

namespace Hourgate.Dev;

// Duels and the guild's raids, which he fights for real.
sealed partial class PacePlayer
{
    /// <summary>Spends his tickets, and once a week the coins: those of a day buy hardly anything.</summary>
    void Duel()
    {
        Ask(Session.On_rq_pvp_info);
        if (Duels.GameCount == 0)
        {
            Ask(() => Session.On_rq_pvp_confirm_weekresult());
            BuyAll(MarketType.Honor);
        }
        K75EntityManager.Instant.Chance = new(luck + Days);
        while (Duels.Tickets.RemainEntryCount > 0 && FloorFight.Duel(Step, () => Ask(() => Session.On_rq_pvp_battle_start()))) Wait();
        FloorFight.Leave();
        Ask(Session.On_rq_pvp_info);
        foreach (var reward in Models.mlPvpRanking.Rewards.Where(static one => one.Progress == PvpAchieveProgress.Reached).ToList())
            Ask(() => K75PvpRankingModel.RequestReward(reward.Row.Index));
    }

    /// <summary>Visits the boss of his guild as often as he may, and gives it the stones that open the next raid.</summary>
    void HelpGuild()
    {
        Ask(Session.On_rq_guildraid_stat);
        foreach (var raid in Raids.RaidInfos)
            if (Money.GetValue(raid.EntranceCurrencyType) is >= 1 and var stones) Ask(() => Session.On_rq_donate_guild_raid_stone(raid.RarityType, stones));
        K75EntityManager.Instant.Chance = new(luck + Days);
        var (known, damage) = ((BS_BASE_RAID_LEVEL_INFO?)null, BigDecimal.ZERO);
        // After a victory there may be another boss, who lets others in.
        while (Raids is { IsRaidOpen: true, CurrentRaid: { IsHeroReady: true, LevelTable: { } boss }, RaidTicketCount: > 0 and var tickets })
        {
            var guests = Best(K75RaidModel.MAX_RAID_CHAR_COUNT, static knight => Raids.CurrentRaid.BannedArea.Contains(knight.Area));
            Ask(() => Session.On_rq_guildraid_set_userdeckinfo(Raids.CurrentActiveRaidCharacterListSlot, guests.Select(static knight => knight.tableIndex)));
            Ask(Session.On_rq_guildraid_mydeckinfo);
            Ask(() => Session.On_rq_guildraid_startbattle(boss.Index));
            if (Raids.RaidTicketCount >= tickets) break;
            if (boss != known)
            {
                var health = Raids.CurrentRaid.CurrentHP;
                FloorFight.Raid(Step);
                (known, damage) = (boss, health - Raids.CurrentRaid.CurrentHP);
            }
            else
            {
                // PERF: further visits to the same boss come to what the first did. Real ones made his days a fifth longer.
                Ask(() => Session.On_rq_guildraid_damage(damage, period: 60));
                Ask(() => Raids.EndBattle());
            }
            Wait();
        }
        FloorFight.Leave();
    }
}
