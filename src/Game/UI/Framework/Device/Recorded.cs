using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Has a number, and goes back to the place that a file of this number tells: for screens that somebody tunes while they
/// run. The files lie in the player's folder, "RecordNo_3.txt" and so on; each of their values follows a colon.
/// </summary>
public abstract class Recorded<T> : Component where T : Recorded<T>
{
    sealed class Records
    {
        public readonly Dictionary<string, string[]> Values = [];
        public int Count;
    }

    /// <summary>0: it gets the next.</summary>
    public int RecordedNumber { get; set; }

    /// <summary>Puts it where its record says, if there is one.</summary>
    public void Restore()
    {
        var name = $"RecordNo_{RecordedNumber}";
        if (!All.Values.TryGetValue(name, out var values)) return;
        try
        {
            Apply(values);
        }
        catch (Exception e) when (e is FormatException or IndexOutOfRangeException)
        {
            Host.Log.Error($"{name} doesn't say where {Node.Path} belongs", e);
        }
    }

    protected abstract void Apply(string[] values);

    protected static void Read(string folder)
    {
        All.Values.Clear();
        if (Host.Current.UserFile($"Resources/{folder}") is not { } path || !Directory.Exists(path)) return;
        foreach (var file in Directory.EnumerateFiles(path, "*.txt"))
            All.Values[Path.GetFileNameWithoutExtension(file)] = [.. File.ReadAllText(file).Split('\n', ':').Where((_, part) => part % 2 == 1).Select(value => value.TrimEnd())];
        All.Count = All.Values.Count;
    }

    /// <summary>What "(10, 20, 0)" says.</summary>
    protected static Vec3 Vector(string value)
    {
        var numbers = value.Trim(' ', '(', ')').Split(',').Select(number => float.Parse(number, CultureInfo.InvariantCulture)).ToArray();
        return new(numbers[0], numbers[1], numbers.Length > 2 ? numbers[2] : 0);
    }

    protected override void OnCreated()
    {
        if (RecordedNumber <= 0) RecordedNumber = ++All.Count;
    }

    static Records All => Host.Current.Single<Records>();
}

/// <summary>Any node: its place and scale.</summary>
public sealed class Recorded_Trsansform : Recorded<Recorded_Trsansform>
{
    public static void ReadAllData() => Read("Recorded_Transform");

    protected override void Apply(string[] values) => (Node.Position, Node.Scale) = (Vector(values[2]), Vector(values[3]));
}

/// <summary>A label: how it stands, too.</summary>
public sealed class Recorded_UILabel : Recorded<Recorded_UILabel>
{
    public static void ReadAllData() => Read("Recorded_UILabel");

    protected override void Apply(string[] values)
    {
        if (Node.Get<UILabel>() is not { } label) return;
        (Node.Position, Node.Scale) = (Vector(values[2]), Vector(values[3]));
        (label.Align, label.Overflow, label.FontSize) = ((TextAlign)Whole(4), (TextOverflow)Whole(6), Whole(7));
        label.Pivot = new(Whole(5) % 3 / 2f, 1 - Whole(5) / 3 / 2f); // 0 to 8, a row of three after the other
        var size = Vector(values[8]);
        (label.Width, label.Height) = (size.X, size.Y);

        int Whole(int place) => int.Parse(values[place], CultureInfo.InvariantCulture);
    }
}
