/*
 * Plays the lobby's battle controls like a player: a test taps or raises a game event, lets time
 * pass with host.Step (one frame) or host.Run (seconds), and then reads the nodes and labels. The
 * constructor brings up the lobby that the tests work in. What they change lies mostly in shared
 * places such as Journey, the preferences and K75ShopUtil, so a test sets its starting value there
 * before it measures. The helpers at the end search the scene anew on each call.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>The buttons along the lower edge of the battle: the god's skills, his stone, and the speed.</summary>
public sealed class BattleControlsTests : GameTest
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so this runs before each of them. The party
    /// is filled first, because the lobby opens upon it.
    /// </summary>
    public BattleControlsTests()
    {
        SampleParty.Fill(stage: 12, level: 12);
        SampleParty.OpenLobby(host);
        Journey.GodSkills.Reset();
        host.Run(2);
    }

    /// <summary>A god of level 1 has the first of his skills.</summary>
    [Fact]
    public void ASkillIsCastRestsAndComesBack()
    {
        // Collects the index of each skill that is really cast, so that a tap without effect
        // leaves no trace in it.
        List<int> used = [];
        Journey.ml_use_god_special_skill.Add((skill, _) => used.Add(skill));
        TapSkill(0);
        host.Run(1);
        Assert.Equal([0], used);
        Assert.False(Skill(0).Button!.IsEnabled);
        // One second of the rest is over, so between 1 and 19 seconds are left, and the 20 that
        // follow are enough to end it.
        Assert.InRange(int.Parse(Skill(0).Seconds!.Text), 1, 19);
        // A tap during the rest is lost and not saved for later: the list still holds a single
        // cast when the button is enabled again.
        TapSkill(0);
        host.Run(20);
        Assert.True(Skill(0).Button!.IsEnabled);
        Assert.Equal([0], used);

        // The second skill needs a god of level 2, and until then a tap only brings up the text
        // that names this level.
        TapSkill(1);
        Assert.True(player.Sees(K75Text.Get("221001", 2)));
        Characters.GodCharData!.godLv = 2;
        host.Step();
        TapSkill(1);
        host.Run(5);
        Assert.Equal([0, 1], used);
    }

    /// <summary>
    /// The skill is ready all along, so the first 30 seconds without a cast show that readiness
    /// alone is not enough. Once "Auto" is on, the same span has room for one cast and, after a
    /// rest of some twenty seconds, for a second.
    /// </summary>
    [Fact]
    public void TheHeroCastsByHimselfOnlyIfHeIsLeftToIt()
    {
        var used = 0;
        Journey.ml_use_god_special_skill.Add((_, _) => used++);
        host.Run(30);
        Assert.Equal(0, used);
        Assert.False(Journey.isCanAutoGodTransformation);
        player.Tap("Auto");
        Assert.True(Journey.isCanAutoGodTransformation);
        host.Run(30);
        Assert.InRange(used, 1, 2);
        player.Tap("Auto");
        Assert.False(Journey.IsAutoGodTrans);
    }

    /// <summary>
    /// The stone starts from a stored 0 and gets its maximum in two halves. The gauge must stand at
    /// exactly 1 for the frame after the second half, and 1.1 seconds later it has fallen back to a
    /// fifth at most.
    /// </summary>
    [Fact]
    public void AFullStoneShowsSoBeforeItBeginsAnew()
    {
        var gauge = Find<GodControls>().exSkillGaugeSprite!;
        host.Preferences.Set("ExSkillPoint", 0);
        Journey.SetExSkillPointAdd(K75PAM.Instant.ExSkillPointMax / 2);
        host.Step();
        Assert.InRange(gauge.FillAmount, 0.49f, 0.55f);
        Journey.SetExSkillPointAdd(K75PAM.Instant.ExSkillPointMax / 2);
        host.Step();
        Assert.Equal(1, gauge.FillAmount);
        host.Run(1.1f);
        Assert.InRange(gauge.FillAmount, 0, 0.2f);
    }

    /// <summary>The point that runs around the stone's ring passes over the button beside it.</summary>
    [Fact]
    public void TheGodsButtonIsAllHis()
    {
        host.Preferences.Set("ExSkillPoint", 0);
        // Three quarters bring the running point to the side where the god's button lies. The tap
        // lands 36 to the right of the button's middle and must still open the god's page.
        Journey.SetExSkillPointAdd(K75PAM.Instant.ExSkillPointMax * 3 / 4);
        host.Step();
        var place = host.SceneRoot.FindDeep("godBtn")!.WorldPosition;
        player.Tap(place.X + 36, place.Y);
        Assert.True(player.Sees("Marisel of the Tide"));
    }

    /// <summary>That is explained until a god has come once.</summary>
    [Fact]
    public void AFullStoneOfTheGodGlows()
    {
        var god = Find<GodControls>();
        Assert.Equal((false, false), Shown());
        Journey.GodStoneCore = 25;
        Assert.Equal(0.25f, Journey.GetGodStoneFillAmount());
        // The event lights the stone, not the amount: the core holds only 25 of 100 here.
        Journey.ml_god_core_full.Call(this);
        Assert.Equal((true, true), Shown());
        Journey.ProcGodTransformation();
        Assert.Equal((false, false), Shown());
        Journey.ml_god_core_full.Call(this);
        Assert.Equal((true, false), Shown());

        (bool, bool) Shown() => (god.godStoneEffectObj!.IsActive, god.godStoneHelpTextBoxObj!.IsActive);
    }

    /// <summary>
    /// The event of a rebirth lights the mark at the god's button, and the tap that opens his page
    /// puts it out.
    /// </summary>
    [Fact]
    public void ARebirthSendsThePlayerToHisGod()
    {
        var notice = Find<GodControls>().godNotice!;
        Assert.False(notice.IsActive);
        ReferenceManager.Instant.HeroRebirth.Call(this, new());
        Assert.True(notice.IsActive);
        player.Tap(host.SceneRoot.FindDeep("godBtn")!);
        Assert.True(player.Sees("Marisel of the Tide"));
        Assert.False(notice.IsActive);
    }

    /// <summary>
    /// From the level HeroAuto2XLevel on, the label says "always" in place of a time. The switch
    /// can still be turned off, and it is found by its text "X2".
    /// </summary>
    [Fact]
    public void SpeedThatAHeroHasForGoodNeverRunsOut()
    {
        Journey.SetHeroLevel(K75PAM.Instant.HeroAuto2XLevel);
        host.Run(1);
        Assert.Equal(("X2", "always"), (Find<SpeedSwitch>().onSpeedLabel!.Text, Find<SpeedSwitch>().speedTimeLabel!.Text));
        player.Tap("X2");
        host.Run(1);
        Assert.Equal("off", Find<SpeedSwitch>().speedTimeLabel!.Text);
    }

    /// <summary>A supporter's factor counts where it is faster than what was bought; then nothing runs out.</summary>
    [Fact]
    public void TheSpeedSaysHowFastAndHowLong()
    {
        var shown = Find<SpeedSwitch>();
        Assert.Equal((false, ""), Shown());
        Support(1);
        Assert.Equal((true, "X2.2 by pack"), Shown());
        // The bought factor 3 beats the 2.2 of the pack, so the label changes from the pack to the
        // time that is left.
        Journey.ProcGameSpeed3X();
        Assert.Equal((true, "X3 20:00"), Shown());
        host.Run(1);
        Assert.Equal((true, "X3 19:59"), Shown());

        // Time is used up only while the speed is on: after five seconds switched off it still
        // says 19:59. Buying the next speed turns the switch on again without a tap.
        player.Tap("X3");
        Assert.False(Journey.GameSpeedOn);
        host.Run(5);
        Assert.Equal((true, "X3 19:59"), Shown());
        Journey.ProcGameSpeed5X();
        host.Step();
        Assert.True(shown.speedBtnToggle!.Value);
        host.Run(K75PAM.Instant.MBSpeed5xSec + 1);
        Assert.False(shown.speedBtnToggle.Value);

        var weekend = CShop_Manager.Instance.GetInfoList().First(row => row.PurchaseType == ShopPurchaseType.WEEKEND3X);
        // The purchase is written straight into the shop's table, and the next frame shows it.
        K75TableUtil.Instant.dicShopPurchaseData[weekend.Index] = new() { tableShop = weekend, buycount = 1, remainexpiretime = 7200 };
        Assert.Equal((true, $"X3 {K75Text.Get("222002")}"), Shown());
        Journey.ProcGameSpeed5X();
        Assert.Equal((true, "X5 2:00:00"), Shown());

        (bool, string) Shown()
        {
            host.Step();
            var isShown = shown.speedObj!.IsActive;
            return (isShown, isShown ? $"{shown.onSpeedLabel!.Text} {shown.speedTimeLabel!.Text}" : "");
        }
    }

    /// <summary>
    /// Only whole days count: 86399 seconds are one short of a day and give D-0, while 86400 give
    /// D-1.
    /// </summary>
    [Theory]
    [InlineData(86399, "D-0")]
    [InlineData(86400, "D-1")]
    public void ASupporterSeesHisDays(long seconds, string days)
    {
        Assert.False(Find<SupporterMark>().supporterObj!.IsActive);
        Support(3, seconds);
        Assert.True(player.Sees(days));
        // No event tells of this change, so the mark has to notice by itself within the 61
        // seconds.
        K75ShopUtil.mSupporterPackageCurrentValue = new();
        host.Run(61);
        Assert.False(player.Sees(days));
    }

    /// <summary>
    /// Puts the pack in place before the event announces it, so that whoever listens finds the new
    /// value. Without seconds it lasts one day.
    /// </summary>
    void Support(int pack, long seconds = 86400)
    {
        K75ShopUtil.mSupporterPackageCurrentValue = new(pack, CSupporterPackage_Manager.Instance.GetInfo(pack), seconds);
        Shop.EventChangeSupporterPackage.Call(this);
    }

    /// <summary>
    /// Both lookups throw if the scene holds no such component, or fewer skills than the index asks
    /// for, so a missing control fails the test at once.
    /// </summary>
    T Find<T>() where T : Component => host.SceneRoot.GetAllBelow<T>().First();
    GodSkillButton Skill(int index) => host.SceneRoot.GetAllBelow<GodSkillButton>().ElementAt(index);
    void TapSkill(int index) => player.Tap(Skill(index).Node);
}
