/*
 * Keeps the guild's raid stones, what each member has given, and how long each member's double
 * raid stones last. Answers from the server change MyGuild, the member records or the player's
 * money. UpdateFrame drives UpdateGuildRaidStoneBuff, which adds up the time left and queues
 * members whose time is over. Later passes shorten that queue and send requests, and the Receive
 * methods take in the buff times that the server tells.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

// The stones that open raids: what the guild has of them, who gave them, and whom dungeons pay twice.
public sealed partial class K75GuildModel
{
    /// <summary>Members whose time has just run out; the server is asked about them one by one.</summary>
    public readonly List<long> RaidStoneBuffUpdateTarget = [];

    /// <summary>
    /// Counts down to the next pass of UpdateGuildRaidStoneBuff. It starts at 1 and is set to 2
    /// after each pass, so the first one comes sooner than the rest.
    /// </summary>
    float raidStoneBuffTimer = 1;
    /// <summary>
    /// Starts at 1, so the sum isn't 0 before the first pass has counted.
    /// </summary>
    long totalRaidStoneBuffTime = 1;

    public static bool RaidStoneItemEnable => K75PAM.Instant.RaidStoneX2ItemEnable;

    /// <summary>The seconds that all members have left, as of the last look.</summary>
    public long Get_Total_GuildRaidStornBuffRemainTime() => totalRaidStoneBuffTime;

    public void GuildRaidStoneInfo(rs_guild_raidstone_info answer)
    {
        // Place 0 holds the stone that Stone(0) names, and so on. Without a guild nothing is
        // stored, but the handlers still run.
        MyGuild?.RaidStoneAmounts = [answer.raidstone1, answer.raidstone2, answer.raidstone3];
        Tell.GuildRaidStoneInfo.Call(this);
    }

    public void GuildRaidDonationList(rs_guildraid_donation_list answer)
    {
        // One index reads all four lists below, so an answer that doesn't fit is dropped whole.
        if (!Fits(answer, answer.userids, answer.raidstones[0], answer.raidstones[1], answer.raidstones[2])) return;
        for (var i = 0; i < answer.userids.Count; i++)
            if (DicMyGuildMemberBySerial.TryGetValue(answer.userids[i], out var member)) SetDonations(member, answer.raidstones, i);
        Tell.GuildRaidStoneDonationList.Call(this);
    }

    public void GuildMemberRaidStoneDonated(rs_guild_raid_stone_donated answer)
    {
        // The type serves as an array index and as an offset in Stone, so only 0 to 2 may pass.
        if (answer.type is < 0 or > 2) return;
        // Adds to the amount, whereas GuildRaidDonationList overwrites it with the server's
        // totals.
        if (DicMyGuildMemberBySerial.TryGetValue(answer.userid, out var member)) member.RaidStoneDonationAmounts[answer.type] += answer.amount;
        if (IsMe(answer.userid))
            QueueToast("{0} {1}개가 기부되었습니다", GeneralUtils.CurrencyName(Stone(answer.type)), answer.amount);
        Tell.GuildMemberRaidStoneDonated.Call(this);
    }

    public void GuildDonateRaidStone(rs_donate_guild_raid_stone answer)
    {
        // The answer carries the new balance, not the price, so it is set and not subtracted.
        if (!Failed(answer, answer.result)) Money.SetValue(Stone(answer.type), answer.resultamount, permitSetGold: true);
    }

    public void Net_rs_dungeon_raidstone_reward(rs_dungeon_raidstone_reward answer)
    {
        if (answer.raidstoneamount != 0) Money.AddValue((CurrencyType)answer.raidstonetype, answer.raidstoneamount, characterUpdateCheck: true);
    }

    public void Receive_RaidStoneBuff_RemainTime(rs_raidstone_double_time answer)
    {
        if (answer.result != 0) Host.Current.Log.Warning($"{answer.Name}: result {answer.result}");
        else if (Fits(answer, answer.userSerials, answer.stonedoubleRemainTimes, answer.stonedoubleStartTimes))
            for (var i = 0; i < answer.userSerials.Count; i++)
            {
                var (user, left, isActive) = (answer.userSerials[i], answer.stonedoubleRemainTimes[i], answer.stonedoubleStartTimes[i] > 0);
                // Members change only if the answer is about the player's own guild; the shop
                // below is told of his own time in either case.
                if (MyGuild?.Serial == answer.guildSerial && DicMyGuildMemberBySerial.TryGetValue(user, out var member)) member.SetRaidStoneBuff(left, isActive);
                if (IsMe(user)) Shop.Update_Purchase_RaidStone2XPackage(left, isActive);
            }
        Tell.GuildRaidStonBuffUpdate.Call(this);
    }

    public void Receive_RaidStoneBuff_ChangeTime(rs_raidstone_double_changetime answer) => Receive_RaidStoneBuff_RemainTime(answer);

    public void Request_All_RaidStoneBuff_UpdateData() => Session.On_rq_raidstone_double_time();

    void UpdateGuildRaidStoneBuff(float elapsed)
    {
        raidStoneBuffTimer -= elapsed;
        if (raidStoneBuffTimer >= 0) return;
        raidStoneBuffTimer = 2;
        if (RaidStoneBuffUpdateTarget.Count > 0)
        {
            RaidStoneBuffUpdateTarget.RemoveAt(RaidStoneBuffUpdateTarget.Count - 1);
            // One request goes out per pass, so three queued members take three passes. As this
            // runs before the search below, a member found now waits for the next pass.
            Session.On_rq_raidstone_double_changetime();
        }
        totalRaidStoneBuffTime = 0;
        foreach (var member in DicMyGuildMemberBySerial.Values)
        {
            var left = member.Get_RaidStoneBuffRemainTime();
            totalRaidStoneBuffTime += left;
            // Only a member still marked active with no time left goes on, and a serial is queued
            // just once.
            if (!member.isRaidStoneBuffActive || left > 0 || RaidStoneBuffUpdateTarget.Contains(member.Serial)) continue;
            member.SetRaidStoneBuff(0, isActive: false);
            RaidStoneBuffUpdateTarget.Add(member.Serial);
        }
    }

    /// <summary>
    /// Needs the three stones to follow each other in CurrencyType: grade 2 gives PT_RAID_STONE1 +
    /// 2.
    /// </summary>
    static CurrencyType Stone(sbyte grade) => CurrencyType.PT_RAID_STONE1 + grade;

    static void SetDonations(GuildMemberData member, List<double>[] stones, int i)
    {
        for (var grade = 0; grade < stones.Length; grade++) member.RaidStoneDonationAmounts[grade] = stones[grade][i];
    }
}
