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
        var start = new ProcessStartInfo("dotnet") { RedirectStandardOutput = true };
        foreach (var part in (string[])[typeof(Child).Assembly.Location, work.Method.DeclaringType!.FullName!, work.Method.Name, argument])
            start.ArgumentList.Add(part);
        foreach (var (name, value) in environment) start.Environment[name] = value;
        return Process.Start(start)!;
    }

    static void Main(string[] args) => Type.GetType(args[0])!
        .GetMethod(args[1], BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)!.Invoke(null, [args[2]]);
}
