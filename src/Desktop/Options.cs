/*
 * Turns the command line into settings that only this class can change. Read looks for "serve"
 * first, since that decides which options Take accepts, then hands over one name at a time with
 * the queue, from which Take draws the value. The first name or value that doesn't fit ends the
 * reading with the usage and null, so a caller never sees half-read options.
 */
using System.Globalization;
using System.Net;
using System.Text.RegularExpressions;
using Hourgate.Engine;

namespace Hourgate.Desktop;

/// <summary>What was typed after the name of the program.</summary>
sealed class Options
{
    const string Usage = """
        ./play                              plays, with a server of its own
               --server HOST:PORT           plays on another server
               --formerly HOST:PORT         which was there before, with the same accounts
               --player NAME                plays with the things of that player
        ./play serve                        runs the server alone
               --listen ADDRESS:PORT        for more than this machine, as with 0.0.0.0:20450
        Both take --log                     and write to the console what client and server say
        """;

    /// <summary>Letters differ in width there, so nothing would stand in columns, and whoever reads it has no ./play.</summary>
    static string UsageInBox => Regex.Replace(Usage, " {3,}", "   ").Replace("./play", "Hourgate", StringComparison.Ordinal);

    /// <summary>The patch comes on the port after the server's own.</summary>
    const int LastPort = ushort.MaxValue - 1;

    public bool Serves { get; private set; }
    public (string Host, int Port)? Server { get; private set; }
    public (string Host, int Port)? Former { get; private set; }
    public IPEndPoint? Listen { get; private set; }
    public string? Player { get; private set; }
    public bool Logs { get; private set; }

    /// <summary>None, and a word about it, if they make no sense.</summary>
    public static Options? Read(string[] args)
    {
        // "serve" counts only as the first word, and is skipped so that Take doesn't meet it as an
        // option.
        var options = new Options { Serves = args is ["serve", ..] };
        var left = new Queue<string>(args.Skip(options.Serves ? 1 : 0));
        while (left.TryDequeue(out var name))
        {
            if (options.Take(name, left)) continue;
            Console.Error.WriteLine(Usage);
            if (Terminal.Vanishes) GameWindow.Tell("Hourgate", $"Hourgate can't start with \"{string.Join(' ', args)}\".\n\n{UsageInBox}");
            return null;
        }
        return options;
    }

    /// <summary>
    /// False for an unknown name, a missing or unfit value, or an option of the other mode. An
    /// option given twice keeps its last value.
    /// </summary>
    bool Take(string name, Queue<string> left)
    {
        // Comes before the value is drawn, as it has none and would swallow the next option.
        if (name == "--log") return Logs = true;
        if (!left.TryDequeue(out var value)) return false;
        switch (name)
        {
            case "--server" when !Serves && Place(value) is { } server:
                Server = server;
                return true;
            case "--formerly" when !Serves && Place(value) is { } former:
                Former = former;
                return true;
            // TryParse also takes a bare IPv4 address and gives it port 0, so a colon is asked
            // for.
            case "--listen" when Serves && value.Contains(':') && IPEndPoint.TryParse(value, out var address) && address.Port <= LastPort:
                Listen = address;
                return true;
            case "--player" when !Serves && value.All(letter => char.IsLetterOrDigit(letter) || letter is '-' or '_'): // it names a folder
                Player = value;
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// Splits at the last colon and wants something before it: "host:20450" gives "host" and 20450,
    /// while ":20450" and "host:65535" give null, the latter because it leaves no port after it.
    /// </summary>
    static (string Host, int Port)? Place(string text) =>
        text.LastIndexOf(':') is > 0 and var colon && ushort.TryParse(text.AsSpan(colon + 1), CultureInfo.InvariantCulture, out var port) && port <= LastPort
            ? (text[..colon], port) : null;
}
