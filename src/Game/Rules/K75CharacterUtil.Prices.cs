namespace Hourgate.Game;

// What the player can afford for a knight.
public static partial class K75CharacterUtil
{
    /// <summary>How many levels the quick button buys at once, and their price; see <see cref="K75Formula.CanGoldLevelUp"/>.</summary>
    public static int GetCanGoldLevelUpCount(K75CharacterData knight, out BigDecimal needMoney) =>
        K75Formula.CanGoldLevelUp(knight.goldLv, Money.GetGold(), out needMoney, Characters.goldLevelUpCostRatio);

    public static int GetCanStoneLevelUpCount(K75CharacterData character, out double needMoney) =>
        K75Formula.CanStoneLevelUp(character.upgradeLv, Money.GetValue(CurrencyType.PT_STONE_MEDAL), out needMoney);

    public static int GetCanGodLevelUpCount(K75CharacterData god, out double needMoney) =>
        K75Formula.CanGodLevelUp(god.godLv, Money.GetValue(CurrencyType.PT_STONE_CORE), out needMoney);

    public static BigDecimal GetMaxGoldLevelUpStep(K75CharacterData knight, int step, out int levelUpCount) =>
        K75Formula.GetMaxGoldLevelUpStep(step, knight.goldLv, Money.GetGold(), out levelUpCount, Characters.goldLevelUpCostRatio);

    public static double GetMaxStoneLevelUpStep(K75CharacterData character, int step, out int levelUpCount, int maxLvUp) =>
        K75Formula.GetMaxStoneLevelUpStep(step, character.upgradeLv, Money.GetValue(CurrencyType.PT_STONE_MEDAL), out levelUpCount, maxLvUp);

    public static BigDecimal GetGoldByLevelUpCount(K75CharacterData knight, int count) =>
        K75Formula.GetCharacterGoldByLevelUpCount(count, knight.goldLv, Characters.goldLevelUpCostRatio);

    public static double GetStoneByLevelUpCount(K75CharacterData character, int count) => K75Formula.GetCharacterDragonStoneByLevelUpCount(count, character.upgradeLv);

    /// <summary>There must be more gold than it costs. Levels beyond the tables cost nothing, and can't be had.</summary>
    public static bool isPossibleGoldLevelUp(K75CharacterData knight, int count)
    {
        var cost = GetGoldByLevelUpCount(knight, count);
        return cost > BigDecimal.ZERO && Money.GetGold() > cost;
    }

    /// <summary>Here as many medals as it costs are enough.</summary>
    public static bool isPossibleStoneLevelUp(K75CharacterData character, int count)
    {
        var cost = GetStoneByLevelUpCount(character, count);
        return cost > 0 && Money.GetValue(CurrencyType.PT_STONE_MEDAL) >= cost;
    }

    /// <summary>One for each hundred gold levels since the last.</summary>
    public static int GetTranscendenceCount(K75CharacterData knight) => (knight.goldLv - knight.transcendLevel) / 100;

    public static bool IsNeedTranscendence(K75CharacterData knight, out int count) => (count = GetTranscendenceCount(knight)) > 0;

    public static bool IsPossibleResetUpgradeLevel() => Money.GetValue(CurrencyType.PT_DIAMOND) >= K75PAM.Instant.MB_CharacterDragonStoneResetNeedDia;

    public static bool IsContainActiveParty(K75CharacterData knight) => Characters.ActiveParty.Contains(knight.serialId);
}
