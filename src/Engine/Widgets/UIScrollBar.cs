namespace Hourgate.Engine;

/// <summary>Shows which part of a list is in view, and moves the list when its thumb is dragged.</summary>
public sealed class UIScrollBar : Component, ITouchable
{
    const float ShortestThumb = 40;

    internal UIScrollView? View;

    /// <summary>What moves along the track, which is the widget on this node; unset: the child called "Thumb".</summary>
    public UIWidget? Thumb { get; set; }

    /// <summary>0 at the start of the list, 1 at its end.</summary>
    public float Value { get; private set; }

    /// <summary>The part of the list that is in view. At 1 the bar is clear.</summary>
    public float Size { get; private set; } = 1;

    public void Show(float value, float size)
    {
        (Value, Size) = (Math.Clamp(value, 0, 1), Math.Clamp(size, 0, 1));
        if (Node.Get<UIWidget>() is not { } track || (Thumb ??= Node.Find<UIWidget>("Thumb")) is not { } thumb) return;
        track.Alpha = Size < 1 ? 1 : 0;
        var (area, upright) = (track.Area, track.Height >= track.Width);
        var length = Length(upright ? area.Height : area.Width);
        if (upright) thumb.Height = length; else thumb.Width = length;
        var centre = thumb.Area.Centre;
        if (upright) thumb.Node.MoveTo(area.Centre.X - centre.X, area.Top - length / 2 - (area.Height - length) * Value - centre.Y);
        else thumb.Node.MoveTo(area.Left + length / 2 + (area.Width - length) * Value - centre.X, area.Centre.Y - centre.Y);
    }

    bool ITouchable.TakesDrag(Vec2 way) => View.Exists() && Size < 1;

    void ITouchable.OnDrag(Vec2 by)
    {
        if (!View.Exists() || Node.Get<UIWidget>() is not { } track) return;
        var (least, most) = View.Room;
        var upright = track.Height >= track.Width;
        var whole = upright ? track.Height : track.Width;
        var way = (upright ? -by.Y : by.X) / Math.Max(1, whole - Length(whole));
        way = Math.Clamp(Value + way, 0, 1) - Value;
        View.Stop();
        View.MoveBy(View.IsHorizontal ? new((least.X - most.X) * way, 0) : new(0, (most.Y - least.Y) * way));
        View.UpdateBar();
    }

    float Length(float whole) => Math.Min(whole, Math.Max(ShortestThumb, whole * Size));
}
