namespace Hourgate.Game;

// Short texts beside numbers, and the words of buttons.
static partial class GeneralUtils
{
    static readonly Choice<string> purchaseLimits = new(2, "174138", "174139", "174140") { Fallback = "" };

    public static string YES => K75Text.Get("30000003");
    public static string NO => K75Text.Get("30000004");
    public static string OK => K75Text.Get("174501");
    public static string CANCEL => K75Text.Get("174502");

    public static string LevelString(int level) => $"Lv. {level}";
    public static string LevelString(int current, int max) => $"Lv. {current}/{max}";
    public static string GuildLevelString(int level) => $"[Lv. {level}]";

    /// <summary>Empty for none.</summary>
    public static string CountString(int count) => count == 0 ? "" : $"x {count}";

    public static string GetUpgradeLvl(int level) => $"+{level:n0}";
    public static string PriceNumberFormat(float price) => $"{price:n0}";
    public static string GetMenuTitle(string main, string sub) => $"{main} - {sub}";

    public static string GuildJoinLevelLimitString(int level) => K75Text.Get("160205", level);
    public static string GuildMemberCountString(int count, int most) => K75Text.Get("160206", count, most);
    public static string GuildJoinLvlString(int level) => K75Text.Get("160210", level);

    /// <summary>How often a good may be bought; empty if without end.</summary>
    public static string MarketPurchaseLimitString(MarketPurchaseLimitType type) => K75Text.Get(purchaseLimits[(int)type]);

    /// <summary>Cuts a name of a ranking, "name/emblem/guild", down to the player's own.</summary>
    public static string SeperateUserNameFromGuild(string nickname, out bool hasGuild)
    {
        var parts = nickname.Split('/');
        hasGuild = parts.Length > 2;
        return parts[0];
    }

    /// <summary>A large number in short, "1.23M", with blanks between thousands. Thousands count from 100,000.</summary>
    public static string ConvertNumberText(long value, bool isConvert = true) => value switch
    {
        >= 100_000 and < 1_000_000 when isConvert => Shorten(value, 1000, "K"),
        _ when isConvert => ConvertNumberText_fromM(value),
        _ => Spaced(value),
    };

    /// <summary>A large number in short, "1.23M", from millions up.</summary>
    public static string ConvertNumberText_fromM(long value) => value switch
    {
        >= 1_000_000_000 => Shorten(value, 1_000_000_000, "B"),
        >= 1_000_000 => Shorten(value, 1_000_000, "M"),
        _ => Spaced(value),
    };

    /// <summary>An amount of coins. Koreans count by ten thousands, and have a word for each further step.</summary>
    public static string GetCoinText(long coins)
    {
        if (PlayerSetting.Instant.SystemLanguage != "Korean") return coins + K75Text.Get("62004027");
        var text = coins % 10000 == 0 ? K75Text.Get("22020041") : coins % 10000 + K75Text.Get("22020041");
        coins /= 10000;
        foreach (var (step, unit) in new[] { (100, "22020073"), (100, "22020074"), (10000, "22020075") })
        {
            if (coins == 0) break;
            text = coins % step + K75Text.Get(unit) + text;
            coins /= step;
        }
        return text;
    }

    static string Shorten(long value, long unit, string mark)
    {
        // In floats 999,999,999 is 1000.00M, and every such text has been so.
        var part = (float)value / unit;
        return part - value / unit > 0 ? $"{part:F2}{mark}" : Spaced(value / unit) + mark;
    }

    static string Spaced(long value) => $"{value:n0}".Replace(',', ' ');
}
