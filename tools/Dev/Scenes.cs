using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>Hosts that pictures and measurements share.</summary>
static class Scenes
{
    /// <summary>A fresh host with the built content; what it logs is printed.</summary>
    public static Host Load(string? name = null, Clock? clock = null)
    {
        var host = new Host(clock);
        host.Log.Written += (level, text) => Console.Error.WriteLine(name == null ? $"{level}: {text}" : $"{name}: {level}: {text}");
        host.LoadGame("build/content");
        return host;
    }
}
