namespace Hourgate.Game;

public enum KnightPartyType : sbyte { Invalid, General, Soul, Max }

/// <summary>Rules about knights that screens, models, tables and the server share.</summary>
public static partial class K75CharacterUtil
{
    /// <summary>The form in which a knight stands after its promotions and awakenings, whichever of its forms is named.</summary>
    public static BS_BASE_CHARACTER GetForm(BS_BASE_CHARACTER row, int promotionLv, int awakeningLv)
    {
        // Later forms have higher keys. Rows without a later form name the first one.
        if (promotionLv >= 2 && CCharacter_Manager.Instance.GetInfo(row.Transformer) is { } promoted && promoted.Index > row.Index) row = promoted;
        if (awakeningLv >= 1 && CCharacter_Manager.Instance.GetInfo(row.AwTransformer) is { } awakened && awakened.Index > row.Index) row = awakened;
        return row;
    }

    /// <summary>The form in which players win a knight.</summary>
    public static BS_BASE_CHARACTER GetOriginKnightTable(BS_BASE_CHARACTER row) => CCharacter_Manager.Instance.GetInfo(row._BaseCharIndex) ?? row;

    public static int GetOriginRank(K75CharacterData knight) => knight.table == null ? 0 : GetOriginKnightTable(knight.table).Rank;

    /// <summary>A knight of the player, the hero or one of the gods.</summary>
    public static K75CharacterData? GetCharacterData(long serialId) =>
        Characters.FindCharacterFromSerialId(serialId) ?? Characters.FindHeroFromSerialId(serialId) ?? Characters.FindGodFromSerialId(serialId);
}
