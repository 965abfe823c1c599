using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What happens to a picture of a cut-in while it comes, holds or leaves, beside its move. Tables store the numbers.</summary>
public enum DirectionEffectType { None, ZoomY, ZoomX, Zoom, ScaleTop, ScaleBottom, ScaleLeft, ScaleRight, FadeInOut, Shake }

/// <summary>How a picture of a cut-in looks at a moment.</summary>
/// <param name="Place">Of its lower left corner as long as it isn't zoomed.</param>
/// <param name="Shaken">How far it is shaken off that place.</param>
public readonly record struct NoticePose(Vec2 Place, Vec2 Shaken, Vec2 Scale, float Alpha);

/// <summary>How the pictures of cut-ins move.</summary>
public static class NoticeMotion
{
    const float BlinkAlpha = 0.4f;

    /// <summary>Where each stroke of a shake goes, and comes back from.</summary>
    static readonly Vec2[] strokes = [new(1, 0.5f), new(-1, -0.5f), new(-1, 0.5f), new(1, -0.5f)];

    readonly record struct Phase(float Seconds, Vec2 From, Vec2 To, int Type, float Start, float End, float FadeStart, float FadeEnd, int Curve);

    /// <summary>None before it comes and after it has left.</summary>
    /// <param name="time">Seconds since the cut-in began.</param>
    public static NoticePose? PoseAt(this NoticePicture picture, float time)
    {
        time -= picture.OverlapDelayTime;
        if (time < 0) return null;
        Vec2 start = Vec2.One, end = Vec2.One, scale = Vec2.One;
        for (var i = 0; i < 3; i++)
        {
            var phase = PhaseOf(picture, i);
            var part = phase.Seconds > time ? time / phase.Seconds : 1;
            var type = (DirectionEffectType)phase.Type;
            if (i == 0 || phase.Seconds > 0)
            {
                // The other side of a picture zooms again as it did last.
                var (width, height) = (ZoomsWidth(type), ZoomsHeight(type));
                if (width) (start, end) = (new(phase.Start, start.Y), new(phase.End, end.Y));
                if (height) (start, end) = (new(start.X, phase.Start), new(end.X, phase.End));
                if (width || height) scale = Vec2.Lerp(start, end, part);
            }
            if (part < 1) return Pose(phase, type, i == 1, part, scale);
            time -= Math.Max(0, phase.Seconds);
        }
        return null;
    }

    /// <summary>The point of a picture that zooming leaves in its place, as a part of its size.</summary>
    public static Vec2 PivotOf(NoticePicture picture) =>
        Has(picture, DirectionEffectType.ScaleTop) ? new(0.5f, 1)
        : Has(picture, DirectionEffectType.ScaleBottom) ? new(0.5f, 0)
        : Has(picture, DirectionEffectType.ScaleLeft) ? new(0, 0.5f)
        : Has(picture, DirectionEffectType.ScaleRight) ? new(1, 0.5f)
        : new(0.5f, 0.5f);

    static NoticePose Pose(in Phase phase, DirectionEffectType type, bool holds, float part, Vec2 scale)
    {
        var curve = (Curve)phase.Curve;
        var count = Math.Max(1, MathF.Round(phase.Start));
        if (holds && type == DirectionEffectType.Shake)
        {
            var stroke = part * count * strokes.Length;
            var way = curve.At(ThereAndBack(stroke)) * (phase.End > 0 ? phase.End : 1);
            return new(phase.From, strokes[(int)stroke % strokes.Length] * way, scale, Mix(phase.FadeStart, phase.FadeEnd, part));
        }
        var alpha = holds && type == DirectionEffectType.FadeInOut
            ? Mix(1, BlinkAlpha, curve.At(ThereAndBack(part * count)))
            : Mix(phase.FadeStart, phase.FadeEnd, part);
        return new(Vec2.Lerp(phase.From, phase.To, curve.At(part)), Vec2.Zero, scale, alpha);
    }

    static Phase PhaseOf(NoticePicture p, int number) => number switch
    {
        0 => new(p.ImageAppearTime, new(p.ImageAppearX, p.ImageAppearY), new(p.ImageDelayFrontX, p.ImageDelayFrontY), p.ImageAppearType,
            p.ImageAppearTypeValueStart, p.ImageAppearTypeValueEnd, p.ImageAppearFadeStartValue, p.ImageAppearFadeEndValue, p.ImageAppearMoveType),
        1 => new(p.ImageDelayTime, new(p.ImageDelayFrontX, p.ImageDelayFrontY), new(p.ImageDelayBackX, p.ImageDelayBackY), p.ImageDelayType,
            p.ImageDelayTypeValueStart, p.ImageDelayTypeValueEnd, p.ImageDelayFadeStartValue, p.ImageDelayFadeEndValue, p.ImageDelayMoveType),
        _ => new(p.ImageLeaveTime, new(p.ImageDelayBackX, p.ImageDelayBackY), new(p.ImageLeaveX, p.ImageLeaveY), p.ImageLeaveType,
            p.ImageLeaveTypeValueStart, p.ImageLeaveTypeValueEnd, p.ImageLeaveFadeStartValue, p.ImageLeaveFadeEndValue, p.ImageLeaveMoveType),
    };

    static bool Has(NoticePicture picture, DirectionEffectType type) =>
        picture.ImageAppearType == (int)type || picture.ImageDelayType == (int)type || picture.ImageLeaveType == (int)type;

    static bool ZoomsWidth(DirectionEffectType type) =>
        type is DirectionEffectType.ZoomX or DirectionEffectType.Zoom or DirectionEffectType.ScaleLeft or DirectionEffectType.ScaleRight;

    static bool ZoomsHeight(DirectionEffectType type) =>
        type is DirectionEffectType.ZoomY or DirectionEffectType.Zoom or DirectionEffectType.ScaleTop or DirectionEffectType.ScaleBottom;

    /// <summary>From 0 to 1 and back, once for each whole number.</summary>
    static float ThereAndBack(float turns) => 1 - Math.Abs(turns % 1 * 2 - 1);

    static float Mix(float from, float to, float part) => from + (to - from) * part;
}
