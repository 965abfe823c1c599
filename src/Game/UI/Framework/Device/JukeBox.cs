namespace Hourgate.Game;

/// <summary>Plays sounds and music by their ids in the sound list.</summary>
public sealed class JukeBox : MonoSingleton<JukeBox>
{
    const string Folder = "Sound/";

    readonly Dictionary<string, string> music = [], effects = [];

    /// <summary>Reads the list, once. From then on music plays, and a few frames later all effects of the lobby do.</summary>
    public void Load()
    {
        if (IsReady) return;
        foreach (var line in (Host.Assets.LoadText(Folder + "SoundListConfig.txt") ?? "").Split("\r\n"))
        {
            var (id, path) = (Field("id"), Folder + Field("name"));
            if (id == "") continue;
            if (Field("type") == "BGM") music.TryAdd(id, path);
            else if (effects.TryAdd(id, path) && Field("group") != "BATTLE") Host.Sounds.Preload(id, path);

            string Field(string name) => Array.Find(line.Split('\t'), field => field.StartsWith(name + "=", StringComparison.Ordinal))?[(name.Length + 1)..] ?? "";
        }
        Ready();
    }

    public void Play(string id, bool loop = false) => Host.Sounds.Play(id, loop);

    /// <summary>Plays an effect beside itself, as battles need it, loaded or not. Without such an id, or with an empty one, silence.</summary>
    public void PlayAudioSource(string id, float volume = 1)
    {
        if (effects.TryGetValue(id, out var path)) Host.Sounds.PlayClip(path, volume: volume);
    }

    /// <summary>Fades over to another piece; an unknown one is silence.</summary>
    public void PlayBgm(string id, bool loop = true)
    {
        if (music.TryGetValue(id, out var path)) Host.Sounds.PlayMusic(id, path, loop);
        else StopBgm();
    }

    public void StopBgm() => Host.Sounds.StopMusic();
}
