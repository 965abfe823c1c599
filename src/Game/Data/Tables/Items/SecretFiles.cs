namespace Hourgate.Game;

/// <summary>A secret file: a collectible about some knights, whose bonuses grow with them.</summary>
public sealed class SecretFile_Set_Info : BS_BASE_DATA
{
    public TableBuildType BuildType;
    [Text] public int NameLocalize;
    [Sprite] public string? SetImagePath;
    public int Target_Type;
    [Row<CCharacter_Manager>] public int[] Target_Index = new int[15]; // the knights it is about
    [Row<CSysEffect_Manager>] public int[] Buff_Sys_index = new int[5];
    public int[] Require_PromoLevel = new int[5]; // the promotion that each bonus waits for
    [Text] public int[] Buff_Sys_Local = new int[5];
    public int StarNumber;

    internal override TableBuildType UsedIn => BuildType;
}

/// <summary>What a level of a group of secret files takes and gives.</summary>
public sealed class SecretFile_LvUp_Info : BS_BASE_DATA
{
    public TableBuildType BuildType;
    public int Level;
    public int Need_Material; // material needed to reach it
    public int Target_Group; // of secret files
    public float[] Buff_Sys_Value = new float[5];

    internal override TableBuildType UsedIn => BuildType;
}

/// <summary>What the promotions of a secret file's knights, taken together, multiply its bonuses with.</summary>
public sealed class SecretFile_PromoUP_Info : BS_BASE_DATA
{
    public int RequireTotalPromo;
    public float Buff_Sys_PerPromoUP;
}
