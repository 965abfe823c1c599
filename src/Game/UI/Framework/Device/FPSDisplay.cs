/*
 * Measures over spans of at least one real second, comparing the picture counter with its value at
 * the span's start.
 */
using System.Globalization;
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
        var pictures = Host.Picture.Drawn - drawn;
        // 60 pictures in 1.5 seconds give "25.0 ms (40 fps)"; none empties the label instead of
        // dividing by zero.
        if (PlayerSetting.StaticServerType != PlayerSetting.ServerTypes.Live)
            Node.Get<UILabel>().SetText(pictures == 0 ? "" : string.Create(CultureInfo.InvariantCulture, $"{1000 * seconds / pictures:0.0} ms ({pictures / seconds:0} fps)"));
        (since, drawn) = (Host.Clock.RealSeconds, Host.Picture.Drawn);
    }
}
