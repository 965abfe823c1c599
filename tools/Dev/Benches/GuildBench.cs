/*
 * Measures whether a guild's page slows down as other guilds pile up in the server's storage. Each
 * run fills a new folder through a server within this process, then starts a server process on
 * that folder and asks it for the page as a member would. The ratio of the two medians shows what
 * the other guilds add, and the larger median is also judged by itself.
 */
using System.Diagnostics;
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;

namespace Hourgate.Dev;

/// <summary>What guilds cost whose players have long gone.</summary>
static class GuildBench
{
    public const int Many = 2000;

    [Bench("guilds")]
    static IEnumerable<Reading> Measure()
    {
        var (few, many) = (PageTime(0), PageTime(Many));
        yield return new($"a guild's page with {Many} guilds, against one with four", many / few, "x", 1.2);
        yield return new("the page itself", many, "ms", 5);
    }

    /// <summary>Leaves guilds in a folder, as a year does: a master each, and all the chat that a guild keeps.</summary>
    public static void Found(string folder, int count)
    {
        // Disposed on return, so this server has let go of the folder before PageTime starts
        // another on it.
        using var server = new GameServer(Scenes.BuiltContent, folder, clock: new Clock(followsSystem: true));
        server.Do(() =>
        {
            for (var i = 0; i < count; i++)
            {
                var master = server.Storage.Create().UserId;
                var guild = server.Storage.Found(Person.Find(server, master)!, server.Now);
                guild.Name = $"Guild {i}";
                // With 2,000 guilds this makes 200,000 lines of chat.
                for (var line = 0; line < 100; line++) guild.Say(master, $"Is anybody still here? I have asked {line} times.", server.Now);
            }
        });
    }

    /// <summary>Milliseconds that a member waits for all that the page of his guild asks for.</summary>
    static double PageTime(int others)
    {
        const int Times = 300;
        var folder = Directory.CreateTempSubdirectory("hourgate-").FullName;
        Found(folder, others);
        using var host = KillBench.NewHost();
        var times = new List<double>();
        // Line and server are both closed at the end of this block, before the folder is deleted.
        using (var server = new ServerProcess(folder))
        using (var line = new ServerLine(server.Port, "member"))
        {
            line.Open("");
            line.Ask<rs_join_guild>(new rq_join_guild { guildSerial = 1 });
            for (var i = 0; i < Times; i++)
            {
                var watch = Stopwatch.StartNew();
                line.Ask<rs_guild_info>(new rq_guild_info { guildSerial = 1 });
                line.Ask<rs_guild_member_list_end>(new rq_guild_member_list { guildSerial = 1 });
                line.Ask<rs_guild_join_requests>(new rq_guild_join_requests());
                line.Ask<rs_guildraid_stat>(new rq_guildraid_stat());
                line.Ask<rs_guildlist>(new rq_guildlist { type = 1, start = -1, count = 1 });
                times.Add(watch.Elapsed.TotalMilliseconds);
            }
        }
        Directory.Delete(folder, recursive: true);
        times.Sort();
        // Of 300 sorted times this is index 150, so a few slow rounds hardly move it.
        return times[Times / 2];
    }
}
