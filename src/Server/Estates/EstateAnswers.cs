/*
 * Sells levels of estates, opens safe boxes and takes the client's reports of its gold. Both kinds
 * of level purchase go through Buy, which checks the request against the account, takes over the
 * reported gold, pays and then raises the level; the callers count the quest and build the answer.
 * Safe boxes fill with time, but that is worked out when somebody asks, so Account.FillSafeBoxes
 * has to run before Account.SafeBoxes is read or changed. Other parts of the server give boxes and
 * earnings through the internal methods.
 */
using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>The estates, their safe boxes, and the gold that comes of all that.</summary>
sealed class EstateAnswers : Answers
{
    /// <summary>
    /// The client is sent the list without having asked for it, in the form of the usual answer.
    /// </summary>
    internal override void Greet() => Visitor.Send(Answer(new rq_city_property()));

    public rs_city_property Answer(rq_city_property _)
    {
        // Takes all estates of the table, with level 0 for those that aren't open yet.
        var keys = CCityGoldStatus_Manager.Instance.GetInfoList().Select(row => row.Index).ToList();
        // Everybody has each estate once, so its key serves as its serial number.
        return new() { serialno = [.. keys], tableindex = keys, level = [.. keys.Select(Account.EstateLevel)] };
    }

    public rs_city_levelup Answer(rq_city_levelup request)
    {
        var result = Buy(request.tableindex, request.currentlevel, request.levelupcount, request.havegold, request.decgold, out var price);
        // Counted needs the level from before the purchase. The account already has the new one,
        // so it is taken from the request, which Buy has found to match.
        if (result == PACKET_RESULT.eSUCCESS)
            Visitor.Subject<Deeds>().Count(QuestContentsType.ESTATE_LEVELUP, Counted(request.tableindex, request.currentlevel, request.levelupcount));
        // Also serves a refusal: then decgold is 0 and level is what the account still has.
        return new()
        {
            result = (sbyte)result,
            serialno = request.tableindex,
            level = Account.EstateLevel(request.tableindex),
            levelupcount = request.levelupcount,
            havegold = Account.Has(CurrencyType.PT_GOLD),
            decgold = price,
        };
    }

    public rs_city_levelup_list Answer(rq_city_levelup_list request)
    {
        var (answer, deeds) = (new rs_city_levelup_list(), 0);
        var count = request.tableindexs.Count;
        // The five lists describe one purchase per index, so different lengths, or none at all,
        // end the request before anything is bought.
        if (count == 0 || new[] { request.currentlevels.Count, request.levelupcounts.Count, request.havegolds.Count, request.decgolds.Count }.Any(other => other != count))
            return new() { result = (sbyte)PACKET_RESULT.eInvalidParam1 };
        // Goes in the order of the request, and what is bought counts at once: an estate opened at
        // one index can unlock the next for a later one.
        for (var i = 0; i < count; i++)
        {
            var key = request.tableindexs[i];
            // The gold of the first is the client's report; what is left for the others follows from the prices.
            var gold = i == 0 ? request.havegolds[0] : Account.Has(CurrencyType.PT_GOLD);
            var result = Buy(key, request.currentlevels[i], request.levelupcounts[i], gold, request.decgolds[i], out var price);
            if (result != PACKET_RESULT.eSUCCESS)
            {
                // Keeps the reason of the first failure, which the client sees if nothing
                // succeeds. Of three purchases with the second refused, two are listed as done,
                // one as failed, and the result becomes 0.
                if (answer.failedtableindexs.Count == 0) answer.result = (sbyte)result;
                answer.failedtableindexs.Add(key);
                continue;
            }
            deeds += Counted(key, request.currentlevels[i], request.levelupcounts[i]);
            answer.serialnos.Add(key);
            answer.levels.Add(Account.EstateLevel(key));
            answer.levelupcounts.Add(request.levelupcounts[i]);
            answer.havegolds.Add(Account.Has(CurrencyType.PT_GOLD));
            answer.decgolds.Add(price);
        }
        // Counted once for all purchases together.
        Visitor.Subject<Deeds>().Count(QuestContentsType.ESTATE_LEVELUP, deeds);
        // Clients apply only what has succeeded, as far as it has.
        if (answer.serialnos.Count > 0) answer.result = 0;
        return answer;
    }

    public rs_city_safebox_count Answer(rq_city_safebox_count _)
    {
        // Must come before the count is read, since it adds the boxes that have filled since the
        // last time.
        var remaining = Account.FillSafeBoxes(Server.Now);
        return new() { count = Account.SafeBoxes, remaintime = remaining };
    }

