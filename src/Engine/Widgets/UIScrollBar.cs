namespace Hourgate.Engine;

/// <summary>
/// Shows which part of a list is in view, and moves the list when its thumb is dragged or its track is pressed. The
/// widget on its node may be wider than what the player sees, to be easier to hit.
/// </summary>
public sealed class UIScrollBar : Component, ITouchable
{
    const float ShortestThumb = 40;

    internal UIScrollView? View;

    float grip; // from the middle of the thumb to where it is held

    /// <summary>What moves along the track, which is the widget on this node; unset: the child called "Thumb".</summary>
    public UIWidget? Thumb { get; set; }

    /// <summary>0 at the start of the list, 1 at its end.</summary>
    public float Value { get; private set; }

    /// <summary>The part of the list that is in view. At 1 the bar has no thumb.</summary>
    public float Size { get; private set; } = 1;

    public void Show(float value, float size)
    {
        (Value, Size) = (Math.Clamp(value, 0, 1), Math.Clamp(size, 0, 1));
        if (Node.Get<UIWidget>() is not { } track || (Thumb ??= Node.Find<UIWidget>("Thumb")) is not { } thumb) return;
        thumb.Alpha = Size < 1 ? 1 : 0; // the track stays: without it a short list would stand off the middle
        var (area, upright) = (track.Area, track.Height >= track.Width);
        var length = Length(upright ? area.Height : area.Width);
        if (upright) thumb.Height = length; else thumb.Width = length;
        var centre = thumb.Area.Centre;
        if (upright) thumb.Node.MoveTo(area.Centre.X - centre.X, area.Top - length / 2 - (area.Height - length) * Value - centre.Y);
        else thumb.Node.MoveTo(area.Left + length / 2 + (area.Width - length) * Value - centre.X, area.Centre.Y - centre.Y);
    }

    void ITouchable.OnPress(bool down)
    {
        if (!down || !IsOfUse || Track is not var (pointer, whole, thumb)) return;
        grip = pointer - thumb / 2 - (whole - thumb) * Value;
        if (Math.Abs(grip) <= thumb / 2) return;
        grip = 0;
        Reach();
    }

    bool ITouchable.TakesDrag(Vec2 way) => IsOfUse;
    void ITouchable.OnDrag(Vec2 by) => Reach();
    bool ITouchable.OnScroll(float notches) => View.Exists() && ((ITouchable)View).OnScroll(notches);

    bool IsOfUse => View.Exists() && Size < 1;

    /// <summary>How far along the track the pointer is, and the lengths of track and thumb.</summary>
    (float Pointer, float Whole, float Thumb)? Track
    {
        get
        {
            if (Node.Get<UIWidget>() is not { } track) return null;
            var (area, at) = (track.Area, Node.ToLocal(Host.Input.Pointer));
            return area.Height >= area.Width ? (area.Top - at.Y, area.Height, Length(area.Height)) : (at.X - area.Left, area.Width, Length(area.Width));
        }
    }

    void Reach()
    {
        if (!IsOfUse || Track is not var (pointer, whole, thumb)) return;
        var value = Math.Clamp((pointer - grip - thumb / 2) / Math.Max(1, whole - thumb), 0, 1);
        var (least, most) = View!.Room;
        View.Stop();
        View.MoveBy(View.IsHorizontal ? new(most.X - (most.X - least.X) * value, 0) : new(0, least.Y + (most.Y - least.Y) * value));
        View.UpdateBar();
    }

    float Length(float whole) => Math.Min(whole, Math.Max(ShortestThumb, whole * Size));
}
