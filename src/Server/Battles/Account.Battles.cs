using System.Text.Json.Serialization;
using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    /// <summary>The highest floor cleared, by dungeon.</summary>
    [JsonPropertyName("FloorsWon")] public Dictionary<int, int> DungeonFloors { get; set; } = [];

    /// <summary>What the highest floor that the player has won pays of a material, before all bonuses; the first floor if he has won none.</summary>
    internal double BestFloorPays(CurrencyType material) => CDungeonInfo_Manager.Instance.GetInfoList()
        .Where(dungeon => dungeon.type == DungeonType.NORMAL)
        .Select(dungeon => (Kinds: dungeon.DropProperty2, Floor: K75DungeonModel.FindFloor(dungeon.Index, Math.Max(1, DungeonFloors.GetValueOrDefault(dungeon.Index)))!))
        .SelectMany(dungeon => dungeon.Kinds.Zip(dungeon.Floor.DropPropertyValue2))
        .Where(pay => pay.First != DropPropertyType.NONE && K75DungeonModel.CurrencyOf(pay.First) == material)
        .Select(pay => (double)pay.Second).DefaultIfEmpty().Max();
    public int DungeonExp { get; set; }

    /// <summary>The dungeon that is being fought, its floor, and whose echo waits there; 0 for none.</summary>
    public int DungeonEntered { get; set; }
    public int DungeonFloorEntered { get; set; }
    public int EchoEntered { get; set; }

    /// <summary>How the last battle ended, and what the server said to it.</summary>
    public BattleEnd? LastEnd { get; set; }

    /// <summary>The day on which those came who haunt the missions now.</summary>
    public long EchoesOf { get; set; }
    internal Dictionary<int, int> Echoes => DaysPlayed.Open(EchoesOf).Echoes;

    /// <summary>The floor of the tower that is climbed next, and the one that is being fought; 0 for none.</summary>
    public int TowerFloor { get; set; } = 1;
    public int TowerFloorEntered { get; set; }
    public int TowerExp { get; set; }

    /// <summary>Points for kills in the tower.</summary>
    public Season<PointsWeek> TowerSeason { get; set; } = new();

    internal int DungeonLevel => CDungeonLvExpData_Manager.Instance.GetInfoList().LastOrDefault(row => row.TotalExp <= DungeonExp)?.Level ?? 1;
    internal int TowerExpOfLevel => TowerExp - (CDestroyLvExpData_Manager.Instance.GetInfo(TowerLevel)?.TotalExp ?? 0);
    internal int TowerLevel => CDestroyLvExpData_Manager.Instance.GetInfoList().LastOrDefault(row => row.TotalExp <= TowerExp)?.Level ?? 1;
}

/// <summary>Two messages, in writing.</summary>
public sealed record BattleEnd(string Request, string Answer);
