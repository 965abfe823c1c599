using Microsoft.Xna.Framework.Audio;

namespace Hourgate.Engine;

/// <summary>A sound that can be played. Without a sound device it only knows its length.</summary>
public sealed class Clip : IDisposable
{
    readonly SoundEffect? sound;

    // Instances belong to their sound for good. Kept for the next play, so that a long battle makes no garbage.
    readonly Stack<SoundEffectInstance> idle = new();

    internal Clip(string name, in WaveFile wave, Stream file, bool audible)
    {
        Name = name;
        Length = wave.Length;
        if (audible && wave.Size > 0) sound = new(wave.Samples(file), wave.Rate, (AudioChannels)wave.Channels);
    }

    public string Name { get; }

    /// <summary>Seconds.</summary>
    public float Length { get; }

    public bool IsDisposed { get; private set; }

    internal SoundEffectInstance? Take() =>
        sound == null || IsDisposed ? null : idle.TryPop(out var instance) ? instance : sound.CreateInstance();

    internal void Return(SoundEffectInstance instance)
    {
        instance.Stop();
        if (IsDisposed) instance.Dispose(); else idle.Push(instance);
    }

    public void Dispose()
    {
        IsDisposed = true;
        while (idle.TryPop(out var instance)) instance.Dispose();
        sound?.Dispose();
    }
}
