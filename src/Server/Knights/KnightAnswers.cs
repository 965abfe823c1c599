using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>Who the player's knights, hero and gods are, and how they grow.</summary>
sealed class KnightAnswers : Answers
{
    const int RunePlaces = 6;

    internal override void Greet()
    {
        var all = Account.Characters;
        Visitor.Send(new rs_char_list
        {
            serialnos = [.. all.Select(one => one.Serial)],
            tableindexs = [.. all.Select(one => one.Row == Account.Hero ? one.Row + Account.God : one.Row)],
            dragonstonelevels = [.. all.Select(one => one.UpgradeLevel)],
            goldlevels = [.. all.Select(one => one.GoldLevel)],
            promolevels = [.. all.Select(one => (sbyte)one.Promotion)],
            soulstonecounts = [.. all.Select(one => one.SoulStones)],
            transcendencelevel = [.. all.Select(one => one.Transcendence)],
            awakeninglevels = [.. all.Select(one => (sbyte)one.Awakening)],
            mountedrunes = [.. Enumerable.Range(0, RunePlaces).Select(place => all.Select(one => one.Runes.ElementAtOrDefault(place)).ToList())],
        });
    }

    /// <summary>Whether the player has a knight, in whatever form.</summary>
    internal bool Has(int row) => Find(row) is { Promotion: > 0 };

    /// <summary>Gives the player a knight. One whom he has already comes as the soul stones that make one.</summary>
    internal void Give(int row)
    {
        var knight = Find(row) ?? Add(row);
        if (knight.Promotion > 0) knight.SoulStones += Price(knight);
        else knight.Promotion = 1;
        Tell(knight);
    }

    /// <summary>Gives soul stones. As soon as there are enough they become the knight.</summary>
    internal void GiveSoulStones(int row, int count)
    {
        var knight = Find(row) ?? Add(row);
        knight.SoulStones += count;
        Tell(knight);
        if (knight.Promotion > 0 || knight.SoulStones < Price(knight)) return;
        knight.SoulStones -= Price(knight);
        knight.Promotion = 1;
        Visitor.Send(new rs_knight_soulstone2knight { serialno = knight.Serial, soulstonecount = knight.SoulStones });
    }

    public rs_knight_levelup_gold Answer(rq_knight_levelup_gold request)
    {
        var answer = new rs_knight_levelup_gold { serialno = request.serialno, count = request.count, goldlevel = request.goldlevel };
        if (Find(request.serialno, CharacterType.UNIT) is not { } knight) answer.result = (sbyte)PACKET_RESULT.eNotFound1;
        // Asked before something else has changed the knight.
        else if (knight.GoldLevel != request.goldlevel) answer.result = (sbyte)PACKET_RESULT.eNotMatch1;
        else if (request.count < 1 || request.count > HighestLevel(knight) - knight.GoldLevel) answer.result = (sbyte)PACKET_RESULT.eCountExceeded1;
        else if (!Account.ReportGold(request.havegold)) answer.result = (sbyte)PACKET_RESULT.eInvalidParam1;
        else
        {
            // What the player wears and knows may make levels cheaper, never dearer.
            var price = K75Formula.GetCharacterGoldByLevelUpCount(request.count, knight.GoldLevel).ToDoubleNoScale();
            if (request.decgold > 0 && request.decgold < price) price = request.decgold;
            if (!Account.Pay(CurrencyType.PT_GOLD, price)) answer.result = (sbyte)PACKET_RESULT.eNotEnough1;
            else (answer.goldlevel, answer.decgold) = (knight.GoldLevel += request.count, price);
        }
        answer.havegold = Account.Has(CurrencyType.PT_GOLD);
        return answer;
    }

