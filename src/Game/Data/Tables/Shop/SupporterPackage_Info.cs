namespace Hourgate.Game;

/// <summary>A pack of lasting buffs for supporters.</summary>
public sealed class SupporterPackage_Info : BS_BASE_DATA
{
    public int priority; // of several packs the highest one shows
    public SupporterBuff[] Buffs = Groups<SupporterBuff>(10);
    [Sprite] public string? IconName;
    [Text] public int LevelLocalIndex;
    [Sprite] public string? LevelIconName;

    /// <summary>How much of an effect the pack brings; none if that isn't among its buffs.</summary>
    public float? ValueOf(SysEffectType effect)
    {
        foreach (var buff in Buffs)
            if (buff.Buff_Sys_Index == (int)effect) return buff.Buff_Sys_Value;
        return null;
    }
}

public sealed class SupporterBuff
{
    [Row<CSysEffect_Manager>] public int Buff_Sys_Index;
    public float Buff_Sys_Value;
}
