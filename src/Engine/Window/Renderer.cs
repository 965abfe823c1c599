using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Hourgate.Engine;

/// <summary>Draws lists of quads with the graphics card: one upload a frame, one call a batch.</summary>
sealed class Renderer(GraphicsDevice device) : IDisposable
{
    /// <summary>The house's night, behind everything and in the bars beside the virtual screen.</summary>
    public static readonly Color Night = new(0x1a, 0x14, 0x28);

    static readonly RasterizerState Flat = new() { CullMode = CullMode.None, ScissorTestEnable = true };

    /// <summary>One for each <see cref="Texture.Smallest"/>.</summary>
    static readonly SamplerState[] Still = [.. Enumerable.Range(0, 3).Select(smallest => Smooth(TextureAddressMode.Clamp, smallest))];

    /// <summary>Strips and scenery repeat along x only: their upper edge must not show at the lower one.</summary>
    static readonly SamplerState Tiling = Smooth(TextureAddressMode.Wrap);

    /// <summary>Within one thing that is half transparent all parts lie equally near, so the first one keeps its pixels.</summary>
    static readonly DepthStencilState FirstOnly = new() { DepthBufferFunction = CompareFunction.Less };

    readonly SpriteEffect effect = new(device);
    readonly AlphaTestEffect wholes = new(device) { VertexColorEnabled = true };
    DynamicVertexBuffer? vertices;
    IndexBuffer? indices;
    int room;

    /// <summary>Draws a host's picture into the current target, tells the host its scale and returns where it lies.</summary>
    public Letterbox Draw(Host host, DrawList list)
    {
        var box = Letterbox.Fit(host.Screen, device.Viewport.Width, device.Viewport.Height);
        if (box.Width == 0 || box.Height == 0) return box; // a window shut to a slit; text keeps its size
        host.Screen.PixelsPerUnit = box.PixelsPerUnit;
        host.Picture.Draw(list);
        list.Join();
        // Not as pixels go to the card: those of an opening picture do so while another thread loads the game.
        foreach (var batch in list.Batches) batch.Texture.Want();
        Draw(list, box, host.Picture.IsSaving ? Color.Black : Night);
        if (!host.Picture.IsSaving) host.Sprites.Tidy(); // what the saver hides comes back at a touch
        return box;
    }

    public void Draw(DrawList list, in Letterbox box, Color ground)
    {
        device.Clear(ground);
        if (list.Quads == 0) return;
        Upload(list);
        device.BlendState = BlendState.AlphaBlend;
        device.RasterizerState = Flat;
        effect.TransformMatrix = box.Transform;
        wholes.Projection = box.Transform * Matrix.CreateOrthographicOffCenter(0, device.Viewport.Width, device.Viewport.Height, 0, 0, -1);
        var opacity = 1f;
        Blend(opacity);
        for (var i = 0; i < list.Batches.Count; i++)
        {
            var batch = list.Batches[i];
            if (batch.Texture.Upload(device) is not { } texture) continue;
            var window = box.ToPixels(batch.Clip);
            if (window.Width == 0 || window.Height == 0) continue;
            if (batch.Opacity != opacity) Blend(opacity = batch.Opacity);
            device.ScissorRectangle = window;
            device.Textures[0] = texture;
            device.SamplerStates[0] = batch.Texture.Tiles ? Tiling : Still[batch.Texture.Smallest];
            device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, batch.FirstQuad * 6, batch.Quads * 2);
        }
    }

    /// <summary>Sends the corners' order once more, which else goes to the graphics card but once.</summary>
    public void Renew() => room = 0;

    void Blend(float opacity)
    {
        device.DepthStencilState = opacity < 1 ? FirstOnly : DepthStencilState.None;
        // The clear corners of a part's picture must not keep the pixels, nor its soft edge.
        wholes.ReferenceAlpha = (int)(opacity * 127);
        var technique = opacity < 1 ? wholes.CurrentTechnique : effect.CurrentTechnique;
        technique.Passes[0].Apply();
    }

    void Upload(DrawList list)
    {
        if (list.Quads > room) Grow(list.Vertices.Length / 4);
        vertices!.SetData(list.Vertices, 0, list.Quads * 4, SetDataOptions.Discard);
        device.SetVertexBuffer(vertices);
        device.Indices = indices;
    }

    void Grow(int quads)
    {
        vertices?.Dispose();
        indices?.Dispose();
        room = quads;
        vertices = new(device, VertexPositionColorTexture.VertexDeclaration, quads * 4, BufferUsage.WriteOnly);
        indices = new(device, IndexElementSize.ThirtyTwoBits, quads * 6, BufferUsage.WriteOnly);
        var corners = new int[quads * 6];
        for (int i = 0, v = 0; i < corners.Length; v += 4)
        {
            corners[i++] = v;
            corners[i++] = v + 1;
            corners[i++] = v + 2;
            corners[i++] = v;
            corners[i++] = v + 2;
            corners[i++] = v + 3;
        }
        indices.SetData(corners);
    }

    // Half a level sharper than the rule, so that ink outlines stay crisp in windows of common sizes.
    static SamplerState Smooth(TextureAddressMode across, int smallest = 0) =>
        new() { Filter = TextureFilter.Linear, AddressU = across, AddressV = TextureAddressMode.Clamp, MipMapLevelOfDetailBias = -0.5f, MaxMipLevel = smallest };

    public void Dispose()
    {
        vertices?.Dispose();
        indices?.Dispose();
        effect.Dispose();
        wholes.Dispose();
    }
}
