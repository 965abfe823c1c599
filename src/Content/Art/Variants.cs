using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>A further sprite from a drawing: in colours of its own, showing another drawing, or both.</summary>
sealed record Variant(string File, int Line, string Name, string Drawing, Tones[] Colours, string? Shows);

/// <summary>A colour as the house style paints with it: face, shade and light.</summary>
sealed record Tones(string Face, string Shade, string Light);

/// <summary>
/// Reads the lists of variants. The lines "colour gold …" (three tones) and "palette oakguard …" (three colours)
/// count for all lists.
/// </summary>
static class Variants
{
    public static List<Variant> Read(Work work, IReadOnlyCollection<string> files)
    {
        var colours = new Dictionary<string, Tones>();
        var palettes = new Dictionary<string, Tones[]>();
        EditedFile.ReadThose(work, files, "colour", words => colours[words.Take("a name")] = new(Tone(words), Tone(words), Tone(words)));
        EditedFile.ReadThose(work, files, "palette", words => palettes[words.Take("a name")] = [Colour(words), Colour(words), Colour(words)]);

        var variants = new List<Variant>();
        foreach (var file in files)
            EditedFile.Read(work, file, (words, line) =>
            {
                if (words.Peek is "colour" or "palette") words.Rest();
                else variants.Add(new(file, line, words.Take("a name"), words.Take("a drawing"), Painted(words), words.TryTake("shows") ? words.Take("a drawing") : null));
            });
        // Where an effect is small, its mark would cover what it shows.
        variants.AddRange([.. variants.Where(variant => variant.Name.StartsWith("effect-", StringComparison.Ordinal)).Select(Plain)]);
        return variants;

        static Variant Plain(Variant effect) =>
            effect.Shows is { } shown ? new(effect.File, effect.Line, $"{effect.Name}-plain", shown, [], null) : effect with { Name = $"{effect.Name}-plain" };

        Tones[] Painted(Words words)
        {
            if (palettes.TryGetValue(words.Peek ?? "", out var palette))
            {
                words.Take("");
                return palette;
            }
            var own = new List<Tones>();
            while (words.Any && words.Peek != "shows") own.Add(Colour(words));
            return [.. own];
        }

        Tones Colour(Words words)
        {
            var name = words.Take("a colour");
            return colours.TryGetValue(name, out var tones) ? tones : throw new MistakeException($"expected a colour or a palette, not \"{name}\"{Guess.Near(name, [.. colours.Keys, .. palettes.Keys])}");
        }
    }

    static string Tone(Words words) => Colours.Take(words, "three tones: face, shade, light");
}
