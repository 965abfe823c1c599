/*
 * Builds the rows of the mission lists, two of ordinary missions and one that asks for certain
 * knights. Fill names the missions in order; Mission and Collect each take a basic row from Row,
 * which numbers it within its list and sets texts and reward, then fill in the conditions and add
 * it. Because keys and text numbers come from that order, a mission put in the middle of a list
 * renumbers those after it, and their texts must move along.
 */
using System.Runtime.CompilerServices;
using Hourgate.Game;
using static Hourgate.Game.CurrencyType;
using static Hourgate.Game.QuestContentsType;
using static Hourgate.Game.TutorialMissionType;

namespace Hourgate.Content;

/// <summary>
/// Missions lead new players from one room of the game to the next, and pay in what the next one takes. Titles and goals
/// stand in content/texts/missions.txt.
/// </summary>
sealed class MissionTable : Table<Mission_Info>
{
    /// <summary>
    /// The last order given out in each list, indexed by the value of the list, which must stay
    /// below 4. It carries over between calls, so Fill may run only once on an instance.
    /// </summary>
    readonly int[] orders = new int[4];

    protected override void Fill()
    {
        Mission(BASIC, KNIGHT_LEVELUP, 10, PT_DIAMOND, 50, "level");
        Mission(BASIC, ESTATE_LEVELUP, 10, PT_SUMMON_N_TICKET_KNIGHT, 2, "castle");
        Mission(BASIC, SUMMON, 3, PT_SUMMON_N_TICKET_EQUIP, 3, "summon");
        Mission(BASIC, TOP_STAGE, 15, PT_DIAMOND, 100, "flag");
        Mission(BASIC, EQUIPMENT_WORN, 3, PT_SUMMON_N_TICKET_KNIGHT, 3, "armour");
        Mission(BASIC, PARTY, 6, PT_SUMMON_N_TICKET_ARTIFACT, 3, "party");
        Mission(BASIC, SAFEBOX, 3, PT_DIAMOND, 50, "safe");
        // The same contents may come twice in a list with a higher goal, as the key depends on the
        // order alone.
        Mission(BASIC, TOP_STAGE, 50, PT_SUMMON_P_TICKET_KNIGHT, 1, "boss");
        Mission(BASIC, REBIRTH, 1, PT_DIAMOND, 200, "hourglass");
        Mission(BASIC, KNIGHT_UPGRADE, 10, PT_SUMMON_P_TICKET_EQUIP, 2, "medal");

        Mission(ADVANCED, DUNGEON_WIN, 3, PT_DUNGEON_TICKET, 2, "dungeon");
        Mission(ADVANCED, DUEL, 3, PT_HONOR_COIN, 100, "battle");
        Mission(ADVANCED, SECRET_FILE_LEVELUP, 1, PT_SECRET_DUST, 30, "secret-file");
        Mission(ADVANCED, ARTIFACTS_WORN, 5, PT_SUMMON_P_TICKET_ARTIFACT, 1, "vase");
        Mission(ADVANCED, GOD_LEVELUP, 3, PT_STONE_CORE, 50, "core");
        Mission(ADVANCED, TOWER_FLOOR, 5, PT_DIAMOND, 100, "tower");
        Mission(ADVANCED, HERO_LEVEL, 5, PT_SUMMON_P_TICKET_KNIGHT, 2, "crown");
        Mission(ADVANCED, GUILD, 1, PT_GUILD_COIN, 100, "guild");
        Mission(ADVANCED, PROMOTIONS, 1, PT_DIAMOND, 200, "promotion");
        Mission(ADVANCED, KNIGHTS, 20, PT_SUMMON_P_TICKET_KNIGHT, 5, "helmet");

        // A collecting event: common knights, one of each people, and the last reward for whoever has called them all. The first week brings
        // as many summons as the rest of the month: who lacks somebody twice by then may wait for weeks.
        Collect([1, 2, 36], 1, PT_SUMMON_N_TICKET_KNIGHT, 5);
        Collect([4, 41, 15], 2, PT_SUMMON_P_TICKET_KNIGHT, 2);
        Collect([46, 23, 45], 2, PT_SUMMON_P_TICKET_KNIGHT, 3);
        // This one goes straight from Row to Add, so it carries a reward but no mission type,
        // knight or goal.
        Add(Row(COLLECT, PT_DIAMOND, 1000, "trophy"));
    }

    /// <summary>
    /// An ordinary mission uses only the first of the three conditions, and its goal goes into the
    /// second parameter.
    /// </summary>
    void Mission(TutorialMissionType list, QuestContentsType contents, int goal, CurrencyType currency, int amount, string icon, [CallerLineNumber] int line = 0)
    {
        var mission = Row(list, currency, amount, icon);
        (mission.Mission_Type_1, mission.Mission_Param2_1) = (contents, goal);
        Add(mission, line: line);
    }

    /// <summary>
    /// Takes exactly three knights, one for each condition: a shorter array throws, and further
    /// numbers would be ignored. The same count holds for each knight, so [4, 41, 15] with 2 asks
    /// for 1004, 1041 and 1015 twice each.
    /// </summary>
    void Collect(int[] knights, int times, CurrencyType currency, int amount, [CallerLineNumber] int line = 0)
    {
        var mission = Row(COLLECT, currency, amount, "helmet");
        mission.Mission_Type_1 = mission.Mission_Type_2 = mission.Mission_Type_3 = KNIGHT;
        (mission.Mission_Param1_1, mission.Mission_Param1_2, mission.Mission_Param1_3) = (Keys.Knight(knights[0]), Keys.Knight(knights[1]), Keys.Knight(knights[2]));
        mission.Mission_Param2_1 = mission.Mission_Param2_2 = mission.Mission_Param2_3 = times;
        Add(mission, line: line);
    }

    /// <summary>
    /// Counts up the list on each call, so a row that is made but not added leaves a gap in the
    /// order.
    /// </summary>
    Mission_Info Row(TutorialMissionType list, CurrencyType currency, int amount, string icon)
    {
        var order = ++orders[(int)list];
        // Leaves room for 99 missions before a key runs into the next list. In a list of value 1
        // the third mission has key 103, its title number 8,711,030 and its goal text 8,711,031.
        var key = (int)list * 100 + order;
        return new()
        {
            Index = key,
            TitleLocal = Keys.MissionTitle(key),
            DescLocal = Keys.MissionTitle(key) + 1,
            Mission_Group = list,
            Mission_Order = order,
            Reward_Type = MailType.MSGTYPE_PROPERTY,
            Reward_Param1 = (int)currency,
            Reward_Param2 = amount,
            IconPath = icon,
        };
    }
}
