using System.Runtime.CompilerServices;
using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>
/// A special mission: the echo of a knight haunts all floors, and gives the knight's soul stones. The server picks
/// whose echo it is, out of those that have rows in <see cref="DungeonFloorBanTable"/>.
/// </summary>
sealed record Mission(int Number, CharacterArea People, string Servant, [CallerLineNumber] int Line = 0, [CallerFilePath] string File = "")
{
    public static readonly Mission[] All =
    [
        new(8, CharacterArea.HUMAN, "scarecrow"),
        new(9, CharacterArea.VELISHRY, "thistle"),
        new(10, CharacterArea.WOLF, "boar"),
    ];

    /// <summary>
    /// An echo knows every trick of its own kind, so floor by floor it lets fewer of them near: its people (p), those
    /// who fight from as far (f), with the same arms (a), or of its grade (g). After ten steps the strictest rules take turns.
    /// </summary>
    static readonly string[] kinds = ["", "g", "p", "f", "pg", "a", "pf", "fg", "pa", "pfg"];

    public static IEnumerable<Floor> Floors => Floor.All(5, 30, 3);

    public static string Bans(Floor floor) => kinds[floor.Height < kinds.Length ? (int)floor.Height : kinds.Length / 2 + floor.Number % (kinds.Length / 2)];

    public IEnumerable<Knight> Echoes => Knights.All.Where(knight => knight.People == People);
}

sealed class DungeonFloorBanTable : Table<DungeonFloorBan_Info>
{
    protected override void Fill()
    {
        foreach (var mission in Mission.All)
            foreach (var knight in mission.Echoes)
                foreach (var floor in Mission.Floors)
                    Add(Row(mission, knight, floor), knight.File, knight.Line);
    }

    static DungeonFloorBan_Info Row(Mission mission, Knight knight, Floor floor)
    {
        var kinds = Mission.Bans(floor);
        var forms = knight.Forms.ToArray();
        return new()
        {
            Index = knight.Key * 100 + floor.Number,
            Cha_Index = forms[0],
            Floor_Index = Keys.DungeonFloor(mission.Number, floor.Number),
            BanFaction = kinds.Contains('p') ? 1 << ((int)knight.People - 1) : 0,
            BanAtkRange = !kinds.Contains('f') ? 0 : knight.Role.IsRanged ? CharacterAttackRangeType.FAR : CharacterAttackRangeType.NEAR,
            BanAtkType = kinds.Contains('a') ? knight.Role.Attack : 0,
            BanRank = kinds.Contains('g') ? 1 << (knight.Grade - 1) : 0,
            // Nobody meets their own echo.
            BanCharacter_01 = forms[0],
            BanCharacter_02 = forms.ElementAtOrDefault(1),
            BanCharacter_03 = forms.ElementAtOrDefault(2),
        };
    }
}
