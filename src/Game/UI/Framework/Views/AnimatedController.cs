using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Shows a panel and hides it: moves it in, lets nobody close it meanwhile, and moves it out before it hides. Whoever
/// owns the panel makes one for its view.
/// </summary>
public abstract class AnimatedController<TView> where TView : ViewPresentation
{
    readonly DepthManager.ListCategory band;
    bool movingIn;

    protected AnimatedController(TView view, DepthManager.ListCategory band)
    {
        (View, this.band) = (view, band);
        view.ExitButton.OnClick(HideView);
    }

    /// <summary>From <see cref="ShowView"/> until <see cref="HideView"/>.</summary>
    public bool IsActive { get; private set; }

    public TView View { get; }

    /// <summary>Whether showing it again does nothing.</summary>
    protected bool InFocus { get; set; }

    public void ShowView()
    {
        if (!View.Exists() || InFocus) return;
        DepthManager.Instant.MoveToFront(View.Node, band);
        View.Show();
        IsActive = movingIn = InFocus = true;
        InitData();
        After(MoveInAnimation(), AfterMoveIn);
    }

    public virtual void HideView()
    {
        if (!View.Exists() || !View.IsActive || movingIn) return;
        IsActive = false;
        ResetData();
        After(MoveOutAnimation(), AfterMoveOut);
    }

    /// <summary>Lets the view's exit button go, for another controller.</summary>
    public void Unsubscribe() => View.ExitButton.OrNone()?.Clicked.Remove(HideView);

    protected virtual void InitData() { }
    protected virtual void ResetData() { }

    /// <summary>Answers the tween after which the view is there. Without one it is there at once.</summary>
    protected virtual Tween? MoveInAnimation() => null;

    /// <summary>Answers the tween after which the view is gone.</summary>
    protected virtual Tween? MoveOutAnimation() => null;

    protected virtual void AfterMoveIn() => movingIn = false;

    protected virtual void AfterMoveOut()
    {
        InFocus = false;
        View.Hide();
    }

    /// <summary>Plays one of the view's tweens, unless its layout left it out.</summary>
    protected static TKind? Play<TKind, T>(Tween<TKind, T>? tween, float seconds, T from, T to, Curve curve = Curve.Linear) where TKind : Tween<TKind, T>, new() =>
        tween.Exists() ? Tween<TKind, T>.Start(tween.Node, seconds, from, to, curve) : null;

    static void After(Tween? tween, Action then)
    {
        if (tween.Exists()) tween.Ended.Once(then);
        else then();
    }
}
