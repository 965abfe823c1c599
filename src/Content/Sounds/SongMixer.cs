namespace Hourgate.Content;

/// <summary>
/// Plays a song into stereo samples that loop without a seam: what rings on at the end sounds on at the beginning,
/// in a room that has heard the end before.
/// </summary>
sealed class SongMixer
{
    // The instruments have nothing to say above 16 kHz, and it saves a quarter of the memory.
    public const int Rate = 32000;

    const float CommonLoudness = -26;

    readonly record struct Played(Note Note, int Start, float Force);

    readonly Song song;
    readonly float beat;
    readonly int frames;
    readonly float[] mix, room;
    readonly Synth synth = new(Rate);

    SongMixer(Song song)
    {
        this.song = song;
        beat = 60 / song.Tempo;
        frames = (int)(song.Beats * beat * Rate);
        (mix, room) = (new float[frames * 2], new float[frames * 2]);
    }

    public static float[] Mix(Song song)
    {
        var mixer = new SongMixer(song);
        foreach (var notes in mixer.Perform().GroupBy(played => played.Note.Player.Instrument)) mixer.Add(notes.Key, [.. notes]);
        mixer.AddRoom(0);
        mixer.AddRoom(1);
        Loudness.Bring(mixer.mix, 2, Rate, song.Beats * mixer.beat, CommonLoudness + song.Level);
        return mixer.mix;
    }

    /// <summary>Nobody plays like a clock.</summary>
    List<Played> Perform()
    {
        var chance = new Random(1);
        return [.. song.Notes.Select(note => new Played(note,
            (int)((note.Start * beat + chance.NextSingle() * 0.012f) * Rate) % frames,
            note.Force * (0.88f + 0.24f * chance.NextSingle())))];
    }

    void Add(Instrument instrument, Played[] notes)
    {
        // Instruments are brought to one loudness first, so that a player's volume says what one will hear.
        var middle = notes.OrderBy(played => played.Note.Pitch).ElementAt(notes.Length / 2).Note;
        var gain = MathF.Pow(10, (CommonLoudness - Loudness.Of(Play(middle), 1, Rate, 0.3f)) / 20);
        // PERF: equal notes are made once; they are most of the work.
        foreach (var equal in notes.GroupBy(played => (played.Note.Pitch, played.Note.Length)))
        {
            var samples = Play(equal.First().Note);
            foreach (var (note, start, force) in equal) Add(samples, start, force * gain * note.Player.Volume, note.Player);
        }

        ReadOnlySpan<float> Play(Note note) => synth.Note(instrument, Pitch.Hertz(note.Pitch), note.Length * beat);
    }

    void Add(ReadOnlySpan<float> samples, int start, float volume, Player player)
    {
        var (right, left) = MathF.SinCos((player.Pan + 1) * MathF.PI / 4);
        (left, right) = (left * volume, right * volume);
        var at = start * 2;
        foreach (var sample in samples)
        {
            mix[at] += sample * left;
            mix[at + 1] += sample * right;
            room[at] += sample * left * player.Room;
            room[at + 1] += sample * right * player.Room;
            if ((at += 2) == mix.Length) at = 0;
        }
    }

    void AddRoom(int side)
    {
        var answers = new Room(Rate, song.RoomSize, side * 23);
        // The last seconds are enough to fill it.
        for (var i = Math.Max(0, frames - 8 * Rate); i < frames; i++) answers.Next(room[i * 2 + side]);
        for (var i = 0; i < frames; i++) mix[i * 2 + side] += answers.Next(room[i * 2 + side]);
    }
}
