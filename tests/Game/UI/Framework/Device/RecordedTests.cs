/*
 * Checks the components that put their node back as a numbered text file recorded it. Write lays a
 * record into the user folder, ReadAllData loads those of one kind, Put adds a component with its
 * number, and Restore applies the record with that number. Restore can only use what was read
 * before it.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class RecordedTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly Host host = new();

    public RecordedTests() => host.OpenUserFolder(folder.Path);

    public void Dispose()
    {
        host.Dispose();
        folder.Dispose();
    }

    /// <summary>
    /// Number 0 lets the component take the next one of its kind; another number is kept. The place
    /// (7, 7) is in none of the records, so it shows whether a node was moved.
    /// </summary>
    T Put<T>(int number = 0) where T : Recorded<T>, new()
    {
        var node = new Node("Title", host.SceneRoot) { Position = new(7, 7) };
        node.Add<UILabel>();
        return (T)node.Add(new T { RecordedNumber = number });
    }

    /// <summary>
    /// The lines all have the same key, so a value is known by its place alone and the order must
    /// be kept.
    /// </summary>
    void Write(string name, params string[] values) =>
        folder.Write($"Resources/{name}.txt", string.Concat(values.Select(value => $"value: {value}\r\n")));

    [Fact]
    public void TheyAreCountedAndStayWhereTheyAreWithoutARecord()
    {
        Assert.Equal([1, 2], [Put<Recorded_UILabel>().RecordedNumber, Put<Recorded_UILabel>().RecordedNumber]);
        var title = Put<Recorded_Trsansform>();
        Assert.Equal(1, title.RecordedNumber); // labels have numbers of their own
        Recorded_Trsansform.ReadAllData(); // there is no folder
        title.Restore();
        Assert.Equal(new(7, 7), title.Node.Position);
    }

    [Fact]
    public void ARecordPutsItsNodeBack()
    {
        // The folder is spelt differently from the class that reads it.
        Write("Recorded_Transform/RecordNo_3", "Main/Title", "3", "(10, 20, 0)", "(1, 2, 1)");
        Write("Recorded_UILabel/RecordNo_1", "Main/Title", "1", "(-5.5, 0, 0)", "(1, 1, 1)", "2", "3", "1", "28", "(200, 40)");
        Recorded_Trsansform.ReadAllData();
        Recorded_UILabel.ReadAllData();
        var (title, text) = (Put<Recorded_Trsansform>(3), Put<Recorded_UILabel>(1));
        title.Restore();
        text.Restore();
        Assert.Equal((new(10, 20), new(1, 2, 1)), (title.Node.Position, title.Node.Scale));
        // Counting goes on from the number of files, not from the highest number: record 3 alone
        // leads to 2.
        Assert.Equal(2, Put<Recorded_Trsansform>().RecordedNumber); // one file was there
        var label = text.Node.Get<UILabel>()!;
        Assert.Equal((new Vec3(-5.5f, 0), TextAlign.Centre, new Vec2(0, 0.5f), TextOverflow.Clamp, 28, 200, 40),
            (label.Node.Position, label.Align, label.Pivot, label.Overflow, label.FontSize, label.Width, label.Height));
    }
}
