namespace Hourgate.Engine;

/// <summary>
/// The ribbon that a moving node draws behind it, thick at the node and running out to nothing. Its thickness is
/// the widget's height.
/// </summary>
public sealed class Trail : Wake
{
    readonly Vec2[] points = new Vec2[Room];

    protected override void OnLateFrame()
    {
        Pass(Host.Clock.Delta * Speed);
        var place = Ground.Under(Node).Inverse().Apply((Vec2)Node.WorldPosition);
        // A pause of the node adds no points, and the ribbon runs in to it.
        if (Count > 0 && (place - At(0)).SquaredLength < 1) return;
        points[Add()] = place;
    }

    protected internal override void Draw(DrawList list, in Look look)
    {
        if (Count < 2 || look.Alpha <= 0) return;
        var (picture, ground) = (Sprite ?? Host.Sprites.White, Ground.Under(Node));
        var (scale, alpha) = (look.At.ScaleY, look.Alpha);
        var before = Edge(0);
        for (var i = 1; i < Count; i++)
        {
            var next = Edge(i);
            list.Add(picture.Texture, next.Lower, next.Upper, before.Upper, before.Lower);
            before = next;
        }

        (Corner Upper, Corner Lower) Edge(int i)
        {
            var here = Seen(i);
            // Neighbouring pieces share their edge, which stands half-way between their directions.
            var way = Seen(Math.Max(0, i - 1)) - Seen(Math.Min(Count - 1, i + 1));
            var length = Math.Max(way.Length, 0.001f);
            var left = Left(TimeOf(i));
            var side = new Vec2(-way.Y, way.X) * (Height * scale * left / 2 / length);
            var ink = InkFor(left, alpha);
            var u = picture.U0 + (picture.U1 - picture.U0) * left;
            return (new(here + side, u, picture.V0, ink), new(here - side, u, picture.V1, ink));
        }

        Vec2 Seen(int i) => ground.Apply(At(i));
    }

    Vec2 At(int index) => points[PlaceOf(index)];
}
