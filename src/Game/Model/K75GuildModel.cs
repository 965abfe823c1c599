/*
 * Keeps the guild's serial and the player's rebirth points, and books raid stones in the purse of
 * K75MoneyModel. A reward is added to what is held, while a donation sets the balance that the
 * server names. The other answers go to NotYet.
 */
namespace Hourgate.Game;

/// <summary>The player's guild, and all that he has seen of others.</summary>
public sealed class K75GuildModel : K75Model
{
    /// <summary>0 without a guild.</summary>
    public int MyGuildSerial { get; private set; }

    // The player's own rebirth points, with or without a guild.
    public double MyWeeklyRebirthPoint, MyTotalRebirthPoint;

    public void SetMyGuildSerial(int serial) => MyGuildSerial = serial;

    public void Net_rs_dungeon_raidstone_reward(rs_dungeon_raidstone_reward answer)
    {
        // An amount of 0 is skipped, so money_update_event isn't raised for nothing.
        if (answer.raidstoneamount != 0) K75ModelManager.Instant.mlMoney.AddValue((CurrencyType)answer.raidstonetype, answer.raidstoneamount, characterUpdateCheck: true);
    }

    public void GuildDonateRaidStone(rs_donate_guild_raid_stone answer)
    {
        // A failure leaves the purse alone. Otherwise type counts from PT_RAID_STONE1: 0 is that
        // stone itself, 2 the currency numbered two higher.
        if (answer.result != 0) FailureTexts.Toast(answer, answer.result);
        else K75ModelManager.Instant.mlMoney.SetValue(CurrencyType.PT_RAID_STONE1 + answer.type, answer.resultamount, permitSetGold: false);
    }

    public void GuildMemberRaidStoneDonated(rs_guild_raid_stone_donated answer) => NotYet(answer);
    public void GuildRaidDonationList(rs_guildraid_donation_list answer) => NotYet(answer);
    public void GuildMemberAddScore(rs_guild_member_addscore answer) => NotYet(answer);
    public void Receive_RaidStoneBuff_RemainTime(rs_raidstone_double_time answer) => NotYet(answer);
    public void Receive_RaidStoneBuff_ChangeTime(rs_raidstone_double_changetime answer) => NotYet(answer);
}
