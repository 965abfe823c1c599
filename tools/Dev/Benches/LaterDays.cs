using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>
/// Whether somebody who comes every day still finds what he can't beat, and what is worth it: for each mode the first floor that he
/// loses, the time that the last won battle before it took, and how much of its pay he has a use for.
/// </summary>
static class LaterDays
{
    const int Materials = 1, Awakening = 7, Echoes = 8; // dungeons, by their rows

    /// <param name="Idle">The part of his hour in which he couldn't have lost.</param>
    /// <param name="Seconds">What the last battle took that he has won on the road.</param>
    /// <param name="IdleLife">The part of a life of an hour, begun at once.</param>
    /// <param name="Pay">The medals of such lives, against those of a third that long.</param>
    public sealed record Evening(Veteran Who, Levels Levels, double Idle, double Seconds, double IdleLife, double Pay);

    public static IEnumerable<Evening> Play(PacePlayer player)
    {
        var (day, idle) = (0, 0.0);
        foreach (var veteran in Veteran.All)
        {
            for (; day < veteran.Day; day++) idle = player.SpendDay();
            var (levels, seconds) = (player.Levels, player.Foresee(CStageInfo_Manager.Instance.GetInfo(player.Best - 1)!).Time / K75PAM.Instant.MBDefaultSpeedWeight);
            yield return new(veteran, levels, idle, seconds, player.Stay(), player.Pay(60) / player.Pay(20));
        }
    }

    /// <summary>Goes wherever he could go that evening.</summary>
    public static IEnumerable<Reading> Fight(Evening evening)
    {
        using var host = Scenes.Load();
        var (veteran, day) = (evening.Who, $"day {evening.Who.Day}");
        yield return new($"{day}, an hour on the road without a chance to lose", 100 * evening.Idle, "%", 33);
        yield return new("a life of an hour, begun at once", 100 * evening.IdleLife, "%", 33);
        yield return new("its medals, against three lives of twenty minutes", 100 * evening.Pay, "%", 90, AtLeast: true);
        yield return new($"{day}, stages won", evening.Levels.Stage - 1, "", K75PAM.Instant.MBMaxStageCount - 1);
        yield return new("the last of them", evening.Seconds, "s", 15, AtLeast: true);

        veteran.Fill(evening.Levels);
        Dungeons.Net_rs_dungeon_data(new() { dungeonIndex = [Echoes], topFloorCount = [0], dungeonParam = [CDungeonInfo_Manager.Instance.GetInfo(Echoes)!.doorIndex] });
        foreach (var (name, dungeon) in new[] { ("dungeons", Materials), ("the awakening dungeon", Awakening), ("echoes", Echoes) })
        {
            var floors = K75DungeonModel.GetDungeonFloorListByType(dungeon);
            foreach (var reading in Climb($"{day}, {name}", floors.Count, floor => Enter(dungeon, floors[floor - 1]), floor => PayOf(dungeon, floors[floor - 1]))) yield return reading;
        }
        foreach (var reading in Climb($"{day}, the tower", CDestroyFloorData_Manager.Instance.GetInfoList().Max(row => row.FloorNum), floor => FloorFight.Tower(host, floor),
            floor => [CurrencyType.PT_ARTIFACT_DOJAGI, (CurrencyType)CDestroyFloorData_Manager.Instance.GetInfo(floor)!.SummonDataIndex])) yield return reading;
        var highest = K75TableUtil.Instant.dicRaidLevelData[RaidRarityType.Rare].Keys.Max();
        yield return new($"{day}, the highest rare boss of raids, in one visit", 100 * FloorFight.Raid(host, RaidRarityType.Rare, highest), "%", 10);

        (bool Won, double Seconds) Enter(int dungeon, BS_BASE_DUNGEON_FLOOR_DATA floor)
        {
            // Others take the places of those whom an echo doesn't let in.
            var ban = K75SpecialMissionModel.FindBan(floor);
            Models.mlSpecialMission.Net_rs_knight_party(veteran.Party(KnightPartyType.Soul, evening.Levels.Knights.Where(knight => ban?.IsBanKnight(CCharacter_Manager.Instance.GetInfo(knight)!) != true)));
            return FloorFight.Dungeon(host, dungeon, floor.FloorCount);
        }

        IEnumerable<Reading> Climb(string where, int floors, Func<int, (bool Won, double Seconds)> fight, Func<int, IEnumerable<CurrencyType>> pay)
        {
            var won = new List<double>();
            while (won.Count < floors && Usual(won.Count + 1) is { } seconds) won.Add(seconds);
            yield return new($"{where}: floors won", won.Count, $"of {floors}", floors - 1);
            // Each suits other parties, and on the first that he loses he may have more luck another time.
            var luck = Enumerable.Range(1, won.Count < floors ? 5 : 0).Select(chance => Try(won.Count + 1, 1000 * chance)).Where(end => end.Won).Select(end => end.Seconds);
            yield return new("the hardest battle won there", won.TakeLast(3).Concat(luck).Append(0).Max(), "s", 15, AtLeast: true);
            yield return new("kinds of pay there that are still of use", won.Count == 0 ? 0 : pay(won.Count).Count(veteran.CanUse), "", 1, AtLeast: true);

            // One lucky battle doesn't make a floor his: it takes two of three.
            double? Usual(int floor) =>
                Enumerable.Range(0, 3).Select(chance => Try(floor, 1000 * chance)).Where(end => end.Won).Select(end => end.Seconds).OrderDescending().ToList() is [var longest, _, ..] ? longest : null;

            (bool Won, double Seconds) Try(int floor, int chance)
            {
                K75EntityManager.Instant.Chance = new(floor + chance);
                return fight(floor);
            }
        }
    }

    static IEnumerable<CurrencyType> PayOf(int dungeon, BS_BASE_DUNGEON_FLOOR_DATA floor) =>
        CDungeonInfo_Manager.Instance.GetInfo(dungeon)!.DropProperty2.Zip(floor.DropPropertyValue2).Where(pay => pay.Second >= 1).Select(pay => K75DungeonModel.CurrencyOf(pay.First));
}
