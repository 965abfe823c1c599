using Hourgate.Engine;

namespace Hourgate.Game;

// Guilds in lists, searches and rankings, and what a week of the ranking pays.
public sealed partial class K75GuildModel
{
    public enum GuildListType : byte { TotalRanking, WeeklyRanking, Joinable, New }

    const GuildListType Weekly = GuildListType.WeeklyRanking;

    /// <summary>Every other guild that the player has met. All lists share these records.</summary>
    public readonly Dictionary<int, GuildData> DicAllGuildListBySerial = [];

    // By GuildListType.
    public readonly GuildData[][] AllGuildList = [[], [], [], []];
    public readonly GuildData?[] MyGuildRankingData = new GuildData?[4]; // the player's guild in each

    public List<GuildData> SearchedGuildList { get; private set; } = [];

    public IReadOnlyList<GuildRankingRewardData> GuildRankingRewardDataList => field ??=
    [
        .. from row in CGuildRankingData_Manager.Instance.GetInfoList()
           select new GuildRankingRewardData
           {
               RankStart = row.RankStart,
               RankEnd = row.RankEnd,
               Reward1 = row.MoneyPropertyType[0],
               Reward1Amount = row.MoneyPropertyAmount[0],
               Reward2 = row.MoneyPropertyType[1],
               Reward2Amount = row.MoneyPropertyAmount[1],
           },
    ];

    /// <summary>How the guild did last week.</summary>
    public readonly Handlers<SeasonResult> onSeasonResult = new();

    /// <summary>The reward has come, or the reason why there is none.</summary>
    public readonly Handlers<int> onSeasonResultConfirm = new();

    /// <summary>The place of the guild in this week's ranking, with what it pays; neither without a point.</summary>
    public readonly Handlers<string, BS_BASE_GUILD_RANKING_DATA?> onMyRankingInfo = new();

    public void GuildList(rs_guildlist answer)
    {
        if (answer.type >= AllGuildList.Length || !Fits(answer)) return;
        if (answer.startindex != -1)
        {
            AllGuildList[answer.type] = [.. answer.guildSerial.Select((serial, i) => Fill(Know(serial), answer, i))];
            Tell.GuildListLoad.Call(this, answer.type);
        }
        else if (answer.guildSerial.Count > 0)
        {
            var mine = MyGuildRankingData[answer.type] = Fill(new(), answer, 0);
            mine.RankPercent[answer.type] = answer.rankRate.FirstOrDefault();
            MyRankingInfo();
        }
    }

    public void GuildSearchResult(rs_guild_search_name answer)
    {
        var found = new rs_guildlist
        {
            type = (byte)GuildListType.TotalRanking,
            guildSerial = answer.guildSerial,
            name = answer.name,
            desc = answer.desc,
            level = answer.level,
            membercount = answer.membercount,
            maxMembercount = answer.maxMembercount,
            emblem = answer.emblem,
            leaderNickname = answer.leaderNickname,
            guildScore = answer.guildScore,
            guildRank = [.. answer.guildSerial.Select(serial => Know(serial).Rank[0])], // a search ranks nobody
            joinLv = answer.joinLv,
            isAutoJoin = answer.isAutoJoin,
            joinRequested = answer.joinRequested,
        };
        if (!Fits(found)) return;
        SearchedGuildList = [.. found.guildSerial.Select((serial, i) => Fill(Know(serial), found, i))];
        Tell.GuildSearchResult.Call(this);
    }

    /// <summary>Gives the market of the guild its place in the week's ranking: the last that is known, and then that of now.</summary>
    public void RequestMyRankingInfo()
    {
        MyRankingInfo();
        Session.On_rq_guildlist(Weekly, -1, 1);
    }

    public void MyRankingInfo()
    {
        if (MyGuildRankingData[(int)Weekly] is not { } mine) return;
        var (rank, percent) = (mine.Rank[(int)Weekly], mine.RankPercent[(int)Weekly]);
        if (mine.RebirthPoint[(int)Weekly] <= 0 || FindRankData(rank, percent / 100) is not { } row) onMyRankingInfo.Call(this, "-", null); // what last week brought may still be shown
        else onMyRankingInfo.Call(this, rank <= 100 ? K75Text.Get("214213", rank) : K75Text.Get("214211", (int)Math.Round(percent)), row);
    }

    /// <summary>The band of the weekly ranking for a place, or for a share of the ranking: 0.05 are the best 5 %.</summary>
    public static BS_BASE_GUILD_RANKING_DATA? FindRankData(int rank, float rankRate) =>
        CGuildRankingData_Manager.Instance.GetInfoList().FirstOrDefault(row => GeneralUtils.CheckRank(rank, rankRate, row.RankStart, row.RankEnd));

    public void OnResponseWeekResult(rs_guild_week_result answer)
    {
        var mine = answer.guildSerial.IndexOf(MyGuildSerial);
        if (mine < 0 || !Fits(answer, answer.guildSerial, answer.rank) || !Fits(answer, answer.mymoneytypes, answer.mymoneyamounts)) return;
        var rate = mine < answer.rankRate.Count ? answer.rankRate[mine] : 1;
        onSeasonResult.Call(this, new(answer.prev_rewarded != 0, answer.rank[mine], rate, [.. answer.mymoneytypes], [.. answer.mymoneyamounts]));
    }

    public void OnResponseWeekResultConfirm(rs_gd_confirm_week_result answer) => onSeasonResultConfirm.Call(this, answer.result);

    GuildData Know(int serial) => DicAllGuildListBySerial.GetOrAdd(serial);

    static bool Fits(rs_guildlist answer) => Fits(answer, answer.guildSerial, answer.name, answer.desc, answer.level, answer.membercount, answer.maxMembercount,
        answer.emblem, answer.leaderNickname, answer.guildScore, answer.guildRank, answer.joinLv, answer.isAutoJoin, answer.joinRequested);

    static GuildData Fill(GuildData guild, rs_guildlist answer, int i)
    {
        guild.Serial = answer.guildSerial[i];
        guild.Name = answer.name[i];
        guild.Description = answer.desc[i];
        guild.Level = answer.level[i];
        guild.CurrentMemberCount = answer.membercount[i];
        guild.MaxMemberCount = answer.maxMembercount[i];
        guild.EmblemNumber = answer.emblem[i];
        guild.MasterNickname = answer.leaderNickname[i];
        guild.RebirthPoint[answer.type] = answer.guildScore[i];
        guild.Rank[answer.type] = answer.guildRank[i];
        guild.JoinLevelLimit = answer.joinLv[i];
        guild.GuildJoinType = (GuildJoinType)answer.isAutoJoin[i];
        guild.HasRequestedToJoin = answer.joinRequested[i] == 1;
        return guild;
    }
}
