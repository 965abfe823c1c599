using System.Globalization;
using System.Security.Cryptography;
using Hourgate.Engine;

namespace Hourgate.Game;

public enum PatchState { Current, NeedsDownload, Failed }

/// <summary>
/// Brings the client's files to the state of the patch server: <see cref="CheckManifestRenew"/> finds out what is missing,
/// <see cref="MakeCaching"/> fetches it, <see cref="Install"/> lets the game use it. What was fetched is checked at every
/// start, in the same way as when it came, so a damaged file comes anew, and only that one.
/// </summary>
public sealed class ABDownManager : MonoSingleton<ABDownManager>
{
    /// <summary>Beside the installed release, and beside what is kept of it: a check sum of all that it was made from.</summary>
    public const string InstalledSum = "Installed.txt";

    sealed record Missing(string Url, string File, long Size, Func<string, bool> IsWhole);

    sealed record Release(PatchList List, Manifest Manifest, IReadOnlyList<Missing> Missing);

    Release? release;
    uint? loaded; // the check sum of the manifest by which the game has read its content
    Routine? running;
    string? contentAddress;

    static string WebDDNS => PlayerSetting.Instant.Server.Web;

    /// <summary>Where the files themselves are. The server may name another place than its own.</summary>
    public string CDNDDNS => contentAddress ?? WebDDNS;

    /// <summary>Whether the game goes by another release than the one last looked at, of which nothing may be missing here: the installation has one, too.</summary>
    public bool IsBehind => release != null && release.List.ManifestCrc != loaded;

    /// <summary>How many files this run fetches, and has fetched.</summary>
    public int CountTotal => release?.Missing.Count ?? 0;
    public int CountCurrent { get; private set; }

    /// <summary>Whether what didn't come has no room on the disk.</summary>
    public bool LacksRoom { get; private set; }

    /// <summary>The file on its way.</summary>
    public WebRequest? CurrentRequest { get; private set; }

    /// <summary>How much there is to fetch, for the player.</summary>
    public string TotalSize => string.Create(CultureInfo.InvariantCulture, $"{(release?.Missing.Sum(file => file.Size) ?? 0) / 1e6:0.00}MB");

    /// <summary>The manifest of the last release that was looked at.</summary>
    string ManifestFile => Host.UserFile(PatchAddress.Platform)!;

    /// <summary>The address of a picture or another file that tables or the server name; whole addresses stay.</summary>
    public string CreateURL(string url) => url == "" || url.Contains("http", StringComparison.Ordinal) ? url : CDNDDNS + url;

    /// <summary>Where a bundle is kept, whether it has come yet or not. None where nothing is kept.</summary>
    public string? GetStoredBundlePath(string name) => Host.UserFile("GData/" + Folders.FileName(name));

    /// <summary>Where an extra file is kept, whether it has come yet or not. None where nothing is kept.</summary>
    public string? GetLocalExtraPatchPath(string name) => Host.UserFile("EData/" + Folders.FileName(name));

    string? GetInstalledPath(string name) => Host.UserFile("Installed/" + Folders.FileName(name));

