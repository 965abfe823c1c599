/*
 * Keeps the characters of an account: what level they have, what they cost to raise and which form
 * they stand in, all held in Account.Characters. A request is answered in steps: the character is
 * found by serial, the level that the client believes in is compared with the stored one, the
 * wanted rise is checked against its limit, the price is paid, and then the record changes and
 * goes into the answer. Other subjects come in through Give, GiveSoulStones, Has, Find and
 * FindRow. A record with Promotion 0 stands for somebody of whom there are only soul stones; Win
 * lifts it to 1, and from then on Find sees it.
 */
using Hourgate.Game;
using static Hourgate.Game.CurrencyType;
using static Hourgate.Game.PACKET_RESULT;

namespace Hourgate.Server;

/// <summary>Who the player's knights, hero and gods are, and how they grow.</summary>
sealed class KnightAnswers : Answers
{
    internal const int RunePlaces = 6;

    Deeds Deeds => Visitor.Subject<Deeds>();

    internal override void Greet() => Answer(new rq_char_list());

    public void Answer(rq_char_list _)
    {
        // Raised first, so that the list sent next already shows the hero as he is now.
        Account.RaiseHero();
        List(Account.Characters);
    }

    /// <summary>Lets the hero keep up, whatever his party owes its strength to.</summary>
    internal void RaiseHero()
    {
        if (Account.RaiseHero() is { } hero) List([hero]);
    }

    /// <summary>
    /// The lists are columns: entry i of each belongs to the same character. The runes are turned
    /// round, with one list for each place and in it one entry for each character, so two
    /// characters make six lists of two. Whoever has fewer runes gets the default in the places
    /// left over. The hero's table index is his row plus the chosen god, so row 100 with god 2 goes
    /// out as 102.
    /// </summary>
    void List(List<HeldCharacter> those) => Visitor.Send(new rs_char_list
    {
        serialnos = [.. those.Select(one => one.Serial)],
        tableindexs = [.. those.Select(one => one.Row == Account.Hero ? one.Row + Account.God : one.Row)],
        dragonstonelevels = [.. those.Select(one => one.UpgradeLevel)],
        goldlevels = [.. those.Select(one => one.GoldLevel)],
        promolevels = [.. those.Select(one => (sbyte)one.Promotion)],
        soulstonecounts = [.. those.Select(one => one.SoulStones)],
        transcendencelevel = [.. those.Select(one => one.Transcendence)],
        awakeninglevels = [.. those.Select(one => (sbyte)one.Awakening)],
        mountedrunes = [.. Enumerable.Range(0, RunePlaces).Select(place => those.Select(one => one.Runes.ElementAtOrDefault(place)).ToList())],
    });

    /// <summary>Whether the player has a knight, in whatever form.</summary>
    internal bool Has(int row) => FindRow(row) is { Promotion: > 0 };

    /// <summary>Gives the player a knight. One whom he has already comes as the soul stones that make one.</summary>
    internal void Give(int row)
    {
        // FindRow matches any form, so a promoted knight given again by his first row is found and
        // not added twice.
        var knight = FindRow(row) ?? Add(row);
        // Soul stones that were collected earlier stay untouched when the knight is won this way;
        // only the way through MakeOfSoulStones uses them up.
        if (knight.Promotion > 0) knight.SoulStones += knight.Info.SoulStone;
        else Win(knight);
        // Sent after the change, because the message carries the whole state and not a difference.
        Tell(knight);
        Account.KnightCalls[row] = Account.KnightCalls.GetValueOrDefault(row) + 1;
        Visitor.Subject<MissionAnswers>().TellCall(row);
    }

    /// <summary>Gives soul stones. As soon as there are enough they become the knight.</summary>
    internal void GiveSoulStones(int row, int count)
    {
        var knight = FindRow(row) ?? Add(row);
        knight.SoulStones += count;
        // The client hears of the stones before it hears of the knight made of them. With 25 held,
        // 10 given and 30 needed, it is told 35 here, and the answer below then leaves 5.
        Tell(knight);
        // A result other than 0 only means that there is nothing to make yet, or that the knight
        // is there already, so it isn't sent.
        if (MakeOfSoulStones(knight) is { result: 0 } made) Visitor.Send(made);
    }

