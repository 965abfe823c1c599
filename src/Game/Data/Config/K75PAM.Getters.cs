namespace Hourgate.Game;

// Parameters that are asked for with an argument. Callers pass numbers from tables and the server.
public sealed partial class K75PAM
{
    /// <summary>The worth of awakening, or 0 while awakening is closed.</summary>
    public T AwakeZero<T>(T value) where T : struct => IsAwakenContentsOpen ? value : default;

    public float MBHeroAIBeValue(HeroAIBeType type) => At(mbHeroAIBeValue, (int)type, 0);
    public int MBCharacterDragonStoneUpgradeUnit(int val) => At(mbCharacterDragonStoneUpgradeUnit, val, 0);
    public int MBCharacterDragonStoneUpgradeUnit_v2(int val) => At(mbCharacterDragonStoneUpgradeUnit_v2, val, 0);

    public float PromoCharacterStatPercent(int promoGrade) => At(promoCharacterStatPercent, promoGrade, 0);
    public float RaidBattlePromoStatPercent(int promoGrade) => At(raidBattlePromoStatPercent, promoGrade, 0);
    public float AwakeCharacterStatPercent(int awakeLevel) => At(awakeCharacterStatPercent, awakeLevel, 0);
    public float RaidBattleAwakeStatPercent(int awakeLevel) => At(raidBattleAwakeStatPercent, awakeLevel, 0);
    public int PromoPoint(knightgradeType grade) => At(promoPoint, (int)grade, 0);

    /// <summary>How often in 100 attacks a character uses its skill. It has nothing to do with the parameter file.</summary>
    public float MBCharacterSkillPercent(int charIndex) =>
        (float)((CCharacterSkill_Manager.Instance.GetInfo(charIndex)?.AChance ?? 0) * 0.1);

    /// <summary>What promotions add to that.</summary>
    public float PromoCharacterSkillPercent(int promoGrade, int charIndex) =>
        promoGrade is < 0 or > 4 ? 0 : (float)((CCharacterSkill_Manager.Instance.GetInfo(charIndex)?.AChanceUpValue ?? 0) * 0.1 * (promoGrade + 1));

    /// <summary>Ranks count from 1.</summary>
    public double LevelUpCostDecreaseByRune(int runeRank) => At(levelUpCostDecreaseByRune, runeRank - 1, 0);

    /// <summary>0 counts as listed unless the list is full.</summary>
    public bool IsPromoNotDisplayTargetSkills(int sysIndex) => promoNotDisplayTargetSkills.Contains(sysIndex);

    public int RaidTicketDailyPurchasePrice(int index) => At(raidTicketDailyPurchasePrice, index, -1);
    public int RewardBoxPercent(int index) => At(rewardBoxPercent, index, -1);
    public int RewardBoxAppearDisappearTime(int index) => At(rewardBoxAppearDisappearTime, index, -1);
    public int VirtualCharTableIndex(int index) => At(virtualCharTableIndex, index, -1);
    public string? DownloadEventImages(int index) => At(downloadEventImages, index, "");

    /// <summary>Major, minor and revision.</summary>
    public int RecommendAppVersion(int index) => At(recommendAppVersion, index, 0);

    static T At<T>(T[] values, int index, T outside) => (uint)index < (uint)values.Length ? values[index] : outside;
}

/// <summary>The situations in which the hero weighs his place in a battle: next to a mate or not, an enemy near or not.</summary>
public enum HeroAIBeType { BeMateNoEnemy, BeMateBeEnemy, NoMateNoEnemy, NoMateBeEnemy, End }
