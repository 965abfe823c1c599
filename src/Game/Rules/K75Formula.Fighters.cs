using static Hourgate.Game.SysEffectType;

namespace Hourgate.Game;

// What a fighter's growth, his gods, his guild and the upgrades of a raid make of his own values.
public static partial class K75Formula
{
    static K75SysEffect AccountTotal => K75SysEffectManager.Instant.AccountTotal;

    /// <summary>What each level adds, as a factor.</summary>
    public static double LevelRatio => 1 + K75PAM.Instant.MBCharacterDragonStoneUpgradeRatio * 0.01;

    /// <summary>The damage that a character would do after some more levels that cost medals.</summary>
    /// <param name="levelUpCount">Less than 10.</param>
    public static BigDecimal GetCharacterLevelDamage(K75CharacterData character, int levelUpCount) => levelUpCount < 10
        ? character.mainStat.totalDamage * Math.Pow(LevelRatio, Math.Max(0, levelUpCount))
        : throw new ArgumentException("levelUpCount_ must be less than 10");

    /// <summary>Sets damage and hit points, from what all but the character's own growth has made of them, and how often it uses its skill.</summary>
    /// <param name="isEnemy">Monsters have levels everywhere, the player's characters only on the road.</param>
    public static void Formula_CharacterDamageHPData(K75CharacterData character, double damage, double hp, bool isEnemy)
    {
        if (character.table is not { } row) return;
        var isRaid = Journey.IsRaidBattle;
        var (pam, promotion, awakening) = (K75PAM.Instant, character.promotionLv, character.awakeningLv);
        var growth = isRaid ? BigDecimal.ONE : LevelFactor(LevelOf(character, row, isEnemy));
        growth *= GodFactor(row);
        growth *= isRaid ? Product(promotion, pam.RaidBattlePromoStatPercent) : Product(promotion - 1, pam.PromoCharacterStatPercent);
        growth *= isRaid ? Product(awakening, pam.RaidBattleAwakeStatPercent) : Product(awakening, pam.AwakeCharacterStatPercent);
        if (row.Type == CharacterType.GOD && Journey.MainBattleType == K75BattleType.MainBattle && !isRaid) growth *= pam.MBGodAddGoldLv / 100 + 1;

        var stat = character.mainStat;
        (stat.totalDamage, stat.totalHp) = (growth * damage, growth * hp);
        stat.totalCharacterSkillPercent = K75CharacterUtil.GetSkillPercent(character, promotion);

        // In single precision, step by step.
        static double Product(int steps, Func<int, float> percent)
        {
            var product = 1.0;
            for (var step = 0; step < steps; step++) product *= (100 + percent(step)) / 100;
            return product;
        }
    }

    /// <summary>Adds what the guild has learnt to all values but damage and hit points.</summary>
    public static void Formula_CharacterGuildBuffData(K75CharacterData character)
    {
        if (!HasGuildBuffs) return;
        var stat = character.mainStat;
        stat.SetTotalAttackSpeed(stat.totalAttackSpeed, GuildPercent(INCREASE_ATTACK_SPEED));
        stat.SetTotalMoveSpeed(stat.totalMoveSpeed, GuildPercent(INCREASE_MOVE_SPEED));
        stat.SetTotalCriticalRatio(stat.totalCriticalRatio, GuildPercent(INCREASE_CRITICAL_RATIO));
        stat.SetTotalCriticalDamage(stat.totalCriticalDamage, GuildPercent(INCREASE_CRITICAL_DAMAGE));
        stat.SetTotalPhysicalDef(stat.totalPhysicalDef, GuildPercent(INCREASE_PHYSICAL_DEFENSE));
        stat.SetTotalMagicalDef(stat.totalMagicalDef, GuildPercent(INCREASE_MAGICAL_DEFENSE));
        stat.SetTotalDecreaseDamage(stat.totalDecreaseDamage, GuildPercent(INCREASE_DAMAGE_DECLINE));
        stat.SetTotalAvoidRatio(stat.totalAvoidRatio, GuildPercent(INCREASE_AVOID_RATIO));
    }

    /// <summary>Adds what the guild has learnt to damage and hit points.</summary>
    public static void Formula_CharacterGuildBuffDamageHPData(K75CharacterData character)
    {
        if (!HasGuildBuffs) return;
        var stat = character.mainStat;
        var near = character.table?.AttackRangeType == CharacterAttackRangeType.NEAR ? GuildPercent(INCREASE_STAMINA, SysEffectTargetType.NEAR_UNIT) : 0;
        stat.totalDamage *= (GuildPercent(INCREASE_ATTACK_ABLITY) + 100) / 100;
        stat.totalHp *= (GuildPercent(INCREASE_STAMINA) + 100) / 100 * ((near + 100) / 100);
    }

    /// <summary>Adds what the guild has upgraded for its raid.</summary>
    public static void Formula_CharacterRaidBuffData(K75CharacterData character)
    {
        if (!Journey.IsRaidBattle) return;
        var (stat, upgrades) = (character.mainStat, Raids.UpgradeMultipliers);
        stat.totalDamage *= Math.Max(1, upgrades[0]);
        stat.totalHp *= Math.Max(1, upgrades[1]);
        stat.SetTotalCriticalDamage(stat.totalCriticalDamage, (Math.Max(1.0, upgrades[2]) - 1) * 100);
    }

    // In two steps: the whole is more than a double holds long before it is more than an amount does.
    static BigDecimal LevelFactor(int level) => BigDecimal.ONE * Math.Pow(LevelRatio, level / 2) * Math.Pow(LevelRatio, level - level / 2);

    static int LevelOf(K75CharacterData character, BS_BASE_CHARACTER row, bool isEnemy)
    {
        if (Journey.MainBattleType == K75BattleType.PvPBattle) return 0;
        var level = character.upgradeLv;
        if (row.Type == CharacterType.GOD) level += Journey.IsOnRoad ? Characters.activePartyLvMax : 0;
        else if (Journey.IsOnRoad || isEnemy) level += character.goldLv - 1;
        return Math.Max(0, level);
    }

    /// <summary>What the gods' levels do for the fighters of their people.</summary>
    static double GodFactor(BS_BASE_CHARACTER row)
    {
        if (Journey.MainBattleType == K75BattleType.PvPBattle || row.Type == CharacterType.RAID_BOSS || Characters.GodCharData == null) return 1;
        var gods = Characters.dicAreaGod;
        var percent = row.Area == CharacterArea.NOT_USE_EARTH
            ? gods.Values.Sum(god => god.godAreaKightHpAndDamageIncreaseRate)
            : gods.GetValueOrDefault(row.Area)?.godAreaKightHpAndDamageIncreaseRate ?? 0;
        return percent * 0.01 + 1;
    }

    static bool HasGuildBuffs => Guild.IsMyUserInGuild && !Journey.IsRaidBattle;

    static double GuildPercent(SysEffectType type, SysEffectTargetType target = SysEffectTargetType.ALL)
    {
        var percent = 0.0;
        foreach (var buff in Guild.DicGuildBuffData.Values)
        {
            if (buff.SysEffect?.SysType != type) continue;
            if (buff.SysEffect.Target == target || target == SysEffectTargetType.ALL && buff.SysEffect.Target == SysEffectTargetType.DGOD_ALL && Journey.BattleType == K75BattleType.DGodBattle)
                percent += buff.DicBuffValuePercent.GetValueOrDefault(buff.CurrentLevel);
        }
        return percent;
    }
}
