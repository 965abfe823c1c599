using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Hourgate.Engine;

/// <summary>The real machine: Linux, macOS or Windows.</summary>
/// <param name="name">Of the program, as notices show it.</param>
public sealed class DesktopSystem(Log log, string name) : ISystem
{
    public string Clipboard
    {
        get => Sdl.Clipboard;
        set => Sdl.Clipboard = value;
    }

    // Asked of the window system, since .NET knows no languages without its large tables, which we leave out.
    public string Language { get; } = Sdl.Language is { Length: 2 } known ? known.ToLowerInvariant() : "en";

    public string Description => $"{RuntimeInformation.OSDescription} ({RuntimeInformation.OSArchitecture})";

    public (int Machine, int Graphics) Memory => (Sdl.MachineMemory, Sdl.GraphicsMemory);

    public void OpenPage(Uri address) => Start(new(address.AbsoluteUri) { UseShellExecute = true });

    public bool OpenFolder(string folder) => Start(new(folder) { UseShellExecute = true });

    /// <summary>Windows has no program for this, and not every desktop of Linux. There the game only asks for attention.</summary>
    public void Notify(string title, string text)
    {
        if (OperatingSystem.IsWindows() || OperatingSystem.IsLinux() && !Start(new("notify-send", [$"--app-name={name}", "--", title, text]))) Sdl.Flash();
        if (OperatingSystem.IsMacOS())
            Start(new("osascript", ["-e", "on run texts", "-e", "display notification (item 2 of texts) with title (item 1 of texts)", "-e", "end run", title, text]));
    }

    bool Start(ProcessStartInfo program)
    {
        try
        {
            Process.Start(program)?.Dispose();
            return true;
        }
        catch (Win32Exception e)
        {
            log.WarnOnce($"{program.FileName} can't be started: {e.Message}");
            return false;
        }
    }
}
