using System.Diagnostics;
using System.Reflection;

namespace Hourgate.Tests;

/// <summary>
/// A process of its own for what a test wants to kill or to give another environment: <c>Child.Start(Write, folder)</c>
/// runs that static method with its text argument in a second copy of this program.
/// </summary>
static class Child
{
    public static Process Start(Action<string> work, string argument, params ReadOnlySpan<(string Name, string Value)> environment)
    {
        var start = new ProcessStartInfo("dotnet", Words(work, argument)) { RedirectStandardOutput = true };
        foreach (var (name, value) in environment) start.Environment[name] = value;
        return Process.Start(start)!;
    }

    /// <summary>Starts it as nohup leaves it once the terminal is closed: nothing can be read, and nothing written.</summary>
    public static Process StartWithoutTerminal(Action<string> work, string argument) =>
        Process.Start("sh", ["-c", "exec dotnet \"$@\" 0>/dev/null 1>/dev/full 2>/dev/full", "sh", .. Words(work, argument)]);

    static string[] Words(Action<string> work, string argument) => [typeof(Child).Assembly.Location, work.Method.DeclaringType!.FullName!, work.Method.Name, argument];

    static void Main(string[] args) => Type.GetType(args[0])!
        .GetMethod(args[1], BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)!.Invoke(null, [args[2]]);
}
