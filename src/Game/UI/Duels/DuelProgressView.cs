using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>How far the player is towards a reward for showing up. It stands on the layout piece "duel-progress".</summary>
public sealed class DuelProgressView : UIViewBase
{
    // Bound by name from the layout piece.
    public RewardView? Reward;
    public UILabel? Count;
    public UIProgressBar? Progress;

    /// <param name="reward">None hides it.</param>
    public void SetData(PvpAchieveReward? reward)
    {
        this.Show(reward != null);
        if (reward?.Row is not { } row) return;
        var fought = Duels.GameCount;
        Reward?.SetData(MailType.MSGTYPE_PROPERTY, (int)row.MoneyPropertyType, row.MoneyPropertyAmount);
        Count.SetText(K75Text.Get(fought < row.AchieveCount ? "duel.count" : "duel.due", fought, row.AchieveCount));
        Progress.SetValue(fought, row.AchieveCount);
    }
}
