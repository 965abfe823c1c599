namespace Hourgate.Game;

/// <summary>The player's knights, hero and gods.</summary>
public sealed class K75CharacterModel : K75Model
{
    /// <summary>The knights by the row under which the player first had them.</summary>
    public readonly Dictionary<int, K75CharacterData> dicTableChar = [];
    public readonly Dictionary<CharacterArea, K75CharacterData> dicAreaGod = [];

    public int mythGradeKnightCount;
    public int awakeLevelTotal; // of all knights

    /// <summary>How many copies of a rune the knights wear, by its table index.</summary>
    public readonly Dictionary<int, int> mountedRuneCountDic = [];

    public int GetMountedRuneCount(int tableIndex) => mountedRuneCountDic.GetValueOrDefault(tableIndex);

    public K75CharacterData? FindGodFromArea(CharacterArea area) => dicAreaGod.GetValueOrDefault(area);

    /// <summary>Whether the player has the knight itself, in whatever form, and not only its soul stones.</summary>
    public bool IsCharacterOwned(int tableIndex) => FindHoldCharacter(tableIndex) is { onlySoulStone: false };

    /// <summary>What the player's best knights add to the medals of a rebirth.</summary>
    public int GetMyGradeMedalTotalPercent() =>
        mythGradeKnightCount * K75PAM.Instant.PromoMythGradeRebirthMedalPercent + awakeLevelTotal * K75PAM.Instant.AwakeIncreaseMedalRate;

    /// <summary>Works out anew how strong the party is.</summary>
    public void UpdateActivePartyStats() => NotYet();

    /// <summary>The player's knight of that row, whichever of its forms it has.</summary>
    public K75CharacterData? FindHoldCharacter(int tableIndex)
    {
        if (dicTableChar.GetValueOrDefault(tableIndex) is { } knight) return knight;
        var known = K75TableUtil.Instant.dicAllCharacters.GetValueOrDefault(tableIndex);
        return dicTableChar.GetValueOrDefault(known?.table?.Transformer ?? 0) ?? dicTableChar.GetValueOrDefault(known?.awakeCharTable?.Index ?? 0);
    }

    public void Net_rs_rune_mount(rs_rune_mount answer) => NotYet(answer);
}
