namespace Hourgate.Content;

/// <summary>
/// A plucked string: a burst of noise that runs round a loop as long as one wave, losing its brightness on the way.
/// </summary>
static class Pluck
{
    /// <param name="decay">Seconds until it can't be heard.</param>
    /// <param name="bright">0 for a thumb near the middle, 1 for a nail near the bridge.</param>
    public static void Fill(Span<float> wave, int rate, float hertz, float decay, float bright, int seed)
    {
        var period = rate / hertz;
        var soften = 0.5f - 0.45f * bright;
        // The softening holds the wave back by that part of a sample; an all-pass makes up for the rest.
        var length = (int)(period - soften - 0.1f);
        var rest = period - soften - length;
        var tune = (1 - rest) / (1 + rest);
        var loss = MathF.Pow(10, -3 * period / (rate * decay));
        var loop = Burst(length, bright, seed);
        float before = 0, tunedIn = 0, tunedOut = 0;
        for (int i = 0, at = 0; i < wave.Length; i++, at = at + 1 == length ? 0 : at + 1)
        {
            var value = loop[at];
            wave[i] = value;
            var soft = loss * ((1 - soften) * value + soften * before);
            before = value;
            tunedOut = tune * (soft - tunedOut) + tunedIn;
            tunedIn = soft;
            loop[at] = tunedOut;
        }
    }

    static float[] Burst(int length, float bright, int seed)
    {
        var random = new Random(seed);
        var burst = new float[length];
        var last = 0f;
        for (var i = 0; i < length; i++) burst[i] = last += (0.15f + 0.85f * bright) * (random.NextSingle() * 2 - 1 - last);
        // Plucked at a fifth of its length, a string lacks every fifth overtone, and sounds rounder.
        var plucked = new float[length];
        var mean = burst.Average();
        for (var i = 0; i < length; i++) plucked[i] = burst[i] - mean - 0.9f * (burst[(i + length - length / 5) % length] - mean);
        var peak = plucked.Max(MathF.Abs);
        for (var i = 0; i < length; i++) plucked[i] /= peak;
        return plucked;
    }
}
