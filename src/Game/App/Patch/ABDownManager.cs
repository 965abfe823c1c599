using System.Globalization;
using System.Security.Cryptography;
using Hourgate.Engine;

namespace Hourgate.Game;

public enum PatchState { Current, NeedsDownload, Failed }

/// <summary>
/// Brings the client's files to the state of the patch server: <see cref="CheckManifestRenew"/> finds out what is missing,
/// <see cref="MakeCaching"/> fetches it, <see cref="Install"/> lets the game use it. What was fetched is checked at every
/// start, so a damaged file comes anew, and only that one.
/// </summary>
public sealed class ABDownManager : MonoSingleton<ABDownManager>
{
    sealed record Missing(string Url, string File, long Size, string? Md5 = null, string? BundleHash = null);

    sealed record Release(PatchList List, Manifest Manifest, IReadOnlyList<Missing> Missing);

    Release? release;
    Routine? running;
    string? contentAddress;

    static string WebDDNS => PlayerSetting.Instant.Server.Web;

    /// <summary>Where the files themselves are. The server may name another place than its own.</summary>
    public string CDNDDNS => contentAddress ?? WebDDNS;

    /// <summary>How many files this run fetches, and has fetched.</summary>
    public int CountTotal => release?.Missing.Count ?? 0;
    public int CountCurrent { get; private set; }

    /// <summary>The file on its way.</summary>
    public WebRequest? CurrentRequest { get; private set; }

    /// <summary>How much there is to fetch, for the player.</summary>
    public string TotalSize => string.Create(CultureInfo.InvariantCulture, $"{(release?.Missing.Sum(file => file.Size) ?? 0) / 1e6:0.00}MB");

    string Cache => Host.UserFile("GData")!;
    string ExtraCache => Host.UserFile("EData")!;

    /// <summary>The address of a picture or another file that tables or the server name; whole addresses stay.</summary>
    public string CreateURL(string url) => url == "" || url.Contains("http", StringComparison.Ordinal) ? url : CDNDDNS + url;

    /// <summary>Where an extra file is kept, whether it has come yet or not. None where nothing is kept.</summary>
    public string? GetLocalExtraPatchPath(string name) => Host.UserFile("EData/" + Folders.FileName(name));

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

    /// <summary>Finds out what has to be fetched. A new question ends the one before.</summary>
    public void CheckManifestRenew(Action<PatchState> done)
    {
        running?.Stop();
        release = null;
        // Without a patch server, or a place to keep things, what was installed has to do.
        if (WebDDNS == "" || Host.UserFolder == null) Host.Post(() => done(PatchState.Current));
        else running = Run(Check(done));
    }

    /// <summary>Fetches what is missing; false if anything didn't come, and then the next check finds what is left.</summary>
    public void MakeCaching(Action<bool> done)
    {
        CountCurrent = 0;
        running?.Stop();
        running = Run(Fetch(release?.Missing ?? [], done));
    }

    /// <summary>Lets the game load what is here now. False if that is only what was installed.</summary>
    public bool Install()
    {
        if (release == null) return false;
        (Host.Assets.Bundles.Folder, Host.Assets.Bundles.Manifest) = (Cache, release.Manifest);
        AssetFiles.SetConvertDict();
        return true;
    }

    IEnumerator<Wait> Check(Action<PatchState> done)
    {
        var folder = Host.Web.Get(WebDDNS + PatchAddress.Release);
        yield return folder.Done;
        if (folder.Text.Trim() is not { Length: > 0 } name)
        {
            Fail(folder, "expected the name of a folder");
            yield break;
        }
        var url = $"{CDNDDNS}{PatchAddress.Patches}{name.TrimEnd('/')}/{PatchAddress.Platform}/";
        var listing = Host.Web.Get(url + PatchAddress.Platform + PatchAddress.ListEnding);
        yield return listing.Done;
        if (PatchList.Read(listing.Text) is not { } list)
        {
            Fail(listing, "expected a check sum, bundles and extra files");
            yield break;
        }
        var file = Host.UserFile(PatchAddress.Platform)!;
        if (ReadManifest(file, list) is not { } manifest)
        {
            var download = Host.Web.Download(url + PatchAddress.Platform, file);
            yield return download.Done;
            manifest = ReadManifest(file, list)!;
            if (manifest == null)
            {
                Fail(download, "expected the manifest that the list names");
                yield break;
            }
        }
        var extras = CDNDDNS + PatchAddress.Extras;
        var search = Task.Run(() => Find(list, manifest, url, extras)); // hashing large files takes a while
        yield return Wait.Until(() => search.IsCompleted);
        release = new(list, manifest, search.Result);
        done(release.Missing.Count == 0 ? PatchState.Current : PatchState.NeedsDownload);

        void Fail(WebRequest request, string expected)
        {
            Host.Log.Warning($"{request.Url}: {request.Error ?? expected}");
            done(PatchState.Failed);
        }
    }

    IEnumerator<Wait> Fetch(IReadOnlyList<Missing> missing, Action<bool> done)
    {
        foreach (var file in missing)
        {
            CurrentRequest = Host.Web.Download(file.Url, file.File, file.Md5, file.Size);
            yield return CurrentRequest.Done;
            var error = CurrentRequest.Error ?? (file.BundleHash == null || IsWhole(file.File, file.BundleHash) ? null : "not the bundle that the manifest lists");
            if (error == null) CountCurrent++; else Host.Log.Warning($"{file.Url}: {error}");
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
            var file = Path.Combine(Cache, Folders.FileName(name));
            if (!IsWhole(file, bundle.Hash)) missing.Add(new(url + name, file, size, BundleHash: bundle.Hash));
        }
        foreach (var (name, extra) in list.Extras ?? new Dictionary<string, ExtraFile>())
        {
            var file = GetLocalExtraPatchPath(name)!;
            if (Md5Of(file) != extra.Md5) missing.Add(new(extras + extra.Path, file, extra.Size, extra.Md5));
        }
        return missing;
    }

    void RemoveOldExtras()
    {
        if (release?.List.Extras is not { } extras || !Directory.Exists(ExtraCache)) return;
        var wanted = extras.Keys.Select(GetLocalExtraPatchPath).ToHashSet();
        foreach (var file in Directory.GetFiles(ExtraCache).Where(file => !wanted.Contains(file)))
            Read(file, () =>
            {
                File.Delete(file);
                return true;
            });
    }

    static Manifest? ReadManifest(string file, PatchList list) => Read(file, () =>
        PatchList.Crc(File.ReadAllBytes(file)) == list.ManifestCrc && new Bundle(file).Load(Manifest.Path) is { } manifest ? Manifest.Read(manifest) : null);

    static bool IsWhole(string file, string hash) => Read(file, () => new Bundle(file) is var bundle && bundle.Hash == hash && bundle.IsWhole());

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
