namespace Hourgate.Content;

static class Amounts
{
    /// <summary>Two digits and zeros: 12,345 becomes 12,000, as people write prices. Where steps are small it takes three.</summary>
    public static double Neat(double amount, int digits = 2)
    {
        if (amount == 0) return 0;
        var unit = Math.Pow(10, Math.Floor(Math.Log10(Math.Abs(amount))) - digits + 1);
        return unit < 1 ? Math.Round(amount) : Math.Round(amount / unit) * unit;
    }

    /// <summary>
    /// With some digits behind the point. From version 11 on .NET's own call heeds that a double holds a little less than 0.35, say,
    /// and the same commit would give other tables there, which players were offered as an update.
    /// </summary>
    public static double Round(double amount, int digits)
    {
        var parts = Math.Pow(10, digits);
        return Math.Round(amount * parts) / parts;
    }
}
