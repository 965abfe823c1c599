using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Lets a number that has changed swell for a moment.</summary>
public sealed class UIScaleEffecter : Component
{
    static readonly KeyCurve thereAndBack = KeyCurve.Even(0, 1, 0);

    public float Size { get; set; } = 1.3f;
    public float Seconds { get; set; } = 0.3f;

    public void Play() => TweenScale.Start(Node, Seconds, Vec3.One, new Vec3(Size, Size, 1)).Keys = thereAndBack;
}
