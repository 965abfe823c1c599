/*
 * Checks how skills, items, sets, runes, promotions and the kind of battle add up to the totals
 * from which characters get their stats. The constructor puts in the tables, then sends the
 * answers a server would give, for the list of characters and for the party. Changes go in through
 * such answers or straight into the effect sources, and EndFrame then lets the managers sum up.
 * Totals are kept per battle kind and per serial number, with one more per kind for the hero, and
 * 100 stands for no effect.
 */
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.K75SysEffectFinalType;
using static Hourgate.Game.SysEffectTargetType;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Tests.Game;

/// <summary>Two knights: the first, a human who fights at arm's length, is in the party, the other one in reserve.</summary>
public sealed class K75SysEffectManagerTests : IDisposable
{
    /// <summary>
    /// These are indexes into the character table; the player's own copies are found by the serial
    /// numbers 1, 2, 10 and 20 given below.
    /// </summary>
    const int Guard = 1001, Witch = 1002, Hero = 10001, God = 12000;

    readonly TestTables tables = new();

    static K75SysEffectManager Effects => K75SysEffectManager.Instant;

    public K75SysEffectManagerTests()
    {
        // The target decides who profits: ALL reaches everybody who fights, MY_SELF just the
        // bearer of the skill. The tests refer to these rows by index.
        tables.Put(
            new BS_BASE_SYS_EFFECT { Index = 1, SysType = INCREASE_STAMINA, Target = ALL, MultiplyType = true },
            new BS_BASE_SYS_EFFECT { Index = 2, SysType = INCREASE_CRITICAL_RATIO, Target = MY_SELF },
            new BS_BASE_SYS_EFFECT { Index = 3, SysType = INCREASE_PHYSICAL_ATTACK_ABLITY, Target = ALL, MultiplyType = true },
            new BS_BASE_SYS_EFFECT { Index = 4, SysType = INCREASE_MAGICAL_ATTACK_ABLITY, Target = ALL, MultiplyType = true },
            new BS_BASE_SYS_EFFECT { Index = 5, SysType = INCREASE_MOVE_SPEED, Target = ALL });
        tables.Put(
            new BS_BASE_CHARACTER { Index = Guard, Type = CharacterType.UNIT, Area = CharacterArea.HUMAN, AttackType = CharacterAttackType.PHYSICAL, AttackRangeType = CharacterAttackRangeType.NEAR, Damage = 100, HP = 1000, CriticalPercentage = 50 },
            new BS_BASE_CHARACTER { Index = Witch, Type = CharacterType.UNIT, Area = CharacterArea.WOLF, AttackType = CharacterAttackType.MAGICAL, AttackRangeType = CharacterAttackRangeType.FAR, Damage = 100, HP = 1000 },
            new BS_BASE_CHARACTER { Index = Hero, Type = CharacterType.HERO, AttackType = CharacterAttackType.PHYSICAL, Damage = 100, HP = 1000 },
            new BS_BASE_CHARACTER { Index = God, Type = CharacterType.GOD, Area = CharacterArea.VELISHRY, Damage = 100, HP = 1000 });
        // The guard's first skill gives stamina, 10 from level 1 and 15 from level 5; the second
        // gives critical chance, 120 at both steps. The other two slots stay empty.
        tables.Put(new BS_BASE_CHARACTER_PASSIVE_SKILL
        {
            Index = Guard,
            passiveSkillInfo = [Skill(1, 10, 15), Skill(2, 120, 120), new(), new()],
        });
        Characters.Initialize();
        // The lists run in parallel, so a position stands for the same character in each. The
        // guard comes first, with gold level 5, which opens the second step of his skills.
        Characters.Net_rs_char_list(new()
        {
            serialnos = [1, 2, 10, 20], tableindexs = [Guard, Witch, Hero, God], dragonstonelevels = [0, 0, 0, 0], goldlevels = [5, 1, 1, 1],
            promolevels = [1, 1, 1, 1], soulstonecounts = [0, 0, 0, 0], transcendencelevel = [250, 0, 0, 0], awakeninglevels = [0, 0, 0, 0],
            mountedrunes = [[0, 0, 0, 0]],
        });
        // Just serial 1 joins the party, which leaves the witch in reserve.
        Characters.Net_rs_knight_party(new() { partytype = 1, partymembercount = 5, serialno = [1] });
        // Sums up once, so that the tests start from finished totals and no change is left over.
        EndFrame();
    }

    public void Dispose() => tables.Dispose();

