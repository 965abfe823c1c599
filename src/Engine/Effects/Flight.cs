namespace Hourgate.Engine;

/// <summary>
/// Flies its node along a bow to a target, as coins fly to the purse and missiles to their victim. The target
/// may move meanwhile; if it is destroyed, the flight ends where it last was.
/// </summary>
public sealed class Flight : Component
{
    Node? target;
    Vec2 start, bow, end;
    float passed, seconds;
    Action? arrived;

    public bool IsFlying { get; private set; }

    /// <summary>How the way spreads over the time; most flights speed up.</summary>
    public Curve Curve { get; set; } = Curve.EaseIn;

    /// <summary>Turns the node to where it flies.</summary>
    public bool Aims { get; set; }

    /// <summary>
    /// Sets out from where the node is. It first heads for a point <paramref name="bow"/> away, in units of the
    /// screen, then bends to the target. The notice comes once; a new flight before that replaces it.
    /// </summary>
    public static Flight Start(Node node, Node target, float seconds, Vec2 bow = default, Action? arrived = null)
    {
        var flight = node.GetOrAdd<Flight>();
        (flight.target, flight.seconds, flight.bow, flight.arrived) = (target, seconds, bow, arrived);
        (flight.start, flight.end) = ((Vec2)node.WorldPosition, (Vec2)target.WorldPosition);
        (flight.passed, flight.IsFlying) = (0, true);
        return flight;
    }

    protected override void OnFrame()
    {
        if (!IsFlying) return;
        if (target.Exists()) end = (Vec2)target.WorldPosition;
        passed += Host.Clock.Delta;
        var t = passed >= seconds - Clock.Tolerance ? 1 : passed / seconds;
        Place(Curve.At(t));
        if (t < 1) return;
        IsFlying = false;
        var notice = arrived;
        arrived = null;
        notice?.Invoke();
    }

    void Place(float t)
    {
        var before = (Vec2)Node.WorldPosition;
        var bend = start + bow;
        var now = start * ((1 - t) * (1 - t)) + bend * (2 * t * (1 - t)) + end * (t * t);
        Node.WorldPosition = new(now.X, now.Y, Node.Position.Z);
        var way = now - before;
        if (Aims && way.SquaredLength > 0.01f) Node.WorldAngle = way.Angle;
    }
}
