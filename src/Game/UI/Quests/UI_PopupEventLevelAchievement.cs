using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What the hero's levels pay, once each: a road with a reward at every milestone, and several at its end.</summary>
public sealed class UI_PopupEventLevelAchievement : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? currentLevel, nextStage, endLevel;
    public UIProgressBar? progressAchievement;
    public LevelAchievementView[] steps = [], ends = [];
    public UIButton? rewardButton;

    static K75QuestModel Model => Models.mlQuest;

    protected override void OnEnableUI()
    {
        Events.Busy<rq_quest_reward>(rewardButton);
        Events.Add(Model.onUpdateLevelupQuestList, (_, _) => UpdateQuest());
        Events.Add(Model.onRewardQuest, OnRewardQuest);
        UpdateQuest();
        Model.RequestQuestList(QuestKindType.LEVELUP);
    }

    void UpdateQuest()
    {
        var quests = Model.LevelupQuests;
        currentLevel.SetText(K75Text.Get("410202", Journey.HeroLevel));
        nextStage.SetText(Journey.NextLevelStage is { } stage ? K75Text.Get("175003", stage) : "");
        LevelAchievementView[] views = [.. steps, .. ends];
        for (var i = 0; i < views.Length; i++)
        {
            views[i].Show(i < quests.Count);
            if (i < quests.Count) views[i].SetData(quests[i]);
        }
        if (quests.Count > 0) endLevel.SetText(K75Text.Get("410203", quests[^1].quest.GoalAmount));
        progressAchievement.SetValue(Way(Journey.HeroLevel, quests));
        rewardButton.SetEnabled(Model.IsNewLevelupQuest());
    }

    /// <summary>How much of the road lies behind the hero. The milestones stand in the middle of their steps.</summary>
    float Way(int level, List<Quest> quests)
    {
        var (from, before) = (1, 0f);
        for (var i = 0; i < quests.Count && i <= steps.Length; i++)
        {
            var (to, at) = (quests[i].quest.GoalAmount, i < steps.Length ? (i + 0.5f) / steps.Length : 1);
            if (level < to) return before + (at - before) * (level - from) / (to - from);
            (from, before) = (to, at);
        }
        return before;
    }

    /// <summary>One press fetches one reward.</summary>
    void OnClickReward()
    {
        if (Model.LevelupQuests.Find(quest => quest.isAchievement) is { } quest) Model.RequestQuestReward(quest.quest.Index);
    }

    static void OnRewardQuest(Quest quest) =>
        Popups.RequestOpenPopUpUI<UI_PopupObtainItem>(UI_TYPE.UI_OBTAIN_ITEM_POPUP)?.SetData(quest.quest, isLevelupEvent: true);
}

/// <summary>A reward for a level of the hero, and whether he has it.</summary>
public sealed class LevelAchievementView : UIViewBase
{
    // Bound by name from the layout.
    public UILabel? levelText;
    public RewardView? Reward;
    public UISprite? point;
    public Node? achieveRewardFrameIcon, completeIcon;

    public void SetData(Quest quest)
    {
        levelText.SetText(K75Text.Get("410203", quest.quest.GoalAmount));
        Reward?.SetData(quest.quest);
        point.SetSprite(quest.questStatus >= QuestStatus.Reward ? "star" : "star-empty");
        achieveRewardFrameIcon.Show(quest.isAchievement);
        completeIcon.Show(quest.questStatus == QuestStatus.Completed);
    }
}
