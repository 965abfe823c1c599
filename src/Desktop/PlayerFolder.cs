using System.Diagnostics;
using Hourgate.Engine;

namespace Hourgate.Desktop;

/// <summary>The folder in which a player's client keeps its things, for one running game at a time.</summary>
sealed class PlayerFolder : IDisposable
{
    /// <summary>
    /// Seconds. A game that was closed or killed a moment ago may still hold its folder, and whoever starts it again would
    /// find himself a newcomer.
    /// </summary>
    const double Patience = 2;

    /// <summary>The most that a game takes until it shows itself.</summary>
    static readonly TimeSpan Opening = TimeSpan.FromMinutes(1);

    /// <summary>A click may be on its way while the window comes.</summary>
    static readonly TimeSpan Moment = TimeSpan.FromSeconds(1);

    /// <summary>
    /// That of the first player: below ~/.local/share on Linux, Library/Application Support on macOS, AppData on Windows;
    /// HOURGATE_HOME names another.
    /// </summary>
    public static string First
    {
        get
        {
            if (Environment.GetEnvironmentVariable("HOURGATE_HOME") is { Length: > 0 } chosen) return System.IO.Path.GetFullPath(chosen);
            var data = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
            // Accounts without a home, such as those of build machines.
            if (data.Length == 0) data = System.IO.Path.Combine(System.IO.Path.GetTempPath(), Environment.UserName);
            return System.IO.Path.Combine(data, "Hourgate");
        }
    }

    readonly FolderLock? mine;

    PlayerFolder(string path, string? player, FolderLock? mine)
    {
        (Path, Player, this.mine) = (path, player, mine);
        mine?.Note(DateTime.UtcNow + Opening);
    }

    public string Path { get; }

    /// <summary>None for the one who plays first.</summary>
    public string? Player { get; }

    /// <summary>
    /// Whether he plays with a second player's things only because a game is open with the first one's. One that starts itself anew
    /// names him by his number.
    /// </summary>
    public bool IsSecond => int.TryParse(Player, out _) && FolderLock.IsTaken(First);

    /// <summary>Where the second player's things are, if this is the first.</summary>
    public string? Second => Player == null ? PathOf("2") : null;

    /// <summary>The named player's, else the first that nobody plays with now. None if the named one plays already.</summary>
    /// <param name="isOpening">None, too, if his game is only opening: somebody has clicked again because he saw nothing yet.</param>
    public static PlayerFolder? Take(string? player, out bool isOpening)
    {
        isOpening = false;
        for (var number = 1; ; number++)
        {
            var name = player ?? (number == 1 ? null : $"{number}");
            var path = PathOf(name);
            try
            {
                if (FolderLock.Take(path, Patience) is { } mine) return new(path, name, mine);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                return new(path, name, null); // nothing can be kept here, as the log will tell
            }
            isOpening = IsOpening(path);
            if (isOpening || player != null) return null;
        }
    }

    /// <summary>From now on whoever starts another game means it.</summary>
    public void HasOpened() => mine?.Note(DateTime.UtcNow + Moment);

    /// <summary>
    /// Whether this program was started before the game that has the folder showed itself. As a second player's its window would
    /// lie right over the other, and whoever played there would be a newcomer the next day.
    /// </summary>
    static bool IsOpening(string path)
    {
        using var self = Process.GetCurrentProcess();
        var shows = FolderLock.NotedAt(path);
        // Further away it comes from a date that was wrong, or this program has waited for its build.
        return shows > self.StartTime.ToUniversalTime() && (shows - DateTime.UtcNow).Duration() < Opening;
    }

    static string PathOf(string? player) => player == null ? First : $"{First}-{player}";

    public void Dispose() => mine?.Dispose();
}
