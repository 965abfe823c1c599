using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The library's page of runes: all sets, the finest first.</summary>
public sealed class RuneLibrary : UITabMenuMonoBase
{
    // Bound by name from the layout.
    public UIWrapContentController? List;
    public UILabel? TotalOwnedLabel;

    List<BS_BASE_SET_RUNE_ITEM> runeSetList = [];

    protected override void OnStartUI() => List?.SetOnItemUpdate<RuneSetItemViews>((row, index) => row.SetDatas(runeSetList[index], knight: null));

    protected override void OnEnableUI()
    {
        runeSetList = [.. CSetRuneItem_Manager.Instance.GetInfoList().OrderByDescending(set => set.Index)];
        List?.Reset(runeSetList.Count);
        TotalOwnedLabel.SetText(K75Text.Get("174308", Models.mlKnightRuneModel.HaveRuneCount, CRuneInfo_Manager.Instance.GetInfoList().Count));
    }
}
