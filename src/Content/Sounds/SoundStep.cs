namespace Hourgate.Content;

/// <summary>
/// Makes every sound: an effect for each recipe, a piece of music for each file in music/, and the list of the ids
/// under which the game plays them.
/// </summary>
public sealed class SoundStep : Step
{
    const string Folder = "sounds", Instruments = "instruments.txt", List = "list.txt";

    public override string Name => "sounds";

    public override IEnumerable<string> Inputs(ContentFolders folders) => [.. folders.Find(Folder, ".txt"), .. Code(folders)];

    static IEnumerable<string> Code(ContentFolders folders) => folders.Code("Content/Sounds", "Content/Building/Words.cs", "Engine/Audio/WaveFile.cs");

    public override void Run(Work work)
    {
        var root = Path.Combine(work.Folders.Content, Folder);
        var list = Path.Combine(root, List);
        var files = work.Folders.Find(Folder, ".txt").Where(file => file != list).ToLookup(file => Path.GetDirectoryName(file) == Path.Combine(root, "music"));
        var recipes = new Recipes(work);
        // Instruments first: all others may play them.
        foreach (var file in files[false].OrderBy(file => Path.GetFileName(file) != Instruments)) recipes.Read(file);
        var effects = recipes.Effects.Values.Where(effect => effect.Layers.Count > 0).ToArray();
        var songs = files[true].Select(file => new SongReader(recipes.Instruments, work, file).Read()).Where(song => song.Notes.Count > 0).ToArray();

        // A new id in the list or a note in one song leaves all other sounds as they are.
        var source = work.Folders.Hash([.. files[false], .. Code(work.Folders)]);
        Parallel.ForEach(songs, song =>
        {
            var own = work.Folders.Hash([Path.Combine(root, song.Name + ".txt")]);
            Write(song.Name, source + own, SongMixer.Rate, 2, () => SongMixer.Mix(song));
        });
        Parallel.ForEach(effects, effect => Write(effect.Name, source, EffectMixer.Rate, 1, () => EffectMixer.Mix(effect)));
        var names = effects.Select(effect => effect.Name).Concat(songs.Select(song => song.Name)).ToHashSet();
        work.Write("Sound/SoundListConfig.txt", SoundList.Build(work, list, names));

        void Write(string name, string from, int rate, int channels, Func<float[]> mix)
        {
            var path = $"Sound/{name}.wav";
            if (!work.Keep(path, from)) work.Write(path, Pcm.File(rate, channels, mix()), from);
        }
    }
}
