/*
 * Turns one song file into a Song whose notes are timed in beats. Each line acts as soon as it is
 * read: its first word picks a setting, a new player, a new part, or a line for the part that is
 * open. An "order" line turns the named parts into notes at once and moves song.Beats on, so
 * players, parts and the bar length must stand above the order that uses them. The fields gather
 * one song, so a reader serves for a single call of the public Read.
 */
using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>
/// Reads a song: settings, players, then parts. A line of a part is cut into bars by "|", and a bar into equal steps
/// by its words. What has fewer bars than the chords is repeated.
/// </summary>
sealed class SongReader(IReadOnlyDictionary<string, Instrument> instruments, Work work, string file)
{
    /// <summary>
    /// Keeps its line number because mistakes in steps only show when an order plays them. Steps is
    /// never empty, which the division in Play relies on.
    /// </summary>
    sealed record Bar(int Line, string[] Steps);

    /// <summary>
    /// Chords has one array a bar and alone sets how long the part lasts.
    /// </summary>
    sealed record Part(List<Chord[]> Chords, Dictionary<Player, List<Bar>> Lines);

    readonly Dictionary<string, Player> players = [];
    readonly Dictionary<string, Part> parts = [];
    readonly Song song = new("music/" + Path.GetFileNameWithoutExtension(file));
    Part? part;

    public Song Read()
    {
        EditedFile.Read(work, file, Read);
        // Beats also stays 0 when the ordered parts have no chords.
        if (song.Beats == 0) work.Error(file, 1, "expected \"order\" with the parts to play");
        return song;
    }

    void Read(Words words, int line)
    {
        var what = words.Take("a word");
        switch (what)
        {
            case "tempo": song.Tempo = Between(words, 20, 300); break;
            case "bar": song.Bar = (int)Between(words, 1, 12); break;
            case "room": song.RoomSize = Between(words, 0, 1); break;
            case "level": song.Level = words.Number(); break;
            case "player": ReadPlayer(words); break;
            case "part":
                // A name used again replaces the part for later orders; notes already made from
                // the old one stay.
                parts[words.Take("a name")] = part = new([], []);
                break;
            case "chords" when part != null:
                part.Chords.AddRange(Bars(words, line).Select(bar => bar.Steps.Select(Chord.Parse).ToArray()));
                break;
            case "order":
                foreach (var name in words.Rest())
                    Play(parts.GetValueOrDefault(name) ?? throw new MistakeException($"expected a part ({string.Join(", ", parts.Keys)}), not \"{name}\""));
                break;
            default:
                if (part == null || !players.TryGetValue(what, out var player))
                    throw new MistakeException($"expected tempo, bar, room, level, player, part, chords, order or a player ({string.Join(", ", players.Keys)}), not \"{what}\"");
                // A long tune takes several lines.
                part.Lines.TryAdd(player, []);
                part.Lines[player].AddRange(Bars(words, line));
                break;
        }
    }

    void ReadPlayer(Words words)
    {
        var (name, instrument) = (words.Take("a name"), words.Take("an instrument"));
        if (!instruments.TryGetValue(instrument, out var known)) throw new MistakeException($"expected an instrument ({string.Join(", ", instruments.Keys)}), not \"{instrument}\"");
        var player = players[name] = new(known);
        while (words.Any)
            switch (words.Take(""))
            {
                case "volume": player.Volume = words.Number(); break;
                case "pan": player.Pan = Between(words, -1, 1); break;
                case "room": player.Room = words.Number(); break;
                // With an unreadable note the guard fails, and the last case reports "from"
                // itself.
                case "from" when Pitch.TryNote(words.Take("a note"), out var from): player.From = from; break;
                case var word: throw new MistakeException($"expected volume, pan, room or from (with a note), not \"{word}\"");
            }
    }

    /// <summary>
    /// Empty bars are dropped, so a "|" at either end of a line does no harm, but a silent bar
    /// needs a ".".
    /// </summary>
    static IEnumerable<Bar> Bars(Words words, int line) => string.Join(' ', words.Rest()).Split('|')
        .Select(bar => new Bar(line, bar.Split(' ', StringSplitOptions.RemoveEmptyEntries))).Where(bar => bar.Steps.Length > 0);

    void Play(Part next)
    {
        foreach (var (player, bars) in next.Lines)
        {
            // Players are written one after another, so all notes from here to the end of the list
            // are this player's.
            var held = song.Notes.Count; // the notes that "-" holds on begin here
            for (var i = 0; i < next.Chords.Count && bars.Count > 0; i++)
            {
                // With four chords and two bars this plays 0, 1, 0, 1; bars beyond the chords are
                // left out.
                var (line, steps) = bars[i % bars.Count];
                try
                {
                    Play(player, steps, next.Chords[i], song.Beats + i * song.Bar, ref held);
                }
                catch (MistakeException e)
                {
                    // Caught here so that the mistake is shown at the bar's own line, not at the
                    // order's, and the other bars still play.
                    work.Error(file, line, e.Message);
                }
            }
        }
        song.Beats += next.Chords.Count * song.Bar;
    }

    void Play(Player player, string[] steps, Chord[] chords, float start, ref int held)
    {
        var length = song.Bar / (float)steps.Length;
        for (var i = 0; i < steps.Length; i++)
        {
            if (steps[i] == "-")
            {
                // A note is a value, so a longer copy takes its place. As held outlives the bar, a
                // "-" that opens a bar prolongs the step before it.
                for (var k = held; k < song.Notes.Count; k++) song.Notes[k] = song.Notes[k] with { Length = song.Notes[k].Length + length };
                continue;
            }
            // Moved before the rest is checked, so a "-" after a "." finds nothing to prolong.
            held = song.Notes.Count;
            if (steps[i] == ".") continue;
            // The first of a bar carries it.
            var force = (steps[i].EndsWith('!') ? 1.3f : 1) * (i == 0 ? 1.1f : 1);
            // The bar's chords share its steps: with two chords and eight steps, steps 0 to 3 take
            // the first and 4 to 7 the second.
            foreach (var tone in steps[i].TrimEnd('!').Split('+'))
                song.Notes.Add(new(player, Tone(tone, player, chords[i * chords.Length / steps.Length]), start + i * length, length, force));
        }
    }

    static int Tone(string word, Player player, Chord chord)
    {
        if (Pitch.TryNote(word, out var note)) return note;
        if (word.Length == 1 && word[0] is >= '1' and <= '9') return chord.Tone(word[0] - '0', player.From);
        return word switch
        {
            "x" => player.From,
            "root" => Chord.Above(player.From, chord.Bass),
            "fifth" => Chord.Above(player.From, chord.Root + 7),
            "octave" => Chord.Above(player.From, chord.Bass) + 12,
            _ => throw new MistakeException($"expected a note (C#5), a tone of the chord (1 to 9, root, fifth, octave), x, - or ., not \"{word}\""),
        };
    }

    static float Between(Words words, float least, float most)
    {
        var value = words.Number();
        // Both ends are allowed.
        return value >= least && value <= most ? value : throw new MistakeException($"expected a number from {least} to {most}, not {value}");
    }
}