    [Fact]
    public void SkillsHelpTheirKnightAloneOrEverybodyWhoFights()
    {
        // Level 5 gives 15 stamina and 120 critical chance on top of 100.
        Assert.Equal((115, 220), (Total(1, INCREASE_STAMINA), Total(1, INCREASE_CRITICAL_RATIO)));
        // The hero shares the stamina, which is for all, but not the critical chance, which is the
        // guard's own.
        Assert.Equal((115, 100), (OfHero(INCREASE_STAMINA), OfHero(INCREASE_CRITICAL_RATIO)));
        Assert.Equal(100, Total(2, INCREASE_STAMINA)); // in reserve
        // Skills grow on the road only, and are worth nothing in duels.
        Assert.Equal((110, 100), (Total(1, INCREASE_STAMINA, DGod), Total(1, INCREASE_STAMINA, PvP)));
    }

    [Fact]
    public void ItemsReachThoseWhomTheyAreFor()
    {
        // For the guard, who is human and fights near, the values for all and for humans add up to
        // 14, and the one for far units passes him by.
        Put(K75SysEffectGroup.Equipment, (INCREASE_STAMINA, ALL, 10), (INCREASE_STAMINA, HUMAN, 4), (INCREASE_STAMINA, FAR_UNIT, 6), (INCREASE_MOVE_SPEED, DGOD_ALL, 7));
        Put(K75SysEffectGroup.Artifact, (INCREASE_STAMINA, MY_SELF, 5), (INCREASE_ATTACK_ABLITY, ALL, 20));
        // Values within a group are added, and the groups multiply: skills 1.15, equipment 1.14,
        // artifacts 1.05.
        Assert.Equal(115 * 1.14 * 1.05, Total(1, INCREASE_STAMINA), 1e-9);
        // Neither duels nor raids count the items. A raid adds its own setting to the skill's
        // first step of 10.
        Assert.Equal((100, 110 + K75PAM.Instant.RaidBattleStaminaAddValue), (Total(1, INCREASE_STAMINA, PvP), Total(1, INCREASE_STAMINA, Raid)));
        // A general attack bonus goes to the kind of attack the knight uses, here the physical
        // one, and leaves the other at 100.
        Assert.Equal((120, 100), (Total(1, INCREASE_PHYSICAL_ATTACK_ABLITY), Total(1, INCREASE_MAGICAL_ATTACK_ABLITY)));
        Assert.Equal(100, OfHero(INCREASE_PHYSICAL_ATTACK_ABLITY));
        // A value for DGOD_ALL shows up in that battle's totals and not on the road.
        Assert.Equal((100, 107), (Total(1, INCREASE_MOVE_SPEED), Total(1, INCREASE_MOVE_SPEED, DGod)));
        // They strengthen the reserve as well, so that whoever chooses among both compares like with like.
        Assert.Equal(116 * 1.05, Total(2, INCREASE_STAMINA), 1e-9);
    }

    /// <summary>
    /// Steps open at three, four and six parts and add up: 10, then 10 + 20, then 10 + 20 + 40.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(3, 10)]
    [InlineData(4, 30)]
    [InlineData(6, 70)]
    public void PartsOfASetDoMoreTogether(int worn, double percent)
    {
        // Six parts of different types, so all can be worn at once, and all of set 1. Owning one
        // gives 1 % of effect 2.
        tables.Put(Enumerable.Range(0, 6).Select(i => new BS_BASE_EQUIPMENT_ITEM { Index = i + 1, EquipmentType = (EquipmentType)i, EquipmentSetIndex = 1, OwnSysEffectIndex = 2, OwnSysEffectPercent = 1 }));
        tables.Put(new BS_BASE_SET_EQUIPMENT_ITEM { Index = 1, SetSysEffectIndex = [5, 5, 5, 0, 0, 0, 0, 0, 0, 0], SetSysEffectPercent = [10, 20, 40, 0, 0, 0, 0, 0, 0, 0] });
        // The tables must be reloaded and applied before the items arrive, because items and sets
        // are looked up in them.
        CDataManagerNavigator.ReLoad();
        K75TableUtil.ApplyTable();
        foreach (var item in Enumerable.Range(1, 6)) Models.mlEquipmentInventory.SetNewEquipment(new() { serialno = item, tableindex = item, level = 1, raretype = 1, count = 1 });
        // All six are owned, but just the first ones are worn, which keeps the set's effect apart
        // from the effect of owning.
        Models.mlEquipmentInventory.SetMyEquipmentData(new() { serialnos = [.. Enumerable.Range(1, worn)] });
        EndFrame();
        Assert.Equal(100 + percent, Total(1, INCREASE_MOVE_SPEED));
        // Six owned parts at 1 % each, however many are worn.
        Assert.Equal(6, Effects.Sources[K75SysEffectGroup.Equipment].GetValue(INCREASE_CRITICAL_RATIO, MY_SELF)); // for owning them
    }

