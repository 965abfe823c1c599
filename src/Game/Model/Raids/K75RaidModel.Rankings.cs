namespace Hourgate.Game;

// Who of the guild has done how much to its bosses.
public sealed partial class K75RaidModel
{
    public enum RankingListType : sbyte { Rare, Epic, Legendary, Current }
    public enum RankingCurrentResultType { InProgress = -1, Lose, Win }

    readonly RaidRankingData[][] rankings = [[], [], [], []];

    /// <summary>The open raid, or the last one; none before the server has told of it.</summary>
    public CurrentRankingData? CurrentRanking { get; private set; }

    /// <summary>The members by what they have dealt, the first first.</summary>
    public IReadOnlyList<RaidRankingData> GetRanking(RankingListType type) => rankings[(int)type];

    public void RaidRanking(rs_guildraid_ranking answer)
    {
        if ((uint)answer.type >= (uint)rankings.Length || !Fits(answer, answer.userids, answer.levels, answer.nicknames, answer.damages)) return;
        rankings[answer.type] =
        [
            .. answer.userids.Select((user, i) => new RaidRankingData(user, answer.nicknames[i], answer.levels[i], 0, Amount(answer.damages[i])))
                .OrderByDescending(one => one.Score).Select((one, i) => one with { Ranking = i + 1 }),
        ];
        if (answer.type == (sbyte)RankingListType.Current)
        {
            var result = (RankingCurrentResultType)answer.result;
            if (!Enum.IsDefined(result)) result = CurrentRanking?.Result ?? RankingCurrentResultType.InProgress;
            CurrentRanking = CRaidLevelInfo_Manager.Instance.GetInfo(answer.raidlevelindex) is { } level ? new(level, answer.opencount, answer.lastopentime, result) : null;
        }
        Tell.RaidRankListLoad.Call(this, answer.type);
    }
}

/// <summary>A member in a ranking of raids.</summary>
public sealed record RaidRankingData(long UserSerial, string UserName, int Level, int Ranking, BigDecimal Score);

/// <summary>The raid that a ranking is about.</summary>
/// <param name="OpenCount">How often the guild has opened it.</param>
public sealed record CurrentRankingData(BS_BASE_RAID_LEVEL_INFO LevelTable, int OpenCount, int LastOpenTime, K75RaidModel.RankingCurrentResultType Result);
