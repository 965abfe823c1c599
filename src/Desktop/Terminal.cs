using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Hourgate.Desktop;

/// <summary>The terminal from which the program was started. It may close long before the program does: what it doesn't take is lost.</summary>
static partial class Terminal
{
    /// <summary>Whoever starts the game with a click sees none, or, on Windows, one that closes with the program.</summary>
    public static bool IsSeen => !Console.IsErrorRedirected && !OperatingSystem.IsWindows();

    /// <summary>
    /// Whether it closes with the program, before anybody can read why that ends. Not that of a service or a planned task: nobody
    /// could close a box there, and Windows would never start it again.
    /// </summary>
    public static bool Vanishes => IsOwn && !Console.IsErrorRedirected && Environment.UserInteractive;

    static bool IsOwn => OperatingSystem.IsWindows() && GetConsoleProcessList(new int[2], 2) == 1;

    /// <summary>
    /// Windows opens a terminal beside whatever starts with a double click. Nobody else is in it, and to close it would kill the game.
    /// </summary>
    public static void LeaveOwn()
    {
        if (!IsOwn) return;
        var (input, output, error) = (Console.IsInputRedirected, Console.IsOutputRedirected, Console.IsErrorRedirected);
        IsLeft = FreeConsole();
        // Their numbers may soon belong to other files, into which lines for the terminal would go.
        if (!input) SetStdHandle(StandardInput, 0);
        if (!output) SetStdHandle(StandardOutput, 0);
        if (!error) SetStdHandle(StandardError, 0);
    }

    public static bool IsLeft { get; private set; }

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

    const int StandardInput = -10, StandardOutput = -11, StandardError = -12;

    [DllImport("kernel32")]
    static extern int GetConsoleProcessList(int[] processes, int room);

    [DllImport("kernel32")]
    static extern int SetStdHandle(int stream, nint handle);

    [DllImport("kernel32")]
    static extern bool FreeConsole();
}
