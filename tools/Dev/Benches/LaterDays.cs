using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>
/// Whether those who come every day still find what they can't beat, and what is worth it. All begin on the same day, each on a server of
/// his own.
/// </summary>
static class LaterDays
{
    /// <summary>The farthest stages by some day: for who is careless at least, for the usual player from and to, and for who is eager at most.</summary>
    sealed record Goal(int Day, int Careless, int From, int To, int Eager);

    static readonly Goal[] goals =
    [
        new(1, 80, 130, 200, 400), new(3, 220, 350, 550, 900), new(10, 450, 750, 1050, 1450), new(30, 700, 1250, 1600, 1850),
        new(100, 950, 1650, 2200, 2400), new(300, 1250, 2150, 2600, 2850), new(365, 1300, 2250, 2750, 2950),
    ];

    /// <summary>
    /// Luck weighs a lot in the first weeks: the tenth evening of eager players who differ in nothing else ends anywhere from stage 1,200 to
    /// 1,500. So three of each kind play side by side, and the middle one counts.
    /// </summary>
    static readonly int[] lucks = [1000, 2000, 3000];

    /// <summary>How many floors the usual player can beat by some day, at most. At least it is three quarters of them.</summary>
    static readonly Dictionary<int, (string Name, DungeonType? Kind, int Most)[]> floors = new()
    {
        [30] = Floors(48, 32, 48, 41),
        [100] = Floors(64, 52, 64, 51),
        [300] = Floors(85, 72, 85, 61),
    };

    static (string, DungeonType?, int)[] Floors(int dungeons, int awakening, int echoes, int tower) =>
        [("dungeons", DungeonType.NORMAL, dungeons), ("the awakening dungeon", DungeonType.AWAKENING, awakening), ("echoes", DungeonType.SPECIAL, echoes), ("the tower", null, tower)];

    public static IEnumerable<Reading> Play(int days)
    {
        // A client is at home on one thread.
        var players = Array.ConvertAll(Habits.All, habits => Array.ConvertAll(lucks, luck => Task.Factory.StartNew(() => Play(habits, luck, days), TaskCreationOptions.LongRunning)));
        return players.SelectMany(static alike => Medians(Array.ConvertAll(alike, static player => player.Result)));
    }

    /// <summary>The middle one of each figure. All players have the same ones, in the same order.</summary>
    static IEnumerable<Reading> Medians(List<Reading>[] players) =>
        players[0].Select((reading, i) => reading with { Value = players.Select(player => player[i].Value).Order().ElementAt(players.Length / 2) });

    static List<Reading> Play(Habits habits, int luck, int days)
    {
        using var player = new PacePlayer(habits, luck);
        var (found, idle, pay) = (new List<Reading>(), new List<double>(), new List<double>());
        while (player.Days < days)
        {
            idle.Add(player.SpendDay());
            var (day, name) = (player.Days, $"{habits.Name}, day {player.Days}");
            if (habits == Habits.Usual && goals.Any(goal => goal.Day >= 10 && day > goal.Day - 5 && day <= goal.Day)) pay.Add(player.Pay(60, 1) / player.Pay(20, 3));
            if (goals.FirstOrDefault(goal => goal.Day == day) is { } goal) found.AddRange(Judge(player, name, goal));
            // The first evenings are a newcomer's.
            if (day == 7 || day >= 10 && goals.Any(goal => goal.Day == day))
                found.Add(new($"{name}, time on the road without a chance to lose, in five evenings", 100 * idle.TakeLast(5).Average(), "%", habits == Habits.Careless ? 45 : 33));
            if (pay.Count == 5)
            {
                found.Add(new($"{name}, medals of a life of an hour, against three of twenty minutes", 100 * pay.Average(), "%", 70, AtLeast: true));
                pay.Clear();
            }
        }
        return found;
    }

    static IEnumerable<Reading> Judge(PacePlayer player, string name, Goal goal)
    {
        var stage = player.Farthest;
        if (player.Habits == Habits.Careless) yield return new($"{name}, stage", stage, "", goal.Careless, AtLeast: true);
        if (player.Habits == Habits.Eager) yield return new($"{name}, stage", stage, "", goal.Eager);
        if (player.Habits == Habits.Usual)
        {
            foreach (var reading in PaceBench.Between($"{name}, stage", stage, "", goal.From, goal.To)) yield return reading;
            if (goal.Day < 365)
                foreach (var reading in Fight(player, name)) yield return reading;
        }
        else if (goal.Day is 30 or 100 or 300)
            foreach (var reading in PaceBench.Between($"{name}, place in the ranking", 100 * player.Place(), "% are ahead", player.Habits == Habits.Careless ? 33 : 0, player.Habits == Habits.Careless ? 67 : 33)) yield return reading;

        if (floors.TryGetValue(goal.Day, out var places) && player.Habits == Habits.Usual)
        {
            foreach (var (where, kind, most) in places)
                foreach (var reading in Climb(player, $"{name}, {where}", kind, 0.75 * most, most)) yield return reading;
            using var copy = player.Copy();
            yield return new($"{name}, the highest rare boss of raids, in one visit", 100 * copy.Raid(), "%", 10);
        }
        if (goal.Day == 365 && player.Habits == Habits.Eager)
            foreach (var (where, kind, _) in floors[300])
                foreach (var reading in Climb(player, $"{name}, {where}", kind, 0, int.MaxValue)) yield return reading;
    }

