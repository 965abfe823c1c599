using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Shows developers on test servers how many megabytes the machine and its graphics card have.</summary>
public sealed class MemoryDisplay : Component
{
    protected override void OnStarted()
    {
        if (PlayerSetting.StaticServerType == PlayerSetting.ServerTypes.Live) return;
        var (machine, graphics) = Host.System.Memory;
        Node.Get<UILabel>().SetText($"({machine}/{(graphics > 0 ? graphics : "?")})");
    }
}
