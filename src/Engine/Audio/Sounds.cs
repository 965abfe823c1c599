namespace Hourgate.Engine;

/// <summary>
/// Everything that is heard: one piece of music, effects known by an id and loaded beforehand, and further effects
/// by their path. Without a window or a device it keeps the same state and times, silently.
/// </summary>
public sealed partial class Sounds(Host host) : IDisposable
{
    readonly Dictionary<string, Clip?> clips = [];
    readonly List<Voice> playing = [];
    double pausedAt = -1, pausedFor;

    /// <summary>Paths that were asked for and hold no sound, or a broken one.</summary>
    public HashSet<string> Missing { get; } = [];

    /// <summary>All voices that sound now, music among them, in the order of their starts.</summary>
    public IReadOnlyList<Voice> Playing => playing;

    /// <summary>Whether the game stands still, as while it is minimised. Everything goes on where it was.</summary>
    public bool Paused
    {
        get => pausedAt >= 0;
        set
        {
            if (value == Paused) return;
            if (value) pausedAt = host.Clock.RealSeconds;
            else
            {
                pausedFor += host.Clock.RealSeconds - pausedAt;
                pausedAt = -1;
            }
            foreach (var voice in playing) voice.Pause(value);
        }
    }

    /// <summary>The clip at a path, loaded at its first use; none where there is none, told once.</summary>
    public Clip? Find(string path)
    {
        if (!clips.TryGetValue(path, out var clip)) clips[path] = clip = Load(path);
        return clip;
    }

    /// <summary>Real seconds, not counting pauses: sounds don't wait for slow frames.</summary>
    internal double Now => (Paused ? pausedAt : host.Clock.RealSeconds) - pausedFor;

    internal void Add(Voice voice)
    {
        if (!playing.Contains(voice)) playing.Add(voice);
    }

    internal void Frame()
    {
        PreloadOne();
        var kept = 0;
        for (var i = 0; i < playing.Count; i++)
            if (playing[i].Frame(Now)) playing[kept++] = playing[i];
        playing.RemoveRange(kept, playing.Count - kept);
        ForgetOldMusic();
    }

    Clip? Load(string path)
    {
        string wrong;
        try
        {
            if (host.Assets.Load(path) is { } file) return new(path, WaveFile.Read(file), HasDevice);
            wrong = "no such sound";
        }
        catch (Exception e) when (e is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            wrong = e.Message;
        }
        if (Missing.Add(path)) host.Log.Warning($"{path}: {wrong}; it stays silent");
        return null;
    }

    public void Dispose()
    {
        foreach (var voice in playing) voice.Stop();
        playing.Clear();
        foreach (var clip in clips.Values) clip?.Dispose();
        clips.Clear();
        ForgetOldMusic();
    }
}
