namespace Hourgate.Game;

/// <summary>Plays sounds and music by their ids in the sound list.</summary>
public sealed class JukeBox : MonoSingleton<JukeBox>
{
    const string Folder = "Sound/";

    readonly Dictionary<string, string> music = [];

    /// <summary>Reads the list, once. From then on music plays, and a few frames later all effects of the lobby do.</summary>
    public void Load()
    {
        if (IsReady) return;
        foreach (var line in (Host.Assets.LoadText(Folder + "SoundListConfig.txt") ?? "").Split("\r\n"))
        {
            var fields = line.Split('\t').Select(field => field.Split('=')).Where(field => field.Length == 2).ToDictionary(field => field[0], field => field[1]);
            if (!fields.TryGetValue("id", out var id) || !fields.TryGetValue("name", out var file)) continue;
            if (fields["type"] == "BGM") music.TryAdd(id, Folder + file);
            // What belongs to battles is played by its path.
            else if (fields["group"] != "BATTLE") Host.Sounds.Preload(id, Folder + file);
        }
        Ready();
    }

    public void Play(string id, bool loop = false) => Host.Sounds.Play(id, loop);

    /// <summary>Fades over to another piece; an unknown one is silence.</summary>
    public void PlayBgm(string id, bool loop = true)
    {
        if (music.TryGetValue(id, out var path)) Host.Sounds.PlayMusic(id, path, loop);
        else StopBgm();
    }

    public void StopBgm() => Host.Sounds.StopMusic();
}
