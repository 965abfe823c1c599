namespace Hourgate.Server;

/// <summary>What belongs to no player alone. Each subject adds its part beside its answers.</summary>
public sealed partial class World;
