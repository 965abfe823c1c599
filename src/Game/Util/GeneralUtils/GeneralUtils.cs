using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Small rules, texts, names and colours that many screens share, a file a family.</summary>
public static partial class GeneralUtils
{
    /// <summary>
    /// Tells developers of a value that nobody knows: a box that asks them to be called before it is closed. Players
    /// on a live server see nothing, so the caller goes on with a fallback.
    /// </summary>
    public static void DebugPopup(string message)
    {
        if (PlayerSetting.StaticServerType == PlayerSetting.ServerTypes.Live) return;
        PopupManager.Instant.AddMsgBoxOk(
            null, $"{K75Text.Get(message)}\n{K75Text.Get("닫기전에 개발자한테 보여주세요")}", K75Text.Get("닫기전에 꼭 개발자 보여주기"), instantCallback: true);
    }

    /// <summary>Rounds down to some decimal places; to tens and hundreds, if they are negative.</summary>
    public static double Floor(double d, int decimals)
    {
        var power = Math.Pow(10, decimals);
        // 0.29 × 100 is 28.999999999999996.
        return Math.Floor(power * d + 1e-11) / power;
    }
}
