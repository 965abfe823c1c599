using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>Something that goes on for some days of every week, the first being Monday. What its parameters say depends on its type.</summary>
sealed record Festivity(EventType Type, DayOfWeek First, int Length)
{
    public int Param1 { get; init; }
    public int Param2 { get; init; }
    public int Param3 { get; init; }

    /// <summary>Of better odds the picture, on the web.</summary>
    public string Title { get; init; } = "";

    public long Begins(long now) => Days.Start(FirstDay(now));
    public long Ends(long now) => Days.Start(FirstDay(now) + Length);
    public bool GoesOn(long now) => now >= Begins(now) && now < Ends(now);

    // In a week: Sunday is its last day.
    long FirstDay(long now) => Weeks.FirstDay(Weeks.Of(now)) + ((int)First + 6) % 7;
}

/// <summary>The events of a week. All weeks are alike, so that players can look forward to what they like.</summary>
static class Festivities
{
    /// <summary>Medals twice for the first rebirths of each day, which are all that half an hour brings.</summary>
    static readonly Festivity rebirths = new(EventType.REBIRTH, DayOfWeek.Saturday, 2) { Param2 = 3, Param3 = 2 };

    /// <summary>Queen Ilara comes to the altar of knights, whose number is 1.</summary>
    static readonly Festivity visit = new(EventType.PROBABILITY, DayOfWeek.Wednesday, 2) { Param1 = 1025, Param3 = 1, Title = "banners/royal-altar.png" };

    /// <summary>Coins of honour twice.</summary>
    static readonly Festivity duels = new(EventType.PVP, DayOfWeek.Friday, 1) { Param2 = 2 };

    static readonly Festivity[] all =
    [
        visit,
        new(EventType.LEVEL, DayOfWeek.Monday, 7),
        rebirths,
        duels,
        new(EventType.PACKAGE, DayOfWeek.Monday, 7) { Param1 = Products.MovingIn },
        new(EventType.PACKAGE, DayOfWeek.Monday, 7) { Param1 = Products.DailyDiamonds },
        new(EventType.PACKAGE, DayOfWeek.Monday, 2) { Param1 = Products.StoneFever },
        // Shown as an event, with the time that it stays.
        new(EventType.PACKAGE, DayOfWeek.Wednesday, 3) { Param1 = Products.RebirthBonus, Param3 = (int)ShopEventType.SPECIAL },
        new(EventType.WEEKEND3X, DayOfWeek.Saturday, 2) { Param1 = Products.WildWeekend },
        // Their first gifts of diamonds are twice as large.
        new(EventType.DIAMOND, DayOfWeek.Monday, 1) { Param1 = Products.PocketMoney, Param2 = 1, Param3 = (int)ShopEventType.PlUSONE },
        new(EventType.DIAMOND, DayOfWeek.Monday, 1) { Param1 = Products.SundayMoney, Param2 = 1, Param3 = (int)ShopEventType.PlUSONE },
        // A day for each mission.
        new(EventType.DUNGEON, DayOfWeek.Tuesday, 1) { Param1 = 8, Param2 = 2 },
        new(EventType.DUNGEON, DayOfWeek.Wednesday, 1) { Param1 = 9, Param2 = 2 },
        new(EventType.DUNGEON, DayOfWeek.Thursday, 1) { Param1 = 10, Param2 = 2 },
    ];

    public static IEnumerable<Festivity> At(long now) => all.Where(one => one.GoesOn(now));

    /// <summary>What a rebirth multiplies medals with, after so many on the same day; 0 without an event.</summary>
    public static int MedalTimes(int rebirthsToday, long now) => rebirths.GoesOn(now) && rebirthsToday < rebirths.Param2 ? rebirths.Param3 : 0;

    /// <summary>What a dungeon or mission multiplies its reward with.</summary>
    public static int DungeonTimes(int dungeon, long now) => At(now).FirstOrDefault(one => one.Type == EventType.DUNGEON && one.Param1 == dungeon)?.Param2 ?? 1;

    /// <summary>How many times its diamonds a product brings to somebody who has bought it so often.</summary>
    public static int DiamondTimes(int product, int bought, long now) =>
        At(now).Any(one => one.Type == EventType.DIAMOND && one.Param1 == product && bought < one.Param2) ? 2 : 1;

    /// <summary>What duels multiply their coins with.</summary>
    public static int DuelTimes(long now) => duels.GoesOn(now) ? duels.Param2 : 1;

    /// <summary>How many times more often than usual an altar gives a knight.</summary>
    public static int Favour(BS_BASE_GACHA drawn, long now) => drawn.RewardType == GachaRewardType.CHARACTER && drawn.RewardTypeParam == visit.Param1 && visit.GoesOn(now) ? 2 : 1;

    /// <summary>Packages are sold while there is an event for them.</summary>
    public static bool Sells(int product, long now) =>
        At(now).Any(one => one.Type is EventType.PACKAGE or EventType.WEEKEND3X && one.Param1 == product);
}
