using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What the knights have done in a battle, the best first. It stands on the layout piece "feat-board".</summary>
public sealed class FeatBoard : UIViewBase
{
    // Bound by name from the layout piece.
    public DungeonDamageInfoView[] few = [];
    public UIWrapContentController? Many;
    public Node? Nobody;

    IReadOnlyList<KnightDamage> knights = [];
    DamagePointType decimals;

    public void SetData(IReadOnlyList<KnightDamage> knights, DamagePointType decimals = DamagePointType.Point2)
    {
        (this.knights, this.decimals) = (knights, decimals);
        var areFew = knights.Count <= few.Length;
        DungeonDamageInfoView.ShowAll(few, areFew ? knights : [], decimals);
        Many.Show(!areFew);
        Nobody.Show(knights.Count == 0);
        Many?.Reset(areFew ? 0 : knights.Count);
    }

    protected override void OnCreated() => Many?.SetOnItemUpdate<DungeonDamageInfoView>((feat, place) => feat.SetData(knights, place, decimals));
}
