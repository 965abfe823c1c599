namespace Hourgate.Game;

/// <summary>Products that the game knows by heart.</summary>
public static class Products
{
    // Bought again and again, each time a level higher.
    public const int Medals = 1001, Cores = 1002, RebirthStage = 1003, DungeonSpoils = 1004, Revival = 1005, AwayProgress = 1006,
        SkillRest = 1007, SafeBoxTime = 1008, StageKeys = 1009, Relics = 1010;

    /// <summary>One more place in the markets of equipment and artifacts.</summary>
    public const int MarketPlace = 1011;

    /// <summary>Lets stages pass faster. Nobody sells it at present.</summary>
    public const int StageSpeed = 1012;

    public const int DoubleSpeed = 2001, TripleSpeed = 2002;

    /// <summary>A gift for a film, once every few hours.</summary>
    public const int AdvertGift = 2003;

    public const int DailyDiamonds = 3001;

    /// <summary>Packages that events bring: once for each player, and for each weekend.</summary>
    public const int MovingIn = 3002, WildWeekend = 3011;

    /// <summary>Doubles the raid stones that dungeons give, for a day.</summary>
    public const int StoneFever = 3012;

    /// <summary>Diamonds, once a day and once a week.</summary>
    public const int PocketMoney = 4001, SundayMoney = 4002;

    /// <summary>What the box above the battle holds. The last is for those who watched a film.</summary>
    public const int BoxGold = 5001, BoxFewDiamonds = 5002, BoxDiamonds = 5003, BoxManyDiamonds = 5004;

    public static bool IsBox(int product) => product is >= BoxGold and <= BoxManyDiamonds;

    // Paid with the points of normal summons.
    public const int KnightTicket = 5005, EquipmentTicket = 5006, ArtifactTicket = 5007;

    public const int RebirthBonus = 9999;

    /// <summary>Packages for newcomers, who see them until they have them. Each store has its own numbers.</summary>
    public static bool IsForNewcomers(int product) => product is >= 3002 and <= 3005 or >= 13002 and <= 13005;
}
