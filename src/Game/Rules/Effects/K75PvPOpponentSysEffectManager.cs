namespace Hourgate.Game;

/// <summary>What the lasting bonuses of the opponents in a duel come to: those of their promotions alone.</summary>
public sealed class K75PvPOpponentSysEffectManager : ScriptSingleton<K75PvPOpponentSysEffectManager>
{
    readonly K75SysEffectPassive passives = new(K75SysEffectFinalType.PvP);

    /// <summary>By the opponents' rows.</summary>
    public readonly Dictionary<long, K75SysEffect> DicPvPOpponentTotalSysFinal = [];

    /// <summary>Sums it up anew for the opponents of the duel at hand.</summary>
    public void GetFinalSysEffect()
    {
        var opponents = Duels.DicOpponentCharacterData;
        passives.SumUp(opponents.Values);
        foreach (var (index, opponent) in opponents)
        {
            var total = DicPvPOpponentTotalSysFinal[index] = new();
            if (opponent.table is { } row) passives.AddTo(total, opponent, row);
        }
    }
}
