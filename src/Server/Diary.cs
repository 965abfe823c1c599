namespace Hourgate.Server;

/// <summary>
/// What a player did on the last few days, or in the last few weeks, by their numbers. A date can be wrong for a while, and who
/// travels changes it back and forth: each time he finds the day as he left it, so none pays twice, and none keeps him waiting.
/// </summary>
public class Diary<T> where T : DiaryPage, new()
{
    const int Most = 7;

    /// <summary>The one on which he last did something comes last.</summary>
    public List<T> Pages { get; set; } = [];

    /// <summary>To look into only.</summary>
    public T Peek(long number) => Pages.Find(page => page.Number == number) ?? new() { Number = number };

    /// <summary>To note something down.</summary>
    public T Open(long number)
    {
        if (Pages is [.., var last] && last.Number == number) return last;
        var page = Peek(number);
        Pages.Remove(page);
        Pages.Add(page);
        if (Pages.Count > Most) Pages.RemoveAt(0);
        return page;
    }
}

public abstract class DiaryPage
{
    /// <summary>As <see cref="Days"/> or <see cref="Weeks"/> count.</summary>
    public long Number { get; set; }
}
