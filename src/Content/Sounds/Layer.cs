namespace Hourgate.Content;

enum Wave { Sine, Triangle, Saw, Square, Noise, Pluck }

/// <summary>One line of a sound or an instrument: a wave with its loudness, pitch and filters over time.</summary>
sealed class Layer
{
    public Wave Wave { get; private init; }

    /// <summary>The instrument that plays instead of a plain wave, in effects.</summary>
    public Instrument? Instrument { get; private init; }

    public Slide Pitch { get; private set; } = new(1, 1, Relative: true);

    // Seconds. The decay leads down to the hold level; without either, the sound dies away over its length.
    public float At { get; private set; }
    public float Length { get; private set; } = 0.1f;

    /// <summary>Whether a layer of an instrument rings for its own time, however long the note: drums do.</summary>
    public bool HasLength { get; private set; }

    public float Attack { get; private set; } = 0.002f;
    public float Decay { get; private set; }
    public float Hold { get; private set; }
    public float Release { get; private set; } = 0.01f;

    public float Volume { get; private set; } = 1;
    public float VibratoRate { get; private set; }
    public float VibratoDepth { get; private set; }
    public float BellRatio { get; private set; }
    public float BellDepth { get; private set; }
    public float Chorus { get; private set; }
    public float Bright { get; private set; } = 0.5f;
    public Slide Low { get; private set; }
    public Slide High { get; private set; }
    public Slide Band { get; private set; }
    public float Narrow { get; private set; } = 1;

    /// <summary>The words that may follow, with the number of values that each takes.</summary>
    static readonly Dictionary<string, (int Values, Action<Layer, Line, int> Set)> Words = new()
    {
        ["at"] = (1, (l, w, i) => l.At = w.Value(i)),
        ["for"] = (1, (l, w, i) => (l.Length, l.HasLength) = (w.Value(i), true)),
        ["attack"] = (1, (l, w, i) => l.Attack = w.Value(i)),
        ["decay"] = (1, (l, w, i) => l.Decay = w.Value(i)),
        ["hold"] = (1, (l, w, i) => l.Hold = w.Value(i)),
        ["release"] = (1, (l, w, i) => l.Release = w.Value(i)),
        ["volume"] = (1, (l, w, i) => l.Volume = w.Value(i)),
        ["vibrato"] = (2, (l, w, i) => (l.VibratoRate, l.VibratoDepth) = (w.Value(i), w.Value(i + 1))),
        ["bell"] = (2, (l, w, i) => (l.BellRatio, l.BellDepth) = (w.Value(i), w.Value(i + 1))),
        ["chorus"] = (1, (l, w, i) => l.Chorus = w.Value(i)),
        ["bright"] = (1, (l, w, i) => l.Bright = w.Value(i)),
        ["low"] = (1, (l, w, i) => l.Low = Frequency(w, i)),
        ["high"] = (1, (l, w, i) => l.High = Frequency(w, i)),
        ["band"] = (1, (l, w, i) => l.Band = Frequency(w, i)),
        ["narrow"] = (1, (l, w, i) => l.Narrow = w.Value(i)),
    };

    public static Layer Parse(Line line, IReadOnlyDictionary<string, Instrument> instruments)
    {
        var known = instruments.GetValueOrDefault(line.First);
        if (!Enum.TryParse<Wave>(line.First, ignoreCase: true, out var wave) && known == null)
            throw new MistakeException($"expected a wave ({string.Join(", ", Enum.GetNames<Wave>()).ToLowerInvariant()}) or an instrument, found \"{line.First}\"");
        var layer = new Layer { Wave = wave, Instrument = known };
        var at = 1;
        if (at < line.Words.Length && Slide.TryParse(line.Words[at], out var pitch))
        {
            layer.Pitch = pitch;
            at++;
        }
        while (at < line.Words.Length)
        {
            if (!Words.TryGetValue(line.Words[at], out var word))
                throw new MistakeException($"expected one of {string.Join(", ", Words.Keys)}, found \"{line.Words[at]}\"");
            word.Set(layer, line, at + 1);
            at += 1 + word.Values;
        }
        if (layer.Length is <= 0 or > 30 || layer.At is < 0 or > 30) throw new MistakeException("expected a time between 0 and 30 seconds");
        return layer;
    }

    static Slide Frequency(Line line, int at) =>
        Slide.TryParse(line.Word(at, "a frequency"), out var slide) ? slide
            : throw new MistakeException($"expected a frequency such as 800, A4, x2 or 4000>500, found \"{line.Words[at]}\"");
}

/// <summary>Layers that are played at any pitch.</summary>
sealed record Instrument(string Name, List<Layer> Layers);
