using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>Follows what the game's code names, in lists marked like cells of tables and in calls, and which sounds layouts name.</summary>
static partial class CodeChecks
{
    [Check("lists")]
    static IEnumerable<string> Lists(Host host)
    {
        var known = new TableChecks.Names(host);
        foreach (var field in typeof(GeneralUtils).Assembly.GetTypes().SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)))
            if (field.GetCustomAttribute<ReferenceAttribute>() is { } reference)
                foreach (var name in NamesIn(field.GetValue(null)).Distinct())
                    if (known.Missing(reference, name) is { } wrong) yield return $"{field.DeclaringType!.Name}.{field.Name}: {wrong}";
    }

    static IEnumerable<string> NamesIn(object? value) => value switch
    {
        string name => [name],
        IDictionary { Values: IEnumerable<string> names } => names,
        IEnumerable<string> names => names,
        _ => [],
    };

    [Check("calls")]
    static IEnumerable<string> Calls(Host host)
    {
        var known = new TableChecks.Names(host);
        (Regex Names, ReferenceAttribute Reference)[] calls = [(TextKeys(), new TextAttribute()), (SoundIds(), new SoundAttribute())];
        var files = Directory.EnumerateFiles("src/Game", "*.cs", SearchOption.AllDirectories).Concat(Directory.EnumerateFiles("content/layouts", "*", SearchOption.AllDirectories));
        foreach (var file in files.Order(StringComparer.Ordinal))
            foreach (var (number, line) in File.ReadLines(file).Index())
                foreach (var (names, reference) in calls)
                    foreach (Match call in names.Matches(line))
                        if (known.Missing(reference, call.Groups[1].Value) is { } wrong) yield return $"{file}:{number + 1}: {wrong}";
    }

    [GeneratedRegex("""(?:K75Text\.Get\(|DebugPopup\(|Told\(.*?, |Unknown = )"([^"]+)["]""")]
    private static partial Regex TextKeys();

    [GeneratedRegex("""(?:(?<![.\w])Play\("|JukeBox\.Instant\.\w+\("|\bsound=(?=[a-z]))([^" ]+)""")]
    private static partial Regex SoundIds();
}
