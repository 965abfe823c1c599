using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Hourgate.Desktop;

/// <summary>The terminal from which the program was started. It may close long before the program does: what it doesn't take is lost.</summary>
static class Terminal
{
    /// <summary>Whoever starts the game with a click sees none, or, on Windows, one that closes with the program.</summary>
    public static bool IsSeen => !Console.IsErrorRedirected && !OperatingSystem.IsWindows();

    public static void Write(string line) => Write(Console.OpenStandardOutput, line);
    public static void Complain(string line) => Write(Console.OpenStandardError, line);

    /// <summary>What is typed, until nobody can type any more. Meanwhile it waits for the program to come to the foreground.</summary>
    public static IEnumerable<string> Lines()
    {
        IgnoreBackground();
        using var input = Open();
        while (true)
        {
            string? line;
            try
            {
                line = input.ReadLine();
            }
            catch (IOException)
            {
                Thread.Sleep(1000); // others read the terminal now
                continue;
            }
            catch (UnauthorizedAccessException)
            {
                yield break; // nohup leaves an input that can't be read
            }
            if (line == null) yield break;
            yield return line;
        }
    }

    // Console.Out would set the terminal up in its own way, as Console.In does. The system stops whoever does so in the background.
    static void Write(Func<Stream> open, string line)
    {
        try
        {
            using var output = open();
            output.Write(Console.OutputEncoding.GetBytes(line + Environment.NewLine));
        }
        catch (Exception)
        {
            // Whoever closed the terminal wants the game to go on.
        }
    }

    static TextReader Open() => OperatingSystem.IsWindows()
        ? Console.In
        : new StreamReader(new FileStream(new SafeFileHandle(0, ownsHandle: false), FileAccess.Read, bufferSize: 0));

    /// <summary>The system stops whoever reads in the background, unless he ignores that: then reading fails.</summary>
    static void IgnoreBackground()
    {
        const int TerminalInput = 21, Ignore = 1;
        if (!OperatingSystem.IsWindows()) _ = Signal(TerminalInput, Ignore);
    }

    [DllImport("libc", EntryPoint = "signal")]
    static extern nint Signal(int signal, nint handler);
}
