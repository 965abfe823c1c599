using Hourgate.Game;
using static Hourgate.Game.CurrencyType;
using static Hourgate.Game.SysEffectTargetType;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Content;

sealed class EmblemTable : Table<BS_BASE_EMBLEM_INFO>
{
    protected override void Fill()
    {
        for (var emblem = 1; emblem <= 20; emblem++) Add(new() { Index = emblem, UIListIconName = $"ui_clanemblem_{emblem:00}" });
    }
}

/// <summary>A busy guild of thirty brings about 3,000 rebirth points a week: a level at 10, while one at 20 takes two months.</summary>
sealed class GuildLevelTable : Table<BS_BASE_GUILD_LV_DATA>
{
    const int Levels = 30;

    protected override void Fill()
    {
        var total = 0.0;
        for (var level = 1; level <= Levels; level++)
        {
            var points = Amounts.Neat(300 * Math.Pow(1.25, level));
            total += points;
            Add(new() { Index = level, GuildLv = level, RequireRebirthPoint = points, TotalRebirthPoint = total });
        }
    }
}

/// <summary>
/// The first level of each buff is what a guild has from its founding on: nothing yet. Chances grow in larger steps, as battles draw
/// whole numbers of them.
/// </summary>
sealed class GuildBuffTable : Table<BS_BASE_GUILD_BUFF_DATA>
{
    const int Levels = 11;

    protected override void Fill()
    {
        Buff(1, INCREASE_ATTACK_ABLITY, ALL, 4);
        Buff(2, INCREASE_STAMINA, ALL, 4);
        Buff(3, INCREASE_STAMINA, NEAR_UNIT, 6, "study-shields");
        Buff(4, INCREASE_ATTACK_SPEED, ALL, 1);
        Buff(5, INCREASE_CRITICAL_RATIO, ALL, 5);
        Buff(6, INCREASE_CRITICAL_DAMAGE, ALL, 5);
        Buff(7, INCREASE_PHYSICAL_DEFENSE, ALL, 2);
        Buff(8, INCREASE_MAGICAL_DEFENSE, ALL, 2);
        Buff(9, INCREASE_ATTACK_ABLITY, DGOD_ALL, 8, "study-tower");
        Buff(10, INCREASE_AVOID_RATIO, DGOD_ALL, 5);
    }

    void Buff(int group, SysEffectType kind, SysEffectTargetType target, float percentALevel, string? icon = null)
    {
        for (var level = 1; level <= Levels; level++)
            Add(new()
            {
                Index = group * 100 + level,
                BuffNameLocalIndex = Keys.GuildBuffName(group),
                BuffDescLocaIndex = Keys.GuildBuffName(group) + 1,
                BuffGroup = group,
                BuffLevel = level,
                BuffSysEffectIndex = Keys.Effect(kind, target),
                BuffValuePercentPerLv = percentALevel * (level - 1),
                UpgradeRequireRP = Amounts.Neat(100 * Math.Pow(1.6, level - 1)),
                UIListIconName = icon ?? SysEffectTable.Icon(kind),
            });
    }
}

/// <summary>What a week pays: to the first guilds by place, to all others by share of the ranking.</summary>
sealed class GuildRankingTable : Table<BS_BASE_GUILD_RANKING_DATA>
{
    protected override void Fill()
    {
        Band(1, 1, 1, coins: 3000, diamonds: 1000);
        Band(2, 2, 2, coins: 2500, diamonds: 800);
        Band(3, 3, 3, coins: 2200, diamonds: 700);
        Band(4, 4, 10, coins: 1900, diamonds: 550);
        Band(5, 11, 50, coins: 1600, diamonds: 400);
        Band(6, 0, -10, coins: 1300, diamonds: 300);
        Band(7, -10, -30, coins: 1000, diamonds: 200);
        Band(8, -30, -60, coins: 700, diamonds: 120);
        Band(9, -60, -100, coins: 400, diamonds: 60);
    }

    void Band(int key, int start, int end, int coins, int diamonds) => Add(new()
    {
        Index = key,
        RankStart = start,
        RankEnd = end,
        MoneyPropertyType = [PT_DIAMOND, PT_GUILD_COIN], // the guild's market shows the second
        MoneyPropertyAmount = [diamonds, coins],
    });
}

/// <summary>
/// Words that no guild may use. What would also be found in a night watch, in those who return or in Italian donations stands between blanks,
/// and only counts by itself.
/// </summary>
sealed class BlockWordTable : Table<BS_BASE_BLOCK_WORD_DATA>
{
    static readonly string[] Words =
    [
        "asshole", "bastard", "bollocks", "bullshit", "dickhead", "fuck", "motherf", "pissoff", "shithead", "wanker",
        " bitch ", " cunt ", " nazi ", " nigger ", " slut ", " twat ", " whore ",
        "administrator", "gamemaster", "hourgateteam", "moderator", "개새끼", "병신", "씨발", "운영자",
    ];

    protected override void Fill()
    {
        for (var i = 0; i < Words.Length; i++) Add(new() { Index = i + 1, BlockWord = Words[i] });
    }
}
