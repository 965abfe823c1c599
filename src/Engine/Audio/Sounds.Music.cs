namespace Hourgate.Engine;

public sealed partial class Sounds
{
    const float MusicFade = 0.3f;

    readonly List<Voice> oldMusic = [];
    Voice? music;
    string? musicPath;
    (string Id, string Path)? silenced; // what plays once music is switched on
    bool wasPlaying; // when it was switched off
    float musicVolume = 0.8f;
    bool musicOn = true;

    /// <summary>The id of the music that plays, or last played to its end; none after a stop.</summary>
    public string? Music { get; private set; }

    public float MusicVolume
    {
        get => musicVolume;
        set
        {
            musicVolume = Math.Clamp(value, 0, 1);
            if (music != null) music.Volume = musicVolume;
        }
    }

    /// <summary>Switching music back on resumes what played when it was switched off, else what was asked for last.</summary>
    public bool MusicOn
    {
        get => musicOn;
        set
        {
            if (value == musicOn) return;
            musicOn = value;
            if (value)
            {
                if (silenced is var (id, path)) PlayMusic(id, path);
                return;
            }
            wasPlaying = Music != null;
            silenced = wasPlaying ? (Music!, musicPath!) : null;
            StopMusic();
        }
    }

    /// <summary>
    /// Fades over to another piece. The one that plays isn't started anew, and nothing starts while music is off.
    /// </summary>
    public void PlayMusic(string id, string path, bool loop = true)
    {
        if (!musicOn && !wasPlaying) silenced = (id, path);
        if (!musicOn || id == Music) return;
        StopMusic();
        (Music, musicPath) = (id, path);
        var voice = music = new(this) { Loop = loop };
        // One that a patch brought is read as a whole: long enough to be seen in the picture.
        if (HasDevice) Task.Run(() =>
        {
            var clip = Load(path);
            host.Post(() => Begin(voice, clip));
        });
        else Begin(voice, Load(path));
    }

    public void StopMusic(float fade = MusicFade)
    {
        if (!musicOn && !wasPlaying) silenced = null;
        if (music != null)
        {
            music.Fade(0, fade, thenStop: true);
            oldMusic.Add(music);
        }
        music = null;
        Music = musicPath = null;
    }

    /// <summary>
    /// Plays a film's sound from some way in, as loud as music. Muting for films leaves it alone, and so does whoever wants no
    /// music: only with the effects off, too, is it silent.
    /// </summary>
    internal Voice? PlayFrom(string path, float seconds)
    {
        if (!musicOn && !EffectsOn || Load(path, seconds) is not { } clip) return null;
        var voice = new Voice(this, clip) { Volume = musicVolume };
        voice.Play();
        oldMusic.Add(voice);
        return voice;
    }

    void Begin(Voice voice, Clip? clip)
    {
        if (voice != music)
        {
            clip?.Dispose();
            return;
        }
        voice.Clip = clip;
        voice.Volume = 0;
        voice.Play();
        voice.Fade(musicVolume, MusicFade);
    }

    void ForgetOldMusic()
    {
        for (var i = oldMusic.Count - 1; i >= 0; i--)
        {
            if (oldMusic[i].IsPlaying) continue;
            oldMusic[i].Clip?.Dispose();
            oldMusic.RemoveAt(i);
        }
    }
}
