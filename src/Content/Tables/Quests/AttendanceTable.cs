/*
 * Builds the rows of two attendance calendars, seven days for newcomers and 28 for everybody. Fill
 * lists the rewards in order, and the type of the second argument picks the overload: a currency
 * with an amount, or a prize drawn by a summon. Both overloads get a numbered row from the third,
 * add what is particular to their reward, and store it. The order of the calls is therefore the
 * order of the days.
 */
using System.Runtime.CompilerServices;
using Hourgate.Game;
using static Hourgate.Game.AttendanceEventType;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Content;

/// <summary>A week for newcomers, then four for everybody, over and over. The seventh day is worth waiting for.</summary>
sealed class AttendanceTable : Table<BS_BASE_ATTENDANCE>
{
    /// <summary>
    /// The last day given out in each calendar, indexed by the value of the event type, which must
    /// stay below 3. It is not reset, so Fill may run only once on an instance.
    /// </summary>
    readonly int[] days = new int[3];

    protected override void Fill()
    {
        Day(WELCOME, PT_SUMMON_N_TICKET_KNIGHT, 5);
        Day(WELCOME, PT_DIAMOND, 200);
        Day(WELCOME, PT_SUMMON_N_TICKET_EQUIP, 5);
        Day(WELCOME, PT_SUMMON_N_TICKET_ARTIFACT, 5);
        Day(WELCOME, PT_DIAMOND, 300);
        Day(WELCOME, PT_SUMMON_P_TICKET_EQUIP, 3);
        Day(WELCOME, AttendanceRewardType.GACHA_KINGHT, new(GachaRewardType.CHARACTER, 4, 4));

        // Amounts grow with the week, diamonds from 50 to 200 and ordinary tickets from 2 to 5;
        // only the seventh day changes its kind of reward.
        for (var week = 1; week <= 4; week++)
        {
            Day(NORMAL, PT_DIAMOND, 50 * week);
            Day(NORMAL, PT_SUMMON_N_TICKET_KNIGHT, 1 + week);
            Day(NORMAL, PT_DUNGEON_TICKET, 2);
            Day(NORMAL, PT_SUMMON_N_TICKET_EQUIP, 1 + week);
            Day(NORMAL, PT_SECRET_DUST, 50 * week);
            Day(NORMAL, PT_SUMMON_N_TICKET_ARTIFACT, 1 + week);
            if (week == 1) Day(NORMAL, AttendanceRewardType.GACHA_HERO, new(GachaRewardType.EQUIPMENT, 4, 4));
            else if (week == 2) Day(NORMAL, AttendanceRewardType.GACHA_ARTIFACT, new(GachaRewardType.ARTIFACT, 4, 4));
            else if (week == 3) Day(NORMAL, PT_SUMMON_P_TICKET_KNIGHT, 3);
            else Day(NORMAL, AttendanceRewardType.GACHA_KINGHT, new(GachaRewardType.CHARACTER, 4, 4));
        }
    }

    /// <summary>
    /// The line defaults to that of the call in Fill, so a row is booked to the entry that
    /// describes it.
    /// </summary>
    void Day(AttendanceEventType calendar, CurrencyType currency, int amount, [CallerLineNumber] int line = 0)
    {
        var day = Day(calendar, AttendanceRewardType.MONEY, CurrencyTable.Icon(currency), Keys.CurrencyName(currency), amount);
        day.MoneyCurrencyType = currency;
        Add(day, line: line);
    }

    void Day(AttendanceEventType calendar, AttendanceRewardType reward, Prize prize, [CallerLineNumber] int line = 0)
    {
        var day = Day(calendar, reward, prize.Icon, Keys.SummonName(prize.Key), 1);
        day.ExtraTableIndex = prize.Key;
        Add(day, line: line);
    }

    /// <summary>
    /// Each call uses up a day, so its row must be added, or the calendar has a gap.
    /// </summary>
    BS_BASE_ATTENDANCE Day(AttendanceEventType calendar, AttendanceRewardType reward, string icon, int name, int amount)
    {
        var day = ++days[(int)calendar];
        return new()
        {
            Index = (int)calendar * 100 + day,
            EventType = calendar,
            AttendanceData = day,
            Rewardtype = reward,
            LocalIndex = name,
            Amount = amount,
            Image_Path = 1,
            Icon = icon,
        };
    }
}
