using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Hourgate.Engine;

/// <summary>The real machine: Linux, macOS or Windows.</summary>
/// <param name="name">Of the program, as notices show it.</param>
public sealed class DesktopSystem(Log log, string name) : ISystem
{
    /// <summary>Whatever looks for a program that opens something has found none within this time, or runs it.</summary>
    static readonly TimeSpan search = TimeSpan.FromSeconds(3);

    /// <summary>The desktop's own patience with who shows its notices is 25 seconds for each question.</summary>
    static readonly TimeSpan answer = TimeSpan.FromMinutes(1);

    public string Clipboard
    {
        get => Sdl.Clipboard;
        set => Sdl.Clipboard = value;
    }

    // Asked of the window system, since .NET knows no languages without its large tables, which we leave out.
    public string Language { get; } = Sdl.Language is { Length: 2 } known ? known.ToLowerInvariant() : "en";

    public string Description => $"{RuntimeInformation.OSDescription} ({RuntimeInformation.OSArchitecture})";

    public (int Machine, int Graphics) Memory => (Sdl.MachineMemory, Sdl.GraphicsMemory);

    public Task<bool> OpenPage(Uri address) => Open(address.AbsoluteUri);

    public Task<bool> OpenFolder(string folder) => Open(folder);

    /// <summary>Windows has no program for this, and not every desktop of Linux shows what it is told. There the game only asks for attention.</summary>
    public void Notify(string title, string text)
    {
        if (OperatingSystem.IsWindows()) Sdl.Flash();
        if (OperatingSystem.IsLinux()) _ = NotifyOrFlash(new("notify-send", [$"--app-name={name}", "--", title, text]));
        if (OperatingSystem.IsMacOS())
            Start(new("osascript", ["-e", "on run texts", "-e", "display notification (item 2 of texts) with title (item 1 of texts)", "-e", "end run", title, text]));
    }

    async Task NotifyOrFlash(ProcessStartInfo info)
    {
        if (Start(info, out var program) && program != null)
            using (program)
            {
                var exit = await ExitOf(program, answer).ConfigureAwait(false);
                if (exit == 0) return;
                if (exit == null) program.Kill();
            }
        Sdl.Flash();
    }

    /// <summary>Linux and macOS start a program that looks for the right one. It starts in any case, and fails if there is none.</summary>
    async Task<bool> Open(string what)
    {
        if (!Start(new(what) { UseShellExecute = true }, out var program)) return false;
        using (program)
        {
            if (OperatingSystem.IsWindows() || program == null || await ExitOf(program, search).ConfigureAwait(false) is null or 0) return true;
            log.WarnOnce($"nothing here opens {what}");
            return false;
        }
    }

    /// <summary>None if it still runs after that time.</summary>
    static async Task<int?> ExitOf(Process program, TimeSpan patience)
    {
        using var end = new CancellationTokenSource(patience);
        try
        {
            await program.WaitForExitAsync(end.Token).ConfigureAwait(false);
            return program.ExitCode;
        }
        catch (OperationCanceledException)
        {
            return null;
        }
    }

    bool Start(ProcessStartInfo info)
    {
        var starts = Start(info, out var program);
        program?.Dispose();
        return starts;
    }

    bool Start(ProcessStartInfo info, out Process? program)
    {
        program = null;
        try
        {
            program = Process.Start(info);
            return true;
        }
        catch (Win32Exception e)
        {
            log.WarnOnce($"{info.FileName} can't be started: {e.Message}");
            return false;
        }
    }
}
