using Hourgate.Game;
using static Hourgate.Game.CurrencyType;
using static Hourgate.Game.GachaRewardType;

namespace Hourgate.Content;

/// <summary>
/// A chest and its keys. Dearer ones hold as much for a key, but in better grades. A hero has room for 100 keys of the
/// road with each level, so they come within reach one after another.
/// </summary>
sealed record Chest(int Number, string Wood, int Keys, int Grade)
{
    /// <summary>How many things come out. The popup that shows them has room for as many.</summary>
    public const int Draws = 3;

    public static readonly Chest[] All =
    [
        new(1, "wood", 1, 1),
        new(2, "iron", 10, 1),
        new(3, "bronze", 25, 2),
        new(4, "silver", 60, 3),
        new(5, "gold", 150, 4),
        new(6, "royal", 400, 5),
        new(7, "dragon", 1000, 6),
        new(8, "crystal", 2500, 7),
    ];

    public string Icon => $"chest-{Wood}";

    /// <summary>The first opens with a key of time, of which the clock gives one now and then.</summary>
    public bool IsTimed => Number == 1;

    /// <summary>In keys of the road.</summary>
    public int Worth => IsTimed ? 10 : Keys;
}

sealed class ChestTable : Table<Chest_Info>
{
    protected override void Fill()
    {
        foreach (var chest in Chest.All)
            Add(new()
            {
                Index = chest.Number,
                ChestType = chest.IsTimed ? ChestKindType.TIME_BOX : ChestKindType.KEY_BOX,
                SummonIndex = Keys.ChestBox(chest.Number),
                CoinType = chest.IsTimed ? PT_CHEST_KEY_TIME : PT_CHEST_KEY_STAGE,
                CoinValue = chest.Keys,
                ItemPos = chest.Number,
                Icon = chest.Icon,
                TitleLocalIndex = Keys.ChestName(chest.Number),
                DescLocalIndex = Keys.ChestText(chest.Number),
            });
    }
}

sealed partial class GachaTable
{
    static readonly CurrencyType[] Materials = [PT_DUNGEON_SPEAR, PT_DUNGEON_BADGE, PT_DUNGEON_FLAG, PT_DUNGEON_STONESTATUE, PT_DUNGEON_SEMICONDUCTOR, PT_ARTIFACT_DOJAGI];

    void AddChests()
    {
        foreach (var chest in Chest.All)
        {
            var (box, worth) = (Keys.ChestBox(chest.Number), chest.Worth);
            // Of what a rebirth would bring now, or of materials the highest floor that the player has won, in hundredths of a percent.
            Add(box, MAX, (int)PT_STONE_MEDAL, 10 * worth, 20 * worth, Sure * 15 / 100, chest.Icon);
            Add(box, MAX, (int)PT_STONE_CORE, 10 * worth, 20 * worth, Sure * 10 / 100, chest.Icon);
            foreach (var material in Materials) Add(box, MAX, (int)material, 300 * worth, 600 * worth, Sure * 7 / 100, chest.Icon);
            Add(box, CURRENCY, (int)PT_DIAMOND, worth / 5, worth * 2 / 5, Sure * 10 / 100, chest.Icon);
            // The game names the grades of equipment for both. Artifacts have one grade less.
            foreach (var (kind, rate) in new[] { (EQUIPMENT, 15), (ARTIFACT, 8) })
                for (var grade = chest.Grade; grade <= chest.Grade + 1; grade++)
                    AddThings(box, kind, Math.Min(grade, Prize.Best(kind)), Sure * rate / 100 * (grade == chest.Grade ? 9 : 1) / 10, chest.Icon);
        }
    }
}
