/*
 * Answers a client's requests for pages of the rankings and for the party of a single player. A
 * page comes from a Ranking, which is shared and can be a few seconds old, while the asker's own
 * place in it is worked out anew. The rows then become parallel lists in which entry i of each
 * belongs to the same player. The detail requests all end in Party, which looks among the invented
 * players first and in storage after that.
 */
using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>Who is the best, and with whom.</summary>
sealed class RankingAnswers : Answers
{
    public rs_ranklist Answer(rq_ranklist request)
    {
        var answer = Page<rs_ranklist>(request, Ranking.Promotions(Server));
        // The ranking sorts by points, so the scores that Page has filled in give way here to the
        // counts of the two kinds. ConvertAll keeps the order of userId, so the new lists still
        // match the other columns.
        var promotions = answer.userId.ConvertAll(PromotionsOf);
        answer.rankScore = promotions.ConvertAll(counts => counts.Promoted);
        answer.rankScoreAw = promotions.ConvertAll(counts => counts.Awakened);
        return answer;
    }

    public rs_stageranklist Answer(rq_stageranklist request) => Page<rs_stageranklist>(request, Ranking.Stages(Server));
    public rs_pvp_ranklist Answer(rq_pvp_ranklist request) => Page<rs_pvp_ranklist>(request, Ranking.Duels(Server, Server.Week));

    /// <summary>
    /// Doesn't go through Page, since this answer has lists of other names, adds the floor and
    /// sends the score with its fraction.
    /// </summary>
    public rs_dst_ranklist Answer(rq_dst_ranklist request)
    {
        var ranking = Ranking.Tower(Server, Server.Week);
        var page = ranking.Page(request.start, request.count, Account);
        return new()
        {
            totalRanker = ranking.Count,
            start = request.start,
            userId = [.. page.Select(one => one.UserId)],
            usernick = [.. page.Select(one => one.Nickname)],
            floorIndex = [.. page.Select(one => Server.Storage.Peek(one.UserId)?.TowerFloor ?? World.FindInvented(one.UserId, Server.Now)!.TowerFloor(Server.Now))],
            totKillPoint = [.. page.Select(one => one.Score)],
            rank = [.. page.Select(one => one.Place)],
        };
    }

    public rs_ranking_detail Answer(rq_ranking_detail request) => Party<rs_ranking_detail>(request.userid);
    public rs_stageranking_detail Answer(rq_stageranking_detail request) => Party<rs_stageranking_detail>(request.userid);
    public rs_pvp_ranking_detail Answer(rq_pvp_ranking_detail request) => Party<rs_pvp_ranking_detail>(request.userid);
    public rs_guild_member_detail Answer(rq_guild_member_detail request) => Party<rs_guild_member_detail>(request.userid);
    public rs_dst_ranking_detail Answer(rq_dst_ranking_detail request) => Party<rs_dst_ranking_detail>(request.userid);

    /// <summary>
    /// With a start below 0 the page is the asker alone, even if his place is 0; otherwise it holds
    /// those who have a place. totalRanker counts all of these, not the rows of this page. The cast
    /// cuts off the fraction of a score: 12.9 is sent as 12.
    /// </summary>
    T Page<T>(rq_ranking_page request, Ranking ranking) where T : rs_ranking_page, new()
    {
        var page = ranking.Page(request.start, request.count, Account);
        return new()
        {
            totalRanker = ranking.Count,
            start = request.start,
            userId = [.. page.Select(one => one.UserId)],
            userNick = [.. page.Select(one => one.Nickname)],
            rankScore = [.. page.Select(one => (long)one.Score)],
            rank = [.. page.Select(one => one.Place)],
        };
    }

    T Party<T>(long userId) where T : rs_ranking_detail, new()
    {
        var promotions = PromotionsOf(userId);
        if (World.FindInvented(userId, Server.Now) is { } player)
        {
            // The rows set the length of the lists: all knights of an invented player share one
            // level, and none is awakened. PartyPromotions has to follow the same order.
            var rows = player.Party(Server.Now);
            return new()
            {
                tableindexs = [.. rows],
                dragonstonelevels = [.. rows.Select(_ => player.KnightLevel(Server.Now))],
                promolevels = player.PartyPromotions(Server.Now),
                awakeninglevels = [.. rows.Select(_ => (sbyte)0)],
                warriorlevel = player.HeroLevel(Server.Now),
                promolevelcount = promotions.Promoted,
            };
        }
        // Neither invented nor in storage: the answer goes out with nothing filled in.
        if (Server.Storage.Peek(userId) is not { } account) return new();
        var party = account.Party;
        return new()
        {
            tableindexs = [.. party.Select(knight => knight.Row)],
            dragonstonelevels = [.. party.Select(knight => knight.UpgradeLevel)],
            promolevels = [.. party.Select(knight => (sbyte)knight.Promotion)],
            awakeninglevels = [.. party.Select(knight => (sbyte)knight.Awakening)],
            warriorlevel = account.HeroLevel,
            promolevelcount = promotions.Promoted,
            awakeninglevelcount = promotions.Awakened,
        };
    }

    /// <summary>
    /// The default at the end belongs to the lookup in storage, so somebody unknown has default
    /// counts instead of causing an error.
    /// </summary>
    KnightCounts PromotionsOf(long userId) =>
        World.FindInvented(userId, Server.Now) is { } player ? player.Promotions(Server.Now) : Server.Storage.Peek(userId)?.Promotions ?? default;
}
