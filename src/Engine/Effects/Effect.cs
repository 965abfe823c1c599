namespace Hourgate.Engine;

/// <summary>An effect as authored: layers of particles, drawn from the first to the last.</summary>
public sealed class Effect(string name, IReadOnlyList<EffectLayer> layers)
{
    public string Name { get; } = name;
    public IReadOnlyList<EffectLayer> Layers { get; } = layers;

    /// <summary>Seconds until the last of it is gone; infinite for what goes on and on.</summary>
    public float Length { get; } = layers.Select(layer => layer.Length).DefaultIfEmpty().Max();
}

/// <summary>
/// One kind of particle: where it is born, how it moves and how it looks over its life. Lengths are units,
/// angles degrees, anticlockwise from the right. <see cref="EffectReader"/> knows the words of the files.
/// </summary>
public sealed class EffectLayer
{
    /// <summary>Looks over life are looked up in steps this fine, not worked out for each particle.</summary>
    internal const int Steps = 64;

    /// <summary>More at once means a slip of the pen: nobody could tell them apart.</summary>
    internal const int MostParticles = 2000;

    public string Name = "";

    // Birth.
    public string[] Sprites = [];
    public float Rate, For = float.PositiveInfinity, Delay, Every;
    public List<(float Time, int Count)> Bursts = [];
    public bool Warm;
    public BirthShape Shape;
    public float ShapeWidth, ShapeHeight;
    public Vec2 Middle; // of the shape, seen from the node

    // Motion.
    public Span Life = new(1, 1), Speed, Turn, Spin, Tumble;
    public Heading Heading;
    public float Direction, Spread, Gravity, Drag;
    public bool World;
    public float OrbitWidth, OrbitHeight;

    // Look.
    public Span Size = new(20, 20);
    public float Stretch;
    public bool Glow;
    public Colour[][] Colours = [[Colour.White]];
    public KeyCurve? Grow, Fade;

    internal float Length => Every > 0 || Rate > 0 && float.IsInfinity(For) ? float.PositiveInfinity
        : Delay + Math.Max(Rate > 0 ? For : 0, Bursts.Select(burst => burst.Time).DefaultIfEmpty().Max()) + Life.To;

    float[]? sizes;
    Colour[]? looks;

    /// <summary>The size after each step of the life, as a part of the size at birth.</summary>
    internal float[] Sizes => sizes ??= Enumerable.Range(0, Steps).Select(i => Grow?.At(i / (Steps - 1f)) ?? 1).ToArray();

    /// <summary>For each choice of colour, what it is after each step of the life.</summary>
    internal Colour[] Looks => looks ??= (from colours in Colours from i in Enumerable.Range(0, Steps) select LookAt(colours, i / (Steps - 1f))).ToArray();

    /// <summary>How many can live at once.</summary>
    internal int Room
    {
        get
        {
            var rounds = Every > 0 ? MathF.Ceiling(Life.To / Every) + 1 : 1;
            return (int)Math.Min(MostParticles, Rate * Math.Min(Life.To, For * rounds) + Bursts.Sum(b => b.Count) * rounds + 2);
        }
    }

    /// <summary>A copy, for another effect to change.</summary>
    internal EffectLayer Copy(string name)
    {
        var copy = (EffectLayer)MemberwiseClone();
        (copy.Name, copy.Bursts, copy.sizes, copy.looks) = (name, [.. Bursts], null, null);
        return copy;
    }

    Colour LookAt(Colour[] colours, float t)
    {
        var at = t * (colours.Length - 1);
        var i = Math.Min((int)at, Math.Max(0, colours.Length - 2));
        var colour = colours.Length == 1 ? colours[0] : Colour.Lerp(colours[i], colours[i + 1], at - i);
        return colour.Fade(Fade?.At(t) ?? 1);
    }
}

/// <summary>Where particles are born around the node.</summary>
public enum BirthShape { Point, Area, Disc, Ring }

/// <summary>Which way particles set out: any way, at an angle, or from or to the middle of their shape.</summary>
public enum Heading { Any, Angle, Out, In }

/// <summary>Two bounds; each particle draws its own value between them.</summary>
public readonly record struct Span(float From, float To)
{
    public float Pick(Random chance) => From == To ? From : From + (To - From) * chance.NextSingle();
}
