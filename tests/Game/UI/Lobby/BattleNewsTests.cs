/*
 * Builds one part of the battle screen at a time and checks what it tells the player. A test calls
 * Open first, so that the part is there to hear the news, and then sends it a stage through GoTo,
 * a message through Announce, or an event of the ReferenceManager. Time passes by host.Run, and
 * the test compares texts, transparency and position. The constructor only fills the party and
 * opens no lobby.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>What the screen over the battle tells of bosses, leaps and closures.</summary>
public sealed class BattleNewsTests : GameTest
{
    public BattleNewsTests() => SampleParty.Fill(stage: 99, level: 99);

    /// <summary>Also on stages whose boss shares it with all others, which the table keeps elsewhere.</summary>
    [Fact]
    public void EveryHundredthBossTellsWhatItResists()
    {
        Open("Immunity");
        for (var stage = 50; stage <= K75PAM.Instant.MBMaxStageCount; stage += 50)
        {
            GoTo(stage);
            Models.mlMonster.AllocateStageIndex(stage);
            // Single throws unless the stage has exactly one buff, so each fiftieth stage has to
            // have one.
            var resisted = Models.mlMonster.StageBuffs.Single().Effect.SysType;
            // Pairs the text for what the boss resists with the text for what works against him.
            // The kinds of damage swap places, as with physical and magical, while the three
            // peoples share one text for all others. Any other buff gives two empty names.
            var (told, works) = resisted switch
            {
                SysEffectType.PHYSICAL_DAMAGE_RESIST => ("21100", "21101"),
                SysEffectType.MAGICAL_DAMAGE_RESIST => ("21101", "21100"),
                SysEffectType.MELEE_DAMAGE_RESIST => ("21102", "21103"),
                SysEffectType.RANGE_DAMAGE_RESIST => ("21103", "21102"),
                SysEffectType.HUMAN_DAMAGE_RESIST => ("20002", "immunity.others"),
                SysEffectType.VELISH_DAMAGE_RESIST => ("20003", "immunity.others"),
                SysEffectType.WEREWOLF_DAMAGE_RESIST => ("20004", "immunity.others"),
                _ => ("", ""),
            };
            // The loop also visits the stages between the hundreds. At 150 the remainder is 50, so
            // the buff must be no resistance and neither sentence may show.
            Assert.Equal(stage % 100 == 0, told != "");
            Assert.Equal(stage % 100 == 0, player.Sees(K75Text.Get("21601", K75Text.Get(told))));
            Assert.Equal(stage % 100 == 0, player.Sees(K75Text.Get("21600", K75Text.Get(works))));
        }
    }

    /// <summary>
    /// The panel opens unfolded, folds after ImmuneInfoOpenSec, and unfolds on a tap. Three rounds
    /// leave it unfolded, so the next tap folds it at once, without the wait.
    /// </summary>
    [Fact]
    public void ThePanelFoldsByItselfAndUnfoldsOnATap()
    {
        var panel = (BossImmunity)Open("Immunity");
        GoTo(100);
        // Text 21102 is what works against a boss who resists ranged damage, as the boss of stage
        // 100 does.
        var (title, more) = (K75Text.Get("21003"), K75Text.Get("21600", K75Text.Get("21102")));
        for (var taps = 0; taps < 3; taps++)
        {
            Assert.Equal((false, true), (player.Sees(title), player.Sees(more)));
            host.Run(K75PAM.Instant.ImmuneInfoOpenSec + 0.1f);
            Assert.Equal((true, false), (player.Sees(title), player.Sees(more)));
            Assert.True(panel.tapHint!.IsActive);
            player.Tap(title);
        }
        player.Tap(more);
        Assert.Equal((true, false), (player.Sees(title), player.Sees(more)));
        Assert.False(panel.tapHint!.IsActive); // he has understood
        GoTo(101);
        Assert.False(player.Sees(title));
    }

    [Fact]
    public void ADungeonTellsWhatItsBossesDo()
    {
        var panel = Open("Immunity").Node;
        var floor = CDungeonFloorData_Manager.Instance.GetInfoList().First(row => row is { DungeonInfoIndex: 2, FloorCount: 3 });
        // Gives the floor the last monster of stage 100 as its boss, so that the expected text is
        // known. This changes the row of the table itself, which the panel reads as well.
        floor.BossInfo[0].BossIndex = CStageInfo_Manager.Instance.GetInfo(100)!.stageMonsterInfo[^1].MonsterIndex;
        (Dungeons.PlayDungeonInfoIndex, Dungeons.PlayFloorCount) = (2, 3);
        Journey.MainBattleType = K75BattleType.DungeonBattle;
        GoTo(100);
        Assert.Equal([K75Text.Get("21205")], panel.GetAllBelow<UILabel>().Select(label => label.Text));
        // In a battle between players nothing of the dungeon's text may stay.
        Journey.MainBattleType = K75BattleType.PvPBattle;
        GoTo(100);
        Assert.Empty(panel.GetAllBelow<UILabel>());
    }

    /// <summary>
    /// Sixfold speed does not make the banner six times as brief: 2.6 / 1.04 is 2.5. A tenth of a
    /// second before the end it is still fading, and a tenth after it is gone.
    /// </summary>
    [Theory]
    [InlineData(GameSpeedType.X1, 2.6f)]
    [InlineData(GameSpeedType.X6, 1.04f)]
    public void TheFasterTheBattleTheBrieferTheBanner(GameSpeedType speed, float seconds)
    {
        if (speed == GameSpeedType.X6) Journey.ProcGameSpeed6X();
        var banner = ((SkipBanner)Open("SkipBanner")).Banner!.Get<UISprite>()!;
        var knight = SampleParty.Knight(24);
        knight.promotionLv = 5;
        ReferenceManager.Instant.SkipStage.Call(this, knight);
        Assert.True(player.Sees(K75Text.Get("100004", K75Text.Get(knight.table!.LocalNameIndex), 1)));
        host.Run(seconds - 0.1f);
        Assert.InRange(banner.Alpha, 0.01f, 0.5f);

        // Only the event is raised and the speed itself stays as it was, so the second banner
        // lasts as long as the first. It starts from alpha 0 and the zero position in the same
        // moment, before any frame has passed.
        ReferenceManager.Instant.GameSpeed5X.Call(this); // begins anew
        Assert.Equal((0, Vec3.Zero), (banner.Alpha, banner.Node.Position));
        Assert.True(player.Sees(K75Text.Get("170014")));
        host.Run(seconds - 0.1f);
        Assert.InRange(banner.Alpha, 0.01f, 0.5f);
        host.Run(0.2f);
        Assert.Equal(0, banner.Alpha);
    }

    [Fact]
    public void AClosureScrollsPastThreeTimes()
    {
        var ticker = (NoticeTicker)Open("Ticker");
        // A message of type 3 does not bring up the ticker, whatever its text.
        Announce(3, "410510");
        Assert.False(ticker.Node.IsActive);

        // Whatever the server writes is shown as it stands.
        Announce(1, "At {0}, {7} {\nor [b]so[-]");
        Assert.True(Journey.isMaintenanceMessage);
        // Only {0} is filled in, with the starting time. The unknown {7}, the single brace and the
        // markup stay, and the line break becomes a space.
        Assert.Equal($"At {GeneralUtils.GetLocalTimeToString(3600)}, {{7}} {{ or [b]so[-]", ticker.noticeLabel!.Text);
        Assert.True(Text().Left > 360);
        host.Run(14.9f);
        Assert.True(Text().Right < -220); // behind the bell

        // The next news wait for their turn, and then have two more.
        host.Run(5);
        Announce(2, "");
        Assert.StartsWith("At ", ticker.noticeLabel.Text);
        host.Run(11);
        Assert.Equal(K75Text.Get("410510"), ticker.noticeLabel.Text);
        // One pass takes about 15 seconds. The new text came in at about 30, after the second
        // pass, and 28 seconds more make 58.9, just before its own two passes end at about 60. At
        // 60.9 the ticker is gone.
        host.Run(28);
        Assert.True(ticker.Node.IsActive);
        host.Run(2);
        Assert.False(ticker.Node.IsActive);
        Announce(1, "");
        Assert.True(ticker.Node.IsActive);

        Box Text() => ticker.noticeLabel.Area.Offset(new(ticker.noticeLabel.Node.WorldPosition.X, 0));
    }

    /// <summary>
    /// Sends the message the way a reply of the server comes in. The times are in seconds, and the
    /// first of them fills {0}.
    /// </summary>
    static void Announce(sbyte type, string message) => NetworkEvent.Instance.Call(new rs_messagebox { type = type, message = message, starttime = 3600, endtime = 7200 });

    /// <summary>
    /// The stage is set before the event, since the event itself carries no number. The frame lets
    /// the panel follow.
    /// </summary>
    void GoTo(int stage)
    {
        Journey.PlayStage = stage;
        Journey.UpdatePlayStageEvent();
        host.Step();
    }

    /// <summary>
    /// Returns the game's own component on the root of the layout, which the tests cast to its
    /// type. Components of the engine can sit on the same node, so they are told apart by assembly,
    /// for which SkipBanner stands.
    /// </summary>
    Component Open(string name)
    {
        var part = host.Layouts.Find($"GUI/LobbyUI/Game/{name}.prefab")!.Build(host.SceneRoot);
        host.Step();
        return part.Components.First(component => component.GetType().Assembly == typeof(SkipBanner).Assembly);
    }
}
