using static Hourgate.Game.StageMonsterGrade;

namespace Hourgate.Game;

/// <summary>One side of the battle on the stage.</summary>
public sealed class MBattleK75CharGroupAttr(bool myChar)
{
    static readonly float[] ground = [-160, -145, -130, -115, -100], air = [10, 10, 25, 40];

    /// <summary>Something that lasts on everyone of this side, and on those who come later for the rest of its time.</summary>
    internal readonly List<K75Buff> godSkillBuffs = [];

    public bool myChar { get; } = myChar;
    public K75SpawnQueue SpawnQueue { get; } = new();
    internal SpawnLines Lines { get; } = new(ground, air);

    /// <summary>Everyone who has been in the battle. Who comes back is the same one again.</summary>
    public List<K75Character> PoolCharacters { get; } = [];

    /// <summary>Those on the field, those in front first.</summary>
    public List<K75Character> ActiveCharacters { get; } = [];

    /// <summary>Whether nobody is left, nor on his way.</summary>
    public bool IsDiedOut => ActiveCharacters.Count == 0 && SpawnQueue.Count == 0;

    public K75TimeStone? TimeStone { get; internal set; }
}

/// <summary>
/// Both sides of the battle on the stage: who comes when, who comes back, and who has won. Whoever loses his gate loses
/// the battle.
/// </summary>
public sealed partial class MBattleK75CharGroup(MBattleScene scene, K75EntityManager manager)
{
    const float SPAWN_POS_X = -200, ENEMY_SPAWN_POS_X = 820;

    /// <summary>In seconds of the road's battles. Who comes back keeps others from the gate, and equals would go on for ever.</summary>
    const float LongestBattle = 600;

    readonly List<K75Character> characters = [];
    K75BattleType battle;
    float lasted;
    bool? diedFirst; // in a duel, whether the player's side was the first to die out

    public MBattleK75CharGroupAttr MyGroupAttr { get; } = new(myChar: true);
    public MBattleK75CharGroupAttr EnemyGroupAttr { get; } = new(myChar: false);

    /// <summary>The first of the party, whom the picture follows. Who sneaks ahead doesn't count, unless all do.</summary>
    public K75Character? First => MyGroupAttr.ActiveCharacters.Find(static knight => !knight.isDie() && !knight.IsHideTarget) ?? MyGroupAttr.ActiveCharacters.Find(static knight => !knight.isDie());

    /// <summary>Where he stands.</summary>
    public float GetFarMyCharPositionX => First?.GetPosition().X ?? SPAWN_POS_X;

    /// <summary>Whether they fight on the enemy's half of the field.</summary>
    bool IsPartyAhead => GetFarMyCharPositionX * 2 > MyGroupAttr.TimeStone!.GetPosition().X + EnemyGroupAttr.TimeStone!.GetPosition().X;

    /// <summary>The speed of the fastest, as the tables have it.</summary>
    public double GetMyCharFastSpeed => MyGroupAttr.ActiveCharacters.Where(static knight => !knight.isDie())
        .Select(static knight => knight.CharAttr.charData.mainStat.totalMoveSpeed).DefaultIfEmpty(1).Max();

    public MBattleK75CharGroupAttr SideOf(K75Character fighter) => fighter.CharAttr.myChar ? MyGroupAttr : EnemyGroupAttr;
    public MBattleK75CharGroupAttr Against(K75Character fighter) => fighter.CharAttr.myChar ? EnemyGroupAttr : MyGroupAttr;

    /// <summary>Clears the field. The party waits, unseen, for the next battle.</summary>
    public void Clear()
    {
        manager.ReleaseAllBattleChange();
        ReleaseEnemies();
        foreach (var knight in MyGroupAttr.PoolCharacters) knight.MBattleIn();
        foreach (var side in (ReadOnlySpan<MBattleK75CharGroupAttr>)[MyGroupAttr, EnemyGroupAttr])
        {
            side.ActiveCharacters.Clear();
            side.SpawnQueue.Clear();
            side.TimeStone = null;
        }
    }

