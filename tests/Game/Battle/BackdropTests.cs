/*
 * Builds the main battle, enters six dungeons and a duel in turn, and checks that each has scenery
 * of its own that covers the view. LooksWhole does the measuring at three points of the road.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class BackdropTests : GameTest
{
    /// <summary>
    /// How far a shake may push the picture to the side and up, added to half the view.
    /// </summary>
    const float ShakenX = 6, ShakenY = 20;

    /// <summary>Duels and dungeons have worlds of their own, and none uncovers an edge at either gate, however much a blow shakes it.</summary>
    [Fact]
    public void EachPlaceHasAWorldThatFillsTheView()
    {
        SampleParty.Fill(stage: 12, level: 12);
        var scene = host.Layouts.Find("GUI/Scene/MainBattleScene.prefab")!.Build(host.SceneRoot).Get<MBattleScene>()!;
        host.Step();
        var seen = new HashSet<string> { scene.Backdrop!.Scenery };
        LooksWhole();
        foreach (var dungeon in Enumerable.Range(1, 6))
        {
            Dungeons.PlayDungeonInfoIndex = dungeon;
            scene.ChangeBattleType(K75BattleType.DungeonBattle);
            LooksWhole();
            // Add returns false for scenery seen before, so no two places may share one.
            Assert.True(seen.Add(scene.Backdrop.Scenery));
            scene.ReturnToStoryMode();
        }
        scene.ChangeBattleType(K75BattleType.PvPBattle);
        LooksWhole();
        Assert.True(seen.Add(scene.Backdrop.Scenery));

        void LooksWhole()
        {
            foreach (var way in (float[])[0, -200, -630])
            {
                scene.objRoot!.MoveTo(way, 0);
                // The backdrop is measured only after a step at the new place.
                host.Step();
                var layers = scene.Backdrop!.Node.GetAllBelow<UISprite>();
                Assert.Equal(4, layers.Count);
                foreach (var layer in layers)
                {
                    Assert.NotNull(layer.Sprite);
                    var middle = way + scene.Backdrop.Node.Position.X + layer.Node.Position.X;
                    // Half the view is 360, so a layer centred at 0 must be at least 732 wide, and
                    // one centred at -100 at least 932.
                    Assert.True(Math.Abs(middle) + 360 + ShakenX <= layer.Width / 2, $"{layer.SpriteName} ends at {middle} on the way to {way}");
                    Assert.True(layer.Height / 2 >= 315 + ShakenY);
                }
            }
        }
    }
}
