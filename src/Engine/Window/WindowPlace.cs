using System.Globalization;
using Microsoft.Xna.Framework;

namespace Hourgate.Engine;

/// <summary>
/// Where a window was, for the next start. The place is its frame's: until a window shows, nobody knows its borders, and it
/// would creep by its title bar at each start.
/// </summary>
/// <param name="Size">Without title bar and borders.</param>
/// <param name="Free">The free part of the screen then.</param>
sealed record WindowPlace(Rectangle Frame, Point Size, Rectangle Free)
{
    /// <summary>None if it isn't one, as of another version.</summary>
    public static WindowPlace? Read(string? text)
    {
        var numbers = new int[10];
        var parts = text?.Split(' ') ?? [];
        if (parts.Length != numbers.Length) return null;
        for (var i = 0; i < parts.Length; i++)
            if (!int.TryParse(parts[i], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out numbers[i])) return null;
        if (numbers[4] < 1 || numbers[5] < 1) return null;
        return new(new(numbers[0], numbers[1], numbers[2], numbers[3]), new(numbers[4], numbers[5]), new(numbers[6], numbers[7], numbers[8], numbers[9]));
    }

    /// <summary>Whether as much of it is in sight as then, and enough to find it.</summary>
    /// <param name="free">The free part of the screen where it was.</param>
    public bool IsInSight(Rectangle free) => Free.Contains(Frame.Center) && Placement.IsStillInSight(Frame, Free, free);

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{Frame.X} {Frame.Y} {Frame.Width} {Frame.Height} {Size.X} {Size.Y} {Free.X} {Free.Y} {Free.Width} {Free.Height}");
}
