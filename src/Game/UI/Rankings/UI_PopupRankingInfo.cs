namespace Hourgate.Game;

/// <summary>What a knight of each grade is worth in the ranking.</summary>
public sealed class UI_PopupRankingInfo : UI_PopupBase
{
    // Bound from the layout.
    public GradeLine[] gradeLabels = [];

    protected override void OnEnableUI()
    {
        for (var i = 0; i < gradeLabels.Length; i++) gradeLabels[i].SetData(i, K75PAM.Instant.PromoPoint);
    }
}
