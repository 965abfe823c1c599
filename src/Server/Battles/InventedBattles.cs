using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>How invented players do in battles. They go about them as they go about the road.</summary>
static class InventedBattles
{
    /// <summary>All knights that summons bring, those first whom somebody likes best.</summary>
    public static IEnumerable<BS_BASE_CHARACTER> Favourites(long user) => CCharacter_Manager.Instance.GetInfoList()
        .Where(knight => knight is { Type: CharacterType.UNIT, EvolutionGrade: 0, IsSaleKnight: true, Region: CharacterRegionType.STANDARD })
        .OrderBy(knight => (knight.Index * 7919 + user * 104_729) % 1009);

    extension(InventedPlayer player)
    {
        /// <summary>Levels bought for medals: six for every ten stages, as for the player of the bench "pace".</summary>
        public int KnightLevel(long now) => player.Stage(now) * 6 / 10;

        /// <summary>His favourites: better ones, the farther he is.</summary>
        public int[] Party(long now)
        {
            var best = Math.Min(5, 2 + player.Stage(now) / 400);
            return [.. Favourites(player.UserId).Where(knight => knight.Rank <= best).OrderByDescending(knight => knight.Rank).Take(5).Select(knight => knight.Index)];
        }

        /// <summary>The floor whose monsters are a match for his knights.</summary>
        public int TowerFloor(long now)
        {
            var level = player.KnightLevel(now);
            return CDestroyRoomData_Manager.Instance.GetInfoList().LastOrDefault(room => room.MonsterUpgradeLv <= level)?.FloorNum ?? 1;
        }

        /// <summary>Kill points since Monday. A won floor gives a third more for the time that is left.</summary>
        public double TowerPoints(long now) => Math.Floor(player.Visits(K75PAM.Instant.DGodTicketMaxRefreshCount, now)
            * (CDestroyFloorData_Manager.Instance.GetInfo(player.TowerFloor(now))?.FloorKillPoint ?? 0) * 4 / 3);

        public int Duels(long now) => player.Visits(K75PAM.Instant.MaxPvpRefreshCount, now);

        /// <summary>Who plays half an hour a day wins every other duel.</summary>
        public int DuelsWon(long now) => (int)(player.Duels(now) * player.HoursADay / (player.HoursADay + 0.5));

        /// <summary>An hour brings a third of a first promotion, a sixth of a second, and so on.</summary>
        public KnightCounts Promotions(long now)
        {
            var hours = player.HoursPlayed(now);
            return KnightCounts.Of([0, 5, Most(3), Most(6), Most(15), Most(40), Most(100)]);

            int Most(int hoursForOne) => (int)Math.Min(20, hours / hoursForOne);
        }

        /// <summary>Those of the knights in his party, who are his best.</summary>
        public List<sbyte> PartyPromotions(long now)
        {
            var counts = player.Promotions(now);
            return
            [
                .. Enumerable.Range((int)knightgradeType.Normal, (int)knightgradeType.MythLvUp).Reverse()
                    .SelectMany(grade => Enumerable.Repeat((sbyte)grade, counts[(knightgradeType)grade])).Take(player.Party(now).Length),
            ];
        }

        /// <summary>How often he came since Monday for something that has so many tickets a day. Some forget, others buy a few more, each week other people.</summary>
        int Visits(int ticketsADay, long now) => (int)((now - Weeks.Start(now)) / (24 * 3600.0) * ticketsADay * Math.Min(1, player.HoursADay + 0.2) * (0.75 + (player.UserId + Weeks.Of(now)) * 37 % 50 / 100.0));
    }
}
