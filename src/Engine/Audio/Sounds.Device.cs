using Microsoft.Xna.Framework.Audio;

namespace Hourgate.Engine;

public sealed partial class Sounds
{
    readonly List<(DynamicSoundEffectInstance Output, Tape Tape)> tapes = [];

    /// <summary>Whether anything can be heard.</summary>
    public bool HasDevice { get; private set; }

    /// <summary>Called before any sound is loaded. A machine without sound is no error.</summary>
    public void OpenDevice()
    {
        try
        {
            SoundEffect.Initialize();
            HasDevice = true;
        }
        catch (Exception e) when (e is NoAudioHardwareException or DllNotFoundException or TypeInitializationException)
        {
            host.Log.Warning($"no sound device, so the game is silent: {e.Message}");
        }
    }

    internal SoundEffectInstance? Start(Clip? clip, bool loop, float volume)
    {
        SoundEffectInstance? output = null;
        try
        {
            output = clip?.Take();
            if (output == null) return null;
            if (output is DynamicSoundEffectInstance inPieces) tapes.Add((inPieces, clip!.Tape(loop))); else output.IsLooped = loop;
            output.Volume = volume;
            output.Play();
            return output;
        }
        catch (InstancePlayLimitException)
        {
            // The device has fewer channels than we have voices.
            host.Log.WarnOnce("the sound device has no free channel");
            if (output != null) clip!.Return(output);
            return null;
        }
    }

    void FeedTapes()
    {
        for (var i = tapes.Count - 1; i >= 0; i--)
            if (tapes[i].Output.IsDisposed) tapes.RemoveAt(i); else tapes[i].Tape.Feed(tapes[i].Output);
    }
}
