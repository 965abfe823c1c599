namespace Hourgate.Content;

/// <summary>Makes the finished samples of an effect: layers, room, loudness, clean ends.</summary>
static class EffectMixer
{
    public const int Rate = 44100;

    const float CommonLoudness = -18;

    // The ear takes about this long to judge loudness; over less, a short click would come out as a bang.
    const float Window = 0.2f;

    public static float[] Mix(Effect effect)
    {
        var samples = new Synth(Rate).Effect(effect.Layers);
        if (effect.RoomVolume > 0) samples = InRoom(samples, effect);
        Loudness.Bring(samples, 1, Rate, Window, CommonLoudness + effect.Level);
        return CleanEnds(samples);
    }

    static float[] InRoom(float[] dry, Effect effect)
    {
        var room = new Room(Rate, effect.RoomSize);
        var wet = new float[dry.Length + (int)(Rate * (0.3f + 2 * effect.RoomSize))];
        for (var i = 0; i < wet.Length; i++)
        {
            var input = i < dry.Length ? dry[i] : 0;
            wet[i] = input + room.Next(input) * effect.RoomVolume;
        }
        return wet;
    }

    /// <summary>Cuts off what can't be heard any more, and ends in silence, so that no end clicks.</summary>
    static float[] CleanEnds(float[] samples)
    {
        var end = samples.Length;
        while (end > 1 && MathF.Abs(samples[end - 1]) < 0.0005f) end--;
        var fade = Math.Min(end, Rate / 100);
        for (var i = 0; i < fade; i++) samples[end - 1 - i] *= i / (float)fade;
        return samples[..end];
    }
}
