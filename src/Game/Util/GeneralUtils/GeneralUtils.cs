namespace Hourgate.Game;

/// <summary>Small rules, texts, names and colours that many screens share, a file a family.</summary>
public static partial class GeneralUtils
{
    /// <summary>
    /// Tells developers of a value that nobody knows: a box that asks them to be called before it is closed. Players
    /// on a live server see nothing, so the caller goes on with a fallback.
    /// </summary>
    /// <param name="message">A sentence or its key; the values take the places of {0}, {1}…</param>
    public static void DebugPopup(string message, params object?[] values)
    {
        if (PlayerSetting.StaticServerType == PlayerSetting.ServerTypes.Live) return;
        var note = $"{K75Text.Get(message, values)}\n{K75Text.Get("닫기전에 개발자한테 보여주세요")}";
        // A list asks for each of its rows, again and again.
        if (MonoObject.FindArray<GenericPopup>().Exists(box => box.PopupText?.Text == note)) return;
        Popups.AddMsgBoxOk(null, note, K75Text.Get("닫기전에 꼭 개발자 보여주기"), instantCallback: true);
    }

    /// <summary>Rounds down to some decimal places; to tens and hundreds, if they are negative.</summary>
    public static double Floor(double d, int decimals)
    {
        var power = Math.Pow(10, decimals);
        // 0.29 × 100 is 28.999999999999996.
        return Math.Floor(power * d + 1e-11) / power;
    }

    /// <summary>Tells developers, and goes on with a fallback.</summary>
    static T Told<T>(T fallback, string message, params object?[] values)
    {
        DebugPopup(message, values);
        return fallback;
    }

    /// <summary>Names that differ in one part, which a star stands for.</summary>
    static string[] Names(string pattern, string parts) => [.. parts.Split(' ').Select(part => pattern.Replace("*", part))];
}
