using System.Text;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>Turns parameters.txt, lines "KEY value…", into the file of balance parameters that the game reads.</summary>
public sealed class ParameterStep : Step
{
    public override string Name => "parameters";
    public override IEnumerable<string> Inputs(ContentFolders folders) =>
        [.. new[] { PathIn(folders) }.Where(File.Exists), .. folders.Code("Content/Parameters", "Game/Data/Config")];

    public override void Run(Work work)
    {
        var file = PathIn(work.Folders);
        if (!File.Exists(file)) return;
        var parameters = new K75PAM();
        var lines = new Dictionary<string, int>();
        // All defaults come first: clients keep what the file doesn't name, and the parameters of their installation may differ.
        var built = new StringBuilder().AppendJoin("", Parameter.All.Values.Select(parameter => parameter.LineOf(parameters)));
        EditedFile.Read(work, file, (words, number) =>
        {
            var key = words.Take("a key");
            var values = words.Rest();
            if (!Parameter.All.TryGetValue(key, out var parameter)) throw new MistakeException($"expected a parameter, not \"{key}\"{Guess.Near(key, Parameter.All.Keys)}");
            if (!lines.TryAdd(key, number)) throw new MistakeException($"expected a new key; \"{key}\" stands in line {lines[key]} already");
            if (values.Length == 0) throw new MistakeException($"expected a value after {key}");
            // The game ends a word there, and would read half a value.
            if (values.FirstOrDefault(value => value.AsSpan().IndexOfAny(',', '=') >= 0) is { } cut)
                throw new MistakeException($"expected values without \",\" and \"=\", not \"{cut}\"");
            try
            {
                var used = parameter.Set(parameters, values);
                if (used < values.Length) throw new MistakeException($"expected nothing after \"{values[used - 1]}\", not \"{values[used]}\"");
            }
            catch (FormatException e)
            {
                throw new MistakeException(e.Message);
            }
            built.Append(key).Append(' ').AppendJoin(' ', values).Append("\r\n");
        });
        work.Write(K75PAM.FileName, built.ToString());
    }

    static string PathIn(ContentFolders folders) => Path.Combine(folders.Content, "parameters.txt");
}
