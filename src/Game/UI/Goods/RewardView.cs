using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Something that is given, and how much of it. It stands on the layout piece "reward".</summary>
public sealed class RewardView : UIViewBase
{
    // Bound by name from the layout piece.
    public UISprite? Icon;
    public UILabel? Count;

    /// <param name="what">The currency, the box, the item or the knight, by the kind.</param>
    public void SetData(MailType kind, int what, double amount)
    {
        var reward = GeneralUtils.RewardString(kind, what);
        Icon.SetSprite(reward.Icon);
        Node.Get<UICharIconBGController>()?.SetImage(Math.Max(1, reward.Grade));
        Count.SetText(K75CommonUtil.GetUIDisplay1000Mark(amount, DamagePointType.Point1, needOnlyNaturalNum: true));
        if (Count != null) Count.Node.Parent.Show(amount != 1 || kind == MailType.MSGTYPE_PROPERTY);
    }
}
