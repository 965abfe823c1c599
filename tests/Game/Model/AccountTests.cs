/*
 * Checks what the account model shows of a player's bonuses, and when it asks for a review. The
 * bonus tests put values into the sources of K75SysEffectManager and then call UpdateSysData,
 * which works out the rows of percentages anew; a value added after that call wouldn't show. In a
 * row each source has its own column, and the last holds the total.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game.Model;

public class AccountTests : GameTest
{
    static K75AccountModel Account => Models.mlAccount;

    [Theory]
    [InlineData(8, 5, true)]
    [InlineData(8, 10, false)]   // too early
    [InlineData(15, 10, true)]
    [InlineData(16, 10, false)]  // between two occasions
    public void AsksForAReviewOnSomeLevels(int level, int least, bool asks)
    {
        K75PAM.Instant.UserStoreReviewMinLevel = least;
        Assert.Equal(asks, Account.IsNeedStateReview(level));
        Account.SetReviewState(true);
        // Once a review is noted, even a level that would ask stays quiet.
        Assert.False(Account.IsNeedStateReview(level));
    }

    [Fact]
    public void BonusesOfSeveralSourcesCompoundWhereTheyDoInBattle()
    {
        // Places in the lists: the first two pick the row of the status data, the third the target
        // type within it.
        const int attack = 0, armour = 6, all = 5;
        foreach (var group in new[] { K75SysEffectGroup.Equipment, K75SysEffectGroup.Artifact })
        {
            var source = K75SysEffectManager.Instant.Sources[group];
            source.AddValue(SysEffectType.INCREASE_PHYSICAL_ATTACK_ABLITY, SysEffectTargetType.ALL, 10);
            source.AddValue(SysEffectType.INCREASE_PHYSICAL_DEFENSE, SysEffectTargetType.ALL, 5);
            source.AddValue(SysEffectType.INCREASE_ALL_DEFENSE, SysEffectTargetType.ALL, 5);
        }
        Account.UpdateSysData();
        // Ten percent from each of two sources gives 1.1 times 1.1, which is 1.21, so the total is
        // 21% and not 20%.
        Assert.Equal(["0%", "10%", "10%", "0%", "21%"], Account.kBattle_Status_Data[attack].kSubData[all]);
        // Within one source the bonuses add up: 5 for physical defence and 5 for all defence make
        // 10%, not 10.25%.
        Assert.Equal("10%", Account.kBattle_Status_Data[armour].kSubData[all][1]);
    }

    [Fact]
    public void WhatASetAddsToSpoilsCountsOnce()
    {
        var effects = K75SysEffectManager.Instant;
        effects.Sources[K75SysEffectGroup.Equipment].AddValue(SysEffectType.INCREASE_DUNGEON_MONEY_AMOUNT, SysEffectTargetType.ALL, 20);
        // The account's total holds the same bonus again, as 120 percent of the plain amount. The
        // row must take it from the source alone and stay at 20%.
        effects.AccountTotal.SetFinalValue(SysEffectType.INCREASE_DUNGEON_MONEY_AMOUNT, 120);
        Account.UpdateSysData();
        Assert.Equal(["0%", "20%", "0%", "0%", "20%"], Account.kMoney_Status_Data.Single(row => row.SysType == SysEffectType.INCREASE_DUNGEON_MONEY_AMOUNT).kValue);
    }

    /// <summary>Whoever looks up what his bonuses come to finds what he will get.</summary>
    [Fact]
    public void BonusesInTradeComeToWhatIsPaid()
    {
        // The formulas below read the player's state as well as their arguments, so level, stage,
        // event and lessons have to be in place before anything is compared.
        Journey.SetHeroLevel(20);
        Journey.PlayStage = 1600;
        Models.mlEvent.SetRepeat_Bonus(30);
        foreach (var lesson in new[] { Products.Medals, Products.Cores, Products.Relics })
            K75TableUtil.Instant.dicShopPurchaseData[lesson] = new() { tableShop = CShop_Manager.Instance.GetInfo(lesson), buycount = 4 };
        var source = K75SysEffectManager.Instant.Sources[K75SysEffectGroup.Equipment];
        source.AddValue(SysEffectType.INCREASE_PRODUCTION_GOLD_AMOUNT, SysEffectTargetType.ALL, 50);
        Account.UpdateSysData();
        // What is expected comes from the formulas and not from fixed numbers, so a change to the
        // tables doesn't break the test, but a display that goes its own way does.
        Assert.Equal($"{K75Formula.RebirthEarnMedalIncreasePercent(1600)}%", Total(SysEffectType.INCREASE_REBIRTH_MEDAL_AMOUNT));
        Assert.Equal($"{K75Formula.RebirthEarnCoreIncreasePercent()}%", Total(SysEffectType.INCREASE_REBIRTH_CORE_AMOUNT));
        Assert.Equal($"{Math.Round(100 * Tower.RelicBuffRatio - 100)}%", Total(SysEffectType.INCREASE_TOWER_MONEY_AMOUNT));
        // The hero multiplies what the estates earn with all else.
        Assert.Equal($"{1.5 * (100 + K75Formula.GetGoldObtainByHeroLevelRatio(20)) - 100:n0}%", Total(SysEffectType.INCREASE_PRODUCTION_GOLD_AMOUNT));

        static string Total(SysEffectType type) => Account.kMoney_Status_Data.Single(row => row.SysType == type).kValue[^1];
    }
}
