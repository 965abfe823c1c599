namespace Hourgate.Game;

public enum K75BattleType { MainBattle, DungeonBattle, PvPBattle, DGodBattle, RaidBattle }

/// <summary>How far the player has come, and what he fights.</summary>
public sealed class K75GameModel : K75Model
{
    public int HeroLevel = 1;
    public int PlayStage = 1;

    /// <summary>The place where the battle goes on: dungeons and duels are fought on the stage too.</summary>
    public K75BattleType BattleType;

    /// <summary>What is fought on the stage.</summary>
    public K75BattleType MainBattleType;

    public double BonusMedalAmountByHeroLevel => GeneralUtils.BonusMedalAmountByHeroLevel(HeroLevel);
    public double BonusCoreAmountByHeroLevel => GeneralUtils.BonusCoreAmountByHeroLevel(HeroLevel);
}
