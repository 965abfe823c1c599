using System.Globalization;
using System.Text.Json;
using Hourgate.Engine;

namespace Hourgate.Server;

// The weeks that are over.
public sealed partial class Storage
{
    const string WeekName = "week-";

    readonly HashSet<long> weeks = [];

    /// <summary>The one that was last looked into. Most look into the same.</summary>
    PastWeek? lastRead;

    /// <summary>Those that were written down, the earliest first.</summary>
    internal IEnumerable<long> PastWeeks => weeks.Order();

    internal bool HasWeek(long number) => weeks.Contains(number);

    /// <summary>None of which nothing was written down.</summary>
    internal PastWeek? FindWeek(long number)
    {
        if (!HasWeek(number)) return null;
        if (lastRead?.Number != number) lastRead = Open<PastWeek>(NameOfWeek(number));
        if (lastRead == null) weeks.Remove(number); // damaged, and to be written anew
        return lastRead;
    }

    internal void Keep(PastWeek week)
    {
        SafeFile.Keep(PathOf(NameOfWeek(week.Number)), JsonSerializer.SerializeToUtf8Bytes(week, options));
        weeks.Add(week.Number);
        lastRead = null; // it may have been another one
    }

    void FindWeeks()
    {
        foreach (var name in NamesOf(WeekName))
            if (SafeFile.Exists(PathOf(name)) && long.TryParse(name.AsSpan(WeekName.Length), CultureInfo.InvariantCulture, out var number)) weeks.Add(number);
    }

    static string NameOfWeek(long number) => WeekName + number.ToString(CultureInfo.InvariantCulture);
}
