/*
 * Tests which events the client tells the analytics service, and whether the server holds a push
 * token for the player. A ListeningAnalytics takes the place of the client's service and keeps the
 * names in order. Enter walks a client through the title and returns what was told. The push tests
 * change the setting through the session and then look at the token in the server's account.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Server;

/// <summary>What the makers hear of a player, and how the server reaches him.</summary>
public sealed class NewsTests : OnlineTest
{
    [Fact]
    public void TheWayThroughTheTitleIsToldOnlyTheFirstTime()
    {
        Assert.Equal(
            ["event_ts_docuemnt_load", "event_ts_patch", "event_ts_patch_load_manifast", "event_ts_patch_complete_wait", "event_ts_patch_complete",
                "event_ts_resource_load", "event_ts_portal_login", "event_ts_guest_login", "event_ts_termofservice", "event_open_service_agreement",
                "event_ts_nickname", "event_open_nickname_popup", "LobbyScene"], Enter());
        // Enter uses the same Home again, so the steps already told are remembered and only the
        // lobby is left.
        Assert.Equal(["LobbyScene"], Enter());
    }

    [Fact]
    public void MarksAreToldWhenThePlayerReachesThem()
    {
        var client = game.Join().Login();
        var heard = new ListeningAnalytics();
        client.Host.Services.Analytics = heard;
        // Level 2 and stage 5 are each reached twice but told once, and the values around them are
        // not told.
        foreach (var level in (int[])[2, 3, 2]) client.Hear(new rs_warrior_rebirth { newlevel = level });
        foreach (var stage in (int[])[4, 5, 1, 5]) client.Mine(() => client.Models.mlAccount.OnEventChangeStage(stage));
        Assert.Equal(["event_level_2_achievenment", "event_stage_5_complete"], heard.Told);
    }

    [Fact]
    public void AnAccountIsLinkedOnceItsOwnerHasSignedIn()
    {
        var client = game.Join();
        var heard = new ListeningAnalytics();
        client.Host.Services.Analytics = heard;
        client.Mine(() => AGSceneManager.Instant.CurrScene = SceneType.TitleScene);
        var title = client.Host.SceneRoot.Add<TitleScene>();
        client.Mine(title.ConnectStart);
        game.Until(() => title.CurrentPrepareStep == TitleScene.PrepareStep.Login);
        client.Mine(title.OnClick_GoogleLogin);
        // The click is told at once, the link only after a step, when the sign-in has been
        // answered.
        Assert.Equal("event_ts_google_login", heard.Told[^1]);
        game.Step();
        Assert.Equal("event_linked_account_google", heard.Told[^1]);
    }

    [Theory]
    [InlineData("on", true)]
    [InlineData("on off", false)]
    [InlineData("off on", true)]
    public void NewsComeAsThePlayerChoseLast(string choices, bool isReached)
    {
        var client = game.Join().Login();
        // The choices are sent without a pause, so an answer to an earlier one must not undo the
        // last.
        foreach (var choice in choices.Split(' ')) client.Session.ChangePushAlarmSetting(choice == "on");
        game.Run(0.1f);
        Assert.Equal(isReached, Account.PushToken != "");
        // The token must not show up in the client's recorded talk.
        if (isReached) Assert.DoesNotContain(client.Talk, line => line.Contains(Account.PushToken));
    }

    [Fact]
    public void ADeviceWithoutATokenIsNotReached()
    {
        var client = game.Join().Login();
        // Login has already left a token. Without this check the empty one at the end would prove
        // nothing.
        Assert.NotEmpty(Account.PushToken);
        client.Host.Services.Push = new NoPush(client.Host);
        client.Session.ChangePushAlarmSetting(true);
        game.Run(0.1f);
        Assert.Empty(Account.PushToken);
    }

    /// <summary>Goes through the title, agreeing to all, and answers what was told on the way.</summary>
    List<string> Enter()
    {
        var client = game.Join(Home);
        var heard = new ListeningAnalytics();
        client.Host.Services.Analytics = heard;
        client.Knock();
        // The terms must be accepted while the title waits at this step, and the name given only
        // at its own. Otherwise the order of the events would change.
        game.Until(() => Step() == TitleScene.PrepareStep.TermofService);
        client.Host.Preferences.Set(UI_Terms_of_Service.AcceptedKey, true);
        game.Until(() => Step() == TitleScene.PrepareStep.NickName);
        // On a second visit the account already has its name.
        if (!client.Models.mlAccount.kHaveNickName) client.Session.On_rq_change_nickname("Rowan");
        // Null means that the title scene is gone, so the way into the lobby is over.
        game.Until(() => Step() == null);
        game.Leave(client);
        return heard.Told;

        TitleScene.PrepareStep? Step() => client.Mine(() => TitleScene.Instant?.CurrentPrepareStep);
    }

    sealed class NoPush(Host host) : IPush
    {
        /// <summary>
        /// Answers with an empty token, which has to replace the old one on the server. It goes
        /// through host.Post and not from inside Register.
        /// </summary>
        public void Register(Action<string> done) => host.Post(() => done(""));
    }
}
