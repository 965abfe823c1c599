using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>How far the player has come, and what went on while he was away.</summary>
sealed class LobbyAnswers : Answers
{
    /// <summary>Seconds that a stage takes while the player is away, at the usual speed. Whoever plays is faster.</summary>
    const int SecondsPerStage = 60;

    /// <summary>Shorter absences, such as a broken line, aren't worth a word.</summary>
    const int LeastAbsence = 60;

    internal override void Greet()
    {
        PaySilently();
        Visitor.Send(Answer(new rq_lobby_info()));
    }

    public rs_lobby_info Answer(rq_lobby_info _) => new()
    {
        warriorlevel = Account.HeroLevel,
        stageno = Account.Stage,
        servertime = (int)Server.Now,
        safeboxremaintime = Account.FillSafeBoxes(Server.Now),
        safeboxcount = (sbyte)Math.Min(Account.SafeBoxes, sbyte.MaxValue),
        godselect = (sbyte)Account.God,
        dailyevent_rebirthcount = (short)Account.RebirthsOn(Server.Today),
        dungeonlevel = Account.DungeonLevel,
        dgodlevel = Account.TowerLevel,
        totalrebirthpoint = Account.RebirthPoints,
        weeklyrebirthpoint = Account.PointsInWeek(Server.Week),
        speedremaintime = [.. Account.SpeedTimes],
        repeat_bonus = Account.RepeatBonus,
    };

    public rs_stage_no Answer(rq_stage_no request)
    {
        Reach(request.stageno);
        return new() { stageno = Account.Stage };
    }

    public rs_speed_remaintime Answer(rq_speed_remaintime request)
    {
        if (request.remaintime.Count != 3 || !request.remaintime.TrueForAll(seconds => seconds >= 0 && float.IsFinite(seconds)))
            return new() { result = (sbyte)PACKET_RESULT.eInvalidParam1 };
        Account.SpeedTimes = request.remaintime;
        return new();
    }

    public rs_dailyevent_rebirthcount Answer(rq_dailyevent_rebirthcount _) => new() { rebirthcount = Account.RebirthsOn(Server.Today) };
    public rs_noneguild_weeklyscore Answer(rq_noneguild_weeklyscore _) => new() { weeklyscore = Account.PointsInWeek(Server.Week) };
    public rs_offline_status_info Answer(rq_offline_status_info _) => new() { offlineprogress = AwaySpeed };

    public rs_offline_reward Answer(rq_offline_reward _)
    {
        var answer = new rs_offline_reward { startstageno = Account.Stage, progressspeed = AwaySpeed * 100 };
        if (Absence < LeastAbsence) answer.result = (sbyte)(Account.AwayPaidAt == Account.PlayedAt ? PACKET_RESULT.eAlreadyExists : PACKET_RESULT.eCoolTimeRemained);
        else
        {
            var keys = Account.Has(CurrencyType.PT_CHEST_KEY_STAGE);
            answer.progresstime = (int)Math.Min(Absence, int.MaxValue);
            Reach(StageAfter(Absence));
            answer.goldoutput = PayProduction();
            answer.currencyType = [(sbyte)CurrencyType.PT_CHEST_KEY_STAGE];
            answer.currencyAmount = [(int)(Account.Has(CurrencyType.PT_CHEST_KEY_STAGE) - keys)];
        }
        (answer.endstageno, answer.totalgold) = (Account.Stage, Account.Has(CurrencyType.PT_GOLD));
        return answer;
    }

    /// <summary>Takes stages over that the client reports, and gives what lies on the way there. Those that can't be are ignored.</summary>
    internal void Reach(params IEnumerable<int> stages)
    {
        var keys = Account.Has(CurrencyType.PT_CHEST_KEY_STAGE);
        foreach (var stage in stages)
        {
            if (stage < 1 || stage > K75PAM.Instant.MBMaxStageCount) continue;
            Account.Stage = stage;
            while (Account.BestStage < stage) GiveRewards(++Account.BestStage);
            Account.TopStage = Math.Max(stage, Account.TopStage);
        }
        if (Account.Has(CurrencyType.PT_CHEST_KEY_STAGE) > keys) Visitor.Send(Visitor.Subject<MoneyAnswers>().Purse(CurrencyType.PT_CHEST_KEY_STAGE));
    }

    void GiveRewards(int stage)
    {
        // One key for every tenth stage that is won.
        if (stage % 10 == 1) Account.Gain(CurrencyType.PT_CHEST_KEY_STAGE, 1);
        if (CStageInfo_Manager.Instance.GetInfo(stage) is not { RewardCharIndex: > 0 and var knight }) return;
        if (stage > Account.TopStage) Visitor.Subject<KnightAnswers>().Give(knight);
        else Visitor.Subject<KnightAnswers>().GiveSoulStones(knight, 1);
    }

    /// <summary>Seconds that nobody has paid for.</summary>
    long Absence => Account.PlayedAt == 0 ? 0 : Math.Max(0, Server.Now - Account.PlayedAt);

    /// <summary>In percent.</summary>
    static int AwaySpeed => 100;

    int StageAfter(long seconds)
    {
        var end = Math.Min(Account.Stage + seconds * AwaySpeed / 100 / SecondsPerStage, K75Formula.MaxStageAway(Account.HeroLevel));
        // The client doesn't move for less.
        return end < Account.Stage + K75GameModel.LeastProgressAway ? Account.Stage : (int)end;
    }

    double PayProduction()
    {
        var gold = Math.Floor(Absence / (double)K75PAM.Instant.CityGoldRefreshTime) * Account.Production;
        Account.Gain(CurrencyType.PT_GOLD, gold);
        Account.PlayedAt = Account.AwayPaidAt = Server.Now;
        return gold;
    }

    /// <summary>After a short absence the purse, which is sent next, holds what the estates have earned.</summary>
    void PaySilently()
    {
        if (Absence is > 0 and < LeastAbsence) PayProduction();
    }
}
