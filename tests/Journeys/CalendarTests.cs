using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>The gift of the day, which comes by itself when the player has a moment.</summary>
public sealed class CalendarTests : JourneyTest
{
    public CalendarTests()
    {
        client.EnterLobby();
        game.Run(2);
    }

    int Gifts => Account.Mailbox.Count(mail => mail.Message.StartsWith("mail.day"));

    UI_TYPE? Top => client.Mine(() => Popups.OpenPopupList.LastOrDefault())?.uiType;

    [Fact]
    public void ANewcomerGetsItOnceHeHasSeenABattleAndNothingElseIsOpen()
    {
        Assert.Null(Top);
        client.Mine(() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_MAIL_BOX_POPUP));
        client.Models.mlGame.PlayStage = 5;
        game.Run(1);
        Assert.Equal(UI_TYPE.UI_MAIL_BOX_POPUP, Top);
        client.Mine(() => Popups.CloseAll());
        game.Run(1);
        Assert.Null(Top); // where the next tap would close it unseen
        game.Run(2);
        Assert.Equal(UI_TYPE.UI_POPUP_WELCOME_ATTENDANCE, Top);

        client.Mine(() => hand.Key(Key.Escape)); // meant for something else
        Tap("Cancel");
        client.Mine(() => hand.Tap(-355, 700)); // and so was this click beside it
        game.Run(0.5f);
        Assert.Equal(UI_TYPE.UI_POPUP_WELCOME_ATTENDANCE, Top);
        Tap("Take it");
        Assert.Equal((UI_TYPE.UI_OBTAIN_ITEM_POPUP, 1), (Top, Gifts));
        Tap("OK");
        Assert.Null(Top);
    }

    [Fact]
    public void WhoHasClosedItIsAskedAgainTomorrow()
    {
        client.Models.mlGame.PlayStage = 5;
        game.Run(2.5f);
        client.Mine(() => Popups.CloseAll());
        ComeBack();
        Assert.Null(Top);
        game.Skip(24 * 3600);
        ComeBack();
        Assert.Equal(UI_TYPE.UI_POPUP_WELCOME_ATTENDANCE, Top);

        void ComeBack()
        {
            client.Host.SetPaused(true);
            game.Run(0.1f);
            client.Host.SetPaused(false);
            game.Run(4);
        }
    }

    /// <summary>As on a friend's server that is off at night. Nobody could tell him of the new day.</summary>
    [Theory]
    [InlineData(24 * 3600)]
    [InlineData(0)] // where the player is it is still the same day
    public void ItIsOfferedAfterAMidnightWithoutALine(int seconds)
    {
        client.Models.mlGame.PlayStage = 5;
        game.Run(2.5f);
        Tap("Take it", "OK");
        game.Restart(client);
        game.Run(4);
        Assert.Null(Top);
        game.Stop();
        game.Run(1);
        game.Restart();
        game.Server.Host.Clock.Skip(24 * 3600);
        client.Host.Clock.ShiftDate(seconds); // a leap in time would be a sleep
        client.Mine(() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_MAIL_BOX_POPUP));
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(4);
        Assert.Equal(UI_TYPE.UI_MAIL_BOX_POPUP, Top);
        client.Mine(() => Popups.CloseAll());
        game.Run(3);
        Assert.Equal(UI_TYPE.UI_POPUP_WELCOME_ATTENDANCE, Top);
        client.Mine(() => Popups.CloseAll());
        game.Restart(client);
        game.Run(4);
        Assert.Null(Top); // once is enough
    }

    /// <summary>Whoever was busy finds the gift by the dot on the calendar's button.</summary>
    [Fact]
    public void ADotTellsOfTheGiftUntilItIsTaken()
    {
        OpenLobby();
        game.Run(1);
        var dot = client.Host.SceneRoot.FindDeep("noticeCalendarObj")!;
        Assert.True(dot.ActiveSelf);
        client.Session.On_rq_collect_attendance();
        game.Run(0.5f);
        Assert.False(dot.ActiveSelf);
    }

    /// <summary>The next calendar has a window of its own.</summary>
    [Fact]
    public void ANewcomersCalendarClosesWhenItsDaysAreOver()
    {
        client.Models.mlGame.PlayStage = 5;
        game.Run(2.5f);
        Assert.Equal(UI_TYPE.UI_POPUP_WELCOME_ATTENDANCE, Top);
        client.Hear(new rs_attendance_count { attendanceType = (int)AttendanceEventType.NORMAL, attendanceCount = 1, newDay = 1 });
        game.Run(0.5f);
        Assert.Null(Top);
    }

    [Fact]
    public void ARefusalClosesItAndKeepsTheDay()
    {
        client.Models.mlGame.PlayStage = 5;
        game.Run(2.5f);
        game.Type("refuse 1");
        Tap("Take it");
        client.Mine(() => Popups.AddToastMsg(null, "news")); // in place of the reason
        game.Run(3);
        Assert.Equal((null, 0), (Top, Account.DaysAttended));
    }

    [Fact]
    public void ThenTheForumTellsOfItsNewestArticleOnce()
    {
        client.Mine(() => PlayerSetting.Instant.Server.Web = "http://here/");
        client.Models.mlGame.PlayStage = 5;
        game.Run(2.5f);
        Assert.Equal(UI_TYPE.UI_POPUP_WELCOME_ATTENDANCE, Top);
        client.Mine(() => Popups.CloseAll());
        game.Run(3);
        client.Mine(() => hand.Tap(0, 700)); // beside it, as whoever had meant something else
        game.Run(0.5f);
        var system = (SilentSystem)client.Host.System;
        Assert.Equal((UI_TYPE.UI_NOTICE_POPUP, null), (Top, system.OpenedPage));
        Tap("Read it");
        Assert.Equal((null, $"http://here/pages/forum.html#{client.Text("forum.news.number")}"), (Top, system.OpenedPage?.AbsoluteUri));
        client.Mine(() => ServerForum.Instant.TellNews());
        Assert.Null(Top);
    }

    /// <summary>The gift lies in the mailbox. To offer it again would only tell him that he can't have it.</summary>
    [Fact]
    public void AGiftWhoseAnswerIsLostIsntOfferedAgain()
    {
        client.Models.mlGame.PlayStage = 5;
        game.Run(2.5f);
        game.Type("late 5");
        Tap("Take it");
        game.Restart(client);
        game.Run(1);
        Assert.False(Sees("Take it"));
        Assert.Equal((true, 1), (client.Models.mlAttendance.kIsAttendance, Gifts));
    }

    [Fact]
    public void NorIsTheGiftOfWelcome()
    {
        game.Type("late 5");
        client.Mine(() => client.Session.On_rq_set_event(TutorialProgressChecker.WELCOME_BONUS_COMPLETE));
        game.Run(0.1f);
        game.Restart(client);
        Assert.True(client.Models.mlAttendance.kIsReceived_WelcomPack);
    }

    /// <summary>Tables may grow, and layouts with them.</summary>
    [Theory]
    [InlineData(AttendanceEventType.WELCOME)]
    [InlineData(AttendanceEventType.NORMAL)]
    public void EveryDayHasItsPlace(AttendanceEventType calendar)
    {
        client.Hear(new rs_attendance_count { attendanceType = (int)calendar, attendanceCount = 2 });
        var popup = client.Mine(() => Popups.RequestOpenPopUpUI<UI_PopUpAttendance>(client.Models.mlAttendance.Calendar)!);
        Assert.Equal(client.Models.mlAttendance.kDataList.Count, popup.Node.GetAllBelow<AttendanceCard>().Count(card => card != popup.Shown));
        Assert.Equal(2, popup.Node.GetAllBelow<AttendanceCard>().Count(card => card.Taken?.ActiveSelf == true));
    }
}
