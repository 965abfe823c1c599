using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>"Dm", "G7", "Csus4", "F/A": a root, the tones above it, and what the bass plays.</summary>
sealed record Chord(int Root, int Bass, int[] Tones)
{
    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["5"] = [0, 7], ["6"] = [0, 4, 7, 9], ["m6"] = [0, 3, 7, 9],
        ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11], ["sus2"] = [0, 2, 7], ["sus4"] = [0, 5, 7],
        ["add9"] = [0, 2, 4, 7], ["madd9"] = [0, 2, 3, 7], ["dim"] = [0, 3, 6],
    };

    public static Chord Parse(string word)
    {
        var slash = word.IndexOf('/');
        var name = slash < 0 ? word : word[..slash];
        var kind = name.Length > 1 && name[1] is '#' or 'b' ? 2 : 1;
        if (name == "" || !Pitch.TryStep(name[..kind], out var root) || !Kinds.TryGetValue(name[kind..], out var tones)
            || !Pitch.TryStep(slash < 0 ? name[..kind] : word[(slash + 1)..], out var bass))
            throw new MistakeException($"expected a chord such as C, Dm, G7 or F/A, not \"{word}\"; kinds: {string.Join(" ", Kinds.Keys)}");
        return new(root, bass, tones);
    }

    /// <summary>
    /// The chord's tones counted upwards from a lowest note, 1 being the first. So each chord lies close to the one
    /// before, as a player's hand would choose.
    /// </summary>
    public int Tone(int number, int from)
    {
        for (var note = from; ; note++)
            if (Tones.Contains((note - Root + 120) % 12) && --number == 0) return note;
    }

    public static int Above(int from, int step) => from + (step - from % 12 + 24) % 12;
}
