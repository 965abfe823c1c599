using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Brings a counter in, leaves it there for two seconds and takes it away.</summary>
public sealed class UIPositionEffecter : Component
{
    const float Stay = 2;

    bool isComing;

    public Vec3 Start { get; set; }
    public Vec3 Middle { get; set; }
    public Vec3 End { get; set; }

    /// <summary>For both ways together.</summary>
    public float Seconds { get; set; } = 0.4f;

    /// <summary>Called again on its way in, it goes on from where it is.</summary>
    public void Play()
    {
        TweenPosition.Start(Node, Seconds / 2, isComing ? Node.Position : Start, Middle, Curve.EaseInOut).Ended.Once(Leave);
        isComing = true;
    }

    void Leave()
    {
        isComing = false;
        TweenPosition.Start(Node, Seconds / 2, Middle, End, Curve.EaseInOut).Delay = Stay;
    }
}
