/*
 * Writes the sentence of odds for each altar and grade anew from the summon table, and reports a
 * text that differs from it in any character. Afterwards it reports summons whose chances don't
 * add up to 10000. Altars ties texts to grades, and Percent does the sums.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>Compares the odds that players read with those of the tables.</summary>
static class SummonChecks
{
    /// <summary>What the game says of each altar, from its best grade down.</summary>
    static readonly (SummonType Normal, SummonType Premium, int Best, int[] Texts)[] Altars =
    [
        (SummonType.Nomal_Char, SummonType.Premium_Char, 5, [1300603, 1300604, 1300605]),
        (SummonType.Nomal_Equipment, SummonType.Premium_Equipment, 6, [1300608, 1300609, 1300610, 1300611]),
        (SummonType.Nomal_Artifact, SummonType.Premium_Artifact, 6, [1300613, 1300614, 1300615, 1300616]),
    ];

    [Check("odds")]
    static IEnumerable<string> Odds(Host host)
    {
        foreach (var altar in Altars)
            foreach (var (below, text) in altar.Texts.Index())
            {
                // The position of a text gives its grade: for equipment, 6 down to 3. The
                // invariant culture keeps the decimal point on every machine.
                var odds = FormattableString.Invariant($"Premium {Percent(altar.Premium, altar.Best - below)}%, normal {Percent(altar.Normal, altar.Best - below)}%");
                if (host.Texts.Get($"{text}") != odds) yield return $"{Written.Text(text)}: expected \"{odds}\"";
            }
        var wrong = Written.Wrong<SummonData_Info>(row => [row.AppearPercentage.Sum() is not 10_000 and var sum ? $"the chances add up to {sum}, expected 10000" : null]);
        foreach (var line in wrong) yield return line;
    }

    static double Percent(SummonType kind, int grade)
    {
        var summon = CSummonData_Manager.Instance.GetInfoList().First(row => row.SummonType == kind);
        // A box counts only if both its ranks are this grade. Chances are in hundredths of a
        // percent: 250 gives 2.5.
        return summon.GachaIndex.Zip(summon.AppearPercentage).Where(box => GeneralUtils.GetRankFromGatchIndex(box.First) == (grade, grade)).Sum(box => box.Second) / 100.0;
    }
}
