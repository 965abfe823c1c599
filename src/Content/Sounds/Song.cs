namespace Hourgate.Content;

/// <summary>Who plays: an instrument with its place in the room.</summary>
sealed class Player(Instrument instrument)
{
    public Instrument Instrument => instrument;
    public float Volume { get; set; } = 1;

    /// <summary>-1 for the left, 1 for the right.</summary>
    public float Pan { get; set; }

    /// <summary>How much of it goes into the room.</summary>
    public float Room { get; set; } = 0.3f;

    /// <summary>The lowest note for tones of a chord.</summary>
    public int From { get; set; } = 48;
}

/// <summary>A note in its place; times in beats from the start of the song.</summary>
readonly record struct Note(Player Player, int Pitch, float Start, float Length, float Force);

/// <summary>A piece of music as notes. It ends where it begins.</summary>
sealed class Song(string name)
{
    public string Name => name;
    public float Tempo { get; set; } = 90;
    public int Bar { get; set; } = 4;
    public float RoomSize { get; set; } = 0.7f;

    /// <summary>Decibels above or below the common loudness.</summary>
    public float Level { get; set; }

    public float Beats { get; set; }
    public List<Note> Notes { get; } = [];
}
