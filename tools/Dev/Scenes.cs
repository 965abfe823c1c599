using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>What pictures and measurements share.</summary>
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

    /// <param name="name">The node's; without one it is the sprite's.</param>
    public static UISprite Put(this Node parent, string sprite, float x, float y, float width, float height, string? name = null)
    {
        var widget = new Node(name ?? sprite, parent) { Position = new(x, y) }.Add<UISprite>();
        (widget.SpriteName, widget.Width, widget.Height) = (sprite, width, height);
        return widget;
    }
}
