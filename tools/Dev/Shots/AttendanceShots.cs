/*
 * Opens the gift calendars and the welcome pack over a lobby that has run for a second. Open hands
 * the attendance model an answer as the server would send it, then asks for the popup the model
 * names.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>The calendars of gifts, as the server tells where the player is in them.</summary>
static class AttendanceShots
{
    [Shot("attendance-first", After = 1)]
    static void First(Host host) => Open(host, AttendanceEventType.WELCOME, day: 1);

    [Shot("attendance-week", After = 1.2f)]
    static void Week(Host host) => Open(host, AttendanceEventType.WELCOME, day: 4);

    [Shot("attendance-month", After = 2)]
    static void Month(Host host) => Open(host, AttendanceEventType.NORMAL, day: 18);

    [Shot("attendance-taken", After = 2)]
    static void Taken(Host host) => Open(host, AttendanceEventType.NORMAL, day: 28, isTaken: true);

    [Shot("welcome-pack", After = 1)]
    static void Welcome(Host host)
    {
        LobbyShots.Lobby(host);
        host.Run(1);
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_WELCOME_PACK);
    }

    /// <summary>
    /// The model must have the answer before Calendar is read, since the popup to open is taken
    /// from there. A day whose gift is taken is sent with newDay 0, one still to be taken with 1.
    /// </summary>
    static void Open(Host host, AttendanceEventType calendar, int day, bool isTaken = false)
    {
        LobbyShots.Lobby(host);
        host.Run(1);
        var model = Models.mlAttendance;
        model.Receive_AttendanceDate(new() { attendanceType = (int)calendar, attendanceCount = day, newDay = (sbyte)(isTaken ? 0 : 1) });
        Popups.RequestOpenPopUpUI(model.Calendar);
    }
}
