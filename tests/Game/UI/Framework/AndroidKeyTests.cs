/*
 * Checks whom AndroidKey asks when Escape is pressed. Register adds a receiver that notes its name
 * in the shared list and then takes the press or lets it pass; the newest is asked first, and the
 * first to take it ends the round. A press that nobody takes goes on to the screens, where the
 * title scene opens a popup.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class AndroidKeyTests : GameTest
{
    readonly List<string> asked = [];

    /// <summary>
    /// After 0.3 s the second press is swallowed: no receiver hears it and no popup opens. After
    /// 0.6 s the newest is asked again.
    /// </summary>
    [Theory]
    [InlineData(0.3f, "new")]
    [InlineData(0.6f, "new new")]
    public void APressTooSoonAfterOneThatWasTakenCountsAsTaken(float pause, string told)
    {
        Register("old", true);
        Register("new", true);
        AGSceneManager.Instant.CurrScene = SceneType.TitleScene;
        player.Key(Key.Escape);
        host.Run(pause);
        player.Key(Key.Escape);
        Assert.Equal((told, 0), (string.Join(' ', asked), BackButtonManager.Instant.GlobalPopups.Count));
    }

    [Fact]
    public void WhatNobodyTakesReachesTheScreens()
    {
        Register("old", false);
        AGSceneManager.Instant.CurrScene = SceneType.TitleScene;
        player.Key(Key.Escape);
        Assert.Single(BackButtonManager.Instant.GlobalPopups); // whether to quit
        player.Key(Key.Escape); // at once
        Assert.Empty(BackButtonManager.Instant.GlobalPopups);
        // One entry for two presses: the open popup takes the second before the receiver is asked.
        Assert.Equal(["old"], asked);
    }

    [Fact]
    public void OneMayRemoveAnotherOrFail()
    {
        Register("oldest", true);
        var removed = Register("removed", true);
        Register("failing", false, () => throw new InvalidOperationException("stuck"));
        Register("newest", false, () => AndroidKey.Instant.Unregister(removed));
        player.Key(Key.Escape);
        // The receiver removed during the round is passed over, and one that throws counts as not
        // having taken the press.
        Assert.Equal(["newest", "failing", "oldest"], asked);
        Assert.Contains("stuck", Assert.Single(complaints));
        complaints.Clear();
    }

    AndroidKeyReceiver Register(string name, bool takes, Action? then = null)
    {
        var receiver = new Receiver(() =>
        {
            asked.Add(name);
            then?.Invoke();
            return takes;
        });
        AndroidKey.Instant.Register(receiver);
        return receiver;
    }

    sealed class Receiver(Func<bool> push) : AndroidKeyReceiver
    {
        public bool PushedAndroidBackButton() => push();
    }
}
