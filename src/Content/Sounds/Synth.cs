namespace Hourgate.Content;

/// <summary>Turns layers into samples. Chance comes from a seed, so that every build makes the same files.</summary>
sealed class Synth(int rate)
{
    // PERF: reused for every note; new arrays of this size cost more than what is reckoned into them.
    float[] note = [], layer = [];

    /// <summary>One note of an instrument, as long as it rings. It holds until the next call.</summary>
    public Span<float> Note(Instrument instrument, float hertz, float length)
    {
        var samples = Silence(ref note, instrument.Layers.Max(part => Samples(part.At) + Ringing(part, LengthOf(part))));
        for (var i = 0; i < instrument.Layers.Count; i++)
        {
            var part = instrument.Layers[i];
            Add(samples[Samples(part.At)..], Play(part, hertz, LengthOf(part), seed: i + 1), 1);
        }
        return samples;

        float LengthOf(Layer part) => part.HasLength ? part.Length : length;
    }

    /// <summary>All layers of an effect, each at its own time and length.</summary>
    public float[] Effect(IReadOnlyList<Layer> layers)
    {
        float[] samples = [];
        for (var i = 0; i < layers.Count; i++)
        {
            var (part, start) = (layers[i], Samples(layers[i].At));
            var sound = part.Instrument == null ? Play(part, 440, part.Length, seed: i + 1) : Note(part.Instrument, part.Pitch.At(0, 440), part.Length);
            if (start + sound.Length > samples.Length) Array.Resize(ref samples, start + sound.Length);
            // A plain wave has its volume in it already.
            Add(samples.AsSpan(start), sound, part.Instrument == null ? 1 : part.Volume);
        }
        return samples;
    }

    static void Add(Span<float> into, ReadOnlySpan<float> sound, float volume)
    {
        for (var i = 0; i < sound.Length; i++) into[i] += sound[i] * volume;
    }

    static Span<float> Silence(ref float[] buffer, int length)
    {
        if (buffer.Length < length) buffer = new float[length];
        var part = buffer.AsSpan(0, length);
        part.Clear();
        return part;
    }

    int Samples(float seconds) => (int)(seconds * rate);

    int Ringing(Layer part, float length) => Samples(length + part.Release);

    Span<float> Play(Layer layer, float note, float length, int seed)
    {
        var wave = Silence(ref this.layer, Ringing(layer, length));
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

    void Oscillate(Span<float> wave, Layer layer, float note, float length, float detune)
    {
        // Each copy starts elsewhere in its wave: in step they would only be louder.
        var phase = detune == 1 ? 0 : detune * 7 % 1;
        float modulator = 0, step = 0, strike = 0;
        for (var i = 0; i < wave.Length; i++)
        {
            // PERF: the ear doesn't follow faster changes of pitch than a thousand a second.
            if (i % 32 == 0)
            {
                var time = i / (float)rate;
                step = layer.Pitch.At(time / length, note) * detune / rate;
                // Vibrato sets in late, as a player's does.
                if (layer.VibratoDepth > 0) step *= 1 + layer.VibratoDepth * Math.Min(1, time * 4) * MathF.Sin(MathF.Tau * layer.VibratoRate * time);
                if (layer.BellDepth > 0) strike = BellAt(time);
            }
            wave[i] += layer.Wave switch
            {
                Wave.Sine => MathF.Sin(MathF.Tau * phase + (strike > 0 ? strike * MathF.Sin(MathF.Tau * modulator) : 0)),
                Wave.Triangle => 4 * MathF.Abs(phase - 0.5f) - 1,
                Wave.Saw => 2 * phase - 1 - Corner(phase, step),
                _ => (phase < 0.5f ? 1 : -1) + Corner(phase, step) - Corner(phase < 0.5f ? phase + 0.5f : phase - 0.5f, step),
            };
            phase += step;
            if (phase >= 1) phase -= 1;
            modulator += step * layer.BellRatio;
            if (modulator >= 1) modulator -= MathF.Floor(modulator);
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

    static void Noise(Span<float> wave, int seed)
    {
        var random = new Random(seed);
        for (var i = 0; i < wave.Length; i++) wave[i] = random.NextSingle() * 2 - 1;
    }

    void Shape(Span<float> wave, Layer layer, float length)
    {
        // A plucked string dies away by itself; a thousandth of the loudness is silence.
        var decay = layer.Decay > 0 ? layer.Decay : layer.Hold > 0 ? 0.1f : length;
        var loss = layer.Wave == Wave.Pluck ? 1 : MathF.Pow(0.001f, 1 / (decay * rate));
        int attack = Math.Max(1, Samples(layer.Attack)), end = Samples(length);
        float above = 1, release = Math.Max(1, wave.Length - end);
        for (var i = 0; i < wave.Length; i++)
        {
            var level = layer.Volume * (layer.Hold + (1 - layer.Hold) * above);
            if (i < attack) level *= i / (float)attack;
            else above *= loss;
            if (i > end) level *= (1 - (i - end) / release) * (1 - (i - end) / release);
            wave[i] *= level;
        }
    }
}
