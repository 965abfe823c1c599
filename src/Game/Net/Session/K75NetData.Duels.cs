/*
 * Connects the server's answers about duels to the duel model, and does around it what the model
 * isn't left to do: setting balances, telling of failures and asking for quest progress again. The
 * model gets each answer whether or not the request succeeded, so it has to look at the result
 * itself.
 */
namespace Hourgate.Game;

// Duels.
public sealed partial class K75NetData
{
    void HearDuels()
    {
        Hear<rs_pvp_info>(answer => Duels.PvPInfo(answer));
        Hear<rs_pvp_battle_start>(Net_rs_pvp_battle_start);
        Hear<rs_pvp_battle_end>(answer =>
        {
            // A duel that the server doesn't accept is over all the same.
            PacketResults.Succeeds(answer.result);
            Duels.PvPBattleEnd(answer);
            Models.mlHeroDance.RequestQuestInfo();
        });
        Hear<rs_pvp_battle_buy>(answer =>
        {
            // The amount is the new balance, not a difference, so it replaces the old one, and
            // only after a success. Of the failures only eNotEnough1 is told here.
            if (answer.result == 0) Money.SetValue((CurrencyType)answer.currencytype, answer.currencyamount, permitSetGold: false);
            else if (answer.result == (int)PACKET_RESULT.eNotEnough1) Popups.AddToastMsg(null, K75Text.Get("121028"), toastTime: 1);
            Duels.PvPChallengePurchase(answer);
        });
        Hear<rs_pvp_season_reset>(answer => Duels.PvPSeasonReset(answer));
        Hear<rs_pvp_achievement_reward>(answer =>
        {
            if (answer.result == 0) Money.SetValue((CurrencyType)answer.currencytype, answer.haveamount, permitSetGold: false);
            Models.mlPvpRanking.OnResponseRewardPvpAchieve(answer);
        });
    }

    static void Net_rs_pvp_battle_start(rs_pvp_battle_start answer)
    {
        // Comes before the check, so that the model hears of a refused start as well.
        Duels.PvPBattleStart(answer);
        if (answer.result == 0) return;
        GeneralUtils.DebugPopup("PvP Battle Start Error: {0}", (PACKET_RESULT)answer.result);
        if (answer.result == (int)PACKET_RESULT.eNotFound2) Toast("PvP 매칭 상대가 없습니다");
    }
}
