using Hourgate.Engine;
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

    public static string Build(Work work, string file, IReadOnlySet<string> sounds)
    {
        var list = new StringBuilder();
        var ids = new HashSet<string>();
        string type = Types[0], group = Groups[0];
        if (File.Exists(file)) EditedFile.Read(work, file, (words, _) => Read(words.Rest()));
        return list.ToString();

        void Read(string[] line)
        {
            if (line is [var first, var second] && Types.Contains(first) && Groups.Contains(second))
            {
                (type, group) = (first, second);
                return;
            }
            if (line is not [var id, "=", var sound]) throw new MistakeException($"expected \"id = sound\", or a type ({string.Join(", ", Types)}) and a group ({string.Join(", ", Groups)})");
            if (!sounds.Contains(sound)) throw new MistakeException($"expected a sound that has a recipe, not \"{sound}\"");
            if (!ids.Add(id)) throw new MistakeException($"expected a new id; \"{id}\" is listed already");
            // The game cuts the list at CR LF, and an entry at single tabs.
            list.Append($"id={id}\ttype={type}\tgroup={group}\tname={sound}.wav\r\n");
        }
    }
}
