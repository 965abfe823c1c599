/*
 * Lets the player pick who pays one soul stone price of a promotion or an awakening. SetData
 * builds the rows and keeps the callback, the list callback fills each view, and a click on a view
 * that qualifies reports its giver and closes the popup.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Who gives his soul stones for another knight's promotion: anyone of one grade.</summary>
public sealed class UI_PopUpSelectPromotionMaterial : UI_PopupBase
{
    // Bound by name from the layout.
    public UIWrapContentController? Knights;
    public UILabel? titleSubLabel;

    List<BS_BASE_CHARACTER> charList = [], selectList = [];
    int requireSoulStone;
    Action<BS_BASE_CHARACTER>? chosen;

    /// <param name="used">They give theirs already.</param>
    /// <param name="chosen">Is told whom the player takes.</param>
    public void SetData(int grade, int requireSoulStone, List<BS_BASE_CHARACTER> used, Action<BS_BASE_CHARACTER> chosen)
    {
        (this.requireSoulStone, this.chosen) = (requireSoulStone, chosen);
        selectList = used.FindAll(row => row.Rank == grade);
        var others = K75TableUtil.Instant.LibrarySortedAllCharacters.Select(knight => knight.table!).Where(row => row.Rank == grade && !selectList.Contains(row));
        // Those already used come first, then the rest by soul stones. Knights the player lacks
        // count as -1, which puts them below owned ones with 0.
        charList = [.. selectList, .. others.OrderByDescending(row => Characters.FindHoldCharacter(row.Index)?.soulStone ?? -1)];
        titleSubLabel.SetText(K75Text.Get("1300131", grade, requireSoulStone));
        Knights?.Reset(charList.Count);
    }

    protected override void OnStartUI()
    {
        Knights?.SetOnItemUpdate<CharacterMaterialView>((view, index) =>
        {
            var row = charList[index];
            view.SetData(row, requireSoulStone);
            view.SetMarks(!Characters.IsCharacterOwned(row.Index), selectList.Contains(row));
        });
        foreach (var view in Knights!.Node.GetAllBelow<CharacterMaterialView>(hidden: true)) view.Node.Get<UIButton>().OnClick(() => HandleOnClickCharacter(view));
    }

    void HandleOnClickCharacter(CharacterMaterialView view)
    {
        // Used givers ignore the click without a word, so nobody can pay two prices of the same
        // step.
        if (view.Giver is not { } giver || selectList.Contains(giver)) return;
        // False if the knight isn't owned or has fewer stones than required.
        if (!view.IsPossiblePromotion)
        {
            QueueToast("104");
            return;
        }
        chosen?.Invoke(giver);
        Close();
    }
}
