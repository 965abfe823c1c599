using Hourgate.Engine;
using ICSharpCode.SharpZipLib;
using ICSharpCode.SharpZipLib.Zip;

namespace Hourgate.Game;

/// <summary>
/// Packs files into zip archives and unpacks them, behind a password if one is given. Answers whether all went well; the
/// log says what didn't.
/// </summary>
public static class ZipUtil
{
    /// <summary>
    /// Unpacks into a folder, over what is there. A damaged archive or a wrong password changes nothing; files that would
    /// land elsewhere are left out.
    /// </summary>
    public static bool SharpUnzip(string zipFilePath, string location, string password = "") => Try(zipFilePath, () =>
    {
        using var archive = new ZipFile(File.OpenRead(zipFilePath));
        if (password != "") archive.Password = password;
        if (!archive.TestArchive(testData: true)) throw new ZipException("damaged");
        var strays = 0;
        foreach (ZipEntry entry in archive)
        {
            if (entry.IsDirectory) continue;
            if (Folders.Below(location, entry.Name) is not { } file)
            {
                strays++;
                continue;
            }
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            using var from = archive.GetInputStream(entry);
            using var to = File.Create(file);
            from.CopyTo(to);
        }
        if (strays > 0) throw new ZipException($"{strays} of its files would lie outside {location}");
    });

    /// <summary>Packs one file, or a folder with all that is in it: names in the archive begin with the folder's own.</summary>
    public static bool PackZip(string zipPath, string zipDirectoryOrFile, int targetPathOffset = 0, string password = "")
    {
        if (!Directory.Exists(zipDirectoryOrFile)) return PackZip(zipPath, [zipDirectoryOrFile], targetPathOffset, password);
        var folder = Path.TrimEndingDirectorySeparator(Path.GetFullPath(zipDirectoryOrFile));
        return Pack(zipPath, password, () => Directory.GetFiles(folder, "*", SearchOption.AllDirectories)
            .Where(file => file != Path.GetFullPath(zipPath)) // the archive of last time
            .Select(file => (file, Path.GetRelativePath(Path.Combine(folder, ".."), file))));
    }

    /// <summary>Packs files under their names alone, or under their paths below a folder whose path is so many letters long.</summary>
    public static bool PackZip(string zipPath, IReadOnlyList<string> targets, int targetPathOffset = 0, string password = "") =>
        Pack(zipPath, password, () => targets.Select(file => (file, targetPathOffset < 1 ? Path.GetFileName(file) : file[(targetPathOffset + 1)..])));

    static bool Pack(string zipPath, string password, Func<IEnumerable<(string File, string Name)>> list) => Try(zipPath, () =>
    {
        var files = list().ToList();
        var part = zipPath + ".part";
        try
        {
            using (var archive = new ZipOutputStream(File.Create(part)))
            {
                if (password != "") archive.Password = password;
                foreach (var (file, name) in files)
                {
                    var content = File.ReadAllBytes(file);
                    archive.PutNextEntry(new(name)
                    {
                        Size = content.Length, // without it the archive gets a newer form, which some programs can't read
                        AESKeySize = password == "" ? 0 : 256, // the older way of enciphering, which is the default, keeps nobody out
                    });
                    archive.Write(content);
                }
            }
            SafeFile.Move(part, zipPath);
        }
        finally
        {
            File.Delete(part);
        }
    });

    static bool Try(string zip, Action work)
    {
        try
        {
            work();
            return true;
        }
        // Some damaged archives make the library trip over its own arguments.
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or SharpZipBaseException or ArgumentException)
        {
            Host.Current.Log.Warning($"{zip}: {e.Message}");
            return false;
        }
    }
}
