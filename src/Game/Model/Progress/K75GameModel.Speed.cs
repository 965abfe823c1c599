using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>How fast the battle on the stage runs.</summary>
public enum GameSpeedType : sbyte { Pause, X1, X2, X3, X5 = 5, X6 }

/// <summary>Seconds that are left of each speed. What a knight's gift brings, fivefold or sixfold, is the boost.</summary>
readonly record struct SpeedTimes(float Double, float Triple, float Boost)
{
    public float Of(GameSpeedType speed) => speed switch
    {
        GameSpeedType.X2 => Double,
        GameSpeedType.X3 => Triple,
        GameSpeedType.X5 or GameSpeedType.X6 => Boost,
        _ => 0,
    };
}

// How fast the battle runs: at the fastest speed that has time left. The time of slower ones waits until then.
public sealed partial class K75GameModel
{
    /// <summary>Seconds of double speed that are always left to a hero who has it for good.</summary>
    const float FreeSpeedSeconds = 60;

    SpeedTimes speedTimes;
    SpeedTimes? speedTimesOnServer;
    GameSpeedType boost = GameSpeedType.X5;
    bool isSpeedOn = true, isSpeedForced;
    float sinceSpeedReport;

    /// <summary>
    /// Seconds of triple speed that the server has last heard of, or sold. If it knows of more at a login, it has sold them
    /// and the client hasn't heard so.
    /// </summary>
    float tripleOnServer;

    public GameSpeedType GameSpeed { get; private set; } = GameSpeedType.X1;

    /// <summary>
    /// Whether the player wants the speed that he has; its time runs only then. A boost comes unasked and switches it on
    /// for itself alone.
    /// </summary>
    public bool GameSpeedOn
    {
        get => isSpeedOn || isSpeedForced;
        set
        {
            // The switch on the screen says the same again when a boost has moved it. That is no wish of the player.
            if (value == GameSpeedOn) return;
            (isSpeedOn, isSpeedForced) = (value, false);
            if (isLocalDataLoaded) local.SaveGameSpeedOnOff(value);
        }
    }

    /// <summary>The speed that a supporter pack gives, as a factor; 0 without one.</summary>
    public float GameSpeedSupport { get; private set; }

    /// <summary>Seconds that the present speed lasts.</summary>
    public float RemainGameSpeedTime =>
        GameSpeed == GameSpeedType.X2 && isOverHeroSpeedBonusLevel ? FreeSpeedSeconds : GetServerSyncGameSpeedRemainTime(GameSpeed);

    /// <summary>Whether the hero has double speed for good.</summary>
    public bool isOverHeroSpeedBonusLevel => HeroLevel >= K75PAM.Instant.HeroAuto2XLevel;

    public readonly Handlers<GameSpeedType> ml_change_game_speed_event = new();

    /// <summary>The supporter pack's speed, told in each frame in which there is no other.</summary>
    public readonly Handlers<float> ml_change_game_speed_support_event = new();

    /// <summary>Whether a pack, the hero's level or the weekend's package makes as fast: time that was bought waits until then.</summary>
    public bool HasWithoutTime(GameSpeedType speed) => GameSpeedSupport >= (float)speed || speed switch
    {
        GameSpeedType.X2 => isOverHeroSpeedBonusLevel,
        GameSpeedType.X3 => HasWeekendPackage,
        _ => false,
    };

    static bool HasWeekendPackage => Shop.Get_IsEnable_ContinuingShopItemPackage(ShopPurchaseType.WEEKEND3X);

    public GameSpeedType GetGameSpeedTypeOnOff() => GameSpeedOn ? GameSpeed : GameSpeedType.X1;

    /// <summary>Never less than 1: times are divided by it.</summary>
    public float GetFinalGameSpeedValue() => GameSpeedOn ? Math.Max(GameSpeedSupport, (float)GameSpeed) : 1;

    /// <summary>What battles multiply the time of a frame with.</summary>
    public float GetFinalGameSpeedDefaultWeightValue() => GetFinalGameSpeedValue() * K75PAM.Instant.MBDefaultSpeedWeight;

    /// <summary>Seconds of a speed that aren't used up, also while a faster one runs.</summary>
    public float GetServerSyncGameSpeedRemainTime(GameSpeedType speed) => speedTimes.Of(speed);

    /// <summary>Double speed, for having watched an advert.</summary>
    public void ProcGameSpeed2X()
    {
        if (GameSpeed > GameSpeedType.X1) return;
        speedTimes = speedTimes with { Double = K75PAM.Instant.GameSpeedTotalSec };
        StartBought();
    }

    /// <summary>Triple speed, which the server has sold.</summary>
    public void ProcGameSpeed3X()
    {
        var mustWait = GameSpeed > GameSpeedType.X3 || HasWithoutTime(GameSpeedType.X3);
        speedTimes = speedTimes with { Triple = speedTimes.Triple + K75PAM.Instant.GameSpeedTotalSec };
        tripleOnServer += K75PAM.Instant.GameSpeedTotalSec;
        if (mustWait) KeepBought(); else StartBought();
    }

