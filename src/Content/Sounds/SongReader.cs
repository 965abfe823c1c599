namespace Hourgate.Content.Sounds;

/// <summary>
/// Reads a song: settings, players, then parts. A line of a part is cut into bars by "|", and a bar into equal steps
/// by its words; what has fewer bars than the chords is repeated.
/// </summary>
sealed class SongReader(IReadOnlyDictionary<string, Instrument> instruments, Action<Line, string> mistake)
{
    sealed record Part(List<Chord[]> Chords, List<(Player Player, List<string[]> Bars, Line Line)> Lines);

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
                part.Chords.AddRange(Bars(line).Select(bar => bar.Select(Chord.Parse).ToArray()));
                break;
            case "order":
                foreach (var name in line.Words.Skip(1))
                    Play(parts.GetValueOrDefault(name) ?? throw new MistakeException($"expected a part ({string.Join(", ", parts.Keys)}), found \"{name}\""));
                break;
            default:
                if (part == null || !players.TryGetValue(line.First, out var player))
                    throw new MistakeException($"expected tempo, bar, room, level, player, part, chords, order or a player ({string.Join(", ", players.Keys)}), found \"{line.First}\"");
                part.Lines.Add((player, Bars(line), line));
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

    static List<string[]> Bars(Line line) => [.. string.Join(' ', line.Words.Skip(1)).Split('|').Select(bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries)).Where(bar => bar.Length > 0)];

    void Play(Part next)
    {
        foreach (var (player, bars, line) in next.Lines)
            Try(line, () =>
            {
                if (bars.Count > 0) Play(next, player, bars);
            });
        song.Beats += next.Chords.Count * song.Bar;
    }

    void Play(Part next, Player player, List<string[]> bars)
    {
        var open = -1; // the notes that "-" holds on begin here
        for (var bar = 0; bar < next.Chords.Count; bar++)
        {
            var steps = bars[bar % bars.Count];
            for (var i = 0; i < steps.Length; i++)
            {
                var length = song.Bar / (float)steps.Length;
                var start = song.Beats + bar * song.Bar + i * length;
                if (steps[i] == ".") open = -1;
                else if (steps[i] != "-")
                {
                    var chords = next.Chords[bar];
                    open = song.Notes.Count;
                    // The first of a bar carries it.
                    var force = (steps[i].EndsWith('!') ? 1.3f : 1) * (i == 0 ? 1.1f : 1);
                    foreach (var tone in steps[i].TrimEnd('!').Split('+'))
                        song.Notes.Add(new(player, Tone(tone, player, chords[i * chords.Length / steps.Length]), start, length, force));
                }
                else if (open >= 0)
                    for (var k = open; k < song.Notes.Count; k++) song.Notes[k] = song.Notes[k] with { Length = song.Notes[k].Length + length };
            }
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
