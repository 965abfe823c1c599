using System.Security.Cryptography;
using System.Text;

namespace Hourgate.Content;

/// <summary>
/// Runs the steps whose inputs changed. Beside the built files it keeps a record of each step (inputs' hash,
/// files written, errors) and errors.txt, which lists what is wrong with the content, one "file:line: …" each.
/// </summary>
public sealed class ContentBuild(ContentFolders folders, IReadOnlyList<Step> steps)
{
    const string Records = ".steps";

    /// <summary>Brings the built content up to date and returns what is wrong with it.</summary>
    public IReadOnlyList<string> Run()
    {
        var start = DateTime.UtcNow;
        Directory.CreateDirectory(Path.Combine(folders.Built, Records));
        // Several projects start this at once after a build; the later ones then find nothing to do.
        using var turn = WaitForTurn();
        string[] errors =
        [
            .. steps.Where(step => !step.ReadsBuilt).AsParallel().AsOrdered().Select(UpToDate).ToArray().SelectMany(list => list),
            .. steps.Where(step => step.ReadsBuilt).SelectMany(UpToDate),
        ];
        var list = Path.Combine(folders.Built, "errors.txt");
        File.WriteAllLines(list, errors);
        // An edit made while this ran must count as newer than the result.
        File.SetLastWriteTimeUtc(list, start);
        return errors;
    }

    IReadOnlyList<string> UpToDate(Step step)
    {
        var file = Path.Combine(folders.Built, Records, step.Name + ".txt");
        var hash = Hash(step);
        var record = Record.Read(file);
        if (record?.Hash == hash && record.Written.All(path => File.Exists(Path.Combine(folders.Built, path)))) return record.Errors;

        var work = new Work(folders);
        try
        {
            step.Run(work);
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            // No record is kept, so the next build tries again.
            File.Delete(file);
            return [.. work.Problems, $"{folders.Shown(folders.Content)}:1: the step \"{step.Name}\" failed: {e.ToString().ReplaceLineEndings(" ")}"];
        }
        foreach (var old in record?.Written.Except(work.Written) ?? []) File.Delete(Path.Combine(folders.Built, old));
        record = new(hash, [.. work.Written], [.. work.Problems]);
        record.Write(file);
        return record.Errors;
    }

    /// <summary>Of names and contents, since a checkout touches files without changing them.</summary>
    string Hash(Step step)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var input in step.Inputs(folders))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(folders.Shown(input)));
            hash.AppendData(SHA256.HashData(File.ReadAllBytes(input)));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }

    FileStream WaitForTurn()
    {
        while (true)
        {
            try
            {
                return new(Path.Combine(folders.Built, Records, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException)
            {
                Thread.Sleep(20);
            }
        }
    }

    sealed record Record(string Hash, string[] Written, string[] Errors)
    {
        public static Record? Read(string file)
        {
            if (!File.Exists(file)) return null;
            var lines = File.ReadAllLines(file);
            return lines.Length == 0 ? null : new(lines[0], Starting(lines, "+"), Starting(lines, "!"));
        }

        public void Write(string file) => File.WriteAllLines(file, [Hash, .. Written.Select(path => "+" + path), .. Errors.Select(error => "!" + error)]);

        static string[] Starting(string[] lines, string mark) => [.. lines.Where(line => line.StartsWith(mark)).Select(line => line[1..])];
    }
}
