using Hourgate.Engine;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Game;

// What everybody is worth in the battle that is fought.
public sealed partial class K75CharacterModel
{
    /// <summary>The chance of a party to go five times as fast for a while after a won stage.</summary>
    /// <param name="IsAwakening">Six times, that is.</param>
    public readonly record struct SysSpeedEffectInfo(bool IsContainSysSpeedEffectKnight, float ProbabilityValue, bool IsAwakening);

    public SysSpeedEffectInfo KnightSysSpeed5xEffectInfo { get; private set; }

    /// <summary>The highest gold level of the party, which its gods share.</summary>
    public int activePartyLvMax { get; private set; }

    /// <summary>The highest transcendence of the party. Gods keep it while there is a party, whoever leaves.</summary>
    public int activePartyTranscendLevel { get; private set; }

    /// <summary>Somebody's values have changed: whose, and by what if the player has raised him.</summary>
    public readonly Handlers<long, UpdateType> ml_update_Buff = new();

    /// <summary>The characters of these serials, without those whom the player hasn't.</summary>
    internal IEnumerable<K75CharacterData> Known(IReadOnlyList<long> serials) => serials.Select(FindCharacterFromSerialId).OfType<K75CharacterData>();

    public override void Initialize()
    {
        var effects = K75SysEffectManager.Instant;
        effects.sys_effect_active_party_update_data.Add(() => DirtyFlag = true);
        effects.sys_effect_inactive_party_update_data.Add(() => InactivePartyDirtyFlag = true);
    }

    public override void LateUpdateData()
    {
        if (!DirtyFlag && !InactivePartyDirtyFlag) return;
        if (DirtyFlag)
        {
            foreach (var knight in Known(ActiveParty)) UpdateStats(knight);
            UpdateStats(heroCharData);
            UpdateGodFromActivePartyKnightStat();
        }
        if (InactivePartyDirtyFlag)
            foreach (var knight in Known(InactivePartyList)) UpdateStats(knight);
        DirtyFlag = InactivePartyDirtyFlag = false;
        ml_update_Buff.Call(this, updateCharSerialID, updateType);
        updateType = UpdateType.NONE;
    }

    /// <summary>Finds out what the party as a whole can do, and what that makes of the gods.</summary>
    public void UpdateGodFromActivePartyKnightStat()
    {
        (activePartyLvMax, KnightSysSpeed5xEffectInfo) = (0, default);
        if (ActiveParty.Count == 0) activePartyTranscendLevel = 0;
        foreach (var knight in Known(ActiveParty))
        {
            activePartyLvMax = Math.Max(activePartyLvMax, knight.goldLv);
            activePartyTranscendLevel = Math.Max(activePartyTranscendLevel, knight.transcendLevel);
            if (knight.FindPromoSysEffect(INCREASE_GAME_SPEED_5X, out var percent, out _))
                KnightSysSpeed5xEffectInfo = new(true, Math.Max(KnightSysSpeed5xEffectInfo.ProbabilityValue, percent), knight.awakeningLv > 0);
            knight.promotionSkill = knight.Promotions?.ExtractSysEffect(knight.promotionLv);
        }
        foreach (var god in dicSerialGod.Values)
        {
            god.transcendLevel = Journey.IsOnRoad ? activePartyTranscendLevel : 0;
            UpdateStats(god);
        }
    }

    /// <summary>A character has changed, and may be worth more to the others too.</summary>
    static void UpdateTotals()
    {
        K75SysEffectManager.Instant.SetDirtyFlags(K75SysEffectGroup.ActivePartyPassiveSkill);
        K75SysEffectManager.Instant.SetInactivePartyDirtyFlag();
    }

