/*
 * Defines the boxes of random rewards and writes out what each can bring and at what rate.
 * Prize.All and Purse.All list boxes with their keys; GachaTable.Fill turns them into rows and
 * then adds the chests. Other tables name a box only by its key, so a prize or purse missing from
 * these lists has no rows to draw from. PickTicketTable takes the knight prizes of a single grade,
 * under the same keys, for tickets that let the player choose.
 */
using Hourgate.Game;
using static Hourgate.Game.CurrencyType;
using static Hourgate.Game.GachaRewardType;

namespace Hourgate.Content;

/// <summary>A random thing of one grade, or of two that follow one another. The higher one comes once in ten times.</summary>
sealed record Prize(GachaRewardType Kind, int Lowest, int Highest)
{
    /// <summary>
    /// A kind whose best grade is 5 gets nine prizes: five of one grade and four pairs, from 1 and
    /// 2 to 4 and 5. The condition drops the pair that would reach past the best.
    /// </summary>
    public static IEnumerable<Prize> All =>
        from kind in new[] { EQUIPMENT, ARTIFACT, CHARACTER, RUNE }
        from lowest in Enumerable.Range(1, Best(kind))
        from highest in new[] { lowest, lowest + 1 }
        where highest <= Best(kind)
        select new Prize(kind, lowest, highest);

    public int Key => Keys.Box(Kind, Lowest, Highest);

    /// <summary>
    /// Knights of grade 4 give box-knight-4, those of 4 or 5 box-knight-45. Runes have one picture
    /// for all grades.
    /// </summary>
    public string Icon => (Kind switch { EQUIPMENT => "box-equipment-", ARTIFACT => "box-relic-", CHARACTER => "box-knight-", _ => "ticket-rune" })
                          + (Kind == RUNE ? "" : Lowest == Highest ? $"{Lowest}" : $"{Lowest}{Highest}");

    /// <summary>Everything of a grade that can be won by luck. Knights from guild raids can't.</summary>
    public static int[] Things(GachaRewardType kind, int grade) => kind switch
    {
        EQUIPMENT =>
        [
            .. from set in Enumerable.Range(1, EquipmentSets.All.Length)
               where EquipmentSets.Grade(set) == grade
               from piece in Enum.GetValues<EquipmentType>()
               select Keys.Equipment(set, piece),
        ],
        ARTIFACT => [.. Enum.GetValues<ArtifactType>().Select(piece => Keys.Artifact(grade, piece))],
        CHARACTER => [.. Knights.All.Where(knight => knight.Grade == grade && !knight.IsFromRaids).Select(knight => knight.Key)],
        _ => [.. Enum.GetValues<RuneEquipmentType>().Select(rune => Keys.Rune(grade, rune))],
    };

    /// <summary>The highest grade there is.</summary>
    public static int Best(GachaRewardType kind) => kind switch
    {
        EQUIPMENT => EquipmentSets.Grades,
        ARTIFACT => ArtifactSets.Grades,
        CHARACTER => Knights.All.Max(knight => knight.Grade),
        _ => RuneSet.All.Length,
    };
}

/// <summary>An amount of one currency, by luck one of several.</summary>
sealed record Purse(int Amount, params CurrencyType[] Currencies)
{
    /// <summary>
    /// Factors for sizes 1 to 5. Awakening stones start from 5, so size 2 holds 15 and size 5 holds
    /// 500.
    /// </summary>
    static readonly int[] Sizes = [1, 3, 10, 30, 100];

    /// <summary>A level of equipment takes 20 of its materials, a rune 10 shards, an awakening 100 stones.</summary>
    public static IEnumerable<(int Key, Purse Purse)> All =>
        from purse in new Purse[]
        {
            new(20, PT_DUNGEON_SPEAR, PT_DUNGEON_BADGE, PT_DUNGEON_FLAG, PT_DUNGEON_STONESTATUE, PT_DUNGEON_SEMICONDUCTOR),
            new(20, PT_ARTIFACT_DOJAGI),
            new(10, PT_SECRET_DUST),
            new(10, PT_RUNE_PIECE),
            new(5, PT_AWAKENING_STONE),
        }
        from size in Enumerable.Range(1, Sizes.Length)
        select (Keys.Purse(purse.Currencies[0], size), purse with { Amount = purse.Amount * Sizes[size - 1] });
}

/// <summary>All boxes. The rates within a box are parts of a million.</summary>
sealed partial class GachaTable : Table<BS_BASE_GACHA>
{
    const int Sure = 1_000_000;

    /// <summary>
    /// The last index given out. It runs on through prizes, purses and chests, so a new box shifts
    /// the rows of those after it.
    /// </summary>
    int rows;

    protected override void Fill()
    {
        foreach (var prize in Prize.All)
        {
            // A pair gives 900,000 to its lower grade and leaves 100,000 for the higher one.
            AddThings(prize.Key, prize.Kind, prize.Lowest, prize.Lowest == prize.Highest ? Sure : Sure * 9 / 10, prize.Icon);
            if (prize.Lowest != prize.Highest) AddThings(prize.Key, prize.Kind, prize.Highest, Sure / 10, prize.Icon);
        }
        // Five materials in one purse get 200,000 each. Least and most are the same, so luck
        // decides only the currency.
        foreach (var (box, purse) in Purse.All)
            foreach (var currency in purse.Currencies)
                Add(box, CURRENCY, (int)currency, purse.Amount, purse.Amount, Sure / purse.Currencies.Length, CurrencyTable.Icon(currency));
        AddChests();
    }

    void AddThings(int box, GachaRewardType kind, int grade, int rate, string icon)
    {
        var things = Prize.Things(kind, grade);
        // Splits the rate evenly and drops the remainder: 900,000 among seven things makes 128,571
        // each. A grade without things adds no rows, and since the division stands inside the
        // loop, it can't divide by zero.
        foreach (var thing in things) Add(box, kind, thing, 1, 1, rate / things.Length, icon, grade);
    }

    void Add(int box, GachaRewardType kind, int what, int least, int most, int rate, string icon, int grade = 0) => Add(new()
    {
        Index = ++rows,
        Rank = (sbyte)grade,
        GachaIndex = box,
        RewardType = kind,
        RewardTypeParam = what,
        RewardValueMin = least,
        RewardValueMax = most,
        Rate = rate,
        Icon = icon,
    });
}

/// <summary>Tickets to choose a knight of a grade.</summary>
sealed class PickTicketTable : Table<BS_BASE_PICK_TICKET>
{
    protected override void Fill()
    {
        var rows = 0;
        // Pairs are left out because a ticket is for one grade. Knights from raids don't appear,
        // as Things skips them.
        foreach (var prize in Prize.All.Where(prize => prize.Kind == CHARACTER && prize.Lowest == prize.Highest))
            foreach (var knight in Prize.Things(CHARACTER, prize.Lowest))
                Add(new()
                {
                    Index = ++rows,
                    Rank = prize.Lowest,
                    PickIndex = prize.Key,
                    RewardType = PickTicketRewardType.KNIGHT,
                    RewardTypeParam = knight,
                    RewardValue = 1,
                    UIListIconName = $"box-choice-{prize.Lowest}",
                });
    }
}
