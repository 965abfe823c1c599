using System.Globalization;
using System.Text.Json;

namespace Hourgate.Game;

/// <summary>A file beside the bundles, such as a film. Clients know it by a name; the path is where the server has it.</summary>
public sealed record ExtraFile(string Path, string Md5, long Size);

/// <summary>
/// All that belongs to a release, as a patch server publishes it: the check sum of the manifest, the sizes of the bundles,
/// and the extra files, parted by "|".
/// </summary>
/// <param name="Extras">None: whatever a client has of them may stay.</param>
public sealed record PatchList(uint ManifestCrc, IReadOnlyDictionary<string, long> Bundles, IReadOnlyDictionary<string, ExtraFile>? Extras)
{
    static readonly uint[] table = [.. Enumerable.Range(0, 256).Select(Entry)];

    /// <summary>None for a text that is no such list.</summary>
    public static PatchList? Read(string text)
    {
        if (text.Split('|') is not [var crc, var bundles, var extras]) return null;
        try
        {
            return new(
                uint.Parse(crc, CultureInfo.InvariantCulture),
                Parse<string>(bundles).ToDictionary(bundle => bundle.Key, bundle => long.Parse(bundle.Value, CultureInfo.InvariantCulture)),
                string.IsNullOrWhiteSpace(extras) ? null : Parse<string[]>(extras).ToDictionary(extra => extra.Key, extra => extra.Value is [{ } path, { } md5, { } size]
                    ? new ExtraFile(path, md5, long.Parse(size, CultureInfo.InvariantCulture)) : throw new FormatException()));
        }
        catch (Exception e) when (e is FormatException or OverflowException or JsonException or ArgumentNullException)
        {
            return null;
        }

        static Dictionary<string, T> Parse<T>(string json) => JsonSerializer.Deserialize<Dictionary<string, T>>(json) ?? [];
    }

    public string Write() => string.Join('|',
        ManifestCrc.ToString(CultureInfo.InvariantCulture),
        JsonSerializer.Serialize(Bundles.ToDictionary(bundle => bundle.Key, bundle => bundle.Value.ToString(CultureInfo.InvariantCulture))),
        Extras == null ? "" : JsonSerializer.Serialize(Extras.ToDictionary(extra => extra.Key, extra => (string[])[extra.Value.Path, extra.Value.Md5, extra.Value.Size.ToString(CultureInfo.InvariantCulture)])));

    /// <summary>CRC-32 with the highest bits first, from 0 and not inverted at the end: not the usual one.</summary>
    public static uint Crc(ReadOnlySpan<byte> bytes)
    {
        var crc = 0u;
        foreach (var one in bytes) crc = table[one ^ crc >> 24] ^ crc << 8;
        return crc;
    }

    static uint Entry(int index)
    {
        var entry = (uint)index << 24;
        for (var bit = 0; bit < 8; bit++) entry = entry << 1 ^ (entry >> 31) * 0x04C11DB7;
        return entry;
    }
}
