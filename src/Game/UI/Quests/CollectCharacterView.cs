using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A step of the collecting event: whom it asks for, how often they have come, and what it pays. It stands on the layout piece "collect-step".</summary>
public sealed class CollectCharacterView : UIViewBase
{
    // Bound by name from the layout piece.
    public UILabel? step, desc, progress, rewardText;
    public KnightView[] characters = [], everybody = [];
    public RewardView? reward;
    public UIButton? openBtn;
    public Node? alpha, completeBox;

    public void SetData(TutorialMission mission, int currentStep, bool isRewardable)
    {
        var row = mission.data;
        dataIndex = row.Index;
        step.SetText(K75Text.Get(row.TitleLocal));
        desc.SetText(K75Text.Get($"{row.DescLocal}", row.Mission_Param2_1));
        reward?.SetData(row.Reward_Type, row.Reward_Param1, row.Reward_Param2);
        var wanted = WantedBy(row);
        for (var i = 0; i < characters.Length; i++) ShowKnight(characters[i], wanted[i].Knight, mission.progress[i], wanted[i].Goal);
        // The last step names nobody, and so has room to name its reward.
        var isLast = wanted[0].Knight == 0;
        ShowEverybody(isLast);
        rewardText.SetText(isLast ? GeneralUtils.RewardString(row.Reward_Type, row.Reward_Param1).Name : "");
        if (openBtn != null) openBtn.Id = row.Index;
        openBtn.Show(isRewardable);
        completeBox.Show(mission.isComplete);
        progress.Show(!isRewardable && !mission.isComplete);
        progress.SetText(K75Text.Get(row.Mission_Order > currentStep ? "410106" : "410105"));
        alpha.Show(row.Mission_Order > currentStep);
    }

    static (int Knight, int Goal)[] WantedBy(Mission_Info row) => [(row.Mission_Param1_1, row.Mission_Param2_1), (row.Mission_Param1_2, row.Mission_Param2_2), (row.Mission_Param1_3, row.Mission_Param2_3)];

    /// <summary>The last step pays for all who came in the others.</summary>
    void ShowEverybody(bool isLast)
    {
        var knights = isLast ? Models.mlCollectEvent.Steps.SelectMany(static step => WantedBy(step.data)).Select(static wanted => CCharacter_Manager.Instance.GetInfo(wanted.Knight)).OfType<BS_BASE_CHARACTER>().ToArray() : [];
        for (var i = 0; i < everybody.Length; i++)
        {
            everybody[i].Show(i < knights.Length);
            if (i < knights.Length) everybody[i].SetData(knights[i]);
        }
    }

    static void ShowKnight(KnightView view, int knight, int count, int goal)
    {
        var row = CCharacter_Manager.Instance.GetInfo(knight);
        view.Show(row != null);
        if (row == null) return;
        view.SetData(row);
        view.Count.SetText(K75Text.Get(count < goal ? "173209" : "173207", Math.Min(count, goal), goal));
        view.Count?.Node.Parent.Show();
    }
}
