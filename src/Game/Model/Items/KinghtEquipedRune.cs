namespace Hourgate.Game;

/// <summary>The runes that a knight wears, and what they do for him, each by itself and several of a set together.</summary>
public sealed class KinghtEquipedRune
{
    readonly Dictionary<SysEffectType, double> runeFinalEffect = [];

    /// <summary>Their rows, by place; 0 for an empty one.</summary>
    public IReadOnlyList<int> equipedRuneList { get; private set; } = [];

    /// <summary>What the runes do without their sets, in percent.</summary>
    public readonly Dictionary<SysEffectType, double> runeEffect = [];

    /// <summary>How many of each set the knight wears.</summary>
    public readonly Dictionary<BS_BASE_SET_RUNE_ITEM, int> runSetDataDic = [];

    public double GetRuneFinalValue(SysEffectType type) => runeFinalEffect.GetValueOrDefault(type);

    public void SetEquipedRuneList(IEnumerable<int> runes)
    {
        equipedRuneList = [.. runes];
        runeFinalEffect.Clear();
        runeEffect.Clear();
        runSetDataDic.Clear();
        foreach (var index in equipedRuneList)
        {
            if (CRuneInfo_Manager.Instance.GetInfo(index) is not { } rune) continue;
            Add(runeEffect, rune.SysEffectIndex, rune.SysEffectPercent);
            Add(runeFinalEffect, rune.SysEffectIndex, rune.SysEffectPercent);
            if (CSetRuneItem_Manager.Instance.GetInfo(rune.RuneSetIndex) is { } set) runSetDataDic[set] = runSetDataDic.GetValueOrDefault(set) + 1;
        }
        foreach (var (set, count) in runSetDataDic)
            foreach (var step in set.setRuneInfos)
                if (count >= step.SetRuneNumbers) Add(runeFinalEffect, step.SetSysEffectIndex, step.SetSysEffectPercent);

        static void Add(Dictionary<SysEffectType, double> sums, int effect, double percent)
        {
            if (CSysEffect_Manager.Instance.GetInfo(effect) is { } row) sums[row.SysType] = sums.GetValueOrDefault(row.SysType) + percent;
        }
    }
}
