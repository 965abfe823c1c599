using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// A screen. It is made once, hidden, and shown again and again: <see cref="OnStartUI"/> runs before it first shows,
/// <see cref="OnEnableUI"/> each time it does, <see cref="OnDisableUI"/> each time it hides.
/// </summary>
public abstract class UI_MonoBase : Component
{
    readonly Subscriptions lasting = new(), whileShown = new();
    UIPanel? panel;
    bool isStarting;

    /// <summary>What it is registered as.</summary>
    public UI_TYPE uiType { get; internal set; }

    /// <summary>Holds the whole screen together in the drawing order.</summary>
    public UIPanel Panel => panel ??= Node.GetOrAdd<UIPanel>();

    /// <summary>
    /// What the screen listens to. It ends by itself: what <see cref="OnStartUI"/> adds when the screen is destroyed,
    /// all else as soon as it hides.
    /// </summary>
    protected Subscriptions Events => isStarting ? lasting : whileShown;

    protected virtual void OnStartUI() { }
    protected virtual void OnEnableUI() { }
    protected virtual void OnDisableUI() { }
    protected virtual void OnDestroyUI() { }

    /// <summary>Shows the screen. Its hooks have run when this returns, so whoever opens it may fill it right after.</summary>
    public void UI_Open()
    {
        Node.SetActive(true);
        StartNow();
    }

    public virtual void UI_Close() => Node.SetActive(false);

    protected override void OnStarted()
    {
        isStarting = true;
        try
        {
            OnStartUI();
        }
        finally
        {
            isStarting = false;
        }
        if (IsRunning) OnEnableUI(); // unless it has closed itself
    }

    protected sealed override void OnEnabled()
    {
        if (IsStarted) OnEnableUI();
    }

    protected sealed override void OnDisabled()
    {
        if (!IsStarted) return;
        try
        {
            OnDisableUI();
        }
        finally
        {
            whileShown.RemoveAll();
        }
    }

    protected sealed override void OnDestroyed()
    {
        lasting.RemoveAll();
        OnDestroyUI();
    }
}
