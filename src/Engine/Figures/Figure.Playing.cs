namespace Hourgate.Engine;

/// <summary>One animation at a time, and what it tells the game.</summary>
public sealed partial class Figure
{
    Playhead main, standIn;
    float timeScale = 1, mixed, mixLength, phase;
    int plays;

    /// <summary>An animation began; its name.</summary>
    public Handlers<string> Started { get; } = new();

    /// <summary>An animation reached its end, a loop each time round; its name.</summary>
    public Handlers<string> Completed { get; } = new();

    /// <summary>A key moment of the animation, such as the landing of a blow; its name in lower case.</summary>
    public Handlers<string> KeyEvent { get; } = new();

    /// <summary>The speed of everything this figure plays; 0 holds it still.</summary>
    public float TimeScale
    {
        get => timeScale;
        // Rates may come out as 0 ÷ 0, or so high that a loop would have to be told without end.
        set => timeScale = float.IsFinite(value) ? Math.Clamp(value, 0, 1000) : 1;
    }

    /// <summary>The animation that is seen. Setting it plays a loop.</summary>
    public string Animation
    {
        get => main.Name;
        set => Play(value, true);
    }

    /// <summary>
    /// How fast the present animation walks at normal speed, in the node's units a second; 0 for what flies, glides or
    /// stays. Whoever moves the node plays it so much faster or slower that the feet keep step with the ground.
    /// </summary>
    public float WalkingSpeed => data != null && main.Animation is { Way: not 0 } walk ? Math.Abs(walk.Way) / walk.Length * data.Build.Y : 0;

    public bool HasAnimation(string animation) => data == null || data.Rig.Find(animation) != null;

    /// <summary>Seconds that an animation lasts at normal speed; 0 for one that the figure lacks. A missing figure has them all.</summary>
    public float LengthOf(string animation) => (data == null ? FigureAnimation.StandIn : data.Rig.Find(animation))?.Length ?? 0;

    /// <summary>
    /// Plays an animation from its start, blending out of the present pose for some seconds. If the figure lacks
    /// it, the present one goes on, and a play without loop still tells a key event and its end.
    /// </summary>
    public void Play(string animation, bool loop, float mix = 0.1f)
    {
        plays++;
        standIn.Stop();
        var found = data?.Rig.Find(animation);
        if (found == null && data != null)
        {
            Host.Log.WarnOnce($"figure \"{data.Name}\" has no animation \"{animation}\"");
            if (main.Animation == null && animation != "idle") Play("idle", true, 0);
            if (!loop) standIn.Start(FigureAnimation.StandIn, animation, false);
            return;
        }
        if (mix > 0 && pose != null && main.Animation != null) Posed().Keep();
        else mix = 0;
        (mixed, mixLength) = (0, mix);
        main.Start(found ?? FigureAnimation.StandIn, animation, loop);
        // A party that breathes or marches in step looks like one figure copied. Only the picture is shifted, and
        // only where no key event has to fit it.
        phase = loop && found is { Events.Length: 0 } ? Host.Figures.NextPhase() * found.Length : 0;
        isPosed = false;
        Started.Call(this, animation);
    }

    /// <summary>Plays the present animation from its first frame.</summary>
    public void Restart() => Play(main.Name, main.Loops, 0);

    void Advance(float seconds)
    {
        if (seconds <= 0) return;
        isPosed = false;
        mixed += seconds;
        if (Tell(ref main, seconds)) Tell(ref standIn, seconds);
    }

    /// <summary>False when a listener started another animation: what was left of the old one is void.</summary>
    bool Tell(ref Playhead head, float seconds)
    {
        var now = plays;
        while (head.Next(ref seconds, out var keyEvent))
        {
            if (keyEvent != null) KeyEvent.Call(this, keyEvent);
            else Completed.Call(this, head.Name);
            if (plays != now || !IsRunning) return false;
        }
        return true;
    }
}
