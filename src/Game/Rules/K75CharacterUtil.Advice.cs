namespace Hourgate.Game;

// What a newcomer had better do with his knights. Later he knows his way.
public static partial class K75CharacterUtil
{
    /// <summary>An estate that takes longer to pay for itself had better wait for the knights.</summary>
    const float SavingSeconds = 150;

    /// <summary>Whether the way is still too short for the next rebirth, so that gold had better go on.</summary>
    static bool IsGoldAdvised => Journey.IsNewcomer && Journey.PlayStage < Journey.NextLevelStage;

    /// <summary>Whether a hand points at a knight for whom there is gold: until he has gained a level, and again when that wasn't enough.</summary>
    public static bool IsGoldLevelUpAdvised(K75CharacterData knight) => IsGoldAdvised && !knight.isTrained && isPossibleGoldLevelUp(knight, 1);

    /// <summary>
    /// The knight of the party who needs gold most, since all pay the same for a level: the one with the fewest. Nobody if
    /// there is no gold for him, or the way is far enough for the next rebirth.
    /// </summary>
    public static K75CharacterData? AdviseGoldLevelUp()
    {
        if (!IsGoldAdvised) return null;
        K75CharacterData? least = null;
        foreach (var serial in Characters.PartyOfTheRoad)
            if (Characters.FindCharacterFromSerialId(serial) is { } knight && (least == null || knight.goldLv < least.goldLv) && knight.goldLv < GetMaxGoldLevel(knight)) least = knight;
        if (least == null || !isPossibleGoldLevelUp(least, 1)) return null;
        // Everybody gets his first lesson at once. Then, who saves up for an estate still spares a little for the knights.
        return least.goldLv > 1 && K75CityGoldUtil.IsWorthSaving(SavingSeconds) && GetGoldByLevelUpCount(least, 1) * 10 > Money.GetGold() ? null : least;
    }

    /// <summary>Marks the knights of the party for whom there are medals. A first life has none to give.</summary>
    /// <param name="onlyAgain">Marks nobody anew, but takes marks off if the medals have gone elsewhere.</param>
    public static void AdviseStoneLevelUps(bool onlyAgain = false)
    {
        foreach (var serial in Characters.PartyOfTheRoad)
            if (Characters.FindCharacterFromSerialId(serial) is { } knight)
                knight.needUpgradeGuide = (knight.needUpgradeGuide || !onlyAgain) && Journey.IsNewcomer && Journey.HeroLevel > 1 && knight.grade >= 4 && isPossibleStoneLevelUp(knight, 1);
    }

    /// <summary>Whether somebody of the reserve had better go with the party: one of the best, while it has a place or a lesser knight.</summary>
    public static bool IsWantedInParty(long serial)
    {
        if (!Journey.IsNewcomer || Characters.FindCharacterFromSerialId(serial) is not { grade: 5, onlySoulStone: false }) return false;
        return !Characters.IsFullCurrentSlot || Characters.PartyOfTheRoad.Exists(static member => Characters.FindCharacterFromSerialId(member) is { grade: < 5 });
    }
}
