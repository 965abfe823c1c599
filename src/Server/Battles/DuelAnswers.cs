/*
 * Runs a player's duels from the door to the weekly pay. A start takes a ticket and keeps the
 * opponent in Account.Rival; the end must name him, then clears him, counts the duel, pays coins
 * and stores its answer for whoever asks again. Rewards for a number of duels are collected during
 * their week, or posted by SendPay at a later greeting. The reward for a rank is first shown and
 * then paid when the player confirms it, and both steps find it through LastWeek.
 */
using Hourgate.Game;
using static Hourgate.Game.PACKET_RESULT;

namespace Hourgate.Server;

/// <summary>Duels, and their weeks.</summary>
sealed class DuelAnswers : BattleAnswers
{
    const CurrencyType Ticket = CurrencyType.PT_PVP_CHALLENGE, Coins = CurrencyType.PT_HONOR_COIN;

    DuelWeek Duels => Account.DuelSeason.In(Server.Week);

    public rs_pvp_info Answer(rq_pvp_info _)
    {
        var ranking = Ranking.Duels(Server, Server.Week);
        var (mine, duels) = (ranking.Of(Account), Duels);
        // The streak stops at 32,767 here, as a plain cast to short would turn 32,768 into
        // -32,768.
        return new()
        {
            remainchallengecount = (int)Account.CanUse(Ticket),
            remainseasontime = Weeks.Left(Server.Now),
            challengecounttime = (int)Account.SecondsToNext(Ticket),
            gamecount = duels.Fought,
            wincount = duels.Won,
            straightwin = (short)Math.Min(duels.Streak, short.MaxValue),
            rank = mine.Place,
            rankrate = ranking.Rate(mine),
            buycount = (short)Account.BoughtToday(Ticket, Server.Today),
            achievementrewardedindex = [.. duels.Rewarded],
        };
    }

    public rs_pvp_battle_start Answer(rq_pvp_battle_start _)
    {
        var ranking = Ranking.Duels(Server, Server.Week);
        // The ticket comes first: without one nobody is looked for, and Account.Rival stays as it
        // was.
        if (!Account.Enter(Ticket)) return new() { result = (sbyte)eNotEnough1, remainchallengecount = (int)Account.CanUse(Ticket) };
        // Whoever has lost the line before the end meets the same one again, if that one is still there.
        if (Account.Rival is not { } rival || ranking.Of(rival.UserId) is not { } name)
        {
            // Kept in the account, because the end is checked against him. Find takes its ids from
            // this same ranking, so Of has a name for him.
            Account.Rival = rival = new Matchmaking(Server, Account).Find(ranking);
            name = ranking.Of(rival.UserId)!;
        }
        // Runes travel by place and not by knight, with 0 where a knight has none: knights with
        // [7, 8] and [9] become [7, 9], then [8, 0].
        return new()
        {
            opponentid = rival.UserId,
            nickname = $"{name.Nickname}/{name.Place}",
            heroLv = rival.HeroLevel,
            tableindexs = [.. rival.Rows],
            dragonstonelevels = [.. rival.Upgrades],
            promolevels = [.. rival.Promotions.Select(promotion => (sbyte)promotion)],
            runes = [.. Enumerable.Range(0, KnightAnswers.RunePlaces).Select(place => rival.Runes.ConvertAll(runes => runes.ElementAtOrDefault(place)))],
            remainchallengecount = (int)Account.CanUse(Ticket),
        };
    }

    public void Answer(rq_pvp_battle_end request)
    {
        // With no rival the left side is null and differs from any id, so an end that is sent
        // again lands here and pays nothing.
        if (Account.Rival?.UserId != request.opponentid)
        {
            Visitor.Send(FindAnswer<rs_pvp_battle_end>(request) ?? new() { result = (sbyte)eNotMatch1, gamecount = Duels.Fought });
            return;
        }
        var isWin = request.iswin == 1;
        Account.Leave(Ticket);
        Account.Rival = null;
        Account.AddDuel(isWin, Server.Now);
        // Goes by the time at the door, so a duel that began on a day of double pay keeps it past
        // midnight.
        Account.Gain(Coins, Festivities.DuelTimes(Account.EnteredAt) * (isWin ? K75PAM.Instant.PvPWinHonorCoinReceiveAmount : K75PAM.Instant.PvPLoseHonorCoinReceiveAmount));
        // Written after AddDuel, so that the count has this duel in it.
        Conclude(request, new rs_pvp_battle_end { iswin = request.iswin, rank = Ranking.Duels(Server, Server.Week).Of(Account).Place, gamecount = Duels.Fought });
        Visitor.Subject<MoneyAnswers>().Tell(Coins, Ticket);
        Visitor.Subject<Deeds>().Count(QuestContentsType.DUEL);
    }

