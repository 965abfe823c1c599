using Hourgate.Engine;

namespace Hourgate.Dev;

/// <summary>What pictures of other things stand on.</summary>
static class LayoutShots
{
    /// <summary>The lobby, for what lies over it.</summary>
    public static void Lobby(Host host)
    {
        SampleParty.Fill(stage: 27, level: 27);
        SampleParty.OpenLobby(host);
    }

    /// <summary>A layout from beside this file.</summary>
    public static Node Build(Host host, string name, Node parent)
    {
        host.Layouts.Register(name, File.ReadAllText($"tools/Dev/Shots/{name}.prefab"));
        return host.Layouts.Find(name)!.Build(parent);
    }
}