    public rs_char_levelup_dragonstone Answer(rq_char_levelup_dragonstone request)
    {
        var answer = new rs_char_levelup_dragonstone { serialno = request.serialno, count = request.count, dragonstonelevel = request.dragonstonelevel };
        if (Find(request.serialno) is not { } character) answer.result = (sbyte)PACKET_RESULT.eNotFound1;
        else if (character.UpgradeLevel != request.dragonstonelevel) answer.result = (sbyte)PACKET_RESULT.eNotMatch1;
        else if (request.count < 1 || request.count > CCoreStatus_Manager.Instance.GetInfoSize() - character.UpgradeLevel) answer.result = (sbyte)PACKET_RESULT.eCountExceeded1;
        else if (!Account.Pay(CurrencyType.PT_STONE_MEDAL, K75Formula.GetCharacterDragonStoneByLevelUpCount(request.count, character.UpgradeLevel)))
            answer.result = (sbyte)PACKET_RESULT.eNotEnough1;
        else answer.dragonstonelevel = character.UpgradeLevel += request.count;
        answer.dragonstone = Account.Has(CurrencyType.PT_STONE_MEDAL);
        return answer;
    }

    public rs_god_levelup_core Answer(rq_god_levelup_core request)
    {
        var answer = new rs_god_levelup_core { serialno = request.serialno, count = request.count, corelevel = request.corelevel };
        if (Find(request.serialno, CharacterType.GOD) is not { } god) answer.result = (sbyte)PACKET_RESULT.eNotFound1;
        else if (god.GoldLevel != request.corelevel) answer.result = (sbyte)PACKET_RESULT.eNotMatch1;
        else if (request.count < 1 || request.count > K75PAM.Instant.GodMaxLevel - god.GoldLevel) answer.result = (sbyte)PACKET_RESULT.eCountExceeded1;
        else
        {
            var price = K75Formula.GetGodCoreCostByLevelUpCount(god.GoldLevel, request.count);
            if (!Account.Pay(CurrencyType.PT_STONE_CORE, price)) answer.result = (sbyte)PACKET_RESULT.eNotEnough1;
            else (answer.corelevel, answer.usedcore) = (god.GoldLevel += request.count, price);
        }
        answer.havecore = Account.Has(CurrencyType.PT_STONE_CORE);
        return answer;
    }

    /// <summary>Gives the medals back that a knight has had. High levels cost a few diamonds.</summary>
    public rs_knight_reset Answer(rq_knight_reset request)
    {
        var answer = new rs_knight_reset { serialno = request.serialno, dragonstonelevel = request.dragonstonelevel };
        if (Find(request.serialno, CharacterType.UNIT) is not { UpgradeLevel: > 0 } knight) answer.result = (sbyte)PACKET_RESULT.eNotFound1;
        else if (knight.UpgradeLevel >= K75PAM.Instant.MB_CharacterDragonStoneResetNoFreeLevel && !Spend(CurrencyType.PT_DIAMOND, K75PAM.Instant.MB_CharacterDragonStoneResetNeedDia))
            answer.result = (sbyte)PACKET_RESULT.eNotEnough1;
        else
        {
            var refund = K75Formula.GetCharacterDragonStoneByLevelUpCount(knight.UpgradeLevel, 0);
            Account.Gain(CurrencyType.PT_STONE_MEDAL, refund);
            answer.dragonstonelevel = knight.UpgradeLevel = 0;
            (answer.refundpropertytypes, answer.refundpropertys) = ([(sbyte)CurrencyType.PT_STONE_MEDAL], [refund]);
            answer.haveamount = [Account.Has(CurrencyType.PT_STONE_MEDAL)];
        }
        return answer;
    }

    public rs_knight_promo_gradeup Answer(rq_knight_promo_gradeup request)
    {
        var answer = new rs_knight_promo_gradeup { serialno = request.serialno, stuff_serialnos = request.stuff_serialnos, promotype = request.promotype };
        answer.result = (sbyte)Promote(request, answer);
        return answer;
    }

