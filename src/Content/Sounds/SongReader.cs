namespace Hourgate.Content;

/// <summary>
/// Reads a song: settings, players, then parts. A line of a part is cut into bars by "|", and a bar into equal steps
/// by its words. What has fewer bars than the chords is repeated.
/// </summary>
sealed class SongReader(IReadOnlyDictionary<string, Instrument> instruments, Action<Line, string> mistake)
{
    sealed record Bar(Line Line, string[] Steps);

    sealed record Part(List<Chord[]> Chords, Dictionary<Player, List<Bar>> Lines);

    readonly Dictionary<string, Player> players = [];
    readonly Dictionary<string, Part> parts = [];
    Song song = new("");
    Part? part;

    public Song Read(string file)
    {
        song = new("music/" + Path.GetFileNameWithoutExtension(file));
        foreach (var line in Line.Read(file))
            Try(line, () => Read(line));
        if (song.Beats == 0) mistake(new(file, 1, []), "expected \"order\" with the parts to play");
        return song;
    }

    void Read(Line line)
    {
        switch (line.First)
        {
            case "tempo": song.Tempo = Between(line.Value(1), 20, 300); break;
            case "bar": song.Bar = (int)Between(line.Value(1), 1, 12); break;
            case "room": song.RoomSize = Between(line.Value(1), 0, 1); break;
            case "level": song.Level = line.Value(1); break;
            case "player": ReadPlayer(line); break;
            case "part":
                parts[line.Word(1, "a name")] = part = new([], []);
                break;
            case "chords" when part != null:
                part.Chords.AddRange(Bars(line).Select(bar => bar.Steps.Select(Chord.Parse).ToArray()));
                break;
            case "order":
                foreach (var name in line.Words.Skip(1))
                    Play(parts.GetValueOrDefault(name) ?? throw new MistakeException($"expected a part ({string.Join(", ", parts.Keys)}), found \"{name}\""));
                break;
            default:
                if (part == null || !players.TryGetValue(line.First, out var player))
                    throw new MistakeException($"expected tempo, bar, room, level, player, part, chords, order or a player ({string.Join(", ", players.Keys)}), found \"{line.First}\"");
                // A long tune takes several lines.
                part.Lines.TryAdd(player, []);
                part.Lines[player].AddRange(Bars(line));
                break;
        }
    }

    void ReadPlayer(Line line)
    {
        var instrument = line.Word(2, "an instrument");
        if (!instruments.TryGetValue(instrument, out var known)) throw new MistakeException($"expected an instrument ({string.Join(", ", instruments.Keys)}), found \"{instrument}\"");
        var player = players[line.Word(1, "a name")] = new(known);
        for (var i = 3; i < line.Words.Length; i += 2)
            switch (line.Words[i])
            {
                case "volume": player.Volume = line.Value(i + 1); break;
                case "pan": player.Pan = Between(line.Value(i + 1), -1, 1); break;
                case "room": player.Room = line.Value(i + 1); break;
                case "from" when Pitch.TryNote(line.Word(i + 1, "a note"), out var from): player.From = from; break;
                default: throw new MistakeException($"expected volume, pan, room or from (with a note), found \"{line.Words[i]}\"");
            }
    }

    static IEnumerable<Bar> Bars(Line line) => string.Join(' ', line.Words.Skip(1)).Split('|')
        .Select(bar => new Bar(line, bar.Split(' ', StringSplitOptions.RemoveEmptyEntries))).Where(bar => bar.Steps.Length > 0);

    void Play(Part next)
    {
        foreach (var (player, bars) in next.Lines)
        {
            var held = song.Notes.Count; // the notes that "-" holds on begin here
            for (var i = 0; i < next.Chords.Count && bars.Count > 0; i++)
            {
                var (line, steps) = bars[i % bars.Count];
                Try(line, () => Play(player, steps, next.Chords[i], song.Beats + i * song.Bar, ref held));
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
                for (var k = held; k < song.Notes.Count; k++) song.Notes[k] = song.Notes[k] with { Length = song.Notes[k].Length + length };
                continue;
            }
            held = song.Notes.Count;
            if (steps[i] == ".") continue;
            // The first of a bar carries it.
            var force = (steps[i].EndsWith('!') ? 1.3f : 1) * (i == 0 ? 1.1f : 1);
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
            _ => throw new MistakeException($"expected a note (C#5), a tone of the chord (1 to 9, root, fifth, octave), x, - or ., found \"{word}\""),
        };
    }

    static float Between(float value, float least, float most) =>
        value >= least && value <= most ? value : throw new MistakeException($"expected a number from {least} to {most}, found {value}");

    void Try(Line line, Action action)
    {
        try
        {
            action();
        }
        catch (MistakeException e)
        {
            mistake(line, e.Message);
        }
    }
}
