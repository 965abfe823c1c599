using Microsoft.Xna.Framework;

namespace Hourgate.Engine;

/// <summary>How large the window is on the player's screen, and where it goes when it turns.</summary>
static class Placement
{
    /// <summary>As large as the free part of his screen allows, but no larger than drawn. A title bar takes its share.</summary>
    public static Letterbox Largest(Screen screen, Rectangle free) =>
        Letterbox.Fit(screen, Math.Min(screen.Width, free.Width * 9 / 10), Math.Min(screen.Height, free.Height * 9 / 10));

    /// <summary>
    /// The place that a window takes for a screen that has just turned: about its middle, all in sight, and as much smaller
    /// than it could be as the player had made it.
    /// </summary>
    /// <param name="room">What a title bar and borders leave of the free part.</param>
    public static Rectangle Turn(Screen screen, Rectangle place, Rectangle free, Rectangle room)
    {
        var before = new Screen { IsLandscape = !screen.IsLandscape };
        var scale = Largest(screen, free).PixelsPerUnit * Letterbox.Fit(before, place.Width, place.Height).PixelsPerUnit / Largest(before, free).PixelsPerUnit;
        var box = Letterbox.Fit(screen, Math.Min(room.Width, (int)MathF.Round(screen.Width * scale)), Math.Min(room.Height, (int)MathF.Round(screen.Height * scale)));
        return new(
            Math.Clamp(place.Center.X - box.Width / 2, room.Left, room.Right - box.Width),
            Math.Clamp(place.Center.Y - box.Height / 2, room.Top, room.Bottom - box.Height),
            box.Width, box.Height);
    }

    /// <summary>Whether a place shows as much of a window as it did before. The player may have left a part of it out of sight himself.</summary>
    /// <param name="before">The room on the screen then.</param>
    public static bool IsStillInSight(Rectangle place, Rectangle before, Rectangle room) => room.Contains(Rectangle.Intersect(place, before));

    /// <summary>
    /// Whether a window still has the size that the game gave it. One made for a large screen may fill the small one that is left
    /// when that is pulled off, and some window managers cut it to fit there.
    /// </summary>
    public static bool IsAsGiven(Rectangle place, Point given, Rectangle room) =>
        place.Size == given || place.Size == new Point(Math.Min(given.X, room.Width), Math.Min(given.Y, room.Height));

    /// <summary>Whether a window lies as the system puts it, in all the room, a half or a quarter. Let go, it gets its former size back.</summary>
    public static bool IsSnapped(Rectangle place, Rectangle free, Rectangle room)
    {
        if (place.Left > room.Left && place.Right < room.Right) return false;
        // The line between two halves can be moved. What is slimmer the player drew so, about the upright game.
        if (place.Height >= room.Height) return place.Width > room.Width * 2 / 5;
        return (place.Top <= room.Top || place.Bottom >= room.Bottom)
            && IsHalf(place.Height + free.Height - room.Height, free.Height)
            && (place.Width >= room.Width || IsHalf(place.Width + free.Width - room.Width, free.Width));
    }

    /// <summary>Nearly: on Windows, borders that nobody sees count as well.</summary>
    static bool IsHalf(int size, int all) => Math.Abs(size - all / 2) <= all / 100;
}
