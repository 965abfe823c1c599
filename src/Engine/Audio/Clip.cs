using Microsoft.Xna.Framework.Audio;

namespace Hourgate.Engine;

/// <summary>A sound that can be played. Without a sound device it only knows its length.</summary>
public sealed class Clip : IDisposable
{
    /// <summary>Bytes of the longest that is kept in memory.</summary>
    const int MostKept = 1 << 20;

    readonly SoundEffect? sound;
    readonly WaveFile wave;
    readonly Func<Stream>? open; // a long one's file

    // Instances belong to their sound for good. Kept for the next play, so that a long battle makes no garbage.
    readonly Stack<SoundEffectInstance> idle = new();

    /// <param name="from">Seconds of it that are left out.</param>
    internal Clip(string name, Func<Stream> open, float from, bool audible)
    {
        Name = name;
        using var file = open();
        wave = WaveFile.Read(file).From(from);
        if (!audible || wave.Size == 0) return;
        if (wave.Size > MostKept) this.open = open;
        else sound = new(wave.Samples(file), wave.Rate, (AudioChannels)wave.Channels);
    }

    public string Name { get; }

    /// <summary>Seconds.</summary>
    public float Length => wave.Length;

    public bool IsDisposed { get; private set; }

    /// <summary>What plays it; a long one needs its <see cref="Tape"/>, too.</summary>
    internal SoundEffectInstance? Take()
    {
        if (IsDisposed) return null;
        if (open != null) return new DynamicSoundEffectInstance(wave.Rate, (AudioChannels)wave.Channels);
        return idle.TryPop(out var instance) ? instance : sound?.CreateInstance();
    }

    internal Tape Tape(bool loop) => new(open!, wave, loop);

    internal void Return(SoundEffectInstance instance)
    {
        if (instance.IsDisposed) return; // the window takes those of long sounds along when it closes
        instance.Stop();
        if (IsDisposed || open != null) instance.Dispose(); else idle.Push(instance);
    }

    public void Dispose()
    {
        IsDisposed = true;
        while (idle.TryPop(out var instance)) instance.Dispose();
        sound?.Dispose();
    }
}
