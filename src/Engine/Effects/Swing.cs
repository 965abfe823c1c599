namespace Hourgate.Engine;

/// <summary>
/// What a swung blade leaves in the air: the field that it has swept over, which shrinks towards the tip. The blade stands
/// up from the node, as long as the widget is high. A slow hand leaves nothing.
/// </summary>
public sealed class Swing : Wake
{
    const float Piece = 0.15f; // radians, or the rim would have corners
    const float Reach = 0.8f; // down from the tip, in parts of the blade
    const float Slow = 500, Fast = 1500; // units a second of the tip

    readonly record struct Moment(Vec2 Hand, Vec2 Blade, float Strength);

    readonly Moment[] moments = new Moment[Room];

    public Swing() => Seconds = 0.15f;

    protected override void OnLateFrame()
    {
        var seconds = Host.Clock.Delta * Speed;
        if (seconds <= 0) return;
        Pass(seconds);
        var at = Ground.Under(Node).Inverse() * Node.WorldPlacement;
        var (hand, tip) = (at.Apply(Vec2.Zero), at.Apply(0, Height));
        var pace = Count == 0 ? 0 : (tip - At(0).Hand - At(0).Blade).Length / seconds;
        moments[Add()] = new(hand, tip - hand, Math.Clamp((pace - Slow) / (Fast - Slow), 0, 1));
    }

    protected internal override void Draw(DrawList list, in Look look)
    {
        if (Count < 2 || look.Alpha <= 0) return;
        var (picture, ground, alpha) = (Sprite ?? Host.Sprites.White, Ground.Under(Node), look.Alpha);
        for (var i = 1; i < Count; i++)
        {
            var (newer, older) = (At(i - 1), At(i));
            var (newerTime, olderTime) = (TimeOf(i - 1), TimeOf(i));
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
                var left = Left(double.Lerp(newerTime, olderTime, part));
                var (sin, cos) = MathF.SinCos(turn * part);
                var blade = new Vec2(newer.Blade.X * cos - newer.Blade.Y * sin, newer.Blade.X * sin + newer.Blade.Y * cos);
                var tip = Vec2.Lerp(newer.Hand, older.Hand, part) + blade;
                var ink = InkFor(left, alpha * float.Lerp(newer.Strength, older.Strength, part));
                var u = picture.U0 + (picture.U1 - picture.U0) * left;
                return (new(ground.Apply(tip), u, picture.V0, ink), new(ground.Apply(tip - blade * (Reach * left)), u, picture.V1, ink));
            }
        }
    }

    Moment At(int index) => moments[PlaceOf(index)];
}