    /// <summary>Hit points: 10 % by the hero's level, then skills, 20 % for those who fight near, gods, runes, the guild, and what only one battle has.</summary>
    [Theory]
    [InlineData(K75BattleType.MainBattle, K75BattleType.MainBattle, 1100 * 1.15 * 1.2 * 1.5 * 1.4 * 1.1 * 16 * 4, 99)] // four levels, transcended twice; a chance of 110 % is 99
    [InlineData(K75BattleType.MainBattle, K75BattleType.DungeonBattle, 1100 * 1.1 * 1.2 * 1.5 * 1.4 * 1.1, 99)]
    [InlineData(K75BattleType.DGodBattle, K75BattleType.MainBattle, 1100 * 1.1 * 1.2 * 1.5 * 1.4 * 1.1, 99)]
    [InlineData(K75BattleType.MainBattle, K75BattleType.PvPBattle, 1100 * 0.5 * 1.4 * 1.1, 50)]
    [InlineData(K75BattleType.RaidBattle, K75BattleType.MainBattle, 1100 * 2 * 1.5 * 1.05 * 1.08 * 3, 99)] // a raid's own for a knight's rank, a fifth of the runes, upgrades
    public void AKnightIsWorthSomethingElseInEachBattle(K75BattleType battle, K75BattleType onStage, double hp, double critical)
    {
        tables.Put(new BS_BASE_HERO_LV_UP_DATA { Index = 1, FirstLvUpKnightStatPercent = 10, LvUpMeleeStatPercent = 20 });
        tables.Put(new BS_BASE_GUILD_BUFF_DATA { Index = 1, BuffGroup = 1, BuffLevel = 1, BuffSysEffectIndex = 1, BuffValuePercentPerLv = 10 });
        tables.Put(new BS_BASE_RUNE_INFO { Index = 1, RuneSetIndex = 1, SysEffectIndex = 1, SysEffectPercent = 10 });
        // A set of three would give 90, but the guard wears two runes, so that step must stay
        // shut.
        SetRuneInfo[] steps = [new() { SetRuneNumbers = 2, SetSysEffectIndex = 1, SetSysEffectPercent = 20 }, new() { SetRuneNumbers = 3, SetSysEffectIndex = 1, SetSysEffectPercent = 90 }];
        var set = new BS_BASE_SET_RUNE_ITEM { Index = 1 };
        // Copied into the row's own array, whose further places stay as they were.
        steps.CopyTo(set.setRuneInfos, 0);
        tables.Put(set);
        CDataManagerNavigator.ReLoad();
        // 90 for the raid joins the 10 of the skill's first step, which makes the factor 2 in the
        // raid's case; 50 halves the hit points in a duel.
        var pam = K75PAM.Instant;
        (pam.MBCharacterDragonStoneUpgradeRatio, pam.PvPHeroLvDamageHpPercent, pam.RaidBattleStaminaAddValue) = (100, 50, 90);
        Journey.HeroLevel = 2;
        Models.mlGuild.SetMyGuildSerial(1);
        Raids.UpgradeMultipliers[1] = 3;
        // This is the factor 1.5 for gods, which is missing in duels.
        Characters.dicAreaGod[CharacterArea.HUMAN] = new() { godAreaKightHpAndDamageIncreaseRate = 50 };
        var guard = Characters.FindCharacterFromSerialId(1)!;
        // Two runes at 10 % and the step for two at 20 % make the factor 1.4. A raid counts a
        // fifth of these 40 %, hence 1.08.
        guard.kinghtEquipedRune.SetEquipedRuneList([1, 1]);

        (Journey.BattleType, Journey.MainBattleType) = (battle, onStage);
        // The parties of the other battles are set before anything is summed up, since their
        // totals depend on who takes part.
        Characters.SetDGodPartyList();
        Characters.SetDungeonPartyList(new());
        Characters.SetRaidPartyList([1], _ => false);
        Effects.UpdateDungeonPassive();
        Characters.UpdateActivePartyStats();
        EndFrame();
        // The tolerance is absolute, though the largest case runs into the hundred thousands.
        Assert.Equal(hp, guard.mainStat.totalHp.ToDouble(), 0.1);
        // A base of 50 times 220 % would be 110 and is held at 99; in a duel skills don't count,
        // so it stays 50.
        Assert.Equal(critical, guard.mainStat.totalCriticalRatio, 1e-9);
    }

