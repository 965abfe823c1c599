using System.Text;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Small text files in the player's folder, and single values from the key file there.</summary>
public static class FilesReadWrite
{
    const string KeyFile = "prop.ini", FirstLine = "Kestrelfold";

    /// <summary>Writes a line behind what the file has, or in place of it. Answers whether it is there; the log says why not.</summary>
    public static bool WriteStringToFile(string str, string filename, bool append = false) => Try(filename, file =>
    {
        using var writer = new StreamWriter(file, append, Encoding.UTF8);
        writer.WriteLine(str);
    });

    /// <summary>The lines of a file. One that is missing is made, for the player to fill, and has none yet.</summary>
    public static string[]? ReadStringFromFile(string filename)
    {
        string[]? lines = null;
        Try(filename, file =>
        {
            if (File.Exists(file)) lines = File.ReadAllLines(file);
            else WriteStringToFile(FirstLine, filename);
        });
        return lines;
    }

    /// <summary>
    /// The value of a key, empty if there is none. Lines are <c>key:value</c>, and <c>;</c> begins a comment. A key may have
    /// colons in it, a value can't.
    /// </summary>
    public static string ReadStringFromPropFile(string valueText)
    {
        foreach (var line in ReadStringFromFile(KeyFile) ?? [])
        {
            var colon = line.LastIndexOf(':');
            if (colon < 0 || line[0] == ';' || line[..colon].Trim() != valueText) continue;
            var value = line[(colon + 1)..];
            var comment = value.LastIndexOf(';');
            return (comment < 0 ? value : value[..comment]).Trim();
        }
        return "";
    }

    static bool Try(string filename, Action<string> work)
    {
        var host = Host.Current;
        try
        {
            work(host.UserFile(filename) ?? throw new IOException("the player's folder has no such place"));
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            host.Log.Warning($"{filename}: {e.Message}");
            return false;
        }
    }
}
