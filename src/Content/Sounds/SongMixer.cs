using System.Collections.Concurrent;

namespace Hourgate.Content.Sounds;

/// <summary>
/// Plays a song into stereo samples that loop without a seam: what rings on at the end sounds on at the beginning,
/// and the room has heard the whole song once before.
/// </summary>
static class SongMixer
{
    // The instruments have nothing to say above 16 kHz, and it saves a quarter of the memory.
    public const int Rate = 32000;

    const float CommonLoudness = -22;

    public static float[] Mix(Song song)
    {
        var beat = 60 / song.Tempo;
        var frames = (int)(song.Beats * beat * Rate);
        float[] dry = new float[frames * 2], wet = new float[frames * 2];
        var rendered = new ConcurrentDictionary<(Instrument Instrument, int, float), float[]>();
        var synth = new Synth(Rate);
        Parallel.ForEach(song.Notes.Select(Kind).Distinct(), kind =>
            rendered[kind] = synth.Note(kind.Instrument, Pitch.Hertz(kind.Pitch), kind.Length * beat));

        // Instruments are brought to one loudness first, so that a player's volume says what one will hear.
        var gains = rendered.GroupBy(note => note.Key.Instrument).ToDictionary(notes => notes.Key, notes =>
            MathF.Pow(10, (CommonLoudness - notes.Average(note => Loudness.Of(note.Value, 1, Rate, 0.3f))) / 20));

        // Nobody plays like a clock.
        var random = new Random(1);
        foreach (var note in song.Notes)
        {
            var late = random.NextSingle() * 0.012f;
            var force = note.Force * (0.88f + 0.24f * random.NextSingle()) * note.Player.Volume * gains[note.Player.Instrument];
            Add(rendered[Kind(note)], (int)((note.Start * beat + late) * Rate), force, note.Player);
        }
        AddRoom();
        Loudness.Bring(dry, 2, Rate, song.Beats * beat, CommonLoudness + song.Level);
        return dry;

        static (Instrument Instrument, int Pitch, float Length) Kind(Note note) => (note.Player.Instrument, note.Pitch, note.Length);

        void Add(float[] samples, int start, float volume, Player player)
        {
            var angle = (player.Pan + 1) * MathF.PI / 4;
            float left = volume * MathF.Cos(angle), right = volume * MathF.Sin(angle);
            for (int i = 0, at = start % frames * 2; i < samples.Length; i++)
            {
                dry[at] += samples[i] * left;
                dry[at + 1] += samples[i] * right;
                wet[at] += samples[i] * left * player.Room;
                wet[at + 1] += samples[i] * right * player.Room;
                if ((at += 2) == dry.Length) at = 0;
            }
        }

        void AddRoom() => Parallel.For(0, 2, side =>
        {
            var room = new Room(Rate, song.RoomSize, side * 23);
            // The last seconds are enough to fill it.
            for (var i = Math.Max(0, frames - 8 * Rate); i < frames; i++) room.Next(wet[i * 2 + side]);
            for (var i = 0; i < frames; i++) dry[i * 2 + side] += room.Next(wet[i * 2 + side]);
        });
    }
}
