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

    /// <summary>None before the game has its content.</summary>
    public static GlobalUIRoot? Instant => Host.Current.FindSingle<GlobalUIRoot>();

    protected override void OnCreated() => Host.SetSingle(this);
}
