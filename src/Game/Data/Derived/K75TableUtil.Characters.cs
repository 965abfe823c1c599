namespace Hourgate.Game;

// Knights, ready-made from the rows that describe them.
public sealed partial class K75TableUtil
{
    /// <summary>Every form of every knight; no heroes, gods or monsters.</summary>
    public readonly Dictionary<int, K75CharacterData> dicAllCharacters = [];

    /// <summary>The base forms only, which the library shows.</summary>
    public readonly Dictionary<int, K75CharacterData> dicAllLibraryCharacters = [];

    public IReadOnlyList<K75CharacterData> LibrarySortedAllCharacters { get; private set; } = [];

    /// <summary>A character as it begins, with the values of its row; none without a row.</summary>
    public static K75CharacterData? CreateCharacterDataBase(BS_BASE_CHARACTER? row)
    {
        if (row == null) return null;
        var made = new K75CharacterData { goldLv = 1, promotionLv = 1 };
        made.SetForm(row);
        return made;
    }

    void AddCharacters()
    {
        foreach (var row in CCharacter_Manager.Instance.GetInfoList())
        {
            if (row.Type != CharacterType.UNIT) continue;
            var knight = CreateCharacterDataBase(row)!;
            dicAllCharacters.Add(row.Index, knight);
            if (row.EvolutionGrade == 0) dicAllLibraryCharacters.Add(row.Index, knight);
        }
        LibrarySortedAllCharacters = InLibraryOrder(dicAllLibraryCharacters.Values);
    }

    /// <summary>The best grade first, in it the people of all lands, then by people; the dearest first, then the newest.</summary>
    static List<K75CharacterData> InLibraryOrder(IEnumerable<K75CharacterData> knights) =>
    [
        .. from knight in knights
           let row = knight.table!
           orderby row.Rank descending, row.Area == CharacterArea.NOT_USE_EARTH ? 0 : 1, (int)row.Area, row.Salary descending, row.Index descending
           select knight,
    ];
}
