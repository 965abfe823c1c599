using Microsoft.Xna.Framework.Graphics;

namespace Hourgate.Engine;

/// <summary>Pixels that sprites, glyphs and web pictures are cut from. Exists without a window, too.</summary>
public class Texture : IDisposable
{
    volatile byte[]? pixels;

    public Texture(string name, int width, int height) => (Name, Width, Height) = (name, width, height);

    public string Name { get; }
    public int Width { get; }
    public int Height { get; }

    /// <summary>Repeats along x, so that a strip or scenery may run on beyond its edge.</summary>
    public bool Tiles { get; init; }

    /// <summary>The smallest of its sizes, by halves, in which what it holds doesn't run together yet; 0: any.</summary>
    internal int Smallest { get; private protected set; }

    /// <summary>The largest scale at which its sprites are drawn: figures are seen up close, too.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Drawn as nothing until its pixels have come.</summary>
    public virtual bool IsReady => pixels != null || Uploaded != null;

    /// <summary>What the graphics card has of it.</summary>
    private protected Texture2D? Uploaded { get; set; }

    /// <summary>Premultiplied RGBA. May be called from any thread.</summary>
    public void SetPixels(byte[] rgba) => pixels = rgba;

    /// <summary>Shows the same as one that was never drawn.</summary>
    internal void SetPixels(Texture same) => pixels = same.pixels;

    /// <summary>Lets the pixels come before they are first drawn, where they come only when needed.</summary>
    public virtual void Want() { }

    internal virtual Texture2D? Upload(GraphicsDevice device)
    {
        if (pixels is not { } fresh) return Uploaded;
        pixels = null;
        Uploaded?.Dispose();
        Uploaded = new Texture2D(device, Width, Height);
        Uploaded.SetData(fresh);
        return Uploaded;
    }

    public virtual void Dispose()
    {
        Uploaded?.Dispose();
        Uploaded = null;
        pixels = null;
    }
}
