using Microsoft.Xna.Framework.Graphics;

namespace Hourgate.Engine;

/// <summary>A page of an atlas. Its pixels are read when it is first to be drawn; a run without a window never does.</summary>
sealed class AtlasTexture(AtlasPages pages, string name, AtlasPage page) : Texture(name, page.Width, page.Height)
{
    public AtlasPage Page => page;
    public required string Atlas { get; init; }

    /// <summary>Holds many sprites, not one large picture.</summary>
    public required bool IsShared { get; init; }

    public bool IsWanted { get; set; }

    /// <summary>On the system's clock, in milliseconds.</summary>
    public long LastDrawn { get; set; }

    public override void Want()
    {
        LastDrawn = Environment.TickCount64;
        if (!IsWanted) pages.Want(this);
    }

    internal override Texture2D? Upload(GraphicsDevice device)
    {
        Want();
        return base.Upload(device);
    }

    public override void Dispose()
    {
        base.Dispose();
        IsWanted = false;
    }
}
