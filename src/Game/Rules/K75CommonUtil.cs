using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

public enum DamagePointType { PointNone, Point1, Point2 }

/// <summary>How nearly every screen writes amounts and names currencies.</summary>
public static class K75CommonUtil
{
    /// <summary>
    /// A double holds few decimal fractions exactly: 1.15 × 100 is 114.99999999999999. What comes this close to the
    /// next hundredth is meant to reach it.
    /// </summary>
    const double Rounding = 1e-8;

    static readonly Choice<string> romanNumbers = new(1, "I", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX", "X") { Fallback = "" };
    [Sprite] static readonly Choice<string> romanSprites = new(1, [.. Enumerable.Range(1, 10).Select(number => $"num_roman_{number}")]) { Fallback = "" };
    [Sprite] static readonly Choice<string> godStones = new(1,
        "gui_etc_GodStone_Dragon_icon", "gui_etc_GodStone_Horse_icon", "gui_etc_GodStone_Eagle_icon", "gui_etc_GodStone_Lion_icon") { Fallback = "" };
    [Sprite] static readonly Choice<string> smallGodStones = new(1,
        "gui_etc_target_asia_icon", "gui_etc_target_eu_icon", "gui_etc_target_amer_icon", "gui_etc_target_afri_icon") { Fallback = "" };

    /// <summary>
    /// A large amount in short: 1234 is "1.23a", 45 million "45b". Fractions are cut off, never rounded up, and need as
    /// many digits as they have, up to the given number.
    /// </summary>
    /// <param name="needOnlyNaturalNum">Leaves the fractions of amounts below 1000 out.</param>
    public static string GetUIDisplay1000Mark(double value, DamagePointType type, bool needOnlyNaturalNum)
    {
        if (double.IsInfinity(value)) return Infinity();
        var marks = 0;
        while (value >= 1000 - Rounding)
        {
            value /= 1000;
            marks++;
        }
        if (type == DamagePointType.PointNone || needOnlyNaturalNum && marks == 0) return new ShortAmount(CutOff(value), "0", marks).ToString();
        return Fraction(value, type, marks).ToString();
    }

    /// <summary>Gold and the like in short: "1.23a". Whole numbers are rounded to the nearest one, halves to the even.</summary>
    public static string GetUIDisplay1000Mark(BigDecimal bigvalue, DamagePointType type, bool needOnlyNaturalNum) =>
        BigDecimal.IsInfinity(bigvalue) ? Infinity() : Shorten(bigvalue, type, needOnlyNaturalNum).ToString();

    /// <summary>An amount in short without a string, for labels that get a new number several times a second.</summary>
    public static ShortAmount Shorten(BigDecimal amount, DamagePointType type, bool needOnlyNaturalNum = false)
    {
        var marks = 0;
        while (amount >= 1000 - Rounding && !BigDecimal.IsInfinity(amount))
        {
            amount /= 1000;
            marks++;
        }
        var value = Math.Round(amount.ToDouble(), 9); // 12.5 comes back as 12.500000000000002
        if (type == DamagePointType.PointNone || needOnlyNaturalNum && marks == 0) return new(Math.Round(value), "0", marks);
        return Fraction(value, type, marks);
    }

    /// <summary>1 to 10; empty for others.</summary>
    public static string GetRomanNumber(int number) => romanNumbers[number];

    public static string GetRomanNumberSpriteName(int number) => romanSprites[number];
    public static string GetGodStoneUIImageName(CharacterArea godArea) => godStones[(int)godArea];
    public static string GetGodStoneSmallUIImageName(CharacterArea godArea) => smallGodStones[(int)godArea];

    /// <summary>Empty for a currency that no table knows, as the next one.</summary>
    public static string GetCurrencyName(CurrencyType type) => CCurrencyIconData_Manager.Instance.GetInfo((int)type) is { } row ? K75Text.Get(row.LocalIndex) : "";

    /// <summary>Diamonds and horseshoes are written out everywhere, as the purse shows them.</summary>
    public static string GetCurrencyAmount(CurrencyType type, double amount) => type is CurrencyType.PT_DIAMOND or CurrencyType.PT_MILEAGE
        ? amount.ToString("N0", CultureInfo.InvariantCulture)
        : GetUIDisplay1000Mark(amount, DamagePointType.Point2, needOnlyNaturalNum: true);

    public static string GetCurrencyIconName(CurrencyType type, bool isLarge)
    {
        var row = CCurrencyIconData_Manager.Instance.GetInfo((int)type);
        return (isLarge ? row?.LargeName : row?.NormalName) ?? "";
    }

    /// <summary>A percentage without its sign, written out as long as there is room: nobody knows how much "24.6a%" is.</summary>
    public static string GetPercent(double value) => value switch
    {
        >= 1000 and < 1_000_000 => value.ToString("N0", CultureInfo.InvariantCulture),
        _ => GetUIDisplay1000Mark(value, DamagePointType.Point2, needOnlyNaturalNum: false),
    };

    /// <summary>What a factor adds: 1.25 is 25 % more. Without a factor nothing.</summary>
    public static double ConvertRatioToPercent(double ratio) => ratio <= 0 ? 0 : ratio * 100 - 100;

    /// <summary>What a bonus takes off a price that is divided by it, in percent: 25 % more for the money make it a fifth cheaper.</summary>
    public static double ConvertBonusToDiscount(double percent) => 100 - 100 / (1 + percent / 100);

    static ShortAmount Fraction(double value, DamagePointType type, int marks)
    {
        var hundredths = CutOff(value * 100);
        if (hundredths % 100 == 0) return new(hundredths / 100, "0", marks);
        // One decimal is written even if it is 0: 1050 is "1.0a".
        return type == DamagePointType.Point1 ? new(Math.Truncate(hundredths / 10) / 10, "0.0", marks)
            : new(hundredths / 100, hundredths % 10 == 0 ? "0.0" : "0.00", marks);
    }

    // Without the sum what is cut off just below 0 would be "-0".
    static double CutOff(double value) => Math.Truncate(value + Math.CopySign(Rounding, value)) + 0.0;

    static string Infinity()
    {
        Host.Current.Log.Error("Infinity error");
        return "";
    }
}

/// <summary>An amount in short: a number below 1000, and how many times it was divided by 1000.</summary>
public readonly record struct ShortAmount(double Number, string Written, int Thousands) : ISpanFormattable
{
    public override string ToString()
    {
        Span<char> buffer = stackalloc char[32];
        return TryFormat(buffer, out var length) ? new(buffer[..length]) : Number.ToString(Written, CultureInfo.InvariantCulture);
    }

    public string ToString(string? format, IFormatProvider? provider) => ToString();

    /// <summary>a for thousands, b for millions, after z comes aa.</summary>
    public bool TryFormat(Span<char> into, out int length, ReadOnlySpan<char> format = default, IFormatProvider? provider = null)
    {
        if (!Number.TryFormat(into, out length, Written, CultureInfo.InvariantCulture) || length + 2 > into.Length) return false;
        if (Thousands > 26) into[length++] = (char)('a' + (Thousands - 27) / 26);
        if (Thousands > 0) into[length++] = (char)('a' + (Thousands > 26 ? (Thousands - 27) % 26 : Thousands - 1));
        return true;
    }
}
