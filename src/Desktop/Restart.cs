using System.Diagnostics;

namespace Hourgate.Desktop;

/// <summary>Starts the program anew, as it was started.</summary>
static class Restart
{
    public static void Now(string[] args)
    {
        var program = Environment.ProcessPath!;
        // A game that has left its terminal would open another for the next.
        var start = new ProcessStartInfo(program) { CreateNoWindow = Terminal.IsLeft };
        // Without a program of its own it runs inside "dotnet", which needs to know what to run.
        if (Path.GetFileNameWithoutExtension(program) == "dotnet") start.ArgumentList.Add(Environment.GetCommandLineArgs()[0]);
        foreach (var arg in args) start.ArgumentList.Add(arg);
        Process.Start(start);
    }
}
