using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>
/// Finds somebody for a duel who stands near the player in the week's ranking. Other players come as they are if they are a
/// match for him; invented ones bring a party like his.
/// </summary>
sealed class Matchmaking(GameServer server, Account account)
{
    const int Near = 16, HighestHero = 5000;

    /// <summary>A grade makes knights half as good again.</summary>
    const double GradeGrowth = 1.5;

    readonly Random chance = server.Host.Random;

    public Rival Find(Ranking ranking)
    {
        var wanted = account.RivalStrength * (0.9 + 0.2 * chance.NextDouble());
        var mine = PartyOf(account);
        var found = ranking.Near(account, Near);
        var other = found[chance.Next(found.Length)];
        // An account is a match only if it is about as strong as it should be.
        if (server.Storage.Peek(other.UserId) is { } player)
        {
            var theirs = PartyOf(player);
            if (Strength(player, theirs) / Strength(account, mine) / wanted is > 0.7 and < 1.4) return Bring(player.UserId, player.HeroLevel, theirs);
            var invented = found.Where(one => server.Storage.Peek(one.UserId) == null).ToArray();
            other = invented[chance.Next(invented.Length)];
        }
        return Invent(other.UserId, mine, wanted);
    }

    static List<HeldCharacter> PartyOf(Account player) =>
        [.. player.RoadParties.Slots[player.RoadParties.Active].Select(serial => player.Characters.Find(knight => knight.Serial == serial)).OfType<HeldCharacter>()];

    static Rival Bring(long user, int heroLevel, List<HeldCharacter> party) => new()
    {
        UserId = user,
        HeroLevel = heroLevel,
        Rows = party.ConvertAll(knight => knight.Row),
        Upgrades = party.ConvertAll(knight => knight.UpgradeLevel),
        Promotions = party.ConvertAll(knight => knight.Promotion),
        Runes = party.ConvertAll(knight => knight.Runes),
    };

    /// <summary>Levels count for nothing in duels: knights, promotions and the hero do.</summary>
    static double Strength(Account player, List<HeldCharacter> party) =>
        HeroFactor(player.HeroLevel) * party.Sum(knight => Math.Pow(GradeGrowth, knight.Info.Rank));

    static double HeroFactor(int level) => 1 + GeneralUtils.BonusKnightStatByHeroLevel(level) / 100;

    /// <summary>His favourites of the same grades, as far promoted. The level of his hero makes them as strong as wanted.</summary>
    Rival Invent(long user, List<HeldCharacter> mine, double wanted)
    {
        var hero = HeroFactor(account.HeroLevel) * wanted;
        // Nobody's hero is below level 1: to be weaker he comes with fewer.
        var count = Math.Max(1, (int)Math.Round(mine.Count * Math.Min(1, hero)));
        var party = new List<HeldCharacter>();
        foreach (var knight in mine.Take(count))
        {
            var grade = K75CharacterUtil.GetOriginRank(knight.Data);
            var favourite = InventedBattles.Favourites(user).Where(row => party.TrueForAll(other => K75CharacterUtil.GetOriginKnightTable(other.Info) != row)).MinBy(row => Math.Abs(row.Rank - grade))!;
            party.Add(new()
            {
                Row = K75CharacterUtil.GetForm(favourite, knight.Promotion, knight.Awakening).Index,
                UpgradeLevel = knight.UpgradeLevel,
                Promotion = knight.Promotion,
            });
        }
        var level = 1;
        while (level < HighestHero && HeroFactor(level) + HeroFactor(level + 1) < 2 * hero) level++; // the nearest
        return Bring(user, level, party);
    }
}
