using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Shows developers on test servers how many pictures a second the player gets.</summary>
public sealed class FPSDisplay : Component
{
    double since;
    long drawn;

    protected override void OnFrame()
    {
        var seconds = Host.Clock.RealSeconds - since;
        if (seconds < 1) return;
        if (PlayerSetting.StaticServerType != PlayerSetting.ServerTypes.Live) Node.Get<UILabel>().SetNumber((Host.Picture.Drawn - drawn) / seconds, "0");
        (since, drawn) = (Host.Clock.RealSeconds, Host.Picture.Drawn);
    }
}
