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
        // Every other time somebody real, if there is a match.
        var near = ranking.Near(account).Select(one => (one.UserId, Player: server.Storage.Peek(one.UserId))).ToArray();
        var matches = near.Select(one => one.Player).OfType<Account>().Where(player => Strength(player) / Strength(account) / wanted is > 0.7 and < 1.4).Take(Near).ToArray();
        if (matches.Length > 0 && chance.Next(2) == 0) return Bring(matches[chance.Next(matches.Length)]);
        return Invent(near.Where(one => one.Player == null).ElementAt(chance.Next(Near)).UserId, wanted);
    }

    static Rival Bring(Account player) => Bring(player.UserId, player.HeroLevel, player.Party);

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
    static double Strength(Account player) =>
        HeroFactor(player.HeroLevel) * player.Party.Sum(knight => Math.Pow(GradeGrowth, knight.Info.Rank));

    static double HeroFactor(int level) => 1 + GeneralUtils.BonusKnightStatByHeroLevel(level) / 100;

    /// <summary>His favourites of the same grades, as far promoted. The level of his hero makes them as strong as wanted.</summary>
    Rival Invent(long user, double wanted)
    {
        var (mine, hero) = (account.Party, HeroFactor(account.HeroLevel) * wanted);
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
