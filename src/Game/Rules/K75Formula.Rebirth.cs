namespace Hourgate.Game;

// What a rebirth and a dungeon pay, and what the hero's level adds to gold.
public static partial class K75Formula
{
    /// <summary>What a rebirth costs that pays double, in diamonds.</summary>
    public const int DoubleRebirthPrice = 100;

    // Nothing on a stage that the table doesn't have.
    public static double BeforeBonusRebirthEarnMedalAmount(int playStage) => CRebirthData_Manager.Instance.GetInfo(playStage)?.MedalAmount ?? 0;
    public static double BeforeBonusRebirthEarnCoreAmount(int playStage) => CRebirthData_Manager.Instance.GetInfo(playStage)?.CoreAmount ?? 0;

    // The bonus for rebirths in a row counts as it will be after this one: so the server pays it.
    public static double RebirthEarnMedalAmount(int playStage) =>
        BeforeBonusRebirthEarnMedalAmount(playStage) * (RebirthEarnMedalMultiplier() + NextRepeatBonus(playStage) / 100.0);
    public static double RebirthEarnCoreAmount(int playStage) => BeforeBonusRebirthEarnCoreAmount(playStage) * RebirthEarnCoreMultiplier();

    public static double RebirthBonusEarnMedalAmount(int playStage) => RebirthEarnMedalAmount(playStage) - BeforeBonusRebirthEarnMedalAmount(playStage);
    public static double RebirthBonusEarnCoreAmount(int playStage) => RebirthEarnCoreAmount(playStage) - BeforeBonusRebirthEarnCoreAmount(playStage);

    public static double RebirthEarnMedalMultiplier() => MedalMultiplier(Journey.HeroLevel, AccountTotal, RebirthMedalPremiumPercent(),
        Models.mlKnightRuneModel.MedalObtainRatio, Characters.GetMyGradeMedalTotalPercent());
    public static double RebirthEarnCoreMultiplier() => CoreMultiplier(Journey.HeroLevel, AccountTotal, RebirthCorePremiumPercent());

    /// <summary>What a rebirth multiplies medals with. All but the lasting bonuses are in percent points.</summary>
    public static double MedalMultiplier(int heroLevel, K75SysEffect bonuses, int premium, double runes, int knights) =>
        (GeneralUtils.BonusMedalAmountByHeroLevel(heroLevel) + bonuses.GetFinalValue(SysEffectType.INCREASE_REBIRTH_MEDAL_AMOUNT) + premium + runes + knights) / 100;

    /// <summary>What a rebirth multiplies cores with.</summary>
    public static double CoreMultiplier(int heroLevel, K75SysEffect bonuses, int premium) =>
        (GeneralUtils.BonusCoreAmountByHeroLevel(heroLevel) + bonuses.GetFinalValue(SysEffectType.INCREASE_REBIRTH_CORE_AMOUNT) + premium) / 100;

    /// <summary>What the player's best knights add to the medals: those with every promotion, and all awakenings.</summary>
    public static int MedalPercentOfKnights(int myths, int awakenings) =>
        myths * K75PAM.Instant.PromoMythGradeRebirthMedalPercent + awakenings * K75PAM.Instant.AwakeIncreaseMedalRate;

    /// <summary>
    /// The stage on which the next life begins: the farther on, the farther the last one has come, so that one cut short has its price.
    /// A bonus, in percent, shortens the way between.
    /// </summary>
    public static int RebirthStartStage(int heroLevel, int reached, int bonus)
    {
        var way = Math.Min((1 - K75PAM.Instant.RebirthStartStagePercent) * reached, K75PAM.Instant.RebirthWay * Math.Sqrt(reached)) * (1 - bonus / 100.0);
        var start = K75PAM.Instant.MBStageStartTableIndex + Math.Max((int)(reached - way), K75PAM.Instant.RebirthJumpStageAmountByHeroLevel * Math.Max(0, heroLevel - 1));
        // A harder road sets old accounts back, but takes no level from the hero.
        return Math.Min(start, reached);
    }

    public static int RebirthStartStage(int playStage) =>
        RebirthStartStage(LevelAfterRebirth(playStage), playStage, K75ShopUtil.GetShopLevelAmountSupporterPackAdd(Products.RebirthStage));

