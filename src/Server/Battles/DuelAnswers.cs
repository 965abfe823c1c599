using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>Duels. Nobody fights them yet; the ranking has those of invented players.</summary>
sealed class DuelAnswers : Answers
{
    const CurrencyType Ticket = CurrencyType.PT_PVP_CHALLENGE;

    public rs_pvp_info Answer(rq_pvp_info _)
    {
        var ranking = Ranking.Duels(Server);
        var mine = ranking.Of(Account);
        return new()
        {
            remainchallengecount = (int)Account.Has(Ticket),
            remainseasontime = Weeks.Left(Server.Now),
            challengecounttime = (int)Account.SecondsToNext(Ticket),
            rank = mine.Place,
            rankrate = ranking.Rate(mine),
            buycount = (short)Account.BoughtToday(Ticket, Server.Today),
        };
    }

    public rs_pvp_battle_start Answer(rq_pvp_battle_start _) => new() { result = (sbyte)PACKET_RESULT.eNotFound2, remainchallengecount = (int)Account.Has(Ticket) };
}
