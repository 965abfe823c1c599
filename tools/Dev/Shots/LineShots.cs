/*
 * Brings up the boxes that tell of trouble with the server, by running a real one beside the host.
 * Join starts the server and takes the title screen to its login step, LogIn goes on as a guest,
 * and Tell then opens the lobby and has the server run a command. Refused and Returning stop at
 * the title, since their box comes in answer to the login itself. The waits step the host until
 * something is so, as the answers arrive in their own time.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;

namespace Hourgate.Dev;

/// <summary>What players read when the server has something against them, or is gone. A real one says it.</summary>
static class LineShots
{
    [Shot("line-maintenance", After = 1)]
    static void Maintenance(Host host) => Tell(host, "push all rs_under_maintenance message=410502 starttime=1767600000 endtime=1767607200");

    [Shot("line-elsewhere", After = 1)]
    static void Elsewhere(Host host) => Tell(host, "push all rs_force_disconnect reason=1");

    [Shot("line-sent-away", After = 1)]
    static void SentAway(Host host) => Tell(host, "push all rs_force_disconnect reason=8");

    [Shot("line-ended", After = 1)]
    static void Ended(Host host) => Tell(host, "push all rs_force_disconnect reason=11");

    [Shot("line-too-old", After = 1)]
    static void TooOld(Host host) => Tell(host, "push all rs_version forceupdate=1");

    [Shot("line-server-too-old", After = 1)]
    static void ServerTooOld(Host host) => Tell(host, "push all rs_version clientMajorVer=1,1 clientMinorVer=0,0");

    [Shot("line-lost", After = 1)]
    static void Lost(Host host) => Tell(host, "drop all");

    [Shot("line-refused", After = 1)]
    static void Refused(Host host)
    {
        // Join and not LogIn, which would wait for a login that is not to succeed. The passcode is
        // set before the click that sends it.
        Join(host);
        PlayerSetting.Instant.Server.Passcode = "timeworn";
        TitleScene.Instant!.OnClick_GuestLogin();
        WaitForBox(host);
    }

    [Shot("line-returning", After = 1)]
    static void Returning(Host host)
    {
        // The server has to know this very serial number before the guest login, so that it finds
        // an account already tied to it.
        var serial = PlayerSetting.Instant.SerialNumber;
        Join(host, server =>
        {
            var account = server.Storage.Create();
            account.SessionId = "known";
            server.Storage.Note(new(1, serial, account.UserId));
        });
        TitleScene.Instant!.OnClick_GuestLogin();
        WaitForBox(host);
    }

    static void Tell(Host host, string command)
    {
        var home = LogIn(host);
        SampleParty.OpenLobby(host);
        // Work on the server is handed over with Post, here as in Join, and not done directly from
        // the host's side.
        home.Server.Post(() => new Commands(home.Server).Run(command));
        WaitForBox(host);
    }

    /// <summary>Logs a newcomer in, with a server that goes on answering him.</summary>
    public static BriefServer LogIn(Host host)
    {
        var home = Join(host);
        TitleScene.Instant!.OnClick_GuestLogin();
        // The title may go only after the login is through. The caller then opens its own screen,
        // as Tell does with the lobby.
        Wait(host, () => K75NetData.Instant.loginReady);
        TitleScene.Instant.Node.Destroy();
        return home;
    }

    static BriefServer Join(Host host, Action<GameServer>? prepare = null)
    {
        var home = new BriefServer();
        // Posted before the title connects, so that an account made here is there by the time of
        // the login.
        home.Server.Post(() => prepare?.Invoke(home.Server));
        host.Enter();
        host.SetSingle(home); // so it ends with the host
        // The server's own port has to be in the settings before ConnectStart uses them.
        PlayerSetting.Instant.Server.Port = home.Server.Port;
        var title = TitleShots.Open(host);
        title.ConnectStart();
        Wait(host, () => title.CurrentPrepareStep == TitleScene.PrepareStep.Login);
        return home;
    }

    static void WaitForBox(Host host) => Wait(host, () => BackButtonManager.Instant.GlobalPopups.Count > 0);

    /// <summary>
    /// Tests before each step, so what is already so costs none. Gives up without a word after 1000
    /// steps, at least two seconds of sleep in all, and the caller goes on either way. The sleep
    /// leaves the server time to answer.
    /// </summary>
    static void Wait(Host host, Func<bool> isSo)
    {
        for (var left = 1000; left > 0 && !isSo(); left--)
        {
            host.Step();
            Thread.Sleep(2);
        }
    }
}
