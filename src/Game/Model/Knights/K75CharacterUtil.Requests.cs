/*
 * Turns the player's wishes to train, promote, reset or regroup knights into calls on Session.
 * Where a method checks level caps, money or party size first, a refusal ends in a toast and
 * Session isn't called; resets, transcendence, joining a party and changing slots go straight
 * through. Nothing here alters a knight or a party itself: parties, for instance, change when
 * KnightParties applies the server's answer.
 */
namespace Hourgate.Game;

// The requests by which a knight grows. One that can't succeed isn't sent: the player is told why.
public static partial class K75CharacterUtil
{
    public static void Net_Rq_CharacterGold_Level_Up(K75CharacterData knight, int count)
    {
        if (count < 1) return;
        if (!isPossibleGoldLevelUp(knight, count))
        {
            Toast("100");
            return;
        }
        // Asking for more than the cap leaves is shortened, not refused: at level 95 of 100, a
        // count of 10 becomes 5. The cost below must be worked out after this, or it would cover
        // levels that aren't asked for.
        count = Math.Min(count, GetMaxGoldLevel(knight) - knight.goldLv);
        // At the cap nothing is left, and a cap that has sunk below the level even gives a
        // negative count.
        if (count < 1) return;
        Session.On_Rq_Knight_Level_Up_Gold(knight.serialId, count, knight.goldLv, Money.UnspentGold, GetGoldByLevelUpCount(knight, count).ToDoubleNoScale());
    }

    /// <summary>For knights, the hero and gods. Warns before the level from which medals aren't given back for free.</summary>
    public static void Net_Rq_CharacterDragonStone_Level_Up(K75CharacterData character, int count)
    {
        if (count < 1) return;
        if (!isPossibleStoneLevelUp(character, count))
        {
            Toast("102");
            return;
        }
        var (pam, medals, level) = (K75PAM.Instant, Money.GetValue(CurrencyType.PT_STONE_MEDAL), character.upgradeLv);
        var limit = pam.MB_CharacterDragonStoneResetNoFreeLevel;
        // Only the step across the limit warns. With a limit of 100, 95 + 4 goes out at once, 95 +
        // 5 asks first, and from 100 on nobody is asked again. Gods are never asked.
        if (character.characterType == CharacterType.GOD || level >= limit || level + count < limit) Send();
        else Popups.AddMsgBoxOkCancel(Send, null, K75Text.Get("143056", pam.MB_CharacterDragonStoneResetNeedDia), instantCallback: true);

        // Level and medals are those read before the box opened, however long the player takes to
        // confirm.
        void Send() => Session.On_Rq_Char_LevelUp_DragonStone(character.serialId, count, level, medals);
    }

    public static void Net_rq_god_levelup_core(K75CharacterData god, int count)
    {
        if (count < 1) return;
        // Unlike gold levels, too high a count is refused whole: two levels below the cap, asking
        // for three sends nothing.
        if (god.godLv + count > K75PAM.Instant.GodMaxLevel) Toast("117");
        else if (Money.GetValue(CurrencyType.PT_STONE_CORE) < K75Formula.GetGodCoreCostByLevelUpCount(god.godLv, count)) QueueToast("103");
        else Session.On_rq_god_levelup_core(god.serialId, count, god.godLv);
    }

    /// <param name="stuff">Whose soul stones it takes: the knight's own first, then as the table lists them.</param>
    /// <param name="isSpecialPromo">Pays in tickets instead.</param>
    public static void Net_Rq_CharacterPromoUpgrade(K75CharacterData knight, List<long> stuff, int promoType, int ticketCount, bool isSpecialPromo)
    {
        // Only the price in tickets is checked here; an ordinary promotion goes out unchecked. A
        // knight without a table row sends rank 0.
        if (isSpecialPromo && Money.GetValue(CurrencyType.PT_PROMO_SPECIALTICKET) < GetNeedSpecialPromoTicketCount(knight)) Toast("105");
        else Session.On_rq_Knight_Promo_Upgrade(knight.serialId, stuff, knight.table?.Rank ?? 0, promoType, ticketCount);
    }

    /// <inheritdoc cref="Net_Rq_CharacterPromoUpgrade"/>
    public static void Net_Rq_CharacterAwakeningUpgrade(K75CharacterData knight, List<long> stuff, int awakeType, int ticketCount, bool isSpecialAwake)
    {
        if (isSpecialAwake && Money.GetValue(CurrencyType.PT_PROMO_SPECIALTICKET) < GetNeedSpecialAwakeningTicketCount(knight)) Toast("105");
        else Session.On_rq_knight_awakening_gradeup(knight.serialId, stuff, knight.awakeningLv, awakeType, ticketCount);
    }

    public static void Net_rq_Knight_Reset(K75CharacterData knight) => Session.On_rq_knight_reset(knight.serialId, knight.upgradeLv);
    public static void Net_rq_Kight_transcendence(K75CharacterData knight) => Session.On_rq_knight_transcendence(knight.serialId);

    public static void Net_rq_Knight_party_changeSlot(KnightPartyType type, int slot) => Session.On_rq_Knight_party_slotChange(type, slot);

    public static void Net_rq_Knight_party_change(KnightPartyType type, long addSerial, long delSerial) =>
        Session.On_rq_knight_party_change(type, Characters.activeSlot, addSerial, delSerial);

    public static void Net_rq_Knight_party_Add(KnightPartyType type, K75CharacterData knight) => Session.On_rq_knight_party_add(type, Characters.activeSlot, knight.serialId);

    /// <summary>Somebody has to fight: the last one stays.</summary>
    public static void Net_rq_Knight_party_Del(KnightPartyType type, K75CharacterData knight)
    {
        if (Characters.ActiveParty.Count <= 1) QueueToast("143062");
        else Session.On_rq_knight_party_del(type, Characters.activeSlot, knight.serialId);
    }
}
