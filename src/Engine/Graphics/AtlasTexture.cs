using System.Buffers;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Hourgate.Engine;

/// <summary>A page of an atlas. Its pixels are read when it is first to be drawn; a run without a window never does.</summary>
sealed class AtlasTexture(AtlasPages pages, string name, AtlasPage page) : Texture(name, page.Width, page.Height)
{
    /// <summary>Bytes that go to the graphics card at a time.</summary>
    const int Strip = 1 << 18;

    AtlasLevels? levels;

    public AtlasPage Page => page;

    /// <summary>The hash of its atlas: a patch brings another of the same path.</summary>
    public required string Atlas { get; init; }

    /// <summary>Holds many sprites, not one large picture.</summary>
    public required bool IsShared { get; init; }

    /// <summary>Pixels per unit of its sprites.</summary>
    public required float Density { get; init; }

    /// <summary>The most pixels of the window per unit for which those that were read suffice; 0 before they are wanted.</summary>
    public float SharpUpTo { get; set; }

    /// <summary>Brings the pixels, on another thread.</summary>
    public Task? Reading { get; set; }

    /// <summary>On the system's clock, in milliseconds.</summary>
    public long LastDrawn { get; set; }

    /// <summary>When its pixels may be asked for once more, on the same clock, after its file couldn't be read.</summary>
    public long RetryAt { get; set; }

    public override bool IsReady => levels != null || base.IsReady;

    /// <summary>May be called from any thread.</summary>
    public void SetLevels(AtlasLevels read) => Interlocked.Exchange(ref levels, read)?.Dispose();

    public override void Want()
    {
        LastDrawn = Environment.TickCount64;
        if (SharpUpTo < pages.Scale(this)) pages.Want(this);
    }

    internal override Texture2D? Upload(GraphicsDevice device)
    {
        if (levels == null) return Uploaded;
        using var read = Interlocked.Exchange(ref levels, null);
        Uploaded?.Dispose();
        // The room between sprites is enough for two halves of the whole page.
        if (IsShared) Smallest = read.Size(0).Width < Width ? 1 : 2;
        Uploaded = new(device, read.Size(0).Width, read.Size(0).Height, true, SurfaceFormat.Color);
        var strip = ArrayPool<byte>.Shared.Rent(Strip);
        for (var i = 0; i < read.Count; i++)
        {
            var (width, height) = read.Size(i);
            for (int y = 0, most = strip.Length / 4 / width; y < height; y += most)
            {
                var rows = read.Rows(i, y, Math.Min(most, height - y));
                rows.CopyTo(strip);
                Uploaded.SetData(i, new Rectangle(0, y, width, rows.Length / 4 / width), strip, 0, rows.Length);
            }
        }
        ArrayPool<byte>.Shared.Return(strip);
        return Uploaded;
    }

    public override void Dispose()
    {
        base.Dispose();
        Interlocked.Exchange(ref levels, null)?.Dispose();
        (SharpUpTo, Scale) = (0, 1);
    }
}
