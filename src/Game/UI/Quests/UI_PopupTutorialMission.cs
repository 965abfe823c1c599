using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The first tasks of a newcomer, and those that follow: each leads to another room of the game.</summary>
public sealed class UI_PopupTutorialMission : TaskPopup
{
    static K75TutorialMissionModel Model => K75ModelManager.Instant.mlTutorialMission;

    protected override int Count(int tab) => ListOf(tab).Count;
    protected override bool HasReward(int tab) => tab == 0 ? Model.IsNewBasicTutorialMission() : Model.IsNewDeepTutorialMission();
    protected override void ShowRow(QuestView row, int tab, int index) => row.SetData(ListOf(tab)[index]);
    protected override void RequestReward(int tableIndex) => Model.RequestTutorialMissionReward(tableIndex);

    protected override void OnEnableUI()
    {
        Events.Add(Model.onTutorialMissionAchievement, _ => OnUpdate());
        Events.Add(Model.onRewardTutorialMission, mission => OnReward()?.SetData(mission.data.Reward_Type, mission.data.Reward_Param1, mission.data.Reward_Param2));
        Events.Add(Model.onError, (_, reason) => OnError(reason));
        base.OnEnableUI();
        Model.RequestTutorialMissionList();
    }

    static List<TutorialMission> ListOf(int tab) => tab == 0 ? Model.BasicMissions : Model.DeepMissions;
}
