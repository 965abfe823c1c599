/*
 * Run goes through the files once, in the order in which Find gives them, and gathers good lines
 * in a list while a dictionary remembers where each key first stood. A faulty line is reported
 * with its place and left out, and the table is written all the same.
 */
namespace Hourgate.Content;

/// <summary>Joins all files of texts into the one table that the game loads, a line "key = text" each.</summary>
public sealed class TextStep : Step
{
    public override string Name => "texts";
    public override IEnumerable<string> Inputs(ContentFolders folders) => [.. folders.Find("texts", ".txt"), .. folders.Code("Content/Texts")];

    public override void Run(Work work)
    {
        var places = new Dictionary<string, string>();
        var table = new List<string>();
        foreach (var file in work.Folders.Find("texts", ".txt"))
        {
            var number = 0;
            foreach (var line in File.ReadLines(file))
            {
                // Counted before blank lines and remarks are skipped, so that errors name the line
                // as an editor shows it.
                number++;
                if (string.IsNullOrWhiteSpace(line) || line.StartsWith('#')) continue;
                // Only the first sign parts key from text: "a = b = c" gives the key "a" and the
                // text "b = c".
                var equals = line.IndexOf('=');
                var key = equals < 0 ? "" : line[..equals].Trim();
                if (key == "") work.Error(file, number, "expected \"key = text\"");
                else if (places.TryGetValue(key, out var first)) work.Error(file, number, $"expected a new key; \"{key}\" stands in {first} already");
                else
                {
                    places[key] = $"{work.Folders.Shown(file)}:{number}";
                    table.Add($"{key} = {line[(equals + 1)..].Trim()}\n");
                }
            }
        }
        work.Write("Text/English.txt", string.Concat(table));
    }
}
