using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Keeps what appears over the screens in bands: toasts above message boxes, these above popups, and the news of a closed server above all.</summary>
public sealed class DepthManager : ScriptSingleton<DepthManager>
{
    // All lie above the screens and the stacked popups, whose orders begin at 1000 and 1100. The drawing order knows no
    // number above 8191.
    public enum ListCategory { UI = 2000, Popup = 3000, Notification = 4000, Toast = 5000, Loading = 6000, Maintenance = 7000 }

    int last;

    /// <summary>Puts it above everything else in its band.</summary>
    public void MoveToFront(Node overlay, ListCategory category)
    {
        var panel = overlay.GetOrAdd<UIPanel>();
        (panel.SortingOrder, panel.Depth) = ((int)category, ++last);
    }
}
