using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>How long an effect shows, and where.</summary>
public sealed class K75MonoEffect : Component;
