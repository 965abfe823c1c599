using System.Globalization;
using System.Runtime.CompilerServices;
using Hourgate.Game;
using static Hourgate.Game.StageMonsterGrade;

namespace Hourgate.Content;

/// <summary>
/// Some monsters of a room in the tower: their kind, whose colour is that of the god who owns the floor, columns and
/// rows, how far into the room they stand, and how far they spread.
/// </summary>
sealed record Pack(string Kind, int Columns, int Rows, int X, int Width = 200, int Height = 160, [CallerLineNumber] int Line = 0)
{
    public StageMonsterGrade Grade { get; init; }

    /// <summary>In which row those fly who can, from the lowest.</summary>
    public int Row { get; init; }

    /// <summary>Those who stay where they are make the party come to them.</summary>
    public bool Waits { get; init; }

    public int Count => Columns * Rows;
    public Monster Monster(string colour) => Monsters.Of($"tower-{Kind}{colour}", Line);
}

/// <summary>
/// The rooms of the tower. Every floor has one, and finds it again in other colours and with stronger monsters. The
/// party has a minute. It comes from the left, unless it finds itself in the middle.
/// </summary>
sealed record TowerRoom(string Name, DestroyRoomType Type, Pack[] Packs, DGodLevel.Location Start = DGodLevel.Location.Left)
{
    /// <summary>The colours that the monsters of a god have: those of wrath, drought and frost; decay takes what it finds.</summary>
    public static readonly string[] Colours = ["", "-gold", "-tide", ""];

    public static readonly TowerRoom[] All =
    [
        new("kennel", DestroyRoomType.UNIT, [new("hound", 3, 2, 350), new("hound", 4, 2, 900)]),
        new("chapel", DestroyRoomType.UNIT, [new("hound", 3, 2, 400), new("acolyte", 2, 2, 750) { Waits = true }, new("hound", 2, 2, 1100)]),
        new("gallery", DestroyRoomType.UNIT, [new("hound", 3, 1, 400), new("eye", 3, 1, 700), new("eye", 3, 1, 1100), new("hound", 3, 1, 1200)]),
        new("procession", DestroyRoomType.UNIT,
            [new("hound", 2, 2, 350), new("acolyte", 1, 1, 550), new("hound", 2, 2, 800), new("acolyte", 1, 1, 1000), new("hound", 2, 2, 1250), new("acolyte", 1, 1, 1450)]),
        new("crossfire", DestroyRoomType.UNIT,
            [new("eye", 2, 1, -500) { Row = 2 }, new("hound", 2, 2, -420), new("hound", 2, 2, 650), new("acolyte", 1, 3, 1000) { Waits = true }, new("eye", 3, 1, 900) { Row = 1 }],
            DGodLevel.Location.Center),
        new("stampede", DestroyRoomType.UNIT, [new("hound", 2, 3, -480), new("hound", 4, 3, 950, 500)], DGodLevel.Location.Center),

        new("gatehouse", DestroyRoomType.MID_BOSS,
            [new("hound", 3, 2, 400), new("warden", 1, 1, 800) { Grade = MID_BOSS, Waits = true }, new("acolyte", 1, 2, 1000) { Waits = true }]),
        new("observatory", DestroyRoomType.MID_BOSS, [new("eye", 3, 1, 400), new("hound", 2, 2, 600), new("warden", 1, 1, 1000) { Grade = MID_BOSS }, new("eye", 2, 1, 1150)]),
        new("two-keys", DestroyRoomType.MID_BOSS, [new("warden", 1, 1, 450) { Grade = MID_BOSS }, new("acolyte", 2, 1, 700), new("warden", 1, 1, 1100) { Grade = MID_BOSS }]),

        new("throne", DestroyRoomType.BOSS, [new("hound", 4, 1, 400), new("warden", 1, 1, 850) { Grade = BOSS, Waits = true }, new("acolyte", 1, 2, 1000) { Waits = true }]),
        new("tribunal", DestroyRoomType.BOSS,
            [new("eye", 2, 1, 450), new("warden", 1, 1, 600) { Grade = MID_BOSS }, new("warden", 1, 1, 1000) { Grade = BOSS, Waits = true }, new("eye", 2, 1, 1100)]),
    ];

    /// <summary>The layout that the game opens for it.</summary>
    public string Level(string colour) => Name + colour;

    /// <summary>In small monsters, as kill points count them.</summary>
    public int Weight => Packs.Sum(pack => pack.Count * WeightOf(pack.Grade));

    public static int WeightOf(StageMonsterGrade grade) => grade switch { UNIT => 1, MID_BOSS => 5, _ => 15 };

    public string Layout(string colour)
    {
        var lines = Packs.Select(pack => string.Create(CultureInfo.InvariantCulture,
            $"  DGodLevelAtomic {pack.Kind} c{pack.X:+0;-0},c+130 charTableIndex={pack.Monster(colour).Key} wCharCount={pack.Columns} hCharCount={pack.Rows} "
            + $"area={pack.Width},{pack.Height} monstarGrade={pack.Grade} gradeScale={Scale(pack.Grade)} aiEnableMarch={(pack.Waits ? "no" : "yes")} "
            + $"initLeftToRight={(pack.X < 0 ? "yes" : "no")} flyLine={pack.Row}"));
        return string.Join('\n', lines.Prepend($"DGodLevel Room 0x0 locType={Start}")) + "\n";
    }

    static float Scale(StageMonsterGrade grade) => grade switch { UNIT => 1, MID_BOSS => 1.1f, _ => 1.4f };
}

/// <summary>Writes the rooms as layouts, which the tower's battle opens like any other.</summary>
public sealed class TowerRoomStep : Step
{
    public const string Folder = "Tower/";

    /// <summary>The layout of each, in the colour that it has on the way up at first.</summary>
    public static IEnumerable<string> Rooms => TowerFloor.All.DistinctBy(floor => floor.Room.Name).Select(floor => floor.Room.Level(floor.Colour));

    public override string Name => "rooms";
    public override IEnumerable<string> Inputs(ContentFolders folders) => folders.Code("Content/Tables", "Game/Battle/Tower");

    public override void Run(Work work)
    {
        foreach (var room in TowerRoom.All)
            foreach (var colour in TowerRoom.Colours.Distinct())
                work.Write($"{Folder}{room.Level(colour)}.prefab", room.Layout(colour));
    }
}
