namespace Hourgate.Game;

/// <summary>Where things lie on a patch server, below its address. Both ends look here.</summary>
public static class PatchAddress
{
    public const string Root = "corvanta/", Extras = Root + "ExtraPatch/", ListEnding = ".CRC";

    /// <summary>Each system has files of its own.</summary>
    public static string Platform { get; } = OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "OSX" : "Linux";

    /// <summary>Tells whether the game is open, and where its files are.</summary>
    public static string ConnectInfo => Root + (IsLive ? "ConnectInfo/connectinfo_live.php" : "ConnectInfo/connectinfo_dev.php");

    public static string Patches => Root + (IsLive ? "BundlePatch_Live/" : "BundlePatch_Dev/");

    /// <summary>Names the folder of the present release for a version of the client.</summary>
    public static string Release => Patches + ReleaseFile(Platform);

    public static string ReleaseFile(string platform) =>
        $"{platform.ToLowerInvariant()}_fileInfo_{PlayerSetting.Instant.MajorVersion}_{PlayerSetting.Instant.MinorVersion}.php";

    static bool IsLive => PlayerSetting.StaticServerType == PlayerSetting.ServerTypes.Live;
}
