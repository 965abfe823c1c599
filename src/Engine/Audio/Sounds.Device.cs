using Microsoft.Xna.Framework.Audio;

namespace Hourgate.Engine;

public sealed partial class Sounds
{
    readonly List<(DynamicSoundEffectInstance Output, Tape Tape)> tapes = [];
    Task search = Task.CompletedTask; // for another device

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

    internal SoundEffectInstance? Start(Clip? clip, bool loop, float volume, float pitch)
    {
        SoundEffectInstance? output = null;
        try
        {
            output = clip?.Take();
            if (output == null) return null;
            if (output is DynamicSoundEffectInstance inPieces) tapes.Add((inPieces, clip!.Tape(loop))); else output.IsLooped = loop;
            (output.Volume, output.Pitch) = (volume, pitch);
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

    void FeedDevice()
    {
        tapes.RemoveAll(static tape => tape.Output.IsDisposed);
        if (!HasDevice || !search.IsCompleted) return; // the library's calls wait until it has looked for another
        if (Mixer.IsLost) search = Task.Delay(1000).ContinueWith(static _ => Mixer.Reopen());
        else foreach (var (output, tape) in tapes) tape.Feed(output);
    }
}
