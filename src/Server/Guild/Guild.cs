using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>A guild, with all that it knows of its members. Who is in which guild stands here alone.</summary>
public sealed partial class Guild
{
    public const int MostMembers = 30, MostDeputies = 2, MostAsking = 50;
    const int KeptLines = 100;

    public int Serial { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public string Notice { get; set; } = "";
    public int Emblem { get; set; } = 1;
    public int LeastLevel { get; set; }

    /// <summary>Whether it takes everybody at once. Else they ask.</summary>
    public bool IsOpen { get; set; }

    /// <summary>In the order in which they came. There is always one.</summary>
    public List<GuildMember> Members { get; set; } = [];
    public List<long> Asking { get; set; } = [];

    /// <summary>When somebody was refused or removed.</summary>
    public Dictionary<long, Moment> Refused { get; set; } = [];

    /// <summary>When somebody invented last came to join.</summary>
    public Moment KnockedAt { get; set; }

    /// <summary>Whether a player has ever led it, whoever does now: nobody knocks at the others.</summary>
    internal bool IsOfPlayers => KnockedAt > 0;

    /// <summary>What members had brought when they left.</summary>
    public double PointsOfThoseGone { get; set; }

    /// <summary>By group, from the second level on.</summary>
    public Dictionary<int, int> Buffs { get; set; } = [];

    public List<GuildLine> Chat { get; set; } = [];
    public long LastLine { get; set; }

    public GuildMember? Find(long userId) => Members.Find(member => member.UserId == userId);
    public bool Has(long userId) => Find(userId) != null;
    internal bool IsFull => Members.Count >= MostMembers;

    /// <summary>Everybody of whom it knows something, by his number.</summary>
    internal IEnumerable<long> Named => [.. Members.Select(member => member.UserId), .. Asking, .. Refused.Keys, .. Chat.Select(line => line.UserId), .. Raids.SelectMany(raid => raid.Damages.Keys)];

    /// <summary>Whoever was refused or removed comes again the next day, also if that is a little earlier. A few who ask at once would keep all others from the door.</summary>
    internal bool HasRefused(long userId, long now) => Refused.TryGetValue(userId, out var when) && now < when + 20 * 3600;

    internal void Refuse(long userId, long now)
    {
        foreach (var old in Refused.Keys.Where(user => !HasRefused(user, now)).ToArray()) Refused.Remove(old);
        Refused[userId] = now;
        Asking.Remove(userId);
    }

    public int LevelOf(int buff) => Buffs.GetValueOrDefault(buff, 1);

    /// <summary>The rebirth points that all buffs have cost.</summary>
    internal double SpentPoints => CGuildBuffData_Manager.Instance.GetInfoList().Where(row => row.BuffLevel < LevelOf(row.BuffGroup)).Sum(row => row.UpgradeRequireRP);

    public void Add(Person person, long now) => Members.Add(new() { UserId = person.UserId, JoinedAt = now, PointsBefore = person.Points, StonesBefore = person.Stones });

    public void Remove(Person person)
    {
        PointsOfThoseGone += BroughtBy(person);
        StonesOfThoseGone = [.. StonesOfThoseGone.Zip(GivenBy(person), (all, his) => all + his)];
        Forget(person.UserId);
    }

    /// <summary>Removes somebody of whom nobody knows any more what he has brought.</summary>
    public void Forget(long userId)
    {
        Members.RemoveAll(member => member.UserId == userId);
        Deputies.Remove(userId);
        Away?.Deputies.Remove(userId);
        Asking.Remove(userId);
    }

    // Invented players have less again once a date ahead is put right, and must not take that from the guild.
    public double BroughtBy(Person person) => Find(person.UserId) is { } member ? Math.Max(0, person.Points - member.PointsBefore) : 0;

    /// <summary>The raid stones that somebody has given this guild, by rarity.</summary>
    public double[] GivenBy(Person person) => Find(person.UserId) is { } member ? [.. person.Stones.Zip(member.StonesBefore, (all, before) => Math.Max(0, all - before))] : new double[3];

    /// <summary>The raid stones that several have given, by rarity and then in their order.</summary>
    public List<double>[] GivenBy(Person[] people) => [.. Enumerable.Range(0, 3).Select(rarity => people.Select(one => GivenBy(one)[rarity]).ToList())];

    /// <param name="userId">0 for the guild itself, whose words are the key of a text and what goes into it.</param>
    public GuildLine Say(long userId, string text, long now)
    {
        var line = new GuildLine { Serial = ++LastLine, UserId = userId, Text = text, SaidAt = now };
        Chat.Add(line);
        // Neither one who talks all day drives out what the others have said, nor does the guild's own news.
        if (Chat.Count > KeptLines) Chat.Remove(Chat.GroupBy(old => old.UserId).MaxBy(lines => lines.Count())!.First());
        return line;
    }
}

public sealed class GuildMember
{
    public long UserId { get; set; }

    /// <summary>0 for those who were there before anybody played.</summary>
    public Moment JoinedAt { get; set; }

    /// <summary>The rebirth points that he had before; the guild has only later ones.</summary>
    public double PointsBefore { get; set; }

    /// <summary>The raid stones that he had given before.</summary>
    public double[] StonesBefore { get; set; } = new double[3];
}

public sealed class GuildLine
{
    public long Serial { get; set; }
    public long UserId { get; set; }
    public string Text { get; set; } = "";
    public Moment SaidAt { get; set; }
}
