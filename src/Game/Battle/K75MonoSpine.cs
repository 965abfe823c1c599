using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What battles and screens ask of the figure on the same node.</summary>
public sealed class K75MonoSpine : Component
{
    public Figure? GetSkeletonAnimation() => Node.Get<Figure>();

    public void SetSortingOrder(int sortingOrder)
    {
        if (GetSkeletonAnimation() is { } figure) figure.SortingOrder = sortingOrder;
    }
}
