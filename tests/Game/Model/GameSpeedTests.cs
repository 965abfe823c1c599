using Hourgate.Engine;
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.GameSpeedType;

namespace Hourgate.Tests.Game;

/// <summary>Bought speed lasts 20 seconds here, a boost 5.</summary>
public sealed class GameSpeedTests : BuiltTables
{
    const float Frame = 0.25f;
    const int WildWeekend = 3011;

    K75GameModel game = new();

    public GameSpeedTests() => (K75PAM.Instant.GameSpeedTotalSec, K75PAM.Instant.MBSpeed5xSec) = (20, 5);

    /// <summary>Each speed lasts as long as it was bought for, wherever the game is left and started anew.</summary>
    [Theory]
    [InlineData(0, 1, 16, 22)]
    [InlineData(2, 1, 16, 22)] // amid the boost
    [InlineData(15, 1, 16, 22)]
    [InlineData(30, 1, 16, 22)]
    [InlineData(30, 5, 38, 0)] // from this level on double speed is free, and never ends
    [InlineData(2, 5, 38, 0)]
    public void SlowerSpeedsWaitUntilFasterOnesAreUsedUp(float leftAfter, int heroLevel, float twice, float once)
    {
        Login(heroLevel);
        game.ProcGameSpeed2X();
        Play(4);
        game.ProcGameSpeed3X();
        Play(3);
        game.ProcGameSpeed5X();
        var lasted = new Dictionary<GameSpeedType, float>();
        for (var time = 0f; time < 60; time += Frame)
        {
            if (time == leftAfter)
            {
                game.SaveData();
                Login(heroLevel, [0, 20, 0]); // as it was sold: the line was down since
            }
            lasted[game.GameSpeed] = lasted.GetValueOrDefault(game.GameSpeed) + Frame;
            Play(Frame);
        }
        Assert.Equal((5, 17, twice, once), (lasted[X5], lasted[X3], lasted[X2], lasted.GetValueOrDefault(X1)));
    }

    /// <summary>A killed client finds what it has saved by the way, a new device or one without its files what the server has heard.</summary>
    [Theory]
    [InlineData(false, false, new float[] { 9, 19, 4 }, X5, 1.75f, 19)]
    [InlineData(false, false, new float[] { 9, 0, 4 }, X5, 1.75f, 0)] // the server knows best of triple speed
    [InlineData(false, false, new float[] { 9, 40, 4 }, X5, 1.75f, 40)] // it has sold more
    [InlineData(false, false, new float[] { 9, 22, 4 }, X5, 1.75f, 20)] // it hasn't read the last report yet
    [InlineData(false, false, new float[0], X5, 1.75f, 20)]
    [InlineData(false, false, new float[] { 9, 19 }, X5, 1.75f, 20)] // half a list says nothing
    [InlineData(true, false, new float[] { 9, 19, 0 }, X3, 19, 19)]
    [InlineData(false, true, new float[] { 9, 0, 0 }, X2, 9, 0)]
    [InlineData(false, true, new float[0], X1, 0, 0)]
    public void TheNextRunGoesOn(bool isOtherDevice, bool areFilesLost, float[] heard, GameSpeedType speed, float left, float triple)
    {
        Login(1);
        game.ProcGameSpeed3X();
        game.ProcGameSpeed5X();
        Play(3.25f); // a start is saved at once, the rest every three seconds
        if (areFilesLost) Host.Current.Preferences.DeleteAll();
        Login(1, [.. heard], isOtherDevice);
        Assert.Equal((speed, left, triple), (game.GameSpeed, game.RemainGameSpeedTime, game.GetServerSyncGameSpeedRemainTime(X3)));
    }

    /// <summary>The line broke before the client heard what it has bought, and comes back while the battle on the road waits.</summary>
    [Fact]
    public void TripleSpeedThatIsHeardOfInTheTowerOutlastsAKill()
    {
        Login(1);
        game.BattleType = K75BattleType.DGodBattle;
        game.Net_rs_lobby_info(new() { stageno = 120, speedremaintime = [0, 20, 0] });
        Play(4); // the next report to the server, and with it to the disk
        Login(1, [0, 20, 0]);
        Assert.Equal((X3, 20), (game.GameSpeed, game.RemainGameSpeedTime));
    }

