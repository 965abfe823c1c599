using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A line about the knights of a grade. It stands on the layout piece "line".</summary>
public sealed class GradeLine : UIViewBase
{
    // Bound by name from the layout piece.
    public UILabel? Label, Value;

    /// <param name="place">Among such lines: the first is about the second grade, since the first counts for nothing.</param>
    public void SetData(int place, Func<knightgradeType, int> value)
    {
        var grade = (knightgradeType)((int)knightgradeType.Advanced + place);
        Label.SetText(GeneralUtils.CharGradeText(grade));
        Value.SetNumber(value(grade));
    }
}
