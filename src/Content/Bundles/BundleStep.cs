using System.Text.Json;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>
/// Packs built files for the patch server, as content/bundles.txt says. Beside the bundles it writes the manifest
/// and the table that tells a client which bundle holds which path, each in a bundle of its own. What content/patch has of
/// a file follows what was built, and so overrules it: a patch that brings news to every installation.
/// </summary>
public sealed class BundleStep : Step
{
    public const string Folder = "Patch";

    public override string Name => "bundles";
    public override bool ReadsBuilt => true;

    public override IEnumerable<string> Inputs(ContentFolders folders)
    {
        var list = BundleList.PathIn(folders);
        if (!File.Exists(list)) return [];
        return [list, .. folders.Find("patch", ""), .. BundleList.Read(folders).SelectMany(entry => entry.Files), .. folders.Code("Content/Bundles", "Engine/Assets")];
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
            var assets = entry.Files.Select(file => (Path: PathOf(file), Read(file))).ToArray();
            foreach (var (path, _) in assets)
                if (!names.TryAdd(path, entry.Name)) work.Error(list, entry.Line, $"expected each file once; {path} is in \"{names[path]}\" already");
            bundles.Add(new(entry.Name, Pack(entry.Name, assets), []));
        }
        bundles.Add(new(AssetFiles.convertDictBundleName, Pack(AssetFiles.convertDictBundleName, [(AssetFiles.convertDictPath, JsonSerializer.SerializeToUtf8Bytes(names))]), []));
        Pack(Manifest.Path, [(Manifest.Path, new Manifest(bundles).Write())]);

        string PathOf(string file) => Path.GetRelativePath(work.Folders.Built, file).Replace('\\', '/');

        byte[] Read(string file)
        {
            var news = Path.Combine(work.Folders.Content, "patch", PathOf(file));
            return File.Exists(news) ? [.. File.ReadAllBytes(file), .. File.ReadAllBytes(news)] : File.ReadAllBytes(file);
        }

        string Pack(string name, (string, byte[])[] assets)
        {
            var bytes = new MemoryStream();
            var hash = Bundle.Write(bytes, assets);
            work.Write($"{Folder}/{name}", bytes.ToArray());
            return hash;
        }
    }
}
