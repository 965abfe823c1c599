/*
 * Sends account requests through a client's session to the test server and checks both ends: what
 * the client's models then hold, and what the server's Account has stored. Each test logs in a
 * client of its own and lets the game run for a moment between a request and the look at its
 * effect. Refusals show in the reason that the client hears and in an account that stays as it
 * was. Where days have to pass, the server's clock is moved on.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

public sealed class AccountTests : OnlineTest
{
    [Fact]
    public void ANameSurvivesARestartAndAFurtherOneCosts()
    {
        var client = game.Join().Login();
        // The 1 on top tells free names from paid ones: the first name leaves cost + 1, the next
        // leaves 1.
        Account.Money[CurrencyType.PT_DIAMOND] = K75PAM.Instant.NicknameChangeCost + 1;
        client.Session.On_rq_change_nickname("Timo");
        game.Run(0.1f);
        Assert.Equal(K75PAM.Instant.NicknameChangeCost + 1, Account.Has(CurrencyType.PT_DIAMOND));
        // The old client is done with after this, so the variable has to take the new one.
        client = game.Return(client, restart: true);
        Assert.Equal("Timo", client.Models.mlAccount.nickName);

        // Just the first of these is paid for. The second is the name he already has, and for the
        // third the remaining 1 doesn't suffice.
        foreach (var name in new[] { "Timon", "Timon", "Timea" }) client.Session.On_rq_change_nickname(name);
        game.Run(0.1f);
        Assert.Equal("Timon", client.Models.mlAccount.nickName);
        Assert.Equal(1, client.Models.mlMoney.GetValue(CurrencyType.PT_DIAMOND));
    }

    /// <summary>
    /// Reason 6 is for a name of 1 or of 17 letters, 2 for characters or words that aren't allowed,
    /// 1 for a name that is taken, even if it differs from it only in case or in Cyrillic letters.
    /// </summary>
    [Theory]
    [InlineData("A", 6)]
    [InlineData("ABCDEFGHIJKLMNOPQ", 6)]
    [InlineData("A B", 2)]
    [InlineData("A\nB", 2)]
    [InlineData("Ti\u200Bmo", 2)]      // looks like another's, and so do these
    [InlineData("Timo\u3164", 2)]
    [InlineData("Timo\u2800", 2)]
    [InlineData("Timo\u02C2", 2)]
    [InlineData("Timo\uFE0F", 2)]
    [InlineData("Timo\U000E0100", 2)]
    [InlineData("Timo\u0335\u0336", 2)]
    [InlineData("Timo/Guild", 2)]
    [InlineData("[System]", 2)]
    [InlineData("[DELETED]x", 2)]
    [InlineData("110005", 2)]          // by its text: the chat calls the sender of its news so
    [InlineData("[\u0405ystem]", 2)]
    [InlineData("\u674E\u5C0F\u9F99", 2)] // boxes, in the game's font
    [InlineData("Timo\U0001F600", 2)]
    [InlineData("TIMO", 1)]
    [InlineData("T\u0456m\u043E", 1)]
    [InlineData("Marigold", 1)]        // of an invented player
    public void RefusesANameThatWouldMislead(string name, int reason)
    {
        // Has to be there before the request, as TIMO and its lookalike are refused for its sake.
        game.Server.Storage.Create().Nickname = "Timo";
        var client = game.Join().Login();
        // No row expects 0, so a refusal that never arrives fails too.
        var heard = 0;
        client.Models.mlAccount.Receive_ChangeNickName_Fail_Event.Add((result, _) => heard = result);
        client.Session.On_rq_change_nickname(client.Text(name));
        game.Run(0.1f);
        Assert.Equal(reason, heard);
        Assert.Equal("", Account.Nickname);
        Assert.False(client.Models.mlAccount.kHaveNickName);
    }

    /// <summary>Whoever didn't hear that something is done asks again.</summary>
    [Fact]
    public void AGiftForAFirstTimeComesOnceAndIsConfirmedAlways()
    {
        var client = game.Join().Login();
        var heard = client.Collect<rs_set_event>();
        foreach (var done in new[] { TutorialProgressChecker.WELCOME_BONUS_COMPLETE, TutorialProgressChecker.WELCOME_BONUS_COMPLETE, TutorialProgressChecker.NONE })
        {
            client.Session.On_rq_set_event(done);
            game.Run(0.1f);
        }
        // The repeated request gets the same answer as the first, though only one mail may come of
        // both.
        Assert.Equal([(1, 4), (1, 4), (0, 0)], heard.Select(answer => (answer.result, answer.eventMask)));
        // The window has promised just that.
        var window = client.Mine(() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_WELCOME_PACK))!.Node;
        Assert.Equal($"{Assert.Single(Account.Mailbox).Amount}", window.FindDeep("Count")!.Get<UILabel>()!.Text);
    }

    [Fact]
    public void NewsAtNightAreAllowedOrNot()
    {
        var client = game.Join().Login();
        foreach (var allowed in new[] { false, true })
        {
            client.Session.On_rq_push_nightblock(allowed);
            game.Run(0.1f);
            Assert.Equal((allowed, !allowed), (client.Mine(() => client.Models.mlAccount.kPushAlarm_Night), Account.SleepsAtNight));
            // A block of 1 goes with news that are allowed, so the setting has to be the same
            // after the push as before it.
            game.Type($"push all rs_push_nightblock block={(allowed ? 1 : 0)}"); // no server decides that
            game.Run(0.1f);
            Assert.Equal(allowed, client.Mine(() => client.Models.mlAccount.kPushAlarm_Night));
        }
    }

    /// <summary>A week for newcomers, then four weeks over and over.</summary>
    [Fact]
    public void EachDayHasItsGiftOnce()
    {
        var client = game.Join().Login();
        var days = new List<(int, int, int)>();
        client.Session.Event.On<rs_attendance_count>().Add(answer => days.Add((answer.attendanceType, answer.attendanceCount, answer.newDay)));
        for (var day = 1; day <= 36; day++)
        {
            // Each day gives two answers, one before the gift is taken (newDay 1) and one after
            // (newDay 0). Day d has the indexes 2d - 2 and 2d - 1, so Skip(13) begins with the end
            // of day 7 and Skip(69) with that of day 35.
            client.Session.On_rq_Attendance_Count();
            client.Session.On_rq_collect_attendance();
            game.Run(0.1f);
            client.Session.On_rq_collect_attendance();
            client.Session.On_rq_Attendance_Count();
            game.Run(0.1f);
            game.Server.Host.Clock.Skip(24 * 3600);
        }
        // There were 72 requests to collect, two a day, and the second of a day brings nothing.
        Assert.Equal(36, Account.Mailbox.Count);
        Assert.Equal([(1, 1, 1), (1, 1, 0), (1, 2, 1)], days.Take(3));
        Assert.Equal([(1, 7, 0), (2, 1, 1)], days.Skip(13).Take(2));
        Assert.Equal([(2, 28, 0), (2, 1, 1)], days.Skip(69).Take(2));
        // The mail of day n lies at index n - 1, which holds only as long as none is taken before
        // this.
        Assert.Equal(
            [MailType.MSGTYPE_SUMMON_KNIGHT, MailType.MSGTYPE_SUMMON_EQUIPMENT, MailType.MSGTYPE_SUMMON_ARTIFACT, MailType.MSGTYPE_SUMMON_KNIGHT],
            new[] { 7, 14, 21, 35 }.Select(day => Account.Mailbox[day - 1].Kind));

        client.TakeMails(Account);
        game.Run(0.1f);
        Assert.Empty(Account.Mailbox);
    }
}