    [Fact]
    public void WhoFightsARaidIsInReserveAgainAfterIt()
    {
        Journey.BattleType = K75BattleType.RaidBattle;
        Characters.SetRaidPartyList([2], _ => false);
        EndFrame();
        // The witch isn't in the party of the road, yet the raid's addition reaches her as a
        // member of the raid.
        Assert.Equal(100 + K75PAM.Instant.RaidBattleStaminaAddValue, Total(2, INCREASE_STAMINA, Raid));
        Journey.BattleType = K75BattleType.MainBattle;
        EndFrame();
        // Leaving the raid puts her back to 100 even in the raid's own totals, while the guard
        // keeps his 115.
        Assert.Equal((115, 100, 100), (Total(1, INCREASE_STAMINA), Total(2, INCREASE_STAMINA), Total(2, INCREASE_STAMINA, Raid)));
    }

    /// <summary>Whoever is banned or waits outside still counts for the estates, and for what the dungeon's page promises.</summary>
    [Fact]
    public void ADungeonChangesNothingButItsOwnTotals()
    {
        Journey.MainBattleType = K75BattleType.DungeonBattle;
        // The guard is human, so the ban takes the only knight with a stamina skill out of the
        // dungeon.
        Characters.SetDungeonPartyList(new() { BanContinent = [CharacterArea.HUMAN] });
        Effects.UpdateDungeonPassive();
        EndFrame();
        // On the road the hero keeps 115 and in the dungeon's promised totals 110, but in the
        // dungeon itself nothing is left.
        Assert.Equal((115, 110, 100), (OfHero(INCREASE_STAMINA), OfHero(INCREASE_STAMINA, DGod), OfHero(INCREASE_STAMINA, Dungeon)));
    }

    /// <summary>
    /// The skills have steps at levels 1 and 5: going from 4 to 5 opens one, going from 5 to 6 does
    /// not.
    /// </summary>
    [Theory]
    [InlineData(4, 5, 1)]
    [InlineData(5, 6, 0)]
    public void OnlyALevelThatOpensAStepOfASkillSumsUpAnew(int from, int to, int times)
    {
        Characters.Net_rs_knight_levelup_gold(new() { serialno = 1, goldlevel = from });
        // Settles the first level before the counter listens, so that it isn't counted.
        EndFrame();
        var sums = 0;
        Effects.sys_effect_active_party_update_data.Add(() => sums++);
        Characters.Net_rs_knight_levelup_gold(new() { serialno = 1, goldlevel = to });
        EndFrame();
        // The party's highest level follows in both cases, also when no sum is made.
        Assert.Equal((times, to), (sums, Characters.activePartyLvMax));
    }

    [Fact]
    public void AfterADuelTheReserveIsWorthWhatItWasBefore()
    {
        var witch = Characters.FindCharacterFromSerialId(2)!;
        Characters.Net_rs_knight_transcendence(new() { serialno = 2, transcendencelevel = 100 });
        var before = witch.mainStat.totalHp;
        foreach (var battle in new[] { K75BattleType.PvPBattle, K75BattleType.MainBattle })
        {
            Journey.MainBattleType = battle;
            Characters.UpdateActivePartyStats();
            // A level gained by the other knight during the duel forces work while the duel's
            // rules hold, and none of it may stick to the witch.
            if (battle == K75BattleType.PvPBattle) Characters.Net_rs_knight_levelup_gold(new() { serialno = 1, goldlevel = 6 });
            EndFrame();
        }
        Assert.Equal(before, witch.mainStat.totalHp);
    }

    [Fact]
    public void ARebirthEndsTheTranscendencesOfGodsToo()
    {
        var god = Characters.FindGodFromSerialId(20)!;
        // The 250 stands at the guard's place in the list and the god's own entry is 0, yet the
        // level holds for the god too.
        Assert.Equal(250, god.transcendLevel);
        Characters.ResetKinghtByRebirth();
        EndFrame();
        // The guard's gold level falls from 5 back to 1 as well, which the party's highest level
        // shows.
        Assert.Equal((0, 1), (god.transcendLevel, Characters.activePartyLvMax));
    }

