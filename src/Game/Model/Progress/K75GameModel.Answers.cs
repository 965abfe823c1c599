namespace Hourgate.Game;

// What the server says of the player's progress.
public sealed partial class K75GameModel
{
    /// <summary>Stages that an absence must bring before the player is moved on.</summary>
    public const int LeastProgressAway = 5;

    int serverLoginPlayStage = 1, offlinePlayStage = 1;
    double rebirthPoints; // tell whether he was reborn

    /// <summary>Whether the account has got on without this client. Then its own state gives way, until the login is through.</summary>
    bool serverKnowsBetter;

    // In stored form: the gold that the server surely knew as the session began, until its purse has come, and what the client
    // has earned beyond that purse, until the login is through.
    double? goldBefore;
    double wonAlone;

    public void OpenSessionDeviceChanged(bool changed)
    {
        sessionDeviceChange = serverKnowsBetter = changed;
        if (changed) ForgetStage(); // the server says so only once
        // Noted now: the purse comes next, as the server knows it.
        goldBefore = Gold - Money.UnconfirmedGold;
    }

    void OnPurse()
    {
        if (goldBefore is not { } before) return;
        goldBefore = null;
        Money.OnPurseAfterLoss(before);
        wonAlone = Money.UnconfirmedGold;
    }

    public void Net_rs_lobby_info(rs_lobby_info answer)
    {
        serverLoginPlayStage = answer.stageno;
        singleReports = 0;
        // The line may have broken before the client heard of a rebirth. To go on in the old life would pay it twice.
        if (isLocalDataLoaded && answer.totalrebirthpoint > rebirthPoints) serverKnowsBetter = true;
        (rebirthPoints, FirstStage) = (answer.totalrebirthpoint, answer.firststageno);
        if (serverKnowsBetter) (PlayStage, GodStoneCore) = (answer.stageno, 0);

        if (answer.speedremaintime is [var twice, var thrice, var boosted, ..])
        {
            speedTimesOnServer = new(twice, thrice, boosted);
            // Some of it may have been used up elsewhere.
            if (isLocalDataLoaded) HearOfSpeed(speedTimesOnServer.Value, isNewer: sessionDeviceChange && serverKnowsBetter);
        }
        // What was reached while the line was down.
        KeepStageForReport();
    }

    public void SetHeroLevel(int newLevel)
    {
        BeforeRebirthHeroLevel = HeroLevel;
        HeroLevel = newLevel;
        Models.mlHeroDance.UpdateUnlockInfo(HeroDanceUnlockType.HERO_LEVEL, newLevel);
        SocialWrap.Instant.AchievementLevel(newLevel);
    }

    public void SetDungeonLevel(int level) => DungeonLevel = level;
    public void SetDGodLevel(int level) => DGodLevel = level;

    /// <summary>The hero has been reborn. The old life's battle still runs; <see cref="RebirthPlayStage"/> ends it.</summary>
    public void Net_rs_warrior_rebirth(rs_warrior_rebirth answer)
    {
        SetHeroLevel(answer.newlevel);
        FirebaseWrap.HeroAchievementLevel(BeforeRebirthHeroLevel, HeroLevel);
        (rebirthPoints, FirstStage) = (answer.totalrebirthpoint, answer.stageno);
        // Reported from now on, the old life's stages would count for the new one.
        IsLifeOver = true;
        ClearStageProgressInfoList();
    }

    public void Net_rs_Offline_reward(rs_offline_reward answer)
    {
        // Else the battle of the old life, which may still run, would undo these stages. The server isn't told: it has begun the new one.
        if (IsLifeOver && answer.result == 0) RebirthPlayStage();
        RecieveOfflineReward = true;
        if (!Fits(answer, answer.currencyType, answer.currencyAmount)) return;
        var keys = answer.currencyType.IndexOf((sbyte)CurrencyType.PT_CHEST_KEY_STAGE);
        var info = OfflineRewardInfoData;
        info.isNew = true;
        info.packetResult = answer.result;
        info.progresstime = answer.progresstime;
        (info.startstageno, info.endstageno) = (answer.startstageno, answer.endstageno);
        info.safeboxchargecount = answer.safeboxchargecount;
        info.progressspeed = answer.progressspeed / 100;
        (info.goldoutput, info.totalGold) = (BigDecimal.FromDoubleNoScale(answer.goldoutput), BigDecimal.FromDoubleNoScale(answer.totalgold));
        info.ChestKey = keys < 0 ? 0 : answer.currencyAmount[keys];

        // What was won while the line was down counts, however short that was.
        var countsOwn = !serverKnowsBetter && (answer.result == 0 || wonAlone > 0);
        // And so does what has come in since, of which the server hasn't heard yet.
        var since = serverKnowsBetter ? 0 : Money.UnconfirmedGold - wonAlone;
        if (countsOwn || answer.result is 0 or (int)PACKET_RESULT.eAlreadyExists)
            Money.SetValue(CurrencyType.PT_GOLD, Math.Max(countsOwn ? Gold + wonAlone : 0, answer.totalgold + since), permitSetGold: true);
        if (serverKnowsBetter) Money.OnGoldTold(Gold); // what this client had earned beside it is void
        else if (answer.totalgold > 0) Money.OnGoldTold(answer.totalgold); // a refusal tells of none
        // From now on this client is ahead again: at midnight the server's stage would set the player back.
        (serverKnowsBetter, wonAlone) = (false, 0);
        if (answer.result != 0) return;
        if (!isLocalDataLoaded) offlinePlayStage = answer.endstageno;
        else if (answer.endstageno > answer.startstageno && answer.endstageno >= PlayStage + LeastProgressAway)
        {
            PlayStage = answer.endstageno;
            UpdatePlayStageEvent(); // the first battle may have begun already, and the sign would name the old stage until its end
        }
    }

    public void Net_rs_offline_status_info(rs_offline_status_info answer) => OfflineRewardInfoData.progressspeed = (int)answer.offlineprogress;

    static double Gold => Money.GetValue(CurrencyType.PT_GOLD);
}
