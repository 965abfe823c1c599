using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>
/// A frequency that may move: "440", "A4", "880>440". With an x in front it counts from the pitch of the note that
/// an instrument plays: "x2" is an octave above.
/// </summary>
readonly record struct Slide(float From, float To, bool Relative = false)
{
    public bool IsSet => From > 0;

    public float At(float part, float note)
    {
        var value = From == To ? From : From * MathF.Pow(To / From, Math.Clamp(part, 0, 1));
        return Relative ? value * note : value;
    }

    public static bool TryParse(string word, out Slide slide)
    {
        var relative = word.StartsWith('x');
        var ends = (relative ? word[1..] : word).Split('>');
        slide = default;
        if (ends.Length > 2 || !TryHertz(ends[0], out var from) || !TryHertz(ends[^1], out var to)) return false;
        slide = new(from, to, relative);
        return true;
    }

    static bool TryHertz(string word, out float hertz)
    {
        if (Pitch.TryNote(word, out var note)) hertz = Pitch.Hertz(note);
        else if (!Number.TryParse(word, out hertz)) return false;
        return hertz > 0;
    }
}
