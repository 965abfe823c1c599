using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A sign of the tutorial's that stays beside something of the game, or around it, wherever that goes.</summary>
public sealed class TutorialPointer : Component
{
    /// <summary>What a frame is larger than what it surrounds.</summary>
    const float Margin = 24;

    Node? thing;
    Vec2 by;
    bool isFrame;

    /// <summary>Where something stands on the screen.</summary>
    public static Box PlaceOf(Node thing) => thing.GetBelow<UIWidget>() is { } widget ? thing.Host.Picture.Seen(widget) : default;

    public void Point(Node? at, float x, float y, float angle = 0)
    {
        Node.Angle = angle;
        Follow(at, new(x, y), isFrame: false);
    }

    /// <param name="wider">Beyond its usual margin.</param>
    public void Frame(Node? around, float wider, float higher) => Follow(around, new(wider, higher), isFrame: true);

    protected override void OnLateFrame()
    {
        if (Node.Get<UIWidget>() is not { } widget) return;
        var place = thing is { IsActive: true } ? PlaceOf(thing) : default;
        widget.Alpha = place.IsEmpty ? 0 : 1;
        if (place.IsEmpty) return;
        if (isFrame)
        {
            // What stands at the window's edge is framed as far as the window goes.
            place = Box.Around(place.Centre, new(place.Width + Margin + by.X, place.Height + Margin + by.Y)).Intersect(Host.Screen.Area);
            (widget.Width, widget.Height) = (place.Width, place.Height);
        }
        var middle = isFrame ? place.Centre : place.Centre + by;
        Node.WorldPosition = new(middle.X, middle.Y, 0);
    }

    void Follow(Node? at, Vec2 by, bool isFrame)
    {
        (thing, this.by, this.isFrame) = (at, by, isFrame);
        Node.SetActive(at != null);
        OnLateFrame();
    }
}

/// <summary>Darkens the screen and keeps touches away, but for one place.</summary>
public sealed class TutorialDark : Component
{
    const float Darkness = 0.6f;

    // Bound by name from the layout.
    public UIWidget[] Shades = []; // above, below, before and behind the place

    /// <summary>Keeps touches away all the same, but hides nothing.</summary>
    public bool IsClear
    {
        set
        {
            foreach (var shade in Shades) shade.Alpha = value ? 0 : Darkness;
        }
    }

    protected override void OnCreated() => IsClear = false;

    /// <summary>Follows something that is to be tapped or looked at; all is dark while that isn't shown.</summary>
    public void Light(Node? thing)
    {
        if (thing is not { IsActive: true })
        {
            Light(default(Box));
            return;
        }
        // Once it had left the window of its list, there would be nothing left to tap.
        for (var list = thing.Parent?.GetAbove<UIScrollView>(); list != null; list = list.Node.Parent?.GetAbove<UIScrollView>()) list.KeepStill();
        // What is pressed shrinks. The dark that follows it would take the click away at its edge.
        if (!Host.Input.IsPressing(thing)) Light(TutorialPointer.PlaceOf(thing));
    }

    /// <param name="place">On the screen; empty: all is dark.</param>
    void Light(Box place)
    {
        var all = Host.Screen.Area;
        if (place.IsEmpty) place = new(all.Left, all.Bottom, all.Left, all.Bottom);
        Box[] dark =
        [
            new(all.Left, place.Top, all.Right, all.Top), new(all.Left, all.Bottom, all.Right, place.Bottom),
            new(all.Left, place.Bottom, place.Left, place.Top), new(place.Right, place.Bottom, all.Right, place.Top),
        ];
        foreach (var (shade, box) in Shades.Zip(dark))
        {
            (shade.Width, shade.Height) = (Math.Max(0, box.Width), Math.Max(0, box.Height));
            shade.Node.MoveTo(box.Centre.X, box.Centre.Y);
        }
    }
}
