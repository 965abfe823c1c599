using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>What holds in every arena.</summary>
static class ArenaRules
{
    /// <summary>A player reads their labels by his watch, however fast the battle goes.</summary>
    public static void SkillsRestByTheClock(Host host, ArenaScene scene, GodSkills skills)
    {
        while (scene.SceneState != ArenaState.Battle) host.Step();
        Assert.True(scene.OnUIGodSpecialSkillCkick(0));
        while (skills.GetRestSeconds(0) == 0) host.Step();
        var rest = skills.GetRestSeconds(0);
        host.Run(2);
        Assert.Equal(rest - 2, skills.GetRestSeconds(0), 0.01f);
        scene.GamePause(true);
        host.Run(2);
        Assert.Equal(rest - 2, skills.GetRestSeconds(0), 0.01f);
    }
}
