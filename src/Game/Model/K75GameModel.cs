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

    /// <summary>Whether the player has logged in elsewhere, which ends this session.</summary>
    public bool DuplicateLogin { get; private set; }

    /// <summary>Whether the account was last played on another device.</summary>
    public bool sessionDeviceChange { get; private set; }

    public bool IsPaused { get; private set; }

    public void PauseGame() => IsPaused = true;
    public void ForceServerSyncEnable() => DuplicateLogin = true;
    public void OpenSessionDeviceChanged(bool changed) => sessionDeviceChange = changed;

    public double BonusMedalAmountByHeroLevel => GeneralUtils.BonusMedalAmountByHeroLevel(HeroLevel);
    public double BonusCoreAmountByHeroLevel => GeneralUtils.BonusCoreAmountByHeroLevel(HeroLevel);
}
