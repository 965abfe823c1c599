namespace Hourgate.Game;

/// <summary>What the lasting bonuses of the opponents in a duel come to: those of their promotions alone.</summary>
public sealed class K75PvPOpponentSysEffectManager : ScriptSingleton<K75PvPOpponentSysEffectManager>
{
    readonly K75SysEffectPassive passives = new(K75SysEffectFinalType.PvP);

    /// <summary>By the opponents' rows, which serve them as serials.</summary>
    public readonly Dictionary<long, K75SysEffect> DicPvPOpponentTotalSysFinal = [];

    /// <summary>Sums it up anew for the opponents of the duel at hand.</summary>
    public void GetFinalSysEffect()
    {
        var opponents = K75ModelManager.Instant.mlPvP.DicOpponentCharacterData.Values;
        passives.SumUp(opponents);
        foreach (var opponent in opponents)
        {
            var total = DicPvPOpponentTotalSysFinal[opponent.serialId] = new();
            if (opponent.table is { } row) passives.AddTo(total, opponent, row);
        }
    }
}
