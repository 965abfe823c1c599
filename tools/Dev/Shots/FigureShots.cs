using Hourgate.Engine;

namespace Hourgate.Dev;

static class FigureShots
{
    /// <summary>Everyone there is, standing.</summary>
    [Shot("figures", After = 0.5f, Landscape = true)]
    static void Everyone(Host host)
    {
        Ground(host);
        var place = 0;
        foreach (var name in host.Figures.Names.Order(StringComparer.Ordinal).Where(name => host.Figures.Find(name)!.Body.Height < 180))
        {
            Show(host, name, place % 16 * 88 - 660, 230 - place / 16 * 116, 0.5f);
            place++;
        }
    }

    static void Ground(Host host)
    {
        var ground = new Node("Ground", host.SceneRoot).Add<UISprite>();
        (ground.SpriteName, ground.Width, ground.Height, ground.Colour) = ("white", 1440, 1440, Colour.FromRgb(0xa9cfa0));
    }

    static Figure Show(Host host, string name, float x, float y, float scale)
    {
        var figure = new Node(name, host.SceneRoot) { Position = new(x, y), Scale = new(scale, scale) }.Add<Figure>();
        figure.FigureName = name;
        return figure;
    }
}
