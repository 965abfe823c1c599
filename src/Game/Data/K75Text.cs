using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The sentences that players read. Tables name them by number.</summary>
public static class K75Text
{
    public static string Get(string? key) => Host.Current.Texts.Get(key);
    public static string Get(string? key, params object?[] arguments) => Host.Current.Texts.Get(key, arguments);
    public static string Get(int key) => Get(key.ToString(CultureInfo.InvariantCulture));
}
