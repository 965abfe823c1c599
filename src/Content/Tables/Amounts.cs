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
}
