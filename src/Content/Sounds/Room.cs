namespace Hourgate.Content;

/// <summary>The reverberation of a room: eight echoes of unequal length that lose their brightness, then four that scatter them.</summary>
sealed class Room
{
    // Lengths in samples at 44100 Hz, chosen to have no common measure: else the room would hum.
    static readonly int[] Echoes = [1116, 1188, 1277, 1356, 1422, 1491, 1557, 1617];
    static readonly int[] Scatter = [556, 441, 341, 225];

    readonly Loop[] echoes, scatter;

    /// <param name="rate">Samples a second.</param>
    /// <param name="size">0 for a closet, 1 for a cathedral.</param>
    /// <param name="side">Samples by which the other ear's room differs.</param>
    public Room(int rate, float size, int side = 0)
    {
        int Scaled(int length) => (int)((length + side) * (long)rate / 44100);
        echoes = [.. Echoes.Select(length => new Loop(Scaled(length), 0.7f + 0.28f * size))];
        scatter = [.. Scatter.Select(length => new Loop(Scaled(length), 0.5f))];
    }

    /// <summary>What the room answers to the next sample.</summary>
    public float Next(float input)
    {
        var sum = 0f;
        foreach (var echo in echoes) sum += echo.Echo(input);
        foreach (var one in scatter) sum = one.Scatter(sum);
        return sum * 0.1f;
    }

    sealed class Loop(int length, float back)
    {
        const float Softness = 0.35f;

        readonly float[] samples = new float[length];
        int at;
        float soft;

        public float Echo(float input)
        {
            var output = samples[at];
            soft = output + Softness * (soft - output);
            Put(input + soft * back);
            return output;
        }

        public float Scatter(float input)
        {
            var output = samples[at];
            Put(input + output * back);
            return output - input;
        }

        void Put(float value)
        {
            samples[at] = value;
            if (++at == samples.Length) at = 0;
        }
    }
}
