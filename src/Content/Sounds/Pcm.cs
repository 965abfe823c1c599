/*
 * Turns float samples into a wave file's bytes, through 16-bit values.
 */
using Hourgate.Engine;

namespace Hourgate.Content;

static class Pcm
{
    public static byte[] File(int rate, int channels, float[] samples)
    {
        var whole = new short[samples.Length];
        // Clamped first, as 1.2 would overflow a short; -1 gives -32767.
        for (var i = 0; i < whole.Length; i++) whole[i] = (short)MathF.Round(Math.Clamp(samples[i], -1, 1) * short.MaxValue);
        return WaveFile.Write(rate, channels, whole);
    }
}
