/*
 * Checks the gifts for daily attendance as the client sees them. The constructor joins a game and
 * logs in, so each test starts with a client that has its session. One test goes the whole way,
 * with game.Run giving the server time to answer; the others hand the client an answer through
 * Hear and look at what the model makes of it.
 */
using Hourgate.Game;
using Hourgate.Tests.Server;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class AttendanceTests : OnlineTest
{
    readonly OnlineClient client;

    public AttendanceTests() => client = game.Join().Login();

    K75AttendanceModel Days => client.Models.mlAttendance;

    [Fact]
    public void ANewcomersFirstGiftIsAskedForAndTaken()
    {
        client.EnterLobby();
        game.Run(1);
        Assert.Equal((AttendanceEventType.WELCOME, 7, 0, false), (Days.kAttendanceType, Days.kDataList.Count, Days.kAttenDanceDate, Days.kIsAttendance));
        // One number counts both events: a success adds 1 and a failure 100. After the second
        // request 101 stands for exactly one of each.
        var told = 0;
        Days.Update_AttendanceData_Event.Add(() => told++);
        Days.Update_AttendanceData_Fail_Event.Add(() => told += 100);
        client.Session.On_rq_collect_attendance();
        game.Run(0.1f);
        Assert.Equal((1, 1, true), (told, Days.kAttenDanceDate, Days.kIsAttendance));
        client.Session.On_rq_collect_attendance();
        game.Run(0.1f);
        Assert.Equal((101, 1, true), (told, Days.kAttenDanceDate, Days.kIsAttendance));
    }

    /// <summary>Servers may know other calendars than this client.</summary>
    [Theory]
    [InlineData(1, 3, 1, 2)]
    [InlineData(1, 3, 0, 3)]
    [InlineData(1, 40, 0, 7)]
    [InlineData(2, 0, 1, 0)]
    [InlineData(0, 5, 1, 0)]
    [InlineData(77, 5, 0, 0)]
    public void AnyNumberOfDaysFits(int calendar, int count, sbyte newDay, int taken)
    {
        // A new day means that today's gift still waits, so a count of 3 gives 2 taken, and 0
        // stays 0. The count 40 is cut to the 7 days of its calendar, and unknown calendars give
        // 0.
        client.Hear(new rs_attendance_count { attendanceType = calendar, attendanceCount = count, newDay = newDay });
        Assert.Equal(taken, Days.kAttenDanceDate);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void TheWelcomePackIsAnnouncedOnceItHasCome(int result, bool hasCome)
    {
        var (came, failed) = (0, 0);
        Days.Receive_WelcomeBonus_Success_Event.Add(() => came++);
        Days.Receive_WelcomeBonus_Fail_Event.Add(() => failed++);
        // The mask has one bit for each step, so the step's number is shifted into its place.
        client.Hear(new rs_set_event { eventMask = 1 << (int)TutorialProgressChecker.WELCOME_BONUS_COMPLETE, result = result });
        Assert.Equal((hasCome, hasCome ? 1 : 0, hasCome ? 0 : 1), (Days.kIsReceived_WelcomPack, came, failed));
        Assert.Equal(hasCome, client.Boxes.Contains(client.Text("216003")));
    }
}
