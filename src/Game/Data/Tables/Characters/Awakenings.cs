namespace Hourgate.Game;

/// <summary>The awakenings of a knight. The row has the key of one of its forms.</summary>
public sealed class BS_BASE_AWAKENING_INFO : BS_BASE_DATA
{
    public TableBuildType buildType; // not used
    [Row<CCharacter_Manager>] public int CharacterIndex; // the unpromoted form; not used
    public AwakeningInfo[] awakeningInfo = Groups<AwakeningInfo>(K75PAM.Instant.KnightMaxAwakeTableCount);

    public int GetNeedAwakeStoneAmount(int awakening) => awakeningInfo.ElementAtOrDefault(awakening)?.AwakeningStone ?? 0;
}

/// <summary>One awakening: what it takes, and what the awakened knight has.</summary>
public sealed class AwakeningInfo
{
    public int AwakeningRank; // not used
    [Row<CCharacter_Manager>] public int[] RequireCharacter = new int[10];
    public int[] RequireCharacterAmount = new int[10];
    public int AwakeningStone;
    public int MaxLv;
    public int RewardLocalize; // not used
}

/// <summary>The tickets and stones that awaken a knight of a grade without materials.</summary>
public sealed class BS_BASE_AWAKENING_TICKET : BS_BASE_DATA
{
    public int Rank;
    public AwakeningTicket[] Steps = Groups<AwakeningTicket>(K75PAM.Instant.KnightMaxAwakeTableCount);

    public int GetAwakeningCount(int awakening) => At(awakening)?.AwakeningTicketCount ?? 0;
    public int GetAwakeningStoneCount(int awakening) => At(awakening)?.AwakeningStoneCount ?? 0;

    AwakeningTicket? At(int awakening) => awakening < K75PAM.Instant.KnightMaxAwakeLevel ? Steps.ElementAtOrDefault(awakening) : null;
}

public sealed class AwakeningTicket
{
    public int AwakeningTicketCount;
    public int AwakeningStoneCount;
}

/// <summary>The best rank of rune that a knight of a grade can wear.</summary>
public sealed class BS_BASE_AWAKENING_RUNE_MAX : BS_BASE_DATA
{
    public int Rank;
    public int[] promoRuneMaxInfo = new int[K75PAM.Instant.PromoMaxLevel_5s]; // from promotion 1 on
    public int[] awakenRuenMaxInfo = new int[K75PAM.Instant.KnightMaxAwakeTableCount]; // from awakening 1 on

    public int GetRuneMax(int promotion, int awakening) =>
        awakening >= 1 ? awakenRuenMaxInfo.ElementAtOrDefault(awakening - 1) : promoRuneMaxInfo.ElementAtOrDefault(promotion - 1);
}
