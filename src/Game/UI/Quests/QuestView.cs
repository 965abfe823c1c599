/*
 * Fills one task row from any of three sources: a quest, a tutorial mission or a weekly duel
 * reward. Each public SetData writes the texts and reward itself, then reduces its source to an
 * index, a value, a goal and two flags for the private Show. Show picks between the claim button,
 * the complete mark and the progress box. The index it puts on the button is what TaskPopup reads
 * back when the row is tapped.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Something to do: what it is, how far the player is with it, and what it pays. It stands on the layout piece "task".</summary>
public sealed class QuestView : UIViewBase
{
    // Bound by name from the layout piece.
    public RewardView? Reward;
    public UILabel? title, desc, progressDesc;
    public UIProgressBar? progress;
    public UIButton? openBtn;
    public Node? progressBox, completeBox;

    public void SetData(Quest quest)
    {
        var row = quest.quest;
        Reward?.SetData(row);
        title.SetText(K75Text.Get($"{row.TitleLocalIndex}", row.GoalAmount));
        // The arguments fill the text by position: a timed quest passes its start and end hours
        // first, so its goal comes third, not first.
        desc.SetText(row.QuestType == QuestKindType.TIME
            ? K75Text.Get($"{row.DescLocalIndex}", Models.mlEvent.HourHere(row.StartTime), Models.mlEvent.HourHere(row.EndTime), row.GoalAmount)
            : K75Text.Get($"{row.DescLocalIndex}", row.GoalAmount));
        Show(row.Index, quest.value, row.GoalAmount, quest.isAchievement, quest.questStatus == QuestStatus.Completed);
    }

    /// <summary>Of several goals it shows the first.</summary>
    public void SetData(TutorialMission mission)
    {
        var row = mission.data;
        Reward?.SetData(row.Reward_Type, row.Reward_Param1, row.Reward_Param2);
        title.SetText(K75Text.Get(row.TitleLocal));
        desc.SetText(K75Text.Get($"{row.DescLocal}", row.Mission_Param2_1));
        Show(row.Index, mission.progress[0], row.Mission_Param2_1, mission.isRewardable, mission.isComplete);
    }

    /// <summary>So many duels in a week.</summary>
    public void SetData(PvpAchieveReward reward)
    {
        var (row, isReached) = (reward.Row, reward.Progress == PvpAchieveProgress.Reached);
        Reward?.SetData(MailType.MSGTYPE_PROPERTY, (int)row.MoneyPropertyType, row.MoneyPropertyAmount);
        title.SetText(K75Text.Get("214210", row.AchieveCount));
        desc.SetText(K75Text.Get(isReached ? "121030" : "121029"));
        Show(row.Index, Duels.GameCount, row.AchieveCount, isReached, reward.Progress == PvpAchieveProgress.Received);
    }

    void Show(int index, int value, int goal, bool isReward, bool isComplete)
    {
        dataIndex = index;
        if (openBtn != null) openBtn.Id = index;
        // A claimable or finished task fills the bar whatever its count says. With value 0, goal
        // 10 and isComplete set, the bar gets 10 of 10, while the label below still gets 0 and 10.
        progress.SetValue(isReward || isComplete ? goal : value, goal);
        progressDesc.SetText(K75Text.Get("212008", value, goal));
        openBtn.Show(isReward);
        completeBox.Show(isComplete);
        progressBox.Show(!isReward && !isComplete);
    }
}
