using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The view of what flies from one fighter to another.</summary>
public sealed class K75MonoProjectile : Component;
