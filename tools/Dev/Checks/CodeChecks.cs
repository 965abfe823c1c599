/*
 * Finds names in the game's code and layouts that lead nowhere. Lists reads by reflection the
 * static fields that carry a ReferenceAttribute, while Calls searches files line by line with the
 * two regular expressions. Both pass each name to Missing of TableChecks.Names, which answers null
 * if nothing is wrong, and yield its complaint together with the place.
 */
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
                    if (known.Missing(reference, name) is { } wrong) yield return $"{Written.Field(field)}: {wrong}";
    }

    /// <summary>
    /// Of a dictionary only the values are names, not the keys. Null, and collections nested in
    /// others, give no names and so no mistakes.
    /// </summary>
    static IEnumerable<string> NamesIn(object? value) => value switch
    {
        string name => [name],
        IDictionary { Values: IEnumerable<string> names } => names,
        IEnumerable<string> names => names,
        _ => [],
    };

    /// <summary>
    /// The folders are relative, so this must run from the root of the checkout. Index counts from
    /// 0, editors from 1.
    /// </summary>
    [Check("calls")]
    static IEnumerable<string> Calls(Host host)
    {
        var known = new TableChecks.Names(host);
        (Regex Names, ReferenceAttribute Reference, string[] Folders)[] calls =
            [(TextKeys(), new TextAttribute(), ["src/Game", "src/Server"]), (SoundIds(), new SoundAttribute(), ["src/Game", "content/layouts"])];
        return
            from call in calls
            from folder in call.Folders
            from file in Directory.EnumerateFiles(folder, folder.StartsWith("src", StringComparison.Ordinal) ? "*.cs" : "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            from line in File.ReadLines(file).Index()
            from Match name in call.Names.Matches(line.Item)
            let wrong = known.Missing(call.Reference, name.Groups["name"].Value)
            where wrong != null
            select $"{file}:{line.Index + 1}: {wrong}";
    }

    /// <summary>Sentences where they are asked for, and everywhere whatever looks like a key: "143062", "party.swap" or "확인", but not "server.txt".</summary>
    [GeneratedRegex("""(?:K75Text\.Get|Toast)\("(?<name>[^"]+)"|"(?<name>[1-9]\d{2,}|[a-z]\w*(?:\.\w+)+(?<!\.(?:txt|ini|json|php|dat))|[^"]*[가-힣][^"]*)["]""")]
    private static partial Regex TextKeys();

    /// <summary>
    /// Play counts only without a dot or letter before it, so film.Play("x") is passed over. In
    /// layouts, sound=click gives "click", up to the next space or quote.
    /// </summary>
    [GeneratedRegex("""(?:(?<![.\w])Play\("|JukeBox\.Instant\.\w+\("|(?:\bs|\bbuttonS)ound=(?=[a-z]))(?<name>[^" ]+)""")]
    private static partial Regex SoundIds();
}
