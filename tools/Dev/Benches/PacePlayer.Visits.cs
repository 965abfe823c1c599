using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

// Dungeons, echoes and the tower, which he fights for real.
sealed partial class PacePlayer
{
    /// <summary>The tower, where others have the row of a dungeon.</summary>
    public const int TheTower = 0;

    /// <summary>So many levels stronger he tries again where he has lost.</summary>
    const int Stronger = 10;

    /// <summary>Where he has lost, and how strong he was.</summary>
    readonly Dictionary<int, double> lost = [];

    /// <summary>How long his last victory in a place took that he hadn't won before.</summary>
    Dictionary<int, double> hardWon = [];

    /// <summary>In levels, while gold has trained nobody yet.</summary>
    static double Power => Strength(Party) is var (attack, health) ? Math.Log(attack * health) / 2 / Math.Log(K75Formula.LevelRatio) : 0;

    static CurrencyType TicketOf(int place) => place == TheTower ? Tower.Tickets.Ticket : K75DungeonModel.TicketOf(CDungeonInfo_Manager.Instance.GetInfo(place)!.type);

    public static int FloorsOf(int place) => place == TheTower ? CDestroyFloorData_Manager.Instance.GetInfoList().Max(static row => row.FloorNum) : K75DungeonModel.GetDungeonFloorListByType(place).Count;

    /// <summary>The highest floor that he has won.</summary>
    static int TopOf(int place) => place == TheTower ? (Tower.CurrFloor?.floorNum ?? 1) - 1 : Dungeons.GetDungeonData(place).TopFloor;

    /// <summary>
    /// Goes on, as if he had all tickets that he wants, until he loses. Answers how many floors he has won by then, and how long the
    /// hardest of the last battles took, with the one that first won him his last floor: he has grown since.
    /// </summary>
    public (int Floors, double Hardest) Climb(int place)
    {
        var (floor, hardest) = (Math.Max(1, TopOf(place) - 1), hardWon.GetValueOrDefault(place));
        while (floor <= FloorsOf(place))
        {
            // One lucky battle doesn't make a floor his: it takes two of three. On the one that stops him he may have more luck, too.
            var won = Enumerable.Range(0, 3).Select(again => Try(1000 * again + floor)).Where(static end => end.Won).Select(static end => end.Seconds).ToList();
            if (won.Count > 0) hardest = Math.Max(hardest, won.Max());
            if (won.Count < 2) break;
            floor++;
        }
        FloorFight.Leave();
        return (floor - 1, hardest);

        (bool Won, double Seconds) Try(int chance)
        {
            var account = game.Server.Visitors[0].Account!;
            account.Gain(TicketOf(place), 1);
            if (place == TheTower) account.TowerFloor = floor;
            Ask(() => Session.On_rq_currency_data(TicketOf(place)));
            Ask(Session.On_rq_dgod_info);
            return Enter(place, floor, chance);
        }
    }

    /// <summary>The damage that a visit does to the highest rare boss of raids, as a part of all that he bears.</summary>
    public double Raid()
    {
        var done = FloorFight.Raid(Step, RaidRarityType.Rare, K75TableUtil.Instant.dicRaidLevelData[RaidRarityType.Rare].Keys.Max());
        FloorFight.Leave();
        return done;
    }

    /// <summary>Spends his tickets: on the next floor of each place, or on a sweep where that one is too hard.</summary>
    void Visit()
    {
        var power = Power;
        Ask(Session.On_rq_dungeon_data);
        Ask(() => Session.On_rq_currency_data(((DungeonType[])[DungeonType.NORMAL, DungeonType.AWAKENING, DungeonType.SPECIAL]).Select(K75DungeonModel.TicketOf)));
        foreach (var kind in CDungeonInfo_Manager.Instance.GetInfoList().GroupBy(static row => row.type, static row => row.Index))
        {
            if (kind.Key == DungeonType.AWAKENING && !K75CharacterUtil.IsAbleEnterAwakeDungeon(isUseToast: false)) continue;
            for (var tickets = Dungeons.GetTimer(kind.Key).RemainEntryCount; tickets > 0; tickets--)
                // Those where he is behind come first.
                if (kind.Where(MayTry).OrderBy(TopOf).Select(static place => (int?)place).FirstOrDefault() is { } next) Try(next);
                else Sweep(kind.ElementAt(tickets % kind.Count()));
        }
        Ask(Session.On_rq_dgod_info);
        while (Tower.Tickets.RemainEntryCount > 0 && MayTry(TheTower)) Try(TheTower);
        FloorFight.Leave();

        bool MayTry(int place) => TopOf(place) < FloorsOf(place) && (!lost.TryGetValue(place, out var then) || power >= then + Stronger);

        void Try(int place)
        {
            var (won, seconds) = Enter(place, TopOf(place) + 1, chance: luck + Days);
            if (won)
            {
                lost.Remove(place);
                hardWon[place] = seconds;
            }
            else lost[place] = power;
        }
    }

    /// <summary>Fights for a floor, if the server lets him in.</summary>
    (bool Won, double Seconds) Enter(int place, int floor, int chance)
    {
        K75EntityManager.Instant.Chance = new(chance);
        if (CDungeonInfo_Manager.Instance.GetInfo(place)?.type == DungeonType.SPECIAL) ChooseEchoParty(K75DungeonModel.FindFloor(place, floor)!);
        if (place != TheTower) Ask(() => Dungeons.RequestStart(place, floor, isSweep: false));
        var end = place == TheTower ? FloorFight.Tower(Step, () => Ask(Tower.RequestStart)) : FloorFight.Dungeon(Step);
        Wait();
        return end;
    }

    void Sweep(int place)
    {
        if (TopOf(place) is > 0 and var floor) Ask(() => Dungeons.RequestStart(place, floor, isSweep: true));
        Wait();
    }

    /// <summary>Others take the places of those whom an echo doesn't let in.</summary>
    void ChooseEchoParty(BS_BASE_DUNGEON_FLOOR_DATA floor)
    {
        if (!Echoes.HasParties) Ask(Session.On_rq_knight_party);
        var ban = K75SpecialMissionModel.FindBan(floor);
        var wanted = Best(Echoes.MaxPartyMemberCount, knight => ban?.IsBanKnight(knight) == true);
        foreach (var comes in wanted.Where(static knight => !Echoes.GetParty().Contains(knight)).ToList())
            if (!Echoes.IsPartyFull) Ask(() => Session.On_rq_knight_party_add(KnightPartyType.Soul, Echoes.CurrentPartySlotIndex, comes.serialId));
            else if (Echoes.GetParty().Find(knight => !wanted.Contains(knight)) is { } goes)
                Ask(() => Session.On_rq_knight_party_change(KnightPartyType.Soul, Echoes.CurrentPartySlotIndex, comes.serialId, goes.serialId));
    }

    void Step() => Step(Clock.Step);
}
