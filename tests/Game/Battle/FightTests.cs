using Hourgate.Dev;
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>Whole battles on the stage, told as a list of what happened.</summary>
public sealed class FightTests
{
    /// <summary>What a screen draws by chance, and whether anybody looks, changes nothing of a battle.</summary>
    [Fact]
    public void TheSameSeedGivesTheSameBattle()
    {
        var first = Fight(seed: 7);
        Assert.Contains(first, line => line.Contains("fell"));
        Assert.Equal(first, Fight(seed: 7, (host, _) => host.Random.Next()));
        Assert.NotEqual(first, Fight(seed: 8));
    }

    [Fact]
    public void APauseChangesNothing()
    {
        var frame = 0;
        Assert.Equal(Fight(seed: 7), Fight(seed: 7, (host, events) =>
        {
            if (++frame % 5 != 0) return;
            var before = events.Count;
            Journey.PauseGame();
            host.Run(0.3f);
            Assert.Equal(before, events.Count);
            Journey.ResumeGame();
        }));
    }

    /// <summary>Who turns to an enemy and back within a blink, or is somewhere else all at once, looks broken.</summary>
    [Fact]
    public void NobodyTurnsForAMomentOrLeaps()
    {
        var (known, frame, seen) = (new Dictionary<K75Character, (float X, bool Right, int Turned, bool Thrown)>(), 0, 0);
        Fight(seed: 7, (_, _) =>
        {
            frame++;
            var group = MBattleScene.Instant!.Group;
            foreach (var fighter in (IEnumerable<K75Character>)[.. group.MyGroupAttr.PoolCharacters, .. group.EnemyGroupAttr.PoolCharacters])
            {
                var (x, right, turned, thrown) = (fighter.GetPosition().X, fighter.isLeftToRight(), frame, fighter.FSM.State == K75EntityState.Knockback);
                if (fighter.isDie() || fighter.FSM.State is K75EntityState.None or K75EntityState.Spawn) known.Remove(fighter);
                else if (known.TryGetValue(fighter, out var was))
                {
                    // The last step of a knock-back is seen when what follows has begun.
                    Assert.InRange(Math.Abs(x - was.X), 0, thrown || was.Thrown ? 30 : 10);
                    if (right == was.Right) turned = was.Turned;
                    else Assert.True(frame - was.Turned > 10, $"{fighter.CharAttr.charData.prefabName} turned in {fighter.FSM.State}");
                    known[fighter] = (x, right, turned, thrown);
                    seen++;
                }
                else known[fighter] = (x, right, -100, thrown);
            }
        });
        Assert.True(seen > 5000);
    }

    /// <summary>Half a minute of battle on a stage.</summary>
    static List<string> Fight(int seed, Action<Host, List<string>>? between = null)
    {
        using var host = new Host();
        host.LoadGame(BuiltGame.Content);
        SampleParty.Fill(stage: 12, level: 12);
        K75EntityManager.Instant.Chance = new(seed);
        var (events, hub) = (new List<string>(), K75UIActionManager.Instant);
        hub.spawn_action.Add(entity => events.Add($"{Name(entity)} came"));
        hub.die_action.Add(entity => events.Add($"{Name(entity)} fell at {entity.GetPosition().X:0}"));
        hub.damage_action_event.Add(blow => events.Add($"{Name(blow.Source)} struck {Name(blow.Target)} for {blow.Damage.ToDouble():0.##}"));
        host.Layouts.Find("GUI/Scene/MainBattleScene.prefab")!.Build(host.SceneRoot);
        for (var i = 0; i < 1500; i++)
        {
            host.Step();
            between?.Invoke(host, events);
        }
        return events;

        static string Name(K75Entity entity) => ((K75Character)entity).CharAttr.charData.prefabName;
    }
}
