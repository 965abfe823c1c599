namespace Hourgate.Engine;

/// <summary>
/// Changes one property of its node over time. Layouts author tweens as components; code starts them in a line,
/// as in <c>TweenScale.Start(node, 0.3f, to, Curve.Back)</c>. A hidden node's tweens stand still.
/// </summary>
public abstract class Tween : Component
{
    // Not quite the clock's half a frame: times such as 0.35 s end just there, and rounding would decide.
    const float Tolerance = Clock.Step * 0.49f;

    float at, waited; // the part of the way done, and seconds of the delay
    bool backwards;
    long startFrame;

    /// <summary>How long one run takes; 0 ends at the next frame.</summary>
    public float Seconds { get; set; } = 1;

    /// <summary>Seconds to stand at the start before each run.</summary>
    public float Delay { get; set; }

    public Curve Curve { get; set; }

    /// <summary>An authored curve instead, such as "0 0, 0.6 1.2, 1 1".</summary>
    public KeyCurve? Keys { get; set; }

    public TweenLoop Loop { get; set; }

    /// <summary>Plays anew each time the node is shown. Otherwise showing it goes on where hiding stopped it.</summary>
    public bool PlayOnShow { get; set; }

    /// <summary>Runs on the player's time, so that pauses and slow frames don't stretch it.</summary>
    public bool RealTime { get; set; }

    /// <summary>How fast its time runs, for what keeps step with a battle; 0 holds it.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Called at the end of each run that isn't looped. Handlers may start this tween again.</summary>
    public EndHandlers Ended { get; } = new();

    /// <summary>Whether it has still some way to go, also while its node is hidden.</summary>
    public bool IsPlaying { get; private set; }

    internal bool IsListed;

    /// <summary>From the start value to the end value, after the delay.</summary>
    public void Play()
    {
        Rewind();
        Resume(back: false);
    }

    /// <summary>Puts the node at the start value and leaves it there.</summary>
    public void Rewind()
    {
        IsPlaying = false;
        (at, waited, backwards) = (0, 0, false);
        Show();
    }

    /// <summary>From wherever it is back to the start value.</summary>
    public void PlayBack() => Resume(back: true);

    /// <summary>Stops where it is, without a notice.</summary>
    public void Stop() => IsPlaying = false;

    /// <summary>Finishes the run at once. A tween that isn't playing stays as it is.</summary>
    public void JumpToEnd()
    {
        if (!IsPlaying) return;
        Finish();
    }

    /// <summary>Sets the property; 0 is the start value, 1 the end value, and curves may go beyond.</summary>
    protected abstract void Apply(float part);

    protected override void OnEnabled()
    {
        if (PlayOnShow) Play();
        else if (IsPlaying) Host.Tweens.Add(this);
    }

    internal void Advance(float seconds)
    {
        // A run starts to count at the frame after the one that started it, whichever hook did.
        if (!IsPlaying || !IsRunning || startFrame == Host.Clock.Frame || Speed <= 0) return;
        seconds *= Speed;
        if (waited < Delay - Tolerance)
        {
            waited += seconds;
            if (waited < Delay - Tolerance) return;
            seconds = Math.Max(0, waited - Delay);
        }
        var left = (backwards ? at : 1 - at) * Seconds - seconds;
        if (!(left > Tolerance) && Loop == TweenLoop.Once) // also for 0 ÷ 0 seconds
        {
            Finish();
            return;
        }
        if (Seconds > 0) at += (backwards ? -seconds : seconds) / Seconds;
        if (Loop != TweenLoop.Once) Wrap();
        Show();
    }

    void Resume(bool back)
    {
        backwards = back;
        startFrame = Host.Clock.Frame;
        IsPlaying = true;
        Enabled = true;
        if (IsRunning) Host.Tweens.Add(this);
    }

    void Wrap()
    {
        // In real time many runs may pass between two frames.
        var turns = MathF.Floor(at);
        at -= turns;
        if (Loop != TweenLoop.PingPong || turns % 2 == 0) return;
        at = 1 - at;
        backwards = !backwards;
    }

    void Finish()
    {
        IsPlaying = false;
        at = backwards ? 0 : 1;
        Show();
        Ended.Call(this);
    }

    void Show() => Apply(Keys?.At(at * Keys.End) ?? Curve.At(at));
}

public enum TweenLoop { Once, Loop, PingPong }
