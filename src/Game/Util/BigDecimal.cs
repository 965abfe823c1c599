using System.Globalization;

namespace Hourgate.Game;

/// <summary>
/// An amount beyond what a double holds: gold, damage, hit points. It is stored as amount × 1e-300, and so it stands
/// in tables and travels to the server. A plain number compares as an amount; a sum needs two of these.
/// </summary>
public readonly struct BigDecimal(double amount, bool bscale = true) : IEquatable<BigDecimal>, IComparable<BigDecimal>
{
    const double Scale = 1e-300;

    /// <summary>Scaling to and fro can lose the last bits: 15 comes back as 14.999999999999998.</summary>
    const double Rounding = 1e-15;

    readonly double stored = bscale ? Scale * amount : amount;

    public static BigDecimal ZERO => default;
    public static BigDecimal ONE => new(1);

    public static BigDecimal FromDouble(double amount) => new(amount);
    public static BigDecimal FromDoubleNoScale(double stored) => new(stored, bscale: false);

    /// <summary>The stored form.</summary>
    public double ToDoubleNoScale() => stored;

    public double ToDouble() => stored / Scale;

    /// <summary>The whole part, at most what an int holds.</summary>
    public int ToInt() => WholePart() switch
    {
        >= int.MaxValue => int.MaxValue,
        <= int.MinValue => int.MinValue,
        double.NaN => 0,
        var whole => (int)whole,
    };

    // What is too large for a double has no fraction to lose.
    public BigDecimal Truncate() => double.IsInfinity(ToDouble()) ? this : new(WholePart());

    public static bool IsInfinity(BigDecimal v) => double.IsInfinity(v.stored);

    double WholePart()
    {
        var plain = ToDouble();
        var nearest = Math.Round(plain);
        return Math.Abs(plain - nearest) <= Math.Abs(nearest) * Rounding ? nearest : Math.Truncate(plain);
    }

    public static BigDecimal operator +(BigDecimal a, BigDecimal b) => FromDoubleNoScale(a.stored + b.stored);
    public static BigDecimal operator -(BigDecimal a, BigDecimal b) => FromDoubleNoScale(a.stored - b.stored);
    public static BigDecimal operator *(BigDecimal a, double factor) => FromDoubleNoScale(a.stored * factor);
    public static BigDecimal operator /(BigDecimal a, double divisor) => FromDoubleNoScale(a.stored / Divisor(divisor));

    /// <summary>The ratio of two amounts, as an amount again.</summary>
    public static BigDecimal operator /(BigDecimal a, BigDecimal b) => new(a.stored / Divisor(b.stored));

    static double Divisor(double divisor) => divisor == 0 ? throw new DivideByZeroException("Can't divide by zero Complex number") : divisor;

    public static bool operator ==(BigDecimal a, BigDecimal b) => a.stored == b.stored;
    public static bool operator !=(BigDecimal a, BigDecimal b) => a.stored != b.stored;
    public static bool operator >(BigDecimal a, BigDecimal b) => a.stored > b.stored;
    public static bool operator <(BigDecimal a, BigDecimal b) => a.stored < b.stored;
    public static bool operator >=(BigDecimal a, BigDecimal b) => a.stored >= b.stored;
    public static bool operator <=(BigDecimal a, BigDecimal b) => a.stored <= b.stored;

    public static bool operator ==(BigDecimal a, double b) => a.stored == Scale * b;
    public static bool operator !=(BigDecimal a, double b) => a.stored != Scale * b;
    public static bool operator >(BigDecimal a, double b) => a.stored > Scale * b;
    public static bool operator <(BigDecimal a, double b) => a.stored < Scale * b;
    public static bool operator >=(BigDecimal a, double b) => a.stored >= Scale * b;
    public static bool operator <=(BigDecimal a, double b) => a.stored <= Scale * b;

    public int CompareTo(BigDecimal other) => stored.CompareTo(other.stored);
    public bool Equals(BigDecimal other) => stored == other.stored;
    public override bool Equals(object? other) => other is BigDecimal big && Equals(big);
    public override int GetHashCode() => stored.GetHashCode();
    public override string ToString() =>
        double.IsInfinity(ToDouble()) ? string.Create(CultureInfo.InvariantCulture, $"{stored}e300") : ToDouble().ToString(CultureInfo.InvariantCulture);
}
