namespace Hourgate.Engine;

/// <summary>
/// What a swung blade leaves in the air: the field that it has swept over, which shrinks towards the tip. The blade stands
/// up from the node, as long as the widget is high. A slow hand leaves nothing.
/// </summary>
public sealed class Swing : SpriteWidget
{
    const int Room = 32;
    const float Piece = 0.15f; // radians, or the rim would have corners
    const float Reach = 0.8f; // down from the tip, in parts of the blade
    const float Slow = 500, Fast = 1500; // units a second of the tip

    readonly record struct Moment(Vec2 Hand, Vec2 Blade, double Time, float Strength);

    readonly Moment[] moments = new Moment[Room];
    int count, newest = -1;
    double time;

    /// <summary>How long it stays.</summary>
    public float Seconds { get; set; } = 0.15f;

    /// <summary>The colour of what is oldest; none: that of what is new. Either way it fades.</summary>
    public Colour? EndColour { get; set; }

    /// <summary>How fast its time runs. At 0 it stays as it is.</summary>
    public float Speed { get; set; } = 1;

    public void Clear() => (count, newest) = (0, -1);

    protected internal override Box Extent => default;

    protected override void OnEnabled() => Clear();

    protected override void OnLateFrame()
    {
        var seconds = Host.Clock.Delta * Speed;
        if (seconds <= 0) return;
        time += seconds;
        while (count > 0 && time - At(count - 1).Time > Seconds) count--;
        var at = Ground.Under(Node).Inverse() * Node.WorldPlacement;
        var (hand, tip) = (at.Apply(Vec2.Zero), at.Apply(0, Height));
        var pace = count == 0 ? 0 : (tip - At(0).Hand - At(0).Blade).Length / seconds;
        newest = (newest + 1) % Room;
        moments[newest] = new(hand, tip - hand, time, Math.Clamp((pace - Slow) / (Fast - Slow), 0, 1));
        count = Math.Min(count + 1, Room);
    }

    protected internal override void Draw(DrawList list, in Look look)
    {
        if (count < 2 || look.Alpha <= 0) return;
        var (picture, ground, alpha) = (Sprite ?? Host.Sprites.White, Ground.Under(Node), look.Alpha);
        for (var i = 1; i < count; i++)
        {
            var (newer, older) = (At(i - 1), At(i));
            if (newer.Strength + older.Strength == 0) continue;
            // Between two frames it turns a long way round the hand.
            var turn = MathF.IEEERemainder((older.Blade.Angle - newer.Blade.Angle) * MathF.PI / 180, MathF.Tau);
            var pieces = 1 + (int)(Math.Abs(turn) / Piece);
            var before = Edge(0);
            for (var piece = 1; piece <= pieces; piece++)
            {
                var next = Edge(piece / (float)pieces);
                list.Add(picture.Texture, next.Inner, next.Tip, before.Tip, before.Inner);
                before = next;
            }

            (Corner Tip, Corner Inner) Edge(float part)
            {
                var left = Math.Clamp(1 - (float)((time - double.Lerp(newer.Time, older.Time, part)) / Seconds), 0, 1);
                var (sin, cos) = MathF.SinCos(turn * part);
                var blade = new Vec2(newer.Blade.X * cos - newer.Blade.Y * sin, newer.Blade.X * sin + newer.Blade.Y * cos);
                var tip = Vec2.Lerp(newer.Hand, older.Hand, part) + blade;
                var ink = new Ink(Colour.Lerp(EndColour ?? Colour, Colour, left), alpha * left * float.Lerp(newer.Strength, older.Strength, part), Glows);
                var u = picture.U0 + (picture.U1 - picture.U0) * left;
                return (new(ground.Apply(tip), u, picture.V0, ink), new(ground.Apply(tip - blade * (Reach * left)), u, picture.V1, ink));
            }
        }
    }

    /// <summary>By age, the newest first.</summary>
    Moment At(int index) => moments[(newest - index + Room) % Room];
}
