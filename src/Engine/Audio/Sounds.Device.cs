using Microsoft.Xna.Framework.Audio;

namespace Hourgate.Engine;

public sealed partial class Sounds
{
    /// <summary>A sound service that hasn't answered after this time is stuck. It may never answer.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);

    readonly List<(DynamicSoundEffectInstance Output, Tape Tape)> tapes = [];
    Task calls = Task.CompletedTask; // one after another: those that wait for the system's sound service
    volatile bool isOpening, hasDevice;
    bool isHeard; // loops, too, that began before

    /// <summary>Whether anything can be heard.</summary>
    public bool HasDevice => hasDevice;

    /// <summary>Called on any thread, and best waited for: what starts before its end is silent, but for loops, which join in. A machine without sound is no error.</summary>
    public void OpenDevice()
    {
        isOpening = true;
        try
        {
            SoundEffect.Initialize();
            Mixer.LeaveRoom();
            Mixer.FollowSystem();
            hasDevice = true;
        }
        catch (Exception e) when (e is NoAudioHardwareException or DllNotFoundException or TypeInitializationException)
        {
            host.Log.Warning($"no sound device, so the game is silent: {e.Message}");
        }
        isOpening = false;
    }

    /// <summary>Has the device rest for good. False if its service is stuck, and would keep whoever closes it waiting.</summary>
    internal bool EndDevice()
    {
        PauseDevice(true);
        if (!isOpening && calls.Wait(Patience)) return true;
        AppDomain.CurrentDomain.ProcessExit += static (_, _) => Mixer.LeaveProgram();
        return false;
    }

    void PauseDevice(bool paused)
    {
        if (HasDevice) calls = calls.ContinueWith(_ => Mixer.Pause(paused));
    }

    internal SoundEffectInstance? Start(Clip? clip, bool loop, float volume, float pitch)
    {
        if (!HasDevice) return null;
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
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            host.Log.WarnOnce($"{clip!.Name} has gone before there was a device to play it: {e.Message}");
            return null;
        }
    }

    void FeedDevice()
    {
        tapes.RemoveAll(static tape => tape.Output.IsDisposed);
        if (!HasDevice || !calls.IsCompleted) return; // what the library is asked meanwhile waits, too
        if (!isHeard)
        {
            isHeard = true;
            foreach (var voice in playing) voice.JoinIn();
        }
        if (Mixer.MustMove) calls = Task.Delay(1000).ContinueWith(static _ => Mixer.Reopen());
        else foreach (var (output, tape) in tapes) tape.Feed(output);
    }
}
