/*
 * Tests the cut-ins that SkillEventManager lays over a battle, and the motion of their single
 * pictures. CutInTests builds a layer for a place, sends it events through OnEvent, lets the host
 * run and reads the visible sprites; it changes table rows and the drawn number to force a case.
 * NoticeMotionTests needs no host and asks a picture for its pose at a given time.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.SkillEventManager.EventType;
using EventType = Hourgate.Game.SkillEventManager.EventType;

namespace Hourgate.Tests.Game;

public class CutInTests : GameTest
{
    /// <summary>
    /// A cut-in comes when the draw is below its probability, so with 1 drawn each row of 2 or more
    /// comes.
    /// </summary>
    readonly FixedChance chance = new() { Draw = 1 };
    readonly BS_BASE_CHARACTER knight;
    readonly BS_BASE_SPECIAL_SKILL extra;

    public CutInTests()
    {
        K75EntityManager.Instant.Chance = chance;
        knight = CCharacter_Manager.Instance.GetInfoList().First(row => row is { Type: CharacterType.UNIT, NoticeDirectionSkillIndex: > 0 });
        // The extra skill must use another row than the knight, or a test couldn't tell their
        // figures apart or change one without the other.
        extra = CSpecialSkill_Manager.Instance.GetInfoList().First(skill => skill.NoticeDirectionIndex > 0 && skill.NoticeDirectionIndex != knight.NoticeDirectionSkillIndex);
    }

    [Theory]
    [InlineData(1, 1, false)]
    [InlineData(50, 49, true)]
    [InlineData(50, 50, false)]
    [InlineData(99, 98, true)]
    public void ComesByChance(int probability, int draw, bool comes)
    {
        // Exactly as many draws of a hundred succeed as the probability says: with 50, a draw of
        // 49 comes and 50 doesn't.
        RowOf(Skill).Probability = probability;
        chance.Draw = draw;
        Assert.Equal(comes, Put("Stage").OnEvent(Skill, knight._BaseCharIndex));
    }

    [Fact]
    public void OneWaitsForTheOther()
    {
        var layer = Put("Stage");
        Assert.True(layer.OnEvent(Skill, knight._BaseCharIndex));
        host.Run(RowOf(Skill).DirectionPlayTime - 0.1f);
        // A tenth of a second before the end the layer is still taken; a tenth after it, it is
        // empty and takes the next.
        Assert.False(layer.OnEvent(Spawn, knight._BaseCharIndex));
        host.Run(0.2f);
        Assert.Empty(Seen(layer));
        Assert.True(layer.OnEvent(Spawn, knight._BaseCharIndex));
    }

    [Fact]
    public void AnExtraSkillCutsOffWhatPlays()
    {
        var layer = Put("Stage");
        layer.OnEvent(Skill, knight._BaseCharIndex);
        host.Run(0.5f);
        // Kept before the second event, to show that the knight's figure had really been there to
        // cut off.
        var first = Seen(layer);
        Assert.True(layer.OnEvent(ExSpecialSkill, extra.Index));
        host.Run(0.5f);
        Assert.Contains(Figure(ExSpecialSkill), Seen(layer));
        Assert.DoesNotContain(Figure(Skill), Seen(layer));
        Assert.Contains(Figure(Skill), first);

        // The others wait for its end, not for that of the first.
        host.Run(RowOf(ExSpecialSkill).DirectionPlayTime - 0.6f);
        // Half a second had passed already, so this is 0.1 s before the end of the extra skill's
        // own cut-in.
        Assert.False(layer.OnEvent(Skill, knight._BaseCharIndex));
    }

    [Fact]
    public void WhatABossThreatensWithWaitsForNobodyElse()
    {
        var layer = Put("Tower");
        Assert.True(layer.OnEvent(SpecialSkill, extra.Index));
        // The boss has a turn of his own: he comes while the god's cut-in plays, but not while his
        // own does.
        Assert.True(layer.OnEvent(BossSkill, extra.Index));
        Assert.False(layer.OnEvent(BossSkill, extra.Index));
        Assert.False(layer.OnEvent(Skill, knight._BaseCharIndex)); // knights wait for the player's god

        // The stage's battle may have been paused before the tower was entered.
        Journey.PauseGame();
        host.Run(RowOf(SpecialSkill).DirectionPlayTime + 0.1f);
        // The god's cut-in must have run out although the game is paused, so the tower can't
        // depend on the stage's clock.
        Assert.True(layer.OnEvent(SpecialSkill, extra.Index));
    }

    [Fact]
    public void ThePreviewShowsWhateverIsAsked()
    {
        var layer = Put("Preview");
        RowOf(Skill).Probability = 0;
        Assert.True(layer.OnEvent(Skill, knight._BaseCharIndex));
        host.Run(0.5f);
        // Neither a probability of 0 nor the cut-in that still plays holds the preview back.
        Assert.True(layer.OnEvent(Skill, knight._BaseCharIndex));
    }

    /// <summary>Some rows name a layout that plays by itself. On a wide field it is larger, and lower except in the tower.</summary>
    [Theory]
    [InlineData("Stage", "900x630", -126)]
    [InlineData("Tower", "1800x720", 0)]
    public void ALayoutCanCutIn(string place, string size, float height)
    {
        host.Layouts.Register("figures/Parade.prefab", "sprite Parade coin");
        var row = RowOf(Skill);
        (row.DirectionType, row.ResolutionType, row.Pictures[0].ImageName) = (1, 1, "Parade");
        var layer = Put(place, size);
        layer.OnEvent(Skill, knight._BaseCharIndex);
        var shown = host.Find("Parade")!;
        // The tower's field is twice as wide as the stage's, yet both get 1.25, so the scale
        // doesn't simply follow the width.
        Assert.Equal(1.25f, shown.Parent!.Scale.X);
        // The position is counted in the scaled parent, so it is multiplied back: -100.8 there is
        // -126 on the field.
        Assert.Equal(height, shown.Position.Y * shown.Parent.Scale.Y, 0.01f);
        host.Run(row.DirectionPlayTime + 0.1f);
        Assert.False(shown.Exists());
    }

    /// <summary>Places grow with the field in both directions, pictures only with its width, whatever side they grow from.</summary>
    [Theory]
    [InlineData(DirectionEffectType.None)]
    [InlineData(DirectionEffectType.ScaleTop)]
    [InlineData(DirectionEffectType.ScaleRight)]
    public void PicturesLieByTheirLowerLeftCorner(DirectionEffectType grows)
    {
        RowOf(Skill).Pictures[0] = new() { ImagePath = 1, ImageName = "coin", ImageAppearX = 100, ImageAppearY = 200, ImageAppearTime = 1, ImageLeaveType = (int)grows };
        // One and a half times the usual width of 720 and twice the height of 630, so a mix-up of
        // the two factors shows.
        var layer = Put("Stage", "1080x1260");
        layer.OnEvent(Skill, knight._BaseCharIndex);
        var coin = layer.Node.GetAllBelow<UISprite>().First(sprite => sprite.SpriteName == "coin");
        var seen = coin.Node.PlacementIn(layer.Node).Bounds(coin.Area);
        // Measured from the middle of the field: its left edge is at -540, and 100 times 1.5 is
        // 150. Below, 200 times 2 makes 400.
        Assert.Equal(-540 + 150, seen.Left, 0.01f);
        Assert.Equal(-630 + 400, seen.Bottom, 0.01f);
        Assert.Equal(1.5f * coin.Sprite!.Width, seen.Width, 0.01f);
        // The height grows by 1.5 too, not by 2, so that the picture keeps its shape.
        Assert.Equal(1.5f * coin.Sprite!.Height, seen.Height, 0.01f);
    }

    /// <summary>Hidden in its midst, it doesn't go on when the battle is seen again.</summary>
    [Fact]
    public void HidingEndsIt()
    {
        var layer = Put("Stage");
        layer.OnEvent(Skill, knight._BaseCharIndex);
        host.Run(0.5f);
        layer.Node.SetActive(false);
        // Even an extra skill, which otherwise cuts off what plays, is refused while the layer is
        // hidden.
        Assert.False(layer.OnEvent(ExSpecialSkill, extra.Index));
        layer.Node.SetActive(true);
        host.Step();
        Assert.Empty(Seen(layer));
    }

    /// <summary>The gauge of extra skills fills faster by cut-ins, but only by those that are seen.</summary>
    [Fact]
    public void OnlyASeenCutInFillsTheGauge()
    {
        // The knight's number is read from his image name, so that he is in the party and can be
        // found among the fighters.
        SampleParty.Fill(stage: 12, level: 12, int.Parse(knight.ImageName!["knight-".Length..]));
        host.Layouts.Find("GUI/Scene/MainBattleScene.prefab")!.Build(host.SceneRoot);
        host.Run(1);
        var scene = MBattleScene.Instant!;
        var fighter = scene.Group.MyGroupAttr.ActiveCharacters.First(one => one.CharAttr.charData.tableIndex == knight._BaseCharIndex);
        var before = Journey.GetExSkillPoint();
        ((IBattlefield)scene).OnSkill(fighter);
        Assert.Equal(knight.ExSkillPoint + knight.ExSkillNoticeAddPoint, Journey.GetExSkillPoint() - before);
        ((IBattlefield)scene).OnSkill(fighter);
        // The first cut-in still plays, so the second skill brings its own points but no addition
        // for being seen.
        Assert.Equal(2 * knight.ExSkillPoint + knight.ExSkillNoticeAddPoint, Journey.GetExSkillPoint() - before);

        // In a dungeon it doesn't fill at all.
        Journey.MainBattleType = K75BattleType.DungeonBattle;
        ((IBattlefield)scene).OnSkill(fighter);
        Assert.Equal(2 * knight.ExSkillPoint + knight.ExSkillNoticeAddPoint, Journey.GetExSkillPoint() - before);
    }

    /// <summary>What the hero casts by himself would cover the road every few seconds.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnTheRoadAGodCutsInWhenThePlayerAsks(bool isAuto)
    {
        SampleParty.Fill(stage: 60, level: 12);
        var own = Characters.heroCharData.tableSpecialSkill.Select(static skill => skill!.NoticeDirectionIndex).ToArray();
        // Only the hero's own skills can cut in, and they surely do. Whatever is seen later must
        // come from him.
        foreach (var row in CNoticeDirection_Manager.Instance.GetInfoList()) row.Probability = own.Contains(row.Index) ? 100 : 0;
        host.Layouts.Find("GUI/Scene/MainBattleScene.prefab")!.Build(host.SceneRoot);
        host.Run(3);
        var (scene, cast) = (MBattleScene.Instant!, 0);
        Journey.ml_use_god_special_skill.Add((_, _) => cast++);
        Journey.IsAutoGodTrans = isAuto;
        // Without automatic casting nothing would be cast, and the loop below would not end.
        if (!isAuto) scene.Group.OnUIGodSpecialSkillCkick(0);
        while (cast == 0) host.Step();
        host.Run(0.5f);
        // The skill was cast in both cases, but a cut-in is seen only when the player asked for
        // it.
        Assert.Equal(isAuto, Seen(scene.CutIns!).Length == 0);
    }

    /// <summary>
    /// Each call builds a separate layer. The default size is the one at which places and pictures
    /// aren't scaled.
    /// </summary>
    SkillEventManager Put(string place, string size = "720x630") => Build($"node CutIns {size} +SkillEventManager place={place}").Get<SkillEventManager>()!;

    static string[] Seen(SkillEventManager layer) => [.. layer.Node.GetAllBelow<UISprite>().Select(sprite => sprite.SpriteName!)];

    /// <summary>
    /// Only Skill leads to the knight's row. Any other event gives that of the extra skill, even
    /// Spawn.
    /// </summary>
    NoticeDirection_Info RowOf(EventType of) =>
        CNoticeDirection_Manager.Instance.GetInfo(of == Skill ? knight.NoticeDirectionSkillIndex : extra.NoticeDirectionIndex)!;

    /// <summary>
    /// Takes the last picture whose name begins with cutin- and throws if the row has none.
    /// </summary>
    string Figure(EventType of) => RowOf(of).Pictures.Last(picture => picture.ImageName?.StartsWith("cutin-") == true).ImageName!;
}

public class NoticeMotionTests
{
    /// <summary>Comes at 0.3 s, is there at 0.5, drifts until 1.0 and has left at 1.2.</summary>
    [Theory]
    [InlineData(0.29f, null, 0)]
    [InlineData(0.3f, 0f, 0)]
    [InlineData(0.4f, 50f, 0.5f)]
    [InlineData(0.5f, 100f, 1)]
    [InlineData(0.75f, 110f, 1)]
    [InlineData(1.1f, 160f, 0.5f)]
    [InlineData(1.21f, null, 0)]
    public void PicturesComeHoldAndLeave(float time, float? x, float alpha)
    {
        var pose = Picture().PoseAt(time);
        // There is no pose before 0.3 s or after 1.2 s, which is null here and counts as an alpha
        // of 0 below.
        Assert.Equal(x, pose?.Place.X is { } place ? MathF.Round(place, 2) : null);
        Assert.Equal(alpha, pose?.Alpha ?? 0, 0.001f);
    }

    /// <summary>A shake of a width goes out and back four times, each time to another side.</summary>
    [Theory]
    [InlineData(0.0625f, 8, 4)]
    [InlineData(0.125f, 0, 0)]
    [InlineData(0.1875f, -8, -4)]
    [InlineData(0.3125f, -8, 4)]
    [InlineData(0.4375f, 8, -4)]
    public void ShakesAboutItsPlace(float after, float x, float y)
    {
        var picture = Picture();
        (picture.ImageDelayType, picture.ImageDelayTypeValueStart, picture.ImageDelayTypeValueEnd) = ((int)DirectionEffectType.Shake, 0, 8);
        // The middle phase starts at 0.5 s and lasts 0.5 s, so each of the four shakes takes 0.125
        // s and is farthest out after 0.0625 s.
        var pose = picture.PoseAt(0.5f + after)!.Value;
        // A shaking picture stays at 100 instead of drifting towards 120, and its offset is kept
        // apart from its place.
        Assert.Equal(100, pose.Place.X);
        Assert.Equal(x, pose.Shaken.X, 0.01f);
        Assert.Equal(y, pose.Shaken.Y, 0.01f);
    }

    /// <summary>Zooming one side leaves the other as it was before, and that zooms again with it.</summary>
    [Theory]
    [InlineData(0.4f, 0.5f, 1)]
    [InlineData(0.75f, 0.5f, 1.1f)]
    public void EachSideZoomsByItself(float time, float width, float height)
    {
        var picture = Picture();
        (picture.ImageAppearType, picture.ImageAppearTypeValueEnd) = ((int)DirectionEffectType.ZoomX, 1);
        (picture.ImageDelayType, picture.ImageDelayTypeValueStart, picture.ImageDelayTypeValueEnd) = ((int)DirectionEffectType.ZoomY, 1, 1.2f);
        var scale = picture.PoseAt(time)!.Value.Scale;
        // At 0.75 s the middle phase is half over. The height is halfway from 1 to 1.2, and the
        // width runs its zoom from 0 to 1 anew, so it is 0.5 again.
        Assert.Equal(width, scale.X, 0.001f);
        Assert.Equal(height, scale.Y, 0.001f);
    }

    /// <summary>
    /// Moves from 0 to 100 as it comes, on to 120 as it drifts and to 200 as it leaves. At 1.1 s it
    /// is halfway through leaving: 160, with half its alpha.
    /// </summary>
    static NoticePicture Picture() => new()
    {
        OverlapDelayTime = 0.3f, ImageAppearTime = 0.2f, ImageDelayTime = 0.5f, ImageLeaveTime = 0.2f,
        ImageDelayFrontX = 100, ImageDelayBackX = 120, ImageLeaveX = 200,
        ImageAppearFadeEndValue = 1, ImageDelayFadeStartValue = 1, ImageDelayFadeEndValue = 1, ImageLeaveFadeStartValue = 1,
    };
}
