namespace Hourgate.Content;

/// <summary>
/// What a step wrote, from which inputs, and what it found wrong. While the step runs its record is unfinished and
/// grows with every file, so that a build after a kill knows what to do again and what to clear away.
/// </summary>
sealed class StepRecord
{
    const string Unfinished = "unfinished";

    readonly string file;
    readonly HashSet<string> written = [];

    public StepRecord(string file)
    {
        this.file = file;
        if (!File.Exists(file)) return;
        var lines = File.ReadAllLines(file);
        Hash = lines.FirstOrDefault() ?? Unfinished;
        written = [.. Starting("+")];
        Errors = [.. Starting("!")];

        IEnumerable<string> Starting(string mark) => lines.Where(line => line.StartsWith(mark, StringComparison.Ordinal)).Select(line => line[1..]);
    }

    public string Hash { get; private set; } = Unfinished;

    /// <summary>Also holds what an unfinished run and the one before it wrote.</summary>
    public IReadOnlyCollection<string> Written => written;

    public IReadOnlyList<string> Errors { get; private set; } = [];

    public void Begin() => Save(Unfinished);

    /// <summary>Notes a file that is about to be written.</summary>
    public void Add(string path)
    {
        if (written.Add(path)) File.AppendAllText(file, $"+{path}\n");
    }

    public void Finish(string hash, IEnumerable<string> paths, IEnumerable<string> errors)
    {
        Errors = [.. errors];
        written.Clear();
        written.UnionWith(paths);
        Save(hash);
    }

    public void Delete() => File.Delete(file);

    void Save(string hash)
    {
        Hash = hash;
        string[] lines = [hash, .. written.Select(path => "+" + path), .. Errors.Select(error => "!" + error)];
        Work.Replace(file, unfinished => File.WriteAllLines(unfinished, lines));
    }
}