    /// <summary>
    /// Searches the list itself, since Find passes over characters with Promotion 0, and those are
    /// the ones to be made here.
    /// </summary>
    public XProtocol Answer(rq_knight_soulstone2knight request) =>
        Account.Characters.Find(one => one.Serial == request.serialno) is { } knight ? MakeOfSoulStones(knight) : Refusal.Of(request, eNotFound1);

    rs_knight_soulstone2knight MakeOfSoulStones(HeldCharacter knight)
    {
        // Having the knight already is tested first, so stones beyond his price are never spent on
        // him a second time. The answer has the stone count in it for a failure too.
        var result = knight.Promotion > 0 ? eAlreadyExists : knight.SoulStones < knight.Info.SoulStone ? eNotEnough1 : eSUCCESS;
        if (result == eSUCCESS)
        {
            knight.SoulStones -= knight.Info.SoulStone;
            Win(knight);
            Visitor.Subject<MissionAnswers>().TellCall(knight.Row);
        }
        return new() { result = (sbyte)result, serialno = knight.Serial, soulstonecount = knight.SoulStones };
    }

    public XProtocol Answer(rq_knight_levelup_gold request)
    {
        if (Find(request.serialno, CharacterType.UNIT) is not { } knight) return Refusal.Of(request, eNotFound1);
        // Asked before something else has changed the knight.
        if (knight.GoldLevel != request.goldlevel) return Refusal.Of(request, eNotMatch1);
        // Compares the count with the levels left, which keeps a huge count from overflowing a
        // sum. With a highest level of 100 and a knight at 95, counts from 1 to 5 pass; at the
        // limit none does.
        if (request.count < 1 || request.count > HighestLevel(knight) - knight.GoldLevel) return Refusal.Of(request, eCountExceeded1);
        if (!Account.ReportGold(request.havegold)) return Refusal.Of(request, eInvalidParam1);
        // The price is worked out here from the stored level, and must be before the level rises.
        // What PayGold hands out as the price goes back to the client as decgold.
        if (!Account.PayGold(K75Formula.GetCharacterGoldByLevelUpCount(request.count, knight.GoldLevel), request.decgold, out var price))
            return Refusal.Of(request, eNotEnough1);
        knight.GoldLevel += request.count;
        Deeds.Count(QuestContentsType.KNIGHT_LEVELUP, request.count);
        return new rs_knight_levelup_gold { serialno = knight.Serial, count = request.count, goldlevel = knight.GoldLevel, havegold = Account.Has(PT_GOLD), decgold = price };
    }

    public XProtocol Answer(rq_char_levelup_dragonstone request)
    {
        // Knights and gods pass, the hero doesn't. Unlike the other ways to rise, this one is
        // shared by both types.
        if (Find(request.serialno) is not { Info.Type: not CharacterType.HERO } character) return Refusal.Of(request, eNotFound1);
        if (character.UpgradeLevel != request.dragonstonelevel) return Refusal.Of(request, eNotMatch1);
        // The size of the core status table is the highest level. With 500 rows and a character at
        // 498, counts of 1 and 2 pass.
        if (request.count < 1 || request.count > CCoreStatus_Manager.Instance.GetInfoSize() - character.UpgradeLevel) return Refusal.Of(request, eCountExceeded1);
        var price = K75Formula.GetCharacterDragonStoneByLevelUpCount(request.count, character.UpgradeLevel);
        if (!Account.Pay(PT_STONE_MEDAL, price)) return Refusal.Of(request, eNotEnough1);
        // Kept from before the rise, because the deed counts by how much HighestUpgrade moves and
        // not by the levels bought. A rise that leaves it where it was counts 0.
        var before = character.HighestUpgrade;
        character.UpgradeLevel += request.count;
        if (character.Info.Type == CharacterType.UNIT) Deeds.Count(QuestContentsType.KNIGHT_UPGRADE, character.HighestUpgrade - before);
        return new rs_char_levelup_dragonstone
        {
            serialno = character.Serial, count = request.count, dragonstonelevel = character.UpgradeLevel, dragonstone = Account.Has(PT_STONE_MEDAL),
        };
    }

