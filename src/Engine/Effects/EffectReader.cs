/*
 * Turns the text of one effect into an Effect, with a layer for each heading and a property set
 * for each word below it. Read cuts the text into lines and parts, Take opens a layer or splits
 * off the first word, and Set hands the rest to the small parsers at the end. Those parsers throw
 * FormatException, which Read turns into a warning before it goes on with the next part. The last
 * entry of the layer list is the one being filled, so the order of the lines matters. The list is
 * never emptied and goes into the Effect itself, so a reader serves for one Read.
 */
using System.Globalization;

namespace Hourgate.Engine;

/// <summary>
/// Reads effects: a layer is a name with a colon, then one setting a line (or set apart by semicolons).
/// Values are numbers, ranges "2..5", looks over life "1 > 0", and choices "ff0000 | 00ff00".
/// </summary>
sealed class EffectReader(string file, Host host)
{
    /// <summary>
    /// Only the hint for an unknown word uses this list; the switch in Set decides what is read. A
    /// new setting needs an entry in both, or the hint can't offer it.
    /// </summary>
    static readonly string[] Words =
    [
        "like", "sprite", "rate", "for", "burst", "every", "delay", "warm", "area", "disc", "ring", "middle", "life", "speed", "direction", "spread",
        "gravity", "drag", "world", "orbit", "size", "grow", "stretch", "turn", "spin", "tumble", "colour", "fade", "glow",
    ];

    readonly List<EffectLayer> layers = [];
    string place = "";
    bool burstsAreShared;

    /// <summary>Everything that is sound; each fault is told with its line and left out.</summary>
    public Effect Read(string text)
    {
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            // Blank lines and comments are counted too, so the number is the one an editor shows.
            // Known uses the place as well, for a warning that doesn't throw.
            place = text.Contains('\n') ? $"{file}:{++number}" : file;
            // A "#" before a colour is no comment.
            var words = line.TrimStart().StartsWith('#') ? "" : line.Split(" # ")[0];
            foreach (var part in words.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
                try
                {
                    // A fault costs only its own part: in "rate x; size 5" the rate is reported
                    // and the size is still set.
                    Take(part);
                }
                catch (FormatException e)
                {
                    host.Log.Warning($"{place}: {e.Message}");
                }
        }
        // These checks wait for the last line, as a sprite or a rate may come anywhere in its
        // layer. They only warn; the layer stays in the effect.
        foreach (var layer in layers) Check(layer);
        return new(Path.GetFileNameWithoutExtension(file), layers);
    }

    void Check(EffectLayer layer)
    {
        if (layer.Sprites.Length == 0) host.Log.Warning($"{file}: {layer.Name}: expected a sprite");
        if (layer.Rate == 0 && layer.Bursts.Count == 0) host.Log.Warning($"{file}: {layer.Name}: expected a rate or a burst");
        // Room is capped at this limit, so being equal means reaching it: a rate of 1000 with a
        // life of 3 asks for 3002 and gets 2000.
        if (layer.Room == EffectLayer.MostParticles) host.Log.Warning($"{file}: {layer.Name}: more than {EffectLayer.MostParticles} particles at once");
    }

    void Take(string part)
    {
        // The colon has to end the part: "sparks: rate 5" is taken for an unknown setting, while
        // "sparks:; rate 5" works.
        if (part.EndsWith(':'))
        {
            layers.Add(new() { Name = part[..^1] });
            burstsAreShared = false;
            return;
        }
        // Settings before any heading get a layer of their own, so a simple effect needs no
        // heading.
        if (layers.Count == 0) layers.Add(new() { Name = "particles" });
        var cut = part.IndexOf(' ');
        var (word, value) = cut < 0 ? (part, "") : (part[..cut], part[cut..].Trim());
        Set(layers[^1], word, value);
    }

