using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Something that is given, and how much of it. It stands on the layout piece "reward".</summary>
public sealed class RewardView : UIViewBase
{
    // Bound by name from the layout piece.
    public UISprite? Icon;
    public UILabel? Count;
    public GradeManager? Stars; // where the layout gives it some
    public Node? SoulStone; // on the face of the knight whose it is

    /// <param name="what">The currency, the box, the item or the knight, by the kind.</param>
    /// <param name="times">What an event has multiplied the amount with. Both parts of it show: "150 +150".</param>
    /// <param name="isWrittenOut">"1,160" in place of "1.16a".</param>
    public void SetData(MailType kind, int what, double amount, int times = 1, bool isWrittenOut = false) => SetData(GeneralUtils.RewardString(kind, what), amount, times, isWrittenOut);

    public void SetData(QuestData_Info quest) =>
        SetData(new(Icon: quest.RewardIconPath ?? "") { Currency = quest.RewardType == QuestRewardType.CURRENCY ? (CurrencyType)quest.RewardIndex : CurrencyType.NONE }, quest.RewardAmount);

    public void SetData(RewardText reward, double amount, int times = 1, bool isWrittenOut = false)
    {
        Icon.SetSprite(reward.Icon);
        Node.Get<UICharIconBGController>()?.SetImage(Math.Max(1, reward.Grade));
        Stars?.SetGrade_byGridTable(reward.Stars);
        SoulStone.Show(reward.IsSoulStone);
        var bonus = Math.Floor(amount * (times - 1) / times);
        Count.SetText(bonus > 0 ? $"{Write(amount - bonus)} +{Write(bonus)}" : Write(amount));
        // One of a kind needs no number, but a single coin does.
        if (Count != null) Count.Node.Parent.Show(amount != 1 || reward.IsSoulStone || reward.Currency != CurrencyType.NONE);

        string Write(double part) => isWrittenOut || reward.Currency == CurrencyType.NONE ? $"{part:n0}" : K75CommonUtil.GetCurrencyAmount(reward.Currency, part);
    }
}