    /// <summary>Lines up both sides before their gates.</summary>
    public void Start()
    {
        (battle, lasted, diedFirst) = (Journey.MainBattleType, 0, null);
        MyGroupAttr.TimeStone = manager.CreateTimeStone(scene.uiTGMyTex!.Position, scene.MyTimeStoneGO!, myChar: true);
        EnemyGroupAttr.TimeStone = manager.CreateTimeStone(scene.uiTGEnemyTex!.Position, scene.EnemyTimeStoneGO!, myChar: false);
        LineUpParty();
        LineUpEnemies();
    }

    /// <summary>The battle is decided. Nobody comes any more, and all stand still.</summary>
    public void Stop()
    {
        foreach (var fighter in characters)
            if (!fighter.isDie()) fighter.MBattleOut();
        MyGroupAttr.SpawnQueue.Clear();
        EnemyGroupAttr.SpawnQueue.Clear();
    }

    public void UpdateFrame(float elapsed)
    {
        Advance(MyGroupAttr, elapsed);
        Advance(EnemyGroupAttr, elapsed);
        K75BattleLogic.SortHeight(characters);
        K75BattleLogic.SortForward(MyGroupAttr.ActiveCharacters);
        K75BattleLogic.SortBackward(EnemyGroupAttr.ActiveCharacters);
        for (var i = characters.Count - 1; i >= 0; i--)
            if (characters[i].FSM.IsGone) TakeAway(characters[i]);
        if (battle == K75BattleType.MainBattle && (lasted += elapsed) >= LongestBattle) BringDown(IsPartyAhead ? EnemyGroupAttr : MyGroupAttr);
    }

    /// <summary>Whether a gate has fallen, and whose. If both fall at once, the battle is lost.</summary>
    public bool isBattleFinish(out K75MBResult result)
    {
        var lost = MyGroupAttr.TimeStone?.isDie() == true;
        result = lost ? K75MBResult.Fail : K75MBResult.Win;
        return lost || EnemyGroupAttr.TimeStone?.isDie() == true;
    }

    public K75Character? FindMyK75Character(long serial)
    {
        foreach (var knight in MyGroupAttr.PoolCharacters)
            if (knight.CharAttr.charData.serialId == serial) return knight;
        return null;
    }

    /// <summary>The player asks for one of his god's skills; answers whether it will come.</summary>
    public bool OnUIGodSpecialSkillCkick(int skillIndex) => Hero?.OnUIGodSpecialSkillCkick(skillIndex) == true;

    /// <summary>Whether a skill that he has asked for is still to come.</summary>
    public bool IsGodSkillAsked(int skillIndex) => Hero?.IsAsked(skillIndex) == true;

    MBattleK75CharFSM? Hero => FindMyK75Character(Characters.heroCharData.serialId)?.FSM as MBattleK75CharFSM;

    /// <summary>Lets a whole side have something for a while.</summary>
    public void AddGodSkillBuff(in K75Buff buff, bool myTeam)
    {
        var side = myTeam ? MyGroupAttr : EnemyGroupAttr;
        // Elsewhere only those present have it: it would wait for them on the road.
        if (battle == K75BattleType.MainBattle) side.godSkillBuffs.Add(buff);
        foreach (var fighter in side.ActiveCharacters) Give(fighter, buff);
    }

    void Advance(MBattleK75CharGroupAttr side, float elapsed)
    {
        // They are of the road, and wait while another battle is fought.
        for (var i = battle == K75BattleType.MainBattle ? side.godSkillBuffs.Count - 1 : -1; i >= 0; i--)
        {
            var buff = side.godSkillBuffs[i];
            if (buff.LifeTime > elapsed) side.godSkillBuffs[i] = buff with { LifeTime = buff.LifeTime - elapsed };
            else side.godSkillBuffs.RemoveAt(i);
        }
        side.SpawnQueue.Advance(elapsed);
        while (side.SpawnQueue.TryNext(out var spawn)) CreateK75Character(side, spawn);
    }

