using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace Hourgate.Game;

/// <summary>
/// The rows that a client and the server in its program have in common, as long as the same stands in their files. Whoever is to
/// share them is given the same instance.
/// </summary>
public sealed class SharedRows
{
    readonly ConcurrentDictionary<Type, (string Source, Array Rows)> known = new();

    internal TRow[]? Find<TRow>(byte[] content) where TRow : BS_BASE_DATA, new() =>
        known.TryGetValue(typeof(TRow), out var found) && found.Source == SourceOf<TRow>(content) ? (TRow[])found.Rows : null;

    internal void Keep<TRow>(byte[] content, TRow[] rows) where TRow : BS_BASE_DATA, new() => known[typeof(TRow)] = (SourceOf<TRow>(content), rows);

    /// <summary>All that rows follow from. Parameters say how long some of their arrays are, and another server's patch may have set those.</summary>
    static string SourceOf<TRow>(byte[] content) where TRow : BS_BASE_DATA, new() =>
        $"{Convert.ToHexString(SHA256.HashData(content))} {PlayerSetting.StaticServerType} {string.Join(' ', RowFormat.Of(typeof(TRow)).Lengths(new TRow()))}";
}
