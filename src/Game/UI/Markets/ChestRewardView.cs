using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What a chest holds, or may hold. It stands on the layout piece "chest-reward".</summary>
public sealed class ChestRewardView : UIViewBase
{
    // Bound by name from the layout piece.
    public Node? Thing;
    public UILabel? Name, Count;

    public void SetData(RewardText reward, string count)
    {
        Thing?.Find<UISprite>("Icon").SetSprite(reward.Icon);
        Thing?.Get<UICharIconBGController>()?.SetImage(Math.Max(1, reward.Grade));
        Name.SetText(reward.Name);
        Count.SetText(count);
    }
}
