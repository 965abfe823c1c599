using Hourgate.Game;

namespace Hourgate.Server;

// How a raid goes on by itself. Whoever looks at it brings it up to date.
sealed partial class RaidAnswers
{
    /// <summary>How much stronger the next boss is at most.</summary>
    const double MostGrowth = 2;

    /// <summary>
    /// A boss who has lasted longer comes again as he was: if each victory brought a stronger one, every second raid would be lost. If none
    /// did, those who come last each day would find him dead for ever.
    /// </summary>
    const int LongFight = Raid.Length * 9 / 10;

    void Settle(Guild guild)
    {
        var now = Server.Now;
        // Somebody has looked at it while the date was ahead. What an earlier server has ended in time stays over, as its players were told.
        if (guild.LastRaid is { IsOpen: false, IsWon: false } early && now < early.OpenedAt + Raid.Length && early.EndedAt != early.OpenedAt + Raid.EarlierLength)
            (early.EndedAt, guild.RaidLevels[(int)early.Level.RaidType]) = (0, early.Level.RaidLevel);
        if (guild.OpenRaid is { } raid)
        {
            var isOver = now >= raid.OpenedAt + Raid.Length;
            raid.IsWon = HealthLeft(guild, raid) <= 0;
            if (raid.IsWon || isOver) Close(guild, raid, isOver ? raid.OpenedAt + Raid.Length : now);
        }
        if (guild.OpenRaid == null && !IsLedByPlayer(guild)) OpenByItself(guild);
    }

    void Close(Guild guild, Raid raid, long now)
    {
        raid.EndedAt = now;
        var rarity = raid.Level.RaidType;
        if (raid.IsWon) guild.RaidLevels[(int)rarity] = LevelAfter(raid);
        // Where no player had time for him, he says nothing of how strong they are.
        else if (raid.Damages.Keys.Any(user => !IsInvented(user))) guild.RaidLevels[(int)rarity] = LevelFor(rarity, raid.Health - HealthLeft(guild, raid));
        Visitor.Subject<GuildAnswers>().Tell(guild, raid.IsWon ? "260001" : "260002", RarityName(rarity));
        Tell(guild, new rs_guildraid_closeraid { openraidindex = raid.LevelIndex, iswin = raid.IsWon ? (sbyte)1 : (sbyte)0, elapsedtime = (int)(now - raid.OpenedAt) });
        if (raid.IsWon) Reward(raid);
        else foreach (var account in Server.Storage.Accounts.Where(account => account.RaidBattle.Raid == raid.Serial)) PayVisit(account, raid);
    }

    Raid Open(Guild guild, RaidRarityType rarity, long openedAt)
    {
        // The first boss takes everybody: beginners have few knights.
        var banned = rarity == RaidRarityType.Rare ? CharacterArea.NONE : (CharacterArea)Server.Host.Random.Next((int)CharacterArea.HUMAN, (int)CharacterArea.WOLF + 1);
        guild.SpentStones[(int)rarity] += CRaidInfo_Manager.Instance.GetInfo((int)rarity + 1)!.RequireStoneAmount;
        Visitor.Subject<GuildAnswers>().Tell(guild, "260000", RarityName(rarity));
        var raid = guild.Open(++World.LastRaid, guild.RaidLevel(rarity), banned, openedAt);
        // Now, and not as each looks: some come hours later, and a raid that is dated back doesn't tell when it came.
        foreach (var member in guild.Members) Server.Storage.Find(member.UserId)?.RaidTickets.Grow(raid, Server.Now, member.JoinedAt, Server.Now);
        return raid;
    }

    /// <summary>Invented masters open what has waited longest, of those raids that a player of the guild can fight. They have begun without him.</summary>
    void OpenByItself(Guild guild)
    {
        var now = Server.Now;
        var highest = Math.Max(3, HighestHero(guild));
        var stones = StonesOf(guild);
        var next = CRaidInfo_Manager.Instance.GetInfoList()
            .Where(row => row.HeroLevelLimit <= highest && RestLeft(guild, row.RaidType) == 0 && stones[(int)row.RaidType] >= row.RequireStoneAmount)
            .MinBy(row => guild.LastOf(row.RaidType)?.OpenedAt ?? 0);
        if (next == null) return;
        // Whoever has lost looks for a boss who suits him better.
        guild.RaidLevels = [.. guild.RaidLevels.Select((level, kind) => guild.LastOf((RaidRarityType)kind) is { IsWon: true } ? level : Match(guild, (RaidRarityType)kind))];
        Open(guild, next.RaidType, Math.Max(guild.LastRaid?.EndedAt ?? 0, now - Raid.Length / 5));
    }

