namespace Hourgate.Game;

/// <summary>A level of a guild's buff.</summary>
public sealed class BS_BASE_GUILD_BUFF_DATA : BS_BASE_DATA
{
    [Text] public int BuffNameLocalIndex;
    [Text] public int BuffDescLocaIndex;
    public int BuffGroup; // its rows are the levels of one buff
    public int BuffLevel;
    [Row<CSysEffect_Manager>] public int BuffSysEffectIndex;
    public float BuffValuePercentPerLv; // at this level
    public double UpgradeRequireRP; // rebirth points that an upgrade costs at this level
    [Sprite] public string? UIListIconName;
}

/// <summary>What a guild's level takes.</summary>
public sealed class BS_BASE_GUILD_LV_DATA : BS_BASE_DATA
{
    public int GuildLv;
    public double RequireRebirthPoint;
    public double TotalRebirthPoint; // of all levels up to this one
}

/// <summary>What a week pays to a band of the guild ranking.</summary>
public sealed class BS_BASE_GUILD_RANKING_DATA : BS_BASE_DATA
{
    public int RankStart; // a place from 1, or below that percent: -5 is 5 %
    public int RankEnd;
    public int DescLocalIndex; // not used
    public CurrencyType[] MoneyPropertyType = new CurrencyType[10];
    public int[] MoneyPropertyAmount = new int[10];
    public string? reward1_Image; // not used
    public string? reward2_Image; // not used
}

/// <summary>A guild's emblem.</summary>
public sealed class BS_BASE_EMBLEM_INFO : BS_BASE_DATA
{
    public int EmblemNameLocalIndex; // not used
    [Sprite] public string? UIListIconName;
}

/// <summary>A word that guilds may not use.</summary>
public sealed class BS_BASE_BLOCK_WORD_DATA : BS_BASE_DATA
{
    public string? BlockWord;
}
