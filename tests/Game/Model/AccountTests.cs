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
        Assert.False(Account.IsNeedStateReview(level));
    }

    [Fact]
    public void BonusesOfSeveralSourcesCompoundWhereTheyDoInBattle()
    {
        const int attack = 0, armour = 6, all = 5;
        foreach (var group in new[] { K75SysEffectGroup.Equipment, K75SysEffectGroup.Artifact })
        {
            var source = K75SysEffectManager.Instant.Sources[group];
            source.AddValue(SysEffectType.INCREASE_PHYSICAL_ATTACK_ABLITY, SysEffectTargetType.ALL, 10);
            source.AddValue(SysEffectType.INCREASE_PHYSICAL_DEFENSE, SysEffectTargetType.ALL, 5);
            source.AddValue(SysEffectType.INCREASE_ALL_DEFENSE, SysEffectTargetType.ALL, 5);
        }
        Account.UpdateSysData();
        Assert.Equal(["0%", "10%", "10%", "0%", "21%"], Account.kBattle_Status_Data[attack].kSubData[all]);
        Assert.Equal("10%", Account.kBattle_Status_Data[armour].kSubData[all][1]);
    }

    [Fact]
    public void WhatASetAddsToSpoilsCountsOnce()
    {
        var effects = K75SysEffectManager.Instant;
        effects.Sources[K75SysEffectGroup.Equipment].AddValue(SysEffectType.INCREASE_DUNGEON_MONEY_AMOUNT, SysEffectTargetType.ALL, 20);
        effects.AccountTotal.SetFinalValue(SysEffectType.INCREASE_DUNGEON_MONEY_AMOUNT, 120);
        Account.UpdateSysData();
        Assert.Equal(["0%", "20%", "0%", "0%", "20%"], Account.kMoney_Status_Data.Single(row => row.SysType == SysEffectType.INCREASE_DUNGEON_MONEY_AMOUNT).kValue);
    }
}