    public rs_knight_awakening_gradeup Answer(rq_knight_awakening_gradeup request)
    {
        var answer = new rs_knight_awakening_gradeup { serialno = request.serialno, stuff_serialnos = request.stuff_serialnos, awakeningtype = request.awakeningtype };
        answer.result = (sbyte)Awaken(request, answer);
        return answer;
    }

    public rs_knight_transcendence Answer(rq_knight_transcendence request)
    {
        var answer = new rs_knight_transcendence { serialno = request.serialno };
        if (Find(request.serialno, CharacterType.UNIT) is not { } knight) answer.result = (sbyte)PACKET_RESULT.eNotFound1;
        else if (knight.GoldLevel - knight.Transcendence < 100) answer.result = (sbyte)PACKET_RESULT.eNotEnough1;
        else answer.transcendencelevel = knight.Transcendence = knight.GoldLevel / 100 * 100;
        return answer;
    }

    PACKET_RESULT Promote(rq_knight_promo_gradeup request, rs_knight_promo_gradeup answer)
    {
        if (Find(request.serialno, CharacterType.UNIT) is not { } knight) return PACKET_RESULT.eNotFound1;
        var data = knight.Data;
        // The rank tells which promotion the client means: after the first it is another.
        if (data.table!.Rank != request.promorank) return PACKET_RESULT.eNotMatch1;
        if (K75CharacterUtil.GetNextPromotion(data) is not { } step) return PACKET_RESULT.eCountExceeded1;
        if (request.promotype != 0)
        {
            var tickets = K75CharacterUtil.GetNeedSpecialPromoTicketCount(data);
            if (!Account.Pay(K75CharacterUtil.GetPromoTicket(data), tickets)) return PACKET_RESULT.eNotEnough1;
            answer.ticketcount = (sbyte)tickets;
        }
        else if (!PaySoulStones(knight, step.RequireCharacter, step.RequireCharacterAmount, request.stuff_serialnos, answer.soulstonecounts)) return PACKET_RESULT.eNotEnough1;
        knight.Promotion++;
        Evolve(knight);
        (answer.promolevel, answer.transformertableindex) = ((sbyte)knight.Promotion, knight.Row);
        return PACKET_RESULT.eSUCCESS;
    }

    PACKET_RESULT Awaken(rq_knight_awakening_gradeup request, rs_knight_awakening_gradeup answer)
    {
        if (Find(request.serialno, CharacterType.UNIT) is not { } knight) return PACKET_RESULT.eNotFound1;
        if (knight.Awakening != request.awakeninglevel) return PACKET_RESULT.eNotMatch1;
        var data = knight.Data;
        if (K75CharacterUtil.GetNextAwakening(data) is not { } step) return PACKET_RESULT.eCountExceeded1;
        var pays = request.awakeningtype != 0;
        var stones = pays ? K75CharacterUtil.GetNeedSpecialAwakeningStoneCount(data) : step.AwakeningStone;
        var tickets = pays ? K75CharacterUtil.GetNeedSpecialAwakeningTicketCount(data) : 0;
        if (Account.Has(CurrencyType.PT_AWAKENING_STONE) < stones || Account.Has(CurrencyType.PT_PROMO_SPECIALTICKET) < tickets) return PACKET_RESULT.eNotEnough1;
        if (!pays && !PaySoulStones(knight, step.RequireCharacter, Array.ConvertAll(step.RequireCharacterAmount, amount => (float)amount), request.stuff_serialnos, answer.soulstonecounts))
            return PACKET_RESULT.eNotEnough1;
        // The client doesn't reckon them itself.
        Spend(CurrencyType.PT_AWAKENING_STONE, stones);
        if (pays) Spend(CurrencyType.PT_PROMO_SPECIALTICKET, tickets);
        answer.used_propertytypes = pays ? [(sbyte)CurrencyType.PT_AWAKENING_STONE, (sbyte)CurrencyType.PT_PROMO_SPECIALTICKET] : [(sbyte)CurrencyType.PT_AWAKENING_STONE];
        answer.used_propertyamounts = pays ? [stones, tickets] : [stones];
        knight.Awakening++;
        Evolve(knight);
        (answer.awakeninglevel, answer.awtransformertableindex, answer.promorank) = ((sbyte)knight.Awakening, knight.Row, (sbyte)knight.Data.grade);
        return PACKET_RESULT.eSUCCESS;
    }

