using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>How far the player has come, and what he finds on the way.</summary>
sealed class LobbyAnswers : Answers
{
    /// <summary>Whoever was farther than this before he took any lesson needs none.</summary>
    const int Experienced = 20;

    internal override void Greet() => Visitor.Send(Answer(new rq_lobby_info()));

    public rs_lobby_info Answer(rq_lobby_info _) => new()
    {
        warriorlevel = Account.HeroLevel,
        stageno = Account.Stage,
        servertime = (int)Server.Now,
        safeboxremaintime = Account.FillSafeBoxes(Server.Now),
        safeboxcount = (sbyte)Math.Min(Account.SafeBoxes, sbyte.MaxValue),
        godselect = (sbyte)Account.God,
        dailyevent_rebirthcount = (short)Account.DaysPlayed.Peek(Server.Today).Rebirths,
        dungeonlevel = Account.DungeonLevel,
        dgodlevel = Account.TowerLevel,
        tutorialindex = [.. Account.TutorialSteps.Count == 0 && Account.TopStage > Experienced ? CTutorial_Manager.Instance.GetInfoList().Where(step => step.IsFinalStep == 1).Select(step => step.Index) : Account.TutorialSteps.Values],
        totalrebirthpoint = Account.RebirthPoints,
        weeklyrebirthpoint = Account.RebirthSeason.In(Server.Week).Points,
        speedremaintime = Account.SpeedTimes is [var twice, var thrice, var boosted] ? [twice, thrice + Account.SoldSpeed, boosted] : [0, Account.SoldSpeed, 0],
        repeat_bonus = Account.RepeatBonus,
        firststageno = Account.FirstStage,
    };

    public rs_stage_no Answer(rq_stage_no request) => Answer(new rq_stage_no_list { stageno = [request.stageno] });

    public rs_stage_no Answer(rq_stage_no_list request)
    {
        Win(request.stageno);
        Server.Storage.CanWait = true;
        return new() { stageno = Account.Stage };
    }

    public rs_speed_remaintime Answer(rq_speed_remaintime request)
    {
        if (request.remaintime.Count != 3 || !request.remaintime.TrueForAll(seconds => seconds >= 0 && float.IsFinite(seconds)))
            return new() { result = (sbyte)PACKET_RESULT.eInvalidParam1 };
        // Nothing but a purchase makes it longer.
        if (request.remaintime[1] > Account.SpeedTimes.ElementAtOrDefault(1)) Account.SoldSpeed = 0;
        Account.SpeedTimes = request.remaintime;
        Server.Storage.CanWait = true;
        return new();
    }

    public rs_tutorial_number Answer(rq_tutorial_number request)
    {
        if (CTutorial_Manager.Instance.GetInfo(request.index) is not { } step) return new() { result = (sbyte)PACKET_RESULT.eNotFound1 };
        // Whoever begins a lesson anew keeps what he had reached, and is given nothing twice.
        var before = Account.TutorialSteps.GetValueOrDefault(step.Set);
        if (step.Index <= before) return new();
        Account.TutorialSteps[step.Set] = step.Index;
        var gifts = CTutorial_Manager.Instance.GetInfoList().Where(row => row.Set == step.Set && row.Index > before && row.Index <= step.Index && row.RewardValue > 0).ToList();
        Visitor.Subject<Treasury>().GiveThings(gifts.ConvertAll(row => new Gift(KindOf(row.RewardType), row.RewardIndex, row.RewardValue)));
        foreach (var gift in gifts)
            if (AltarOf(gift.ActionTypeParam) is { } altar) Visitor.Subject<SummonAnswers>().CountShown(altar);
        if (step is { Set: TutorialManagerEx.FirstLesson, IsFinalStep: 1 })
            Visitor.Send(Visitor.Subject<AccountAnswers>().Answer(new rq_set_event { eventId = (int)TutorialProgressChecker.BASIC_TUTORIAL_COMPLETE }));
        return new();

        static GachaRewardType KindOf(MailType type) => type switch
        {
            MailType.MSGTYPE_HERO_ITEM => GachaRewardType.EQUIPMENT,
            MailType.MSGTYPE_ARTIFACT => GachaRewardType.ARTIFACT,
            _ => GachaRewardType.CHARACTER,
        };

        static SummonType? AltarOf(TutorialActionTypeParam part) => part switch
        {
            TutorialActionTypeParam.SUMMON_CHARACTER_DIRECTION => SummonType.Nomal_Char,
            TutorialActionTypeParam.SUMMON_EQUIPMENT_DIRECTION => SummonType.Nomal_Equipment,
            TutorialActionTypeParam.SUMMON_ARTIFACT_DIRECTION => SummonType.Nomal_Artifact,
            _ => null,
        };
    }

    public rs_dailyevent_rebirthcount Answer(rq_dailyevent_rebirthcount _) => new() { rebirthcount = Account.DaysPlayed.Peek(Server.Today).Rebirths };
    public rs_noneguild_weeklyscore Answer(rq_noneguild_weeklyscore _) => new() { weeklyscore = Account.RebirthSeason.In(Server.Week).Points };

    /// <summary>Takes stages over that the client reports: the player has fought for them.</summary>
    internal void Win(List<int> stages) => Visitor.Subject<Deeds>().Count(QuestContentsType.STAGE_WIN, Reach(stages));

    /// <summary>Goes on to stages, gives what lies on the way there, and says how many were won. Those that can't be are ignored.</summary>
    internal int Reach(params IEnumerable<int> stages)
    {
        var (keys, top, won) = (Account.Has(CurrencyType.PT_CHEST_KEY_STAGE), Account.TopStage, 0);
        foreach (var stage in stages)
        {
            if (stage < 1 || stage > K75PAM.Instant.MBMaxStageCount) continue;
            won += Math.Max(0, stage - Account.Stage);
            Account.Stage = stage;
            while (Account.BestStage < stage) GiveRewards(++Account.BestStage);
            Account.TopStage = Math.Max(stage, Account.TopStage);
        }
        if (Account.Has(CurrencyType.PT_CHEST_KEY_STAGE) > keys) Visitor.Subject<MoneyAnswers>().Tell(CurrencyType.PT_CHEST_KEY_STAGE);
        if (Account.TopStage > top) Visitor.Subject<Deeds>().Tell(QuestContentsType.TOP_STAGE);
        return won;
    }

    void GiveRewards(int stage)
    {
        // The farther somebody comes, the more of the way his lives leave out. The rest has what he would find there.
        var finds = 1 + stage / 300;
        // Keys for every tenth stage that is won, and now and then as many again, while the hero has room for them.
        if (stage % 10 == 1 && Account.Has(CurrencyType.PT_CHEST_KEY_STAGE) < Account.HeroLevel * K75PAM.Instant.ChestMaxKeyCount)
            Account.Gain(CurrencyType.PT_CHEST_KEY_STAGE, Server.Host.Random.Next(100) < Account.Premium(Products.StageKeys, Server.Now) ? 2 * finds : finds);
        if (CStageInfo_Manager.Instance.GetInfo(stage) is not { RewardCharIndex: > 0 and var knight }) return;
        var stones = stage > Account.TopStage ? CCharacter_Manager.Instance.GetInfo(knight)!.SoulStone : finds;
        Visitor.Subject<MailAnswers>().PostMore(MailType.MSGTYPE_CHARACTER_SOUL, knight, stones, "mail.road");
    }
}
