using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Shows developers on test servers how many pictures the last second had.</summary>
public sealed class FPSDisplay : Component
{
    double next;
    long drawn;

    protected override void OnFrame()
    {
        if (Host.Clock.RealSeconds < next) return;
        next = Host.Clock.RealSeconds + 1;
        if (PlayerSetting.StaticServerType != PlayerSetting.ServerTypes.Live) Node.Get<UILabel>().SetNumber(Host.Picture.Drawn - drawn);
        drawn = Host.Picture.Drawn;
    }
}