    void CreateK75Character(MBattleK75CharGroupAttr side, in K75SpawnData spawn)
    {
        var (pam, data) = (manager.Pam, spawn.Data);
        K75Character? fighter = null;
        foreach (var known in side.PoolCharacters)
            if (known.CharAttr.charData == data) fighter = known;
        if (fighter == null)
        {
            fighter = manager.CreateCharacter(new MBattleK75CharFSM(this), data, spawn.Place, side.myChar, scene.objCharLayer!);
            (fighter.CharAttr.myChar, fighter.CharAttr.monsterGrade) = (side.myChar, spawn.Grade);
            characters.Add(fighter);
            side.PoolCharacters.Add(fighter);
        }
        fighter.ReSetResource();
        fighter.SetPosition(spawn.Place);
        fighter.Stance = fighter.isAirEntity() ? 0 : side.Lines.Farness(spawn.Place.Y) * (K75CharacterUtil.isMeleeAttack(data) ? 40 : 90);
        fighter.SetScale(spawn.Grade switch
        {
            MID_BOSS => pam.MBEnemyCharMidBossScale,
            BOSS => battle == K75BattleType.DungeonBattle && data.scale > 0 ? data.scale : pam.MBEnemyCharBossScale,
            _ => 1,
        });
        fighter.SetLeftToRight(side.myChar);
        fighter.Render(true);
        side.ActiveCharacters.Add(fighter);
        fighter.Spawn(data.mainStat.totalHp);
        K75UIActionManager.Instant.spawn_action.Call(this, fighter);

        if (battle == K75BattleType.MainBattle)
            foreach (var buff in side.godSkillBuffs) Give(fighter, buff);
        if (side.myChar) return;
        foreach (var buff in Models.mlMonster.StageBuffs)
            if (!buff.BossOnly || spawn.Grade == BOSS) Give(fighter, new(buff.Effect, float.MaxValue, buff.Value));
    }

    static void Give(K75Character fighter, in K75Buff buff)
    {
        if (K75BattleLogic.isDie(fighter)) return;
        if (buff.Effect.statusType == SysEffectStatusType.BENEFIT) K75BattleLogicDamage.ApplySkillBenefitBuff(fighter, buff);
        else K75BattleLogicDamage.ApplySkillDeBuff(fighter, buff);
    }

    /// <summary>The fallen leave the field. On the road they come back after a while.</summary>
    void TakeAway(K75Character fallen)
    {
        var side = SideOf(fallen);
        side.ActiveCharacters.Remove(fallen);
        fallen.FSM.ChangeState(K75EntityState.RespawnWait);
        fallen.RemoveChildAll();
        fallen.Render(false);
        switch (battle)
        {
            case K75BattleType.MainBattle:
                var wait = K75BattleLogic.GetRespawnWaitTime(manager, side.myChar);
                side.SpawnQueue.Add(At(side, fallen.CharAttr.charData, fallen.CharAttr.monsterGrade, wait));
                if (side.myChar && wait <= 0.1f) scene.ShowEntrance(fallen.CharAttr.charData);
                break;
            case K75BattleType.DungeonBattle:
                // Who is left alone on the field needn't hew at a gate that nobody holds.
                if (EnemyGroupAttr.IsDiedOut && MyGroupAttr.ActiveCharacters.Count <= 1) BringDown(EnemyGroupAttr);
                break;
            case K75BattleType.PvPBattle:
                SettleDuel();
                break;
        }
    }

    /// <summary>If nobody is left to reach a gate, whoever died out first has lost.</summary>
    void SettleDuel()
    {
        var (mine, theirs) = (MyGroupAttr.IsDiedOut, EnemyGroupAttr.IsDiedOut);
        if (mine || theirs) diedFirst ??= mine;
        if (mine && theirs) BringDown(diedFirst == true ? MyGroupAttr : EnemyGroupAttr);
    }

    static void BringDown(MBattleK75CharGroupAttr side)
    {
        while (side.TimeStone is { } gate && !gate.isDie()) gate.ActionDamage(null, null, BigDecimal.ZERO);
    }

    void ReleaseEnemies()
    {
        foreach (var enemy in EnemyGroupAttr.PoolCharacters)
        {
            characters.Remove(enemy);
            manager.ReleaseEntity(enemy);
        }
        EnemyGroupAttr.PoolCharacters.Clear();
    }
}
