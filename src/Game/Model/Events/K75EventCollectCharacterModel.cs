namespace Hourgate.Game;

/// <summary>The event in which knights are collected: three for each step, then the next three, and a last reward for all.</summary>
public sealed class K75EventCollectCharacterModel : K75Model
{
    public IReadOnlyList<TutorialMission> Steps => Models.mlTutorialMission.CollectMissions;

    /// <summary>The first whose reward the player hasn't had; past the last if there is none.</summary>
    public int CurrentStep => Steps.FirstOrDefault(static step => !step.isComplete)?.data.Mission_Order ?? Steps.Count + 1;

    public bool HasReward => Steps.Any(IsRewardable);

    /// <summary>Whether the reward of a step waits: who is ahead of it has to wait himself.</summary>
    public bool IsRewardable(TutorialMission step) => step.isRewardable && step.data.Mission_Order == CurrentStep;

    /// <summary>Its steps come with all other missions.</summary>
    public void RequestEventList() => Models.mlTutorialMission.RequestTutorialMissionList();
}