    /// <summary>
    /// The fields are filled from top to bottom: BuyOne runs first, and the counts and diamonds
    /// below it are those after the purchase.
    /// </summary>
    public rs_pvp_battle_buy Answer(rq_pvp_battle_buy _) => new()
    {
        result = (sbyte)Account.BuyOne(Ticket, Server.Today),
        remainchallengecount = (int)Account.CanUse(Ticket),
        buycount = (short)Account.BoughtToday(Ticket, Server.Today),
        currencytype = (sbyte)CurrencyType.PT_DIAMOND,
        currencyamount = Account.Has(CurrencyType.PT_DIAMOND),
    };

    public rs_pvp_achievement_reward Answer(rq_pvp_achievement_reward request)
    {
        var (duels, row) = (Duels, CPvpAchieveData_Manager.Instance.GetInfo(request.tableindex));
        // The order matters: the row is checked for null before it is read. With 9 duels fought, a
        // row for 10 is eNotOpen; with 10 it is paid once, and then eAlreadyRequested.
        var result = row == null ? eNotFound1 : duels.Fought < row.AchieveCount ? eNotOpen : duels.Rewarded.Contains(row.Index) ? eAlreadyRequested : eSUCCESS;
        if (result != eSUCCESS) return new() { result = (sbyte)result, tableindex = request.tableindex };
        duels.Rewarded.Add(row!.Index);
        Account.Gain(row.MoneyPropertyType, row.MoneyPropertyAmount);
        return new() { tableindex = row.Index, currencytype = (sbyte)row.MoneyPropertyType, haveamount = Account.Has(row.MoneyPropertyType) };
    }

    /// <summary>Posts what a number of duels has earned in weeks that are over, and nobody has collected.</summary>
    internal void SendPay()
    {
        foreach (var duels in Account.DuelSeason.Over(Server.Now))
        {
            // ToList fixes the rows before they are marked as rewarded. A lazy query would run
            // again in the GroupBy below and find none left.
            var due = CPvpAchieveData_Manager.Instance.GetInfoList().Where(row => duels.Fought >= row.AchieveCount && !duels.Rewarded.Contains(row.Index)).ToList();
            duels.Rewarded.AddRange(due.Select(row => row.Index));
            // One letter for each currency: due rows of 50 and 100 of the same one arrive as 150.
            foreach (var pay in due.GroupBy(row => row.MoneyPropertyType))
                Visitor.Subject<MailAnswers>().Post(MailType.MSGTYPE_PROPERTY, (int)pay.Key, pay.Sum(row => row.MoneyPropertyAmount), $"mail.duels//{duels.Fought}");
        }
    }

    internal override void Greet() => SendPay();

    /// <summary>How the player did in a week that is over, and what he gets for it when he has seen it.</summary>
    public rs_pvp_weekresult Answer(rq_pvp_weekresult _)
    {
        // This only shows the reward; the confirmation pays it.
        if (LastWeek() is not var (week, mine, reward)) return new();
        return new()
        {
            userId = [Account.UserId],
            userNick = [Account.ShownName],
            rankScore = [(long)mine.Score],
            rank = [mine.Place],
            rankRate = [mine.Share],
            mymoneytypes = [.. reward.Select(pay => (sbyte)pay.Type)],
            mymoneyamounts = [.. reward.Select(pay => pay.Amount)],
            prev_rewarded = (sbyte)(Account.DuelSeason.HasPaid(week) ? 1 : 0),
        };
    }

    public void Answer(rq_pvp_confirm_weekresult _)
    {
        // Add both asks and marks: it is false for a week that is paid already, so a second
        // confirmation gains nothing.
        if (LastWeek() is not var (week, _, reward) || !Account.DuelSeason.Paid.Add(week))
        {
            Visitor.Send(new rs_pvp_confirm_weekresult { result = (sbyte)eAlreadyRequested });
            return;
        }
        foreach (var (type, amount) in reward) Account.Gain(type, amount);
        Visitor.Send(new rs_pvp_confirm_weekresult { moneytype = [.. reward.Select(pay => (sbyte)pay.Type)], moneyamount = [.. reward.Select(pay => pay.Amount)] });
        Visitor.Subject<MoneyAnswers>().Tell(reward.Select(pay => pay.Type));
    }

    /// <summary>The week that the player is shown; none before the first in which he has fought is over.</summary>
    (long Week, Result Mine, (CurrencyType Type, double Amount)[] Reward)? LastWeek()
    {
        foreach (var week in Account.DuelSeason.Offered(Server.Now))
        {
            // Skips weeks that aren't stored, in which the player has no result, or whose place
            // and share have no band of rewards.
            if (Server.Storage.FindWeek(week)?.Duels.GetValueOrDefault(Account.UserId) is not { } mine || K75PvpRankingModel.FindRankData(mine.Place, mine.Share) is not { } band) continue;
            // Pairs each currency with the amount at the same position and drops those of 0, so
            // both answers list only what is paid.
            return (week, mine, [.. band.MoneyPropertyType.Zip(band.MoneyPropertyAmount).Where(pay => pay.Second > 0)]);
        }
        return null;
    }
}