    void Set(EffectLayer layer, string word, string value)
    {
        // Where a case assigns directly, the value is read in full first, so after "disc x" the
        // former shape and width still stand. A repeated word replaces its earlier value, but
        // bursts add up.
        switch (word)
        {
            case "like": TakeOver(value); break;
            case "sprite": layer.Sprites = value.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Known).ToArray(); break;
            case "rate": layer.Rate = Positive(value); break;
            case "for": layer.For = Positive(value); break;
            case "every": layer.Every = Positive(value); break;
            case "delay": layer.Delay = Positive(value); break;
            case "burst": AddBurst(layer, Burst(value)); break;
            case "warm": layer.Warm = Flag(value); break;
            case "area": (layer.Shape, (layer.ShapeWidth, layer.ShapeHeight)) = (BirthShape.Area, Pair(value)); break;
            case "disc": (layer.Shape, layer.ShapeWidth) = (BirthShape.Disc, Positive(value)); break;
            case "ring": (layer.Shape, layer.ShapeWidth) = (BirthShape.Ring, Positive(value)); break;
            case "middle": layer.Middle = Point(value); break;
            case "life": layer.Life = Range(value, Positive); break;
            case "speed": layer.Speed = Range(value); break;
            case "direction": Direct(layer, value); break;
            case "spread": layer.Spread = Positive(value); break;
            case "gravity": layer.Gravity = Number(value); break;
            case "drag": layer.Drag = Positive(value); break;
            case "world": layer.World = Flag(value); break;
            case "orbit": (layer.OrbitWidth, layer.OrbitHeight) = Pair(value); break;
            case "size": layer.Size = Range(value); break;
            case "grow": layer.Grow = OverLife(value); break;
            case "stretch": layer.Stretch = Positive(value); break;
            case "turn": layer.Turn = Range(value); break;
            case "spin": layer.Spin = Range(value); break;
            case "tumble": layer.Tumble = Range(value); break;
            // The outer array holds the choices, the inner one the course over life: "ff0000 >
            // 00ff00 | 0000ff" gives two choices, of two colours and of one.
            case "colour": layer.Colours = value.Split('|').Select(c => c.Split('>').Select(Tint).ToArray()).ToArray(); break;
            case "fade": layer.Fade = OverLife(value); break;
            case "glow": layer.Glow = Flag(value); break;
            default: throw new FormatException($"no setting \"{word}\"{Guess.Near(word, Words)}");
        }
    }

    /// <summary>Begins as a shared layer does; the settings that follow change it.</summary>
    void TakeOver(string name)
    {
        var shared = host.Effects.Shared.FirstOrDefault(layer => layer.Name == name)
            ?? throw new FormatException($"no shared layer \"{name}\"{Guess.Near(name, host.Effects.Shared.Select(layer => layer.Name))}");
        // The copy replaces the whole layer but for its name, so settings made before "like" are
        // lost. Its arrays are still those of the shared layer; settings must replace them, not
        // change their elements.
        layers[^1] = shared.Copy(layers[^1].Name);
        burstsAreShared = true;
    }

    /// <summary>A layer's first burst of its own stands for those it took over.</summary>
    void AddBurst(EffectLayer layer, (float, int) burst)
    {
        // If the shared layer has two bursts, "burst 5" leaves just that one, and a further "burst
        // 8 at 0.3" makes two. Copy gave this layer its own list, so clearing it spares the shared
        // one.
        if (burstsAreShared) layer.Bursts.Clear();
        burstsAreShared = false;
        layer.Bursts.Add(burst);
    }

    /// <summary>Told here with its line, a missing sprite is white from then on.</summary>
    string Known(string sprite)
    {
        if (host.Sprites.Missing(sprite) is not { } mistake) return sprite;
        host.Log.Warning($"{place}: {mistake}");
        return host.Sprites.White.Name;
    }

    static void Direct(EffectLayer layer, string value)
    {
        // Without this word the heading stays at its default, or at what a shared layer brought.
        layer.Heading = value switch { "out" => Heading.Out, "in" => Heading.In, _ => Heading.Angle };
        if (layer.Heading == Heading.Angle) layer.Direction = Number(value);
    }

    static (float, int) Burst(string value)
    {
        var parts = value.Split(" at ");
        // The time comes first in the result, though the text has it last: "20 at 0.5" gives (0.5,
        // 20), and "20" alone bursts at 0. A fraction in the count is cut off.
        return (parts.Length > 1 ? Positive(parts[1]) : 0, (int)Positive(parts[0]));
    }

    static (float, float) Pair(string value)
    {
        var parts = value.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return parts.Length == 2 ? (Positive(parts[0]), Positive(parts[1])) : throw new FormatException($"expected a width and a height, not \"{value}\"");
    }

    /// <summary>
    /// Unlike a width and a height, these may be negative, as they are an offset from the node.
    /// </summary>
    static Vec2 Point(string value)
    {
        var parts = value.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return parts.Length == 2 ? new(Number(parts[0]), Number(parts[1])) : throw new FormatException($"expected two numbers, not \"{value}\"");
    }

    static Span Range(string value) => Range(value, Number);

    static Span Range(string value, Func<string, float> read)
    {
        var parts = value.Split("..");
        // A single number is both the first and the last part, so "3" gives the bounds 3 and 3.
        return parts.Length > 2 ? throw new FormatException($"expected a number or a range such as 2..5, not \"{value}\"") : new(read(parts[0]), read(parts[^1]));
    }

    static KeyCurve OverLife(string value) => KeyCurve.Even(value.Split('>').Select(Number).ToArray());

    static Colour Tint(string value) =>
        Colour.TryParse(value.Trim(), out var colour) ? colour : throw new FormatException($"\"{value.Trim()}\" is no colour: expected rrggbb or rrggbbaa");

    /// <summary>
    /// Such a word can only switch on: "warm 0" is a fault, and a flag taken over from a shared
    /// layer stays set.
    /// </summary>
    static bool Flag(string value) => value == "" ? true : throw new FormatException($"expected nothing after this word, not \"{value}\"");

    static float Positive(string value) => Number(value) is >= 0 and var number ? number : throw new FormatException($"expected no negative number, not {value}");

    /// <summary>
    /// The decimal mark is a point whatever the system's language, and spaces around the number are
    /// allowed, which "1 &gt; 0" relies on. The limit holds for both signs and also turns away
    /// "NaN" and "Infinity", so endless emission comes from leaving out "for".
    /// </summary>
    static float Number(string value)
    {
        if (!float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) throw new FormatException($"expected a number, not \"{value.Trim()}\"");
        // A billion sparks a second, by a slip of the finger, would stop the game.
        return Math.Abs(number) <= 100_000 ? number : throw new FormatException($"expected a number up to 100,000, not {value.Trim()}");
    }
}
