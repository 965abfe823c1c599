namespace Hourgate.Game;

/// <summary>The floor of the tower that the player climbs next, and how he stands there.</summary>
public sealed class K75DGodFloor
{
    public int floorNum { get; internal set; } = 1;
    public int DgodLevel { get; internal set; } // of the player in the tower
    public int exp { get; internal set; } // towards the next such level
    public double totalKillPoint { get; internal set; } // of the season
    public int buycount { get; internal set; } // of tickets, today
    public int buyCost { get; internal set; } // of the next ticket, in diamonds
    public float topRate { get; internal set; } // his place in the ranking: 0.05 for the best 5 percent

    /// <summary>At so many percent of all monsters' hit points the destruction god uses that skill. Whoever lets it takes both away.</summary>
    public List<int> dgodSkillHP { get; } = [];
    public List<int> dgodSkillIndex { get; } = [];

    public BS_BASE_DESTROY_FLOOR_DATA? tableFloor => CDestroyFloorData_Manager.Instance.GetInfo(floorNum);
    public BS_BASE_DESTROY_ROOM_DATA? tableRoom => tableFloor is { } floor ? CDestroyRoomData_Manager.Instance.GetInfo(floor.RoomData[0]) : null;

    // The layout that has the room's monsters in their places.
    public string levelPath => CImagePath_Manager.Instance.GetInfo(tableRoom?.RoomLevelPath ?? 0)?.Path ?? "";
    public string levelPrefab => tableRoom?.RoomLevelName ?? "";
}
