using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// A laser or a lightning: lets the <see cref="Beam"/> on its node reach out to a mark, sweep on from there, flicker
/// and go out, all on the time of the battle.
/// </summary>
public sealed class LaserEffect : Component
{
    /// <summary>Whether the far end is at its mark at once or travels there; the last keeps the mark of its layout.</summary>
    public enum MoveType { None, Move, EffectTypeLocal }

    /// <summary>The part of its thickness that comes and goes at random, and how often; the beam's frames keep that time, too.</summary>
    const float Flicker = 0.3f, FlickerSeconds = 0.05f;

    Beam? beam;
    float thickness, passed, sinceFlicker, flicker;

    public MoveType moveType { get; set; }

    /// <summary>From the node to the mark, on the <see cref="Ground"/>. It may change while the beam burns.</summary>
    public Vec2 firstMoveDestination { get; set; }

    /// <summary>From the mark to where a sweep ends.</summary>
    public Vec2 secondMove { get; set; }

    public float startDelayTime { get; set; }
    public float firstMoveTime { get; set; }
    public float secondMoveTime { get; set; }

    /// <summary>How long it burns; 0: for as long as it is shown.</summary>
    public float Seconds { get; set; }

    /// <summary>Its thickness over these seconds, as a part of the beam's own.</summary>
    public KeyCurve? Width { get; set; }

    /// <summary>How fast the battle runs; 0 while it pauses.</summary>
    public float Speed
    {
        get => Beam.Speed;
        set => Beam.Speed = value;
    }

    /// <summary>Where its far end is after so many seconds: from the node, on the <see cref="Ground"/>.</summary>
    public Vec2 EndAfter(float seconds)
    {
        if (moveType == MoveType.None) return firstMoveDestination;
        var moving = seconds - startDelayTime;
        if (moving < firstMoveTime) return firstMoveDestination * Math.Max(0, moving / firstMoveTime);
        return secondMoveTime > 0 ? firstMoveDestination + secondMove * Math.Min(1, (moving - firstMoveTime) / secondMoveTime) : firstMoveDestination;
    }

    /// <summary>Starts anew, as showing it does.</summary>
    public void Reset()
    {
        (passed, sinceFlicker, flicker) = (0, 0, 0);
        Beam.Enabled = true;
        Show();
    }

    // A layout may set the speed before the created hook.
    Beam Beam => beam ??= Node.GetOrAdd<Beam>();

    protected override void OnCreated() => (thickness, Beam.FrameSeconds) = (Beam.Height, FlickerSeconds);

    protected override void OnEnabled() => Reset();

    protected override void OnFrame()
    {
        var delta = Host.Clock.Delta * Speed;
        (passed, sinceFlicker) = (passed + delta, sinceFlicker + delta);
        if (Seconds > 0 && passed >= Seconds) Beam.Enabled = false;
        if (!Beam.Enabled) return;
        if (sinceFlicker >= FlickerSeconds) (sinceFlicker, flicker) = (0, Flicker * Host.Random.NextSingle());
        Show();
    }

    void Show()
    {
        Beam.ToPoint = Ground.ToLocal(Node, EndAfter(passed));
        Beam.Height = thickness * (1 - flicker) * (Seconds > 0 && Width != null ? Width.At(passed / Seconds * Width.End) : 1);
    }
}
