/*
 * Tells what the new arrivals of a summon complete and marks their stands. ShowNews picks out the
 * new ones from summoned, has CountFiles or CountSets count what they finish, and writes icon and
 * text; both counters pass the members on to Crown, which works on the views in shown. CountFiles
 * also leaves bestFile behind for OnNews, so ShowNews has to run before a tap can lead anywhere.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

// What the new ones complete: sets of things, and secret files about knights.
public sealed partial class UI_PopupSummonDirection
{
    // Bound by name from the layout.
    public UIButton? News;
    public UISprite? newsIcon;
    public UILabel? newsLabel;

    int bestFile;

    void ShowNews()
    {
        // With nothing summoned altar is null, which takes the path for sets, counts 0 and ends in
        // the ".none" text.
        var altar = summoned.FirstOrDefault()?.Altar;
        var fresh = summoned.Where(one => Summons.IsOwnedDict.GetValueOrDefault(one.Index)).Select(one => one.Index).ToHashSet();
        var count = altar == SummonTab.Character ? CountFiles(fresh) : CountSets(fresh);
        News.Show();
        newsIcon.SetSprite(altar == SummonTab.Character ? "secret-file" : "set");
        var text = altar == SummonTab.Character ? "summon.files" : "summon.sets";
        newsLabel.SetText(count > 0 ? K75Text.Get(text, count) : K75Text.Get(text + ".none"));
    }

    int CountFiles(HashSet<int> fresh)
    {
        var files = K75ModelManager.Instant.mSecretFile.FindAllTargetSecretFiles(1).FindAll(file => file.IsOpenNoticeOn && file.Table.Target_Index.Any(fresh.Contains));
        // DefaultIfEmpty keeps Max from throwing when no file matches; the resulting 0 tells
        // OnNews that there is nothing to open.
        bestFile = files.Select(file => file.Table.StarNumber).DefaultIfEmpty(0).Max();
        Crown(files.SelectMany(file => file.Table.Target_Index));
        return files.Count;
    }

    int CountSets(HashSet<int> fresh)
    {
        var (tables, models) = (K75TableUtil.Instant, K75ModelManager.Instant);
        var members = summoned.Where(one => fresh.Contains(one.Index)).Select(one => one.Altar == SummonTab.Equipment
            ? (Set: tables.GetAllEquipmentByIndex(one.Index)?.EquipmentSetData?.Index, Members: tables.GetAllEquipmentByIndex(one.Index)?.EquipmentSetData?.SetEquipmentIndexes)
            : (Set: tables.GetAllArtifactByIndex(one.Index)?.ArtifactSetData?.Index, Members: tables.GetAllArtifactByIndex(one.Index)?.ArtifactSetData?.SetArtifactIndexes));
        // Pieces without a set have null members and drop out here. Two new pieces of one finished
        // set give two entries, and DistinctBy counts them once.
        var complete = members.Where(set => set.Members?.All(Has) == true).DistinctBy(set => set.Set).ToList();
        Crown(complete.SelectMany(set => set.Members!));
        return complete.Count;

        bool Has(int index) => models.mlEquipmentInventory.dicIndexMyEquipment.ContainsKey(index) || models.mlArtifactInventory.dicIndexMyArtifact.ContainsKey(index);
    }

    /// <summary>Gold for the stands of those who were missing.</summary>
    void Crown(IEnumerable<int> members)
    {
        var all = members.ToHashSet();
        foreach (var view in shown)
            if (all.Contains(view.dataIndex) && Summons.IsOwnedDict.GetValueOrDefault(view.dataIndex)) view.Crown();
    }

    void OnNews()
    {
        // The altar is checked as well because CountSets doesn't touch bestFile, which may still
        // hold the value of an earlier summon of knights.
        if (summoned.FirstOrDefault()?.Altar != SummonTab.Character || bestFile == 0) return;
        K75ModelManager.Instant.mSecretFile.CurViewType = bestFile;
        Close();
        PopupManager.Instant.RequestOpenPopUpUI(UI_TYPE.UI_EVENT_COLLECT_CHARACTER_POPUP);
    }
}
