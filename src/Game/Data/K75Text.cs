using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The sentences that players read. Tables name them by number.</summary>
public static class K75Text
{
    public static string Get(string? key) => Host.Current.Texts.Get(key);
    public static string Get(string? key, params object?[] arguments) => Host.Current.Texts.Get(key, arguments);

    /// <summary>The sentence that a cell of a table names; 0 names none.</summary>
    public static string Get(int key) => key == 0 ? "" : Get(key.ToString(CultureInfo.InvariantCulture));
}
