using System.Net;
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;

namespace Hourgate.Dev;

/// <summary>What pictures and measurements share.</summary>
static class Scenes
{
    public const string BuiltContent = "build/content";

    /// <summary>A fresh host with the built content; what it logs is printed.</summary>
    public static Host Load(string? name = null, Clock? clock = null)
    {
        var host = new Host(clock);
        host.Log.Written += (level, text) => Console.Error.WriteLine(name == null ? $"{level}: {text}" : $"{name}: {level}: {text}");
        host.LoadGame(BuiltContent);
        PlayerSetting.Instant.Server.Web = ""; // until ServeWeb
        return host;
    }

    /// <summary>Gives a host pictures from the web, as the server has them.</summary>
    public static void ServeWeb(this Host host)
    {
        host.Enter();
        var web = new WebServer(new(IPAddress.Loopback, 0), new(), host.Log, new PatchSite(BuiltContent).Find);
        host.SetSingle(web); // so it ends with the host
        host.Web.Patience = Timeout.InfiniteTimeSpan; // a busy machine is no mistake
        PlayerSetting.Instant.Server.Web = $"http://127.0.0.1:{web.Port}/";
    }

    /// <param name="name">The node's; without one it is the sprite's.</param>
    public static UISprite Put(this Node parent, string sprite, float x, float y, float width, float height, string? name = null)
    {
        var widget = new Node(name ?? sprite, parent) { Position = new(x, y) }.Add<UISprite>();
        (widget.SpriteName, widget.Width, widget.Height) = (sprite, width, height);
        return widget;
    }

    /// <summary>A figure on a node of its name. They are drawn facing left.</summary>
    public static Figure PutFigure(this Node parent, string name, float x, float y, float scale, bool facesRight = false)
    {
        var figure = new Node(name, parent) { Position = new(x, y), Scale = new(scale, scale) }.Add<Figure>();
        (figure.FigureName, figure.Mirrored) = (name, facesRight);
        return figure;
    }

    /// <summary>All layers of a scenery, such as "meadow", and so many times more on either side.</summary>
    public static void PutScenery(this Node parent, string scenery, float x = 0, float y = 0, int beside = 0)
    {
        foreach (var layer in (string[])["sky", "hills", "trees", "ground"])
            for (var i = -beside; i <= beside; i++) parent.Put($"bg-{scenery}-{layer}", x + i * 1350, y, 1350, 630);
    }
}
