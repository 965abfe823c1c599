using System.Security.Cryptography;

namespace Hourgate.Game;

/// <summary>Where things lie on a patch server, below its address. Both ends look here.</summary>
public static class PatchAddress
{
    public const string Root = "corvanta", ConnectFolder = "ConnectInfo", LiveFolder = "BundlePatch_Live", DevFolder = "BundlePatch_Dev", ExtraFolder = "ExtraPatch";

    public const string Extras = $"{Root}/{ExtraFolder}/", ListEnding = ".CRC";

    /// <summary>Bytes. What says which files there are is smaller, in any release; they themselves have the sizes that it names.</summary>
    public const long LargestIndex = 16 << 20;

    /// <summary>Each system has files of its own.</summary>
    public static string Platform { get; } = OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "OSX" : "Linux";

    /// <summary>Tells whether the game is open, and where its files are.</summary>
    public static string ConnectInfo => $"{Root}/{ConnectFolder}/{(IsLive ? "connectinfo_live.php" : "connectinfo_dev.php")}";

    public static string Patches => $"{Root}/{(IsLive ? LiveFolder : DevFolder)}/";

    const string ReleaseFile = "_fileInfo_";

    /// <summary>Names the folder of the present release for a version of the client.</summary>
    public static string Release => $"{Patches}{Platform.ToLowerInvariant()}{ReleaseFile}{PlayerSetting.Instant.MajorVersion}_{PlayerSetting.Instant.MinorVersion}.php";

    /// <summary>Whether that is where a client of any version looks.</summary>
    public static bool NamesRelease(string file) => file.Contains(ReleaseFile, StringComparison.Ordinal);

    /// <summary>The folder of a release is the hash of its manifest, which vouches for all bundles.</summary>
    public static string FolderOf(byte[] manifest) => Convert.ToHexStringLower(SHA256.HashData(manifest));

    /// <summary>
    /// Whether that manifest can be the one of the release in that folder. The check sum in a release's list doesn't tell: anybody
    /// can make a manifest that has it, and a client that got one from a hostile server would keep it on all others. Of folders
    /// with names of another kind nothing more is known.
    /// </summary>
    public static bool CanBe(string folder, byte[] manifest) =>
        folder.Length != 2 * SHA256.HashSizeInBytes || !folder.All(char.IsAsciiHexDigit) || folder.Equals(FolderOf(manifest), StringComparison.OrdinalIgnoreCase);

    static bool IsLive => PlayerSetting.StaticServerType == PlayerSetting.ServerTypes.Live;
}
