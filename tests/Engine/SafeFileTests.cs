using System.Text;
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

/// <summary>A folder in a file's place refuses it, as Windows does while somebody reads the old one.</summary>
[Collection(nameof(SafeFile.Patience))]
public sealed class SafeFileTests : IDisposable
{
    readonly TemporaryFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public async Task AFileThatIsHeldForAMomentIsReplacedAfterIt()
    {
        var usual = SafeFile.Patience;
        SafeFile.Patience = TimeSpan.FromMinutes(1); // on a busy machine a moment may last
        var held = Directory.CreateDirectory(folder.File("a"));
        var moving = Task.Run(() => SafeFile.Move(folder.Write("b", "new"), folder.File("a")));
        await Task.Delay(50);
        held.Delete();
        await moving;
        Assert.Equal("new", File.ReadAllText(folder.File("a")));
        SafeFile.Patience = usual;
    }

    /// <summary>A request changes an account and the world: half of that would be worse than nothing.</summary>
    [Fact]
    public void IfOneOfSeveralCantBeReplacedNoneIs()
    {
        foreach (var name in new[] { "a", "d" }) folder.Write(name, "old");
        folder.Write("d.previous", "older");
        Directory.CreateDirectory(folder.File("c"));
        Assert.ThrowsAny<SystemException>(() => SafeFile.Write([.. "abcd".Select(name => (folder.File($"{name}"), "new"u8.ToArray()))]));
        SafeFile.Finish(folder.Path); // as the next start does
        Assert.Equal(("old", "old"), (File.ReadAllText(folder.File("a")), File.ReadAllText(folder.File("d"))));
        Assert.False(File.Exists(folder.File("b")));
    }

    /// <summary>As some backups put files back. The administrator may write anyway.</summary>
    [Fact]
    public void AFileThatMayOnlyBeReadIsReplaced()
    {
        var file = folder.Write("a", "old");
        foreach (var copy in (string[])[file, folder.Write("a.previous", "older")]) File.SetAttributes(copy, FileAttributes.ReadOnly);
        foreach (var content in (string[])["new", "newer"]) SafeFile.Write(file, Encoding.UTF8.GetBytes(content));
        Assert.Equal(("newer", "new"), (File.ReadAllText(file), File.ReadAllText(file + ".previous")));
    }

    [Fact]
    public void WhatTheDiskCantReadGivesWayToTheCopyBeforeIt()
    {
        if (!OperatingSystem.IsLinux()) return;
        folder.Write("a.previous", "old");
        File.CreateSymbolicLink(folder.File("a"), "/proc/self/mem"); // whose first bytes are an error of input
        Assert.Equal("old"u8.ToArray(), SafeFile.Read(folder.File("a"), bytes => bytes, new()));
    }

    /// <summary>Contents are written in turn, those with a ~ without waiting for the disk; ! flushes them. Then what the disk may lack is lost.</summary>
    [Theory]
    [InlineData("1 ~2", "1")]
    [InlineData("1 ~2 ~3", "1")]
    [InlineData("1 ~2 ! ~3", "2")]
    [InlineData("1 ~2 3 ~4 ~5", "3")]
    [InlineData("1 ~2 3", "1")] // a broken disk after it
    public void APowerCutNeverTakesBothCopies(string contents, string left)
    {
        var file = folder.File("a");
        foreach (var content in contents.Split(' '))
        {
            if (content == "!") SafeFile.FlushAll(folder.Path);
            else if (content[0] == '~') SafeFile.WriteSoon(file, Encoding.UTF8.GetBytes(content[1..]));
            else SafeFile.Write(file, Encoding.UTF8.GetBytes(content));
        }
        Assert.Equal(contents[^1..], Read()); // a kill loses nothing
        File.WriteAllText(file, "");
        Assert.Equal(left, Read());

        string? Read() => SafeFile.Read(file, bytes => bytes.Length > 0 ? Encoding.UTF8.GetString(bytes) : throw new InvalidDataException("empty"), new());
    }
}
