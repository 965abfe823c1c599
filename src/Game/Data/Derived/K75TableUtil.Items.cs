/*
 * Turns the item and set rows of the table managers into shared objects that the rest of the game
 * looks up by table index, by type and grade, or as sorted library lists. AddEquipment and
 * AddArtifacts fill it all: first the single pieces, then the sets, which find their parts among
 * those pieces. Until they have run, lookups give null and the library lists are empty; a second
 * run over the same rows would throw on the first repeated key. What a player owns is a new object
 * made from the row, never the shared piece.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

// Equipment, artifacts and their sets, ready-made from the rows that describe them.
public sealed partial class K75TableUtil
{
    /// <summary>
    /// By TableIndex. It also holds the pieces that found no place in the grid below, so the two
    /// can differ in number.
    /// </summary>
    public readonly Dictionary<int, Equipment> dicAllEquipment = [];
    public readonly Dictionary<int, Artifact> dicAllArtifact = [];

    /// <summary>By type, then by grade from 1, in the order of the file. Every list exists; screens may put another order in its place.</summary>
    public readonly Dictionary<int, Dictionary<int, List<Equipment>>> dicTypeEquipmentByGrade = Grid<Equipment>(types: 6, grades: 8);
    /// <summary>
    /// Read as [type][grade], with types 0 to 4 and grades 1 to 7. Any other key throws, grade 0
    /// included.
    /// </summary>
    public readonly Dictionary<int, Dictionary<int, List<Artifact>>> dicTypeArtifactByGrade = Grid<Artifact>(types: 5, grades: 7);

    public readonly Dictionary<int, EquipmentSet> dicAllEquipmentSet = [];
    public readonly Dictionary<int, ArtifactSet> dicAllArtifactSet = [];
    /// <summary>
    /// Replaced as a whole once all sets are made, so a reference taken earlier keeps showing the
    /// empty list.
    /// </summary>
    public IReadOnlyList<EquipmentSet> LibrarySortedAllEquipmentSets { get; private set; } = [];
    public IReadOnlyList<ArtifactSet> LibrarySortedAllArtifactSets { get; private set; } = [];

    /// <summary>
    /// Gives the shared piece itself, not a copy: a change to it shows in the grid and in the sets
    /// too.
    /// </summary>
    public Equipment? GetAllEquipmentByIndex(int tableIndex) => dicAllEquipment.GetValueOrDefault(tableIndex);
    public Artifact? GetAllArtifactByIndex(int tableIndex) => dicAllArtifact.GetValueOrDefault(tableIndex);

    /// <summary>A piece for the player to own, at level 0 until its owner sets that; none for one that the tables don't know.</summary>
    public MyEquipment? AllEquipmentToMyEquipment(int itemIndex) =>
        Own(itemIndex, GetAllEquipmentByIndex(itemIndex), CEquipmentItem_Manager.Instance.GetInfo(itemIndex) is { } row ? new MyEquipment(row) : null);

    /// <inheritdoc cref="AllEquipmentToMyEquipment"/>
    public MyArtifact? AllArtifactToMyArtifact(int itemIndex) =>
        Own(itemIndex, GetAllArtifactByIndex(itemIndex), CArtifactItem_Manager.Instance.GetInfo(itemIndex) is { } row ? new MyArtifact(row) : null);

    /// <summary>
    /// The pieces must come before the sets, whose parts are looked up among them. An index without
    /// a piece leaves a null in its place, so the other parts keep their positions.
    /// </summary>
    void AddEquipment()
    {
        foreach (var row in CEquipmentItem_Manager.Instance.GetInfoList()) Add(new Equipment(row), (int)row.EquipmentType, dicAllEquipment, dicTypeEquipmentByGrade);
        foreach (var row in CSetEquipmentItem_Manager.Instance.GetInfoList())
        {
            var set = new EquipmentSet
            {
                Name = K75Text.Get(row.SetLocalIndex),
                TableIndex = row.Index,
                EquipmentByType = Array.ConvertAll(row.SetEquipmentIndexes, GetAllEquipmentByIndex),
            };
            // The right side is evaluated only for a part that was found, and such a part was
            // itself made from a row. The mark lands on the shared piece, so it shows outside the
            // set as well.
            foreach (var part in set.EquipmentByType) part?.IsSale = CEquipmentItem_Manager.Instance.GetInfo(part.TableIndex)!.IsSale;
            Complete(set, row.SetSysEffectCount, row.SetSysEffectIndex, row.SetSysEffectPercent, BS_DATA.EquipmentSetEffectCount);
            dicAllEquipmentSet.Add(row.Index, set);
        }
        LibrarySortedAllEquipmentSets = InLibraryOrder(dicAllEquipmentSet.Values);
    }

    void AddArtifacts()
    {
        foreach (var row in CArtifactItem_Manager.Instance.GetInfoList()) Add(new Artifact(row), (int)row.ArtifactType, dicAllArtifact, dicTypeArtifactByGrade);
        foreach (var row in CSetArtifactItem_Manager.Instance.GetInfoList())
        {
            var set = new ArtifactSet
            {
                Name = K75Text.Get(row.SetLocalIndex),
                TableIndex = row.Index,
                ArtifactByType = Array.ConvertAll(row.SetArtifactIndexes, GetAllArtifactByIndex),
            };
            Complete(set, row.SetSysEffectCount, row.SetSysEffectIndex, row.SetSysEffectPercent, BS_DATA.ArtifactSetEffectCount);
            dicAllArtifactSet.Add(row.Index, set);
        }
        LibrarySortedAllArtifactSets = InLibraryOrder(dicAllArtifactSet.Values);
    }

    /// <summary>
    /// Makes all lists up front, so Add can take a missing one as a sign of a type or grade out of
    /// range. With 6 types and 8 grades that is 48 lists.
    /// </summary>
    static Dictionary<int, Dictionary<int, List<TItem>>> Grid<TItem>(int types, int grades)
    {
        var grid = new Dictionary<int, Dictionary<int, List<TItem>>>();
        for (var type = 0; type < types; type++)
            for (var grade = 1; grade <= grades; grade++) grid.GetOrAdd(type).Add(grade, []);
        return grid;
    }

    static void Add<TItem>(TItem item, int type, Dictionary<int, TItem> all, Dictionary<int, Dictionary<int, List<TItem>>> grid) where TItem : UpgradableItem
    {
        // Comes before the grid, so that a piece the grid has no list for can still be found by
        // its index. A repeated index throws here and ends the filling.
        all.Add(item.TableIndex, item);
        if (grid.TryGetValue(type, out var grades) && grades.TryGetValue(item.Grade, out var list)) list.Add(item);
        else Host.Current.Log.Error($"{typeof(TItem).Name} {item.TableIndex}: there is no type {type} of grade {item.Grade}; only its key finds it");
    }

    /// <summary>
    /// The callers look up both arguments beforehand: the shared piece and a new one made from the
    /// row. If either is missing, the error is logged and the result is null.
    /// </summary>
    static TMine? Own<TItem, TMine>(int itemIndex, TItem? known, TMine? mine) where TItem : UpgradableItem where TMine : TItem
    {
        if (known == null || mine == null)
        {
            Host.Current.Log.Error($"there is no {typeof(TItem).Name} {itemIndex}: nobody can own it");
            return null;
        }
        // The owned piece takes over the rarity that the shared one has at this moment, whatever
        // its own constructor gave it.
        mine.Rarity = known.Rarity;
        return mine;
    }

    /// <summary>Writes what the set does, and tells what is wrong with it.</summary>
    static void Complete(ItemSet set, int count, int[] effects, float[] values, ReadOnlySpan<int> partsWorn)
    {
        if (set.Parts[0] == null) Tell("no first part, whose grade would give it a place in the library; it stands last");
        if (count > partsWorn.Length) Tell($"{count} effects: expected at most {partsWorn.Length}; the others never come into force");
        set.SetEffectCount = count;
        // As long as the row's count, even if fewer texts follow. Entries stay null for unknown
        // effects and for those beyond partsWorn, so readers must expect gaps.
        set.SetEffectString = new string?[count];
        // With a count of 5 and 3 thresholds, entries 0 to 2 are written and 3 and 4 stay null.
        // Both row arrays must reach as far as this loop does.
        for (var i = 0; i < Math.Min(count, partsWorn.Length); i++)
        {
            // The number in front of the text is the threshold at the same position, so effects,
            // values and partsWorn must keep the same order.
            if (CSysEffect_Manager.Instance.GetInfo(effects[i]) is { } effect)
                set.SetEffectString[i] = GeneralUtils.EffectLine($"{partsWorn[i]}{K75Text.Get("173513")} ", effect, values[i]);
            else
                LogFile.Write($"Not Exist SysIndex => {effects[i]}");
        }

        // Only logs: a set with such an error is still completed and listed.
        void Tell(string wrong) => Host.Current.Log.Error($"{set.GetType().Name} {set.TableIndex} has {wrong}");
    }

    /// <summary>The highest grade first, then the newest.</summary>
    static List<TSet> InLibraryOrder<TSet>(IEnumerable<TSet> sets) where TSet : ItemSet =>
        [.. sets.OrderByDescending(set => set.Parts[0]?.Grade ?? 0).ThenByDescending(set => set.TableIndex)];
}
