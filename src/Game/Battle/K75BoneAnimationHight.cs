using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Keeps an effect at the height of its bearer's body.</summary>
public sealed class K75BoneAnimationHight : Component;
