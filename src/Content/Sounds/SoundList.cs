using System.Text;

namespace Hourgate.Content;

/// <summary>
/// Which sound the game hears under which id. In list.txt a heading "UI GLOBAL" gives type and group of the lines
/// "id = sound" below it.
/// </summary>
static class SoundList
{
    static readonly string[] Types = ["BGM", "ENVIROMENT", "EFFECT", "UI"];
    static readonly string[] Groups = ["GLOBAL", "LOBBY", "BATTLE"];

    public static string Build(string file, IReadOnlySet<string> sounds, Action<Line, string> mistake)
    {
        var list = new StringBuilder();
        var ids = new HashSet<string>();
        string type = Types[0], group = Groups[0];
        foreach (var line in File.Exists(file) ? Line.Read(file) : [])
            if (line.Words is [var first, var second] && Types.Contains(first) && Groups.Contains(second)) (type, group) = (first, second);
            else if (line.Words is not [var id, "=", var sound]) mistake(line, $"expected \"id = sound\", or a type ({string.Join(", ", Types)}) and a group ({string.Join(", ", Groups)})");
            else if (!sounds.Contains(sound)) mistake(line, $"expected a sound that has a recipe, found \"{sound}\"");
            else if (!ids.Add(id)) mistake(line, $"expected a new id; \"{id}\" is listed already");
            // The game cuts the list at CR LF, and an entry at single tabs.
            else list.Append($"id={id}\ttype={type}\tgroup={group}\tname={sound}.wav\r\n");
        return list.ToString();
    }
}
