using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A row of a list, or a cell of one.</summary>
public abstract class UIViewBase : Component
{
    /// <summary>Which entry of the data it shows.</summary>
    public int dataIndex { get; set; } = -1;
}