    void UpdateStats(K75CharacterData character)
    {
        if (character.table is not { } row) return;
        var (pam, effects) = (K75PAM.Instant, K75SysEffectManager.Instant);
        var kind = Journey.ConvertSysEffectFinalType;
        var (isRaid, isDuel) = (kind == K75SysEffectFinalType.Raid, kind == K75SysEffectFinalType.PvP);
        var (stat, runes) = (character.mainStat, character.kinghtEquipedRune);
        var (damage, hp) = (row.Damage, row.HP);
        var total = row.Type switch
        {
            CharacterType.HERO => effects.HeroTotalSysFinal[kind],
            CharacterType.GOD => effects.GodTotalSysFinal[kind],
            _ => effects.DicTotalSysFinal[kind].GetValueOrDefault(character.serialId),
        };
        if (total != null)
        {
            Raise(character, row, total, kind);
            K75Formula.Formula_CharacterGuildBuffData(character);
            (damage, hp) = Raise(row, total, Journey.BonusKnightStatByHeroLevelRatio * (isDuel ? pam.PvPHeroLvDamageHpPercent * 0.01 : 1));
            if (!isDuel && !isRaid && row.AttackRangeType == CharacterAttackRangeType.NEAR) hp *= Journey.MeleeHpPercentByHeroLevel * 0.01f + 1;
        }
        K75Formula.Formula_CharacterDamageHPData(character, damage, hp, isEnemy: false);
        var share = isRaid ? pam.RaidRuneDamageAndHpPercent * 0.01 : 1;
        stat.totalDamage *= share * runes.GetRuneFinalValue(INCREASE_ATTACK_ABLITY) * 0.01 + 1;
        stat.totalHp *= share * runes.GetRuneFinalValue(INCREASE_STAMINA) * 0.01 + 1;
        K75Formula.Formula_CharacterGuildBuffDamageHPData(character);
        K75Formula.Formula_CharacterRaidBuffData(character);
        if (kind != K75SysEffectFinalType.Story) return;
        // Everything doubles with each hundred levels that transcendences have counted; for gods it grows level by level.
        var transcendence = Math.Pow(2, row.Type == CharacterType.GOD ? character.transcendLevel * 0.01 : character.transcendLevel / 100);
        stat.totalDamage *= transcendence;
        stat.totalHp *= transcendence;
    }

    /// <summary>Sets all values but damage and hit points, from the fighter's own and from what his bonuses and runes come to.</summary>
    internal static void Raise(K75CharacterData character, BS_BASE_CHARACTER row, K75SysEffect total, K75SysEffectFinalType kind)
    {
        var (stat, runes) = (character.mainStat, character.kinghtEquipedRune);
        stat.SetTotalAttackSpeed(row.AttackSpeed, Pace(INCREASE_ATTACK_SPEED));
        stat.SetTotalMoveSpeed(row.MovingSpeed, Pace(INCREASE_MOVE_SPEED));
        stat.SetTotalCriticalRatio(row.CriticalPercentage, Increase(INCREASE_CRITICAL_RATIO));
        stat.SetTotalCriticalDamage(row.CriticalPower, Increase(INCREASE_CRITICAL_DAMAGE, kind == K75SysEffectFinalType.Raid ? K75PAM.Instant.RaidRuneCiriticalPercent * 0.01 : 1));
        stat.SetTotalPhysicalDef(row.PhysicalDefense, Increase(INCREASE_PHYSICAL_DEFENSE) + total.GetFinalIncreaseOnlyValue(INCREASE_ALL_DEFENSE));
        stat.SetTotalMagicalDef(row.MagicalDefense, Increase(INCREASE_MAGICAL_DEFENSE) + total.GetFinalIncreaseOnlyValue(INCREASE_ALL_DEFENSE));
        stat.SetTotalDecreaseDamage(row.DamageReduction, Increase(INCREASE_DAMAGE_DECLINE));
        stat.SetTotalAvoidRatio(row.AvoidPercentage, Increase(INCREASE_AVOID_RATIO));

        double Increase(SysEffectType type, double shareOfRunes = 1) => total.GetFinalIncreaseOnlyValue(type) + shareOfRunes * runes.GetRuneFinalValue(type);

        // In the tower runes don't make anybody faster, but where bonuses compound, everybody is by his own speed.
        double Pace(SysEffectType type) => kind != K75SysEffectFinalType.DGod ? Increase(type)
            : total.GetFinalIncreaseOnlyValue(type) + (GeneralUtils.IsEffectMultiplyType(type) ? 100 : 0);
    }

    /// <summary>What bonuses make of the damage and the hit points in somebody's row.</summary>
    /// <param name="hero">The factor that the level of the hero adds.</param>
    internal static (double Damage, double HP) Raise(BS_BASE_CHARACTER row, K75SysEffect total, double hero) =>
    (
        row.Damage * (hero * total.GetFinalRatioValue(row.AttackType switch
        {
            CharacterAttackType.PHYSICAL => INCREASE_PHYSICAL_ATTACK_ABLITY,
            CharacterAttackType.MAGICAL => INCREASE_MAGICAL_ATTACK_ABLITY,
            _ => INCREASE_ATTACK_ABLITY,
        })),
        row.HP * (hero * total.GetFinalRatioValue(INCREASE_STAMINA))
    );
}