    public rs_city_safebox_use Answer(rq_city_safebox_use request)
    {
        Account.FillSafeBoxes(Server.Now);
        // Who asks for more than there are opens what there is: 5 asked and 3 full gives 3. A
        // count below 1 ends up in the refusal on the next line.
        var opened = Math.Min(request.count, Account.SafeBoxes);
        if (opened < 1) return new() { result = (sbyte)PACKET_RESULT.eNotEnough1, count = Account.SafeBoxes };
        // A rate that is negative or not finite is refused while the boxes are still untouched.
        if (!Account.ReportProduction(request.incgoldpersecond, Server.Now)) return new() { result = (sbyte)PACKET_RESULT.eInvalidParam1, count = Account.SafeBoxes };
        var amount = opened * Account.Payout(Server.Now) * K75PAM.Instant.CityGoldSafeBoxBonusRatio;
        Account.SafeBoxes -= opened;
        Account.Gain(CurrencyType.PT_GOLD, amount);
        Visitor.Subject<Deeds>().Count(QuestContentsType.SAFEBOX, opened);
        return new() { count = Account.SafeBoxes, amount = amount };
    }

    public rs_gold_sync_v2 Answer(rq_gold_sync_v2 request)
    {
        if (!Account.ReportProduction(request.incgoldpersecond, Server.Now) || !Account.ReportGold(request.gold))
            return new() { result = (sbyte)PACKET_RESULT.eInvalidParam1, stageno = Account.Stage };
        Visitor.Subject<AwayAnswers>().NotePlay();
        Server.Storage.CanWait = true;
        Visitor.Subject<LobbyAnswers>().Win(request.stageno);
        // Read after Win, so it is the stage that the account has now, not simply the one the
        // client named.
        return new() { stageno = Account.Stage };
    }

    /// <summary>Gives safe boxes that are full, also more than fill by themselves.</summary>
    internal void GiveSafeBoxes(int count)
    {
        // Has to come first, or the gift would take the room of boxes that time has already
        // filled. With room for 5, 3 stored and 2 filled since, a gift of 4 makes 9; added first,
        // it would make 7, and the waiting time would be lost.
        Account.FillSafeBoxes(Server.Now);
        Account.SafeBoxes += count;
        Visitor.Send(Answer(new rq_city_safebox_count()));
    }

    /// <summary>Gives what the estates earn in so many seconds, in stored form.</summary>
    internal double GiveEarnings(double seconds)
    {
        // A coin at least, so that nobody opens an empty box.
        var gold = Math.Max(seconds / Visitor.Subject<Bonuses>().EstatePeriod * Account.Payout(Server.Now), BigDecimal.ONE.ToDoubleNoScale());
        Account.Gain(CurrencyType.PT_GOLD, gold);
        return gold;
    }

    /// <summary>How many of the levels that were bought count for quests: an estate that comes back with a new life doesn't.</summary>
    int Counted(int key, int level, int count) => level == 0 && key <= Account.KeptEstate ? 0 : count;

    /// <summary>Sells levels of an estate.</summary>
    PACKET_RESULT Buy(int key, int level, int count, double gold, double clientPrice, out double price)
    {
        price = 0;
        if (CCityGoldStatus_Manager.Instance.GetInfo(key) is not { } row) return PACKET_RESULT.eNotFound1;
        // The client must know the current level. So a repeated request buys nothing more: after
        // going from 3 to 5, one that still says 3 gets eNotMatch1.
        if (level != Account.EstateLevel(key)) return PACKET_RESULT.eNotMatch1;
        // An estate is opened by a purchase of exactly one level; more can follow once it has
        // that.
        if (count < 1 || level == 0 && count > 1) return PACKET_RESULT.eInvalidParam1;
        // Written as a subtraction, since level + count could overflow for a huge count and slip
        // past the limit.
        if (count > K75PAM.Instant.CityMaxLevel - level) return PACKET_RESULT.eCountExceeded1;
        // Estates open in the order of their keys: all but the starting one need the one before at
        // level 1 or higher.
        if (key != K75PAM.Instant.CityGoldStartTableIndex && Account.EstateLevel(key - 1) == 0) return PACKET_RESULT.eLockedCity;
        // The first step that changes the account, so it waits until the checks of key, level and
        // count are through.
        if (!Account.ReportGold(gold)) return PACKET_RESULT.eInvalidParam2;
        // Sets price to what was really paid, or 0. If the table says 1000, a claim of 900 costs
        // 900, while claims of 1200 or 0 cost 1000.
        if (!Account.PayGold(K75Formula.GetCityGoldByLevelUpCount(row.LvUpCost, count, level), clientPrice, out price)) return PACKET_RESULT.eNotEnough1;
        Account.Estates[key] = level + count;
        return PACKET_RESULT.eSUCCESS;
    }
}
