namespace Hourgate.Content;

/// <summary>A filter whose frequency may move while it runs.</summary>
struct Filter(int rate)
{
    public enum Kind { Low, High, Band }

    float band, low;

    /// <param name="wave">Is filtered in place.</param>
    /// <param name="hertz">The frequency after some seconds.</param>
    /// <param name="kind">What passes.</param>
    /// <param name="narrow">1 is neutral; more rings at the frequency.</param>
    public void Run(Span<float> wave, Func<float, float> hertz, Kind kind, float narrow)
    {
        float g = 0, damping = 1.414f / Math.Max(0.3f, narrow);
        for (var i = 0; i < wave.Length; i++)
        {
            // The ear doesn't follow faster than this.
            if (i % 32 == 0) g = MathF.Tan(MathF.PI * Math.Clamp(hertz(i / (float)rate), 10, rate * 0.45f) / rate);
            var high = (wave[i] - (damping + g) * band - low) / (1 + g * (g + damping));
            var middle = g * high + band;
            band = g * high + middle;
            var lower = g * middle + low;
            low = g * middle + lower;
            wave[i] = kind switch { Kind.Low => lower, Kind.High => high, _ => middle * damping };
        }
    }
}
