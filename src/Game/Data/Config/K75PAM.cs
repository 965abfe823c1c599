using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The balance parameters: defaults from K75PAM.Values.cs, changed by the parameter file.</summary>
public sealed partial class K75PAM
{
    public const string FileName = "BPConfig.txt";

    /// <summary>The set in force. Each load puts another in its place, so ask anew rather than keep it.</summary>
    public static K75PAM Instant => Host.Current.FindSingle<K75PAM>() ?? FirstLoad();

    /// <summary>Whether anybody has asked for the parameters yet.</summary>
    public static bool Verify() => Host.Current.FindSingle<K75PAM>() != null;

    /// <summary>Reads the file, once more after a patch. False, with all values as before, if there is none or a line is malformed.</summary>
    public static bool LoadConfig() => Host.Current.Assets.LoadText(FileName) is { } text && ParseConfigText(text);

    /// <summary>Applies all lines or, if one is malformed, none. What the text doesn't name keeps its value.</summary>
    public static bool ParseConfigText(string text)
    {
        var fresh = (K75PAM)Instant.MemberwiseClone();
        var number = 0;
        foreach (var line in text.Split("\r\n"))
        {
            number++;
            var words = line.Split(Separators);
            string[] values = [.. words.Skip(1).Where(word => word != "")];
            if (values.Length == 0 || !Parameter.All.TryGetValue(words[0], out var parameter)) continue;
            try
            {
                parameter.Set(fresh, values);
            }
            catch (FormatException e)
            {
                Host.Current.Log.Error($"{FileName}:{number}: {parameter.Key}: {e.Message}; keeping all parameters as they were");
                return false;
            }
        }
        Host.Current.SetSingle(fresh);
        return true;
    }

    /// <summary>What ends a word. A comma too, so the file can't hold decimal commas.</summary>
    static readonly char[] Separators = ['\t', ' ', '=', ','];

    static K75PAM FirstLoad()
    {
        Host.Current.SetSingle(new K75PAM());
        LoadConfig();
        return Instant;
    }
}
