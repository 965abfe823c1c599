using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What lies above every scene and lasts through scene changes: popups, message boxes, toasts.</summary>
public sealed class GlobalUIRoot : Component
{
    // Bound by name from the layout.
    public Node? defualtUITrans; // popups of the lobby
    public Node? godUITrans; // popups of tower and raid
    public Node? objCenterAnchor; // message boxes and toasts
    public Node? objGlobalLoading; // turns while the title or the connection is busy
    public UIBlind? GuiBlind;

    readonly List<string> lasting = [];

    /// <summary>None before the game has its content.</summary>
    public static GlobalUIRoot? Instant => Host.Current.FindSingle<GlobalUIRoot>();

    /// <summary>Lets whatever has that name stay among the message boxes when the scene changes.</summary>
    public void AddDontDestroyUI(string name) => ListHelper.AddChecking(lasting, name);

    public void DeleteDontDestroyUI(string name) => lasting.Remove(name);

    /// <summary>Takes away all others, and forgets the names of those that aren't there any more.</summary>
    public void ClearCenterAnchor()
    {
        if (!objCenterAnchor.Exists()) return;
        lasting.RemoveAll(name => objCenterAnchor.Find(name) == null);
        foreach (var child in objCenterAnchor.Children.ToArray())
            if (!lasting.Contains(child.Name)) child.Destroy();
    }

    protected override void OnCreated()
    {
        Host.SetSingle(this);
        if (objGlobalLoading != null) DepthManager.Instant.MoveToFront(objGlobalLoading, DepthManager.ListCategory.Loading);
    }
}
