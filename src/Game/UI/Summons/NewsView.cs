using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A line below something new: how many sets it completes, or how many secret files a knight opens. A tap leads to these.</summary>
public sealed class NewsView : UIViewBase
{
    // Bound by name from the layout.
    public UISprite? Icon;
    public UILabel? Text;

    int bestFile; // the most stars that one of the opened ones has

    /// <summary>Counts what the new ones complete, which the player must have by now. Answers who of them had been missing there.</summary>
    public HashSet<int> SetData(SummonTab altar, HashSet<int> fresh)
    {
        var isKnight = altar == SummonTab.Character;
        var files = isKnight ? Models.mSecretFile.FindAllTargetSecretFiles(1).FindAll(file => file.IsOpenNoticeOn && file.Table.Target_Index.Any(fresh.Contains)) : [];
        bestFile = files.Select(file => file.Table.StarNumber).DefaultIfEmpty(0).Max();
        var complete = isKnight ? files.ConvertAll(file => file.Table.Target_Index) : CompleteSets(altar, fresh);
        var text = isKnight ? "summon.files" : "summon.sets";
        Icon.SetSprite(isKnight ? "secret-file" : "set");
        Text.SetText(complete.Count > 0 ? K75Text.Get(text, complete.Count) : K75Text.Get(text + ".none"));
        Node.SetActive(true);
        return [.. complete.SelectMany(members => members).Where(fresh.Contains)];
    }

    static List<int[]> CompleteSets(SummonTab altar, HashSet<int> fresh)
    {
        var tables = K75TableUtil.Instant;
        var sets = altar == SummonTab.Equipment
            ? fresh.Select(index => tables.GetAllEquipmentByIndex(index)?.EquipmentSetData).Distinct().Select(set => set?.SetEquipmentIndexes)
            : fresh.Select(index => tables.GetAllArtifactByIndex(index)?.ArtifactSetData).Distinct().Select(set => set?.SetArtifactIndexes);
        return [.. sets.OfType<int[]>().Where(set => Array.TrueForAll(set, index => Summoned.Find(altar, index) is { IsNew: false }))];
    }

    void OnClick()
    {
        if (bestFile == 0) return;
        Models.mSecretFile.CurViewType = bestFile;
        Node.GetAbove<UI_PopupBase>()?.Close();
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_EVENT_COLLECT_CHARACTER_POPUP);
    }
}
