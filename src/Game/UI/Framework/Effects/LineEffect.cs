using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Stretches the <see cref="Beam"/> on its node between two others and lets it flicker: now and then it shows another
/// of its frames, and is thicker or thinner. It knows no battle; <see cref="LaserEffect"/> keeps the time of one.
/// </summary>
public sealed class LineEffect : Component
{
    // Bound by name from the layout.
    public Node? from, to;
    public Node? target; // what the far end slides to, wherever that goes; none: the place where it stands

    Beam? beam;
    Vec3 goal;
    float thickness, passed, sinceChange, untilChange;
    int changes;

    /// <summary>How long the far end slides from the near one to its mark; 0: it stays where it is.</summary>
    public float smoothMoveTime { get; set; }

    /// <summary>Its thickness over the seconds, as a part of the beam's own. Without it each frame draws one between these two.</summary>
    public KeyCurve? widthCurve { get; set; }
    public float widthMin { get; set; } = 1;
    public float widthMax { get; set; } = 1;

    /// <summary>How long a frame shows, at random between these two.</summary>
    public float timeMin { get; set; } = 0.05f;
    public float timeMax { get; set; } = 0.05f;

    /// <summary>The frames in their order; without one they come as the strip has them.</summary>
    public int[] spriteCurve { get; set; } = [];

    /// <summary>After so many frames it goes out; 0: never. Nor does it with a <see cref="widthCurve"/>.</summary>
    public int loopFrameCount { get; set; }

    /// <summary>The thickness begins anew at the end of its curve, and no number of frames ends it.</summary>
    public bool isLoop { get; set; }

    protected override void OnCreated()
    {
        beam = Node.GetOrAdd<Beam>();
        (thickness, beam.From, beam.To) = (beam.Height, from, to);
    }

    // Not when it is created: whoever did that hasn't put it into its place yet.
    protected override void OnStarted()
    {
        if (to.Exists()) goal = to.WorldPosition;
    }

    protected override void OnEnabled()
    {
        (passed, sinceChange, changes) = (0, 0, 0);
        (beam!.Enabled, beam.Frame) = (true, 0);
        Flicker();
    }

    protected override void OnLateFrame()
    {
        if (!beam!.Enabled) return;
        var delta = Host.Clock.Delta;
        (passed, sinceChange) = (passed + delta, sinceChange + delta);
        Slide();
        if (sinceChange >= untilChange) ShowNext();
        if (widthCurve != null) beam.Height = thickness * widthCurve.At(isLoop ? passed % widthCurve.End : passed);
    }

    void Slide()
    {
        if (smoothMoveTime <= 0 || !from.Exists() || !to.Exists()) return;
        if (target.Exists()) goal = target.WorldPosition;
        to.WorldPosition = from.WorldPosition + (goal - from.WorldPosition) * Math.Min(1, passed / smoothMoveTime);
    }

    void ShowNext()
    {
        changes++;
        beam!.Frame = spriteCurve.Length > 0 ? spriteCurve[changes % spriteCurve.Length] : changes % Math.Max(1, beam.Frames);
        Flicker();
        if (widthCurve == null && !isLoop && loopFrameCount > 0 && changes >= loopFrameCount) beam.Enabled = false;
    }

    void Flicker()
    {
        (sinceChange, untilChange) = (0, Between(timeMin, timeMax));
        if (widthCurve == null) beam!.Height = thickness * Between(widthMin, widthMax);
    }

    float Between(float least, float most) => least + (most - least) * Host.Random.NextSingle();
}
