using Microsoft.Xna.Framework.Graphics;

namespace Hourgate.Engine;

/// <summary>A page of an atlas. Its pixels are unpacked when it is first to be drawn; a run without a window never does.</summary>
sealed class AtlasTexture(AtlasPages pages, string name, AtlasPage page, bool isShared) : Texture(name, page.Width, page.Height)
{
    public AtlasPage Page => page;

    /// <summary>Holds many sprites. The others hold one large picture each and are given back after a while.</summary>
    public bool IsShared => isShared;

    public bool IsWanted { get; set; }

    /// <summary>On the system's clock, in milliseconds.</summary>
    public long LastDrawn { get; private set; }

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
