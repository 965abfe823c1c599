namespace Hourgate.Game;

/// <summary>An estate of the player.</summary>
public sealed class K75CityGoldData(K75CityGoldModel model, long serialId, BS_BASE_CITY_GOLD_STATUS table)
{
    public long serialId { get; } = serialId;
    public BS_BASE_CITY_GOLD_STATUS table { get; } = table;

    /// <summary>0 while it is closed.</summary>
    public int upgradeLv { get; internal set; }

    /// <summary>Whether there is gold to open it, with all that are closed before it.</summary>
    public bool openPossible { get; internal set; }

    /// <summary>What opening it costs, with all that are closed before it.</summary>
    public BigDecimal openPrice { get; internal set; }

    public int tableIndex => table.Index;

    /// <summary>What each of its levels earns in one period.</summary>
    public BigDecimal goldPerSec3 => table.GoldPer3Second * model.goldPerSec3Rate;

    /// <summary>What its first level costs. The others follow from it.</summary>
    public BigDecimal needLevelUp => table.LvUpCost / model.needLevelUpRate is var price && price > BigDecimal.ONE ? price : BigDecimal.ONE;
}

/// <summary>The safe boxes, which fill on the server.</summary>
public sealed class K75CitySafeBoxData
{
    Deadline next;

    public int safeBoxCount { get; internal set; }

    /// <summary>Seconds until the next one is full.</summary>
    public float remainTime
    {
        get => (float)next.Left;
        internal set => next.Left = value;
    }
}
