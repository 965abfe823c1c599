using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>A cell of the lists in Lists.prefab.</summary>
sealed class ShotKnight : UIViewBase
{
    public UISprite? Icon;
}

static class ListShots
{
    /// <summary>Rows of four at the list's end, a list that waits for its entries, and one without any.</summary>
    [Shot("lists", After = 1)]
    static void Lists(Host host)
    {
        host.Layouts.AddComponents(typeof(ShotKnight).Assembly);
        var root = LayoutShots.Draft(host, "Lists");
        foreach (var list in root.GetAllBelow<UIWrapContentController>()) list.SetOnItemUpdate<ShotKnight>((knight, index) => knight.Icon.SetSprite($"face-knight-{index + 1:00}"));
        root.Find<UIWrapContentController>("Knights")!.Reset(58);
        root.Find<UIWrapContentController>("Knights")!.ResetPositionImmediaely(57);
        root.Find<UIWrapContentController>("Waiting")!.ShowLoading();
        root.Find<UIWrapContentController>("Empty")!.Reset(0);
    }
}