    [Fact]
    public void WhoeverShowsAKnightHearsOnceAFrameOfWhatHasChanged()
    {
        var heard = new List<(long, K75CharacterModel.UpdateType)>();
        Characters.ml_update_Buff.Add((serial, by) => heard.Add((serial, by)));
        // A frame without changes must tell nobody.
        EndFrame();
        Assert.Empty(heard);
        var guard = Characters.FindCharacterFromSerialId(1)!;
        var before = guard.mainStat.totalDamage;
        Characters.Net_rs_knight_levelup_gold(new() { serialno = 1, goldlevel = 6 });
        Characters.Net_rs_knight_levelup_gold(new() { serialno = 1, goldlevel = 7 });
        Assert.True(guard.mainStat.totalDamage > before); // at once, for those who show the answer
        EndFrame();
        Characters.UpdateActivePartyStats();
        EndFrame();
        // Two levels in one frame are told once, as GOLD. The later update of the whole party has
        // no particular cause and comes as NONE.
        Assert.Equal([(1, K75CharacterModel.UpdateType.GOLD), (1, K75CharacterModel.UpdateType.NONE)], heard);
        Assert.Equal(7, Characters.activePartyLvMax);
    }

    [Fact]
    public void OpponentsInADuelHaveWhatTheirPromotionsGive()
    {
        // Promotion level 3 opens the first two entries, 20 for critical chance and 30 for
        // stamina; the others are empty. The witch has no row of her own.
        tables.Put(new BS_BASE_PROMOTION_INFO { Index = Guard, promotionInfo = [new() { SysEffect = 2, Value = 20 }, new() { SysEffect = 1, Value = 30 }, new(), new(), new()] });
        CDataManagerNavigator.ReLoad();
        foreach (var index in new[] { Guard, Witch })
        {
            // The high serial numbers keep opponents apart from the player's own characters.
            var opponent = new K75CharacterData { serialId = 30_000_000 + index, promotionLv = 3, goldLv = 5 };
            opponent.SetForm(CCharacter_Manager.Instance.GetInfo(index)!);
            Duels.DicOpponentCharacterData.Add(index, opponent);
        }
        K75PvPOpponentSysEffectManager.Instant.GetFinalSysEffect();
        // Stamina is for all and so helps the witch too, while critical chance stays with the
        // guard. His skills add nothing here, though he has level 5.
        Assert.Equal((130, 120, 130, 100), (Of(Guard, INCREASE_STAMINA), Of(Guard, INCREASE_CRITICAL_RATIO), Of(Witch, INCREASE_STAMINA), Of(Witch, INCREASE_CRITICAL_RATIO)));

        static double Of(int opponent, SysEffectType type) => K75PvPOpponentSysEffectManager.Instant.DicPvPOpponentTotalSysFinal[opponent].GetFinalValue(type);
    }

    /// <summary>
    /// Does what the end of a frame does in the game. The effects go first, so that their totals
    /// are current when the characters follow.
    /// </summary>
    static void EndFrame()
    {
        Effects.LateUpdateData();
        Characters.LateUpdateData();
    }

    /// <summary>
    /// Gives a skill two steps, at levels 1 and 5; a zero in the level list marks an unused step.
    /// </summary>
    static PassiveSkillInfo Skill(int effect, float first, float second) =>
        new() { SysEffectIndex = effect, ActiveLevels = [1, 5, 0, 0, 0, 0, 0, 0, 0, 0], SysEffectValues = [first, second, 0, 0, 0, 0, 0, 0, 0, 0] };

    /// <summary>
    /// Rounded because products of factors such as 1.15 leave tiny errors that exact comparison
    /// would catch.
    /// </summary>
    static double Total(long serial, SysEffectType type, K75SysEffectFinalType kind = Story) => Math.Round(Effects.DicTotalSysFinal[kind][serial].GetFinalValue(type), 9);
    static double OfHero(SysEffectType type, K75SysEffectFinalType kind = Story) => Math.Round(Effects.HeroTotalSysFinal[kind].GetFinalValue(type), 9);

    /// <summary>Gives the player what items would.</summary>
    static void Put(K75SysEffectGroup group, params (SysEffectType Type, SysEffectTargetType Target, double Value)[] values)
    {
        foreach (var (type, target, value) in values) Effects.Sources[group].AddValue(type, target, value);
        // Marking a group other than the two filled by the tests is enough to have the totals
        // summed up again from the sources.
        Effects.SetDirtyFlags(K75SysEffectGroup.SecretFile);
        EndFrame();
    }
}
