/*
 * Checks that an action that is barred for now returns false, and that the player can read the
 * reason in a toast. Each test changes one condition in the running game, asks the gate again and
 * compares the toast with the text of a known key.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>What can't be done now says so.</summary>
public sealed class GateTests : GameTest
{
    /// <summary>
    /// Looks the toast up afresh at each read and is null as long as none lies below the global
    /// root.
    /// </summary>
    string? Toast => host.GlobalRoot.GetBelow<GenericToast>()?.GetText();

    [Fact]
    public void HeroesAreRebornOnTheStageOnly()
    {
        Assert.True(GeneralUtils.IsRebirthPossible());
        Assert.Null(Toast);
        Journey.MainBattleType = K75BattleType.PvPBattle;
        Assert.False(GeneralUtils.IsRebirthPossible());
        Assert.Equal(K75Text.Get("173325"), Toast);
    }

    [Fact]
    public void NoOtherBattleBeginsWhileThePartyMoves()
    {
        Assert.True(GeneralUtils.IsBattleTransitionPossible());
        host.Layouts.Find("GUI/Scene/MainBattleScene.prefab")!.Build(host.SceneRoot);
        // One step after the scene is built the party still moves; Run(1) then gives it time to
        // arrive.
        host.Step();
        Assert.False(GeneralUtils.IsBattleTransitionPossible());
        Assert.Equal(K75Text.Get("121024"), Toast);
        host.Run(1);
        Assert.True(GeneralUtils.IsBattleTransitionPossible());
    }

    [Fact]
    public void AwakeningsWaitForTheirTimeAndForTheHero()
    {
        Journey.SetHeroLevel(K75PAM.Instant.EnterAwakeDungeonLv - 1);
        Assert.False(K75CharacterUtil.IsAbleEnterAwakeDungeon(true));
        Assert.Null(Toast); // each screen has words of its own for that
        Journey.SetHeroLevel(K75PAM.Instant.EnterAwakeDungeonLv);
        Assert.True(K75CharacterUtil.IsAbleEnterAwakeDungeon(true));

        // The hero's level suffices by now, so only the closed content bars the way. The argument
        // decides whether the refusal is shown.
        K75PAM.Instant.IsAwakenContentsOpen = false;
        Assert.False(K75CharacterUtil.IsAbleEnterAwakeDungeon(false));
        Assert.Null(Toast);
        Assert.False(K75CharacterUtil.IsAbleEnterAwakeDungeon(true));
        Assert.Equal(K75Text.Get("210101"), Toast);
    }
}
