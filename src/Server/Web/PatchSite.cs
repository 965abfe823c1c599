using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>What the patch server has: whether the game is open, and the newest release with all that belongs to it.</summary>
public sealed class PatchSite(string content)
{
    sealed record Release(string Name, byte[] Manifest, byte[] List, Dictionary<string, byte[]> Bundles, Dictionary<string, byte[]> Extras);

    readonly Lazy<Release?> release = new(() => Pack(content), LazyThreadSafetyMode.PublicationOnly); // which tries again after a failure

    /// <summary>Pictures that the game fetches while it runs, and pages that players read in their browser.</summary>
    readonly Lazy<Dictionary<string, byte[]>> banners = new(() => Folder(Path.Combine(content, "banners"))), pages = new(() => Folder(Path.Combine(content, "pages")));

    /// <summary>What players read while the game is closed; none while it is open.</summary>
    public volatile string? Closed;

    /// <summary>None where nothing is. From any thread.</summary>
    public byte[]? Find(string path) => path.Split('/') switch
    {
        [PatchAddress.Root, PatchAddress.ConnectFolder, _] => JsonSerializer.SerializeToUtf8Bytes(new { maintenance = Closed == null ? 0 : 1, message = Closed ?? "" }),
        [PatchAddress.Root, PatchAddress.LiveFolder or PatchAddress.DevFolder, .. var rest] when release.Value is { } newest => Find(newest, rest),
        ["banners", var picture] => banners.Value.GetValueOrDefault(picture),
        ["pages", var page] => pages.Value.GetValueOrDefault(page) ?? Font(page),
        [PatchAddress.Root, PatchAddress.ExtraFolder, .. var rest] => release.Value?.Extras.GetValueOrDefault(string.Join('/', rest)),
        _ => null,
    };

    byte[]? Find(Release release, string[] path) => path switch
    {
        // Also for other versions, which the files don't suit: whoever plays as the server changes learns that there is news.
        [var file] => PatchAddress.NamesRelease(file) ? Encoding.UTF8.GetBytes(release.Name) : null,
        [var name, var platform, var file] when name == release.Name =>
            file == platform ? release.Manifest : file == platform + PatchAddress.ListEnding ? release.List : release.Bundles.GetValueOrDefault(file),
        _ => null,
    };

    /// <summary>The pages are written in the game's letters, which lie in the program.</summary>
    static byte[]? Font(string name)
    {
        if (!name.EndsWith(".ttf", StringComparison.Ordinal) || typeof(Host).Assembly.GetManifestResourceStream(name) is not { } stream) return null;
        using var reader = new BinaryReader(stream);
        return reader.ReadBytes((int)stream.Length);
    }

    static Dictionary<string, byte[]> Folder(string folder) =>
        Directory.Exists(folder) ? Directory.GetFiles(folder).ToDictionary(file => Path.GetFileName(file), File.ReadAllBytes) : [];

    static Release? Pack(string content)
    {
        var folder = Path.Combine(content, "Patch");
        var manifestFile = Path.Combine(folder, Manifest.Path);
        if (!File.Exists(manifestFile)) return null;
        var manifest = File.ReadAllBytes(manifestFile);
        var bundles = Directory.GetFiles(folder).Where(file => file != manifestFile).ToDictionary(file => Path.GetFileName(file), File.ReadAllBytes);
        // The first film is there before any patch.
        var films = Directory.GetFiles(Path.Combine(content, "films")).Where(file => Path.GetFileName(file) != "opening.txt").ToDictionary(file => "films/" + Path.GetFileName(file), File.ReadAllBytes);
        var list = new PatchList(
            PatchList.Crc(manifest),
            bundles.ToDictionary(bundle => bundle.Key, bundle => (long)bundle.Value.Length),
            films.ToDictionary(film => Path.GetFileNameWithoutExtension(film.Key), film => new ExtraFile(film.Key, Convert.ToHexStringLower(MD5.HashData(film.Value)), film.Value.Length)));
        return new(PatchAddress.FolderOf(manifest), manifest, Encoding.UTF8.GetBytes(list.Write()), bundles, films);
    }
}
