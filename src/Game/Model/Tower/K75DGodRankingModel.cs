using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The ranking of the tower's season.</summary>
public sealed class K75DGodRankingModel : K75Model
{
    /// <summary>The best first.</summary>
    public IReadOnlyList<K75DGodRank> Ranks { get; private set; } = [];

    /// <summary>None until the server has told of it.</summary>
    public K75DGodRank? MyRankData { get; private set; }

    /// <summary>How many have a place.</summary>
    public int TotalRanker { get; private set; }

    public readonly Handlers Updated = new();

    public void Net_rs_dst_ranklist(rs_dst_ranklist answer)
    {
        if (!Fits(answer, answer.userId, answer.usernick, answer.floorIndex, answer.totKillPoint, answer.rank)) return;
        K75DGodRank[] players = [.. answer.userId.Select((id, i) => new K75DGodRank(id, answer.usernick[i], answer.floorIndex[i], answer.totKillPoint[i], answer.rank[i]))];
        TotalRanker = answer.totalRanker;
        if (answer.start < 0) MyRankData = players.FirstOrDefault();
        // Of somebody who is named twice the later place counts.
        else Ranks = [.. players.GroupBy(player => player.serialID).Select(places => places.Last()).OrderBy(player => player.rank)];
        Updated.Call(this);
    }
}

/// <summary>Somebody's place in the tower.</summary>
/// <param name="userNick">"name", or "name/emblem/guild".</param>
/// <param name="rank">From 1 on; 0 if he has none.</param>
public sealed record K75DGodRank(long serialID, string userNick, int floorNum, double totalKillPoint, int rank);
