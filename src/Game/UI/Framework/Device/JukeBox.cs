using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Plays sounds and music by their ids in the sound list.</summary>
public sealed class JukeBox : MonoSingleton<JukeBox>
{
    sealed record SoundStuff(string Group, string Path);

    const string Folder = "Sound/", Wind = "ENVIROMENT_03";

    /// <summary>Music that is played in the open.</summary>
    static readonly string[] windy = ["BGM_02", "BGM_WR01_01_A"];

    readonly Dictionary<string, SoundStuff> music = [], effects = [];

    /// <summary>Reads the list, once. From then on music plays, and soon all effects of the lobby do.</summary>
    public void Load()
    {
        if (IsReady) return;
        foreach (var line in (Host.Assets.LoadText(Folder + "SoundListConfig.txt") ?? "").Split("\r\n")) Add(line.Split(['\t', ' ', '=']));
        // The last asked for is ready first: the lobby's own, then those of all scenes.
        foreach (var (id, stuff) in effects.Where(entry => entry.Value.Group != "BATTLE").OrderBy(entry => entry.Value.Group == "LOBBY"))
            Host.Sounds.Preload(id, stuff.Path);
        Ready();
    }

    /// <summary>Plays an effect that is loaded; any other is silence.</summary>
    public void Play(string id, bool loop = false, float volume = 1) => Host.Sounds.Play(id, loop, volume);

    /// <summary>Plays an effect beside itself, as battles need it, loaded or not. An empty id is silence; one that isn't in the list is told, too.</summary>
    public Voice? PlayAudioSource(string id, bool loop = false, float volume = 1) =>
        id == "" ? null : Host.Sounds.PlayClip(effects.GetValueOrDefault(id)?.Path ?? Folder + id, loop, volume);

    /// <summary>Fades over to another piece; an unknown one is silence.</summary>
    public void PlayBgm(string id, bool loop = true)
    {
        if (music.TryGetValue(id, out var stuff)) Host.Sounds.PlayMusic(id, stuff.Path, loop); else Host.Sounds.StopMusic();
        AttachEnviroment();
    }

    public void StopBgm()
    {
        Host.Sounds.StopMusic();
        AttachEnviroment();
    }

    /// <summary>The player's choice. What played before goes on, else what was asked for meanwhile.</summary>
    public void OptionBgm(bool on)
    {
        Host.Sounds.MusicOn = on;
        AttachEnviroment();
    }

    /// <summary>Silences what plays while a film has the word.</summary>
    public void MuteAll(bool on) => Host.Sounds.Mute(on);

    /// <summary>A line is a row of keys, each followed by its value, even an empty one. The first line with an id counts.</summary>
    void Add(string[] words)
    {
        var values = new Dictionary<string, string>();
        for (var i = 0; i < words.Length - 1; i++)
            if (words[i] is "id" or "type" or "group" or "name" or "bgmid") values[words[i]] = words[++i];
        if (Value("id") is not { Length: > 0 } id || music.ContainsKey(id) || effects.ContainsKey(id)) return;
        (Value("type") is "UI" or "EFFECT" or "ENVIROMENT" ? effects : music).Add(id, new(Value("group"), Folder + Value("name")));

        string Value(string key) => values.GetValueOrDefault(key, "");
    }

    /// <summary>Wind blows with some of the music, and only with that.</summary>
    void AttachEnviroment()
    {
        if (Host.Sounds.Effect(Wind) is not { } wind) return;
        if (!windy.Contains(Host.Sounds.Music)) wind.Stop();
        else if (!wind.IsPlaying)
        {
            (wind.Loop, wind.Volume, wind.Muted) = (true, Host.Sounds.MusicVolume, false);
            wind.Play();
        }
    }
}
