/*
 * Draws the sprite with the game's renderer into an offscreen square, reads that back and divides
 * the colours by their alpha.
 */
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Hourgate.Engine;

/// <summary>Makes the window's icon from a sprite.</summary>
static class Icon
{
    public const int Size = 64;

    /// <summary>RGBA as the window system wants it: not premultiplied.</summary>
    public static byte[] Paint(GraphicsDevice device, Renderer renderer, Sprite sprite)
    {
        var list = new DrawList();
        list.Add(sprite, Affine.Identity, new Ink(Colour.White));
        list.Close();
        using var target = new RenderTarget2D(device, Size, Size);
        device.SetRenderTarget(target);
        // One scale, from the longer side, serves both axes, so the proportions stay.
        renderer.Draw(list, new Letterbox(0, 0, Size, Size, Size / Math.Max(sprite.Width, sprite.Height)), Color.Transparent);
        // A target can't be read while it is still set.
        device.SetRenderTarget(null);
        var pixels = new byte[Size * Size * 4];
        target.GetData(pixels);
        // i | 3 is the same pixel's alpha: at 128, a colour of 64 becomes 127. Alpha 0 is skipped,
        // as nothing divides by it.
        for (var i = 0; i < pixels.Length; i++)
            if (i % 4 != 3 && pixels[i | 3] is > 0 and var alpha) pixels[i] = (byte)Math.Min(255, pixels[i] * 255 / alpha);
        return pixels;
    }
}
