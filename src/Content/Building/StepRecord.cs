namespace Hourgate.Content;

/// <summary>
/// What a step wrote, from which inputs, and what it found wrong. While the step runs its record is unfinished and
/// grows with every file, so that a build after a kill knows what to do again and what to clear away.
/// </summary>
sealed class StepRecord
{
    const string Unfinished = "unfinished";
    const char From = '\t';

    readonly string file;

    // With what each was made from, where the step says so.
    readonly Dictionary<string, string> written = [];

    public StepRecord(string file)
    {
        this.file = file;
        if (!File.Exists(file)) return;
        var lines = File.ReadAllLines(file);
        Hash = lines.FirstOrDefault() ?? Unfinished;
        // The last line about a file counts: one that was begun and not finished is made from nothing known.
        foreach (var line in Starting("+")) written[line.Split(From)[0]] = line.Split(From).ElementAtOrDefault(1) ?? "";
        Errors = [.. Starting("!")];

        IEnumerable<string> Starting(string mark) => lines.Where(line => line.StartsWith(mark, StringComparison.Ordinal)).Select(line => line[1..]);
    }

    public string Hash { get; private set; } = Unfinished;

    /// <summary>Also holds what an unfinished run and the one before it wrote.</summary>
    public IReadOnlyCollection<string> Written => written.Keys;

    public IReadOnlyList<string> Errors { get; private set; } = [];

    public void Begin() => Save(Unfinished);

    public string? SourceOf(string path) => written.GetValueOrDefault(path);

    /// <summary>Notes a file that is about to be written, or with its source one that is.</summary>
    public void Add(string path, string source)
    {
        if (written.TryGetValue(path, out var known) && known == source) return;
        written[path] = source;
        File.AppendAllText(file, Line(path) + "\n");
    }

    public void Finish(string hash, IEnumerable<string> paths, IEnumerable<string> errors)
    {
        Errors = [.. errors];
        foreach (var path in written.Keys.Except(paths).ToList()) written.Remove(path);
        Save(hash);
    }

    public void Delete() => File.Delete(file);

    string Line(string path) => written[path] == "" ? $"+{path}" : $"+{path}{From}{written[path]}";

    void Save(string hash)
    {
        Hash = hash;
        string[] lines = [hash, .. written.Keys.Select(Line), .. Errors.Select(error => "!" + error)];
        Work.Replace(file, unfinished => File.WriteAllLines(unfinished, lines));
    }
}
