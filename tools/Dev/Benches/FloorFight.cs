using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>Real battles against the clock, of whoever is the player, to see how far he gets.</summary>
static class FloorFight
{
    /// <summary>A floor of a dungeon or a mission.</summary>
    /// <returns>Whether it is won, and the seconds that it took.</returns>
    public static (bool Won, double Seconds) Dungeon(Host host, int dungeon, int floor)
    {
        var scene = Open<MBattleScene>(host, "MainBattleScene");
        Dungeons.Net_rs_dungeon_start(new() { dungeonIndex = dungeon, tryFloor = floor });
        scene.ChangeBattleType(K75BattleType.DungeonBattle);
        // It stands still once it is decided.
        while (Dungeons.BattleRemainTime > 0 && !Journey.MainBattlePause) host.Step();
        var (won, left) = (Dungeons.IsWon, Dungeons.BattleRemainTime);
        Dungeons.Net_rs_dungeon_end(new() { dungeonIndex = dungeon, result = (sbyte)(won ? 0 : 1) });
        scene.ReturnToStoryMode();
        return (won, K75PAM.Instant.DungeonTicketTime - left);
    }

    /// <summary>A floor of the tower.</summary>
    public static (bool Won, double Seconds) Tower(Host host, int floor)
    {
        Models.mlDGodModel.Net_rs_dgod_info(new() { floorindex = floor, godlevel = 1, remainseason = 1000 });
        Models.mlDGodModel.SetSelectGod(CharacterArea.VELISHRY);
        var scene = Open<DGodScene>(host, "DGodScene");
        scene.Enter();
        while (scene.BattleResult == ArenaResult.None) Step(host, scene);
        var end = (scene.BattleResult == ArenaResult.Win, scene.GetResetBattleTime() - scene.CurrentBattleTime);
        scene.Exit();
        return end;
    }

    /// <summary>The damage that a visit to a boss does, as a part of all that he bears.</summary>
    public static double Raid(Host host, RaidRarityType rarity, int level)
    {
        SampleParty.StartRaid(rarity, bossLevel: level);
        Raids.RaidMyDeckInfo(new() { knights = [[.. Characters.ActiveParty.Select(serial => Characters.FindCharacterFromSerialId(serial)!.tableIndex)], [], [], []] });
        var scene = Open<RaidScene>(host, "RaidScene");
        scene.Enter();
        while (scene.BattleResult == ArenaResult.None && scene.CurrentBattleTime > 0) Step(host, scene);
        var raid = Raids.CurrentRaid;
        var done = 1 - (raid.CurrentHP / raid.MaxHP).ToDouble();
        scene.Exit();
        return done;
    }

    /// <summary>Whoever plays there asks for each of his god's skills as soon as it is ready.</summary>
    static void Step(Host host, ArenaScene scene)
    {
        for (var skill = 0; skill < BS_BASE_CHARACTER.SpecialSkillCount; skill++) scene.OnUIGodSpecialSkillCkick(skill);
        host.Step();
    }

    static T Open<T>(Host host, string name) where T : UI_MonoBase
    {
        if (host.SceneRoot.GetBelow<T>() is { } open) return open;
        var made = host.Layouts.Find($"GUI/Scene/{name}.prefab")!.Build(host.SceneRoot).Get<T>()!;
        host.Step();
        return made;
    }
}
