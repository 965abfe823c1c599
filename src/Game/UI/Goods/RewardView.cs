using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Something that is given, and how much of it. It stands on the layout piece "reward".</summary>
public sealed class RewardView : UIViewBase
{
    /// <summary>Less than that is written out.</summary>
    const int ShortFrom = 10_000;

    // Bound by name from the layout piece.
    public UISprite? Icon;
    public UILabel? Count;
    public GradeManager? Stars; // where the layout gives it some

    /// <param name="what">The currency, the box, the item or the knight, by the kind.</param>
    public void SetData(MailType kind, int what, double amount) => SetData(GeneralUtils.RewardString(kind, what), amount, kind == MailType.MSGTYPE_PROPERTY);

    public void SetData(QuestData_Info quest) => SetData(new(Icon: quest.RewardIconPath ?? ""), quest.RewardAmount, quest.RewardType == QuestRewardType.CURRENCY);

    public void SetData(RewardText reward, double amount, bool isCurrency)
    {
        Icon.SetSprite(reward.Icon);
        Node.Get<UICharIconBGController>()?.SetImage(Math.Max(1, reward.Grade));
        Stars?.SetGrade_byGridTable(reward.Stars);
        Count.SetText(amount < ShortFrom ? $"{amount:n0}" : K75CommonUtil.GetUIDisplay1000Mark(amount, DamagePointType.Point1, needOnlyNaturalNum: true));
        if (Count != null) Count.Node.Parent.Show(amount != 1 || isCurrency);
    }
}