    /// <summary>A few seconds at home, between two visits elsewhere.</summary>
    [Fact]
    public void SpeedRunsWhereItWasBoughtAndNowhereElse()
    {
        const string home = "localhost", elsewhere = "far.example";
        Visit(elsewhere, triple: 0);
        game.ProcGameSpeed2X();
        game.ProcGameSpeed3X();
        Play(15);
        Visit(home, triple: 0);
        Assert.Equal(X1, game.GameSpeed);
        Play(4);
        Visit(elsewhere, triple: 20); // as it was sold
        Assert.Equal((X3, 5, 20), (game.GameSpeed, game.RemainGameSpeedTime, game.GetServerSyncGameSpeedRemainTime(X2)));

        void Visit(string server, float triple)
        {
            game.SaveData(); // of the last visit
            PlayerSetting.Instant.Server.Address = server;
            Login(1, [0, triple, 0]);
        }
    }

    /// <summary>Boosts come unasked. Who has switched speed off finds it off again after them, also if one follows the other.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ABoostMovesTheSwitchForItselfOnly(bool isOn)
    {
        // As the switch on the screen does, which hears of it.
        ReferenceManager.Instant.ToggleGameSpeedBtn.Add(value => game.GameSpeedOn = value);
        Login(1);
        List<GameSpeedType> told = [];
        game.ml_change_game_speed_event.Add(told.Add);
        game.ProcGameSpeed3X();
        game.GameSpeedOn = isOn;
        game.ProcGameSpeed5X();
        Play(2);
        game.ProcGameSpeed6X();
        game.ProcGameSpeed5X();
        Assert.Equal((X6, X6, 5), (game.GameSpeed, game.GetGameSpeedTypeOnOff(), game.RemainGameSpeedTime));
        Play(5);
        Assert.Equal((X3, isOn), (game.GameSpeed, game.GameSpeedOn));
        Assert.Equal([X3, X5, X6, X3], told);
        Play(2);
        Assert.Equal(isOn ? 18 : 20, game.RemainGameSpeedTime);
        Login(1);
        Assert.Equal(isOn, game.GameSpeedOn);
    }

    /// <summary>What is bought while a faster speed, the weekend's package or a pack as fast runs is kept for later, and moves no switch.</summary>
    [Theory]
    [InlineData("boost", 35)]
    [InlineData("weekend", 40)]
    [InlineData("pack", 40)]
    public void TripleSpeedWaitsForItsTurn(string whatRuns, float left)
    {
        Login(1);
        game.ProcGameSpeed3X();
        if (whatRuns == "pack") Support(3);
        else if (whatRuns == "weekend") K75TableUtil.Instant.dicShopPurchaseData[WildWeekend] = new() { buycount = 1, remainexpiretime = 1000 };
        else game.ProcGameSpeed5X();
        game.GameSpeedOn = false;
        game.ProcGameSpeed3X();
        Assert.Equal((40, X1), (game.GetServerSyncGameSpeedRemainTime(X3), game.GetGameSpeedTypeOnOff()));
        game.GameSpeedOn = true;
        Play(10);
        Assert.Equal((X3, left), (game.GameSpeed, game.RemainGameSpeedTime));
    }

    [Theory]
    [InlineData(true, 0, 2, 2.6)]
    [InlineData(true, 2.5, 2.5, 3.25)]
    [InlineData(true, 1.5, 2, 2.6)]
    [InlineData(false, 2.5, 1, 1.3)]
    public void ASupporterIsAtLeastAsFastAsHisPack(bool isOn, float pack, float speed, float weight)
    {
        Login(5);
        Support(pack);
        game.GameSpeedOn = isOn;
        Assert.Equal((speed, weight), (game.GetFinalGameSpeedValue(), game.GetFinalGameSpeedDefaultWeightValue()));
    }

    /// <summary>Lets a supporter pack of that speed begin.</summary>
    internal static void Support(float speed)
    {
        K75ShopUtil.mSupporterPackageCurrentValue = new(1, new() { Buffs = [new() { Buff_Sys_Index = (int)SysEffectType.INCREASE_GAME_SPEED, Buff_Sys_Value = speed }] }, 60);
        Shop.EventChangeSupporterPackage.Call(Shop);
    }

    /// <summary>Starts the client anew.</summary>
    void Login(int heroLevel, List<float>? heard = null, bool isOtherDevice = false)
    {
        game = new();
        game.Initialize();
        game.OpenSessionDeviceChanged(isOtherDevice);
        game.Net_rs_lobby_info(new() { stageno = 120, speedremaintime = heard ?? [] });
        game.SetHeroLevel(heroLevel);
        game.ResourceLoadComplete();
        game.ChangeScene(SceneType.LobbyScene);
        game.UpdateFrame(0);
    }

    void Play(float seconds)
    {
        for (var time = 0f; time < seconds; time += Frame) game.UpdateFrame(Frame);
    }
}
