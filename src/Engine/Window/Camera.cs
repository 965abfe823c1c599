using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Hourgate.Engine;

/// <summary>
/// Takes pictures of hosts off screen, at any size. It needs a display, if only a virtual one, since the
/// graphics card is reached through a window.
/// </summary>
public sealed class Camera : IDisposable
{
    /// <summary>
    /// Pixels per unit of pictures that are only timed. On a machine without a graphics card the pixels take far longer
    /// than all else; a small picture shows the rest.
    /// </summary>
    const float UnseenScale = 0.05f;

    readonly Game game = new();
    readonly Renderer renderer;
    readonly DrawList list = new();
    RenderTarget2D? unseen;

    public Camera()
    {
        _ = new GraphicsDeviceManager(game) { GraphicsProfile = GraphicsProfile.HiDef, PreferredBackBufferWidth = 64, PreferredBackBufferHeight = 64 };
        game.RunOneFrame();
        renderer = new(game.GraphicsDevice);
    }

    /// <summary>The whole virtual screen, at some pixels per unit.</summary>
    public Photo Take(Host host, float scale = 1)
    {
        int width = (int)MathF.Round(host.Screen.Width * scale), height = (int)MathF.Round(host.Screen.Height * scale);
        game.GraphicsDevice.Present(); // only then are the textures of earlier hosts freed
        using var target = Target(width, height);
        game.GraphicsDevice.SetRenderTarget(target);
        renderer.Draw(host, list);
        if (host.Sprites.WaitForPages()) renderer.Draw(host, list);
        game.GraphicsDevice.SetRenderTarget(null);
        var photo = new Photo(width, height);
        target.GetData(photo.Pixels);
        return photo;
    }

    public void Save(Photo photo, string file)
    {
        using var texture = new Texture2D(game.GraphicsDevice, photo.Width, photo.Height);
        texture.SetData(photo.Pixels);
        using var stream = File.Create(file);
        texture.SaveAsPng(stream, photo.Width, photo.Height);
    }

    /// <summary>How often the graphics card was told to draw something.</summary>
    internal long Calls => game.GraphicsDevice.Metrics.DrawCount;

    /// <summary>Draws as a window would, unseen, so that frames can be timed.</summary>
    internal void Draw(Host host)
    {
        Aim(host.Screen);
        renderer.Draw(host, list);
    }

    internal void Draw(DrawList quads, Screen screen)
    {
        Aim(screen);
        renderer.Draw(quads, Letterbox.Fit(screen, unseen!.Width, unseen.Height), Color.Black);
    }

    /// <summary>Waits until the graphics card has done all that it was told.</summary>
    internal void Finish()
    {
        game.GraphicsDevice.SetRenderTarget(null);
        unseen?.GetData(0, new Rectangle(0, 0, 1, 1), new Color[1], 0, 1);
    }

    public void Dispose()
    {
        unseen?.Dispose();
        renderer.Dispose();
        game.Dispose();
    }

    RenderTarget2D Target(int width, int height) => new(game.GraphicsDevice, width, height, false, SurfaceFormat.Color, DepthFormat.Depth24);

    void Aim(Screen screen)
    {
        int width = (int)(screen.Width * UnseenScale), height = (int)(screen.Height * UnseenScale);
        if (unseen?.Width != width || unseen.Height != height)
        {
            unseen?.Dispose();
            unseen = Target(width, height);
        }
        game.GraphicsDevice.SetRenderTarget(unseen);
    }
}

/// <summary>Pixels read back from the graphics card: RGBA, the top row first.</summary>
public sealed class Photo(int width, int height)
{
    public int Width { get; } = width;
    public int Height { get; } = height;
    public byte[] Pixels { get; } = new byte[width * height * 4];

    /// <summary>The middle of the picture.</summary>
    public Photo Crop(int width, int height)
    {
        var part = new Photo(Math.Min(width, Width), Math.Min(height, Height));
        part.Paste(this, (part.Width - Width) / 2, (part.Height - Height) / 2);
        return part;
    }

    /// <summary>Copies another picture in at a place; what sticks out is cut.</summary>
    public void Paste(Photo other, int x, int y)
    {
        int left = Math.Max(0, x), right = Math.Min(Width, x + other.Width);
        if (right <= left) return;
        for (var row = Math.Max(0, y); row < Math.Min(Height, y + other.Height); row++)
            other.Pixels.AsSpan(((row - y) * other.Width + left - x) * 4, (right - left) * 4).CopyTo(Pixels.AsSpan((row * Width + left) * 4));
    }
}
