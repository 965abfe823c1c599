using Microsoft.Xna.Framework.Graphics;

namespace Hourgate.Engine;

/// <summary>Pixels that sprites, glyphs and web pictures are cut from. Exists without a window, too.</summary>
public class Texture : IDisposable
{
    byte[][]? levels;
    Texture2D? uploaded;

    public Texture(string name, int width, int height) => (Name, Width, Height) = (name, width, height);

    public string Name { get; }
    public int Width { get; }
    public int Height { get; }

    /// <summary>Drawn as nothing until its pixels have come.</summary>
    public virtual bool IsReady => levels != null || uploaded != null;

    /// <summary>Premultiplied RGBA, the full picture first, then each half as large as the one before, if any.</summary>
    public void SetPixels(params byte[][] mipLevels) => levels = mipLevels;

    internal virtual Texture2D? Upload(GraphicsDevice device)
    {
        if (levels == null) return uploaded;
        uploaded?.Dispose();
        uploaded = new Texture2D(device, Width, Height, levels.Length > 1, SurfaceFormat.Color);
        for (var i = 0; i < levels.Length; i++) uploaded.SetData(i, null, levels[i], 0, levels[i].Length);
        levels = null;
        return uploaded;
    }

    /// <summary>Takes over a texture that something else fills, such as the glyph cache.</summary>
    internal static Texture Around(Texture2D texture, string name) => new(name, texture.Width, texture.Height) { uploaded = texture };

    public virtual void Dispose()
    {
        uploaded?.Dispose();
        uploaded = null;
        levels = null;
    }
}
