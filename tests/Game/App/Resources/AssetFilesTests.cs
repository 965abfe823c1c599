/*
 * Checks where a table is loaded from: the built-in files under Root or a patch bundle that
 * replaces them. Patch writes two bundles, one with the table and one with the dictionary that
 * maps asset paths to bundle names, and then has AssetFiles read that dictionary. Load returns the
 * text found, and as the built-in and patched tables differ in wording, the text tells its source.
 * Complaints gathers what is logged on the way. The last test covers the loading of levels into
 * the scene.
 */
using System.Text;
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public class AssetFilesTests : IDisposable
{
    const string Table = "Table/Character.bytes";

    readonly TemporaryFolder folder = new();
    readonly Host host = new();
    readonly List<string> complaints = [];

    public AssetFilesTests()
    {
        host.Log.Written += (_, text) => complaints.Add(text);
        host.Assets.Root = folder.File("built");
        host.Assets.Bundles.Folder = Directory.CreateDirectory(folder.File("patch")).FullName;
        folder.Write("built/" + Table, "built in");
    }

    public void Dispose()
    {
        host.Dispose();
        folder.Dispose();
    }

    string BundleFile(string name) => Path.Combine(host.Assets.Bundles.Folder!, Folders.FileName(name));

    /// <summary>A patch that brings the table, and a table of names of this wording.</summary>
    void Patch(string names = $$"""{ "{{Table}}": "tables" }""")
    {
        // The manifest has to be in place before SetConvertDict, because the dictionary is itself
        // loaded from one of these bundles.
        host.Assets.Bundles.Manifest = new([Write("tables", Table, "patched"), Write(AssetFiles.convertDictBundleName, AssetFiles.convertDictPath, names)]);
        AssetFiles.SetConvertDict();

        Manifest.Entry Write(string bundle, string path, string text)
        {
            using var file = File.Create(BundleFile(bundle));
            return new(bundle, Bundle.Write(file, [(path, Encoding.UTF8.GetBytes(text))]), []);
        }
    }

    static string? Load(string path = Table) => AssetFiles.LoadAsset(path) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    [Fact]
    public async Task APatchReplacesATable()
    {
        Assert.Equal("built in", Load());
        Patch();
        Assert.Equal("patched", Load());
        Assert.Null(Load("Table/Nothing.bytes"));
        AssetFiles.UnLoadAssetBundle("tables");
        // The one successful load from the bundle took one reference, so a single unloading brings
        // it to zero. The table can still be loaded again afterwards.
        Assert.Equal(0, host.Assets.Bundles.References("tables"));
        Assert.Equal("patched", Encoding.UTF8.GetString((await AssetFiles.LoadAssetAsync(Table))!));
        Assert.Empty(complaints);
    }

    [Fact]
    public void ADamagedBundleGivesWayToTheBuiltInTableUntilItIsMended()
    {
        Patch();
        var whole = File.ReadAllBytes(BundleFile("tables"));
        File.WriteAllBytes(BundleFile("tables"), whole[..^3]);
        Assert.Equal("built in", Load());
        Assert.Equal("built in", Load());
        // Two failed loads make one complaint, so the damage is not told anew at each try.
        Assert.Contains("tables", Assert.Single(complaints));
        File.WriteAllBytes(BundleFile("tables"), whole);
        // Mending the file is enough: neither the manifest nor the dictionary is set again, so a
        // failure must not be remembered for good.
        Assert.Equal("patched", Load());
    }

    [Fact]
    public void ListedTablesAreBuiltInOnesUntilThePatchIsReady()
    {
        var lines = new List<string>();
        LogFile.Print = lines.Add;
        // The dictionary names a bundle, but no manifest lists it. The table then comes from the
        // built-in files, and a printed line names it.
        AssetFiles.SetConvertDict(new Dictionary<string, string> { [Table] = "tables" });
        Assert.Equal("built in", Load());
        Assert.Contains(Table, Assert.Single(lines));
    }

    [Theory]
    [InlineData("[1, 2]")]
    [InlineData("{ \"half")]
    public void ADamagedTableOfNamesLeavesAllAsBuiltIn(string names)
    {
        Patch();
        // The first patch was whole, so its names are known already. The damaged dictionary must
        // clear them, or the table would still come out as patched. One case is valid JSON of the
        // wrong shape, the other breaks off.
        Patch(names);
        Assert.Equal("built in", Load());
        Assert.Contains(AssetFiles.convertDictPath, Assert.Single(complaints));
    }

    [Fact]
    public void ALevelTakesThePlaceOfTheSceneOrJoinsIt()
    {
        host.Layouts.Register("Scene/Town.prefab", "node");
        host.Layouts.Register("Scene/Sky.prefab", "node");
        Assert.True(AssetFiles.LoadLevel("Scene/Sky.prefab"));
        host.Step();
        Assert.True(AssetFiles.LoadLevel("Scene/Town.prefab", isAdditive: true));
        Assert.Equal(["Sky", "Town"], host.SceneRoot.Children.Select(node => node.Name));
        Assert.True(AssetFiles.LoadLevel("Scene/Town.prefab"));
        host.Step();
        Assert.False(AssetFiles.LoadLevel("Scene/Nowhere.prefab"));
        // A level that is not found must leave the scene alone, even after a frame in which
        // removed nodes would go.
        host.Step();
        Assert.Equal(["Town"], host.SceneRoot.Children.Select(node => node.Name));
    }
}
