using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The runes of a set: those that the player never had are locked, and a tap tells more about each.</summary>
public sealed class RuneSetItemViews : UIViewBase
{
    // Bound by name from the layout.
    public RuneIconView[] runes = [];
    public UILabel? RuneSetNameLabel, RuneSetRankLabel;

    static K75KnightRuneModel Model => Models.mlKnightRuneModel;

    /// <param name="knight">Whose own runes get a mark.</param>
    public void SetDatas(BS_BASE_SET_RUNE_ITEM set, K75CharacterData? knight)
    {
        RuneSetNameLabel.SetText(K75Text.Get(set.SetLocalIndex));
        for (var i = 0; i < runes.Length; i++)
        {
            var rune = CRuneInfo_Manager.Instance.GetInfo(set.RunIndexList.ElementAtOrDefault(i));
            runes[i].Show(rune != null);
            if (rune == null) continue;
            runes[i].SetData(rune);
            runes[i].Lock.Show(Model.FindRuneByTableIndex(rune.Index) == null);
            runes[i].Worn.Show(knight?.kinghtEquipedRune.equipedRuneList.Contains(rune.Index) == true);
        }
        RuneSetRankLabel.SetText(K75Text.Get("630039", runes.FirstOrDefault()?.Rune?.Rank));
    }

    protected override void OnCreated()
    {
        foreach (var view in runes) view.Node.Get<UIButton>().OnClick(() => { if (view.Rune is { } rune) UI_PopupRuneInfo.Tell(rune); });
    }
}
