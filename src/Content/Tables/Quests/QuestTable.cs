/*
 * Builds the quest rows: daily ones, ones with a start and an end time, chains of growing goals,
 * and rewards for hero levels. Fill is a list of calls to small helpers that choose kind, step and
 * reward and leave the row itself to Quest, which derives the index and the text keys. Kind,
 * contents and step together make the index, so no two quests may share all three.
 */
using System.Runtime.CompilerServices;
using Hourgate.Game;
using static Hourgate.Game.CurrencyType;
using static Hourgate.Game.QuestContentsType;

namespace Hourgate.Content;

/// <summary>
/// Quests pay for what players do anyway; most diamonds come from here. An ordinary day brings about enough of them for
/// one premium knight. Titles and goals stand in content/texts/quests.txt.
/// </summary>
sealed class QuestTable : Table<QuestData_Info>
{
    protected override void Fill()
    {
        // With the two timed quests below, one round pays 210 diamonds: 30 + 30 + 20 + 40 + 50
        // here and 20 + 20 there. The step is always 1, so a second daily quest with the same
        // contents would get the same index.
        Daily(STAGE_WIN, 30, PT_DIAMOND, 30);
        Daily(KNIGHT_LEVELUP, 100, PT_SUMMON_N_TICKET_KNIGHT, 1);
        Daily(ESTATE_LEVELUP, 50, PT_SUMMON_N_TICKET_EQUIP, 1);
        Daily(SUMMON, 3, PT_SUMMON_N_TICKET_ARTIFACT, 1);
        Daily(DUNGEON_WIN, 3, PT_DIAMOND, 30);
        Daily(DUEL, 2, PT_DIAMOND, 20);
        Daily(REBIRTH, 1, PT_DIAMOND, 40);
        Daily(TOWER_BATTLE, 1, PT_SECRET_DUST, 60);
        Daily(DAILY_QUEST, 5, PT_DIAMOND, 50);
        Timed(SAFEBOX, 1, from: 12, to: 14, diamonds: 20);
        Timed(STAGE_WIN, 10, from: 19, to: 22, diamonds: 20);

        // The first number is the pay of step 1, the goals follow: 10 pays 50 diamonds, 25 pays
        // 100, and the eighteenth goal, 3000, pays 900.
        Epic(TOP_STAGE, PT_DIAMOND, 50, 10, 25, 50, 75, 100, 150, 200, 300, 400, 500, 600, 800, 1000, 1250, 1500, 2000, 2500, 3000);
        Epic(REBIRTH, PT_SUMMON_P_TICKET_KNIGHT, 1, 2, 5, 10, 20, 35, 50, 75, 100, 150, 200, 300, 500);
        Epic(DUNGEON_WIN, PT_DUNGEON_TICKET, 1, 5, 15, 30, 60, 100, 200, 350, 500, 750, 1000);
        Epic(DUEL, PT_HONOR_COIN, 50, 3, 10, 25, 50, 100, 200, 350, 500, 750, 1000);
        Epic(SUMMON, PT_SUMMON_P_TICKET_EQUIP, 1, 20, 50, 100, 200, 400, 700, 1000, 1500, 2000, 3000);
        Epic(KNIGHTS, PT_SUMMON_N_TICKET_KNIGHT, 2, 5, 10, 15, 20, 25, 30, 35, 40, 45, 50, 55, 60);
        Epic(PROMOTIONS, PT_DIAMOND, 50, 2, 5, 10, 15, 20, 30, 40, 50, 60, 70);
        Epic(SECRET_FILES, PT_SECRET_DUST, 50, 2, 4, 6, 8, 10, 12);
        Epic(KNIGHT_UPGRADE, PT_SUMMON_P_TICKET_ARTIFACT, 1, 50, 150, 300, 600, 1000, 2000, 3500, 5000, 7500, 10_000);
        Epic(GOD_LEVELUP, PT_DIAMOND, 30, 3, 10, 20, 30, 45, 60, 80, 100, 125, 147);
        Epic(TOWER_BATTLE, PT_DST_CHALLENGE, 1, 3, 10, 25, 50, 100, 200, 350, 500);
        Epic(AWAKENINGS, PT_AWAKENING_STONE, 20, 2, 4, 6, 8, 10, 12);

        // The popup has room for three levels and a last one that pays three times.
        Level(2, PT_DIAMOND, 300);
        Level(3, PT_SUMMON_P_TICKET_KNIGHT, 3);
        Level(5, PT_SUMMON_P_TICKET_EQUIP, 5);
        Level(10, PT_DIAMOND, 1000);
        Level(10, QuestRewardType.SUMMON_KINGHT, new(GachaRewardType.CHARACTER, 4, 5));
        Level(10, QuestRewardType.SUMMON_ARTIFACT, new(GachaRewardType.ARTIFACT, 5, 5));
    }

    void Daily(QuestContentsType contents, int goal, CurrencyType currency, int amount, [CallerLineNumber] int line = 0) =>
        Add(Quest(QuestKindType.DAILY, contents, 1, goal, currency, amount), line: line);

    void Timed(QuestContentsType contents, int goal, int from, int to, int diamonds, [CallerLineNumber] int line = 0)
    {
        var quest = Quest(QuestKindType.TIME, contents, 1, goal, PT_DIAMOND, diamonds);
        (quest.StartTime, quest.EndTime) = (from, to);
        Add(quest, line: line);
    }

    /// <summary>One quest after another about the same thing. Each pays as much more as the first one paid.</summary>
    void Epic(QuestContentsType contents, CurrencyType currency, int amount, params int[] goals)
    {
        // The index leaves two digits for the step, so a chain of 100 goals would run into the
        // numbers of the next contents.
        for (var step = 1; step <= goals.Length; step++) Add(Quest(QuestKindType.EPIC, contents, step, goals[step - 1], currency, amount * step));
    }

    /// <summary>
    /// The last step given to a level quest. Both forms of Level count it up, which keeps the three
    /// quests for level 10 apart; a call put in between renumbers those after it.
    /// </summary>
    int levels;

    void Level(int level, CurrencyType currency, int amount, [CallerLineNumber] int line = 0) =>
        Add(Quest(QuestKindType.LEVELUP, HERO_LEVEL, ++levels, level, currency, amount), line: line);

    void Level(int level, QuestRewardType kind, Prize prize, [CallerLineNumber] int line = 0)
    {
        // With NONE, Quest looks up no icon; the key and picture of the prize box then take the
        // place of the currency.
        var quest = Quest(QuestKindType.LEVELUP, HERO_LEVEL, ++levels, level, CurrencyType.NONE, 1);
        (quest.RewardType, quest.RewardIndex, quest.RewardIconPath) = (kind, prize.Key, prize.Icon);
        Add(quest, line: line);
    }

    static QuestData_Info Quest(QuestKindType kind, QuestContentsType contents, int step, int goal, CurrencyType currency, int amount)
    {
        // Doesn't depend on the step, so a whole epic chain shares one title and one sentence.
        var text = Keys.QuestTitle(kind, contents);
        return new()
        {
            Index = (int)kind * 100_000 + (int)contents * 100 + step,
            QuestType = kind,
            AchievementRank = step,
            TitleLocalIndex = text,
            QuestContents = contents,
            DescLocalIndex = text + 1,
            GoalAmount = goal,
            RewardType = QuestRewardType.CURRENCY,
            RewardIndex = (int)currency,
            RewardAmount = amount,
            RewardIconPath = currency == CurrencyType.NONE ? null : CurrencyTable.Icon(currency),
        };
    }
}
