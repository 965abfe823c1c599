using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>What can't be done now says so.</summary>
public sealed class GateTests : GameTest
{
    string? Toast => host.GlobalRoot.GetBelow<GenericToast>()?.GetText();

    [Fact]
    public void HeroesAreRebornOnTheStageOnly()
    {
        Assert.True(GeneralUtils.IsRebirthPossible());
        Assert.Null(Toast);
        K75ModelManager.Instant.mlGame.MainBattleType = K75BattleType.PvPBattle;
        Assert.False(GeneralUtils.IsRebirthPossible());
        Assert.Equal(K75Text.Get("173325"), Toast);
    }

    [Fact]
    public void NoOtherBattleBeginsWhileThePartyMoves()
    {
        Assert.True(GeneralUtils.IsBattleTransitionPossible());
        var moving = MBattleScene.Instant.BattleTransitionTimer;
        moving.StartTimer(0.8f);
        Assert.False(GeneralUtils.IsBattleTransitionPossible());
        Assert.Equal(K75Text.Get("121024"), Toast);
        moving.UpdateFrame(1);
        Assert.True(GeneralUtils.IsBattleTransitionPossible());
    }
}
