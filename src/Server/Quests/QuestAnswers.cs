using Hourgate.Game;
using static Hourgate.Game.PACKET_RESULT;

namespace Hourgate.Server;

/// <summary>The quests of the day, those of a lifetime, and those for levels of the hero.</summary>
sealed class QuestAnswers : Answers
{
    PlayedDay Today => Account.DaysPlayed.Open(Server.Today);

    public rs_quest_list Answer(rq_quest_list request)
    {
        var quests = Listed.Where(quest => request.questtype == (int)QuestKindType.NONE || request.questtype == (int)quest.QuestType).ToList();
        return new()
        {
            questtype = request.questtype,
            tableindexs = quests.ConvertAll(quest => quest.Index),
            completedcounts = quests.ConvertAll(CountOf),
            queststatuss = quests.ConvertAll(quest => (sbyte)StatusOf(quest)),
        };
    }

    public rs_quest_reward Answer(rq_quest_reward request)
    {
        if (Listed.FirstOrDefault(quest => quest.Index == request.tableindex) is not { } quest)
            return Refuse(CQuestData_Manager.Instance.GetInfo(request.tableindex) is { } known && IsPaid(known) ? eAlreadyRequested : eNotFound1);
        if (StatusOf(quest) != QuestStatus.Reward) return Refuse(IsPaid(quest) ? eAlreadyRequested : eNotEnough1);
        (IsDaily(quest) ? Today.PaidQuests : Account.PaidQuests).Add(quest.Index);
        Pay(quest);
        // The next step takes the place of this one.
        var next = Listed.FirstOrDefault(other => quest.QuestType == QuestKindType.EPIC && other.QuestType == QuestKindType.EPIC && other.QuestContents == quest.QuestContents);
        return new() { tableindex = quest.Index, newindex = next == null || next == quest ? 0 : next.Index };

        rs_quest_reward Refuse(PACKET_RESULT reason) => new() { result = (sbyte)reason, tableindex = request.tableindex };
    }

    /// <summary>Counts something for the quests of the day, and says how many it has finished.</summary>
    internal int CountToday(QuestContentsType deed, int times)
    {
        var finished = 0;
        foreach (var quest in CQuestData_Manager.Instance.GetInfoList())
        {
            if (quest.QuestContents != deed || !IsDaily(quest) || !IsItsTime(quest)) continue;
            var before = CountOf(quest);
            Today.QuestCounts[quest.Index] = before + times;
            // The one that counts the others isn't one of them.
            if (deed != QuestContentsType.DAILY_QUEST && before < quest.GoalAmount && before + times >= quest.GoalAmount) finished++;
        }
        return finished;
    }

    internal void Tell(QuestContentsType changed)
    {
        var quests = Listed.Where(quest => quest.QuestContents == changed && !(IsDaily(quest) && IsPaid(quest))).ToList();
        if (quests.Count > 0) Visitor.Send(new rs_quest_update { tableindexs = quests.ConvertAll(quest => quest.Index), completedcounts = quests.ConvertAll(CountOf) });
    }

    /// <summary>Of the epic quests about the same thing the first that isn't paid, or else the last one.</summary>
    IEnumerable<QuestData_Info> Listed => CQuestData_Manager.Instance.GetInfoList()
        .GroupBy(quest => quest.QuestType == QuestKindType.EPIC ? -(int)quest.QuestContents : quest.Index)
        .Select(steps => steps.FirstOrDefault(quest => !IsPaid(quest)) ?? steps.Last());

    QuestStatus StatusOf(QuestData_Info quest) => IsPaid(quest) ? QuestStatus.Completed
        : CountOf(quest) >= quest.GoalAmount ? QuestStatus.Reward
        : IsItsTime(quest) ? QuestStatus.Progress : QuestStatus.Ready;

    int CountOf(QuestData_Info quest) => IsDaily(quest) ? Today.QuestCounts.GetValueOrDefault(quest.Index) : Visitor.Subject<Deeds>().Of(quest.QuestContents);
    bool IsPaid(QuestData_Info quest) => (IsDaily(quest) ? Today.PaidQuests : Account.PaidQuests).Contains(quest.Index);

    /// <summary>By the clock of this machine, which for most players is their own.</summary>
    bool IsItsTime(QuestData_Info quest) => quest.QuestType != QuestKindType.TIME || Server.Host.Clock.Now.Hour is var hour && hour >= quest.StartTime && hour < quest.EndTime;

    static bool IsDaily(QuestData_Info quest) => quest.QuestType is QuestKindType.DAILY or QuestKindType.TIME;

    internal void Pay(QuestData_Info quest)
    {
        if (quest.RewardType != QuestRewardType.CURRENCY)
        {
            var kind = quest.RewardType switch
            {
                QuestRewardType.SUMMON_EQUIP => MailType.MSGTYPE_SUMMON_EQUIPMENT,
                QuestRewardType.SUMMON_ARTIFACT => MailType.MSGTYPE_SUMMON_ARTIFACT,
                QuestRewardType.SUMMON_KINGHT => MailType.MSGTYPE_SUMMON_KNIGHT,
                _ => MailType.MSGTYPE_SUMMON_CURRENCY, // dust, materials and pieces
            };
            // What comes out is shown when the player opens it.
            Visitor.Subject<MailAnswers>().Post(kind, quest.RewardIndex, quest.RewardAmount, "mail.quest");
            return;
        }
        Account.Gain((CurrencyType)quest.RewardIndex, quest.RewardAmount);
        Visitor.Subject<MoneyAnswers>().Tell((CurrencyType)quest.RewardIndex);
    }
}