    /// <summary>The bonus for rebirths in a row, in percent: it grows with each one that keeps the level and comes late enough, and starts anew with a new level.</summary>
    public static int NextRepeatBonus(int bonus, int heroLevel, int nextLevel, int stage)
    {
        if (nextLevel != heroLevel) return 0;
        var lateEnough = heroLevel switch
        {
            <= 2 => 50,
            <= 19 => heroLevel * 100 - 200,
            _ => heroLevel * 100 - 500,
        };
        return stage > lateEnough ? bonus + (GeneralUtils.HeroLvlTable?.RepeatBonus ?? 0) : bonus;
    }

    public static int NextRepeatBonus(int playStage) =>
        NextRepeatBonus(Models.mlEvent.RepeatBonus, Journey.HeroLevel, LevelAfterRebirth(playStage), playStage);

    /// <summary>The hero's level after a rebirth on a stage: he never loses one.</summary>
    public static int LevelAfterRebirth(int playStage) => Math.Max(Journey.HeroLevel, CRebirthData_Manager.Instance.GetInfo(playStage)?.LevelWhenRebirth ?? 0);

    /// <summary>The hero's level from which on progress goes on while the player is away.</summary>
    public const int LeastLevelAway = 3;

    /// <summary>That of the monsters on a stage.</summary>
    public static int LevelOn(int stage) => CStageInfo_Manager.Instance.GetInfo(stage)?.Level ?? stage;

    /// <summary>
    /// Where somebody goes on who stood on a stage with monsters of some level: when the tables have made the road harder or easier
    /// since, among those who are as strong as the ones that he fought.
    /// </summary>
    public static int StageAmongEquals(int stage, int level) =>
        level == LevelOn(stage) ? stage : CStageInfo_Manager.Instance.GetInfoList().TakeWhile(row => row.Level <= level).LastOrDefault()?.Index ?? stage;

    /// <summary>The stage up to which progress goes on while the player is away: nowhere does he find himself farther than he has ever been.</summary>
    public static int MaxStageAway(int heroLevel, int topStage) => Math.Min(MaxStageAway(heroLevel), Math.Max(1, topStage));

    /// <summary>The stage up to which a hero of some level gets by himself.</summary>
    public static int MaxStageAway(int heroLevel)
    {
        var reached = Math.Max(0, heroLevel - LeastLevelAway + 1) * 100;
        return Math.Max(Math.Max(1, reached - 500), (int)(K75PAM.Instant.OfflineStagePercent * reached));
    }

    /// <summary>
    /// What a dungeon or the tower pays in the end. The server hears of the factor in single precision, which makes 831.9999 of 832,
    /// and even in double precision 100 × 1.15 is less than 115.
    /// </summary>
    public static double Spoils(double amount, double multiplier) => (double)Math.Floor((decimal)amount * Math.Round((decimal)multiplier, 4));

    public static double DungeonCurrencyMultiplier() => (AccountTotal.GetFinalValue(SysEffectType.INCREASE_DUNGEON_MONEY_AMOUNT) + DungeonCurrencyPremiumPercent()) / 100;

    // Whole percent points, halves to the even one.
    public static double RebirthEarnMedalIncreasePercent(int playStage) => Math.Round(RebirthEarnMedalMultiplier() * 100 - 100) + NextRepeatBonus(playStage);
    public static double RebirthEarnCoreIncreasePercent() => Math.Round(RebirthEarnCoreMultiplier() * 100 - 100);

    public static int RebirthMedalPremiumPercent() => K75ShopUtil.GetShopLevelAmountSupporterPackAdd(Products.Medals);
    public static int RebirthCorePremiumPercent() => K75ShopUtil.GetShopLevelAmountSupporterPackAdd(Products.Cores);
    public static int DungeonCurrencyPremiumPercent() => K75ShopUtil.GetShopLevelAmountSupporterPackAdd(Products.DungeonSpoils);

    /// <summary>What a hero of that level adds to gold, in percent: nothing at level 1, then compounding.</summary>
    public static double GetGoldObtainByHeroLevelRatio(int heroLevel) =>
        heroLevel > 1 ? 100 * Math.Pow(1 + (GeneralUtils.HeroLvlTable?.LevelUpGoldPercent ?? 0) * 0.01, heroLevel - 1) - 100 : 0;
}
