namespace Hourgate.Game;

/// <summary>Tells screens to ask anew after an absence.</summary>
public sealed class K75ServerTimeSyncModel : K75Model
{
}
