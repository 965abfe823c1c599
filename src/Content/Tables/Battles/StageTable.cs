using System.Runtime.CompilerServices;
using Hourgate.Game;
using static Hourgate.Game.StageMonsterGrade;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Content;

/// <summary>
/// The stages of the endless battle. Every ten stages end with a mid-boss, every stretch of fifty with its boss. Whoever
/// walks through all stretches finds them again, with stronger monsters.
/// </summary>
sealed class StageTable : Table<BS_BASE_STAGE_INFO>
{
    /// <summary>
    /// Who comes on the nine stages before a mid-boss: a to c walk up to the party, d and e shoot, f and g fly.
    /// A different one each time, so that no party is the best for long.
    /// </summary>
    static readonly string[] Crowds = ["aaaaaad", "aaabbdd", "aabbbff", "aabbcde", "ccccccg", "aabbdfg", "aabbcce", "ccddddee", "aabccdfg"];

    /// <summary>His guard beats half of those who come straight to him. Who trains his knights a little wins the next time.</summary>
    const int FirstBoss = 10;

    const string AroundMidBoss = "aabbd", AroundBoss = "aacdg";

    /// <summary>On every hundredth stage the boss shrugs off most of one kind of damage, which the screen tells; the bosses between resist a trick.</summary>
    static readonly SysEffectType[]
        Resists = [PHYSICAL_DAMAGE_RESIST, RANGE_DAMAGE_RESIST, MAGICAL_DAMAGE_RESIST, MELEE_DAMAGE_RESIST, HUMAN_DAMAGE_RESIST, VELISH_DAMAGE_RESIST, WEREWOLF_DAMAGE_RESIST],
        Immunities = [STUN_IMMUNE, SLOW_IMMUNE, FREEZING_IMMUNE, BLIND_IMMUNE, SILENCE_IMMUNE];

    protected override void Fill()
    {
        for (var stage = 1; stage <= K75PAM.Instant.MBMaxStageCount; stage++) Add(Stage(stage));
    }

    static BS_BASE_STAGE_INFO Stage(int stage)
    {
        var number = (stage - 1) / K75GameModel.StretchLength % Stretch.All.Count;
        var stretch = Stretch.All[number];
        var (isBoss, isMidBoss) = (stage % K75GameModel.StretchLength == 0, stage % 10 == 0);
        var crowd = isBoss ? AroundBoss : isMidBoss ? AroundMidBoss : Crowds[stage % 10 - 1];
        var groups = crowd.GroupBy(letter => letter).Select(group => (Monster: stretch.Monster(group.Key, stage % K75GameModel.StretchLength / 10), Count: group.Count())).ToList();
        if (isMidBoss) groups.Add((Monsters.Of(isBoss ? stretch.Boss : stretch.MidBoss, stretch.Line), 1));

        // However hardy or fierce its monsters are, a wave is worth so many common knights of their level.
        var health = Health(stage) / groups.Sum(group => group.Count * group.Monster.Hardiness);
        var damage = Damage(stage) / groups.Sum(group => group.Count * group.Monster.Fierceness);
        var row = new BS_BASE_STAGE_INFO
        {
            Index = stage,
            StageCount = stage,
            LocalNameIndex = Keys.StretchName(number),
            GoldDrop = isBoss ? 18_000 : isMidBoss ? 9000 : 6000,
            GoldAmountDropMin = isBoss ? 5 : 2,
            GoldAmountDropMax = isBoss ? 8 : 4,
            NoticeDirectionStageIndex = isBoss ? groups[^1].Monster.Key : 0,
            RewardCharIndex = StageRewards.Knight(stage),
        };
        for (var i = 0; i < groups.Count; i++)
        {
            var (monster, count) = groups[i];
            // The game looks for the boss in the last group.
            row.stageMonsterInfo[monster.Grade == UNIT ? i : ^1] = new()
            {
                MonsterIndex = monster.Key,
                MonsterGrade = monster.Grade,
                MonsterCount = count,
                MonsterHPBuff = (int)(100 * health * (stage == FirstBoss && monster.Grade == UNIT ? 2.5 : 1)),
                MonsterDamageBuff = (int)(100 * damage),
                MonsterLvl = Level(stage),
            };
        }
        // For all: nobody is behind these effects, so that one "for oneself" would reach no one.
        if (stage % 500 == 0) (row.immune_sysEffectIndex, row.immune_value) = (Keys.Effect(Resists[stage / 500 % Resists.Length], SysEffectTargetType.ALL), 40);
        else if (stage % 100 == 0) (row.BossImmuneSysEffect, row.BossImmuneValue) = (Keys.Effect(Resists[stage / 100 % Resists.Length], SysEffectTargetType.ALL), 60);
        else if (isBoss) (row.BossImmuneSysEffect, row.BossImmuneValue) = (Keys.Effect(Immunities[stage / 100 % Immunities.Length], SysEffectTargetType.ALL), 100);
        return row;
    }

    /// <summary>
    /// What each stage asks for beyond a level, from some stage on. Parties grow by more than that, too, and a steep part now and then keeps
    /// those together who had more or less luck.
    /// </summary>
    static readonly (int From, double More)[] Slopes = [(100, 0.43), (750, 0.234), (1210, 0.9), (1300, 0.45), (1600, 0.8), (2000, 0.3), (2300, 0.7), (2400, 0), (2750, 2)];

    static int Level(int stage)
    {
        var level = (double)stage;
        for (var i = 0; i < Slopes.Length && stage > Slopes[i].From; i++)
            level += Slopes[i].More * (Math.Min(stage, i + 1 < Slopes.Length ? Slopes[i + 1].From : stage) - Slopes[i].From);
        return (int)level;
    }

