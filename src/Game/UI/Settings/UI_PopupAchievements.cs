using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>All achievements, and which of them the player has earned.</summary>
public sealed class UI_PopupAchievements : UI_PopupBase
{
    const float Faint = 0.4f;

    // Bound by name from the layout.
    public UIProgressBar? Bar;
    public UILabel? Count;
    public UIWidget[] Medals = [];

    protected override void OnEnableUI()
    {
        var earned = 0;
        foreach (var (medal, level) in Medals.Zip(SocialWrap.Levels))
        {
            var isEarned = SocialWrap.IsUnlocked(level);
            if (isEarned) earned++;
            medal.Node.GetBelow<UILabel>().SetNumber(level);
            medal.Node.Find("Earned").Show(isEarned);
            medal.SetAlpha(isEarned ? 1 : Faint);
        }
        Bar.SetValue(earned, Medals.Length);
        Count.SetText($"{earned} / {Medals.Length}");
    }
}