    /// <summary>Real battles keep the foreseen ones honest.</summary>
    static IEnumerable<Reading> Fight(PacePlayer player, string name)
    {
        using var copy = player.Copy();
        var (time, won, foreseen) = copy.TryRoad(player.Farthest * 9 / 10);
        yield return new($"{name}, real battles won a tenth before that stage", 100 * won, "%", 50, AtLeast: true);
        yield return new("the time that they take, against the foreseen", 100 * Math.Abs(time / foreseen - 1), "% off", 25);
        var beyond = player.Farthest * 11 / 10;
        yield return new("won a tenth beyond it", beyond > K75PAM.Instant.MBMaxStageCount ? 0 : 100 * copy.TryRoad(beyond).Won, "%", 50);
    }

    /// <summary>Behind some doors he gets a floor or two farther than behind others, and has harder battles.</summary>
    /// <param name="kind">None stands for the tower.</param>
    static IEnumerable<Reading> Climb(PacePlayer player, string where, DungeonType? kind, double least, int most)
    {
        using var copy = player.Copy();
        int[] doors = kind == null ? [PacePlayer.TheTower] : [.. CDungeonInfo_Manager.Instance.GetInfoList().Where(row => row.type == kind).Select(static row => row.Index)];
        var ends = Array.ConvertAll(doors, copy.Climb);
        var (won, all) = (ends.Max(static end => end.Floors), PacePlayer.FloorsOf(doors[0]));
        yield return new($"{where}: floors that he can win", won, $"of {all}", Math.Min(most, all - 1));
        if (least == 0) yield break;
        yield return new("at least", won, "", Math.Floor(least), AtLeast: true);
        yield return new("the hardest battle won there", ends.Max(static end => end.Hardest), "s", 15, AtLeast: true);
        yield return new("kinds of pay there that are still of use", doors.Zip(ends, static (door, end) => PayOf(door, end.Floors).Count(IsOfUse)).Min(), "", 1, AtLeast: true);
    }

    /// <param name="floor">The last that he has won.</param>
    static IEnumerable<CurrencyType> PayOf(int place, int floor)
    {
        if (place == PacePlayer.TheTower) return [CurrencyType.PT_ARTIFACT_DOJAGI, (CurrencyType)CDestroyFloorData_Manager.Instance.GetInfo(Math.Max(1, floor))!.SummonDataIndex];
        return CDungeonInfo_Manager.Instance.GetInfo(place)!.DropProperty2.Zip(K75DungeonModel.FindFloor(place, Math.Max(1, floor))!.DropPropertyValue2)
            .Where(static pay => pay.Second >= 1).Select(static pay => K75DungeonModel.CurrencyOf(pay.First));
    }

    /// <summary>Whether he has something that it raises. What levels of items take is worth nothing to those that lack a promotion.</summary>
    /// <param name="pay">None stands for soul stones.</param>
    static bool IsOfUse(CurrencyType pay) => pay switch
    {
        CurrencyType.NONE => Characters.Knights.Any(static knight => knight.onlySoulStone || K75CharacterUtil.GetNextPromotion(knight) != null || HasToAwaken(knight)),
        CurrencyType.PT_PROMO_SPECIALTICKET or CurrencyType.PT_AWAKENING_STONE => Characters.Knights.Any(HasToAwaken),
        >= CurrencyType.PT_DUNGEON_SPEAR and <= CurrencyType.PT_DUNGEON_SEMICONDUCTOR or CurrencyType.PT_ARTIFACT_DOJAGI =>
            Models.mlEquipmentInventory.MyCurrentEquippedEquipments.Concat<UpgradableItem?>(Models.mlArtifactInventory.MyCurrentEquippedArtifacts)
                .Any(item => item?.LevelUpCurrencyType.Contains(pay) == true && item.Level < item.PromotionMaxLevel[item.Rarity - 1]),
        _ => true,
    };

    static bool HasToAwaken(K75CharacterData knight) => knight.CanEverAwaken && knight.awakeningLv < K75PAM.Instant.KnightMaxAwakeLevel;
}
