namespace Hourgate.Content;

/// <summary>How equipment and artifacts grow: by levels, which dungeons pay, and by promotions, which spare pieces pay.</summary>
static class ItemGrowth
{
    public const int MaxLevel = 100;

    /// <summary>The highest level before the first promotion, after it, and so on.</summary>
    public static readonly int[] Caps = [40, 60, 80, MaxLevel];

    /// <summary>Percent of what owning a piece gives that each promotion adds.</summary>
    public const int OwnedPerPromotion = 50;

    /// <summary>
    /// What the next level costs. Up to the first cap a piece takes about 2,300 in grade 1 and twice that in the next,
    /// as dungeons give more; each further twenty levels take two and a half times the twenty before.
    /// </summary>
    public static double LevelCost(int level, int grade) => Math.Round(20 * Math.Pow(2, grade - 1) * Math.Pow(1.05, level - 1));

    public static double[] LevelCosts(int level, int grades) => [.. Enumerable.Range(1, grades).Select(grade => LevelCost(level, grade))];

    /// <summary>In diamonds.</summary>
    public static int Price(int grade) => 10 << grade;

    /// <summary>Grades 1 to 3 have fewer.</summary>
    public static int Promotions(int grade) => Math.Min(grade, 4) - 1;

    /// <summary>
    /// The first promotion takes the piece itself and one of the grade below, the second also one of the grade below
    /// that, and so on. Lower grades come more often, so it takes more of them. Any piece of the kind and grade will do.
    /// </summary>
    public static (int[] Pieces, int[] Amounts) Materials(int promotion, int grade, Func<int, int> lower)
    {
        if (promotion > Promotions(grade)) return ([], []);
        var below = Enumerable.Range(0, promotion + 1).ToArray();
        return (Array.ConvertAll(below, grades => lower(grades)), Array.ConvertAll(below, grades => promotion + grades));
    }
}
