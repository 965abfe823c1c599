using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The library's page of knights: all there are, the dearest first, with a tab for each people.</summary>
public sealed class CharacterLibrary : UITabMenuMonoBase
{
    /// <summary>By tab; the first has everybody. The last are at home in all lands.</summary>
    static readonly CharacterArea[] peoples = [CharacterArea.NONE, CharacterArea.HUMAN, CharacterArea.VELISHRY, CharacterArea.WOLF, CharacterArea.NOT_USE_EARTH];

    // Bound by name from the layout.
    public UIToggleController? typeToggles, allToggles; // the second once anybody is at home in all lands
    public UIWrapContentController? List;
    public UILabel? TotalOwnedLabel, KightGoldMaxBonusLabel;

    List<K75CharacterData> showCharacters = [];

    protected override void OnStartUI()
    {
        List?.SetOnItemUpdate<CharacterFrame>((frame, index) => frame.SetCharacterData(showCharacters[index]));
        if (K75TableUtil.Instant.LibrarySortedAllCharacters.Any(knight => knight.table!.Area == peoples[^1]))
        {
            typeToggles.Show(false);
            typeToggles = allToggles;
            typeToggles.Show();
        }
        if (typeToggles != null) Events.Add(typeToggles.Changed, Show);
    }

    protected override void OnEnableUI()
    {
        TotalOwnedLabel.SetText(K75Text.Get("174308", Characters.MyCharacterCount, K75TableUtil.Instant.dicAllLibraryCharacters.Count));
        KightGoldMaxBonusLabel.SetText($"+{Characters.knightGoldLevelMaxBonusByPromoAndAwakeLevel:n0}");
        typeToggles?.Set(0, report: false);
        Show(0);
    }

    void Show(int type)
    {
        var people = peoples.ElementAtOrDefault(type);
        showCharacters =
        [
            .. from knight in K75TableUtil.Instant.LibrarySortedAllCharacters
               let row = knight.table!
               where people == CharacterArea.NONE || row.Area == people
               orderby row.Salary descending, row.IsSaleKnight descending
               select knight,
        ];
        List?.Reset(showCharacters.Count);
    }
}
