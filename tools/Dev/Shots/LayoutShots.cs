/*
 * Reads a layout from disk, registers it with the host and builds it under a given node.
 */
using Hourgate.Engine;

namespace Hourgate.Dev;

static class LayoutShots
{
    /// <summary>A layout from beside this file.</summary>
    public static Node Build(Host host, string name, Node parent)
    {
        // The path is relative, so run from the folder that holds tools.
        host.Layouts.Register(name, File.ReadAllText($"tools/Dev/Shots/{name}.prefab"));
        return host.Layouts.Find(name)!.Build(parent);
    }
}
