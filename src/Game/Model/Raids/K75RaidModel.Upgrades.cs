/*
 * Counts the player's blows in a raid battle and holds the points and multipliers that come of
 * them. SetUpgrades takes the starting state from the server's answer, then CountForUpgrade counts
 * each blow here and reports them. A full count adds no point by itself: RaidEnchantGauge sets the
 * new total from the answer. Steps and blow counts are looked up by CurrentRaid, so it must
 * already be the raid being fought.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

// What the party upgrades while it fights: blows earn points, points buy attack, hit points or critical damage, with luck.
public sealed partial class K75RaidModel
{
    public const int UpgradeCount = 3;
    const float GaugeReportTime = 5;

    float sinceGaugeReport;
    int unreportedBlows;

    /// <summary>Blows towards the next point.</summary>
    public int UpgradePointHitCount { get; private set; }
    public int UpgradePoint { get; private set; }

    // By upgrade: what it multiplies with now, and what the next step takes.
    public readonly float[] UpgradeMultipliers = [1, 1, 1];
    public readonly int[] UpgradePercents = new int[UpgradeCount], UpgradeRequiredPoints = new int[UpgradeCount];

    /// <summary>A blow has been counted, or points have changed.</summary>
    public readonly Handlers raid_gain_upgrade_point = new();

    public void RaidEnchant(rs_guildraid_enchant answer)
    {
        // An unknown step leaves the points untouched too, and no handler is called.
        if (!SetUpgrade(answer, answer.type, answer.newlevel)) return;
        UpgradePoint = answer.enchantpoint;
        Characters.UpdateActivePartyStats();
        raid_gain_upgrade_point.Call(this);
        Tell.RaidBattleUpgrade.Call(this, answer.type, answer.success == 1);
    }

    public void RaidEnchantGauge(rs_guildraid_addenchantgauge answer)
    {
        UpgradePoint = answer.enchantpoint;
        raid_gain_upgrade_point.Call(this);
    }

    void SetUpgrades(rs_guildraid_startbattle answer)
    {
        // The gauge is a share of a point: 0.5 with 40 blows required gives 20, and fractions are
        // dropped.
        UpgradePointHitCount = (int)(answer.enchantgauge * CurrentRaid.UpgradePointRequiredAttackCount);
        (UpgradePoint, unreportedBlows) = (answer.enchantpoint, 0);
        foreach (var (type, level) in answer.enchantlevels.Index()) SetUpgrade(answer, type, level);
    }

    bool SetUpgrade(XProtocol answer, int type, int level)
    {
        var steps = K75TableUtil.Instant.dicRaidUpgradePointLevelData.GetValueOrDefault(CurrentRaid.RarityType);
        // As uint a negative type becomes huge and fails too; nothing has been changed by then.
        if ((uint)type >= UpgradeCount || steps?.ElementAtOrDefault(level) is not { } step)
        {
            Host.Current.Log.Warning($"{answer.Name}: there is no step {level} of upgrade {type}");
            return false;
        }
        // Amounts are ten-thousandths, so 12,500 multiplies by 1.25.
        UpgradeMultipliers[type] = step.BuffAmounts[type] / 10_000f;
        (UpgradePercents[type], UpgradeRequiredPoints[type]) = ((int)step.SuccessPercent, step.RequiredPoint);
        return true;
    }

    void CountForUpgrade()
    {
        unreportedBlows++;
        if (++UpgradePointHitCount >= CurrentRaid.UpgradePointRequiredAttackCount)
        {
            UpgradePointHitCount = 0;
            // Offline the blows stay in unreportedBlows, and the next report carries them.
            if (IsOnline) SendUpgradePointHitAmount();
        }
        raid_gain_upgrade_point.Call(this);
    }

    void SendUpgradePointHitAmount()
    {
        // Without the cast, 30 blows of 40 would be reported as 0 instead of 0.75.
        Session.On_rq_guildraid_add_enchantgauge((float)unreportedBlows / CurrentRaid.UpgradePointRequiredAttackCount);
        (unreportedBlows, sinceGaugeReport) = (0, 0);
    }
}
