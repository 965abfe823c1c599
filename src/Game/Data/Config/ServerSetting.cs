using System.Globalization;
using System.Net;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Where the game server is, and what it and its clients know of each other before they meet: server.txt of the content.</summary>
public sealed class ServerSetting
{
    public const string FileName = "server.txt";

    bool? isOwn;

    /// <summary>A name or a number. It may be written between "^" marks.</summary>
    public string Address { get; set => field = value.Replace("^", ""); } = "";
    public int Port { get; set; }

    /// <summary>
    /// Whether the player's own accounts are there, as on this machine by default. But somebody else may serve here, too, and a
    /// tunnel may begin here.
    /// </summary>
    public bool IsOwn
    {
        get => isOwn ?? IsThisMachine(Address);
        set => isOwn = value;
    }

    /// <summary>Where it stood before, if the player says that it has moved.</summary>
    public (string Address, int Port)? Former { get; set; }

    /// <summary>
    /// Where connection information and patches are, as a web address with a "/" at its end; by default the next port of the
    /// same machine. Empty: nowhere, so the client plays with what was installed.
    /// </summary>
    public string Web
    {
        get => field ?? new UriBuilder(Uri.UriSchemeHttp, Address, WebPort).ToString();
        set;
    }

    public int WebPort { get => field > 0 ? field : Port + 1; set; }

    /// <summary>Half of the key of the login. The other half is new each time.</summary>
    public uint[] KeyWords { get; set; } = [0, 0];
    public string Passcode { get; set; } = "";

    internal static bool IsThisMachine(string address) => address == "localhost" || IPAddress.TryParse(address, out var number) && IPAddress.IsLoopback(number);

    public static ServerSetting Read(Host host)
    {
        var setting = new ServerSetting();
        if (host.Assets.LoadText(FileName) is { } text) setting.Apply(text, FileName, host.Log);
        return setting;
    }

    /// <summary>Replaces what the player's own file names, if there is one.</summary>
    public void Apply(string file, Log log)
    {
        try
        {
            if (File.Exists(file)) Apply(File.ReadAllText(file), file, log);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            log.Error($"{file}: {e.Message}");
        }
    }

    void Apply(string text, string name, Log log)
    {
        foreach (var (index, line) in text.Split('\n').Index())
        {
            if (line.Trim() is "" or ['#', ..]) continue;
            var (key, value) = line.Split('=', 2) is [var left, var right] ? (left.Trim(), right.Trim()) : (line.Trim(), "");
            if (!Set(key, value)) log.Error($"{name}:{index + 1}: expected address, port, web (an address with a slash at its end), key (two hexadecimal words) or passcode, then \"=\" and a value");
        }
    }

    bool Set(string key, string value)
    {
        switch (key)
        {
            case "address" when value != "":
                Address = value;
                return true;
            case "port" when ushort.TryParse(value, CultureInfo.InvariantCulture, out var port) && port < ushort.MaxValue: // there is one after it
                Port = port;
                return true;
            case "web" when value == "" || Uri.IsWellFormedUriString(value, UriKind.Absolute) && value.EndsWith('/'):
                Web = value;
                return true;
            case "key" when value.Split(' ') is [var first, var second] && Word(first) is { } one && Word(second) is { } other:
                KeyWords = [one, other];
                return true;
            case "passcode" when value != "":
                Passcode = value;
                return true;
            default:
                return false;
        }

        static uint? Word(string text) => uint.TryParse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var word) ? word : null;
    }
}
