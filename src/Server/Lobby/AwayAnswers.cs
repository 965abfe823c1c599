using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>Pays for the time in which the player was away: estates earn on, safe boxes fill, and knights march slowly.</summary>
sealed class AwayAnswers : Answers
{
    /// <summary>
    /// Seconds that a stage takes at the usual speed. Whoever plays is much faster: a night is to end before the way does that is
    /// left to the farthest stage, so that lanterns count, and nobody is to win whole lives by leaving.
    /// </summary>
    const int SecondsPerStage = 15 * 60;

    /// <summary>Shorter absences, such as a broken line, aren't worth a word.</summary>
    const int LeastAbsence = 60;

    /// <summary>Those that were full when the player came back, before he was told of more.</summary>
    int? safeBoxesBefore;

    /// <summary>Whether the last report came after an absence.</summary>
    bool isBack;

    /// <summary>Comes before the client is told of more of them.</summary>
    internal override void Greet() => safeBoxesBefore = Account.SafeBoxes;

    public rs_enter_foreground Answer(rq_enter_foreground _) => new() { elapesedtime = (int)Math.Min(Absence, int.MaxValue) };

    public rs_offline_status_info Answer(rq_offline_status_info _) => new() { offlineprogress = Speed };

    public rs_offline_reward Answer(rq_offline_reward _)
    {
        var answer = new rs_offline_reward { startstageno = Account.Stage, progressspeed = Speed * 100 };
        if (Absence >= LeastAbsence) Pay(answer);
        else
        {
            if (Absence > 0) PayProduction();
            // The client keeps its gold, unless the server's is newer.
            answer.result = (sbyte)(Account.AwayPaidAt == Account.PlayedAt ? PACKET_RESULT.eAlreadyExists : PACKET_RESULT.eCoolTimeRemained);
        }
        safeBoxesBefore = null;
        (answer.endstageno, answer.totalgold) = (Account.Stage, Account.Has(CurrencyType.PT_GOLD));
        return answer;
    }

    /// <summary>
    /// The client reports what it earns. If its computer has slept, the first report was on its way before, and the client asks
    /// for the night's pay only now. The next one comes from somebody who plays.
    /// </summary>
    internal void NotePlay()
    {
        isBack = !isBack && Absence >= LeastAbsence;
        if (!isBack) Account.PlayedAt = Server.Now;
    }

    /// <summary>Seconds that nobody has paid for.</summary>
    long Absence => Account.PlayedAt == 0 ? 0 : Math.Max(0, Server.Now - Account.PlayedAt);

    /// <summary>In percent.</summary>
    int Speed => 100 + Account.Premium(Products.AwayProgress, Server.Now);

    void Pay(rs_offline_reward answer)
    {
        var (keys, boxes) = (Account.Has(CurrencyType.PT_CHEST_KEY_STAGE), safeBoxesBefore ?? Account.SafeBoxes);
        answer.progresstime = (int)Math.Min(Absence, int.MaxValue);
        Visitor.Subject<LobbyAnswers>().Reach(StageAfter(Absence));
        answer.goldoutput = PayProduction();
        Account.FillSafeBoxes(Server.Now);
        answer.safeboxchargecount = (short)Math.Max(0, Account.SafeBoxes - boxes);
        answer.currencyType = [(sbyte)CurrencyType.PT_CHEST_KEY_STAGE];
        answer.currencyAmount = [(int)(Account.Has(CurrencyType.PT_CHEST_KEY_STAGE) - keys)];
    }

    int StageAfter(long seconds)
    {
        var end = Math.Min(Account.Stage + seconds * Speed / 100 / SecondsPerStage, K75Formula.MaxStageAway(Account.HeroLevel, Account.TopStage));
        // The client doesn't move for less.
        return end < Account.Stage + K75GameModel.LeastProgressAway ? Account.Stage : (int)end;
    }

    double PayProduction()
    {
        var gold = Math.Floor(Absence / Visitor.Subject<Bonuses>().EstatePeriod) * Account.Payout(Account.PlayedAt, Server.Now);
        Account.Gain(CurrencyType.PT_GOLD, gold);
        Account.PlayedAt = Account.AwayPaidAt = Server.Now;
        return gold;
    }
}
