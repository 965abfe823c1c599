namespace Hourgate.Engine;

public sealed partial class Sounds
{
    const float MusicFade = 0.3f;

    readonly List<Voice> oldMusic = [];
    Voice? music;
    string? musicPath, pausedId, pausedPath;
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

    /// <summary>Switching music back on resumes what played when it was switched off.</summary>
    public bool MusicOn
    {
        get => musicOn;
        set
        {
            if (value == musicOn) return;
            musicOn = value;
            if (!value)
            {
                (pausedId, pausedPath) = (Music, musicPath);
                StopMusic();
            }
            else if (pausedId != null) PlayMusic(pausedId, pausedPath!);
        }
    }

    /// <summary>
    /// Fades over to another piece. The one that plays isn't started anew, and nothing starts while music is off.
    /// </summary>
    public void PlayMusic(string id, string path, bool loop = true)
    {
        if (!musicOn || id == Music) return;
        StopMusic();
        (Music, musicPath) = (id, path);
        // Not kept among the clips: a piece takes megabytes, and only one plays.
        music = new(this, Load(path)) { Loop = loop, Volume = 0 };
        music.Play();
        music.Fade(musicVolume, MusicFade);
    }

    public void StopMusic(float fade = MusicFade)
    {
        if (music != null)
        {
            music.Fade(0, fade, thenStop: true);
            oldMusic.Add(music);
        }
        music = null;
        Music = musicPath = null;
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
