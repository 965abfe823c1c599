using System.Collections;
using static Hourgate.Game.PACKET_RESULT;

namespace Hourgate.Game;

/// <summary>Why a request failed, where its own words say more than the result's name: what came to nothing, then the reason.</summary>
public static class FailureTexts
{
    [Text] static readonly Table known = new()
    {
        {
            typeof(rs_guildraid_open), "265000",
            (eInvalidParam1, "265003"), (eInvalidParam2, "265004"), (eNotEnough1, "265006"), (eAlreadyExists, "265001"),
            (eNotEnoughAuthority, "265002"), (eNotInGuild, "265005"), (eCoolTimeRemained, "265025"), (eInspectionTime, "265024")
        },
        {
            typeof(rs_guildraid_startbattle), "265010",
            (eInvalidParam1, "265013"), (eNotEnough1, "265012"), (eNotEnoughSeasonTime, "260902"), (eNotEnoughAuthority, "260214"), (eNotOpen, "265011")
        },
        {
            typeof(rs_guildraid_buyticket), "265020",
            (eNotEnough1, "265022"), (eCountExceeded1, "265021"), (eCountExceeded2, "265021"), (eNotEnoughSeasonTime, "260902"), (eNotOpen, "265014")
        },
        { typeof(rs_donate_guild_raid_stone), "길드 레이드톤 기부 실패:", (eNotEnough1, "레이드 스톤 부족"), (eNotInGuild, "600060") },
    };

    /// <summary>Tells the player. The arguments are for whichever reason has a place for them.</summary>
    public static void Toast(XProtocol answer, int result, params object?[] arguments) =>
        PopupManager.Instant.AddToastMsg(null, Of(answer, result, arguments));

    static string Of(XProtocol answer, int result, object?[] arguments)
    {
        if (!known.Failures.TryGetValue(answer.GetType(), out var failure)) return PacketResults.Text(result);
        return K75Text.Get(failure.Beginning) +
            (failure.Reasons.TryGetValue(result, out var reason) ? K75Text.Get(reason, arguments) : K75Text.Get("265023") + PacketResults.Text(result));
    }

    /// <summary>The keys of the texts, by message and result.</summary>
    sealed class Table : IEnumerable<string>
    {
        public readonly Dictionary<Type, (string Beginning, Dictionary<int, string> Reasons)> Failures = [];

        public void Add(Type answer, string beginning, params (PACKET_RESULT Result, string Key)[] reasons) =>
            Failures.Add(answer, (beginning, reasons.ToDictionary(reason => (int)reason.Result, reason => reason.Key)));

        public IEnumerator<string> GetEnumerator() => Failures.Values.SelectMany(failure => failure.Reasons.Values.Prepend(failure.Beginning)).GetEnumerator();
        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
    }
}
