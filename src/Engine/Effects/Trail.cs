namespace Hourgate.Engine;

/// <summary>
/// The ribbon that a moving node draws behind it, thick at the node and running out to nothing. Its thickness is
/// the widget's height. Showing the node starts a new ribbon, so pooled missiles don't drag a line across the field.
/// </summary>
public sealed class Trail : SpriteWidget
{
    const int Room = 128;

    readonly record struct Point(Vec2 At, double Time);

    readonly Point[] points = new Point[Room];
    int count, newest = -1;
    double time;

    /// <summary>How long each piece stays.</summary>
    public float Seconds { get; set; } = 0.3f;

    /// <summary>The colour at the far end; none: that of the near end. Either way it fades.</summary>
    public Colour? EndColour { get; set; }

    /// <summary>How fast its time runs. At 0 the ribbon stays as it is.</summary>
    public float Speed { get; set; } = 1;

    public void Clear() => (count, newest) = (0, -1);

    protected internal override Box Extent => default;

    protected override void OnEnabled() => Clear();

    protected override void OnLateFrame()
    {
        time += Host.Clock.Delta * Speed;
        while (count > 0 && time - At(count - 1).Time > Seconds) count--;
        var place = Ground.Under(Node).Inverse().Apply((Vec2)Node.WorldPosition);
        // A pause of the node adds no points, and the ribbon runs in to it.
        if (count > 0 && (place - At(0).At).SquaredLength < 1) return;
        newest = (newest + 1) % Room;
        points[newest] = new(place, time);
        count = Math.Min(count + 1, Room);
    }

    protected internal override void Draw(DrawList list, in Look look)
    {
        if (count < 2 || look.Alpha <= 0) return;
        var (picture, ground) = (Sprite ?? Host.Sprites.White, Ground.Under(Node));
        var (scale, alpha) = (look.At.ScaleY, look.Alpha);
        var before = Edge(0);
        for (var i = 1; i < count; i++)
        {
            var next = Edge(i);
            list.Add(picture.Texture, next.Lower, next.Upper, before.Upper, before.Lower);
            before = next;
        }

        (Corner Upper, Corner Lower) Edge(int i)
        {
            var here = Seen(i);
            // Neighbouring pieces share their edge, which stands half-way between their directions.
            var way = Seen(Math.Max(0, i - 1)) - Seen(Math.Min(count - 1, i + 1));
            var length = Math.Max(way.Length, 0.001f);
            var left = Math.Clamp(1 - (float)((time - At(i).Time) / Seconds), 0, 1);
            var side = new Vec2(-way.Y, way.X) * (Height * scale * left / 2 / length);
            var ink = new Ink(Colour.Lerp(EndColour ?? Colour, Colour, left), alpha * left, Glows);
            var u = picture.U0 + (picture.U1 - picture.U0) * left;
            return (new(here + side, u, picture.V0, ink), new(here - side, u, picture.V1, ink));
        }

        Vec2 Seen(int i) => ground.Apply(At(i).At);
    }

    /// <summary>Points by age, the newest first.</summary>
    Point At(int index) => points[(newest - index + Room) % Room];
}
