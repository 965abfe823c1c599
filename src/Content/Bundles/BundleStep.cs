using System.Text.Json;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>
/// Packs built files for the patch server, as content/bundles.txt says. Beside the bundles it writes the manifest
/// and the table that tells a client which bundle holds which path, each in a bundle of its own. What content/patch has of
/// the texts follows what was built, and so overrules it: a patch that brings news to every installation.
/// </summary>
public sealed class BundleStep : Step
{
    public const string Folder = "Patch";

    const string News = "patch", Texts = "Text/";

    public override string Name => "bundles";
    public override bool ReadsBuilt => true;

    public override IEnumerable<string> Inputs(ContentFolders folders)
    {
        var list = BundleList.PathIn(folders);
        if (!File.Exists(list)) return [];
        return
        [
            list, .. folders.Find(News, ""), .. BundleList.Read(folders).SelectMany(entry => entry.Files), .. folders.FindBuilt("films", ""),
            .. folders.Code("Content/Bundles", "Engine/Assets"),
        ];
    }

    public override void Run(Work work)
    {
        var list = BundleList.PathIn(work.Folders);
        if (!File.Exists(list)) return;
        var bundles = new List<Manifest.Entry>();
        var names = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var entry in BundleList.Read(work.Folders))
        {
            if (entry.Mistake != null)
            {
                work.Error(list, entry.Line, entry.Mistake);
                continue;
            }
            var assets = entry.Files.Select(file => PathBelow(work.Folders.Built, file)).Select(path => (Path: path, Read(path))).ToArray();
            foreach (var (path, _) in assets)
                if (!names.TryAdd(path, entry.Name)) work.Error(list, entry.Line, $"expected each file once; {path} is in \"{names[path]}\" already");
            bundles.Add(new(entry.Name, Pack(entry.Name, assets), []));
        }
        bundles.Add(new(AssetFiles.convertDictBundleName, Pack(AssetFiles.convertDictBundleName, [(AssetFiles.convertDictPath, JsonSerializer.SerializeToUtf8Bytes(names))]), []));
        Pack(Manifest.Path, [(Manifest.Path, new Manifest(bundles).Write())]);
        CheckNews(work, names.Keys);
        // The news don't count: whoever has the installation is still to be offered them.
        work.Write(ABDownManager.InstalledSum, work.Folders.Hash(Inputs(work.Folders).Except(work.Folders.Find(News, ""))));

        byte[] Read(string path)
        {
            var built = File.ReadAllBytes(Path.Combine(work.Folders.Built, path));
            var news = Path.Combine(work.Folders.Content, News, path);
            return path.StartsWith(Texts, StringComparison.Ordinal) && File.Exists(news) ? [.. built, .. File.ReadAllBytes(news)] : built;
        }

        string Pack(string name, (string, byte[])[] assets)
        {
            var bytes = new MemoryStream();
            var hash = Bundle.Write(bytes, assets);
            work.Write($"{Folder}/{name}", bytes.ToArray());
            return hash;
        }
    }

    /// <summary>Names the files that come to nothing. The server reads none of them, so clients must not go by other parameters or tables.</summary>
    static void CheckNews(Work work, IReadOnlyCollection<string> bundled)
    {
        var texts = bundled.Where(path => path.StartsWith(Texts, StringComparison.Ordinal)).ToArray();
        foreach (var file in work.Folders.Find(News, ""))
        {
            var path = PathBelow(Path.Combine(work.Folders.Content, News), file);
            if (texts.Contains(path)) continue;
            work.Error(file, 1, bundled.Contains(path)
                ? "expected texts only; parameters belong into content/parameters.txt, which reaches the server, too"
                : $"expected a file of texts that a bundle has, not \"{path}\"{Guess.Near(path, texts)}");
        }
    }

    static string PathBelow(string folder, string file) => Path.GetRelativePath(folder, file).Replace('\\', '/');
}
