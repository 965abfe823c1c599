/*
 * Checks how the client reads the server's messages on duels: the opponent's name and party, the
 * rewards for duels fought, and the player's place in the ranking. Each test hands a message to
 * the duel or ranking model and looks at the state it leaves or the events it raises. A test that
 * provokes a complaint has to clear it, as GameTest fails on any that are left at the end.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>What the client makes of the server's word on duels.</summary>
public sealed class DuelModelTests : GameTest
{
    const int Hero = 10_000, God = 11_000, OtherGod = 12_000, Rowan = 1001, Wren = 1046;

    /// <summary>
    /// The number of parts decides what they mean: with two the second is the rank, with three or
    /// more it is the emblem, and the rank comes fourth. An emblem that is no number becomes 0.
    /// </summary>
    [Theory]
    [InlineData("Rye", "Rye", "", "", 0)]
    [InlineData("Rye/12", "Rye", "12", "", 0)]
    [InlineData("Rye/12/Nightwatch", "Rye", "", "Nightwatch", 12)]
    [InlineData("Rye/12/Nightwatch/7", "Rye", "7", "Nightwatch", 12)]
    [InlineData("Rye/x/Nightwatch/7", "Rye", "7", "Nightwatch", 0)]
    public void AnOpponentsNameTellsOfHisGuildAndPlace(string nickname, string name, string rank, string guild, int emblem)
    {
        Duels.PvPBattleStart(new() { nickname = nickname });
        Assert.Equal((name, rank, guild, emblem), (Duels.OpponentName, Duels.OpponentRank, Duels.OpponentGuildName, Duels.OpponentGuildIcon));
    }

    [Fact]
    public void OfGodsAndHeroesOneStandsInForAll()
    {
        Meet(Rowan, God, Hero, OtherGod, 77, Wren);
        // The three rows of gods and hero end as one entry under the hero's key, in the place of
        // the first, and the unknown 77 is dropped.
        Assert.Equal([Rowan, Hero, Wren], Duels.DicOpponentCharacterData.Keys);
        // Meet gives each row its position as level. Wren was sixth, so 5 shows that rows left out
        // before her don't shift the lists against each other.
        Assert.Equal(5, Duels.DicOpponentCharacterData[Wren].upgradeLv);

        // Lists that don't belong together change nothing.
        Duels.PvPBattleStart(new() { nickname = "Nobody", tableindexs = [Rowan] });
        Assert.Equal(3, Duels.DicOpponentCharacterData.Count);
        Assert.Single(complaints);
        complaints.Clear();
    }

    [Fact]
    public void TheBestRewardThatWaitsComesFirst()
    {
        var ranking = Models.mlPvpRanking;
        // The highest reward reached and not yet taken comes first: 3, then 2. With all reached
        // ones taken, the next open one follows, and with none left there is null.
        Assert.Equal((3, PvpAchieveProgress.Reached), After(duels: 7));
        Assert.Equal((2, PvpAchieveProgress.Reached), After(duels: 7, had: 3));
        Assert.Equal((4, PvpAchieveProgress.Open), After(duels: 7, had: [1, 2, 3]));
        Assert.Null(After(duels: 99, had: [1, 2, 3, 4, 5, 6, 7]));

        (int, PvpAchieveProgress)? After(int duels, params int[] had)
        {
            Duels.PvPInfo(new() { gamecount = duels, achievementrewardedindex = [.. had] });
            // The list is made from the state that PvPInfo has just stored, so it has to be asked
            // for after it.
            ranking.RequestRewardList();
            return ranking.FindAchieveRewardForEnterence() is { } reward ? (reward.Row.Index, reward.Progress) : null;
        }
    }

    [Theory]
    [InlineData(0, "-", 0)]
    [InlineData(100, "No. 100", 300)]
    [InlineData(101, "Top 10%", 300)]
    public void TheMarketReadsThePlayersPlace(int rank, string text, double coins)
    {
        (string, double) heard = default;
        Models.mlPvpRanking.onMyRankingInfo.Add((place, band) => heard = (place, band?.MoneyPropertyAmount[1] ?? 0));
        Models.mlPvpRanking.OnResponseRankingList(new() { start = -1, totalRanker = 1000, userId = [7], userNick = ["Rye"], rankScore = [new DuelRecord(7, 10).Score], rank = [rank] });
        Assert.Equal((text, coins), heard);
        Assert.Equal((rank, coins), (Duels.CurrentRank, Duels.FindMyRankReward()?.MoneyPropertyAmount[1] ?? 0)); // as on the page behind the list
        // The upper half of the score holds the 7, the lower 0xFFFFFFFF less 10, which is
        // 0xFFFFFFF5. With equal first numbers, the smaller second one has the higher score.
        Assert.Equal(new DuelRecord(7, 10), DuelRecord.Of(0x7_FFFF_FFF5));
    }

    static void Meet(params int[] rows) => Duels.PvPBattleStart(new()
    {
        tableindexs = [.. rows], dragonstonelevels = [.. rows.Select((_, i) => i)], promolevels = [.. rows.Select(_ => (sbyte)1)],
    });
}
