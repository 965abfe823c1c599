using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>
/// Marks a method that looks for one kind of mistake in the content. It gets a fresh host with everything loaded and
/// yields a line for each mistake: <c>file:line: what was expected</c>. What the host logs meanwhile counts too.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class CheckAttribute(string name) : NamedAttribute(name);

/// <summary>Runs every check and lists all that they find.</summary>
static class Checks
{
    public static int Run()
    {
        // Whatever names the rows of a table that couldn't be made would be called a mistake.
        if (ContentChecks.Unbuilt().Where(static line => line.StartsWith("src/Content/Tables/", StringComparison.Ordinal)).Distinct().ToArray() is { Length: > 0 } tables)
        {
            foreach (var line in tables) Console.WriteLine(line);
            Console.WriteLine("The other checks need the tables first.");
            return 1;
        }
        var mistakes = new List<string>();
        var found = Registry.Find<CheckAttribute>([]);
        foreach (var (check, method) in found)
        {
            using var host = new Host();
            host.Log.Written += (level, text) => { if (level != LogLevel.Info) mistakes.Add(text); };
            host.LoadGame(Scenes.BuiltContent);
            try
            {
                mistakes.AddRange(method.CreateDelegate<Func<Host, IEnumerable<string>>>()(host));
            }
            catch (Exception e)
            {
                mistakes.Add($"the check \"{check.Name}\" broke off: {e}");
            }
        }
        // Several checks may stumble over the same mistake, and not all know its place.
        var lines = mistakes.Where(line => !mistakes.Exists(other => other.Contains($": {line}", StringComparison.Ordinal))).Select(Edited).Distinct().ToArray();
        foreach (var line in lines) Console.WriteLine(line);
        Console.WriteLine(lines.Length == 0 ? $"{found.Count} checks, no mistakes" : $"{found.Count} checks, {lines.Length} mistake{(lines.Length == 1 ? "" : "s")}");
        return lines.Length == 0 ? 0 : 1;
    }

    /// <summary>The game names its built files; an editor opens those they come from.</summary>
    public static string Edited(string mistake)
    {
        var file = mistake.Split(':')[0];
        var folder = Array.Find(["content/", "content/layouts/"], folder => File.Exists(folder + file));
        return folder + mistake;
    }
}
