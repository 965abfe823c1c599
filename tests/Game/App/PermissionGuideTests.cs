/*
 * Leads a player through the guide that asks for permissions, with the test itself standing in for
 * the system. As IPermissions it keeps the callback of a request in answer, so a test decides when
 * and how the system replies. GoOn presses the button, checks that the guide has hidden itself and
 * passes the reply on; granted and settingsOpened count what came of it.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>A system that may say no, as desktops never do.</summary>
public sealed class PermissionGuideTests : GameTest, IPermissions
{
    readonly PermissionGuide guide;
    Action<PermissionAnswer>? answer;
    int settingsOpened, granted;

    public PermissionGuideTests()
    {
        // Must be set before the guide opens, or it would ask the host's own service.
        host.Services.Permissions = this;
        guide = host.Layouts.Find("Scenes/Title/PermissionGuide.prefab")!.Build(host.SceneRoot).Get<PermissionGuide>()!;
        guide.Granted.Add(() => granted++);
        guide.Open();
        host.Step();
    }

    bool IPermissions.AreNeeded => true;
    void IPermissions.Request(Action<PermissionAnswer> done) => answer = done;

    void IPermissions.OpenSettings(Action<PermissionAnswer> done)
    {
        settingsOpened++;
        answer = done;
    }

    [Fact]
    public void ThePlayerIsAskedUntilHeAgrees()
    {
        // The first two presses ask the system. After a refusal for good the third opens the
        // settings instead, hence one opening here and a second before the player agrees.
        foreach (var given in (PermissionAnswer[])[PermissionAnswer.Refused, PermissionAnswer.RefusedForGood, PermissionAnswer.RefusedForGood]) GoOn(given);
        Assert.Equal((0, 1), (granted, settingsOpened));
        GoOn(PermissionAnswer.Granted);
        Assert.Equal((1, 2), (granted, settingsOpened));
        Assert.False(guide.Node.IsActive);
    }

    [Theory]
    [InlineData(PermissionAnswer.Refused)]
    [InlineData(PermissionAnswer.RefusedForGood)]
    public void WhoRefusesMayLeave(PermissionAnswer refusal)
    {
        GoOn(refusal);
        player.Tap(K75Text.Get("186013"));
        Assert.True(host.HasQuit);
    }

    [Fact]
    public void AnAnswerAfterTheTitleHasGoneIsDropped()
    {
        player.Tap(guide.Node.GetAllBelow<UIButton>()[^1].Node);
        // The request is still open when the guide goes, and its callback outlives the node.
        // Calling it must neither fail nor raise Granted.
        guide.Node.Destroy();
        host.Step();
        answer!(PermissionAnswer.Granted);
        Assert.Equal(0, granted);
    }

    /// <summary>Presses the button that leads on, the last of each page, and lets the system answer.</summary>
    void GoOn(PermissionAnswer given)
    {
        player.Tap(guide.Node.GetAllBelow<UIButton>()[^1].Node);
        Assert.False(guide.Node.IsActive); // the system's own question has the screen
        answer!(given);
        host.Run(0.5f); // no double click
    }
}
