using System.Globalization;

namespace Hourgate.Game;

// What the hero's level brings, and when and for how much he is reborn.
static partial class GeneralUtils
{
    static K75EventModel EventModel => Models.mlEvent;

    /// <summary>What a level of the hero adds; without the row levels add nothing.</summary>
    public static BS_BASE_HERO_LV_UP_DATA? HeroLvlTable => CHeroLvUpData_Manager.Instance.GetInfo(1);

    // In percent. The first level adds nothing.
    public static double BonusKnightStatByHeroLevel(int heroLevel) =>
        heroLevel > 1 && HeroLvlTable is { } row ? row.FirstLvUpKnightStatPercent + (heroLevel - 2) * row.LevelUpKnightStatPercent : 0;
    public static double BonusMeleeHpByHeroLevel(int heroLevel) => (HeroLvlTable?.LvUpMeleeStatPercent ?? 0) * (heroLevel - 1);
    public static double BonusMedalAmountByHeroLevel(int heroLevel) => (HeroLvlTable?.LevelUpMedalPercent ?? 0) * (heroLevel - 1);
    public static double BonusCoreAmountByHeroLevel(int heroLevel) => (HeroLvlTable?.LevelUpCorePercent ?? 0) * (heroLevel - 1);
    public static double BonusCityDecreaseAmountByHeroLevel(int heroLevel) => (HeroLvlTable?.CityCostDCPercent ?? 0) * (heroLevel - 1);

    public static double BonusIncreaseRepeatMedalCurrent => EventModel.RepeatBonus;
    public static string BonusIncreaseRepeatMedalOldTxt => K75CommonUtil.GetPercent(EventModel.RepeatBonusOld);
    public static string BonusIncreaseRepeatMedalCurrentTxt => K75CommonUtil.GetPercent(EventModel.RepeatBonus);

    /// <summary>The bonus after the next rebirth.</summary>
    public static string BonusIncreaseRepeatMedalNextTxt(int currentHeroLevel, int newHeroLevel) =>
        K75CommonUtil.GetPercent(K75Formula.NextRepeatBonus(EventModel.RepeatBonus, currentHeroLevel, newHeroLevel, Journey.PlayStage));

    // What a rebirth on a stage pays: before bonuses, by bonuses, and altogether.
    public static string GetBeforeBonusRebirthEarnMedal(int stage) => Short(K75Formula.BeforeBonusRebirthEarnMedalAmount(stage));
    public static string GetBeforeBonusRebirthEarnCore(int stage) => Short(K75Formula.BeforeBonusRebirthEarnCoreAmount(stage));
    public static string GetBonusRebirthEarnMedalAmount(int stage) => Short(K75Formula.RebirthBonusEarnMedalAmount(stage));
    public static string GetBonusRebirthEarnCoreAmount(int stage) => Short(K75Formula.RebirthBonusEarnCoreAmount(stage));
    public static string GetRebirthEarnMedal(int stage, int multiply = 1) => Short(K75Formula.RebirthEarnMedalAmount(stage) * multiply);
    public static string GetRebirthEarnCore(int stage, int multiply = 1) => Short(K75Formula.RebirthEarnCoreAmount(stage) * multiply);
    public static string GetRebirthMedalIncreasePercent(int stage) => K75CommonUtil.GetPercent(K75Formula.RebirthEarnMedalIncreasePercent(stage));
    public static string GetRebirthCoreIncreasePercent() => K75CommonUtil.GetPercent(K75Formula.RebirthEarnCoreIncreasePercent());

    public static bool IsRebirthEventActive() => RebirthEvent != null;

    public static bool IsRebirthPackageActive() => K75ShopUtil.TimesBought(Products.RebirthBonus) > 0;

    /// <summary>What the event and the weekend's package multiply the medals of a rebirth with; 0 without either.</summary>
    public static int Get_RebirthMedal_Multiply_Value() =>
        (RebirthEvent?.param3 ?? 0) + (Shop.Get_IsEnable_ContinuingShopItemPackage(ShopPurchaseType.WEEKEND3X) ? 2 : 0);

    /// <summary>What event and package multiply the medals of a rebirth with that is paid for.</summary>
    public static int Get_RebirthMedal_Multiply_Value_Payment() => 2 * Get_RebirthMedal_Multiply_Value();

    /// <summary>Whether a newcomer has reached the stage that would raise his hero, and may not know it.</summary>
    public static bool IsNeedHeroRebrithGuide() => Journey.IsNewcomer && Journey.PlayStage >= Journey.NextLevelStage;

    /// <summary>The stage up to which progress goes on while the player is away.</summary>
    public static string GetMaxProgressStage() => K75Formula.MaxStageAway(Journey.HeroLevel).ToString(CultureInfo.InvariantCulture);

    /// <summary>How fast it goes on, as a factor.</summary>
    public static float GetProgressSpeed() =>
        (K75ShopUtil.TimesBought(Products.StageSpeed) * (CShop_Manager.Instance.GetInfo(Products.StageSpeed)?.LevelAmount ?? 0) + 100) / 100f;

    static EventData? RebirthEvent =>
        EventModel.GetEventData(EventType.REBIRTH, 0) is { isStart: true } found && EventModel.RebirthEventCompletedCount < found.param2 ? found : null;

    /// <summary>An amount as rebirths name it.</summary>
    public static string Short(double amount) => K75CommonUtil.GetUIDisplay1000Mark(amount, DamagePointType.Point1, needOnlyNaturalNum: true);
}
