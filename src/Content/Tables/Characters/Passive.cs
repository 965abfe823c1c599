using Hourgate.Game;
using static Hourgate.Game.SysEffectTargetType;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Content;

/// <summary>
/// A passive skill that knights share: its name among the texts, and the first value of a knight of grade 1. Most
/// values are percent.
/// </summary>
sealed record Passive(int Name, SysEffectType Kind, double Value, SysEffectTargetType For = MY_SELF)
{
    // Their own.
    public static readonly Passive
        Whetstone = new(1, INCREASE_ATTACK_ABLITY, 12),
        ThickSkin = new(2, INCREASE_STAMINA, 12),
        QuickHands = new(3, INCREASE_ATTACK_SPEED, 4),
        LightBoots = new(4, INCREASE_MOVE_SPEED, 6),
        SharpEye = new(5, INCREASE_CRITICAL_RATIO, 10),
        LongMemory = new(6, INCREASE_CRITICAL_DAMAGE, 12),
        GoodSmith = new(7, INCREASE_PHYSICAL_DEFENSE, 4),
        FourLeafClover = new(8, INCREASE_MAGICAL_DEFENSE, 4),
        SideStep = new(9, INCREASE_AVOID_RATIO, 10);

    // For their people.
    public static readonly Passive
        MarchingSong = new(11, INCREASE_ATTACK_ABLITY, 5, HUMAN),
        SharedBread = new(12, INCREASE_STAMINA, 5, HUMAN),
        FamilyRecipe = new(13, INCREASE_CRITICAL_DAMAGE, 6, HUMAN),
        MidnightOath = new(14, INCREASE_ATTACK_ABLITY, 5, VELISHRY),
        Honeydew = new(15, INCREASE_STAMINA, 5, VELISHRY),
        DragonflyDance = new(16, INCREASE_ATTACK_SPEED, 2, VELISHRY),
        PackHunt = new(17, INCREASE_ATTACK_ABLITY, 5, WOLF),
        WinterCoat = new(18, INCREASE_STAMINA, 5, WOLF),
        NoseForTrouble = new(19, INCREASE_CRITICAL_RATIO, 5, WOLF);

    // For those who fight as they do, or for everyone.
    public static readonly Passive
        FrontRow = new(21, INCREASE_ATTACK_ABLITY, 4, NEAR_UNIT),
        ShoulderToShoulder = new(22, INCREASE_STAMINA, 4, NEAR_UNIT),
        HighGround = new(23, INCREASE_ATTACK_ABLITY, 4, FAR_UNIT),
        SpareArrows = new(24, INCREASE_ATTACK_SPEED, 1.5, FAR_UNIT),
        RousingSpeech = new(25, INCREASE_ATTACK_ABLITY, 3, ALL),
        HotMeals = new(26, INCREASE_STAMINA, 3, ALL),
        LuckyCoin = new(27, INCREASE_CRITICAL_RATIO, 3, ALL);

    // For the purse and the clock: the hero's share counts, so they must be for all.
    public static readonly Passive
        HeadForNumbers = new(31, INCREASE_PRODUCTION_GOLD_AMOUNT, 5, ALL),
        OldStories = new(32, INCREASE_REBIRTH_MEDAL_AMOUNT, 1, ALL),
        BrightIdeas = new(33, INCREASE_REBIRTH_CORE_AMOUNT, 1, ALL),
        FirstAid = new(34, DECREASE_KNIGHT_REVIVAL_TIME, 0.2, ALL), // seconds
        GoodMap = new(35, INCREASE_DUNGEON_MONEY_AMOUNT, 2, ALL);

    /// <summary>Levels at which the steps open. The four skills of a knight take turns, so that there is always one to look forward to.</summary>
    static readonly int[][] Levels =
    [
        [1, 100, 200, 320, 460, 620, 800, 1240, 1480, 1760],
        [10, 125, 230, 355, 500, 665, 850, 1300, 1550, 1820],
        [30, 150, 260, 390, 540, 710, 900, 1360, 1620, 1880],
        [60, 175, 290, 425, 580, 755, 950, 1420, 1690, 1940],
    ];

    public PassiveSkillInfo Row(int slot, int grade) => new()
    {
        SysEffectIndex = Keys.Effect(Kind, For),
        NameLocalIndex = Keys.PassiveName + Name,
        ActiveLevels = Levels[slot],
        SysEffectValues = [.. Levels[slot].Select((_, step) => (float)Amounts.Round(Value * (1 + 0.25 * (grade - 1)) * (1 + 0.6 * step), 1))],
    };
}
