using System.Runtime.CompilerServices;

namespace Hourgate.Content;

/// <summary>
/// Pieces that belong together, as people write them: what each does when worn, by kind, and what two, four and all of
/// them do. Names stand in content/texts/items.txt.
/// </summary>
sealed record ItemSet(string Name, Bonus[] Pieces, Bonus[] Together, [CallerFilePath] string File = "", [CallerLineNumber] int Line = 0)
{
    /// <summary>Of what one piece is worth.</summary>
    static readonly double[] Shares = [1, 1.5, 2.5];

    public int[] Effects => Array.ConvertAll(Together, bonus => bonus.Effect);

    public float[] Values(int grade) => [.. Together.Select((bonus, step) => bonus.Value(grade, bonus.IsTheSameInEveryGrade ? 1 : Shares[step]))];
}
