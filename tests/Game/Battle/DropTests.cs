/*
 * Follows the gold of fallen monsters from the kill until it is counted in the purse. Kill fells a
 * fighter through ordinary damage, the drops component under the scene root answers with coins
 * that are on their way for a while, and the host's clock brings them in. The tests interrupt that
 * way by a pause, a stage change, a rebirth or the loss of the node, and then compare the purse
 * with the stage's limits. The purse starts at zero, so Gold is just what the coins have paid.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>The gold of the fallen: each coin pays once, whatever ends its way.</summary>
public sealed class DropTests : BattleTest
{
    readonly K75CharacterDeathDropEffect drops;

    public DropTests()
    {
        drops = new Node("Drops", host.SceneRoot).Add<K75CharacterDeathDropEffect>();
        // Has to be the stage whose row the tests read for their limits and for the worth of a
        // coin.
        Journey.PlayStage = 1000;
        Money.SetGold(BigDecimal.ZERO, permitSetGold: true);
    }

    static double Gold => Money.GetGold().ToDouble();

    /// <summary>Without any estate a coin is worth 1, so the gold tells how many there were.</summary>
    [Theory]
    [InlineData("nothing")]
    [InlineData("next stage")]
    [InlineData("minimised")]
    [InlineData("closed")]
    [InlineData("hidden")]
    [InlineData("destroyed")]
    public void AKillPaysOnceWhateverHappens(string what)
    {
        var monster = Put(isMine: false);
        Kill(monster);
        K75UIActionManager.Instant.die_action.Call(this, monster); // told twice
        host.Run(1);
        // After one second the coins are still under way. Without this check the interruptions
        // below could come too late to test anything.
        Assert.Equal(0, Gold);
        switch (what)
        {
            case "next stage": K75UIActionManager.Instant.main_battle_in.Call(this, 1001); break;
            case "minimised": Models.OnApplicationPause(true); break;
            case "closed": Models.OnApplicationQuit(); break;
            case "hidden": drops.Node.SetActive(false); break;
            case "destroyed": drops.Node.Destroy(); break;
            default: host.Run(2); break;
        }
        // Coins are worth 1 here, so the purse must lie between the fewest and the most coins that
        // the stage drops for one monster.
        var stage = CStageInfo_Manager.Instance.GetInfo(1000)!;
        Assert.InRange(Gold, stage.GoldAmountDropMin, stage.GoldAmountDropMax);
        var paid = Gold;
        // After these three the drops component is still active, so time goes on to show that
        // coins already paid don't pay again when their way would have ended.
        if (what is "next stage" or "minimised" or "closed") host.Run(3);
        Assert.Equal(paid, Gold);
    }

    /// <summary>A purse that is full enough may lead to another screen, which hides the battle.</summary>
    [Fact]
    public void WhoeverHearsOfTheGoldMayEndTheBattle()
    {
        // The listener hides the node from within the payment itself, while other coins are still
        // open. Those must be paid too, which is why the limits below are twice those of one kill.
        Money.money_update_event.Add((_, _) => drops.Node.SetActive(false));
        Kill(Put(isMine: false));
        Kill(Put(isMine: false));
        host.Run(4);
        // Shows that the listener was called; otherwise the amounts would prove nothing about it.
        Assert.False(drops.Node.IsActive);
        var stage = CStageInfo_Manager.Instance.GetInfo(1000)!;
        Assert.InRange(Gold, 2 * stage.GoldAmountDropMin, 2 * stage.GoldAmountDropMax);
    }

    [Fact]
    public void ARebirthLeavesNothingOfTheOldLifesGold()
    {
        Kill(Put(isMine: false));
        // Comes before any time has passed, so the coins of the kill are all still under way, and
        // four seconds later none has paid.
        ReferenceManager.Instant.ResetDropValue.Call(this);
        host.Run(4);
        Assert.Equal(0, Gold);
    }

    [Fact]
    public void OnesOwnFallenLoseNothingAndAPauseHoldsTheCoins()
    {
        Kill(Put(isMine: true));
        host.Run(4);
        Assert.Equal(0, Gold);

        Kill(Put(isMine: false));
        // Four seconds are enough for coins to arrive, as the last lines show, so an empty purse
        // after the same time in a pause means that they waited.
        Journey.PauseGame();
        host.Run(4);
        Assert.Equal(0, Gold);
        Journey.ResumeGame();
        host.Run(4);
        Assert.NotEqual(0, Gold);
    }

    /// <summary>A coin is a share of what the estates earn: here 480,000, of which a stage's monsters drop so many 50,000ths.</summary>
    [Theory]
    [InlineData(K75BattleType.MainBattle)]
    [InlineData(K75BattleType.DungeonBattle)]
    [InlineData(K75BattleType.PvPBattle)]
    public void ACoinGrowsWithTheWay(K75BattleType battle)
    {
        Estates.Net_rs_city_property(new() { serialno = [1], tableindex = [3], level = [300] });
        var floor = CDungeonFloorData_Manager.Instance.GetInfoList()[0];
        (Journey.MainBattleType, Journey.PlayDungeonStage) = (battle, floor.Index);
        // The decimal point matters: the share is 9.6, and a division of integers would make it 9.
        const double share = 480_000 / 50_000.0;
        var coin = battle switch
        {
            K75BattleType.MainBattle => share * CStageInfo_Manager.Instance.GetInfo(1000)!.GoldDrop * 1.2,
            K75BattleType.DungeonBattle => share * floor.GoldDrop * (1 + floor.Index / 1000.0),
            _ => 1,
        };
        Kill(Put(isMine: false));
        host.Run(4);
        // Dividing by the expected worth must give a whole number of coins, which checks the worth
        // without knowing how many were drawn.
        var count = Gold / coin;
        Assert.Equal(Math.Round(count), count, 1e-6);
        Assert.InRange(count, 2, 8);

        var before = Gold;
        // Skips two monsters and then one more, at five coins each: 3 * 5 = 15 coins in the main
        // battle and nothing in the other kinds.
        K75UIActionManager.Instant.character_skill_mainstage_skip.Call(this, new(), 2);
        K75UIActionManager.Instant.premium_skill_mainstage_skip.Call(this, new()); // always one
        Assert.Equal(battle == K75BattleType.MainBattle ? 3 * 5 * coin : 0, Gold - before, 1e-3);
    }

    static void Kill(K75Character victim) => victim.ActionDamage(null, null, new(1e9));
}
