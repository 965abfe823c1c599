namespace Hourgate.Engine;

/// <summary>How a tween spreads its way over its time. Tables store the numbers.</summary>
public enum Curve
{
    Linear,

    /// <summary>Starts slowly.</summary>
    EaseIn,

    /// <summary>Ends slowly.</summary>
    EaseOut,

    EaseInOut,

    /// <summary>Comes in like a dropped ball: fast, then bouncing to rest.</summary>
    BounceIn,

    /// <summary>Goes out the same way played backwards: bounces first, then leaves.</summary>
    BounceOut,

    /// <summary>Shoots a little past its end and returns.</summary>
    Back,
}

public static class Curves
{
    /// <summary>The part of the way done after a part of the time, both from 0 to 1.</summary>
    public static float At(this Curve curve, float t) => curve switch
    {
        Curve.EaseIn => 1 - MathF.Cos(t * MathF.PI / 2),
        Curve.EaseOut => MathF.Sin(t * MathF.PI / 2),
        Curve.EaseInOut => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Curve.BounceIn => Bounce(t),
        Curve.BounceOut => 1 - Bounce(1 - t),
        Curve.Back => 1 + (2.7f * (t - 1) + 1.7f) * (t - 1) * (t - 1),
        _ => t,
    };

    /// <summary>Four parabolas, each a quarter as high as the one before.</summary>
    static float Bounce(float t)
    {
        const float Fall = 1 / 2.75f;
        var middle = t < Fall ? 0 : t < 2 * Fall ? 1.5f * Fall : t < 2.5f * Fall ? 2.25f * Fall : 2.625f * Fall;
        var height = t < Fall ? 0 : t < 2 * Fall ? 0.75f : t < 2.5f * Fall ? 0.9375f : 0.984375f;
        return 7.5625f * (t - middle) * (t - middle) + height;
    }
}
