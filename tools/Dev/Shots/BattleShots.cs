using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class BattleShots
{
    [Shot("battle", After = 6, Frames = 6, Every = 1.5f, Width = 720, Height = 630)]
    static void Battle(Host host)
    {
        SampleParty.Fill(stage: 12, level: 12);
        Open(host);
    }

    /// <summary>Whose weapons burn, sparkle and leave trails.</summary>
    [Shot("battle-great", After = 5, Frames = 8, Every = 0.3f, Width = 720, Height = 630)]
    static void GreatKnights(Host host)
    {
        SampleParty.Fill(stage: 12, level: 12, 52, 17, 24, 26, 51);
        Open(host);
    }

    /// <summary>The first great boss, from his first blows to his fall.</summary>
    [Shot("battle-boss", Frames = 12, Every = 0.15f, Width = 720, Height = 630)]
    static void Boss(Host host)
    {
        SampleParty.Fill(stage: 50, level: 50);
        Open(host);
        host.Run(5);
        var boss = MBattleScene.Instant!.Group.EnemyGroupAttr.ActiveCharacters.First(enemy => enemy.CharAttr.monsterGrade == StageMonsterGrade.BOSS);
        MBattleScene.Instant.After(0.4f, () => boss.ActionDamageOfTime(boss.CharAttr.currHp));
    }

    /// <summary>One battle that goes through all sceneries.</summary>
    [Shot("battle-sceneries", After = 6.5f, Frames = 17, Every = 2, Width = 720, Height = 630)]
    static void Sceneries(Host host)
    {
        Battle(host);
        host.SceneRoot.Add<Tour>();
    }

    /// <summary>Each side's gate whole, struck, falling and in ruins, then whole again.</summary>
    [Shot("battle-gates", After = 0.9f, Frames = 10, Every = 0.25f, Width = 720, Height = 630)]
    static void Gates(Host host)
    {
        Battle(host);
        host.SceneRoot.Add<Siege>();
    }

    /// <summary>Gates from blow to blow: what one sees of each.</summary>
    [Shot("battle-blows", After = 5, Frames = 8, Every = 0.08f, Width = 720, Height = 630)]
    static void Blows(Host host) => Battle(host);

    /// <summary>In the middle of the screen, where pictures are cut out.</summary>
    internal static void Open(Host host) => host.Layouts.Find("GUI/Scene/MainBattleScene.prefab")!.Build(host.SceneRoot).Position = new(0, -405);

    /// <summary>Each kind of missile on its way, from above to below, and what it leaves where it strikes.</summary>
    [Shot("battle-missiles", After = 0.04f, Frames = 10, Every = 0.08f, Width = 360, Height = 1280)]
    static void Missiles(Host host) => MissileRange.Open(host);

    /// <summary>A new scenery every two seconds.</summary>
    sealed class Tour : Component
    {
        string[] sceneries = [];

        protected override void OnStarted() => sceneries = ArtShots.SceneryNames(Host);

        protected override void OnFrame() => MBattleScene.Instant!.Backdrop!.Scenery = sceneries[(int)(Host.Clock.Time / 2) % sceneries.Length];
    }

    /// <summary>Strikes a gate every quarter of a second, first the enemy's.</summary>
    sealed class Siege : Component
    {
        int blows;
        bool isSecond;

        protected override void OnFrame()
        {
            var scene = MBattleScene.Instant!;
            if (scene is { SceneState: MBSceneState.Battle, Group: var group })
            {
                var gate = (isSecond ? group.MyGroupAttr : group.EnemyGroupAttr).TimeStone!;
                if (Host.Clock.Time > 0.92 + blows * 0.25)
                {
                    blows++;
                    gate.ActionDamage(null, null, BigDecimal.ZERO);
                }
            }
            else if (scene.SceneState == MBSceneState.BattleIn && blows == 3) isSecond = true;
            scene.objRoot!.MoveTo(isSecond ? 0 : -630, 0);
        }
    }
}
