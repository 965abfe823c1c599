namespace Hourgate.Engine;

/// <summary>
/// Everything that is heard: one piece of music, effects known by an id and loaded beforehand, and further effects
/// by their path. Without a window or a device it keeps the same state and times, silently.
/// </summary>
public sealed partial class Sounds : IDisposable
{
    readonly Host host;
    readonly Dictionary<string, Clip?> clips = [];
    readonly List<Voice> playing = [];
    double pausedAt = -1, pausedFor;

    internal Sounds(Host host)
    {
        this.host = host;
        host.PauseChanged.Add(Pause);
    }

    /// <summary>All voices that sound now, music among them, in the order of their starts.</summary>
    public IReadOnlyList<Voice> Playing => playing;

    /// <summary>The clip at a path, loaded at its first use; none where there is none, told once.</summary>
    public Clip? Find(string path)
    {
        if (!clips.TryGetValue(path, out var clip)) clips[path] = clip = Load(path);
        return clip;
    }

    /// <summary>Real seconds, not counting pauses: sounds don't wait for slow frames.</summary>
    internal double Now => (pausedAt >= 0 ? pausedAt : host.Clock.RealSeconds) - pausedFor;

    internal void Add(Voice voice)
    {
        if (!playing.Contains(voice)) playing.Add(voice);
    }

    internal void Frame()
    {
        PreloadOne();
        FeedDevice();
        var kept = 0;
        for (var i = 0; i < playing.Count; i++)
            if (playing[i].Frame(Now)) playing[kept++] = playing[i];
        playing.RemoveRange(kept, playing.Count - kept);
        ForgetOldMusic();
    }

    /// <summary>While the game stands still everything waits, and then goes on where it was.</summary>
    void Pause(bool paused)
    {
        if (paused) pausedAt = host.Clock.RealSeconds;
        else
        {
            pausedFor += host.Clock.RealSeconds - pausedAt;
            pausedAt = -1;
        }
        foreach (var voice in playing) voice.Pause(paused);
        PauseDevice(paused);
    }

    /// <summary>Safe on any thread. What is wrong with a path is told once.</summary>
    Clip? Load(string path, float from = 0)
    {
        var wrong = "no such sound";
        try
        {
            if (host.Assets.Find(path) is { } open) return new(path, open, from, HasDevice);
        }
        catch (Exception e) when (e is not OutOfMemoryException) // a file can be broken in many ways, and no sound is worth a stop
        {
            wrong = e.Message;
        }
        host.Log.WarnOnce($"{path}: {wrong}; it stays silent");
        return null;
    }

    public void Dispose()
    {
        StopMusic(fade: 0);
        foreach (var voice in playing) voice.Stop();
        playing.Clear();
        foreach (var clip in clips.Values) clip?.Dispose();
        clips.Clear();
        ForgetOldMusic();
    }
}
