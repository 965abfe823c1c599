using System.Runtime.CompilerServices;
using Hourgate.Game;
using static Hourgate.Game.AttendanceEventType;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Content;

/// <summary>A week for newcomers, then four for everybody, over and over. The seventh day is worth waiting for.</summary>
sealed class AttendanceTable : Table<BS_BASE_ATTENDANCE>
{
    readonly int[] days = new int[3];

    protected override void Fill()
    {
        Day(WELCOME, PT_SUMMON_N_TICKET_KNIGHT, 5);
        Day(WELCOME, PT_DIAMOND, 200);
        Day(WELCOME, PT_SUMMON_N_TICKET_EQUIP, 5);
        Day(WELCOME, PT_SUMMON_N_TICKET_ARTIFACT, 5);
        Day(WELCOME, PT_DIAMOND, 300);
        Day(WELCOME, PT_SUMMON_P_TICKET_EQUIP, 3);
        Day(WELCOME, PT_SUMMON_P_TICKET_KNIGHT, 5);

        CurrencyType[] best = [PT_SUMMON_P_TICKET_EQUIP, PT_SUMMON_P_TICKET_ARTIFACT, PT_SUMMON_P_TICKET_KNIGHT, PT_SUMMON_P_TICKET_KNIGHT];
        for (var week = 1; week <= best.Length; week++)
        {
            Day(NORMAL, PT_DIAMOND, 20 + 10 * week);
            Day(NORMAL, PT_SUMMON_N_TICKET_KNIGHT, 1 + week);
            Day(NORMAL, PT_DUNGEON_TICKET, 2);
            Day(NORMAL, PT_SUMMON_N_TICKET_EQUIP, 1 + week);
            Day(NORMAL, PT_SECRET_DUST, 10 * week);
            Day(NORMAL, PT_SUMMON_N_TICKET_ARTIFACT, 1 + week);
            Day(NORMAL, best[week - 1], 1 + week);
        }
    }

    void Day(AttendanceEventType calendar, CurrencyType currency, int amount, [CallerLineNumber] int line = 0)
    {
        var day = ++days[(int)calendar];
        Add(new()
        {
            Index = (int)calendar * 100 + day,
            EventType = calendar,
            AttendanceData = day,
            Rewardtype = AttendanceRewardType.MONEY,
            MoneyCurrencyType = currency,
            LocalIndex = 29_500 + (int)currency,
            Amount = amount,
            Image_Path = 1,
            Icon = CurrencyTable.Icon(currency),
        }, line: line);
    }
}