    /// <summary>
    /// A god's core level is stored in GoldLevel, the same field that holds a knight's gold level.
    /// </summary>
    public XProtocol Answer(rq_god_levelup_core request)
    {
        if (Find(request.serialno, CharacterType.GOD) is not { } god) return Refusal.Of(request, eNotFound1);
        if (god.GoldLevel != request.corelevel) return Refusal.Of(request, eNotMatch1);
        if (request.count < 1 || request.count > K75PAM.Instant.GodMaxLevel - god.GoldLevel) return Refusal.Of(request, eCountExceeded1);
        // Takes the level first and the count second, the other way round from the two formulas
        // for gold and dragon stones.
        var price = K75Formula.GetGodCoreCostByLevelUpCount(god.GoldLevel, request.count);
        if (!Account.Pay(PT_STONE_CORE, price)) return Refusal.Of(request, eNotEnough1);
        god.GoldLevel += request.count;
        Deeds.Count(QuestContentsType.GOD_LEVELUP, request.count);
        return new rs_god_levelup_core { serialno = god.Serial, count = request.count, corelevel = god.GoldLevel, havecore = Account.Has(PT_STONE_CORE), usedcore = price };
    }

    /// <summary>Gives the medals back that a knight has had. High levels cost a few diamonds.</summary>
    public XProtocol Answer(rq_knight_reset request)
    {
        // A knight at level 0 has nothing to give back and is refused as if he weren't found,
        // before any diamonds are asked for.
        if (Find(request.serialno, CharacterType.UNIT) is not { UpgradeLevel: > 0 } knight) return Refusal.Of(request, eNotFound1);
        if (knight.UpgradeLevel != request.dragonstonelevel) return Refusal.Of(request, eNotMatch1); // he may have been told another price
        // The level named by the setting already costs diamonds; only those below it are free.
        var isFree = knight.UpgradeLevel < K75PAM.Instant.MB_CharacterDragonStoneResetNoFreeLevel;
        if (!isFree && !Spend(PT_DIAMOND, K75PAM.Instant.MB_CharacterDragonStoneResetNeedDia)) return Refusal.Of(request, eNotEnough1);
        // The price of going from 0 to the present level in one step, which is the whole of what
        // those levels cost. It has to be taken before the level is set to 0.
        var refund = K75Formula.GetCharacterDragonStoneByLevelUpCount(knight.UpgradeLevel, 0);
        Account.Refund(PT_STONE_MEDAL, refund);
        knight.UpgradeLevel = 0;
        return new rs_knight_reset
        {
            serialno = knight.Serial, refundpropertytypes = [(sbyte)PT_STONE_MEDAL], refundpropertys = [refund], haveamount = [Account.Has(PT_STONE_MEDAL)],
        };
    }

    public XProtocol Answer(rq_knight_promo_gradeup request)
    {
        if (Find(request.serialno, CharacterType.UNIT) is not { } knight) return Refusal.Of(request, eNotFound1);
        var data = knight.Data;
        // The rank tells the first promotion from later ones.
        if (data.grade != request.promorank) return Refusal.Of(request, eNotMatch1);
        // Null means that no promotion follows the present one.
        if (K75CharacterUtil.GetNextPromotion(data) is not { } step) return Refusal.Of(request, eCountExceeded1);
        // Made before the payment, because PaySoulStones writes the counts that are left straight
        // into it.
        var answer = new rs_knight_promo_gradeup { serialno = knight.Serial, stuff_serialnos = request.stuff_serialnos, promotype = request.promotype };
        if (request.promotype != 0)
        {
            if (data.table!.Region == CharacterRegionType.RAID) return Refusal.Of(request, eInvalidParam1); // they take soul stones only
            // Read from the data of the present grade, so it has to come before the promotion is
            // raised.
            answer.ticketcount = (sbyte)K75CharacterUtil.GetNeedSpecialPromoTicketCount(data);
            if (!Account.Pay(PT_PROMO_SPECIALTICKET, answer.ticketcount)) return Refusal.Of(request, eNotEnough1);
        }
        else if (!PaySoulStones(knight, K75CharacterUtil.GetPrice(step), request.stuff_serialnos, answer.soulstonecounts))
            return Refusal.Of(request, eNotEnough1);
        // Evolve picks the form by the promotion, so the number rises first, and the row in the
        // answer is read last.
        knight.Promotion++;
        Evolve(knight);
        Deeds.Tell(QuestContentsType.PROMOTIONS);
        (answer.promolevel, answer.transformertableindex) = ((sbyte)knight.Promotion, knight.Row);
        return answer;
    }

