namespace Hourgate.Server;

/// <summary>How invented players help in raids.</summary>
static class InventedRaiders
{
    extension(InventedPlayer player)
    {
        /// <summary>What he has done to a boss since the raid was opened. The keenest come twelve times, most come twice.</summary>
        public double RaidDamage(Raid raid, long now)
        {
            var chance = new Random(HashCode(raid.Serial, player.UserId));
            var visits = 1 + 2 * player.HoursADay;
            var part = Math.Clamp((double)(now - raid.OpenedAt) / Raid.Length, 0, 1);
            // Nobody comes at once, and everybody in his own time.
            var made = Math.Floor(visits * part + chance.NextDouble());
            return made * (0.8 + 0.4 * chance.NextDouble()) * 1e6 * (0.5 + player.Stage(now) / 1000.0);
        }

        /// <summary>The raid stones that he has given. A guild of twenty can open a raid a day with them, though not always the one it wants.</summary>
        public double[] RaidStones(long now) => [.. new[] { 4, 3.5, 3 }.Select(anHour => Math.Floor(anHour * player.HoursPlayed(now)))];
    }

    // The same in each run of the server.
    static int HashCode(int raid, long player) => (int)((raid * 7919L + player * 104_729) % int.MaxValue);
}
