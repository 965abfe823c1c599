using System.Runtime.CompilerServices;

namespace Hourgate.Engine;

/// <summary>A tween of one kind of value; each node has one tween of a kind, added when first started.</summary>
public abstract class Tween<TKind, T> : Tween where TKind : Tween<TKind, T>, new()
{
    /// <summary>The start value.</summary>
    public T From { get; set; } = default!;

    /// <summary>The end value; a running tween heads for a new one at once.</summary>
    public T To { get; set; } = default!;

    /// <summary>What the tween changes.</summary>
    protected abstract T Value { get; set; }

    protected abstract T Mix(T from, T to, float part);

    protected sealed override void Apply(float part) => Value = Mix(From, To, part);

    /// <summary>Takes a node from where it is to a value. The tween that comes back can be given a delay or a loop.</summary>
    public static TKind Start(Node node, float seconds, T to, Curve curve = Curve.Linear)
    {
        var tween = node.GetOrAdd<TKind>();
        return Start(tween, seconds, tween.Value, to, curve);
    }

    // First in rank, or "1, 0" would mean: to 1, along the curve of number 0.
    /// <summary>Puts a node at one value now and takes it to another.</summary>
    [OverloadResolutionPriority(1)]
    public static TKind Start(Node node, float seconds, T from, T to, Curve curve = Curve.Linear) =>
        Start(node.GetOrAdd<TKind>(), seconds, from, to, curve);

    /// <summary>Plays this tween with new values and without delay; its loop and its clock stay as authored.</summary>
    public void Play(float seconds, T from, T to, Curve curve = Curve.Linear)
    {
        (Seconds, From, To, Curve, Keys, Delay) = (seconds, from, to, curve, null, 0);
        Play();
    }

    static TKind Start(TKind tween, float seconds, T from, T to, Curve curve)
    {
        (tween.Loop, tween.RealTime) = (TweenLoop.Once, false);
        tween.Ended.DropOnce(); // they awaited the end of a run that never came
        tween.Play(seconds, from, to, curve);
        return tween;
    }
}

public sealed class TweenPosition : Tween<TweenPosition, Vec3>
{
    protected override Vec3 Value { get => Node.Position; set => Node.Position = value; }
    protected override Vec3 Mix(Vec3 from, Vec3 to, float part) => from + (to - from) * part;
}

public sealed class TweenScale : Tween<TweenScale, Vec3>
{
    public TweenScale() => From = To = Vec3.One;
    protected override Vec3 Value { get => Node.Scale; set => Node.Scale = value; }
    protected override Vec3 Mix(Vec3 from, Vec3 to, float part) => from + (to - from) * part;
}

/// <summary>Turns the node in the plane, in degrees; 0 to 360 is a full turn.</summary>
public sealed class TweenRotation : Tween<TweenRotation, float>
{
    protected override float Value { get => Node.Angle; set => Node.Angle = value; }
    protected override float Mix(float from, float to, float part) => from + (to - from) * part;
}

/// <summary>A tween of something that a widget on the node has.</summary>
public abstract class WidgetTween<TKind, TWidget, T> : Tween<TKind, T>
    where TKind : Tween<TKind, T>, new() where TWidget : UIWidget, new()
{
    TWidget? widget;

    protected TWidget Widget => widget.Exists() ? widget : widget = Node.GetOrAdd<TWidget>();
}

public sealed class TweenColour : WidgetTween<TweenColour, UIWidget, Colour>
{
    public TweenColour() => From = To = Colour.White;
    protected override Colour Value { get => Widget.Colour; set => Widget.Colour = value; }
    protected override Colour Mix(Colour from, Colour to, float part) => Colour.Lerp(from, to, part);
}

public sealed class TweenWidth : WidgetTween<TweenWidth, UIWidget, float>
{
    protected override float Value { get => Widget.Width; set => Widget.Width = value; }
    protected override float Mix(float from, float to, float part) => from + (to - from) * part;
}

/// <summary>The shown part of a sprite, along its direction of filling.</summary>
public sealed class TweenFill : WidgetTween<TweenFill, UISprite, float>
{
    protected override float Value { get => Widget.FillAmount; set => Widget.FillAmount = value; }
    protected override float Mix(float from, float to, float part) => from + (to - from) * part;
}

/// <summary>The amount that a progress bar shows, from 0 to 1.</summary>
public sealed class TweenProgress : Tween<TweenProgress, float>
{
    protected override float Value { get => Node.GetOrAdd<UIProgressBar>().Value; set => Node.GetOrAdd<UIProgressBar>().Value = value; }
    protected override float Mix(float from, float to, float part) => from + (to - from) * part;
}

/// <summary>Fades the node's panel, widget or figure; panels and widgets hand it on to all below them.</summary>
public sealed class TweenAlpha : Tween<TweenAlpha, float>
{
    IFadable? faded;

    public TweenAlpha() => From = To = 1;

    protected override float Value { get => Faded.Alpha; set => Faded.Alpha = value; }
    protected override float Mix(float from, float to, float part) => from + (to - from) * part;

    // A bare widget shows nothing itself, so any node can fade what is below it.
    IFadable Faded => faded is Component { IsDestroyed: false } ? faded : faded = Node.Get<UIPanel>() ?? Node.Get<IFadable>() ?? Node.Add<UIWidget>();
}
