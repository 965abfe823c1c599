using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Shows a panel that covers the whole screen, at once.</summary>
public class FSPopupController(FSPopupVP view) : AnimatedController<FSPopupVP>(view, DepthManager.ListCategory.Popup)
{
    /// <summary>It is about to hide.</summary>
    public Handlers HidingView { get; } = new();

    public override void HideView()
    {
        if (IsActive) HidingView.Call(this);
        base.HideView();
    }

    protected override void AfterMoveIn()
    {
        base.AfterMoveIn();
        InFocus = false; // shown again, it comes to the front
    }
}

/// <summary>Lets a window grow out of a point, while the game behind it gets dark.</summary>
public class ScalePopupController(ScalePopupVP view) : AnimatedController<ScalePopupVP>(view, DepthManager.ListCategory.Popup)
{
    const float Dark = 0.6f;
    static readonly Vec3 small = Vec3.One * 0.1f;

    public float AlphaFadeTime { get; set; } = 0.25f;
    public float ScaleMoveTime { get; set; } = 0.25f;

    protected override Tween? MoveInAnimation()
    {
        Play(View.BlackBGFadeAnimation, AlphaFadeTime, 0, Dark, Curve.EaseIn);
        return Play(View.ScaleAnimation, ScaleMoveTime, small, Vec3.One, Curve.BounceIn);
    }

    protected override Tween? MoveOutAnimation()
    {
        var shrinking = Play(View.ScaleAnimation, ScaleMoveTime, Vec3.One, small, Curve.EaseIn);
        return Play(View.BlackBGFadeAnimation, AlphaFadeTime, Dark, 0, Curve.EaseOut) ?? (Tween?)shrinking;
    }
}

/// <summary>Lets a panel slide in from beyond the edge, while the game behind it gets dark.</summary>
public class PopupController(PopupVP view, DepthManager.ListCategory band = DepthManager.ListCategory.Popup) : AnimatedController<PopupVP>(view, band)
{
    const float FadeTime = 0.4f;

    /// <summary>How dark.</summary>
    public float AlphaFadeValue { get; set; } = 0.4f;
    public float PositionMoveTime { get; set; } = 0.25f;

    protected override Tween? MoveInAnimation()
    {
        Play(View.BlackBGFadeAnimation, FadeTime, 0, AlphaFadeValue);
        return Play(View.PositionAnimation, PositionMoveTime, View.FromPos, default, Curve.BounceIn);
    }

    protected override Tween? MoveOutAnimation()
    {
        var leaving = SlideOut(Curve.BounceIn);
        return FadeOut() ?? (Tween?)leaving;
    }

    protected TweenPosition? SlideOut(Curve curve) => Play(View.PositionAnimation, PositionMoveTime, default, View.FromPos, curve);
    protected TweenAlpha? FadeOut() => Play(View.BlackBGFadeAnimation, FadeTime, AlphaFadeValue, 0);
}

/// <summary>Lets a menu slide in below the popups. While it leaves it may be called back.</summary>
public class MenuController : PopupController
{
    public MenuController(PopupVP view) : base(view, DepthManager.ListCategory.UI) => (AlphaFadeValue, PositionMoveTime) = (0.6f, 0.3f);

    protected override Tween? MoveOutAnimation()
    {
        InFocus = false;
        FadeOut();
        return SlideOut(Curve.EaseOut);
    }
}
