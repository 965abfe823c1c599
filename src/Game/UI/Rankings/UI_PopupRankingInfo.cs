using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Explains something: what a knight of each grade is worth in the ranking, unless its opener chooses another page.</summary>
public sealed class UI_PopupRankingInfo : UI_PopupBase
{
    // Bound from the layout.
    public UILabel? titleLabel;
    public GradeLine[] gradeLabels = [];
    public Node? RankingInfo, PVPRankingInfo, SecretFileInfo;

    /// <param name="mode">0 for the ranking, 1 for duels, 2 for secret files.</param>
    public void SwitchMode(int mode)
    {
        RankingInfo.Show(mode == 0);
        PVPRankingInfo.Show(mode == 1);
        SecretFileInfo.Show(mode == 2);
        titleLabel.SetText(K75Text.Get(mode switch { 1 => "121001", 2 => "world.files", _ => "ranking.info" }));
    }

    protected override void OnEnableUI()
    {
        SwitchMode(0);
        for (var i = 0; i < gradeLabels.Length; i++) gradeLabels[i].SetData(i, K75PAM.Instant.PromoPoint);
    }
}
