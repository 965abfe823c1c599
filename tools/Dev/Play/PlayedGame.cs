using System.Diagnostics;

namespace Hourgate.Dev;

/// <summary>
/// The program that <c>./play</c> starts, and somebody who plays it with mouse and keyboard, looking at its window. What he
/// is after is named by the key of its text, or by a path in the tree.
/// </summary>
sealed class PlayedGame : IDisposable
{
    /// <summary>Seconds. However busy the machine is, nothing takes so long.</summary>
    const int Patience = 180, PatienceAtEnd = 60;

    /// <summary>After so many looks at something that a click hasn't changed, it gets another one.</summary>
    const int LooksBetweenClicks = 15;

    /// <summary>A picture with fewer is none.</summary>
    const int LeastColours = 100;

    /// <summary>That the web falls silent, or the sound device, says only that the machine is busy.</summary>
    static readonly string[] late = [": nothing came for ", ": the sound device doesn't answer"];

    readonly VirtualScreen screen;
    readonly Process game;
    readonly List<string> log = [];

    public PlayedGame(VirtualScreen screen, string home)
    {
        this.screen = screen;
        var start = new ProcessStartInfo("dotnet", ["src/Desktop/bin/Release/net10.0/Hourgate.Desktop.dll"])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        foreach (var other in (string[])["WAYLAND_DISPLAY", "SDL_VIDEODRIVER", "XMODIFIERS"]) start.Environment.Remove(other);
        start.Environment["DISPLAY"] = screen.Name;
        start.Environment["ALSOFT_DRIVERS"] = "null"; // nobody listens there
        start.Environment["HOURGATE_HOME"] = home;
        start.Environment["DOTNET_STARTUP_HOOKS"] = typeof(StartupHook).Assembly.Location;
        game = Process.Start(start)!;
        game.ErrorDataReceived += (_, e) => { lock (log) if (e.Data != null) log.Add(e.Data); };
        game.BeginErrorReadLine();
    }

    /// <summary>With what has ended the program, if it broke off.</summary>
    public string[] Log { get { lock (log) return [.. log]; } }

    /// <summary>Clicks its way until something is within reach, and answers where on the screen.</summary>
    /// <param name="what">What that is, in words.</param>
    /// <param name="ways">What leads there. The first that is within reach gets the click.</param>
    public (int X, int Y) Reach(string what, string goal, params string[] ways)
    {
        string[] things = [goal, .. ways];
        (int Thing, int X, int Y) found = default, before = default, clicked = default;
        var looks = 0;
        Until(what, () =>
        {
            (before, found) = (found, Look(things));
            if (found.Thing < 0 || found != before) return false; // a click would miss what still moves
            if (found.Thing == 0) return true;
            if (found != clicked || ++looks > LooksBetweenClicks)
            {
                screen.Click(found.X, found.Y);
                (clicked, looks) = (found, 0);
            }
            return false;
        });
        Until($"a picture of {what}", () => screen.Look().Distinct().Take(LeastColours).Count() == LeastColours, "the window is empty");
        return (found.X, found.Y);
    }

    /// <summary>Writes into the field that shows this text, and confirms it.</summary>
    public void Write(string text, string field)
    {
        // On a slow machine a click on what led here may come late, beside the field, which loses the keyboard by that.
        var (x, y) = Reach($"the field \"{field}\"", field);
        screen.Click(x, y);
        Reach("its caret", StartupHook.Caret, field); // what is typed before goes astray
        screen.Type(text);
        Reach($"the words \"{text}\"", text);
        screen.Type("\n");
    }

    /// <summary>Waits until the picture about this place has changed so many times.</summary>
    public void Watch(string what, (int X, int Y) place, int changes)
    {
        for (; changes > 0; changes--)
        {
            var before = screen.Look(place.Y);
            Until($"{what} to go on", () => !screen.Look(place.Y).SequenceEqual(before), "its picture stands still");
        }
    }

    /// <summary>With the button of its window.</summary>
    public void Close()
    {
        screen.CloseWindow();
        if (!game.WaitForExit(PatienceAtEnd * 1000)) throw new PlayException($"expected the program to end when its window is closed, but it still runs after {PatienceAtEnd} s");
        FindMistakes();
        if (game.ExitCode != 0) throw new PlayException($"expected the program to end with 0, but it ended with {game.ExitCode}");
    }

    /// <param name="came">What is to be seen instead; without it, all texts within reach.</param>
    void Until(string what, Func<bool> isSo, string? came = null)
    {
        for (var watch = Stopwatch.StartNew(); !isSo(); Thread.Sleep(50))
        {
            FindMistakes();
            if (game.HasExited) throw new PlayException($"expected {what}, but the program ended with {game.ExitCode}");
            if (watch.Elapsed.TotalSeconds > Patience) throw new PlayException($"expected {what}, but after {Patience} s {came ?? $"there is only: {Ask("")}"}");
        }
    }

    void FindMistakes()
    {
        if (game.HasExited) AwaitLog();
        if (Array.Find(Log, line => (line.Contains(" Error: ") || line.Contains(" Warning: ")) && !late.Any(line.Contains)) is { } mistake)
            throw new PlayException($"expected no complaint in the log, but there is: {mistake}");
    }

    /// <summary>All of it is here once nobody can write it any more. Whoever the game has started could do so for ever.</summary>
    void AwaitLog() => game.WaitForExitAsync().Wait(PatienceAtEnd * 1000);

    /// <summary>The first of these that is within reach now, and its place on the screen; -1 for none.</summary>
    (int Thing, int X, int Y) Look(string[] things) =>
        Ask(string.Join('\t', things)) is { Length: > 0 } answer && Array.ConvertAll(answer.Split(' '), int.Parse) is [var thing, var x, var y] ? (thing, x, y) : (-1, 0, 0);

    /// <summary>The next frame answers; none does if the program has ended.</summary>
    string? Ask(string question)
    {
        try
        {
            game.StandardInput.WriteLine(question);
        }
        catch (IOException)
        {
            return null;
        }
        var answer = game.StandardOutput.ReadLineAsync();
        for (var seconds = 0; !answer.Wait(1000); seconds++)
        {
            FindMistakes(); // they may say why there is no window
            if (seconds == Patience) throw new PlayException($"expected the window to show its next picture, but it has stood still for {Patience} s");
        }
        return answer.Result;
    }

    public void Dispose()
    {
        game.Kill(entireProcessTree: true); // a box that says why there is no window is a program of its own
        AwaitLog();
        game.Dispose();
    }
}

/// <summary>What was expected of the game, and what came.</summary>
sealed class PlayException(string message) : Exception(message);
