using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The first tasks of a newcomer.</summary>
public sealed class K75TutorialMissionModel : K75Model
{
    /// <summary>The tasks have changed: whether a reward waits.</summary>
    public readonly Handlers<bool> onTutorialMissionAchievement = new();

    /// <summary>Whether all rewards have been taken.</summary>
    public bool IsCompleteTutorial { get; private set; }

    public void OnResponseTutorialMissionList(rs_mission_list answer) => NotYet(answer);
    public void OnResponseTutorialMissionUpdate(rs_mission_update answer) => NotYet(answer);
    public void OnResponseTutorialMissionReward(rs_collect_mission_reward answer) => NotYet(answer);
}
