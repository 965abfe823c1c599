using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A step of the collecting event: whom it asks for, how often they have come, and what it pays. It stands on the layout piece "collect-step".</summary>
public sealed class CollectCharacterView : UIViewBase
{
    // Bound by name from the layout piece.
    public UILabel? step, desc, progress;
    public KnightView[] characters = [];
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
        ReadOnlySpan<(int Knight, int Goal)> wanted = [(row.Mission_Param1_1, row.Mission_Param2_1), (row.Mission_Param1_2, row.Mission_Param2_2), (row.Mission_Param1_3, row.Mission_Param2_3)];
        for (var i = 0; i < characters.Length; i++) ShowKnight(characters[i], wanted[i].Knight, mission.progress[i], wanted[i].Goal);
        if (openBtn != null) openBtn.Id = row.Index;
        openBtn.Show(isRewardable);
        completeBox.Show(mission.isComplete);
        progress.Show(!isRewardable && !mission.isComplete);
        progress.SetText(K75Text.Get(row.Mission_Order > currentStep ? "410106" : "410105"));
        alpha.Show(row.Mission_Order > currentStep);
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
