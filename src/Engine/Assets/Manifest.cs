using System.Text;

namespace Hourgate.Engine;

/// <summary>
/// All bundles of one version of the game, with the hash that each must have and the bundles that it needs. A text
/// with a line a bundle: name, hash, names of the needed ones, parted by tabs.
/// </summary>
public sealed class Manifest
{
    public sealed record Entry(string Name, string Hash, string[] Needs);

    /// <summary>The manifest's own bundle, and its path in there.</summary>
    public const string Path = "Manifest";

    readonly Dictionary<string, Entry> byName;

    public Manifest(IEnumerable<Entry> bundles)
    {
        Bundles = [.. bundles];
        byName = Bundles.ToDictionary(entry => entry.Name, StringComparer.Ordinal);
    }

    public IReadOnlyList<Entry> Bundles { get; }

    public Entry? Find(string bundle) => byName.GetValueOrDefault(bundle);

    public byte[] Write() => Encoding.UTF8.GetBytes(string.Concat(Bundles.Select(entry => string.Join('\t', [entry.Name, entry.Hash, .. entry.Needs]) + "\n")));

    public static Manifest Read(byte[] bytes)
    {
        var entries = new List<Entry>();
        foreach (var line in Encoding.UTF8.GetString(bytes).Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = line.Split('\t');
            if (parts.Length < 2) throw new InvalidDataException($"manifest line {entries.Count + 1}: expected a name and a hash, found \"{line}\"");
            entries.Add(new(parts[0], parts[1], parts[2..]));
        }
        return new(entries.DistinctBy(entry => entry.Name));
    }
}
