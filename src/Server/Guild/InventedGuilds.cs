/*
 * Founds four guilds with a notice, a master, a deputy and some chat, and fills them with invented
 * players. Storage numbers the guilds as they are added, and that number picks the members, so
 * this needs a world without earlier guilds.
 */
namespace Hourgate.Server;

/// <summary>The guilds that a new world has: invented players in them, and chairs for the others.</summary>
static class InventedGuilds
{
    public static void Found(Storage storage, long now)
    {
        Add("Night Shift", 5, 0, "We play when the baby sleeps. The baby never sleeps.",
            "Coffee is in the usual place.", "Is anybody still up?", "Define up.");
        Add("Second Breakfast", 12, 0, "Beginners welcome. So are crumbs.",
            "Whoever finishes the jam buys the jam.", "I have finished the jam.", "We know. We heard.");
        Add("The Slow Lane", 3, 0, "No hurry. The gate has stood there for ages.",
            "Next meeting: eventually.", "Reborn again. That's twice this month.", "Steady on.");
        Add("Iron Kettle", 17, 6, "We come to win. We stay for the tea.",
            "Deputies pour, members stir.", "Who left the raid open overnight?", "It needed airing.");

        // A third of all players is in none.
        void Add(string name, int emblem, int leastLevel, string description, string notice, params string[] lines)
        {
            var guild = storage.Found();
            (guild.Name, guild.Emblem, guild.LeastLevel, guild.IsOpen, guild.Description, guild.Notice) = (name, emblem, leastLevel, true, description, notice);
            // Guild 1 gets the players 1, 7, 13 and so on; remainders 5 and 0 stay without a
            // guild. A serial above 5 would match nobody, and keenest[0] would throw.
            var players = storage.World.InventedPlayers(now).Where(player => player.UserId % 6 == guild.Serial).ToArray();
            guild.Members = [.. players.Select(player => new GuildMember { UserId = player.UserId })];
            var keenest = players.OrderByDescending(player => player.HoursADay).ToArray();
            (guild.Master, guild.Deputies) = (keenest[0].UserId, [keenest[1].UserId]);
            // The deputy speaks first, then the next keenest, a minute apart from an hour ago. A
            // guild needs more members than lines.
            for (var i = 0; i < lines.Length; i++) guild.Say(keenest[i + 1].UserId, lines[i], now - 3600 + i * 60);
        }
    }
}