    /// <summary>
    /// Lets the files come from elsewhere, if that is a safe address: whoever could replace them on the way would change the
    /// game.
    /// </summary>
    public void TakeContentAddress(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var place) && (place.Scheme == Uri.UriSchemeHttps || place.Scheme == Uri.UriSchemeHttp && place.IsLoopback))
            contentAddress = address.TrimEnd('/') + "/";
        else Host.Log.Warning($"patches stay at {CDNDDNS}: expected an https address, not \"{address}\"");
    }

    /// <summary>
    /// Puts a copy aside of the release that came with the installation, so that a first start has nothing to fetch, nor the first
    /// after an update or a visit to another server. What is missing is looked for there first.
    /// </summary>
    public void KeepInstalled()
    {
        if (Host.UserFile("Installed") is not { } kept) return;
        try
        {
            var (installed, known) = (Path.Combine(Host.Assets.Root!, InstalledSum), Path.Combine(kept, InstalledSum));
            if (File.Exists(known) && File.ReadAllText(known) == File.ReadAllText(installed)) return;
            Folders.CreatePrivate(kept);
            foreach (var file in Directory.GetFiles(Host.Assets.Root + "/Patch").Concat(Directory.GetFiles(Host.Assets.Root + "/films")))
                SafeFile.Copy(file, GetInstalledPath(Path.GetFileNameWithoutExtension(file))!);
            SafeFile.Copy(installed, known); // last: what breaks off begins anew
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Host.Log.Warning($"what is missing of the installed release comes over the line: {e.Message}");
        }
    }

    /// <summary>Finds out what has to be fetched. A new question ends the one before.</summary>
    public void CheckManifestRenew(Action<PatchState> done)
    {
        Stop();
        release = null;
        // Without a patch server, or a place to keep things, what was installed has to do.
        if (WebDDNS == "" || Host.UserFolder == null) Host.Post(() => done(PatchState.Current));
        else running = Run(Check(done));
    }

    /// <summary>Fetches what is missing; false if anything didn't come, and then the next check finds what is left.</summary>
    public void MakeCaching(Action<bool> done)
    {
        Stop();
        CountCurrent = 0;
        running = Run(Fetch(release?.Missing ?? [], done));
    }

    /// <summary>Lets the game load what is here now. False if that is only what was installed.</summary>
    public bool Install()
    {
        if (release == null) return false;
        (Host.Assets.Bundles.Folder, Host.Assets.Bundles.Manifest) = (Host.UserFile("GData"), release.Manifest);
        loaded = release.List.ManifestCrc;
        AssetFiles.SetConvertDict();
        return true;
    }

    /// <summary>Ends what is under way, with its download: another may need the same file.</summary>
    void Stop()
    {
        running?.Stop();
        CurrentRequest?.Cancel();
        CurrentRequest = null;
    }

    IEnumerator<Wait> Check(Action<PatchState> done)
    {
        var folder = Host.Web.Get(WebDDNS + PatchAddress.Release, limit: PatchAddress.LargestIndex);
        yield return folder.Done;
        if (folder.Text.Trim().TrimEnd('/') is not { Length: > 0 } name)
        {
            Fail(folder, "expected the name of a folder");
            yield break;
        }
        var url = $"{CDNDDNS}{PatchAddress.Patches}{name}/{PatchAddress.Platform}/";
        var listing = Host.Web.Get(url + PatchAddress.Platform + PatchAddress.ListEnding, limit: PatchAddress.LargestIndex);
        yield return listing.Done;
        if (PatchList.Read(listing.Text) is not { } list)
        {
            Fail(listing, "expected a check sum, bundles and extra files");
            yield break;
        }
        var manifest = ReadManifest(ManifestFile, name, list);
        if (manifest == null)
        {
            CurrentRequest = Host.Web.Download(url + PatchAddress.Platform, ManifestFile, part => ReadManifest(part, name, list) != null, limit: PatchAddress.LargestIndex);
            yield return CurrentRequest.Done;
            manifest = ReadManifest(ManifestFile, name, list);
        }
        if (manifest == null)
        {
            Fail(CurrentRequest!, "expected the manifest that the list names");
            yield break;
        }
        var extras = CDNDDNS + PatchAddress.Extras;
        var search = Task.Run(() => Find(list, manifest, url, extras)); // hashing large files takes a while
        yield return Wait.Until(() => search.IsCompleted);
        release = new(list, manifest, search.Result);
        done(release.Missing.Count == 0 ? PatchState.Current : PatchState.NeedsDownload);

        void Fail(WebRequest request, string expected)
        {
            Host.Log.Warning($"{request.Url}: {request.Error ?? expected}");
            LacksRoom = request.LacksRoom;
            done(PatchState.Failed);
        }
    }

    IEnumerator<Wait> Fetch(IReadOnlyList<Missing> missing, Action<bool> done)
    {
        foreach (var file in missing)
        {
            CurrentRequest = Host.Web.Download(file.Url, file.File, file.IsWhole, limit: file.Size);
            yield return CurrentRequest.Done;
            if (CurrentRequest.Error == null) CountCurrent++; else Host.Log.Warning($"{file.Url}: {CurrentRequest.Error}");
            LacksRoom = CurrentRequest.LacksRoom;
            if (LacksRoom) break;
            if (CurrentRequest.TimedOut) break; // or the player would wait as long for each of them
        }
        CurrentRequest = null;
        RemoveOldExtras();
        done(CountCurrent == missing.Count);
    }

    List<Missing> Find(PatchList list, Manifest manifest, string url, string extras)
    {
        var missing = new List<Missing>();
        foreach (var (name, size) in list.Bundles)
        {
            // The list also has files that are no bundles.
            if (Path.HasExtension(name) || manifest.Find(name) is not { } bundle) continue;
            Compare(url + name, name, GetStoredBundlePath(name)!, size, file => IsBundle(file, bundle.Hash));
        }
        foreach (var (name, extra) in list.Extras ?? new Dictionary<string, ExtraFile>())
            Compare(extras + extra.Path, name, GetLocalExtraPatchPath(name)!, extra.Size, file => Md5Of(file) == extra.Md5);
        return missing;

        void Compare(string url, string name, string file, long size, Func<string, bool> isWhole)
        {
            if (!isWhole(file) && !TakeInstalled(name, file, isWhole)) missing.Add(new(url, file, size, isWhole));
        }
    }

    bool TakeInstalled(string name, string file, Func<string, bool> isWhole) => GetInstalledPath(name) is { } kept && isWhole(kept) && Read(kept, () =>
    {
        Folders.CreatePrivate(Path.GetDirectoryName(file)!);
        SafeFile.Copy(kept, file); // if a kill breaks this off, the next start finds half a file
        return true;
    });

    void RemoveOldExtras()
    {
        if (release?.List.Extras is not { } extras) return;
        var wanted = extras.Keys.Select(GetLocalExtraPatchPath).ToHashSet();
        try
        {
            foreach (var file in Directory.GetFiles(Host.UserFile("EData")!).Where(file => !wanted.Contains(file))) SafeFile.Delete(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // There is none yet. Those that somebody reads only take room, and the next start tries again.
        }
    }

    /// <summary>None where the file is the manifest of another release.</summary>
    static Manifest? ReadManifest(string file, string release, PatchList list) => Read(file, () =>
    {
        var bytes = File.ReadAllBytes(file);
        return PatchList.Crc(bytes) == list.ManifestCrc && PatchAddress.CanBe(release, bytes) && new Bundle(file).Load(Manifest.Path) is { } manifest ? Manifest.Read(manifest) : null;
    });

    static bool IsBundle(string file, string hash) => Read(file, () => new Bundle(file) is var bundle && bundle.Hash == hash && bundle.IsWhole());

    static string? Md5Of(string file) => Read(file, () =>
    {
        using var content = File.OpenRead(file);
        return Convert.ToHexStringLower(MD5.HashData(content));
    });

    /// <summary>A file that can't be read counts as missing, and is replaced.</summary>
    static T? Read<T>(string file, Func<T?> read)
    {
        try
        {
            return File.Exists(file) ? read() : default;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            return default;
        }
    }
}
