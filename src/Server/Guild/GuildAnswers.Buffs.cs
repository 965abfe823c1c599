/*
 * Answers what a guild has learned, teaches it more, makes it forget, and hands each member coins
 * after a wait. The levels lie in guild.Buffs by group, and the table of CGuildBuffData_Manager
 * says which groups and levels there are and what a step costs. Whoever changes the levels then
 * calls TellBuffs, which sends the new levels and the guild's info to its visitors. The coins are
 * apart from this: their wait hangs on the account, so another guild doesn't shorten it.
 */
using Hourgate.Game;

namespace Hourgate.Server;

// What a guild learns for the rebirth points of its members, and the coins that it gives them.
sealed partial class GuildAnswers
{
    /// <summary>Once a day, without having to keep to an hour.</summary>
    const int CoinWait = 20 * 3600;

    const int Coins = 30;

    /// <summary>
    /// An invented master learns before the list is built, so the answer already holds the new
    /// levels.
    /// </summary>
    public rs_guild_buff_list Answer(rq_guild_buff_list _)
    {
        if (MyGuild is { } guild) LearnByItself(guild);
        return Buffs(MyGuild);
    }

    /// <summary>Invented masters always choose what costs least. A game may be open for weeks, so they do it whenever somebody looks at the guild.</summary>
    void LearnByItself(Guild guild)
    {
        if (!IsInvented(guild.Master)) return;
        var (left, count) = (Look(guild).PointsLeft, 0);
        // Ends at the first price that is too high, since any other would be higher still. With 10
        // points and prices of 4 and 7, the 4 is paid; if 7 is then the cheapest, the 6 that
        // remain stay unspent.
        for (; FindCheapest() is { } next && next.UpgradeRequireRP <= left; count++)
        {
            left -= next.UpgradeRequireRP;
            guild.Buffs[next.BuffGroup] = next.BuffLevel + 1;
        }
        if (count > 0) TellBuffs(guild);

        // The row of the present level holds the price of the next one. Groups at their top level
        // drop out, or they would be bought beyond the table. First throws if a group has no row
        // for its present level.
        BS_BASE_GUILD_BUFF_DATA? FindCheapest() => CGuildBuffData_Manager.Instance.GetInfoList().GroupBy(row => row.BuffGroup)
            .Where(rows => guild.LevelOf(rows.Key) < rows.Max(row => row.BuffLevel)).Select(rows => rows.First(row => row.BuffLevel == guild.LevelOf(rows.Key))).MinBy(row => row.UpgradeRequireRP);
    }

    /// <summary>
    /// The three lists belong together by position. Without a guild each group shows level 1.
    /// </summary>
    static rs_guild_buff_list Buffs(Guild? guild)
    {
        int[] groups = [.. CGuildBuffData_Manager.Instance.GetInfoList().Select(row => row.BuffGroup).Distinct()];
        return new()
        {
            buff_group = [.. groups.Select(group => (short)group)],
            buff_group_level = [.. groups.Select(group => (short)(guild?.LevelOf(group) ?? 1))],
            reserved = [.. groups.Select(_ => 0)],
        };
    }

    public rs_guild_buff_levelup Answer(rq_guild_buff_levelup request)
    {
        const int NotInCharge = 2, NoSuchBuff = 3, Highest = 4, TooFewPoints = 5;
        var answer = new rs_guild_buff_levelup { buff_group = request.buff_group };
        if (MyGuild is not { } guild || !guild.IsInCharge(Account.UserId))
        {
            answer.result = NotInCharge;
            return answer;
        }
        var standing = Look(guild);
        var level = guild.LevelOf(request.buff_group);
        var rows = CGuildBuffData_Manager.Instance.GetInfoList().Where(row => row.BuffGroup == request.buff_group).ToArray();
        // The order matters: the last test needs a row for the present level, which an unknown
        // group doesn't have. If the table ends at level 5, a guild at 5 finds no row for 6 and
        // gets Highest.
        answer.result = rows.Length == 0 ? NoSuchBuff
            : !rows.Any(row => row.BuffLevel == level + 1) ? Highest
            : rows.First(row => row.BuffLevel == level).UpgradeRequireRP > standing.PointsLeft ? TooFewPoints
            : 0;
        if (answer.result == 0)
        {
            guild.Buffs[request.buff_group] = ++level;
            TellBuffs(guild);
        }
        // After a refusal this is the unchanged level, after success the raised one.
        answer.buff_group_level = (short)level;
        answer.guildBuffPoint = standing.PointsLeft;
        return answer;
    }

    public rs_guild_buff_reset Answer(rq_guild_buff_reset _)
    {
        const int NotInCharge = 2, NoGuild = 3;
        if (MyGuild is not { } guild) return new() { result = NoGuild };
        if (!guild.IsInCharge(Account.UserId)) return new() { result = NotInCharge };
        guild.Buffs.Clear();
        TellBuffs(guild);
        // The points are looked up anew once the levels are gone.
        return new() { guildBuffPoint = Look(guild).PointsLeft };
    }

    /// <summary>What the guild learns or forgets makes the knights of all its members stronger or weaker.</summary>
    void TellBuffs(Guild guild)
    {
        foreach (var visitor in VisitorsOf(guild)) visitor.Send(Buffs(guild));
        TellInfo(guild); // with the points that are left
    }

    public rs_guildcoin_cooltime Answer(rq_guildcoin_cooltime _) => new() { remaintime = CoinWaitLeft };

    public rs_guildcoin_receive Answer(rq_guildcoin_receive _)
    {
        if (MyGuild == null) return new() { result = (sbyte)PACKET_RESULT.eNotInGuild, remaintime = CoinWaitLeft };
        if (CoinWaitLeft > 0) return new() { result = (sbyte)PACKET_RESULT.eNotEnough1, remaintime = CoinWaitLeft };
        // The wait starts before the coins are booked, and the answer names all of it, 72000
        // seconds.
        Account.GuildCoinsAt = Server.Now;
        Account.Gain(CurrencyType.PT_GUILD_COIN, Coins);
        Visitor.Subject<MoneyAnswers>().Tell(CurrencyType.PT_GUILD_COIN);
        return new() { remaintime = CoinWait, receiveamount = Coins };
    }

    /// <summary>
    /// Coins taken five hours ago leave 72000 - 18000 = 54000 seconds; once the time is over it
    /// stays at 0.
    /// </summary>
    int CoinWaitLeft => (int)Math.Max(0, Account.GuildCoinsAt + CoinWait - Server.Now);
}
