using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class GameModelTests : BuiltTables
{
    [Theory]
    [InlineData(0, 200, 104, 100, 200)] // few stages don't move the player
    [InlineData(0, 200, 105, 105, 200)]
    [InlineData(0, 50, 105, 105, 90)] // the client has earned more by itself
    [InlineData((int)PACKET_RESULT.eAlreadyExists, 50, 105, 100, 50)]
    [InlineData((int)PACKET_RESULT.eFAIL, 200, 105, 100, 90)]
    public void AnAbsenceBringsGoldAndStages(int result, double total, int end, int stage, double gold)
    {
        var game = Login(new() { stageno = 100 });
        Money.SetValue(CurrencyType.PT_GOLD, 90, permitSetGold: true);
        game.Net_rs_Offline_reward(new() { result = (sbyte)result, totalgold = total, startstageno = 100, endstageno = end });
        Assert.Equal((stage, gold), (game.PlayStage, Money.GetValue(CurrencyType.PT_GOLD)));
    }

    /// <summary>Whoever falls back to the first stages returns to where his life began.</summary>
    [Theory]
    [InlineData(3, 1, 71)]
    [InlineData(5, 1, 6)]
    [InlineData(50, 2, 52)]
    [InlineData(3000, 1, 3000)]
    [InlineData(50, -1, 49)]
    [InlineData(1, -1, 1)]
    public void StagesAreWonAndLost(int stage, int steps, int next)
    {
        var game = Login(new() { stageno = 100, firststageno = 71 });
        game.PlayStage = stage;
        if (steps > 0) game.IncPlayStage(steps); else game.DecPlayStage(-steps);
        Assert.Equal(next, game.PlayStage);
    }

    /// <summary>Untrained knights fall far behind on a road that nobody watches. Each further win leads them back one stage faster.</summary>
    [Theory]
    [InlineData(71, "won won won won won won", 71)]
    [InlineData(60, "won won won won won won", 62)] // from where the life began the road is as long as ever
    [InlineData(71, "won won won lost won won", 58)]
    public void WhoeverFellBehindTheStartOfHisLifeComesBackEverFaster(int start, string battles, int next)
    {
        var game = Login(new() { stageno = 50, firststageno = start });
        foreach (var battle in battles.Split(' '))
            if (battle == "won") game.IncPlayStage(1); else game.DecPlayStage(1);
        Assert.Equal(next, game.PlayStage);
    }

    [Fact]
    public void KeysOfTheLastAbsenceArentShownAgain()
    {
        var game = Login(new() { stageno = 100 });
        game.Net_rs_Offline_reward(new() { currencyType = [(sbyte)CurrencyType.PT_CHEST_KEY_STAGE], currencyAmount = [3] });
        Assert.Equal(3, game.OfflineRewardInfoData.ChestKey);
        game.Net_rs_Offline_reward(new());
        Assert.Equal(0, game.OfflineRewardInfoData.ChestKey);
    }

    [Fact]
    public void AfterPlayElsewhereTheServerKnowsBetterOnlyOnce()
    {
        var game = Login(new() { stageno = 100 });
        game.GodStoneCore = 50;
        game.OpenSessionDeviceChanged(true);
        game.Net_rs_lobby_info(new() { stageno = 140 });
        Assert.Equal((140, 0), (game.PlayStage, game.GodStoneCore));
        game.Net_rs_Offline_reward(new() { result = (sbyte)PACKET_RESULT.eAlreadyExists });
        game.IncPlayStage(1);
        game.Net_rs_lobby_info(new() { stageno = 140 });
        Assert.Equal(141, game.PlayStage);
    }

    /// <summary>As at a start: what the server says comes first, then what the device has kept.</summary>
    static K75GameModel Login(rs_lobby_info info)
    {
        var game = new K75GameModel();
        game.Net_rs_lobby_info(info);
        game.ResourceLoadComplete();
        return game;
    }
}
