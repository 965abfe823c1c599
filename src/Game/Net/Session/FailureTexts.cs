/*
 * Builds the message a player sees when a request fails, from the type of the server's answer and
 * its result number. Toast hands both to Of, which looks the type up in a table filled once, when
 * the class is first used, and joins the text of what failed to the text of the reason. A type
 * that isn't in the table gets the general wording of PacketResults. Whoever calls this has to
 * have found the failure first, since nothing here treats a result of 0 apart.
 */
using System.Collections;
using static Hourgate.Game.PACKET_RESULT;

namespace Hourgate.Game;

/// <summary>Why a request failed, where its own words say more than the result's name: what came to nothing, then the reason.</summary>
public static class FailureTexts
{
    /// <summary>
    /// Rows written with names of PACKET_RESULT and rows written with plain numbers go to different
    /// overloads of Add, and that alone decides how an unlisted result is worded. Two results may
    /// share a text, as 4 and -2 do for rs_guild_subleader_management.
    /// </summary>
    static readonly Table known = new()
    {
        {
            typeof(rs_guildraid_open), "265000",
            (eInvalidParam1, "265003"), (eInvalidParam2, "265004"), (eNotEnough1, "265006"), (eAlreadyExists, "265001"),
            (eNotEnoughAuthority, "265002"), (eNotInGuild, "265005"), (eCoolTimeRemained, "265025"), (eInspectionTime, "265024")
        },
        {
            typeof(rs_guildraid_startbattle), "265010",
            (eInvalidParam1, "265013"), (eNotEnough1, "265012"), (eNotEnoughSeasonTime, "260902"), (eNotEnoughAuthority, "260214"), (eNotOpen, "265011"), (eCoolTimeRemained, "265015")
        },
        {
            typeof(rs_guildraid_buyticket), "265020",
            (eNotEnough1, "265022"), (eCountExceeded1, "265021"), (eCountExceeded2, "265021"), (eNotEnoughSeasonTime, "260902"), (eNotOpen, "265014"), (eCoolTimeRemained, "265015")
        },
        // Guilds have numbers of their own.
        {
            typeof(rs_create_guild), "600000",
            (1, "600001"), (2, "600002"), (3, "600003"), (4, "600004"), (5, "600005"), (6, "600006"), (20, "600007"), (21, "600061")
        },
        {
            typeof(rs_join_guild), "600008",
            (1, "600009"), (2, "600010"), (3, "600011"), (4, "600012"), (5, "600013"), (6, "600014"), (101, "600015"), (102, "600062")
        },
        { typeof(rs_guild_change_info), "600016", (1, "600017"), (2, "600018"), (3, "600019"), (4, "600020"), (5, "600021") },
        { typeof(rs_kick_guild_member), "600022", (1, "600023"), (2, "600024"), (3, "600025"), (4, "160438"), (5, "600063") },
        { typeof(rs_delegate_master), "600026", (1, "600027"), (2, "600028"), (3, "600029"), (4, "160439") },
        { typeof(rs_confirm_join_guild), "600030", (1, "600031"), (2, "600032"), (5, "600033") },
        { typeof(rs_set_guild_notice), "600034", (1, "600035"), (2, "600036"), (3, "600037"), (4, "600038") },
        { typeof(rs_guild_chat), "600039", (1, "600040"), (5, "600041"), (10, "600042"), (20, "600043"), (21, "160220") },
        { typeof(rs_leave_guild), "600044", (1, "600045"), (2, "600046"), (3, "600047") },
        { typeof(rs_guild_buff_reset), "600048", (1, "600049"), (2, "600050"), (3, "600051") },
        { typeof(rs_guild_buff_levelup), "600052", (1, "600053"), (2, "600054"), (3, "600055"), (4, "600056"), (5, "600057") },
        { typeof(rs_gd_join_remaintime), "600058", (1, "600059"), (2, "600060") },
        {
            typeof(rs_guild_subleader_management), "부길마 위임/해제 실패 :",
            (1, "실패"), (4, "존재하지 않는 길드"), (-2, "존재하지 않는 길드"), (5, "길드에 없는 유저"), (-3, "길드에 없는 유저"),
            (18, "길마가 아닌 유저 요청"), (-4, "이미 부길마인 유저"), (-5, "부길마 임명 제한 초과"), (-6, "160439")
        },
        { typeof(rs_guildcoin_receive), "길드 코인 획득 실패 :", (8, "쿨다운 시간이 남았습니다") },
        { typeof(rs_donate_guild_raid_stone), "길드 레이드톤 기부 실패:", (8, "레이드 스톤 부족"), (20, "600060") },
    };

    /// <summary>Tells the player. The arguments are for whichever reason has a place for them.</summary>
    public static void Toast(XProtocol answer, int result, params object?[] arguments) =>
        Popups.AddToastMsg(null, Of(answer, result, arguments));

    /// <summary>
    /// For rs_guildraid_open a result of 8 is eNotEnough1, so the text of 265000 is followed by
    /// that of 265006. A 9 isn't listed there, so 265000 is followed by 265023 and the general text
    /// for 9. For rs_create_guild, 9 gives the text of 600000 and "Unknown Error: 9".
    /// </summary>
    static string Of(XProtocol answer, int result, object?[] arguments)
    {
        // A full disk comes first, so that 126 reads the same for each message, listed or not. The
        // lookup takes the exact runtime type, so an entry for a base class wouldn't serve the
        // classes derived from it.
        if (result == (int)eDiskFull || !known.Failures.TryGetValue(answer.GetType(), out var failure)) return PacketResults.Text(result);
        // Only a listed reason receives the arguments; the beginning and the fallbacks are fetched
        // without them. Numbers of a message's own mustn't reach PacketResults.Text, which would
        // read them as PACKET_RESULT and name a wrong cause.
        return K75Text.Get(failure.Beginning) + (failure.Reasons.TryGetValue(result, out var reason) ? K75Text.Get(reason, arguments)
            : failure.HasOwnNumbers ? $"Unknown Error: {result}" : K75Text.Get("265023") + PacketResults.Text(result));
    }

    /// <summary>The keys of the texts, by message and result.</summary>
    sealed class Table : IEnumerable
    {
        /// <summary>
        /// HasOwnNumbers is set by the overload of Add that made the entry, and matters only for a
        /// result that Reasons lacks.
        /// </summary>
        public readonly Dictionary<Type, (string Beginning, Dictionary<int, string> Reasons, bool HasOwnNumbers)> Failures = [];

        /// <summary>
        /// A message listed twice, or a result listed twice in one row, throws here while the
        /// static field is being filled, and then the whole class is unusable.
        /// </summary>
        public void Add(Type answer, string beginning, params (PACKET_RESULT Result, string Key)[] reasons) =>
            Failures.Add(answer, (beginning, reasons.ToDictionary(reason => (int)reason.Result, reason => reason.Key), HasOwnNumbers: false));

        /// <summary>
        /// Chosen when the results are int literals. They stay as they are, negative ones too, and
        /// needn't exist in PACKET_RESULT.
        /// </summary>
        public void Add(Type answer, string beginning, params (int Result, string Key)[] reasons) =>
            Failures.Add(answer, (beginning, reasons.ToDictionary(reason => reason.Result, reason => reason.Key), HasOwnNumbers: true));

        /// <summary>
        /// The collection initializer above compiles only for a type that is IEnumerable and has a
        /// fitting Add.
        /// </summary>
        public IEnumerator GetEnumerator() => Failures.GetEnumerator();
    }
}
