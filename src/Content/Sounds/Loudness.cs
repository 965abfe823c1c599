namespace Hourgate.Content;

/// <summary>
/// How loud the ear finds something, in decibels below full scale (weighted as in ITU-R BS.1770). All sounds are
/// brought to a common loudness, so that recipes need only say what is to stand out.
/// </summary>
static class Loudness
{
    /// <summary>The loudest stretch of <paramref name="seconds"/>, over all channels, which are interleaved.</summary>
    public static float Of(ReadOnlySpan<float> samples, int channels, int rate, float seconds)
    {
        var power = new float[samples.Length / channels];
        for (var channel = 0; channel < channels; channel++)
        {
            var shelf = Stage.Shelf(rate);
            var high = Stage.HighPass(rate);
            for (var i = 0; i < power.Length; i++)
            {
                var heard = high.Next(shelf.Next(samples[i * channels + channel]));
                power[i] += (float)(heard * heard);
            }
        }
        var window = (int)(seconds * rate);
        double sum = 0, most = 0;
        for (var i = 0; i < power.Length; i++)
        {
            sum += power[i] - (i >= window ? power[i - window] : 0);
            most = Math.Max(most, sum);
        }
        return -0.691f + 10 * MathF.Log10((float)(most / window) + 1e-12f);
    }

    /// <summary>Scales to a loudness; peaks that would clip are rounded off.</summary>
    public static void Bring(Span<float> samples, int channels, int rate, float seconds, float decibels)
    {
        var factor = MathF.Pow(10, (decibels - Of(samples, channels, rate, seconds)) / 20);
        foreach (ref var sample in samples) sample = Round(sample * factor);
    }

    static float Round(float value)
    {
        const float straight = 0.6f, most = 0.95f;
        var size = MathF.Abs(value);
        return size <= straight ? value : MathF.Sign(value) * (straight + (most - straight) * MathF.Tanh((size - straight) / (most - straight)));
    }

    struct Stage
    {
        double b0, b1, b2, a1, a2, x1, x2, y1, y2;

        /// <summary>The head turns high tones up.</summary>
        public static Stage Shelf(int rate)
        {
            double k = Math.Tan(Math.PI * 1681.974 / rate), q = 0.7071752, high = Math.Pow(10, 3.99984 / 20), middle = Math.Pow(high, 0.4996667);
            var a0 = 1 + k / q + k * k;
            return new()
            {
                b0 = (high + middle * k / q + k * k) / a0, b1 = 2 * (k * k - high) / a0, b2 = (high - middle * k / q + k * k) / a0,
                a1 = 2 * (k * k - 1) / a0, a2 = (1 - k / q + k * k) / a0,
            };
        }

        /// <summary>The ear hardly hears the lowest.</summary>
        public static Stage HighPass(int rate)
        {
            double k = Math.Tan(Math.PI * 38.13547 / rate), q = 0.5003270, a0 = 1 + k / q + k * k;
            return new() { b0 = 1, b1 = -2, b2 = 1, a1 = 2 * (k * k - 1) / a0, a2 = (1 - k / q + k * k) / a0 };
        }

        public double Next(double x)
        {
            var y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            (x2, x1, y2, y1) = (x1, x, y1, y);
            return y;
        }
    }
}
