using System.Text.Json.Serialization;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Server;

// What accounts called otherwise before. It is read, and never written again.
public sealed partial class Account : IJsonOnDeserialized
{
    [JsonInclude] PointsWeek TowerPoints { set => TowerSeason.Latest = value; }
    [JsonInclude] PointsWeek LastTowerPoints { set => TowerSeason.Former = value; }
    [JsonInclude] long TowerRewardedWeek { set => TowerSeason.PaidAt = Moment.Read(Weeks.End(value)); }

    [JsonInclude] DuelWeek Duels { set => DuelSeason.Latest = value; }
    [JsonInclude] DuelWeek LastDuels { set => DuelSeason.Former = value; }
    [JsonInclude] long DuelsRewardedWeek { set => DuelSeason.PaidAt = Moment.Read(Weeks.End(value)); }
    [JsonInclude] long GuildWeekPaid { set => RebirthSeason.PaidAt = Moment.Read(Weeks.End(value)); }

    // The reader passes over dictionaries that have no getter.
    [JsonInclude]
    Dictionary<long, double>? PointsByWeek
    {
        get => null;
        set
        {
            foreach (var (week, points) in value!.OrderBy(entry => entry.Key)) RebirthSeason.Current(Moment.Read(Weeks.End(week - 1))).Points = points;
        }
    }

    // Each had the last day beside it on which it had counted.
    [JsonInclude] long LastAttended { get; set; }
    [JsonInclude] long RebirthDay { get; set; }
    [JsonInclude] int RebirthsThatDay { get; set; }
    [JsonInclude] long BoughtOn { get; set; }
    [JsonInclude] Dictionary<CurrencyType, int>? Bought { get; set; }
    [JsonInclude] QuestsOfADay? DailyQuests { get; set; }

    sealed record QuestsOfADay(long Day, Dictionary<int, int>? Counts, HashSet<int>? Paid);

    [JsonInclude] Dictionary<int, long>? SupporterPacks { get => null; set => SupporterTerms = Terms(value!); }
    [JsonInclude] Dictionary<int, long>? FreeSummons { get => null; set => SummonWaits = Terms(value!); }
    [JsonInclude] Dictionary<MarketType, long>? MarketRests { get => null; set => MarketWaits = Terms(value!); }

    /// <summary>Floors were fewer, and lay farther apart. He stands where he stood, by the levels that the last one took.</summary>
    [JsonInclude, JsonPropertyName("DungeonFloors")]
    Dictionary<int, int>? FewerFloors
    {
        get => null;
        set => DungeonFloors = value!.ToDictionary(won => won.Key, won => K75DungeonModel.GetDungeonFloorListByType(won.Key).Count(floor => floor.Recommend_Level < LevelOf(won.Key, won.Value - 1)) + 1);
    }

    static int LevelOf(int dungeon, int below) => CDungeonInfo_Manager.Instance.GetInfo(dungeon)?.type switch
    {
        DungeonType.AWAKENING => 260 + 60 * below,
        DungeonType.SPECIAL => 5 + 30 * below + 3 * below * below,
        _ => 1 + 12 * below + 2 * below * below,
    };

    static Dictionary<TKey, Term> Terms<TKey>(Dictionary<TKey, long> ends) where TKey : notnull
    {
        var now = Moment.Now(Host.Current.Clock);
        return ends.ToDictionary(entry => entry.Key, entry => Term.Until(entry.Value, now));
    }

    /// <summary>Whether days and weeks are those of this machine. Those of earlier files changed at midnight nine hours ahead of universal time.</summary>
    public bool HasLocalDays { get; set; }

    Dictionary<int, int>? levelsMet;

    /// <summary>
    /// The levels of the monsters on his stages, by stage: he stays <see cref="K75Formula.StageAmongEquals"/>. Whoever writes another
    /// stage into the file stands exactly there, whatever his game has won without the server.
    /// </summary>
    public Dictionary<int, int> RoadLevels
    {
        get => new[] { Stage, TopStage, FirstStage, BestStage }.Distinct().ToDictionary(stage => stage, K75Formula.LevelOn);
        set => levelsMet = value;
    }

    void IJsonOnDeserialized.OnDeserialized()
    {
        MoveAmongEquals();
        NoteLastDay();
        MoveToLocalDays();
    }

    void MoveAmongEquals()
    {
        // The first is where he stood. If somebody has written another since, his game hears that he has played on another device, and
        // gives its own up.
        if (levelsMet is { Count: > 0 } && levelsMet.First().Key != Stage) DeviceId = -1;
        var before = Stage;
        (Stage, TopStage, FirstStage, BestStage) = (Equal(Stage), Equal(TopStage), Equal(FirstStage), Equal(BestStage));
        if (Stage != before) TellOfTheRoad(Stage < before ? "mail.steeper" : "mail.milder");

        int Equal(int stage)
        {
            stage = Math.Clamp(stage, K75PAM.Instant.MBStageStartTableIndex, K75PAM.Instant.MBMaxStageCount);
            // Earlier files don't name them: monsters had the level of their stage.
            return K75Formula.StageAmongEquals(stage, levelsMet == null ? stage : levelsMet.GetValueOrDefault(stage, K75Formula.LevelOn(stage)));
        }
    }

    /// <summary>In one letter, however many updates he has missed.</summary>
    void TellOfTheRoad(string news)
    {
        const string what = "mail.equals";
        Mailbox.RemoveAll(mail => mail.Message == what);
        Mailbox.Add(new() { Id = ++LastMail, Kind = MailType.MSGTYPE_NORMALMSG, Title = news, Message = what, SentAt = Moment.Now(Host.Current.Clock) });
    }

    void NoteLastDay()
    {
        // The next day of the earliest files had often begun in the afternoon. What the player did then he did on a day of his own.
        var last = HasLocalDays ? long.MaxValue : Days.Of(PlayedAt);
        if (LastAttended > 0) DaysPlayed.Open(Math.Min(LastAttended, last)).HasAttended = true;
        if (RebirthDay > 0) DaysPlayed.Open(Math.Min(RebirthDay, last)).Rebirths = RebirthsThatDay;
        if (BoughtOn > 0) DaysPlayed.Open(Math.Min(BoughtOn, last)).Bought = Bought ?? [];
        if (DailyQuests is { Day: > 0 } quests)
        {
            var day = DaysPlayed.Open(Math.Min(quests.Day, last));
            (day.QuestCounts, day.PaidQuests) = (quests.Counts ?? [], quests.Paid ?? []);
        }
        (LastAttended, RebirthDay, RebirthsThatDay, BoughtOn, Bought, DailyQuests) = (0, 0, 0, 0, null, null);
    }

    void MoveToLocalDays()
    {
        if (HasLocalDays) return;
        HasLocalDays = true;
        EchoesOf = Math.Min(EchoesOf, Days.Of(PlayedAt));
        // But a week keeps its points, and none is paid twice.
        TowerSeason.TakeOver(Move);
        DuelSeason.TakeOver(Move);
        RebirthSeason.TakeOver(Move);

        // That clock showed what clients still make of a stamp.
        static Moment Move(Moment time) => time == 0 ? time : Days.When(GeneralUtils.GetDate(time));
    }
}
