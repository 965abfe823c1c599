/*
 * Sets up a host with a shipped folder and a bundle folder, and checks which of the two an asset
 * comes from. Ship writes plain files, and Patch writes bundles with the manifest and the list of
 * paths that lead to them. The host's errors are collected, so that a test can tell a quiet
 * fallback from a reported one.
 */
using System.Text;
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class AssetsTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly Host host = new();
    readonly List<string> errors = [];

    public AssetsTests()
    {
        host.Log.Written += (_, text) => errors.Add(text);
        host.Assets.Root = Directory.CreateDirectory(folder.File("shipped")).FullName;
        host.Assets.Bundles.Folder = Directory.CreateDirectory(folder.File("bundles")).FullName;
        Ship("Table/A.bytes", "shipped A");
        Ship("Table/B.bytes", "shipped B");
        // Lies beside the root, as the target for paths that try to leave it.
        File.WriteAllText(folder.File("secret"), "outside");
    }

    public void Dispose()
    {
        host.Dispose();
        folder.Dispose();
    }

    string Ship(string path, string text) => folder.Write($"shipped/{path}", text);

    string BundleFile(string name) => Path.Combine(host.Assets.Bundles.Folder!, Folders.FileName(name));

    /// <summary>Two bundles, the first of which needs the second, and the tables that a patch brings.</summary>
    void Patch(string path = "Table/A.bytes", string text = "patched A")
    {
        string Write(string name, string path, string text)
        {
            using var file = File.Create(BundleFile(name));
            // The 99 bytes of "rest" give the file a tail; the test of damage counts 100 bytes
            // back from its end.
            return Bundle.Write(file, [(path, Encoding.UTF8.GetBytes(text)), ("rest", new byte[99])]);
        }
        var entries = new Manifest.Entry[]
        {
            new("tables", Write("tables", path, text), ["common"]),
            new("common", Write("common", "Common.txt", "common"), []),
        };
        // Goes through the written form, so each test also covers writing and reading a manifest.
        host.Assets.Bundles.Manifest = Manifest.Read(new Manifest(entries).Write());
        // "lost" stands in no manifest: its path is listed, but cannot be loaded.
        host.Assets.BundleNames = new Dictionary<string, string> { [path] = "tables", ["Common.txt"] = "common", ["Lost.txt"] = "lost" };
    }

    [Fact]
    public void ListedPathsComeFromTheirBundleAndAllOthersAsShipped()
    {
        Assert.Equal("shipped A", host.Assets.LoadText("Table/A.bytes"));
        Patch();
        Assert.Equal("patched A", host.Assets.LoadText("Table/A.bytes"));
        Assert.Equal("shipped B", host.Assets.LoadText("Table/B.bytes"));
        Assert.Equal(["Table/A.bytes", "Table/B.bytes"], host.Assets.List("Table", ".bytes"));
        Assert.Equal(["Common.txt", "Lost.txt"], host.Assets.List("", ".txt"));
        Ship("GUI/Popup.prefab", "node Popup");
        Assert.Equal(["GUI/Popup.prefab"], host.Layouts.Paths);
        // Neither a listed path without its bundle nor an unknown path is an error; both answer
        // null.
        Assert.Null(host.Assets.Load("Lost.txt"));
        Assert.Null(host.Assets.Load("table/a.bytes2"));
        Assert.Empty(errors);
    }

    [Fact]
    public void WhatIsReadInPartsStaysTheVersionThatWasFound()
    {
        var shipped = host.Assets.Find("Table/A.bytes")!;
        Patch();
        var patched = host.Assets.Find("Table/A.bytes")!;
        Patch(text: "patched again");
        // Find answers with a function that opens the asset later. Both are called only now, after
        // the second patch has replaced the bundle, and must still give the version of their own
        // time.
        Assert.Equal(["shipped A", "patched A"], new[] { shipped, patched }.Select(open =>
        {
            using var reader = new StreamReader(open());
            return reader.ReadToEnd();
        }));
        Assert.Null(host.Assets.Find("Lost.txt"));
    }

    [Fact]
    public void ABundleStaysOpenWithWhatItNeedsUntilReleasedAsOften()
    {
        Patch();
        var bundles = host.Assets.Bundles;
        bundles.Open("tables");
        host.Assets.Load("Table/A.bytes");
        // Loading an asset holds its bundle once more, hence 2. The bundle it needs is held once,
        // however often the first one is, and let go only with its last release.
        Assert.Equal((2, 1), (bundles.References("tables"), bundles.References("common")));
        bundles.Release("tables");
        Assert.Equal((1, 1), (bundles.References("tables"), bundles.References("common")));
        bundles.Release("tables");
        Assert.Equal((0, 0), (bundles.References("tables"), bundles.References("common")));
    }

    [Theory]
    [InlineData("cut off")]
    [InlineData("foreign")]
    [InlineData("index changed")]
    [InlineData("asset changed")]
    [InlineData("another version")]
    [InlineData("missing")]
    public void ABrokenBundleGivesOneErrorAndTheShippedFile(string damage)
    {
        Patch();
        var file = BundleFile("tables");
        var bytes = File.ReadAllBytes(file);
        // Flipping one bit keeps the length, so only a check of the contents can notice it.
        if (damage == "index changed") bytes[50] ^= 1;
        if (damage == "asset changed") bytes[^100] ^= 1;
        if (damage == "missing") File.Delete(file);
        else if (damage == "another version") File.Copy(BundleFile("common"), file, overwrite: true);
        else File.WriteAllBytes(file, damage switch { "cut off" => bytes[..^1], "foreign" => "<html>"u8.ToArray(), _ => bytes });

        Assert.Equal("shipped A", host.Assets.LoadText("Table/A.bytes"));
        // The second load must fall back again without a second error, which Single checks below.
        Assert.Equal("shipped A", host.Assets.LoadText("Table/A.bytes"));
        Assert.Contains("tables", Assert.Single(errors));
    }

    [Fact]
    public void TextsAreReadAsTheirEditorWroteThem()
    {
        // UTF-8 with a mark, UTF-16 with a mark, and UTF-8 without one. Korean letters come out
        // wrong if the wrong encoding is taken.
        foreach (var encoding in (Encoding[])[Encoding.UTF8, Encoding.Unicode, new UTF8Encoding(false)])
        {
            File.WriteAllText(Ship("a.txt", ""), "기사", encoding);
            Assert.Equal("기사", host.Assets.LoadText("a.txt"));
        }
    }

    [Fact]
    public void LoadingAgainTakesOverWhatAPatchBrought()
    {
        Ship(Texts.File, "hello = Good day");
        Ship("pieces/all.piece", "piece title\n  label fontSize=20\n");
        Ship("GUI/Popup.prefab", "title Popup");
        host.LoadContent(host.Assets.Root!);
        Assert.Equal(20, Size());
        Patch("pieces/all.piece", "piece title\n  label fontSize=40\n");
        host.LoadPatch();
        Assert.Equal(40, Size());
        Assert.Empty(errors);

        // Builds the popup anew at each call, as one built before the patch would not show whether
        // the piece has changed.
        float Size() => host.Layouts.Find("GUI/Popup.prefab")!.Build(host.SceneRoot).Get<UILabel>()!.FontSize;
    }

    [Fact]
    public void TheGameOpensWithoutWhatABrokenPatchWasToBring()
    {
        Patch();
        // Replaces the list of Patch by one path for each kind of content that is loaded at the
        // start, all in a bundle that does not exist.
        host.Assets.BundleNames = new[] { "Atlas/new.atlas", "Figures/new.figures", "pieces/new.piece", "effects/new.txt" }.ToDictionary(path => path, _ => "lost");
        Ship(Texts.File, "hello = Good day");
        host.LoadContent(host.Assets.Root!);
        Assert.Equal("Good day", host.Texts.Get("hello"));
        Assert.Empty(errors);
    }

    [Fact]
    public void NoPathLeadsOutOfTheRoot()
    {
        // Tries a way up, one through a folder that exists, a full path, the root itself and a
        // character that no path may hold. All must answer null, not throw.
        foreach (var path in (string[])["../secret", "Table/../../secret", folder.File("secret"), "", ".", "a\0b"])
            Assert.Null(host.Assets.Load(path));
        // A separator at the end of the root must not upset the comparison, and a path may go up
        // as long as it ends inside.
        host.Assets.Root += Path.DirectorySeparatorChar;
        Assert.Equal("shipped B", host.Assets.LoadText("Table/../Table/B.bytes"));
    }
}
