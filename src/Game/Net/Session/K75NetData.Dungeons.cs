/*
 * Takes the server's answers about dungeons, their tickets and raid stones, and passes them to the
 * dungeon and guild models. Balances that an answer states outright are set, whereas the rewards
 * of a finished dungeon are added. The end of a dungeon takes the longest path: rewards first,
 * then the model, then fresh requests for whatever the run may have changed.
 */
namespace Hourgate.Game;

// Dungeons and missions, and the raid stones that are found there.
public sealed partial class K75NetData
{
    void HearDungeons()
    {
        Hear<rs_dungeon_status>(answer => Dungeons.Net_rs_dungeon_status(answer));
        Hear<rs_dungeon_data>(answer => Dungeons.Net_rs_dungeon_data(answer));
        Hear<rs_dungeon_start>(answer =>
        {
            // A refused start still goes on to the model, unlike a refused purchase below, which
            // ends with the number.
            if (answer.result != 0) TellNumber(answer.result);
            Dungeons.Net_rs_dungeon_start(answer);
        });
        Hear<rs_dungeon_end>(Net_rs_dungeon_end);
        Hear<rs_dungeon_purchase>(answer =>
        {
            if (answer.result != 0) TellNumber(answer.result);
            else Dungeons.Net_rs_dungeon_purchase(answer);
        });
        Hear<rs_soul_dungeon_refresh>(answer =>
        {
            if (answer.result != 0) return;
            // The count left is the server's, so it overwrites the client's. The refresh paid with
            // diamonds below ends in the same model call and differs only in the currency it sets.
            Money.SetValue(CurrencyType.PT_DUNGEON_TICKET_REFRESH_SOUL, answer.remainCount, permitSetGold: false);
            Dungeons.Net_rs_soul_dungeon_refresh(answer.dungeonIndex, answer.dungeonParam);
        });
        Hear<rs_soul_dungeon_refresh_buy>(answer =>
        {
            if (answer.result != 0) return;
            Money.SetValue(CurrencyType.PT_DIAMOND, answer.remainDiaAmount, permitSetGold: false);
            Dungeons.Net_rs_soul_dungeon_refresh(answer.dungeonIndex, answer.dungeonParam);
        });

        Hear<rs_dungeon_raidstone_reward>(answer => Guild.Net_rs_dungeon_raidstone_reward(answer));
        Hear<rs_donate_guild_raid_stone>(answer => Guild.GuildDonateRaidStone(answer));
        Hear<rs_guild_raid_stone_donated>(answer => Guild.GuildMemberRaidStoneDonated(answer));
        Hear<rs_guildraid_donation_list>(answer => Guild.GuildRaidDonationList(answer));
    }

    /// <summary>Screens ask only for what is possible, so this is a number for whoever looks into it. A full disk has words.</summary>
    static void TellNumber(int result) => Popups.AddToastMsg(null, result == (int)PACKET_RESULT.eDiskFull ? PacketResults.Text(result) : $"{result}");

    /// <summary>
    /// Rewards need a result of 0 and lists that fit each other, since the two are paired by
    /// position. A code that converts to NONE is passed over and the rest still count.
    /// </summary>
    void Net_rs_dungeon_end(rs_dungeon_end answer)
    {
        // An index without a dungeon drops the whole answer: no reward, no call to the model and
        // no new requests.
        if (CDungeonInfo_Manager.Instance.GetInfo(answer.dungeonIndex) == null)
        {
            Host.Log.Warning($"{answer.Name}: there is no dungeon {answer.dungeonIndex}");
            return;
        }
        // The reward is the player's even if the list of dungeons hasn't come yet.
        if (answer.result == 0 && K75Model.Fits(answer, answer.currencytypes, answer.currencyamounts))
            foreach (var (code, amount) in answer.currencytypes.Zip(answer.currencyamounts))
                if (K75DungeonModel.CovertDungeonRewardCurrencyType(code) is not CurrencyType.NONE and var currency)
                    Money.AddValue(currency, amount, characterUpdateCheck: true);
        // Reached after a failure too, so the model learns of the end and the state is asked for
        // again in either case.
        Dungeons.Net_rs_dungeon_end(answer);
        Dungeons.RequestEchoes();
        Session.On_rq_dungeon_status();
        Session.On_rq_currency_data(CurrencyType.PT_DUNGEON_TICKET, CurrencyType.PT_DUNGEON_TICKET_AWAKENING, CurrencyType.PT_DUNGEON_TICKET_SOUL);
        Models.mlHeroDance.RequestQuestInfo();
    }
}
