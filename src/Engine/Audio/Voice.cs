using Microsoft.Xna.Framework.Audio;

namespace Hourgate.Engine;

/// <summary>
/// Plays one clip at a time. What it plays, how loud and until when is kept here, not asked of the device, so it is
/// the same without one.
/// </summary>
public sealed class Voice
{
    readonly Sounds sounds;
    SoundEffectInstance? output;
    Clip? outputClip;
    double ends;
    double fadeStart, fadeEnd;
    float fadeFrom, fadeTo, volume = 1;
    bool fading, stopsAfterFade, muted;

    internal Voice(Sounds sounds, Clip? clip = null) => (this.sounds, Clip) = (sounds, clip);

    public Clip? Clip { get; set; }
    public bool Loop { get; set; }
    public bool IsPlaying { get; private set; }

    /// <summary>Octaves above the clip's own pitch, from the next start on. None below it: a voice ends when its clip would.</summary>
    public float Pitch { get; set; }

    /// <summary>0 to 1. Setting it ends a fade.</summary>
    public float Volume
    {
        get => volume;
        set
        {
            fading = false;
            SetVolume(value);
        }
    }

    public bool Muted
    {
        get => muted;
        set
        {
            muted = value;
            SetVolume(volume);
        }
    }

    /// <summary>Starts the clip from its beginning, cutting what still plays here. No clip plays as silence.</summary>
    public void Play()
    {
        Stop();
        IsPlaying = true;
        ends = Loop ? double.PositiveInfinity : sounds.Now + (Clip?.Length ?? 0);
        sounds.Add(this);
        Sound();
    }

    /// <summary>Lets a loop be heard that began before there was a device.</summary>
    internal void JoinIn()
    {
        if (IsPlaying && Loop && output == null) Sound();
    }

    public void Stop()
    {
        IsPlaying = fading = false;
        if (output == null) return;
        outputClip!.Return(output);
        output = null;
    }

    /// <summary>Moves the volume evenly over some seconds, and then stops if told to.</summary>
    public void Fade(float to, float seconds, bool thenStop = false)
    {
        (fadeFrom, fadeTo, stopsAfterFade) = (volume, to, thenStop);
        (fadeStart, fadeEnd) = (sounds.Now, sounds.Now + seconds);
        fading = true;
        if (seconds <= 0) Frame(fadeEnd);
    }

    /// <summary>Moves on to a time; false once it has stopped.</summary>
    internal bool Frame(double now)
    {
        if (fading)
        {
            // A hair of tolerance: sums of frame times miss the mark by rounding.
            var done = now > fadeEnd - 0.001;
            SetVolume(done ? fadeTo : fadeFrom + (fadeTo - fadeFrom) * (float)((now - fadeStart) / (fadeEnd - fadeStart)));
            fading = !done;
            if (done && stopsAfterFade) Stop();
        }
        if (IsPlaying && now >= ends) Stop();
        return IsPlaying;
    }

    internal void Pause(bool paused)
    {
        if (paused) output?.Pause(); else output?.Resume();
    }

    void Sound()
    {
        output = sounds.Start(Clip, Loop, Loudness, Pitch);
        outputClip = Clip;
    }

    float Loudness => muted ? 0 : volume;

    void SetVolume(float value)
    {
        volume = Math.Clamp(value, 0, 1);
        if (output != null) output.Volume = Loudness;
    }
}
