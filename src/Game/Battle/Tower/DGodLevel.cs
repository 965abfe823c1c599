using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A room of the tower: the object that holds its monsters' places.</summary>
public sealed class DGodLevel : Component;
