using System.Security.Cryptography;
using System.Text;

namespace Hourgate.Engine;

/// <summary>Paths that can't leave their folder, and folders for one reader.</summary>
public static class Folders
{
    /// <summary>
    /// The full path of something below a folder; none for a path that leads out of it. Tables and the network
    /// name files too, so every path goes through here.
    /// </summary>
    public static string? Below(string? root, string path)
    {
        if (root == null || path.Contains('\0')) return null;
        root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(root));
        var file = Path.GetFullPath(Path.Combine(root, path));
        return file.StartsWith(root + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? file : null;
    }

    /// <summary>
    /// A name that any path or address can be stored under: 32 hexadecimal digits, the same in every run.
    /// </summary>
    public static string FileName(string name) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(name)).AsSpan(0, 16));

    /// <summary>Creates a folder that only its owner can read.</summary>
    public static void CreatePrivate(string folder)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(folder);
        else Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }
}
