/*
 * Runs a player's visits to the tower and pays for the weeks he has spent there. A visit starts
 * with a ticket and a floor, which is kept in Account.TowerFloorEntered until the end names the
 * same one; then points are added to the week, and a win pays relics and may open the next floor.
 * The weekly result and its confirmation both rely on LastWeek, so what is shown and what is paid
 * are chosen in the same way. A week goes into TowerSeason.Paid before its reward is given.
 */
using Hourgate.Game;
using static Hourgate.Game.PACKET_RESULT;

namespace Hourgate.Server;

/// <summary>The destruction god's tower, and its weeks.</summary>
sealed class TowerAnswers : BattleAnswers
{
    const CurrencyType Ticket = CurrencyType.PT_DST_CHALLENGE, Relics = CurrencyType.PT_ARTIFACT_DOJAGI;

    public rs_dgod_info Answer(rq_dgod_info _)
    {
        Account.RenewVisit(Ticket); // who stands at the door again was tired of waiting for it
        var ranking = Ranking.Tower(Server, Server.Week);
        // Worked out from the account as it is now, even if the ranking is some seconds old.
        // Without points this week both place and rate are 0; place 3 among 60 gives a rate of
        // 0.05.
        var mine = ranking.Of(Account);
        return new()
        {
            floorindex = Account.TowerFloor,
            godlevel = (short)Account.TowerLevel,
            challengecount = (int)Account.CanUse(Ticket),
            totalkillpoint = Account.TowerSeason.In(Server.Week).Points,
            accexp = Account.TowerExpOfLevel,
            remainseason = Weeks.Left(Server.Now),
            challengecounttime = (int)Account.SecondsToNext(Ticket),
            buycount = (short)Account.BoughtToday(Ticket, Server.Today),
            buycost = Growth.Find(Ticket)!.Price,
            rank = mine.Place,
            rankrate = ranking.Rate(mine),
        };
    }

    public rs_dgod_challenge_start Answer(rq_dgod_challenge_start request)
    {
        // The floor is checked first, so that a wrong one never gets as far as Enter and its
        // ticket. With TowerFloor at 12, floors 1 to 12 can be entered, while 0 and 13 give
        // eNotOpen.
        var result = request.floorindex < 1 || request.floorindex > Account.TowerFloor ? eNotOpen : Account.Enter(Ticket) ? eSUCCESS : eNotEnough1;
        // The end of the battle must name this floor. A refused start leaves the value alone.
        if (result == eSUCCESS) Account.TowerFloorEntered = request.floorindex;
        return new() { result = (sbyte)result, challengecount = (int)Account.CanUse(Ticket), challengecounttime = (int)Account.SecondsToNext(Ticket) };
    }

    /// <summary>
    /// The initializers run from top to bottom, so BuyOne has to stay first: the counts, the price
    /// and the diamonds below it then show how things are after the purchase.
    /// </summary>
    public rs_dgod_challenge_buy Answer(rq_dgod_challenge_buy _) => new()
    {
        result = (sbyte)Account.BuyOne(Ticket, Server.Today),
        challengecount = (int)Account.CanUse(Ticket),
        buycount = (short)Account.BoughtToday(Ticket, Server.Today),
        buycost = Growth.Find(Ticket)!.Price,
        currencytype = (sbyte)CurrencyType.PT_DIAMOND,
        currencyamount = Account.Has(CurrencyType.PT_DIAMOND),
    };

    public void Answer(rq_dgod_challenge_end request)
    {
        // 0 means that no battle is open. It needs its own test, since a request for floor 0 would
        // otherwise match it.
        if (Account.TowerFloorEntered == 0 || Account.TowerFloorEntered != request.floorindex)
        {
            // An answer that FindAnswer has for this request is sent in place of the refusal.
            // Either way nothing is counted or paid here.
            Visitor.Send(FindAnswer<rs_dgod_challenge_end>(request) ?? new() { result = (sbyte)eNotMatch1 });
            return;
        }
        Account.Leave(Ticket);
        // Cleared before anything is paid, so a second end for the same battle stops at the check
        // above.
        Account.TowerFloorEntered = 0;
        var floor = CDestroyFloorData_Manager.Instance.GetInfo(request.floorindex)!;
        // Points count for a defeat, too; relics, experience and a new floor take a win. The
        // client's number is first limited by what the floor can hold.
        Account.TowerSeason.Current(Server.Now).Points += PointsFor(floor, request.killpoint);
        var relics = request.iswin == 1 ? Pay(floor, DungeonAnswers.WithinReason(request.buffpercent)) : 0;
        Visitor.Subject<Deeds>().Count(QuestContentsType.TOWER_BATTLE);
        Visitor.Subject<Deeds>().Tell(QuestContentsType.TOWER_FLOOR);
        // Built after Pay, so it already tells of a floor that was just opened: who wins on 12 as
        // his highest reads 13 here, if there is one.
        Conclude(request, new rs_dgod_challenge_end
        {
            iswin = request.iswin,
            challengecount = (int)Account.CanUse(Ticket),
            floorindex = Account.TowerFloor,
            godlevel = (short)Account.TowerLevel,
            totalkillpoint = Account.TowerSeason.In(Server.Week).Points,
            rewardartifact = relics,
            accexp = Account.TowerExpOfLevel,
        });
    }