    public XProtocol Answer(rq_knight_awakening_gradeup request)
    {
        if (Find(request.serialno, CharacterType.UNIT) is not { } knight) return Refusal.Of(request, eNotFound1);
        if (knight.Awakening != request.awakeninglevel) return Refusal.Of(request, eNotMatch1);
        var data = knight.Data;
        if (K75CharacterUtil.GetNextAwakening(data) is not { } step) return Refusal.Of(request, eCountExceeded1);
        var byTickets = request.awakeningtype != 0;
        // Awakening stones are needed either way, only in different numbers. Tickets take the
        // place of the soul stones and are 0 otherwise.
        var stones = byTickets ? K75CharacterUtil.GetNeedSpecialAwakeningStoneCount(data) : step.AwakeningStone;
        var tickets = byTickets ? K75CharacterUtil.GetNeedSpecialAwakeningTicketCount(data) : 0;
        // Both are checked before PaySoulStones, which takes its stones at once: a refusal after
        // it would leave them spent without an awakening.
        if (Account.Has(PT_AWAKENING_STONE) < stones || Account.Has(PT_PROMO_SPECIALTICKET) < tickets) return Refusal.Of(request, eNotEnough1);
        var answer = new rs_knight_awakening_gradeup { serialno = knight.Serial, stuff_serialnos = request.stuff_serialnos, awakeningtype = request.awakeningtype };
        if (!byTickets && !PaySoulStones(knight, K75CharacterUtil.GetPrice(step), request.stuff_serialnos, answer.soulstonecounts)) return Refusal.Of(request, eNotEnough1);
        // The client doesn't take them off by itself.
        Spend(PT_AWAKENING_STONE, stones);
        if (byTickets) Spend(PT_PROMO_SPECIALTICKET, tickets);
        answer.used_propertytypes = [(sbyte)PT_AWAKENING_STONE, (sbyte)PT_PROMO_SPECIALTICKET];
        answer.used_propertyamounts = [stones, tickets];
        // As with a promotion, the level comes before Evolve, and row and rank are read for the
        // answer after it.
        knight.Awakening++;
        Evolve(knight);
        Deeds.Tell(QuestContentsType.AWAKENINGS);
        (answer.awakeninglevel, answer.awtransformertableindex, answer.promorank) = ((sbyte)knight.Awakening, knight.Row, (sbyte)knight.Info.Rank);
        return answer;
    }

    public XProtocol Answer(rq_knight_transcendence request)
    {
        if (Find(request.serialno, CharacterType.UNIT) is not { } knight) return Refusal.Of(request, eNotFound1);
        if (!K75CharacterUtil.IsNeedTranscendence(knight.Data, out _)) return Refusal.Of(request, eNotEnough1);
        // Whole division rounds down to a full hundred: gold level 1234 gives 1200.
        knight.Transcendence = knight.GoldLevel / 100 * 100;
        return new rs_knight_transcendence { serialno = knight.Serial, transcendencelevel = knight.Transcendence };
    }

    /// <summary>Takes soul stones of the knight itself and of others, any of the grades that the table wants; nothing if one lacks some.</summary>
    bool PaySoulStones(HeldCharacter knight, List<K75CharacterUtil.SoulStonePrice> price, List<long> stuff, List<int> left)
    {
        // One giver is named for each price, the knight himself first. Nobody may stand there
        // twice, since each price is checked by itself: a giver with 10 stones named for two
        // prices of 10 would pass both and end at -10.
        if (stuff.Count != price.Count || stuff.Distinct().Count() != stuff.Count || stuff.FirstOrDefault() != knight.Serial) return false;
        var givers = stuff.Select(serial => Account.Characters.Find(one => one.Serial == serial)).ToList();
        // The whole list is checked before the next loop takes anything, so a refusal costs
        // nothing. Givers may be characters with soul stones only, as the search doesn't ask for a
        // promotion.
        for (var i = 0; i < price.Count; i++)
            if (givers[i] is not { } giver || K75CharacterUtil.GetOriginRank(giver.Data) != price[i].Knight.Rank || giver.SoulStones < price[i].Stones) return false;
        // The counts left are added in the order of the serials, which is how the client can match
        // them.
        for (var i = 0; i < price.Count; i++) left.Add(givers[i]!.SoulStones -= price[i].Stones);
        return true;
    }

    /// <summary>
    /// Only the row changes. The serial stays, so parties, which hold serials, keep the knight
    /// through each form.
    /// </summary>
    static void Evolve(HeldCharacter knight) => knight.Row = K75CharacterUtil.GetForm(knight.Info, knight.Promotion, knight.Awakening).Index;

