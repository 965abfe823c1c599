using Hourgate.Engine;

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

    /// <summary>What may follow the pitch.</summary>
    static readonly Dictionary<string, Action<Layer, Words>> Settings = new()
    {
        ["at"] = (l, w) => l.At = w.Number(),
        ["for"] = (l, w) => (l.Length, l.HasLength) = (w.Number(), true),
        ["attack"] = (l, w) => l.Attack = w.Number(),
        ["decay"] = (l, w) => l.Decay = w.Number(),
        ["hold"] = (l, w) => l.Hold = w.Number(),
        ["release"] = (l, w) => l.Release = w.Number(),
        ["volume"] = (l, w) => l.Volume = w.Number(),
        ["vibrato"] = (l, w) => (l.VibratoRate, l.VibratoDepth) = (w.Number(), w.Number()),
        ["bell"] = (l, w) => (l.BellRatio, l.BellDepth) = (w.Number(), w.Number()),
        ["chorus"] = (l, w) => l.Chorus = w.Number(),
        ["bright"] = (l, w) => l.Bright = w.Number(),
        ["low"] = (l, w) => l.Low = Frequency(w),
        ["high"] = (l, w) => l.High = Frequency(w),
        ["band"] = (l, w) => l.Band = Frequency(w),
        ["narrow"] = (l, w) => l.Narrow = w.Number(),
    };

    public static Layer Read(Words words, IReadOnlyDictionary<string, Instrument> instruments)
    {
        var name = words.Take("a wave");
        var known = instruments.GetValueOrDefault(name);
        if (!Enum.TryParse<Wave>(name, ignoreCase: true, out var wave) && known == null)
            throw new MistakeException($"expected a wave ({string.Join(", ", Enum.GetNames<Wave>()).ToLowerInvariant()}) or an instrument, not \"{name}\"");
        var layer = new Layer { Wave = wave, Instrument = known };
        if (words.Any && Slide.TryParse(words.Peek!, out var pitch))
        {
            layer.Pitch = pitch;
            words.Take("");
        }
        while (words.Any)
        {
            var setting = words.Take("");
            if (!Settings.TryGetValue(setting, out var set)) throw new MistakeException($"expected one of {string.Join(", ", Settings.Keys)}, not \"{setting}\"");
            set(layer, words);
        }
        if (layer.Length is <= 0 or > 30 || layer.At is < 0 or > 30) throw new MistakeException("expected a time between 0 and 30 seconds");
        return layer;
    }

    static Slide Frequency(Words words)
    {
        var word = words.Take("a frequency");
        return Slide.TryParse(word, out var slide) ? slide : throw new MistakeException($"expected a frequency such as 800, A4, x2 or 4000>500, not \"{word}\"");
    }
}

/// <summary>Layers that are played at any pitch.</summary>
sealed record Instrument(string Name, List<Layer> Layers);
