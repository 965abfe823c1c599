namespace Hourgate.Game;

/// <summary>A secret file: a collectible about some knights, whose bonuses grow with them.</summary>
public sealed class SecretFile_Set_Info : BS_BASE_DATA
{
    public TableBuildType BuildType;
    [Text] public int NameLocalize;
    [Sprite] public string? SetImagePath;
    public int Target_Type; // its tab, 1 to 3
    [Row<CCharacter_Manager>] public int[] Target_Index = new int[15]; // the knights it is about, up to the first 0
    [Row<CSysEffect_Manager>] public int[] Buff_Sys_index = new int[5]; // up to the first 0
    public int[] Require_PromoLevel = new int[5]; // all its knights must have it before the bonus counts
    [Text] public int[] Buff_Sys_Local = new int[5];
    public int StarNumber;

    internal override TableBuildType UsedIn => BuildType;
}

/// <summary>What a level of a secret file takes and gives.</summary>
public sealed class SecretFile_LvUp_Info : BS_BASE_DATA
{
    public TableBuildType BuildType;
    public int Level;
    public int Need_Material; // secret dust for this level
    [Row<CSecretFile_Set_Manager>] public int Target_Group;
    public float[] Buff_Sys_Value = new float[5];

    internal override TableBuildType UsedIn => BuildType;
}

/// <summary>What the promotions of a secret file's knights, taken together, multiply its bonuses with.</summary>
public sealed class SecretFile_PromoUP_Info : BS_BASE_DATA
{
    public int RequireTotalPromo;
    public float Buff_Sys_PerPromoUP;
}