    /// <summary>As the client finds it.</summary>
    int HighestLevel(HeldCharacter knight)
    {
        // Characters of whom there are only soul stones don't count towards bonuses.
        var (data, owned) = (knight.Data, Account.Characters.Where(one => one.Promotion > 0).Select(one => one.Data).ToList());
        // An artifact whose row the table doesn't know adds 0. The limit below applies to the sum
        // of all artifacts, not to each.
        var artifacts = Account.Artifacts.Items.Sum(item => K75TableUtil.Instant.GetAllArtifactByIndex(item.Row)?.KnightBonusGoldLevelAmount ?? 0);
        return K75CharacterUtil.GetCurrentPromotionMaxLevel(data) + K75CharacterUtil.GetRuneLevelBonus(data) + K75CharacterUtil.GetPromotionLevelBonus(owned)
            + Math.Min(artifacts, K75PAM.Instant.MaxArtifactKnightBonusGoldLevel) + K75HeroDanceModel.DanceInfoList.Where(Knows).Sum(dance => dance.BaseBonusLevelUp);

        // Dances that don't go by owned characters give null from CountForDance, and Reached
        // answers for them. It says -1 for goals that it doesn't know and for a player without a
        // guild, which falls short of an unlock value of 0 too.
        bool Knows(BS_BASE_HERO_DANCE_DATA dance) => dance.UnlockValue <= (K75CharacterUtil.CountForDance(dance, owned) ?? Reached(dance.UnlockType));
    }

    /// <summary>How far the player has come towards goals that teach the hero a dance.</summary>
    int Reached(HeroDanceUnlockType goal) => goal switch
    {
        HeroDanceUnlockType.HERO_LEVEL => Account.HeroLevel,
        HeroDanceUnlockType.JOIN_GUILD => Server.Storage.PeekGuildOf(Account.UserId) == null ? -1 : 1,
        HeroDanceUnlockType.GUILD_LEVEL => Visitor.Subject<GuildAnswers>().Level,
        HeroDanceUnlockType.MAX_DGOD_FLOOR => Account.TowerFloor,
        HeroDanceUnlockType.PVP_COUNT => Deeds.Of(QuestContentsType.DUEL),
        HeroDanceUnlockType.DUNGEON_WIN_COUNT => Deeds.Of(QuestContentsType.DUNGEON_WIN),
        _ => -1,
    };

    /// <summary>Of those whom the player has, not of those of whom he has only soul stones.</summary>
    internal HeldCharacter? Find(long serial, CharacterType? type = null) =>
        Account.Characters.Find(one => one.Serial == serial && one.Promotion > 0 && (type == null || one.Info.Type == type));

    /// <summary>A character by a row of any of his forms; also one of whom there are only soul stones.</summary>
    internal HeldCharacter? FindRow(int row) => Account.Characters.Find(one => Origin(one.Row) == Origin(row));

    void Win(HeldCharacter knight)
    {
        // Doesn't tell the client: Give does that afterwards, and MakeOfSoulStones returns an
        // answer for it.
        knight.Promotion = 1;
        Deeds.Tell(QuestContentsType.KNIGHTS, QuestContentsType.SECRET_FILES);
    }

    HeldCharacter Add(int row)
    {
        // The new serial is one above the highest, so with 1, 2 and 7 it is 8. Max throws on an
        // empty list, so the account must have a character before this is called. Callers ask
        // FindRow first, or one character would get two records.
        var made = new HeldCharacter { Serial = Account.Characters.Max(one => one.Serial) + 1, Row = Origin(row), GoldLevel = 1 };
        Account.Characters.Add(made);
        return made;
    }

    /// <summary>
    /// Used for new characters and for changed ones alike.
    /// </summary>
    void Tell(HeldCharacter knight) => Visitor.Send(new rs_char_add
    {
        serialno = knight.Serial, tableindex = knight.Row, dragonstonelevel = knight.UpgradeLevel, goldlevel = knight.GoldLevel,
        promolevel = (sbyte)knight.Promotion, soulstonecount = knight.SoulStones,
    });

    /// <summary>
    /// Makes rows of different forms comparable: if 11 and 12 are forms of 10, FindRow(12) finds a
    /// knight who stands at 11. A row that the table doesn't know stays as it is and so can still
    /// match itself.
    /// </summary>
    static int Origin(int row) => CCharacter_Manager.Instance.GetInfo(row) is { } known ? K75CharacterUtil.GetOriginKnightTable(known).Index : row;
}
