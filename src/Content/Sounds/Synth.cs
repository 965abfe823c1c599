namespace Hourgate.Content.Sounds;

/// <summary>Turns layers into samples. Chance comes from a seed, so that every build makes the same files.</summary>
sealed class Synth(int rate)
{
    /// <summary>One note of an instrument; the array is as long as the note rings.</summary>
    public float[] Note(Instrument instrument, float hertz, float length)
    {
        var samples = new float[instrument.Layers.Max(layer => Samples(layer.At) + Samples(Ringing(layer, length)))];
        for (var i = 0; i < instrument.Layers.Count; i++) Add(samples, instrument.Layers[i], hertz, length, seed: i + 1);
        return samples;
    }

    /// <summary>All layers of an effect, each at its own time and length.</summary>
    public float[] Effect(IReadOnlyList<Layer> layers)
    {
        var parts = layers.Select((layer, i) => (Start: Samples(layer.At), Samples: Effect(layer, i + 1))).ToArray();
        var samples = new float[parts.Max(part => part.Start + part.Samples.Length)];
        foreach (var (start, part) in parts)
            for (var i = 0; i < part.Length; i++) samples[start + i] += part[i];
        return samples;
    }

    float[] Effect(Layer layer, int seed)
    {
        if (layer.Instrument is { } instrument)
        {
            var note = Note(instrument, layer.Pitch.At(0, 440), layer.Length);
            for (var i = 0; i < note.Length; i++) note[i] *= layer.Volume;
            return note;
        }
        return Play(layer, 440, layer.Length, seed);
    }

    int Samples(float seconds) => (int)(seconds * rate);

    static float Ringing(Layer layer, float length) => (layer.HasLength ? layer.Length : length) + layer.Release;

    void Add(float[] into, Layer layer, float note, float length, int seed)
    {
        var wave = Play(layer, note, layer.HasLength ? layer.Length : length, seed);
        for (int i = 0, at = Samples(layer.At); i < wave.Length; i++) into[at + i] += wave[i];
    }

    float[] Play(Layer layer, float note, float length, int seed)
    {
        var wave = new float[Samples(length + layer.Release)];
        if (layer.Wave == Wave.Pluck) Pluck.Fill(wave, rate, layer.Pitch.At(0, note), layer.Decay > 0 ? layer.Decay : length, layer.Bright, seed);
        else if (layer.Wave == Wave.Noise) Noise(wave, seed);
        else
        {
            Oscillate(wave, layer, note, length, 1);
            if (layer.Chorus > 0)
            {
                Oscillate(wave, layer, note, length, 1 + layer.Chorus);
                Oscillate(wave, layer, note, length, 1 - layer.Chorus * 0.83f);
            }
        }
        if (layer.Low.IsSet) new Filter(rate).Run(wave, t => layer.Low.At(t / length, note), Filter.Kind.Low, layer.Narrow);
        if (layer.High.IsSet) new Filter(rate).Run(wave, t => layer.High.At(t / length, note), Filter.Kind.High, layer.Narrow);
        if (layer.Band.IsSet) new Filter(rate).Run(wave, t => layer.Band.At(t / length, note), Filter.Kind.Band, layer.Narrow);
        Shape(wave, layer, length);
        return wave;
    }

    void Oscillate(float[] wave, Layer layer, float note, float length, float detune)
    {
        // Each copy starts elsewhere in its wave: in step they would only be louder.
        var phase = detune == 1 ? 0 : detune * 7 % 1;
        var modulator = 0f;
        for (var i = 0; i < wave.Length; i++)
        {
            var time = i / (float)rate;
            var hertz = layer.Pitch.At(time / length, note) * detune;
            // Vibrato sets in late, as a player's does.
            if (layer.VibratoDepth > 0) hertz *= 1 + layer.VibratoDepth * Math.Min(1, time * 4) * MathF.Sin(MathF.Tau * layer.VibratoRate * time);
            var step = hertz / rate;
            wave[i] += layer.Wave switch
            {
                Wave.Sine => MathF.Sin(MathF.Tau * phase + (layer.BellDepth > 0 ? BellAt(time) * MathF.Sin(MathF.Tau * modulator) : 0)),
                Wave.Triangle => 4 * MathF.Abs(phase - 0.5f) - 1,
                Wave.Saw => 2 * phase - 1 - Corner(phase, step),
                _ => (phase < 0.5f ? 1 : -1) + Corner(phase, step) - Corner((phase + 0.5f) % 1, step),
            };
            phase = (phase + step) % 1;
            modulator = (modulator + step * layer.BellRatio) % 1;
        }

        // The strike is bright, the ringing pure.
        float BellAt(float time) => layer.BellDepth * MathF.Exp(-4 * time / (layer.Decay > 0 ? layer.Decay : length));
    }

    /// <summary>Rounds the jump of a wave over two samples; sharp, it would add tones that no instrument has.</summary>
    static float Corner(float phase, float step)
    {
        if (phase < step) return -(1 - phase / step) * (1 - phase / step);
        if (phase > 1 - step) return (1 - (1 - phase) / step) * (1 - (1 - phase) / step);
        return 0;
    }

    static void Noise(float[] wave, int seed)
    {
        var random = new Random(seed);
        for (var i = 0; i < wave.Length; i++) wave[i] = random.NextSingle() * 2 - 1;
    }

    void Shape(float[] wave, Layer layer, float length)
    {
        var decay = layer.Decay > 0 ? layer.Decay : layer.Hold > 0 ? 0.1f : length;
        // A plucked string dies away by itself.
        if (layer.Wave == Wave.Pluck) decay = float.PositiveInfinity;
        for (var i = 0; i < wave.Length; i++)
        {
            var time = i / (float)rate;
            var level = Math.Min(1, time / layer.Attack);
            level *= layer.Hold + (1 - layer.Hold) * MathF.Exp(-6.9f * Math.Max(0, time - layer.Attack) / decay);
            if (time > length)
            {
                var left = 1 - (time - length) / layer.Release;
                level *= left * left;
            }
            wave[i] *= level * layer.Volume;
        }
    }
}
