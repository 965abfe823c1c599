using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The first tasks of a newcomer, and those that follow: each leads to another room of the game. On a page of its own the
/// event in which knights are collected.
/// </summary>
public sealed class UI_PopupTutorialMission : TaskPopup
{
    const int Collect = 2;

    // Bound by name from the layout.
    public Node? Guests;
    public CollectCharacterView[] steps = [];

    static K75EventCollectCharacterModel Event => Models.mlCollectEvent;
    static K75TutorialMissionModel Model => Models.mlTutorialMission;

    protected override int Count(int tab) => ListOf(tab).Count;
    protected override bool HasReward(int tab) => tab == 0 ? Model.IsNewBasicTutorialMission() : tab == Collect ? Event.HasReward : Model.IsNewDeepTutorialMission();
    protected override void ShowRow(QuestView row, int tab, int index) => row.SetData(ListOf(tab)[index]);
    protected override void RequestReward(int tableIndex) => Model.RequestTutorialMissionReward(tableIndex);

    protected override void OnEnableUI()
    {
        Events.Add(Model.onTutorialMissionAchievement, _ =>
        {
            OnUpdate();
            ShowGuests();
        });
        Events.Add(Model.onRewardTutorialMission, mission => OnReward()?.SetData(mission.data.Reward_Type, mission.data.Reward_Param1, mission.data.Reward_Param2));
        Events.Add(Model.onError, (_, reason) => PacketResults.Toast(reason));
        base.OnEnableUI();
        Model.RequestTutorialMissionList();
    }

    protected override void OnTab(int tab)
    {
        List.Show(tab != Collect);
        Guests.Show(tab == Collect);
        ShowGuests();
    }

    void ShowGuests()
    {
        for (var i = 0; i < steps.Length; i++)
        {
            steps[i].Show(i < Event.Steps.Count);
            if (i < Event.Steps.Count) steps[i].SetData(Event.Steps[i], Event.CurrentStep, Event.IsRewardable(Event.Steps[i]));
        }
    }

    static List<TutorialMission> ListOf(int tab) => tab == 0 ? Model.BasicMissions : Model.DeepMissions;
}
