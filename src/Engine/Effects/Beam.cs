namespace Hourgate.Engine;

/// <summary>
/// A strip of texture from one place to another, repeated by its length. Its thickness is the widget's height. Both ends
/// run to a point.
/// </summary>
public sealed class Beam : SpriteWidget
{
    float flowed, frameTime;

    /// <summary>The nodes that its ends follow. Once one is destroyed, that end stays where it last was.</summary>
    public Node? From { get; set; }
    public Node? To { get; set; }

    /// <summary>The ends in the node's own coordinates, where no node leads them.</summary>
    public Vec2 FromPoint { get; set; }
    public Vec2 ToPoint { get; set; }

    /// <summary>How much of the beam one repeat covers, in units; 0: as the picture's own shape has it.</summary>
    public float TileLength { get; set; }

    /// <summary>How many pictures the strip holds, one below the other, and which of them shows.</summary>
    public int Frames { get; set; } = 1;
    public int Frame { get; set; }

    /// <summary>Steps through the frames by itself, one in so many seconds; 0: whoever owns the beam does.</summary>
    public float FrameSeconds { get; set; }

    /// <summary>Units a second that the texture runs towards the far end.</summary>
    public float Flow { get; set; }

    /// <summary>How fast the texture's time runs, for what keeps step with a battle; 0 holds it.</summary>
    public float Speed { get; set; } = 1;

    protected internal override Box Extent => default;

    protected override void OnFrame()
    {
        flowed += Flow * Host.Clock.Delta * Speed;
        if (FrameSeconds <= 0) return;
        frameTime += Host.Clock.Delta * Speed;
        if (frameTime < FrameSeconds) return;
        frameTime = 0;
        Frame = (Frame + 1) % Math.Max(1, Frames);
    }

    protected internal override void Draw(DrawList list, in Look look)
    {
        if (Sprite == null || look.Alpha <= 0 || Height <= 0) return;
        FollowNodes(look.At);
        Vec2 from = look.At.Apply(FromPoint), to = look.At.Apply(ToPoint);
        var length = (to - from).Length;
        if (length < 0.01f) return;

        var scale = look.At.ScaleY;
        var thick = Height * scale;
        var way = (to - from) / length;
        var side = new Vec2(-way.Y, way.X) * (thick / 2);
        int frames = Math.Max(1, Frames), frame = Math.Clamp(Frame, 0, frames - 1);
        float v = (Sprite.V1 - Sprite.V0) / frames, top = Sprite.V0 + v * frame;
        var ink = new Ink(Colour, look.Alpha, Glows);

        var tile = TileLength > 0 ? TileLength * scale : thick * Sprite.Width * frames / Sprite.Height;
        tile = Math.Max(tile, length / 200);
        var start = flowed * scale % tile;
        if (start > 0) start -= tile;
        // Each piece ends with its repeat of the texture, or where the pointed ends begin.
        for (float at = 0, next; at < length; at = next)
        {
            while (start + tile <= at) start += tile;
            next = Math.Min(start + tile, length);
            if (at < thick) next = Math.Min(next, thick);
            else if (at < length - thick) next = Math.Min(next, length - thick);
            var (near, far) = (Edge(at), Edge(next));
            list.Add(Sprite.Texture, near.Lower, near.Upper, far.Upper, far.Lower);
        }

        (Corner Upper, Corner Lower) Edge(float place)
        {
            var u = Sprite.U0 + (Sprite.U1 - Sprite.U0) * (place - start) / tile;
            // The points are cut out of the texture, not squeezed: a squeezed quad bends its picture.
            var reach = Math.Clamp(Math.Min(place, length - place) / thick, 0, 1);
            var (middle, centre) = (from + way * place, top + v / 2);
            return (new(middle + side * reach, u, centre - v / 2 * reach, ink), new(middle - side * reach, u, centre + v / 2 * reach, ink));
        }
    }

    void FollowNodes(in Affine at)
    {
        if (From.Exists()) FromPoint = at.Inverse().Apply((Vec2)From.WorldPosition);
        if (To.Exists()) ToPoint = at.Inverse().Apply((Vec2)To.WorldPosition);
    }
}
