using Microsoft.Xna.Framework.Graphics;

namespace Hourgate.Engine;

/// <summary>Pixels that sprites, glyphs and web pictures are cut from. Exists without a window, too.</summary>
public class Texture : IDisposable
{
    volatile byte[][]? levels;
    Texture2D? uploaded;

    public Texture(string name, int width, int height) => (Name, Width, Height) = (name, width, height);

    public string Name { get; }
    public int Width { get; }
    public int Height { get; }

    /// <summary>Repeats along x, so that a strip or scenery may run on beyond its edge.</summary>
    public bool Tiles { get; init; }

    /// <summary>Drawn as nothing until its pixels have come.</summary>
    public virtual bool IsReady => levels != null || uploaded != null;

    /// <summary>
    /// Premultiplied RGBA, the full picture first, then each half as large as the one before, if any. May be called
    /// from any thread.
    /// </summary>
    public void SetPixels(params byte[][] mipLevels) => levels = mipLevels;

    /// <summary>Lets the pixels come before they are first drawn, where they come only when needed.</summary>
    public virtual void Want() { }

    internal virtual Texture2D? Upload(GraphicsDevice device)
    {
        if (levels is not { } pixels) return uploaded;
        levels = null;
        uploaded?.Dispose();
        uploaded = new Texture2D(device, Width, Height, pixels.Length > 1, SurfaceFormat.Color);
        for (var i = 0; i < pixels.Length; i++) uploaded.SetData(i, null, pixels[i], 0, pixels[i].Length);
        return uploaded;
    }

    public virtual void Dispose()
    {
        uploaded?.Dispose();
        uploaded = null;
        levels = null;
    }
}
