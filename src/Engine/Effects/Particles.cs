namespace Hourgate.Engine;

/// <summary>
/// Plays an effect at its node, anew each time it is shown. Opacity and colour tint the whole of it; sorting
/// order and depth place it like any widget.
/// </summary>
[MainSetting(nameof(Effect))]
public sealed class Particles : UIWidget
{
    string? effect, recipe;
    ParticleLayer[] layers = [];

    /// <summary>The name of a file in content/effects, without its ending.</summary>
    [Names("effect")]
    public string? Effect
    {
        get => effect;
        set
        {
            if (effect == value) return;
            effect = value;
            Take(Host.Effects.Find(value));
        }
    }

    /// <summary>An effect written in place, in the words of the files: "sprite spark; rate 20; life 0.5..1".</summary>
    public string? Recipe
    {
        get => recipe;
        set
        {
            if (recipe == value) return;
            recipe = value;
            Take(string.IsNullOrEmpty(value) ? null : new EffectReader(Node.Path, Host).Read(value));
        }
    }

    /// <summary>How fast its time runs. At 0 it stands still, and what flies free of the node is hidden.</summary>
    public float Speed { get; set; } = 1;

    public bool PlayOnShow { get; set; } = true;

    /// <summary>Whether anything is in the air or still to come.</summary>
    public bool IsActive
    {
        get
        {
            foreach (var layer in layers)
                if (layer.IsActive) return true;
            return false;
        }
    }

    /// <summary>How many particles are in the air.</summary>
    public int Count => layers.Sum(layer => layer.Count);

    /// <summary>Starts anew, with an empty sky.</summary>
    public void Play()
    {
        foreach (var layer in layers) layer.Start(OnGround);
    }

    /// <summary>Lets no more out; those in the air live to their end.</summary>
    public void Stop()
    {
        foreach (var layer in layers) layer.Stop();
    }

    /// <summary>Stops, and takes those in the air away at once.</summary>
    public void Clear()
    {
        foreach (var layer in layers) layer.Clear();
    }

    /// <summary>They take no room from what stands beside them.</summary>
    public override Vec2? NaturalSize => Vec2.Zero;

    // Particles fly where they like, so the box is unknown.
    protected internal override Box Extent => default;

    protected override void OnEnabled()
    {
        if (PlayOnShow) Play();
    }

    protected override void OnDisabled() => Clear();

    protected override void OnLateFrame()
    {
        if (!IsActive || Speed <= 0) return;
        var at = OnGround;
        foreach (var layer in layers)
            if (layer.IsActive) layer.Advance(Host.Clock.Delta * Speed, at);
    }

    protected internal override void Draw(DrawList list, in Look look)
    {
        if (look.Alpha <= 0) return;
        foreach (var layer in layers)
            if (Speed > 0 || !layer.Authored.World) layer.Draw(list, layer.Authored.World ? look with { At = Ground.Under(Node) } : look, Colour);
    }

    Affine OnGround => Ground.Under(Node).Inverse() * Node.WorldPlacement;

    void Take(Effect? next)
    {
        layers = next == null ? [] : next.Layers.Select(layer => new ParticleLayer(layer, Host)).ToArray();
        if (IsRunning && PlayOnShow) Play();
    }
}
