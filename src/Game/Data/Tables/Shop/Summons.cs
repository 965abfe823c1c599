namespace Hourgate.Game;

/// <summary>A summon: the boxes it draws from and what it costs.</summary>
public sealed class SummonData_Info : BS_BASE_DATA
{
    [Text] public int LocalIndex;
    public SummonType SummonType;
    public int[] GachaIndex = new int[15]; // the boxes it draws from; 0 for an empty place
    public int[] AppearPercentage = new int[15]; // the chance of each box, in hundredths of a percent
    public CurrencyType PropertyType; // what it is paid with
    public double Price; // without a currency: the hours until it is free again, and 0 for what is only given
    public int GachaCount; // draws
    public int BonusSummonCount; // further draws, from the summon below
    [Row<CSummonData_Manager>] public int BonusSummonIndex;
    public int DefiniteGachaPointType; // the currency that counts towards a sure draw
    public int DefiniteGachaPoint; // how much of it a summon adds
    [Row<CImagePath_Manager>] public int Image_Path; // not used
    [Sprite] public string? IconName;

    /// <summary>Whether it costs nothing but patience.</summary>
    public bool IsFreeAtTimes => PropertyType == CurrencyType.NONE && Price > 0;
}

/// <summary>A chest that keys open.</summary>
public sealed class Chest_Info : BS_BASE_DATA
{
    public ChestKindType ChestType; // not used
    [Row<CSummonData_Manager>] public int SummonIndex; // what is drawn from it
    public CurrencyType CoinType; // the key that opens it
    public int CoinValue;
    public int ItemPos; // not used
    [Sprite] public string? Icon;
    [Text] public int TitleLocalIndex;
    [Text] public int DescLocalIndex;
}

public enum ChestKindType { NONE, TIME_BOX, KEY_BOX }

public enum SummonType : sbyte
{
    Nomal_Char = 1, Premium_Char, Confirm_Char, Nomal_Equipment = 11, Premium_Equipment, Confirm_Equipment, Nomal_Artifact = 21,
    Premium_Artifact, Confirm_Artifact
}
