namespace Hourgate.Server;

/// <summary>What belongs to no player alone. Each subject adds its part beside its answers.</summary>
public sealed partial class World
{
    public List<Device> Devices { get; set; } = [];
}

/// <summary>An installation of the client.</summary>
public sealed class Device
{
    public long Id { get; set; }

    /// <summary>Random, and known to that client alone.</summary>
    public string Serial { get; set; } = "";

    /// <summary>Who played there last; 0 for nobody yet.</summary>
    public long UserId { get; set; }
}