    /// <summary>How the player did in a week that is over, and what he gets for it when he has seen it.</summary>
    public rs_dst_weekresult Answer(rq_dst_weekresult _)
    {
        if (LastWeek() is not var (week, mine, reward)) return new();
        // Each list has a single entry, for the player himself. Place, share and points are those
        // of the week that is over, but the floor is the one he has reached by now.
        return new()
        {
            userId = [Account.UserId],
            userNick = [Account.ShownName],
            floorIndex = [Account.TowerFloor],
            totKillPoint = [mine.Score],
            rank = [mine.Place],
            rankRate = [mine.Share],
            mymoneytypes = [.. reward.RewardMoneyTypeList.Select(type => (sbyte)type)],
            mymoneyamounts = [.. reward.RewardMoneyAmountList],
            myrewardcharindex = [reward.RewardCharacterIndex],
            myrewardcharsoul = [reward.RewardCharacterSoul],
            prev_rewarded = (sbyte)(Account.TowerSeason.HasPaid(week) ? 1 : 0),
        };
    }

    public void Answer(rq_dst_confirm_weekresult _)
    {
        // The order matters: without a week to pay, Add isn't reached, and with one it both marks
        // the week and tells whether it was marked before. So a repeated confirmation gets
        // eAlreadyRequested and no second reward.
        if (LastWeek() is not var (week, _, reward) || !Account.TowerSeason.Paid.Add(week))
        {
            Visitor.Send(new rs_dst_confirm_weekresult { result = (sbyte)eAlreadyRequested });
            return;
        }
        var (types, amounts) = (reward.RewardMoneyTypeList, reward.RewardMoneyAmountList);
        // Types and amounts belong together by their index, so the second list must be at least as
        // long as the first.
        for (var i = 0; i < types.Count; i++) Account.Gain(types[i], amounts[i]);
        Visitor.Send(new rs_dst_confirm_weekresult { moneytype = [.. types.Select(type => (sbyte)type)], moneyamount = [.. amounts] });
        Visitor.Subject<MoneyAnswers>().Tell(types);
        if (reward.RewardCharacterSoul > 0) Visitor.Subject<KnightAnswers>().GiveSoulStones(reward.RewardCharacterIndex, reward.RewardCharacterSoul);
    }

    /// <summary>The week that the player is shown; none before the first in which he has climbed is over.</summary>
    (long Week, Result Mine, BS_BASE_DESTROY_RANKING_DATA Reward)? LastWeek()
    {
        // Takes the first week offered that has both a stored result for this account and a row of
        // rewards for its place and share. A week that lacks either is passed over.
        foreach (var week in Account.TowerSeason.Offered(Server.Now))
        {
            if (Server.Storage.FindWeek(week)?.Tower.GetValueOrDefault(Account.UserId) is { } mine
                && CDestroyRankingData_Manager.Instance.GetInfo(K75TableUtil.GetDesroyRankinIndex(mine.Place, mine.Share)) is { } reward) return (week, mine, reward);
        }
        return null;
    }

    /// <summary>
    /// What the client says it has earned there, up to what the floor holds and its bonus for a quick win. That is by the
    /// minute, of which items give another one.
    /// </summary>
    static double PointsFor(BS_BASE_DESTROY_FLOOR_DATA floor, double said) =>
        double.IsNaN(said) ? 0 : Math.Clamp(said, 0, floor.FloorKillPoint * (1 + 2 * K75PAM.Instant.DGodTimeSavePercent / 100.0));

    /// <summary>The highest floor pays in full, and its own reward; any other half of what the last one did.</summary>
    double Pay(BS_BASE_DESTROY_FLOOR_DATA floor, float multiplier)
    {
        // Settled before TowerFloor can rise below; asked again afterwards, it would be false for
        // the floor just won.
        var isHighest = floor.FloorNum == Account.TowerFloor;
        // A lower floor pays by the one just below the highest, whichever was played: with
        // TowerFloor at 12, a win on floor 5 takes the pieces of floor 11 times the ratio.
        var pieces = isHighest ? floor.ArtifactPieceAmount
            : K75PAM.Instant.DGodBelowTopFloorReilcRatio * CDestroyFloorData_Manager.Instance.GetInfo(Account.TowerFloor - 1)!.ArtifactPieceAmount;
        // The package doubles the relics if he had it when he entered, even if it has ended during
        // the battle.
        var relics = K75Formula.Spoils(pieces, multiplier) * (Account.HasWeekendPackage(Account.EnteredAt) ? 2 : 1);
        Account.Gain(Relics, relics);
        Account.TowerExp += floor.ExpValue;
        if (!isHighest) Visitor.Subject<MoneyAnswers>().Tell(Relics);
        else
        {
            // For these floors the column holds the number of a currency, in which RewardAmount is
            // paid.
            var reward = (CurrencyType)floor.SummonDataIndex;
            Account.Gain(reward, floor.RewardAmount);
            Visitor.Subject<MoneyAnswers>().Tell(Relics, reward);
            // Without a next row in the table the highest floor stays where it is, so the last one
            // can be won in full again and again.
            if (CDestroyFloorData_Manager.Instance.GetInfo(floor.FloorNum + 1) != null) Account.TowerFloor++;
        }
        return relics;
    }
}
