using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>Real battles against the clock, of whoever is the player, to see how far he gets.</summary>
static class FloorFight
{
    /// <summary>The floor of a dungeon or a mission into which the server has let him.</summary>
    /// <param name="step">Lets a moment of the game pass.</param>
    /// <returns>Whether it is won, and the seconds that it took.</returns>
    public static (bool Won, double Seconds) Dungeon(Action step)
    {
        var scene = Open<MBattleScene>("MainBattleScene", step);
        scene.ChangeBattleType(K75BattleType.DungeonBattle);
        // It stands still once it is decided.
        while (Dungeons.BattleRemainTime > 0 && !Journey.MainBattlePause) step();
        var (won, left) = (Dungeons.IsWon, Dungeons.BattleRemainTime);
        scene.ReturnToStoryMode();
        return (won, K75PAM.Instant.DungeonTicketTime - left);
    }

    /// <summary>A duel against whomever the server finds.</summary>
    /// <param name="start">Asks for it.</param>
    /// <returns>Whether he was let in.</returns>
    public static bool Duel(Action step, Action start)
    {
        var scene = Open<MBattleScene>("MainBattleScene", step);
        // As the screen does: what an opponent is worth is reckoned right after that, and other things count on the road.
        Action<rs_pvp_battle_start> enter = _ => scene.ChangeBattleType(K75BattleType.PvPBattle);
        ReferenceManager.Instant.PvPBattleStart.Add(enter);
        start();
        ReferenceManager.Instant.PvPBattleStart.Remove(enter);
        if (Journey.MainBattleType != K75BattleType.PvPBattle) return false;
        // It stands still once it is decided.
        while (Duels.CurrentPVPGameTime > 0 && !Journey.MainBattlePause) step();
        step(); // the server hears of it
        scene.ReturnToStoryMode();
        return true;
    }

    /// <summary>The tower's floor before which he stands.</summary>
    /// <param name="start">Gets him in, once the party is there.</param>
    public static (bool Won, double Seconds) Tower(Action step, Action start)
    {
        var scene = Open<DGodScene>("DGodScene", step);
        Shortcuts.Tower.SetSelectGod(CharacterArea.VELISHRY);
        scene.Enter();
        start();
        while (scene.BattleResult == ArenaResult.None) Step(scene, step);
        var end = (scene.BattleResult == ArenaResult.Win, scene.GetResetBattleTime() - scene.CurrentBattleTime);
        Shortcuts.Tower.End(end.Item1);
        scene.Exit();
        return end;
    }

    /// <summary>The damage that a visit to a boss does, as a part of all that he bears.</summary>
    public static double Raid(Action step, RaidRarityType rarity, int level)
    {
        SampleParty.StartRaid(rarity, bossLevel: level);
        Raids.RaidMyDeckInfo(new() { knights = [[.. Characters.ActiveParty.Select(serial => Characters.FindCharacterFromSerialId(serial)!.tableIndex)], [], [], []] });
        Raid(step);
        return 1 - (Raids.CurrentRaid.CurrentHP / Raids.CurrentRaid.MaxHP).ToDouble();
    }

    /// <summary>The visit to a boss that has been allowed.</summary>
    public static void Raid(Action step)
    {
        Raids.SelectGod = CharacterArea.VELISHRY;
        var scene = Open<RaidScene>("RaidScene", step);
        scene.Enter();
        while (scene.BattleResult == ArenaResult.None && scene.CurrentBattleTime > 0) Step(scene, step);
        scene.Exit();
    }

    /// <summary>Takes all battlefields away, so that nobody fights on there.</summary>
    public static void Leave()
    {
        foreach (var scene in (UI_MonoBase?[])[Host.Current.SceneRoot.GetBelow<MBattleScene>(), Host.Current.SceneRoot.GetBelow<DGodScene>(), Host.Current.SceneRoot.GetBelow<RaidScene>()])
            scene?.Node.Destroy();
        (Journey.BattleType, Journey.MainBattleType) = (K75BattleType.MainBattle, K75BattleType.MainBattle);
        Characters.UpdateActivePartyStats();
    }

    /// <summary>Whoever plays there asks for each of his god's skills as soon as it is ready.</summary>
    static void Step(ArenaScene scene, Action step)
    {
        for (var skill = 0; skill < BS_BASE_CHARACTER.SpecialSkillCount; skill++) scene.OnUIGodSpecialSkillCkick(skill);
        step();
    }

    static T Open<T>(string name, Action step) where T : UI_MonoBase
    {
        if (Host.Current.SceneRoot.GetBelow<T>() is { } open) return open;
        var made = Host.Current.Layouts.Find($"GUI/Scene/{name}.prefab")!.Build(Host.Current.SceneRoot).Get<T>()!;
        step();
        return made;
    }
}