    bool IsLedByPlayer(Guild guild) => !IsInvented(guild.Master);

    /// <summary>Of those members who are players.</summary>
    int HighestHero(Guild guild) => guild.Members.Max(member => Server.Storage.Peek(member.UserId)?.HeroLevel ?? 0);

    /// <summary>The next level. Who beats a boss early finds one who would have lasted for half of the time, but none twice as strong: a few may have been here alone.</summary>
    static int LevelAfter(Raid raid)
    {
        var time = raid.EndedAt - raid.OpenedAt;
        if (time > LongFight) return raid.Level.RaidLevel;
        var health = raid.Health * Math.Min(MostGrowth, RaidTickets.By(Raid.Length / 2) / RaidTickets.By(time));
        return Math.Max(raid.Level.RaidLevel, LevelFor(raid.Level.RaidType, health)) + 1;
    }

    /// <summary>The best boss whom so much damage beats. Whoever has lost finds him next, or those who remain of a strong guild would never win again.</summary>
    static int LevelFor(RaidRarityType rarity, double damage) => Math.Max(1, K75TableUtil.Instant.dicRaidLevelData[rarity].Values.Count(level => Raid.HealthOf(level) <= damage));

    /// <summary>The level of a boss whom a guild just beats, if its players help.</summary>
    int Match(Guild guild, RaidRarityType rarity)
    {
        var raid = new Raid { OpenedAt = Server.Now - Raid.Length };
        var damage = guild.Members.Sum(member => World.FindInvented(member.UserId, Server.Now)?.RaidDamage(raid, Server.Now) ?? 0);
        return K75TableUtil.Instant.dicRaidLevelData[rarity].Values.Count(level => Raid.HealthOf(level) < damage) + 1;
    }

    /// <summary>The number of its text.</summary>
    static string RarityName(RaidRarityType rarity) => $"{260204 + (int)rarity}";

    int RestLeft(Guild guild, RaidRarityType rarity) => guild.LastOf(rarity) is { } last ? (int)Math.Max(0, last.OpenedAt + Raid.Rest - Server.Now) : 0;

    /// <summary>What players have done stays done when they leave the guild.</summary>
    double HealthLeft(Guild guild, Raid raid)
    {
        var left = raid.Health - raid.Damages.Values.Sum() - guild.Members.Sum(member => InventedDamage(member, raid));
        return left < 1 ? 0 : left; // the last blow may miss the sum by a hair
    }

    double InventedDamage(GuildMember member, Raid raid) => World.FindInvented(member.UserId, Server.Now) is { } player ? raid.DamageOf(player, member.JoinedAt, Server.Now) : 0;

    /// <summary>Who has done how much, the best first.</summary>
    List<(Person Person, double Damage)> Rank(Guild guild, Raid raid) =>
    [
        .. from member in guild.Members
           let damage = raid.Damages.GetValueOrDefault(member.UserId) + InventedDamage(member, raid)
           where damage > 0
           let person = Person.Find(Server, member.UserId)
           where person != null // his file may be gone
           orderby damage descending
           select (person, damage),
    ];

    /// <summary>Pays all who have fought the boss, wherever they are by now.</summary>
    void Reward(Raid raid)
    {
        foreach (var account in Server.Storage.Accounts.Where(account => account.RaidBattle.Raid == raid.Serial || raid.Damages.ContainsKey(account.UserId)))
        {
            Server.Storage.Use(account);
            account.RaidBattle.IsWon |= account.RaidBattle.Raid == raid.Serial;
            foreach (var reward in raid.Level.Rewards) Visitor.Subject<MailAnswers>().Post(account, reward.Kind, reward.What, reward.RewardAmount, "mail.raid");
        }
    }

    void Tell(Guild guild, XProtocol message)
    {
        foreach (var visitor in VisitorsOf(guild)) visitor.Send(message);
    }
}

public sealed partial class World
{
    public int LastRaid { get; set; }
}
