using Hourgate.Engine;

namespace Hourgate.Dev;

/// <summary>The drawings themselves, as the game shows them.</summary>
static class ArtShots
{
    [Shot("art-icons")]
    static void Icons(Host host)
    {
        Put(host.SceneRoot, "white", 0, 360, 720, 720).Colour = Colour.FromRgb(0x2b2440);
        Put(host.SceneRoot, "white", 0, -360, 720, 720).Colour = Colour.FromRgb(0xf3e7c9);
        var icons = host.Sprites.All.Where(sprite => sprite is { Width: 64, Height: 64, Borders.Any: false }).ToArray();
        for (var i = 0; i < icons.Length; i++)
        {
            float x = i % 10 * 70 - 315, y = 680 - i / 10 * 72;
            Put(host.SceneRoot, icons[i].Name, x, y, 64, 64);
            Put(host.SceneRoot, icons[i].Name, x, y - 720, 32, 32);
        }
    }

    [Shot("art-pieces")]
    static void Pieces(Host host)
    {
        Put(host.SceneRoot, "white", 0, 0, 720, 1440).Colour = Colour.FromRgb(0x5b7f96);
        float x = -350, y = 710, row = 0;
        foreach (var piece in host.Sprites.All.Where(sprite => sprite.Borders.Any).OrderBy(sprite => sprite.Height))
        {
            float width = piece.Borders.Left + piece.Borders.Right > 0 ? piece.Width + 60 : piece.Width;
            if (x + width > 350) (x, y, row) = (-350, y - row - 8, 0);
            Put(host.SceneRoot, piece.Name, x + width / 2, y - piece.Height / 2, width, piece.Height);
            x += width + 8;
            row = Math.Max(row, piece.Height);
        }
    }

    /// <summary>Two tiles side by side, as when the world has scrolled half way.</summary>
    [Shot("art-scenery", Height = 630)]
    static void Scenery(Host host)
    {
        foreach (var layer in (string[])["sky", "hills", "trees", "ground"])
            for (var x = -675; x <= 675; x += 1350) Put(host.SceneRoot, "bg-meadow-" + layer, x, 0, 1350, 630);
    }

    static UISprite Put(Node parent, string name, float x, float y, float width, float height)
    {
        var sprite = new Node(name, parent) { Position = new(x, y) }.Add<UISprite>();
        sprite.SpriteName = name;
        (sprite.Width, sprite.Height) = (width, height);
        return sprite;
    }
}
