/*
 * Checks that stored values survive a restart, damage to their file or its key, another program
 * that holds them, and a kill in the middle of writing. Each call of Open stands for one run of
 * the game in the same temporary folder. Disposing the preferences ends that run and stores what
 * was set since the last Save. Messages of all runs gather in one list, so a test can tell a quiet
 * recovery from a reported one.
 */
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

/// <summary>
/// SafeFile.Patience is static and some tests change it. xunit runs the tests of one collection one
/// after another, so none of them meets a value that another has set.
/// </summary>
[Collection(nameof(SafeFile.Patience))]
public class PreferencesTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly List<string> errors = [];
    /// <summary>
    /// xunit makes a new instance for each case, so each draws the same numbers on every run.
    /// </summary>
    readonly Random random = new(7);

    public void Dispose() => folder.Dispose();

    Preferences Open()
    {
        var log = new Log();
        // Listens before the folder is opened, since damage is reported while opening.
        log.Written += (_, text) => errors.Add(text);
        var preferences = new Preferences(log);
        preferences.Open(folder.Path);
        return preferences;
    }

    /// <summary>A game that ends holds its folder for a moment. Whoever starts it again at once must find his things.</summary>
    [Fact]
    public async Task AFolderIsWaitedForButNotForEver()
    {
        var last = FolderLock.Take(folder.Path)!;
        // The folder is still held, so this gives up after its 0.1 seconds and answers null
        // instead of throwing.
        Assert.Null(FolderLock.Take(folder.Path, patience: 0.1));
        var next = Task.Run(() => FolderLock.Take(folder.Path, patience: 60));
        last.Dispose();
        using var mine = await next;
        Assert.NotNull(mine);
    }

    [Fact]
    public void EveryKindOfValueOutlivesTheProgram()
    {
        using (var first = Open())
        {
            first.Set("bool", true);
            first.Set("int", int.MinValue);
            first.Set("long", long.MaxValue);
            first.Set("float", 0.1f);
            first.Set("text", "기사 ✓");
            first.Set("bools", [true, false]);
            first.Set("ints", [1, -2]);
            first.Set("texts", ["", "a", null!]);
            first.Set("no text", (string)null!);
            first.Set("gone", 1);
            first.Delete("gone");
            Assert.Equal(int.MinValue, first.Get("int", 0));
        }

        using var second = Open();
        Assert.True(second.Get("bool", false));
        Assert.Equal(int.MinValue, second.Get("int", 0));
        Assert.Equal(long.MaxValue, second.Get("long", 0L));
        Assert.Equal(0.1f, second.Get("float", 0f));
        Assert.Equal("기사 ✓", second.Get("text", ""));
        Assert.Equal([true, false], second.Get<bool[]>("bools", []));
        Assert.Equal([1, -2], second.Get<int[]>("ints", []));
        // A null text is stored as an empty one: neither null nor the default comes back. The same
        // goes for the null within the texts.
        Assert.Equal("", second.Get("no text", "absent"));
        Assert.Equal(["", "a", ""], second.Get<string[]>("texts", []));
        Assert.False(second.Has("gone"));
        Assert.Equal(-1000, second.Get("gone", -1000));
        Assert.Empty(errors);
    }

    [Fact]
    public void EachPrefixHasItsOwnValuesAndAllShareTheDevice()
    {
        using var preferences = Open();
        preferences.Prefix = "Live_";
        preferences.Set("key", 1);
        var device = preferences.DeviceId;
        preferences.Prefix = "Debug_";
        Assert.False(preferences.Has("key"));
        // Clears the values under Debug_ alone: the key under Live_ and the device's id, which
        // belongs to no prefix, have to outlast it.
        preferences.DeleteAll();
        Assert.Equal(device, preferences.DeviceId);
        preferences.Prefix = "Live_";
        Assert.Equal(1, preferences.Get("key", 0));
    }

    [Fact]
    public void NothingCanBeReadFromTheFileWithoutTheKeyOfItsOwner()
    {
        using (var preferences = Open()) preferences.Set("token", "secret");
        Assert.DoesNotContain("secret", File.ReadAllText(folder.File("preferences")));
        // Windows has no such modes, and asking for them there throws.
        if (OperatingSystem.IsWindows()) return;
        foreach (var file in Directory.GetFiles(folder.Path))
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    [Theory]
    [InlineData("cut off")]
    [InlineData("changed")]
    [InlineData("emptied")]
    [InlineData("foreign")]
    [InlineData("missing")]      // killed between the two renames
    [InlineData("half written")] // killed before them
    public void ADamagedFileGivesWayToTheCopyBeforeIt(string damage)
    {
        using (var preferences = Open())
        {
            // Save writes a version with "old" alone. The end of the run writes one with both
            // values, and the first stays behind as the copy. So "old" is what must be found once
            // the newer file is damaged.
            preferences.Set("old", 1);
            preferences.Save();
            preferences.Set("new", 1);
        }
        var file = folder.File("preferences");
        var bytes = File.ReadAllBytes(file);
        // One flipped bit is enough to count as damage; the first eight bytes are left alone.
        if (damage == "changed") bytes[random.Next(8, bytes.Length)] ^= 1;
        if (damage == "missing") File.Delete(file);
        else if (damage == "half written") File.WriteAllBytes(file + ".new", bytes[..9]);
        else File.WriteAllBytes(file, damage switch { "cut off" => bytes[..^1], "emptied" => [], "foreign" => "{}"u8.ToArray(), _ => bytes });

        // The second run shows that the first has left a good file behind, and that the damage
        // isn't reported again.
        for (var run = 0; run < 2; run++)
        {
            using var preferences = Open();
            Assert.Equal(1, preferences.Get("old", 0));
            preferences.Set("run", run);
        }
        // A kill can leave a missing file or an unfinished new one, so these are put right
        // silently. Other damage is told once in both runs together.
        Assert.Equal(damage is "missing" or "half written" ? 0 : 1, errors.Count);
    }

    /// <summary>A backup or a virus scanner reads all files now and then.</summary>
    [Theory]
    [InlineData("preferences")]
    [InlineData("key")]
    public async Task AFileThatIsHeldIsWaitedForAndNeverCountsAsDamaged(string name)
    {
        using (var preferences = Open())
        {
            preferences.Set("old", 1);
            preferences.Save();
            preferences.Set("new", 1);
        }
        // Held for longer than the usual patience, the file makes opening fail. Falling back to
        // the copy would quietly lose the newest values.
        using (Hold()) Assert.ThrowsAny<IOException>(Open);
        var usual = SafeFile.Patience;
        SafeFile.Patience = TimeSpan.FromMinutes(1); // on a busy machine a moment may last
        var held = Hold();
        var opening = Task.Run(Open);
        // Gives the other thread time to run into the held file before it is let go.
        await Task.Delay(100);
        held.Dispose();
        // "new" is missing from the copy, so finding it proves that the held file itself was read.
        using (var preferences = await opening) Assert.Equal(1, preferences.Get("new", 0));
        SafeFile.Patience = usual;
        Assert.Empty(errors);

        FileStream Hold() => new(folder.File(name), FileMode.Open, FileAccess.Read, FileShare.None);
    }

    /// <summary>Without it nobody could read the others.</summary>
    [Theory]
    [InlineData("changed")]
    [InlineData("emptied")]
    [InlineData("missing")]
    [InlineData("old")] // without a check sum and a second copy
    public void ADamagedKeyGivesWayToItsCopy(string damage)
    {
        using (var preferences = Open()) preferences.Set("old", 1);
        var (key, copy) = (folder.File("key"), folder.File("key.previous"));
        var bytes = File.ReadAllBytes(key);
        if (damage == "old") File.Delete(copy);
        if (damage == "changed") bytes[random.Next(bytes.Length)] ^= 1;
        if (damage == "missing") File.Delete(key);
        else File.WriteAllBytes(key, damage switch { "old" => bytes[..32], "emptied" => [], _ => bytes });
        using (var preferences = Open()) Assert.Equal(1, preferences.Get("old", 0));
        File.Delete(key); // both were good again
        // Only the copy is left now. In the "old" case it had been deleted above, so the run
        // before must have written it anew.
        using (var preferences = Open()) Assert.Equal(1, preferences.Get("old", 0));
        Assert.Equal(damage is "changed" or "emptied" ? 1 : 0, errors.Count);
    }

    [Fact]
    public void AKillWhileWritingLosesNothingThatWasStored()
    {
        using (var preferences = Open()) preferences.Set("old", "kept");
        for (var kill = 0; kill < 8; kill++)
        {
            using var child = Child.Start(WriteForEver, folder.Path);
            // Waits for the first number, so that the kill falls after at least one finished Save.
            var stored = int.Parse(child.StandardOutput.ReadLine()!);
            Thread.Sleep(random.Next(30));
            child.Kill();
            while (child.StandardOutput.ReadLine() is { } line) stored = int.Parse(line);

            using var preferences = Open();
            Assert.Equal("kept", preferences.Get("old", ""));
            // The child may die after a Save but before it prints. If 41 was the last number read,
            // the file may hold 41 or 42.
            Assert.InRange(preferences.Get("count", 0), stored, stored + 1);
        }
        Assert.Empty(errors);
    }

    static void WriteForEver(string folder)
    {
        var preferences = new Preferences(new Log());
        preferences.Open(folder);
        // Goes on from the stored number, so the counts of successive children never fall back.
        for (var count = preferences.Get("count", 0); ; count++)
        {
            preferences.Set("count", count);
            // Changes the size of the file from round to round, so that kills hit writes of
            // different lengths: count 1 gives 7919 numbers, count 13 gives 2947.
            preferences.Set("ballast", new int[count * 7919 % 100_000]);
            preferences.Save();
            // Printed after Save, so each number that the test reads has been stored already.
            Console.WriteLine(count);
        }
    }
}
