/*
 * Asks the services of a host for sign-ins, purchases, adverts and the like, and checks that the
 * answers come by callback in the next frame, in the order of asking. Further tests follow a
 * purchase until it is used up, let alarms fall due, and pause and quit the host. The host's
 * SilentSystem keeps the last notice and the opened page, where tests can read them.
 */
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class ServicesTests : IDisposable
{
    readonly Host host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void EveryServiceAnswersOnceInTheNextFrame()
    {
        var services = host.Services;
        var answers = new List<string>();
        services.Account.SignIn(id => answers.Add("account " + (id == services.Account.Id)));
        services.Achievements.SignIn(id => answers.Add("player " + (id != null)));
        services.Achievements.Unlock("level 1", ok => answers.Add("unlock " + ok));
        services.Achievements.Report("board", 1, ok => answers.Add("report " + ok));
        services.Adverts.Show("box", result => answers.Add("advert " + result));
        services.Store.Open("key", ok => answers.Add("store " + ok));
        services.Store.Describe("gems", product => answers.Add("product " + product!.Id));
        services.Store.Buy("gems", purchase => answers.Add("purchase " + purchase.Error));
        services.Store.Unused(purchases => answers.Add("unused " + purchases.Count));
        services.Forum.Account.SignIn(id => answers.Add("forum " + (id != null)));
        services.Push.Register(token => answers.Add("push " + (token != "")));
        services.Permissions.Request(answer => answers.Add("permission " + answer));
        services.Permissions.OpenSettings(answer => answers.Add("settings " + answer));
        // Nothing may answer from within the call: a caller can finish its own work before its
        // callback runs.
        Assert.Empty(answers);
        host.Step();
        // The one unused purchase is that of the gems, bought by the call just before it in the
        // same frame.
        string[] expected = ["account True", "player True", "unlock True", "report True", "advert Finished", "store True", "product gems",
            "purchase None", "unused 1", "forum True", "push True", "permission Granted", "settings Granted"];
        Assert.Equal(expected, answers);
        // Another second of frames must not bring an answer twice.
        host.Run(1);
        Assert.Equal(expected.Length, answers.Count);
    }

    [Fact]
    public void APurchaseComesBackUntilItIsUsedUp()
    {
        StorePurchase? bought = null;
        IReadOnlyList<StorePurchase> unused = [];
        host.Services.Store.Buy("gems", purchase => bought = purchase);
        host.Step();
        Assert.Contains("orderId", bought!.Data);
        host.Services.Store.Unused(purchases => unused = purchases);
        host.Step();
        Assert.Equal(bought, Assert.Single(unused));
        // Takes the data of the purchase, not the name of the product. It counts at once, so the
        // question right after it no longer finds the purchase.
        host.Services.Store.UseUp(bought.Data);
        host.Services.Store.Unused(purchases => unused = purchases);
        host.Step();
        Assert.Empty(unused);
    }

    [Fact]
    public void AlarmsFallDueWhileFramesStandStill()
    {
        var alarms = host.Services.Alarms;
        alarms.Set(0, TimeSpan.FromMilliseconds(300), "replaced", "");
        alarms.Set(1, TimeSpan.FromMilliseconds(300), "cancelled", "");
        alarms.Cancel(1);
        // Takes the place of the first alarm, which had the same number 0. Both earlier ones would
        // be due 100 milliseconds before it, so if replacing or cancelling failed, their notice
        // would come first.
        alarms.Set(0, TimeSpan.FromMilliseconds(400), "Hourgate", "come back");
        var system = (SilentSystem)host.System;
        // No frame is stepped while this waits, so the alarm can't depend on them.
        Assert.True(SpinWait.SpinUntil(() => system.Notice != null, RealTime.Patience));
        Assert.Equal("Hourgate: come back", system.Notice);
    }

    [Theory]
    [InlineData("https://example.org/a?b=c", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("/usr/bin/true", false)]
    [InlineData("mailto:a@example.org", false)]
    public void OnlyWebPagesAreOpened(string address, bool opens)
    {
        // An address that is refused throws nothing; the page just stays null.
        host.OpenPage(address);
        Assert.Equal(opens, ((SilentSystem)host.System).OpenedPage != null);
    }

    [Fact]
    public void PauseAndQuitAreToldOnceToAllHandlersAndThenSaved()
    {
        using var folder = new TemporaryFolder();
        host.OpenUserFolder(folder.Path);
        var told = new List<string>();
        // Stands first in line, so the test also shows that a handler that throws keeps neither
        // the next one nor the saving from its turn.
        host.PauseChanged.Add(_ => throw new InvalidOperationException("a faulty handler"));
        host.PauseChanged.Add(paused =>
        {
            told.Add(paused ? "paused" : "resumed");
            // Stores how many changes were told so far, so the number on the disk shows both that
            // the handler ran and that saving came after it.
            host.Preferences.Set("told", told.Count);
        });
        host.Quitting.Add(() => host.Preferences.Set("told", -1));

        int Stored()
        {
            // Read through a copy: the host still owns the folder.
            using var copy = new TemporaryFolder();
            foreach (var file in Directory.GetFiles(folder.Path)) File.Copy(file, copy.File(Path.GetFileName(file)));
            using var reader = new Preferences(new Log());
            reader.Open(copy.Path);
            return reader.Get("told", 0);
        }
        host.SetPaused(true);
        host.SetPaused(true);
        // The second call changed nothing and was not told, so the count is 1. It is on the disk
        // though nobody called Save and the host still runs.
        Assert.Equal(1, Stored());
        host.SetPaused(false);
        host.Restart();
        // Quitting after Restart must not take back the wish to start again. The handler's -1 is
        // stored as well, so saving comes after the handlers here too.
        host.Quit();
        Assert.Equal(["paused", "resumed"], told);
        Assert.Equal(-1, Stored());
        Assert.True(host.HasQuit && host.StartsAgain);
    }
}
