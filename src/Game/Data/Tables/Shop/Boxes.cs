namespace Hourgate.Game;

/// <summary>One thing that a random box may hold. The rows of one box number make up the box.</summary>
public sealed class BS_BASE_GACHA : BS_BASE_DATA
{
    public TableBuildType BuildType;
    public sbyte Rank;
    public int GachaIndex; // the box
    public int GachaGroup; // not used
    // MAX gives a part of what a rebirth would bring, in hundredths of a percent.
    public GachaRewardType RewardType;
    public int RewardTypeParam; // a currency, or the row of the equipment, artifact, character or rune
    public int RewardValueMin;
    public int RewardValueMax;
    public double RewardValueMaxLimit; // shown for MAX; 0 for none
    public int Param1; // not used
    public int Param2; // 1: mail and shop put the title into a frame of words
    public int Rate; // how often it is drawn, of a million
    [Sprite] public string? Icon; // that of the first row stands for the box

    internal override TableBuildType UsedIn => BuildType;
}

/// <summary>One choice of a ticket. The rows of one ticket number make up the ticket.</summary>
public sealed class BS_BASE_PICK_TICKET : BS_BASE_DATA
{
    public TableBuildType BuildType;
    public int Rank;
    public int PickIndex; // the ticket
    public int PickGroup; // not used
    public PickTicketRewardType RewardType;
    public int RewardTypeParam; // for KNIGHT a character
    public int RewardValue; // not used
    public int Param1; // not used
    public int Param2; // not used
    [Sprite] public string? UIListIconName;

    internal override TableBuildType UsedIn => BuildType;
}

public enum GachaRewardType : sbyte { CURRENCY = 1, EQUIPMENT, ARTIFACT, CHARACTER, RUNE, MAX }

public enum PickTicketRewardType { NONE, WARRIOR, ARTIFACT, KNIGHT }
