namespace Hourgate.Engine;

/// <summary>
/// A curve through authored keys, written as "time value, time value, …". It runs smoothly and never goes beyond
/// the keys around it; before the first and after the last key it stays level.
/// </summary>
public sealed class KeyCurve
{
    readonly float[] times, values, slopes;

    KeyCurve(float[] times, float[] values)
    {
        (this.times, this.values) = (times, values);
        slopes = new float[times.Length];
        for (var i = 0; i < times.Length; i++)
        {
            float before = Slope(i - 1), after = Slope(i);
            // The harmonic mean, and level at peaks: that is what keeps the curve between its keys.
            slopes[i] = i == 0 ? after : i == times.Length - 1 ? before : before * after <= 0 ? 0 : 2 * before * after / (before + after);
        }
    }

    /// <summary>The time of the last key.</summary>
    public float End => times[^1];

    public float At(float time)
    {
        if (!(time > times[0])) return values[0];
        if (time >= times[^1]) return values[^1];
        var i = 0;
        while (time >= times[i + 1]) i++;
        float span = times[i + 1] - times[i], t = (time - times[i]) / span, u = 1 - t;
        return u * u * ((1 + 2 * t) * values[i] + t * span * slopes[i])
            + t * t * ((1 + 2 * u) * values[i + 1] - u * span * slopes[i + 1]);
    }

    /// <summary>Values spread evenly from time 0 to 1.</summary>
    public static KeyCurve Even(params float[] values) =>
        new(Enumerable.Range(0, values.Length).Select(i => values.Length == 1 ? 0 : i / (values.Length - 1f)).ToArray(), values);

    /// <summary>None when a key isn't two numbers, or not later than the one before.</summary>
    public static KeyCurve? TryParse(string text)
    {
        var keys = text.Split(',');
        var (times, values) = (new float[keys.Length], new float[keys.Length]);
        for (var i = 0; i < keys.Length; i++)
        {
            var parts = keys[i].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (parts.Length != 2 || !Number.TryParse(parts[0], out times[i]) || !Number.TryParse(parts[1], out values[i])) return null;
            if (i > 0 && times[i] <= times[i - 1]) return null;
        }
        return new(times, values);
    }

    float Slope(int i) => i < 0 || i + 1 >= times.Length ? 0 : (values[i + 1] - values[i]) / (times[i + 1] - times[i]);
}
