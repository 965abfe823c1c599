using static Hourgate.Game.SysEffectTargetType;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Game;

// What the player's lasting bonuses come to, as the status screens list them.
public sealed partial class K75AccountModel
{
    static readonly (string Title, SysEffectType Type)[] battleRows =
    [
        ("142049", INCREASE_PHYSICAL_ATTACK_ABLITY), ("142050", INCREASE_MAGICAL_ATTACK_ABLITY), ("142004", INCREASE_ATTACK_SPEED),
        ("142005", INCREASE_MOVE_SPEED), ("142006", INCREASE_CRITICAL_RATIO), ("142007", INCREASE_CRITICAL_DAMAGE),
        ("142009", INCREASE_PHYSICAL_DEFENSE), ("142010", INCREASE_MAGICAL_DEFENSE), ("142012", INCREASE_AVOID_RATIO), ("142008", INCREASE_STAMINA),
    ];
    static readonly SysEffectTargetType[] targets = [HUMAN, VELISHRY, WOLF, NEAR_UNIT, FAR_UNIT, ALL];

    static readonly (string Title, SysEffectType Type)[] moneyRows =
    [
        ("184011", INCREASE_PRODUCTION_GOLD_AMOUNT), ("184012", INCREASE_REBIRTH_MEDAL_AMOUNT), ("184015", INCREASE_REBIRTH_CORE_AMOUNT),
        ("184013", DECREASE_PART_TIMER_HIRE_LEVEL_UP_COST), ("184014", DECREASE_KNIGHT_LEVELUP_COST), ("184016", INCREASE_DUNGEON_MONEY_AMOUNT),
        ("타워 정수 증가", INCREASE_TOWER_MONEY_AMOUNT),
    ];

    // As UpdateSysData has found them last.
    public IReadOnlyList<Battle_Status_Data> kBattle_Status_Data { get; private set; } = [];
    public IReadOnlyList<Money_Status_Data> kMoney_Status_Data { get; private set; } = [];

    public void UpdateSysData()
    {
        kBattle_Status_Data = Array.ConvertAll(battleRows, row =>
            new Battle_Status_Data(K75Text.Get(row.Title), row.Type, Array.ConvertAll(targets, target => Values(row.Type, target))));
        kMoney_Status_Data = Array.ConvertAll(moneyRows, row =>
            new Money_Status_Data(K75Text.Get(row.Title), row.Type, Values(row.Type, ALL, GetAddtionalBuff(row.Type))));
    }

    /// <summary>What the hero's level adds, in percent, and all else that items have no part in: lessons, runes, promotions and patience.</summary>
    public static double GetAddtionalBuff(SysEffectType type) => type switch
    {
        INCREASE_PRODUCTION_GOLD_AMOUNT => (100 + K75Formula.GetGoldObtainByHeroLevelRatio(Journey.HeroLevel)) * (1 + Models.mlKnightRuneModel.GoldObtainRatio / 100) - 100,
        INCREASE_REBIRTH_MEDAL_AMOUNT => Journey.BonusMedalAmountByHeroLevel + K75Formula.RebirthMedalPremiumPercent()
            + Models.mlKnightRuneModel.MedalObtainRatio + Characters.GetMyGradeMedalTotalPercent() + K75Formula.NextRepeatBonus(Journey.PlayStage),
        INCREASE_REBIRTH_CORE_AMOUNT => Journey.BonusCoreAmountByHeroLevel + K75Formula.RebirthCorePremiumPercent(),
        DECREASE_PART_TIMER_HIRE_LEVEL_UP_COST => GeneralUtils.BonusCityDecreaseAmountByHeroLevel(Journey.HeroLevel),
        INCREASE_DUNGEON_MONEY_AMOUNT => K75Formula.DungeonCurrencyPremiumPercent(),
        INCREASE_TOWER_MONEY_AMOUNT => K75ShopUtil.GetShopLevelAmountSupporterPackAdd(Products.Relics),
        _ => 0,
    };

    /// <summary>Whether the hero multiplies what all others add up to.</summary>
    public static bool IsMultipliedByHero(SysEffectType type) => type is INCREASE_PRODUCTION_GOLD_AMOUNT or DECREASE_PART_TIMER_HIRE_LEVEL_UP_COST;

    /// <summary>Of the party and its hero, of equipment, artifacts and secret files, then altogether.</summary>
    static string[] Values(SysEffectType type, SysEffectTargetType target, double additional = 0)
    {
        var sources = K75SysEffectManager.Instant.Sources;
        double[] values =
        [
            Of(K75SysEffectGroup.ActivePartyPassiveSkill), Of(K75SysEffectGroup.Equipment),
            Of(K75SysEffectGroup.Artifact), Of(K75SysEffectGroup.SecretFile),
        ];
        double total;
        if (IsMultipliedByHero(type))
        {
            var items = values[1..].Sum();
            total = (100 + values[0] + items) * (1 + additional / 100) - 100;
            values[0] = 100 * (100 + total) / (100 + items) - 100;
        }
        else
        {
            values[0] += additional;
            total = GeneralUtils.IsEffectMultiplyType(type) ? K75CommonUtil.ConvertRatioToPercent(values.Aggregate(1.0, (product, value) => product * (1 + value / 100)))
                : values.Sum();
        }
        return [.. values.Append(total).Select(value => K75CommonUtil.GetPercent(GeneralUtils.EffectInWords(type, value)) + "%")];

        double Of(K75SysEffectGroup group) =>
            sources[group].GetValue(type, target)
            + (type is INCREASE_PHYSICAL_DEFENSE or INCREASE_MAGICAL_DEFENSE ? sources[group].GetValue(INCREASE_ALL_DEFENSE, target) : 0);
    }
}

/// <param name="kSubData">By whom it reaches: the three peoples, fighters near and far, all. Each as in <see cref="Money_Status_Data"/>.</param>
public sealed record Battle_Status_Data(string kTitle, SysEffectType SysType, string[][] kSubData);

/// <param name="kValue">What skills, equipment, artifacts and secret files add, then all together.</param>
public sealed record Money_Status_Data(string kTitle, SysEffectType SysType, string[] kValue);
