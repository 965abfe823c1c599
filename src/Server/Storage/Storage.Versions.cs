using System.Globalization;
using System.IO.Compression;
using System.Text.Json;
using Hourgate.Engine;

namespace Hourgate.Server;

/// <summary>A newer game keeps its accounts in the folder. This one would drop whatever it doesn't know of them.</summary>
public sealed class NewerAccountsException(string folder) : IOException($"{folder}: a newer Hourgate keeps these accounts. Start that one");

// Which version of the game keeps the accounts: all on a machine share a folder.
public sealed partial class Storage
{
    /// <summary>
    /// Rises when accounts get names or values that older games don't know, as VersionTests tells. Games with a lower one leave them
    /// alone from then on. Players take the game from main, so a number is taken once it was pushed there, and what is pushed together
    /// raises it once.
    /// </summary>
    public const int Version = 2;

    const string Keeper = "keeper", Earlier = "version-", Packed = ".zip";

    /// <summary>So many copies of what earlier versions have kept.</summary>
    const int MostEarlier = 3;

    sealed record KeptBy(int Version);

    /// <summary>The version that keeps accounts here; 0 for those from before there were any.</summary>
    int FindVersion() => Open<KeptBy>(Keeper)?.Version ?? 0;

    /// <summary>Puts a copy aside of what an earlier version has kept, for whoever wants to go back to it. Only then the folder is ours.</summary>
    void TakeOverFrom(int version)
    {
        var files = Directory.GetFiles(folder, "*.json*"); // neither the lock nor the log
        if (files.Length > 0) Pack(files, Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{Earlier}{version}{Packed}")));
        SafeFile.Keep(PathOf(Keeper), JsonSerializer.SerializeToUtf8Bytes(new KeptBy(Version), options));
        foreach (var (_, old) in EarlierCopies().OrderDescending().Skip(MostEarlier)) SafeFile.Delete(old);
    }

    IEnumerable<(int Version, string File)> EarlierCopies()
    {
        foreach (var file in Directory.GetFiles(folder, $"{Earlier}*{Packed}"))
            if (int.TryParse(Path.GetFileNameWithoutExtension(file).AsSpan(Earlier.Length), CultureInfo.InvariantCulture, out var version)) yield return (version, file);
    }

    /// <summary>A kill or a full disk leaves the copy of before, if there was one.</summary>
    static void Pack(string[] files, string archive)
    {
        var fresh = archive + ".new";
        try
        {
            using (var stream = new FileStream(fresh, SafeFile.Private(FileMode.Create)))
            {
                using (var zip = new ZipArchive(stream, ZipArchiveMode.Create, leaveOpen: true))
                    foreach (var file in files) zip.CreateEntryFromFile(file, Path.GetFileName(file), CompressionLevel.Fastest);
                stream.Flush(flushToDisk: true);
            }
            SafeFile.Move(fresh, archive);
        }
        catch
        {
            File.Delete(fresh); // whoever has no room needs it
            throw;
        }
    }
}
