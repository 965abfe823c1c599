using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A room of the tower: the object that holds its monsters' places, and says where the party enters.</summary>
public sealed class DGodLevel : Component
{
    public Location locType;

    public enum Location { Left, Center, Right }

    /// <summary>Where the enemies of the first of the party would have to stand.</summary>
    internal float PartyStart => locType switch { Location.Left => -140, Location.Center => 180, _ => 0 };
}
