namespace Hourgate.Game;

/// <summary>A day of an attendance calendar. The days follow one another as the rows do.</summary>
public sealed class BS_BASE_ATTENDANCE : BS_BASE_DATA
{
    public AttendanceEventType EventType;
    public int AttendanceData; // the number of the day
    public AttendanceRewardType Rewardtype;
    public CurrencyType MoneyCurrencyType; // for MONEY
    [Row<CSummonData_Manager>] public int ExtraTableIndex; // what any other reward is
    [Text] public int LocalIndex; // its name on the card
    public int Amount;
    public int Image_Path; // the frame: 1 an item's, 2 a character's, 3 an equipment's; others show no icon
    [Sprite] public string? Icon;
}

public enum AttendanceEventType : sbyte { NONE, WELCOME, NORMAL }

public enum AttendanceRewardType : sbyte { NONE, MONEY, GACHA_HERO, GACHA_ARTIFACT, GACHA_KINGHT }
