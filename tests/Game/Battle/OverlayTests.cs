/*
 * Checks the layers drawn over a battle: health bars, damage numbers, hit signs, shadows and the
 * shaking of the field. Add puts one overlay in the scene and starts it; Tell, Strike or a direct
 * call on the shared event manager then raises the events it listens to. Shown collects the
 * components below the overlay's node, so the tests judge by what is there to be seen. An overlay
 * is made for one kind of battle, which matters where two of them listen to the same event.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.K75HitNotifyType;

namespace Hourgate.Tests.Game;

/// <summary>What a battle shows besides its fighters.</summary>
public sealed class OverlayTests : BattleTest
{
    static K75UIActionManager Events => K75UIActionManager.Instant;

    [Theory]
    [InlineData(500, 0.5, 0)]
    [InlineData(1500, 1, 0.5)]
    [InlineData(3000, 1, 1)]
    public void ABarShowsHealthAndWhatIsBeyond(double health, float part, float extra)
    {
        var (bars, fighter) = (Add<K75CharacterHealthBarManager>(), Put(isMine: false));
        Tell(fighter, health);
        var bar = Assert.Single(Shown<K75CharacterHealthBar>(bars));
        // Tell always names 1000 as the maximum. 1500 fills the bar and puts the other 500 into
        // half of Extra; 3000 would be two more bars, but Extra stops at 1. Mine stays empty for
        // an enemy.
        Assert.Equal((part, extra, 0), (bar.Theirs!.FillAmount, bar.Extra!.FillAmount, bar.Mine!.FillAmount));
    }

    [Fact]
    public void ABarStaysThreeSecondsAfterTheLastBlow()
    {
        var (bars, fighter) = (Add<K75CharacterHealthBarManager>(), Put(isMine: true));
        Tell(fighter, 900);
        host.Run(2);
        // This blow starts the three seconds anew: the bar is still there 4.9 seconds after the
        // first blow, and goes 3 seconds after the second.
        Tell(fighter, 800);
        host.Run(2.9f);
        Assert.Single(Shown<K75CharacterHealthBar>(bars));
        host.Run(0.1f);
        Assert.Empty(Shown<K75CharacterHealthBar>(bars));
    }

    /// <summary>The next one gets the same bar, and must not look as if he hid too.</summary>
    [Fact]
    public void OnlyWhoHidesHasAFaintBar()
    {
        var (bars, hidden, other) = (Add<K75CharacterHealthBarManager>(), Put(isMine: true), Put(isMine: true));
        Tick(1);
        K75BattleLogicDamage.ApplySkillBenefitBuff(hidden, new(EffectRow(SysEffectType.HIDE), 10, 0));
        Tell(hidden, 900);
        Assert.Equal(0.2f, Alpha());
        // Death takes the bar back at once, without a step of the host, so the next fighter can be
        // given it.
        hidden.FSM.ChangeState(K75EntityState.Die);
        Assert.Empty(Shown<K75CharacterHealthBar>(bars));
        Tell(other, 900);
        Assert.Equal(1, Alpha());

        float Alpha() => Assert.Single(Shown<K75CharacterHealthBar>(bars)).Node.Get<UIPanel>()!.Alpha;
    }

    /// <summary>The greatest bosses are higher than the field.</summary>
    [Fact]
    public void WhatBelongsToAGiantStaysInThePicture()
    {
        var (bars, numbers, giant) = (Add<K75CharacterHealthBarManager>(), Add<K75CharacterDamageUI>(), Put(isMine: false));
        bars.Top = numbers.Top = 200;
        giant.SetScale(5);
        Tell(giant, 900);
        // No frame passes between the blows, so all nine numbers need a place at the same moment.
        for (var i = 0; i < 9; i++) Strike(giant, 100);
        var bar = Assert.Single(Shown<K75CharacterHealthBar>(bars)).Node.Position.Y;
        Assert.InRange(bar, 190, 210);
        var seen = Shown<DamageUIUnit>(numbers);
        Assert.Equal(9, seen.Count);
        // The numbers must keep at least 30 below the bar and may not sink under 0, although the
        // giant reaches above Top.
        Assert.All(seen, number => Assert.InRange(number.Node.Position.Y, 0, bar - 30));
    }

    /// <summary>However many strike into a heap: every number that is there can be read, and all are gone after two seconds.</summary>
    [Fact]
    public void NumbersNeverLieOverOneAnother()
    {
        var numbers = Add<K75CharacterDamageUI>();
        // Ten enemies only 12 apart, so numbers placed simply above their heads would cover each
        // other.
        for (var i = 0; i < 10; i++) Put(isMine: false, x: i * 12);
        var most = 0;
        for (var frame = 0; frame < 200; frame++)
        {
            // Steps of 7 and 3 both lead through all ten enemies, and in every fifth frame both
            // blows hit the same one. The damage grows from 10 to 194433, so the widths of the
            // texts differ too.
            Strike(theirs[frame * 7 % 10], 10 + frame * 977);
            Strike(theirs[frame * 3 % 10], 10 + frame * 977);
            host.Step();
            // Numbers faded to half or less may be covered; only the readable ones are compared.
            var seen = Shown<DamageUIUnit>(numbers).Select(number => number.Node.Get<UILabel>()!).Where(label => label.Alpha > 0.5f)
                .Select(label => Box.Around((Vec2)label.Node.Position, label.TextSize)).ToList();
            most = Math.Max(most, seen.Count);
            for (var i = 0; i < seen.Count; i++)
                for (var j = 0; j < i; j++) Assert.False(seen[i].Overlaps(seen[j]), $"frame {frame}: {seen[i]} and {seen[j]}");
        }
        // The lower bound keeps the test from passing because hardly anything was shown. The upper
        // one shows that many of the 400 blows get no lasting place.
        Assert.InRange(most, 8, 40);
        host.Run(2);
        Assert.Empty(Shown<DamageUIUnit>(numbers));
    }

    [Theory]
    [InlineData(K75BattleType.MainBattle, 1)]
    [InlineData(K75BattleType.RaidBattle, 2)]
    public void TheRoadShowsOnlyWhatTheEnemySuffers(K75BattleType battle, int count)
    {
        // The second overlay belongs to another kind of battle and must stay empty, though it
        // hears the same events.
        var (here, elsewhere) = (Add<K75CharacterDamageUI>(battle), Add<K75CharacterDamageUI>(K75BattleType.DGodBattle));
        Journey.BattleType = battle;
        Strike(Put(isMine: true), 1234);
        Strike(Put(isMine: false), 1234);
        // In the main battle the blow on the player's own fighter gives no number, so one is left;
        // in a raid both show. 1234 is written as 1.23a.
        Assert.Equal(Enumerable.Repeat("1.23a", count), Shown<DamageUIUnit>(here).Select(number => number.Node.Get<UILabel>()!.Text));
        Assert.Empty(Shown<DamageUIUnit>(elsewhere));
    }

    [Theory]
    [InlineData(Critical, Critical, 0.04f, 1)]
    [InlineData(Critical, Miss, 0.06f, 2)]
    [InlineData(PhysicalImmune, RangeImmune, 0.4f, 1)]
    [InlineData(PhysicalImmune, Critical, 0.02f, 2)]
    [InlineData(Critical, HumanImmune, 0.5f, 1)] // has no sign
    public void SignsAreRationed(K75HitNotifyType first, K75HitNotifyType second, float apart, int count)
    {
        var (signs, one, other) = (Add<K75HitNotify>(), Put(isMine: false), Put(isMine: false));
        host.Run(1);
        Events.show_hit_notify.Call(this, new(first, one, 0));
        host.Run(apart);
        // The last argument counts the blows of an attack. Were this one to get a sign, the cases
        // that expect two would find three.
        Events.show_hit_notify.Call(this, new(second, other, 1)); // a later blow of its attack
        Events.show_hit_notify.Call(this, new(second, other, 0));
        // The wait goes by the kind of sign, not by the fighter: a second critical after 0.04
        // seconds is dropped even on someone else, while a critical 0.02 seconds after an immunity
        // shows.
        Assert.Equal(count, signs.Node.Children.Count);
        host.Run(1);
        Assert.Empty(signs.Node.Children);
    }

    /// <summary>Some leave without dying, and others come back before their shadow has faded.</summary>
    [Fact]
    public void NobodyLeavesHisShadowBehind()
    {
        var shadows = Add<K75CharacterShadow>();
        var (flying, hero) = (Put(isMine: false, x: 50, data => data.table!.PositionType = CharacterPositionType.AIR), Put(isMine: true));
        Events.spawn_action.Call(this, flying);
        Events.spawn_action.Call(this, hero);
        // The shadow of a flyer lies on the ground, 155 below him; that of the hero is right at
        // his place.
        Assert.Equal([new(50, -155), Vec3.Zero], Shown<K75ShadowMark>(shadows).Select(shadow => shadow.Node.Position));
        hero.FSM.ChangeState(K75EntityState.Delete);
        // He is back while his old shadow still fades. When the fading ends it must not take the
        // new shadow along, hence the count of two a second later.
        Events.spawn_action.Call(this, hero);
        host.Run(1);
        Assert.Equal(2, Shown<K75ShadowMark>(shadows).Count);
        hero.FSM.ChangeState(K75EntityState.Delete);
        // This one leaves without a change of state, so the overlay must notice a release as well.
        Battle.ReleaseEntity(flying);
        host.Run(1);
        Assert.Empty(Shown<K75ShadowMark>(shadows));
    }

    [Fact]
    public void TheFieldComesToRestWhereItWas()
    {
        var (shake, farthest) = (Add<MBattleShake>(), Vec2.Zero);
        Events.camera_shake.Call(this, 1);
        // Fourteen steps of 0.02 seconds make 0.28, and the field must be off its place in each.
        // By 0.32 it has to be back at exactly zero.
        for (var i = 0; i < 14; i++)
        {
            host.Step();
            var at = shake.Node.Position;
            Assert.NotEqual(Vec3.Zero, at);
            farthest = new(Math.Max(farthest.X, Math.Abs(at.X)), Math.Max(farthest.Y, Math.Abs(at.Y)));
        }
        Assert.InRange(farthest.X, 0.5f, 6);
        Assert.InRange(farthest.Y, 2, 20);
        host.Run(0.04f);
        Assert.Equal(Vec3.Zero, shake.Node.Position);
    }

    [Theory]
    [InlineData(PlayerSetting.ServerTypes.Live, Key.Space, 0)]
    [InlineData(PlayerSetting.ServerTypes.Test, Key.Space, 20)]
    [InlineData(PlayerSetting.ServerTypes.Test, Key.B, 10)]
    [InlineData(PlayerSetting.ServerTypes.Test, Key.C, 0)]
    public void DevelopersShakeTheFieldByKey(PlayerSetting.ServerTypes server, Key key, float farthest)
    {
        PlayerSetting.Instant.ServerType = server;
        var (shake, seen) = (Add<MBattleShake>(), 0f);
        player.Key(key);
        for (var i = 0; i < 14; i++)
        {
            host.Step();
            seen = Math.Max(seen, Math.Abs(shake.Node.Position.Y));
        }
        // A quarter of the limit is the least that counts as shaking: for 20 the peak lies between
        // 5 and 20. With 0 both bounds meet, so the field may not move at all.
        Assert.InRange(seen, farthest / 4, farthest);
    }

    T Add<T>(K75BattleType battle = K75BattleType.MainBattle) where T : BattleOverlay, new()
    {
        var overlay = (T)new Node(typeof(T).Name, host.SceneRoot).Add(new T { Battle = battle });
        // Started by hand because the tests raise events before the host has made a step.
        overlay.StartNow();
        return overlay;
    }

    static List<T> Shown<T>(BattleOverlay overlay) where T : Component => overlay.Node.GetAllBelow<T>();

    /// <summary>
    /// Only the event is raised: the health told need not be what the fighter has.
    /// </summary>
    void Tell(K75Character fighter, double health) => Events.show_hp.Call(this, new(fighter, new(1000), new(health)));
    void Strike(K75Character target, double damage) => Events.damage_action_event.Call(this, new(target, target, K75SkillType.Normal, new(damage), false, SysEffectType.NONE));
}
