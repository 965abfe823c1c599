/*
 * Packs built files into bundles with BundleStep in a temporary folder, then checks what a client
 * can load from them and how mistakes are named. Build writes two small tables and the given
 * content/bundles.txt, runs the step and hands back its errors, so an empty list means success.
 * Whatever else a test needs, such as a patch, has to be written before it calls Build.
 */
using Hourgate.Content;
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Content;

public class BundleStepTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly Host host = new();

    public void Dispose()
    {
        // The host goes first, as its bundle folder may lie inside the temporary one.
        host.Dispose();
        folder.Dispose();
    }

    IReadOnlyList<string> Build(string list)
    {
        folder.Write("built/Table/A.bytes", "patched A");
        folder.Write("built/Table/B.bytes", "patched B");
        folder.Write("content/bundles.txt", list);
        return folder.Build(new BundleStep());
    }

    [Fact]
    public void AClientLoadsWhatTheBuildPacked()
    {
        Assert.Empty(Build("# comment\ntables: Table\n"));
        var patch = folder.File("built/" + BundleStep.Folder);
        var manifest = Manifest.Read(new Bundle(Path.Combine(patch, Manifest.Path)).Load(Manifest.Path)!);
        // The client reads from a folder of its own, filled under the names that Folders.FileName
        // gives, so the build's folder plays no part in the loading.
        host.Assets.Bundles.Folder = Directory.CreateDirectory(folder.File("client")).FullName;
        foreach (var bundle in manifest.Bundles)
            File.Copy(Path.Combine(patch, bundle.Name), Path.Combine(host.Assets.Bundles.Folder, Folders.FileName(bundle.Name)));
        host.Assets.Bundles.Manifest = manifest;
        AssetFiles.SetConvertDict();
        Assert.Equal("patched A", host.Assets.LoadText("Table/A.bytes"));
        Assert.Equal("patched B", host.Assets.LoadText("Table/B.bytes"));
    }

    /// <summary>
    /// The misspelt name matches no built file. BPConfig.txt does match one, and is refused as a
    /// patch all the same.
    /// </summary>
    [Theory]
    [InlineData("Text/Englsh.txt", "did you mean \"Text/English.txt\"?")]
    [InlineData("BPConfig.txt", "belong into content/parameters.txt")]
    public void NewsThatNobodyWouldGetAreNamed(string file, string expected)
    {
        folder.Write("built/Text/English.txt", "");
        folder.Write("built/BPConfig.txt", "GUIDE_MAX_LEVEL 7\r\n");
        folder.Write("content/patch/" + file, "GUIDE_MAX_LEVEL 8\r\n");
        var error = Assert.Single(Build("texts: Text\nparameters: BPConfig.txt"));
        Assert.StartsWith($"content/patch/{file}:1: expected ", error);
        Assert.Contains(expected, error);
        // A refused patch changes nothing: the bundle still holds the built 7, not the 8, down to
        // its line end.
        Assert.Equal("GUIDE_MAX_LEVEL 7\r\n"u8, new Bundle(folder.File("built/Patch/parameters")).Load("BPConfig.txt")!);
    }

    [Theory]
    [InlineData("Tables: Table", "small letters")]
    [InlineData("tables Table", "name: path")]
    [InlineData("tables: Tabel", "no \"Tabel\"")]
    [InlineData("tables: ../content", "no \"../content\"")]
    [InlineData("tables: Table\ntables: Table", "above already")]
    [InlineData("tables: Table\nmore: Table/A.bytes", "each file once")]
    public void AMistakeIsNamedWithItsLine(string list, string expected)
    {
        // Each list has its mistake on the last line, so the number of lines is the line to be
        // named: two lines with "tables" twice give "content/bundles.txt:2: ".
        var error = Assert.Single(Build(list));
        Assert.StartsWith($"content/bundles.txt:{list.Split('\n').Length}: ", error);
        Assert.Contains(expected, error);
    }
}
