using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What the build and the machine settle for the client: its server, its version, and what the server wants to know of the device.</summary>
public sealed class PlayerSetting : ScriptSingleton<PlayerSetting>
{
    public enum ServerTypes { Live, Test, Debug, None }

    public PlayerSetting()
    {
        LogFile.Register(this);
        LogFile.SetConsoleView(this, false);
    }

    /// <summary>The one value on which test rows, developers' boxes and overlays hang. A development build sets it before anything else.</summary>
    public ServerTypes ServerType { get; set; } = ServerTypes.Live;

    /// <summary>The kind of server, for those who have no settings at hand.</summary>
    public static ServerTypes StaticServerType => Instant.ServerType;

    /// <summary>Keeps what the player did on one kind of server apart from the others.</summary>
    public string PreferencesPrefix => ServerType is ServerTypes.Live or ServerTypes.Debug ? $"{ServerType}_" : "";

    /// <summary>The game server, and what it wants to hear. Read once the content is there.</summary>
    public ServerSetting Server => field ??= ServerSetting.Read(Host.Current);

    public OwnServer OwnServer { get; } = new();

    /// <summary>Whether he plays with a second player's things only because a game is open with the first one's.</summary>
    public bool IsSecondPlayer { get; set; }

    /// <summary>The folder of the second player, if this is the first one. It may not be there.</summary>
    public string? SecondPlayer { get; set; }

    /// <summary>
    /// Rise when games that players may have from main can't read what this one says, as VersionTests tells: once for all that is pushed
    /// there together. Tests and pictures play with others.
    /// </summary>
    public int MajorVersion { get; set; } = 1;

    /// <inheritdoc cref="MajorVersion"/>
    public int MinorVersion { get; set; } = 1;
    public int BuildVersion => 0;
    public int RevisionVersion => 0;

    /// <summary>The version as support reads it: a letter for the kind of device, and the build before the minor number.</summary>
    public string Version => $"I.{MajorVersion}.{BuildVersion}.{MinorVersion}.{RevisionVersion}";

    /// <summary>The servers' code for the system. Phones have others.</summary>
    public byte OperatingSystem => 0;

    public string DeviceModel => Host.Current.System.Description;

    /// <summary>Random, one for each installation and server.</summary>
    public string SerialNumber => NameHere(Host.Current.Preferences.DeviceId);

    /// <summary>
    /// What this server is told in place of a name that opens the player's account: whoever runs one server must not be able to
    /// play on another as him.
    /// </summary>
    public string NameHere(string name) => K75NetData.IsAtHome ? name : Folders.FileName(K75NetData.At(name));

    /// <summary>Servers want one of every device. The same for all: nothing in the game depends on where a player lives.</summary>
    public string ISOCountryCode => "us";

    /// <summary>The player's language, as far as amounts are written differently in it.</summary>
    public string SystemLanguage => Host.Current.System.Language switch
    {
        "ko" => "Korean",
        "pt" => "Portuguese",
        "es" => "Spanish",
        _ => "English",
    };

    /// <summary>The kind of server that a marker file in the built content asks for. Debug builds heed it.</summary>
    public static ServerTypes ReadServerTypeDat()
    {
        if (Host.Current.Assets.LoadText("jhr80gh0fk4lakgk.dat") is not { } text) return ServerTypes.Live;
        var line = new StringReader(text).ReadLine();
        return string.IsNullOrEmpty(line) ? ServerTypes.None
            : line.Contains("test", StringComparison.OrdinalIgnoreCase) ? ServerTypes.Test
            : line.Contains("dev", StringComparison.OrdinalIgnoreCase) ? ServerTypes.Debug
            : ServerTypes.Live;
    }
}