    public void ProcGameSpeed5X()
    {
        if (GameSpeed != GameSpeedType.X6) StartBoost(GameSpeedType.X5);
    }

    public void ProcGameSpeed6X() => StartBoost(GameSpeedType.X6);

    /// <summary>Lets the server know what it tells the next device, or this one after a loss of its files.</summary>
    public void SendRqSpeedRemainTime()
    {
        if (!IsOnline || DuplicateLogin) return;
        tripleOnServer = speedTimes.Triple;
        Session.On_rq_speed_remaintime([speedTimes.Double, speedTimes.Triple, speedTimes.Boost]);
    }

    void OnChangeSupporterPackage()
    {
        GameSpeedSupport = K75ShopUtil.GetIncreaseGameSpeedSupporterPackData();
        if (GameSpeedSupport > 0) GameSpeedOn = true;
    }

    void StartBought()
    {
        GameSpeedOn = true;
        ChooseSpeed();
        ReferenceManager.Instant.ToggleGameSpeedBtn.Call(this, true);
        KeepBought();
    }

    void KeepBought()
    {
        SendRqSpeedRemainTime();
        SaveSpeed();
        // Paid for: not even a kill in the next second may lose it.
        Host.Current.Preferences.Save();
    }

    void StartBoost(GameSpeedType speed)
    {
        (boost, speedTimes, isSpeedForced) = (speed, speedTimes with { Boost = K75PAM.Instant.MBSpeed5xSec }, true);
        ChooseSpeed();
        ReferenceManager.Instant.ToggleGameSpeedBtn.Call(this, true);
    }

    void UpdateSpeed(float elapsed)
    {
        if (GameSpeedOn) speedTimes = GameSpeed switch
        {
            GameSpeedType.X2 when !HasWithoutTime(GameSpeedType.X2) => speedTimes with { Double = Math.Max(0, speedTimes.Double - elapsed) },
            GameSpeedType.X3 when !HasWithoutTime(GameSpeedType.X3) => speedTimes with { Triple = Math.Max(0, speedTimes.Triple - elapsed) },
            GameSpeedType.X5 or GameSpeedType.X6 => speedTimes with { Boost = Math.Max(0, speedTimes.Boost - elapsed) },
            _ => speedTimes,
        };
        ChooseSpeed();
        if (GameSpeed == GameSpeedType.X1 && GameSpeedOn) ml_change_game_speed_support_event.Call(this, GameSpeedSupport);
    }

    void ChooseSpeed()
    {
        var before = GameSpeed;
        GameSpeed = FastestSpeed();
        if (GameSpeed == before) return;
        if (before > GameSpeedType.X3 && speedTimes.Boost <= 0)
        {
            isSpeedForced = false;
            ReferenceManager.Instant.ToggleGameSpeedBtn.Call(this, GameSpeedOn);
        }
        // In this frame: what has run out must not come back from the disk or the server.
        sinceSpeedReport = float.MaxValue;
        ml_change_game_speed_event.Call(this, GameSpeed);
    }

    /// <summary>Triple speed also comes with the weekend's package, double speed with the hero's level.</summary>
    GameSpeedType FastestSpeed()
    {
        if (speedTimes.Boost > 0) return boost;
        if (speedTimes.Triple > 0 || HasWeekendPackage) return GameSpeedType.X3;
        return speedTimes.Double > 0 || isOverHeroSpeedBonusLevel ? GameSpeedType.X2 : GameSpeedType.X1;
    }

    void ReportSpeed(float elapsed)
    {
        sinceSpeedReport += elapsed;
        if (sinceSpeedReport < K75CityGoldUtil.GetCityGoldRefreshTime()) return;
        sinceSpeedReport = 0;
        // Before that the client knows less than the server.
        if (!isLocalDataLoaded) return;
        SendRqSpeedRemainTime();
        SaveSpeed();
    }

    void SaveSpeed()
    {
        // Before that there is nothing to save that wouldn't overwrite better. While the road waits, its speed may be out of date.
        if (isLocalDataLoaded) local.SaveSpeed(FastestSpeed(), speedTimes, tripleOnServer);
    }

    void LoadSpeed((GameSpeedType, SpeedTimes, float)? kept)
    {
        if (kept is var (speed, times, heard))
        {
            (speedTimes, tripleOnServer) = (times, heard);
            if (speed == GameSpeedType.X6) boost = speed;
        }
        if (speedTimesOnServer is { } known) HearOfSpeed(known, isNewer: kept == null || sessionDeviceChange);
        ChooseSpeed();
    }

    /// <param name="isNewer">Whether the server knows more than this client, for which only its sales count otherwise.</param>
    void HearOfSpeed(SpeedTimes known, bool isNewer)
    {
        var change = known.Triple - tripleOnServer;
        // Only whole purchases add to it. A few seconds more are those used since, of which a report is still on its way.
        if (change > 0) change = MathF.Round(change / K75PAM.Instant.GameSpeedTotalSec) * K75PAM.Instant.GameSpeedTotalSec;
        speedTimes = isNewer ? known : speedTimes with { Triple = Math.Max(0, speedTimes.Triple + change) };
        tripleOnServer = known.Triple;
    }
}
