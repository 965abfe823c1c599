using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>Ends a life of the hero: what it has brought goes, and he is paid for how far he has come.</summary>
sealed class RebirthAnswers : Answers
{
    /// <summary>Seconds that a life takes to bring all of its points, and to count for quests. Else the quickest hand would win the week for its guild.</summary>
    const double Long = 20 * 60, Counted = 5 * 60;

    public rs_warrior_rebirth Answer(rq_warrior_rebirth request)
    {
        var isDouble = request.doublerebirth != 0;
        // The client names the stage for which it has shown the pay; it may have fallen back from the best one.
        if (CRebirthData_Manager.Instance.GetInfo(Math.Min(request.stageno, Account.BestStage)) is not { } row) return Refuse(PACKET_RESULT.eNotFound1);
        // Else who is reborn again and again would never have to fight.
        if (row.StageNum <= Account.FirstStage) return Refuse(PACKET_RESULT.eCoolTimeRemained);
        if (!Account.Characters.Exists(IsChosen)) return Refuse(PACKET_RESULT.eInvalidParam1);
        if (isDouble && !Account.Pay(CurrencyType.PT_DIAMOND, K75Formula.DoubleRebirthPrice)) return Refuse(PACKET_RESULT.eNotEnough1);

        var bonuses = Visitor.Subject<Bonuses>();
        var level = Math.Max(Account.HeroLevel, row.LevelWhenRebirth);
        Account.RepeatBonus = K75Formula.NextRepeatBonus(Account.RepeatBonus, Account.HeroLevel, level, row.StageNum);
        // Event and package are for medals, and add up; who pays for a rebirth gets both that often, as he is shown.
        var times = Festivities.MedalTimes(Account.DaysPlayed.Peek(Server.Today).Rebirths, Server.Now) + (Account.HasWeekendPackage(Server.Now) ? 2 : 0);
        var medalTimes = (isDouble ? 2 : 1) * Math.Max(1, times);
        var cores = (isDouble ? medalTimes : 1) * row.CoreAmount * bonuses.Cores;
        var medals = medalTimes * row.MedalAmount * (bonuses.Medals + Account.RepeatBonus / 100.0);
        Account.Gain(CurrencyType.PT_STONE_CORE, cores);
        Account.Gain(CurrencyType.PT_STONE_MEDAL, medals);
        var seconds = Server.Now - Account.LifeBeganAt;
        // Never none: more points tell a client that it has missed a rebirth.
        var points = level * Math.Clamp(seconds, 1, Long) / Long;
        Account.BeReborn(level, row.StageNum, points, Server);
        Account.God = request.godselect;
        Visitor.Subject<GuildAnswers>().TellPoints(points);
        if (seconds >= Counted) Visitor.Subject<Deeds>().Count(QuestContentsType.REBIRTH);
        Visitor.Subject<Deeds>().Tell(QuestContentsType.HERO_LEVEL);

        CurrencyType[] changed = [CurrencyType.PT_STONE_CORE, CurrencyType.PT_STONE_MEDAL, CurrencyType.PT_DIAMOND];
        return new()
        {
            newlevel = level,
            stageno = Account.Stage,
            doublerebirth = request.doublerebirth,
            doublerebirthrequirecurrency = isDouble ? K75Formula.DoubleRebirthPrice : 0,
            currencytype = [.. changed.Select(type => (short)type)],
            currencyamount = [.. changed.Select(Account.Has)],
            rewardamount = [cores, medals],
            godselect = request.godselect,
            dailyevent_rebirthcount = (short)Account.DaysPlayed.Peek(Server.Today).Rebirths,
            totalrebirthpoint = Account.RebirthPoints,
            weeklyrebirthpoint = Account.RebirthSeason.In(Server.Week).Points,
            repeat_bonus = Account.RepeatBonus,
        };

        bool IsChosen(HeldCharacter one) => one.Info is { Type: CharacterType.GOD } god && (int)god.Area == request.godselect + 1;
    }

    static rs_warrior_rebirth Refuse(PACKET_RESULT reason) => new() { result = (sbyte)reason };
}
