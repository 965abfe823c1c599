/*
 * Checks packing and unpacking of archives and the reading and writing of the player's text files,
 * on real files in a temporary folder. ZipUtil and FilesReadWrite are static and take no host, yet
 * what they log reaches this host's log, from which the constructor fills warnings. Tests prepare
 * files through folder, call the static methods and then compare the return value, the warnings
 * and the files left on disk, which Files lists. The tests of text files open a user folder first,
 * since that is where those calls look.
 */
using System.IO.Compression;
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class FilesTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly Host host = new();
    readonly List<string> warnings = [];

    /// <summary>
    /// Takes in log lines of any level, so an expected count of warnings also proves that nothing
    /// else was logged.
    /// </summary>
    public FilesTests() => host.Log.Written += (_, text) => warnings.Add(text);

    public void Dispose()
    {
        host.Dispose();
        folder.Dispose();
    }

    [Theory]
    [InlineData("")]
    [InlineData("Sesame")]
    public void AFolderComesOutOfItsArchiveAsItWentIn(string password)
    {
        folder.Write("saves/기사/deep.txt", new string('a', 100_000));
        folder.Write("saves/top.txt", "top");
        folder.Write("saves/empty.txt", "");
        var zip = folder.File("saves/backup.zip");
        // The second time it lies in the folder already, and has no place in itself.
        Assert.True(ZipUtil.PackZip(zip, folder.File("saves/"), password: password));
        Assert.True(ZipUtil.PackZip(zip, folder.File("saves/"), password: password));
        // The old text is longer than "top", so a file that was overwritten but not shortened
        // would show its tail.
        folder.Write("out/saves/top.txt", "older and longer");
        Assert.True(ZipUtil.SharpUnzip(zip, folder.File("out"), password));
        Assert.Equal(["saves/empty.txt", "saves/top.txt", "saves/기사/deep.txt"], Files("out"));
        Assert.Equal("top", File.ReadAllText(folder.File("out/saves/top.txt")));
        Assert.Equal(100_000, new FileInfo(folder.File("out/saves/기사/deep.txt")).Length);
        Assert.Empty(warnings);
    }

    [Theory]
    [InlineData(false, "b.txt")]
    [InlineData(true, "a/b.txt")]
    public void AListIsPackedByNameOrByPath(bool byPath, string name)
    {
        var file = folder.Write("a/b.txt", "b");
        // The number says how many characters to cut from the front of the path. Zero keeps the
        // bare file name, and the folder's length leaves "a/b.txt", without a slash in front.
        Assert.True(ZipUtil.PackZip(folder.File("list.zip"), [file], byPath ? folder.Path.Length : 0));
        using var archive = ZipFile.OpenRead(folder.File("list.zip"));
        Assert.Equal([name], archive.Entries.Select(entry => entry.FullName));
        Assert.Equal(20, File.ReadAllBytes(folder.File("list.zip"))[4]); // the version of the format that a reader must know
    }

    [Theory]
    [InlineData("", "damaged")]
    [InlineData("Sesame", "damaged")]
    [InlineData("Sesame", "password")]
    [InlineData("", "cut")]
    [InlineData("", "missing")]
    public void WhatCanNotBeUnpackedChangesNothingAndIsTold(string password, string fault)
    {
        var zip = folder.File("a.zip");
        // The numbers 0 to 999 make 2,890 characters, so last.txt takes up most of the archive and
        // the byte in its middle belongs to it. The entry first.txt stays whole, and still must
        // not be written.
        ZipUtil.PackZip(zip, [folder.Write("first.txt", "new"), folder.Write("last.txt", string.Concat(Enumerable.Range(0, 1000)))], password: password);
        var content = File.ReadAllBytes(zip);
        content[content.Length / 2] ^= 1;
        if (fault == "damaged") File.WriteAllBytes(zip, content);
        // Thirty bytes are more than the closing record of a zip, which takes 22 here, so the
        // archive has lost its directory's end.
        if (fault == "cut") File.WriteAllBytes(zip, content[..^30]);
        if (fault == "missing") File.Delete(zip);
        folder.Write("out/first.txt", "old");
        // The wrong password differs from the right one in the case of a single letter.
        Assert.False(ZipUtil.SharpUnzip(zip, folder.File("out"), fault == "password" ? "sesame" : password));
        Assert.Equal(["first.txt"], Files("out"));
        Assert.Equal("old", File.ReadAllText(folder.File("out/first.txt")));
        Assert.StartsWith(zip, Assert.Single(warnings));
    }

    [Fact]
    public void AnArchiveReachesNothingOutsideTheFolder()
    {
        // The block must close before unpacking, as the archive's directory is written on
        // disposal. Unpacked into out, both names with dots would lead to outside.txt beside it.
        using (var archive = ZipFile.Open(folder.File("a.zip"), ZipArchiveMode.Create))
            foreach (var name in (string[])["../outside.txt", "in/../../outside.txt", "empty/", "in/side.txt"]) archive.CreateEntry(name);
        Assert.False(ZipUtil.SharpUnzip(folder.File("a.zip"), folder.File("out")));
        // The harmless entry is still unpacked although the call as a whole reports failure.
        Assert.Equal(["a.zip", "out/in/side.txt"], Files(""));
        Assert.False(Directory.Exists(folder.File("out/empty")));
        // The entry for an empty folder is passed over and not counted, which leaves the two that
        // lead outside.
        Assert.Contains("2 of its files", Assert.Single(warnings));
    }

    [Fact]
    public void AnArchiveThatCanNotBeMadeLeavesTheOldOne()
    {
        var zip = folder.Write("a.zip", "old");
        Assert.False(ZipUtil.PackZip(zip, [folder.Write("there.txt", ""), folder.File("missing.txt")]));
        Assert.Equal("old", File.ReadAllText(zip));
        // The first file could be packed before the second was found missing, so this also shows
        // that no half-made archive stays behind.
        Assert.Equal(["a.zip", "there.txt"], Files(""));
        Assert.Contains("missing.txt", Assert.Single(warnings));
    }

    [Theory]
    [InlineData("name", "Rowan")]
    [InlineData("at 12:30", "tea")]
    [InlineData("both", "a;b")]
    [InlineData(";off", "")]
    [InlineData("Name", "")]
    [InlineData("bare", "")]
    public void TheKeyFileGivesSingleValues(string key, string value)
    {
        host.OpenUserFolder(folder.Path);
        // The first of two equal names wins. A line is parted at its last colon, so "at 12:30:tea"
        // gives "tea" for "at 12:30", and the value ends at its last semicolon, so "a;b;c" gives
        // "a;b".
        folder.Write("prop.ini", "\n;off: no\nbare\n name : Rowan ; of the hill\nat 12:30:tea\nboth:a;b;c\nname:Piers\n");
        Assert.Equal(value, FilesReadWrite.ReadStringFromPropFile(key));
    }

    [Fact]
    public void LinesAreKeptInThePlayersFolderAndNowhereElse()
    {
        host.OpenUserFolder(folder.File("player"));
        Assert.Equal("", FilesReadWrite.ReadStringFromPropFile("name"));
        // The player's folder has no such file yet, but a line is there to read. It has no colon,
        // so the name asked for above is empty.
        Assert.Equal(["Kestrelfold"], FilesReadWrite.ReadStringFromFile("prop.ini")!);
        Assert.True(FilesReadWrite.WriteStringToFile("name:기사", "prop.ini"));
        Assert.True(FilesReadWrite.WriteStringToFile("more", "prop.ini", append: true));
        Assert.Equal(["name:기사", "more"], FilesReadWrite.ReadStringFromFile("prop.ini")!);
        Assert.Empty(warnings);
        Assert.False(FilesReadWrite.WriteStringToFile("", "../outside.txt"));
        Assert.Null(FilesReadWrite.ReadStringFromFile("../outside.txt"));
        Assert.False(File.Exists(folder.File("outside.txt")));
        // One warning for the refused writing and one for the refused reading.
        Assert.Equal(2, warnings.Count);
    }

    /// <summary>
    /// Paths relative to the given folder, with forward slashes on all systems and in ordinal
    /// order, so that lists compare equal everywhere.
    /// </summary>
    string[] Files(string below) =>
        [.. Directory.GetFiles(folder.File(below), "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(folder.File(below), file).Replace('\\', '/')).Order(StringComparer.Ordinal)];
}
