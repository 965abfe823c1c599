/*
 * Checks when a content build runs its steps, what it reports and what it leaves in the built
 * folder. Edit writes an input below content, Build runs the given steps and returns the mistakes,
 * and Built reads an output back. Successive builds in a test share one folder, so each one meets
 * what the last left behind, and the order of edits and builds is what is being tested.
 * CountingStep wraps a plain copy to count its runs and to fail on demand.
 */
using Hourgate.Content;
using Xunit;

namespace Hourgate.Tests.Content;

public class ContentBuildTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so neither files nor the count of runs carry over
    /// from one test to another.
    /// </summary>
    readonly TemporaryFolder folder = new();
    readonly CountingStep counter = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void RunsAStepOnlyWhenItsInputChanged()
    {
        Edit("notes/a.txt", "first");
        Build(counter);
        Build(counter);
        // The same text with a later time must not count as a change, so the step has still run
        // just once after three builds.
        File.SetLastWriteTimeUtc(Edit("notes/a.txt", "first"), DateTime.UtcNow.AddDays(1)); // as a checkout does
        Build(counter);
        Assert.Equal(1, counter.Runs);

        Edit("notes/a.txt", "second");
        Build(counter);
        Assert.Equal("second", Built("notes/a.txt"));

        Edit("notes/b.txt", "more");
        Build(counter);
        // Taking an input away is a change too, and its output has to go with it.
        File.Delete(folder.File("content/notes/a.txt"));
        Build(counter);
        Assert.Null(Built("notes/a.txt"));

        File.Delete(folder.File("built/notes/b.txt")); // as when someone tidies up by hand
        Build(counter);
        Assert.Equal("more", Built("notes/b.txt"));
    }

    [Fact]
    public void ListsMistakesUntilTheyAreMended()
    {
        Edit("texts/a.txt", "# greetings\nhello = Good day = good sir\n\nyes : Yes\n");
        Edit("texts/b.txt", "hello = Good night\n= nothing\nbye = Farewell\n");
        string[] mistakes =
        [
            "content/texts/a.txt:4: expected \"key = text\"",
            "content/texts/b.txt:1: expected a new key; \"hello\" stands in content/texts/a.txt:2 already",
            "content/texts/b.txt:2: expected \"key = text\"",
        ];
        Assert.Equal(mistakes, Build(new TextStep()));
        Assert.Equal(mistakes, Build(new TextStep())); // nothing to do, yet not forgotten
        Assert.Equal(mistakes, File.ReadAllLines(folder.File("built/errors.txt")));
        // Sound lines are written despite the mistakes beside them, and of two equal keys the
        // first stays.
        Assert.Equal("hello = Good day = good sir\nbye = Farewell\n", Built("Text/English.txt"));

        Edit("texts/a.txt", "hello = Good day\n");
        Edit("texts/b.txt", "bye = Farewell\n");
        Assert.Empty(Build(new TextStep()));
    }

    [Fact]
    public void AStepThatFailsIsNamedAndTriedAgain()
    {
        Edit("notes/a.txt", "first");
        counter.Fails = true;
        Edit("texts/a.txt", "hello = Good day\n");
        // The failing step comes first, which shows that the one after it still gets its turn.
        Assert.Contains("\"notes\" failed", Assert.Single(Build(counter, new TextStep())));
        Assert.NotNull(Built("Text/English.txt"));
        counter.Fails = false;
        // No input has changed since the failure, so the step runs again only if a failed run
        // isn't taken for a finished one.
        Assert.Empty(Build(counter, new TextStep()));
        Assert.Equal("first", Built("notes/a.txt"));
    }

    [Fact]
    public void WhatABrokenOffRunLeftBehindIsPutRight()
    {
        Edit("notes/a.txt", "first");
        Build(counter);
        Edit("notes/a.txt", "second");
        var added = Edit("notes/b.txt", "more");
        counter.FailsAfterwards = true;
        Build(counter);
        // The inputs are now just what the last successful run saw. A build that compared them
        // with that run alone would skip the step and could leave "second" and b.txt standing.
        Edit("notes/a.txt", "first");
        File.Delete(added);
        counter.FailsAfterwards = false;
        Assert.Empty(Build(counter));
        Assert.Equal(("first", null), (Built("notes/a.txt"), Built("notes/b.txt")));
    }

    [Fact]
    public void AFileThatCannotBeReadCostsItsOwnStepOnly()
    {
        Edit("notes/a.txt", "first");
        Edit("texts/a.txt", "hello = Good day\n");
        // Read as a text, this would be a mistake of its own. The single error below shows that it
        // is passed over.
        Edit("texts/.#a.txt", "an editor's lock");
        // Held open without sharing until the test ends, so the build cannot read it.
        using var held = new FileStream(folder.File("content/notes/b.txt"), FileMode.Create, FileAccess.Write, FileShare.None);
        Assert.Contains("b.txt", Assert.Single(Build(counter, new TextStep())));
        Assert.NotNull(Built("Text/English.txt"));
    }

    [Fact]
    public void ARenamedStepTakesOverAndARemovedOneLeavesNothing()
    {
        Edit("notes/a.txt", "first");
        Edit("texts/a.txt", "hello = Good day\n");
        Build(counter, new TextStep());
        // The new step has another name but writes the same file, so clearing up after the old
        // "notes" must spare it. TextStep is gone altogether, and its output goes too.
        Build(new CopyStep("remarks", "notes", ".txt", "notes"));
        Assert.Equal(("first", null), (Built("notes/a.txt"), Built("Text/English.txt")));
    }

    IReadOnlyList<string> Build(params Step[] steps) => folder.Build(steps);

    /// <summary>
    /// Null stands for a missing file, which keeps it apart from an empty one.
    /// </summary>
    string? Built(string path) => File.Exists(folder.File("built/" + path)) ? File.ReadAllText(folder.File("built/" + path)) : null;

    string Edit(string path, string text) => folder.Write("content/" + path, text);

    /// <summary>
    /// It has the name and inputs of the copy it wraps. Fails throws before anything is copied,
    /// FailsAfterwards once the copy is done; both runs are counted, since the count goes up first.
    /// </summary>
    sealed class CountingStep : Step
    {
        readonly CopyStep copy = new("notes", "notes", ".txt", "notes");

        public int Runs { get; private set; }
        public bool Fails { get; set; }
        public bool FailsAfterwards { get; set; }
        public override string Name => copy.Name;
        public override IEnumerable<string> Inputs(ContentFolders folders) => copy.Inputs(folders);

        public override void Run(Work work)
        {
            Runs++;
            if (Fails) throw new IOException("no room on the disk");
            copy.Run(work);
            if (FailsAfterwards) throw new IOException("killed");
        }
    }
}
