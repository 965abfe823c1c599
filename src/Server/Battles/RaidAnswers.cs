/*
 * Answers questions about raids with a state of rest, built from the tables at each request;
 * nothing is stored or changed.
 */
using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>Raids of guilds. Nobody opens one yet: the bosses sleep, rested and on their first level.</summary>
sealed class RaidAnswers : Answers
{
    public rs_guildraid_stat Answer(rq_guildraid_stat _)
    {
        // Sorted by type, since the client gets bosses by position. The three fixed levels below
        // expect three rows here.
        BS_BASE_CHARACTER[] bosses = [.. CRaidLevelInfo_Manager.Instance.GetInfoList().Where(row => row.RaidLevel == 1).OrderBy(row => row.RaidType)
            .Select(row => CCharacter_Manager.Instance.GetInfo(row.BossIndex)!)];
        // Sent both as the most and as the last health, so each boss appears unhurt.
        double[] health = [.. bosses.Select(boss => new BigDecimal(boss.HP).ToDoubleNoScale())];
        return new()
        {
            bosslevels = [1, 1, 1],
            bossmaxhps = health,
            bossdamages = [.. bosses.Select(boss => new BigDecimal(boss.Damage).ToDoubleNoScale())],
            lastbosshps = health,
        };
    }

    // Nobody's stones count double.
    public rs_raidstone_double_time Answer(rq_raidstone_double_time _) => new() { guildSerial = GuildSerial };
    public rs_raidstone_double_changetime Answer(rq_raidstone_double_chagetime _) => new() { guildSerial = GuildSerial };

    /// <summary>
    /// 0 for a player without a guild.
    /// </summary>
    int GuildSerial => World.GuildOf(Account.UserId)?.Serial ?? 0;
}
