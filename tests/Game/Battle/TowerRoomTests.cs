/*
 * Opens battle rooms in a test scene and checks two things: moving a pack's node carries its
 * monsters along, and opening a second room leaves only that room's characters with the entity
 * manager.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class TowerRoomTests : GameTest
{
    [Fact]
    public void TheMonstersOfAPackGoWithIt()
    {
        var test = new Node("Test", host.SceneRoot).Add<DGodSceneLevelTest>();
        Assert.False(test.Open("no-such-room"));
        Assert.True(test.Open("kennel"));
        host.Run(1);
        var monsters = DGodScene.Instant!.Monsters.ActiveCharacters.ToList();
        // Taken before the pack moves. Positions are compared by index further down, so both lists
        // must keep the same order.
        var before = monsters.ConvertAll(monster => monster.GetPosition().X);
        var pack = host.SceneRoot.GetAllBelow<DGodLevelAtomic>().First();
        pack.Node.Position += new Vec3(50, 0);
        host.Step();
        Assert.Equal(pack.wCharCount * pack.hCharCount, monsters.Where((monster, i) => monster.GetPosition().X == before[i] + 50).Count());
        Assert.Equal(14, monsters.Count);

        Assert.True(test.Open("throne-gold"));
        host.Run(1);
        Assert.Equal(DGodScene.Instant!.Monsters.ActiveCharacters.Count, K75EntityManager.Instant.Count(K75EntityType.Character)); // the others have gone
    }
}
