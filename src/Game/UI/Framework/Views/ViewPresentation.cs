using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What a panel looks like: its widgets, and how it fills them. An <see cref="AnimatedController{TView}"/> moves it in and out.</summary>
public abstract class ViewPresentation : Component
{
    // Bound by name from the layout.
    public UIButton? ExitButton;

    public bool IsActive { get; private set; }

    public void Show()
    {
        IsActive = true;
        Node.SetActive(true);
        InitData();
    }

    public void Hide()
    {
        IsActive = false;
        ResetData();
        Node.SetActive(false);
    }

    protected virtual void InitData() { }
    protected virtual void ResetData() { }
}

/// <summary>Covers the whole screen.</summary>
public class FSPopupVP : ViewPresentation;

/// <summary>A window over a dark ground.</summary>
public class ScalePopupVP : ViewPresentation
{
    public TweenAlpha? BlackBGFadeAnimation;
    public TweenScale? ScaleAnimation;
}

/// <summary>Comes from beyond the edge of the screen.</summary>
public class MenuVP : ViewPresentation
{
    public TweenPosition? PositionAnimation;
}

/// <summary>Comes from beyond the edge of the screen, over a dark ground.</summary>
public class PopupVP : MenuVP
{
    public TweenAlpha? BlackBGFadeAnimation;

    /// <summary>Where it waits out of sight: where the layout lets its tween begin.</summary>
    public Vec3 FromPos { get; private set; }

    protected override void OnCreated() => FromPos = PositionAnimation?.From ?? default;
}
