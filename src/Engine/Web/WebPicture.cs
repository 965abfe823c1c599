using StbImageSharp;

namespace Hourgate.Engine;

/// <summary>Turns PNG and JPEG files from anywhere into textures.</summary>
static class WebPicture
{
    /// <summary>Graphics cards hold no more, and a header that claims more would only eat memory.</summary>
    const int LargestSide = 4096;

    public static Texture? Decode(byte[] content)
    {
        try
        {
            if (ImageInfo.FromStream(new MemoryStream(content)) is not { Width: <= LargestSide, Height: <= LargestSide }) return null;
            var image = ImageResult.FromMemory(content, ColorComponents.RedGreenBlueAlpha);
            Premultiply(image.Data);
            var texture = new Texture("web picture", image.Width, image.Height);
            texture.SetPixels(image.Data);
            return texture;
        }
        catch (Exception)
        {
            // The decoder fails in many ways, an index out of range among them; all mean a damaged picture.
            return null;
        }
    }

    static void Premultiply(Span<byte> pixels)
    {
        for (var i = 0; i < pixels.Length; i += 4)
            for (var c = 0; c < 3; c++)
                pixels[i + c] = (byte)((pixels[i + c] * pixels[i + 3] + 127) / 255);
    }
}
