using Microsoft.Xna.Framework.Audio;

namespace Hourgate.Engine;

/// <summary>A sound that can be played. Without a sound device it only knows its length.</summary>
public sealed class Clip : IDisposable
{
    /// <summary>Bytes of the longest that is kept in memory.</summary>
    const int MostKept = 1 << 20;

    readonly WaveFile wave;
    readonly Func<Stream> open;
    SoundEffect? sound; // none of a long one, which plays from its file, and none before there is a device

    // Instances belong to their sound for good. Kept for the next play, so that a long battle makes no garbage.
    readonly Stack<SoundEffectInstance> idle = new();

    /// <param name="from">Seconds of it that are left out.</param>
    internal Clip(string name, Func<Stream> open, float from, bool audible)
    {
        (Name, this.open) = (name, open);
        using var file = open();
        wave = WaveFile.Read(file).From(from);
        if (audible && !IsLong && wave.Size > 0) sound = Load(file);
    }

    public string Name { get; }

    /// <summary>Seconds.</summary>
    public float Length => wave.Length;

    public bool IsDisposed { get; private set; }

    /// <summary>What plays it; a long one needs its <see cref="Tape"/>, too.</summary>
    internal SoundEffectInstance? Take()
    {
        if (IsDisposed || wave.Size == 0) return null;
        if (IsLong) return new DynamicSoundEffectInstance(wave.Rate, (AudioChannels)wave.Channels);
        if (idle.TryPop(out var instance)) return instance;
        if (sound == null)
        {
            using var file = open();
            sound = Load(file);
        }
        return sound.CreateInstance();
    }

    internal Tape Tape(bool loop) => new(open, wave, loop);

    internal void Return(SoundEffectInstance instance)
    {
        if (instance.IsDisposed) return; // the window takes those of long sounds along when it closes
        instance.Stop();
        if (IsDisposed || IsLong) instance.Dispose(); else idle.Push(instance);
    }

    public void Dispose()
    {
        IsDisposed = true;
        while (idle.TryPop(out var instance)) instance.Dispose();
        sound?.Dispose();
    }

    bool IsLong => wave.Size > MostKept;

    SoundEffect Load(Stream file) => new(wave.Samples(file), wave.Rate, (AudioChannels)wave.Channels);
}