    /// <summary>Takes soul stones of the knight itself and of others, any of the grades that the table wants; nothing if one lacks some.</summary>
    bool PaySoulStones(HeldCharacter knight, int[] wanted, float[] amounts, List<long> stuff, List<int> left)
    {
        var prices = wanted.Zip(amounts).Where(one => one.First > 0).Select(one => (Row: CCharacter_Manager.Instance.GetInfo(one.First)!, Amount: one.Second)).ToList();
        if (stuff.Count != prices.Count || stuff.Distinct().Count() != stuff.Count || stuff[0] != knight.Serial) return false;
        var givers = stuff.Select(serial => Account.Characters.Find(one => one.Serial == serial)).ToList();
        for (var i = 0; i < prices.Count; i++)
            if (givers[i] is not { } giver || K75CharacterUtil.GetOriginRank(giver.Data) != prices[i].Row.Rank || giver.SoulStones < Stones(i)) return false;
        for (var i = 0; i < prices.Count; i++) left.Add(givers[i]!.SoulStones -= Stones(i));
        return true;

        int Stones(int i) => (int)(prices[i].Row.SoulStone * prices[i].Amount);
    }

    static void Evolve(HeldCharacter knight) =>
        knight.Row = K75CharacterUtil.GetForm(CCharacter_Manager.Instance.GetInfo(knight.Row)!, knight.Promotion, knight.Awakening).Index;

    /// <summary>With the most that artifacts can add.</summary>
    int HighestLevel(HeldCharacter knight) =>
        K75CharacterUtil.GetCurrentPromotionMaxLevel(knight.Data) + K75CharacterUtil.GetPromotionLevelBonus(Account.Characters.Select(one => one.Data))
        + K75PAM.Instant.MaxArtifactKnightBonusGoldLevel;

    /// <summary>Takes a price and tells what is left.</summary>
    bool Spend(CurrencyType type, double price)
    {
        if (!Account.Pay(type, price)) return false;
        Visitor.Send(Visitor.Subject<MoneyAnswers>().Purse(type));
        return true;
    }

    /// <summary>Of those whom the player has, not of those of whom he has only soul stones.</summary>
    HeldCharacter? Find(long serial, CharacterType type = CharacterType.NONE) =>
        Account.Characters.Find(one => one.Serial == serial && one.Promotion > 0) is { } found && (type == CharacterType.NONE || found.Data.characterType == type) ? found : null;

    HeldCharacter? Find(int row) => Account.Characters.Find(one => Origin(one.Row) == Origin(row));

    HeldCharacter Add(int row)
    {
        var made = new HeldCharacter { Serial = Account.Characters.Max(one => one.Serial) + 1, Row = Origin(row), GoldLevel = 1 };
        Account.Characters.Add(made);
        return made;
    }

    void Tell(HeldCharacter knight) => Visitor.Send(new rs_char_add
    {
        serialno = knight.Serial, tableindex = knight.Row, dragonstonelevel = knight.UpgradeLevel, goldlevel = knight.GoldLevel,
        promolevel = (sbyte)knight.Promotion, soulstonecount = knight.SoulStones,
    });

    static int Origin(int row) => CCharacter_Manager.Instance.GetInfo(row) is { } known ? K75CharacterUtil.GetOriginKnightTable(known).Index : row;
    static int Price(HeldCharacter knight) => CCharacter_Manager.Instance.GetInfo(knight.Row)?.SoulStone ?? 0;
}
