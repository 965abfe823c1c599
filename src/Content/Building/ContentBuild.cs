using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>
/// Runs the steps whose inputs changed. Beside the built files it keeps a record of each step and errors.txt, which
/// lists what is wrong with the content, one "file:line: …" each. A kill at any moment costs only time.
/// </summary>
public sealed class ContentBuild(ContentFolders folders, IReadOnlyList<Step> steps)
{
    readonly string records = Path.Combine(folders.Built, ".steps");
    readonly HashSet<string> fresh = [];

    /// <summary>Brings the built content up to date and returns what is wrong with it.</summary>
    public IReadOnlyList<string> Run()
    {
        Directory.CreateDirectory(records);
        // Several projects start this at once after a build; the later ones then find nothing to do.
        using var turn = WaitForTurn();
        ForgetOldSteps();
        string[] errors =
        [
            .. steps.Where(step => !step.ReadsBuilt).AsParallel().AsOrdered().Select(UpToDate).ToArray().SelectMany(list => list),
            .. steps.Where(step => step.ReadsBuilt).SelectMany(UpToDate),
        ];
        Work.Replace(Path.Combine(folders.Built, "errors.txt"), unfinished => File.WriteAllLines(unfinished, errors));
        return errors;
    }

    IReadOnlyList<string> UpToDate(Step step)
    {
        var record = new StepRecord(RecordOf(step.Name));
        var work = new Work(folders, record, fresh);
        try
        {
            var hash = folders.Hash(step.Inputs(folders));
            if (record.Hash == hash && record.Written.All(path => File.Exists(Path.Combine(folders.Built, path)))) return record.Errors;
            record.Begin();
            step.Run(work);
            Remove(record.Written.Except(work.Written));
            record.Finish(hash, work.Written, work.Problems);
            return record.Errors;
        }
        catch (TableException e)
        {
            return [.. work.Problems, $"{folders.Shown(e.File)}:{e.Line}: {e.Message}"];
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            // The record stays unfinished, so the next build tries again.
            var why = e is IOException or UnauthorizedAccessException ? e.Message : e.ToString();
            return [.. work.Problems, $"{folders.Shown(folders.Content)}:1: the step \"{step.Name}\" failed: {why.ReplaceLineEndings(" ")}"];
        }
    }

    /// <summary>Removes what steps built that no longer exist. Before the others run: one of them may be the same under a new name.</summary>
    void ForgetOldSteps()
    {
        foreach (var file in Directory.GetFiles(records, "*.txt"))
        {
            if (steps.Any(step => RecordOf(step.Name) == file)) continue;
            var record = new StepRecord(file);
            Remove(record.Written);
            record.Delete();
        }
    }

    /// <summary>Leaves alone what another step has taken over.</summary>
    void Remove(IEnumerable<string> paths)
    {
        lock (fresh)
            foreach (var path in paths.Where(path => !fresh.Contains(path)))
                foreach (var file in (string[])[Path.Combine(folders.Built, path), Path.Combine(folders.Built, path + Work.Unfinished)])
                    if (File.Exists(file)) File.Delete(file);
    }

    string RecordOf(string step) => Path.Combine(records, step + ".txt");

    FileStream WaitForTurn()
    {
        while (true)
        {
            try
            {
                return new(Path.Combine(records, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException e) when (SafeFile.IsHeld(e)) // to wait for a full disk would never end
            {
                Thread.Sleep(20);
            }
        }
    }
}
