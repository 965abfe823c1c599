using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A rune in the list of those that a knight could wear. It stands on the layout piece "rune-row".</summary>
public sealed class RuneScrollItemView : UIViewBase
{
    // Bound by name from the layout piece.
    public RuneIconView? Rune;
    public UILabel? nameLabel, gradeLabel, haveAmountLabel, runeEffectLabel;
    public Node? equipedObj, needObtainRuneobj, combineRuneGuide;
    public UIButtonLayoutController? equipBtnObj;

    /// <param name="isToLookAt">Nothing can be put on him here.</param>
    public void SetData(BS_BASE_RUNE_INFO rune, K75CharacterData knight, bool isToLookAt)
    {
        var held = Models.mlKnightRuneModel.FindRuneByTableIndex(rune.Index);
        var isWorn = knight.kinghtEquipedRune.equipedRuneList.Contains(rune.Index);
        var mayWear = rune.Rank <= K75CharacterUtil.GetCurrentRuneMax(knight, knight.awakeningLv);
        Rune?.SetData(rune);
        Rune?.Lock.Show(held == null);
        Rune?.New.Show(held != null && Models.mlKnightRuneModel.IsContainNewRune(held));
        nameLabel.SetText(K75Text.Get(rune.RuneLocalIndex));
        gradeLabel.SetText(K75Text.Get("630039", rune.Rank));
        haveAmountLabel.SetText(GeneralUtils.CountString(held?.haveCount ?? 0));
        haveAmountLabel.Show(held is { haveCount: > 0 });
        runeEffectLabel.SetText(GeneralUtils.RuneEffectString(rune.SysEffectIndex, rune.SysEffectPercent));
        equipedObj.Show(isWorn);
        equipBtnObj?.SetBtnEnable(mayWear); // a tap tells why not
        equipBtnObj.Show(!isWorn && !isToLookAt && held?.haveCount > 0);
        needObtainRuneobj.Show(!isWorn && held is { haveCount: < 1 });
        combineRuneGuide.Show(mayWear && UI_PopupRuneInfo.SourceOf(rune) is { } source && UI_PopupRuneInfo.CanCombine(source));
    }
}
