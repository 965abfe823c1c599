namespace Hourgate.Engine;

public sealed partial class Sounds
{
    const int PoolSize = 32;
    const double SameClipPause = 0.05;

    /// <summary>Seconds of a clip that is so short that the ear knows it again at once, and the octaves by which its pitch varies: a semitone.</summary>
    const float Short = 0.5f, Stray = 1 / 12f;

    /// <summary>Clips that sound in full at once. Among more each new one is softer, so that many together are about as loud as these.</summary>
    const float Crowd = 3;

    readonly List<(string Id, string Path)> waiting = [];
    readonly Dictionary<string, Voice> known = [];
    readonly List<Voice> pool = [];
    readonly Dictionary<Clip, double> lastPlays = [];
    float effectVolume = 1;
    int next;

    /// <summary>Switched off, they fall silent at once; all but loops, such as a wind that blows with the music.</summary>
    public bool EffectsOn
    {
        get;
        set
        {
            field = value;
            if (value) return;
            foreach (var voice in known.Values.Concat(pool))
                if (!voice.Loop) voice.Stop();
        }
    } = true;

    /// <summary>Holds for later plays; what sounds already keeps its volume.</summary>
    public float EffectVolume
    {
        get => effectVolume;
        set => effectVolume = Math.Clamp(value, 0, 1);
    }

    /// <summary>
    /// Has an effect ready under an id soon: one is loaded a frame, the last asked for first, so what the next
    /// screen needs doesn't wait for the rest.
    /// </summary>
    public void Preload(string id, string path) => waiting.Add((id, path));

    /// <summary>The voice of a loaded effect, for what needs more than <see cref="Play"/>; none until it is loaded.</summary>
    public Voice? Effect(string id) => known.GetValueOrDefault(id);

    public IReadOnlyCollection<string> Effects => known.Keys;

    /// <summary>Plays a loaded effect from its start. An unknown or not yet loaded one is silence.</summary>
    public void Play(string id, bool loop = false, float volume = 1)
    {
        if (EffectsOn && known.TryGetValue(id, out var voice)) Start(voice, loop, volume);
    }

    public void Stop(string id, float fade = 0) => Effect(id)?.Fade(0, fade, thenStop: true);

    /// <summary>
    /// Plays a clip beside whatever else sounds, up to 32 at once; then the oldest voice is cut. A clip that started
    /// a moment ago isn't started again: ten equal hits in a frame are one, not a bang. Short ones are played a bit higher,
    /// each time another bit, so that equal hits in a row don't sound like a machine. A crowd of them leaves music, and effects
    /// with an id, to be heard.
    /// </summary>
    public Voice? PlayClip(string path, bool loop = false, float volume = 1)
    {
        if (!EffectsOn || Find(path) is not { } clip) return null;
        if (lastPlays.TryGetValue(clip, out var last) && last > Now - SameClipPause) return null;
        lastPlays[clip] = Now;
        var crowd = 1 + pool.Count(static voice => voice.IsPlaying);
        var voice = FreeVoice();
        voice.Clip = clip;
        // Not with the host's chance, which must go on repeating a run.
        voice.Pitch = clip.Length < Short ? Stray * Random.Shared.NextSingle() : 0;
        Start(voice, loop, volume * MathF.Sqrt(Crowd / Math.Max(Crowd, crowd)));
        return voice;
    }

    /// <summary>
    /// Silences music and loaded effects under a film. Effects played by path, and whatever starts later, are heard.
    /// Afterwards the music comes back as it began.
    /// </summary>
    public void Mute(bool muted)
    {
        foreach (var voice in known.Values) voice.Muted = muted;
        if (music == null || music.Muted == muted) return;
        music.Muted = muted;
        if (muted) return;
        music.Volume = 0;
        music.Fade(musicVolume, MusicFade);
    }

    void Start(Voice voice, bool loop, float volume)
    {
        voice.Loop = loop;
        voice.Volume = effectVolume * volume;
        voice.Muted = false;
        voice.Play();
    }

    Voice FreeVoice()
    {
        if (pool.Count < PoolSize)
        {
            foreach (var voice in pool)
                if (!voice.IsPlaying) return voice;
            pool.Add(new(this));
            return pool[^1];
        }
        var oldest = pool[next];
        next = (next + 1) % PoolSize;
        return oldest;
    }

    void PreloadOne()
    {
        if (waiting.Count == 0) return;
        var (id, path) = waiting[^1];
        waiting.RemoveAt(waiting.Count - 1);
        if (!known.ContainsKey(id) && Find(path) is { } clip) known[id] = new(this, clip);
    }
}
