namespace Hourgate.Content;

/// <summary>Notes by name, counted in half steps with 69 for A4, which is 440 Hz.</summary>
static class Pitch
{
    const string Steps = "C D EF G A B";

    public static float Hertz(float note) => 440 * MathF.Pow(2, (note - 69) / 12);

    /// <summary>"A4", "C#5", "Bb3".</summary>
    public static bool TryNote(string word, out int note)
    {
        note = 0;
        if (word.Length < 2 || !char.IsAsciiDigit(word[^1]) || !TryStep(word[..^1], out var step)) return false;
        note = step + 12 * (word[^1] - '0' + 1);
        return true;
    }

    /// <summary>A name without its octave, as 0 for C to 11 for B; "Cb" is -1.</summary>
    public static bool TryStep(string name, out int step)
    {
        step = name.Length == 0 || name[0] == ' ' ? -1 : Steps.IndexOf(name[0]);
        if (step < 0 || name.Length > 2) return false;
        if (name.Length == 2 && name[1] is not ('#' or 'b')) return false;
        if (name.Length == 2) step += name[1] == '#' ? 1 : -1;
        return true;
    }
}