    static double Health(int stage) => 17.5 * Math.Min(1, 0.65 + 0.02 * stage) * (stage % K75GameModel.StretchLength == 0 ? 1.7 : stage % 10 == 0 ? 1.4 : 1);
    static double Damage(int stage) => (stage == FirstBoss ? 1.8 : Math.Min(0.4, 0.2 + 0.01 * stage)) * Health(stage);
}

/// <summary>Fifty stages with monsters of one kind. Names of figures; its name stands in content/texts/stages.txt.</summary>
sealed record Stretch(string[] Walkers, string[] Shooters, string[] Flyers, string MidBoss, string Boss, [CallerLineNumber] int Line = 0)
{
    public static IReadOnlyList<Stretch> All { get; } =
    [
        new(["slime", "mushroom", "boar"], ["thistle", "candle"], ["moth", "bat"], "golem", "elder"),
        new(["boar-rust", "scarecrow", "mushroom-honey"], ["thistle-rust", "candle-honey"], ["bat-rust", "moth"], "golem", "elder-autumn"),
        new(["slime-plum", "mushroom-plum", "clockwork"], ["candle-lagoon", "thistle"], ["bat", "wisp"], "golem-night", "boss"),
        new(["scarecrow-rust", "slime-honey", "boar-rust"], ["thistle-rust", "candle-rose"], ["wisp-ember", "bat-rust"], "golem-sand", "scorpion-sand"),
        new(["slime-ember", "scarecrow-rust", "clockwork-rose"], ["candle", "thistle-rust"], ["wisp-ember", "moth-rose"], "golem-ember", "boss-ember"),
        new(["slime-frost", "mushroom-frost", "boar-ash"], ["thistle-frost", "candle-lagoon"], ["bat-ash", "wisp"], "golem-frost", "elder-frost"),
        new(["clockwork", "clockwork-rose", "scarecrow"], ["candle-rose", "candle-honey"], ["wisp", "moth-plum"], "golem-sand", "boss-moss"),
        new(["boar-night", "clockwork-night", "slime-plum"], ["thistle-night", "candle"], ["bat-ash", "moth-plum"], "golem-night", "scorpion-night"),
        new(["slime-honey", "mushroom-honey", "scarecrow-moss"], ["candle-honey", "thistle"], ["moth-moss", "bat-lagoon"], "golem", "elder-bloom"),
        new(["scarecrow-night", "boar-night", "mushroom-plum"], ["thistle-night", "candle-lagoon"], ["wisp-plum", "bat"], "golem-night", "scorpion"),
        new(["slime-moss", "mushroom-moss", "scarecrow-moss"], ["thistle", "candle-lagoon"], ["wisp-moss", "moth-moss"], "golem", "boss-moss"),
        new(["clockwork", "clockwork-moss", "boar"], ["candle-rose", "thistle-rust"], ["bat-rust", "moth-plum"], "golem-sand", "boss"),
        new(["boar-ash", "slime-ember", "scarecrow"], ["candle", "thistle-rust"], ["bat-ash", "wisp-ember"], "golem-ember", "scorpion"),
        new(["mushroom-frost", "slime-frost", "clockwork-night"], ["thistle-frost", "candle-honey"], ["moth", "wisp"], "golem-frost", "boss-frost"),
        new(["clockwork-rose", "mushroom", "boar-rust"], ["candle-rose", "thistle"], ["moth-rose", "bat"], "golem-sand", "elder-bloom"),
        new(["slime", "clockwork-moss", "mushroom-moss"], ["candle-lagoon", "thistle-frost"], ["bat-lagoon", "wisp-moss"], "golem", "elder"),
        new(["boar-night", "scarecrow-moss", "clockwork"], ["thistle-night", "candle-honey"], ["wisp", "moth-plum"], "golem-night", "scorpion-sand"),
        new(["slime-ember", "scarecrow-rust", "boar-ash"], ["candle", "candle-rose"], ["wisp-ember", "bat-rust"], "golem-ember", "boss-ember"),
        new(["mushroom-frost", "boar-ash", "slime-frost"], ["thistle-frost", "candle-lagoon"], ["moth", "bat-ash"], "golem-frost", "scorpion-frost"),
        new(["clockwork-night", "scarecrow-night", "slime-plum"], ["thistle-night", "candle-rose"], ["wisp-plum", "moth-rose"], "golem-night", "boss-frost"),
    ];

    /// <summary>The one behind a letter. Those who walk change places every ten stages.</summary>
    public Monster Monster(char letter, int part) => Monsters.Of(letter switch
    {
        'a' or 'b' or 'c' => Walkers[(letter - 'a' + part) % Walkers.Length],
        'd' or 'e' => Shooters[letter - 'd'],
        _ => Flyers[letter - 'f'],
    }, Line);
}

/// <summary>
/// The knights whose soul stones lie on the way: some early on, then one every twenty-five stages, the greater ones
/// later. None at the end of a stretch, where a rebirth begins the count anew.
/// </summary>
static class StageRewards
{
    static readonly Dictionary<int, int> Early = new() { [5] = 56, [12] = 7, [20] = 9, [30] = 6, [42] = 50, [65] = 28, [90] = 29 };

    public static int Knight(int stage)
    {
        if (Early.TryGetValue(stage, out var knight)) return Keys.Knight(knight);
        if (stage < 100 || stage % 25 != 15) return 0;
        var grade = stage < 500 ? 3 : stage < 1000 ? 4 : stage / 25 % 3 == 0 ? 5 : 4;
        var knights = Prize.Things(GachaRewardType.CHARACTER, grade);
        return knights[stage / 25 % knights.Length];
    }
}
