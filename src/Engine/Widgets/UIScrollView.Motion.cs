namespace Hourgate.Engine;

/// <summary>Dragging, gliding on, springing back, and the wheel.</summary>
public partial class UIScrollView
{
    /// <summary>Units a notch of the wheel moves, about one row.</summary>
    const float WheelStep = 120;

    /// <summary>Units a second above which nobody can aim at a row.</summary>
    const float FastGlide = 200;

    /// <summary>Parts of the remaining way per second, so that frames of any length look the same.</summary>
    const float SpringBack = 14, WheelSpeed = 18, GlideSpeed = 5;

    /// <summary>How soon it forgets the speed of the finger, in parts per second.</summary>
    const float Forgets = 20;

    Vec2 speed, ahead;
    double draggedAt;
    string? read;
    long stillUntil; // a frame's number
    bool isHeld, isDragged, isSettling, isGliding;

    /// <summary>Stops it at once, wherever it is.</summary>
    public void Stop()
    {
        speed = ahead = default;
        isSettling = isGliding = false;
    }

    /// <summary>
    /// Neither the wheel nor a finger sets it off in the next frame. Whoever needs that for longer says so in each frame, and has
    /// nothing to put back.
    /// </summary>
    public void KeepStill() => stillUntil = Host.Clock.Frame + 1;

    bool IsKeptStill => Host.Clock.Frame <= stillUntil;

    /// <summary>Springs back if the content has left its edge of the window, as after rows have gone.</summary>
    public void Restrict() => isSettling = true;

    /// <summary>Returns at once if the content has left its edge of the window.</summary>
    public void StayWithin()
    {
        if (Restricts) MoveBy(Beyond());
        UpdateBar();
    }

    /// <summary>Glides to where <see cref="JumpTo"/> jumps. A press on the way stops it, and hits no row that passes.</summary>
    public void GlideTo(float distance)
    {
        Stop();
        ahead = WayTo(distance);
        isSettling = isGliding = true;
    }

    bool ITouchable.CatchesPress => (isGliding ? ahead * GlideSpeed : speed).Length > FastGlide;

    void ITouchable.OnPressBelow(bool down)
    {
        // Held, it stands still; let go, it springs back if it had been about to.
        isHeld = down;
        if (!down) return;
        speed = ahead = default;
        isGliding = false;
        draggedAt = Host.Clock.Time;
    }

    bool ITouchable.TakesDrag(Vec2 way)
    {
        var fits = Way switch
        {
            ScrollWay.Vertical => Math.Abs(way.Y) >= Math.Abs(way.X),
            ScrollWay.Horizontal => Math.Abs(way.X) >= Math.Abs(way.Y),
            _ => true,
        };
        return fits && !IsKeptStill && (DragsWhenFitting || !Fits);
    }

    void ITouchable.OnDrag(Vec2 by)
    {
        isDragged = true;
        var parent = Node.Parent!;
        var way = Mask((Vec2)(parent.ToLocal(by) - parent.ToLocal(Vec3.Zero)));
        // By the time since the last way: a slow picture hands that of several frames to one, and none to the others.
        var took = Math.Max(Host.Clock.Delta, (float)(Host.Clock.Time - draggedAt));
        draggedAt = Host.Clock.Time;
        speed = Vec2.Lerp(speed, way / took, Part(Forgets, took));
        // Beyond its end the content follows the finger half as far.
        var beyond = Restricts ? Beyond() : default;
        MoveBy(new(way.X * beyond.X < 0 ? way.X / 2 : way.X, way.Y * beyond.Y < 0 ? way.Y / 2 : way.Y));
    }

    void ITouchable.OnDragEnd()
    {
        isDragged = false;
        isSettling = true;
        speed *= 1 - Part(Forgets, (float)(Host.Clock.Time - draggedAt));
    }

    bool ITouchable.OnScroll(float notches)
    {
        if (IsKeptStill || Fits) return false;
        var way = Mask(IsHorizontal ? new Vec2(notches * WheelStep, 0) : new Vec2(0, -notches * WheelStep));
        var before = ahead;
        ahead = Within(ahead + way);
        if (ahead == before) return false; // at its end: a list around this one may turn instead
        speed = default;
        (isSettling, isGliding) = (true, false);
        return true;
    }

    protected override void OnFrame()
    {
        if (Text.Exists() && Text.Text != read)
        {
            read = Text.Text;
            Stop();
            Offset = default;
        }
        if (isSettling && !isHeld) Settle(Host.Clock.Delta);
        if (isDragged || isSettling || Host.Clock.Frame % 10 == 0) UpdateBar();
    }

    protected override void OnDisabled()
    {
        isHeld = isDragged = false;
        Stop();
        Restrict(); // once it shows again
    }

    void Settle(float seconds)
    {
        if (ahead != Vec2.Zero)
        {
            var step = ahead.Length < 0.5f ? ahead : ahead * Part(isGliding ? GlideSpeed : WheelSpeed, seconds);
            ahead -= step;
            MoveBy(step);
        }
        MoveBy(speed * seconds);
        speed *= MathF.Exp(-seconds * 500 / Math.Max(1, Momentum));
        var back = Restricts && ahead == Vec2.Zero ? Beyond() : default;
        if (back != Vec2.Zero)
        {
            speed *= MathF.Exp(-seconds * 25);
            MoveBy(back.Length < 0.5f ? back : back * Part(SpringBack, seconds));
        }
        if (speed.Length > 5 || ahead != Vec2.Zero || back.Length >= 0.5f) return;
        Stop();
    }

    /// <summary>The way back when one end of the content has left its edge of the window.</summary>
    Vec2 Beyond() => Within(default);

    static float Part(float rate, float seconds) => 1 - MathF.Exp(-rate * seconds);
}
