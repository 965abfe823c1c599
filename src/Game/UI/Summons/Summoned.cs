namespace Hourgate.Game;

/// <summary>Somebody or something that an altar may bring.</summary>
public sealed record Summoned(SummonTab Altar, int Index, string Name, int Grade, string? Icon)
{
    /// <summary>Whoever is of this grade has an entrance of his own.</summary>
    public const int SpecialGrade = 5;

    public bool IsSpecial => Grade >= SpecialGrade;

    /// <summary>How a knight looks; things have no figure.</summary>
    public string Figure => K75CharacterUtil.NameAt(Knight?.ImageName, 0);

    /// <summary>The crest of a knight's people.</summary>
    public string Crest => K75CharacterUtil.GetCharacterAreaSpriteName(Knight?.Area ?? default, isBasic: false);

    /// <summary>Whether the player hasn't got it yet.</summary>
    public bool IsNew => Altar switch
    {
        SummonTab.Character => GeneralUtils.IsObtainNewCharacter(Index),
        SummonTab.Equipment => !Models.mlEquipmentInventory.dicIndexMyEquipment.ContainsKey(Index),
        _ => !Models.mlArtifactInventory.dicIndexMyArtifact.ContainsKey(Index),
    };

    /// <summary>Whether the player, who has it by now, has all that its next promotion takes.</summary>
    public bool CanBePromoted => Altar switch
    {
        SummonTab.Character => Characters.FindHoldCharacter(Index) is { } knight && K75CharacterUtil.IsPossiblePromoKnight(knight),
        SummonTab.Equipment => Models.mlEquipmentInventory.CheckPromotionPossible(Models.mlEquipmentInventory.dicIndexMyEquipment.GetValueOrDefault(Index), isMine: true),
        _ => Models.mlArtifactInventory.CheckPromotionPossible(Models.mlArtifactInventory.dicIndexMyArtifact.GetValueOrDefault(Index), isMine: true),
    };

    BS_BASE_CHARACTER? Knight => Altar == SummonTab.Character ? CCharacter_Manager.Instance.GetInfo(Index) : null;

    /// <summary>None if the tables don't know it.</summary>
    public static Summoned? Find(SummonTab altar, int index)
    {
        switch (altar)
        {
            case SummonTab.Character when CCharacter_Manager.Instance.GetInfo(index) is { } row:
                return new(altar, index, K75Text.Get(row.LocalNameIndex), row.Rank, row.UIListIconName);
            case SummonTab.Equipment when CEquipmentItem_Manager.Instance.GetInfo(index) is { } row:
                return new(altar, index, K75Text.Get(row.EquipmentLocalIndex), row.Rank, row.IconName);
            case SummonTab.Artifact when CArtifactItem_Manager.Instance.GetInfo(index) is { } row:
                return new(altar, index, K75Text.Get(row.ArtifactLocalIndex), row.Rank, row.IconName);
            default:
                return null;
        }
    }

    /// <summary>What an answer names; none if the tables don't know it.</summary>
    public static Summoned? Find(MailType type, int index) => GeneralUtils.Unpacked(type) switch
    {
        MailType.MSGTYPE_CHARACTER => Find(SummonTab.Character, index),
        MailType.MSGTYPE_HERO_ITEM => Find(SummonTab.Equipment, index),
        MailType.MSGTYPE_ARTIFACT => Find(SummonTab.Artifact, index),
        _ => null,
    };

    /// <summary>Opens the popup that tells all about it.</summary>
    public void ShowDetail()
    {
        var tables = K75TableUtil.Instant;
        if (Altar == SummonTab.Character) UI_PopUpCharacterDetail.Open(tables.dicAllLibraryCharacters.GetValueOrDefault(Index));
        else if (Altar == SummonTab.Equipment) UI_PopupEquipmentUpgrade.Open(tables.GetAllEquipmentByIndex(Index));
        else UI_PopupArtifactUpgrade.Open(tables.GetAllArtifactByIndex(Index));
    }
}
