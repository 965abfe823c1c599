using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Those who fight on one side of an arena.</summary>
public abstract class ArenaSide(ArenaScene scene)
{
    /// <summary>Those on the field, also the fallen until they have faded.</summary>
    public List<K75Character> ActiveCharacters { get; } = [];

    /// <summary>What they had together as the fight began, or have until then.</summary>
    public BigDecimal SumTotalHP { get; private set; }

    /// <summary>What they have left.</summary>
    public BigDecimal SumCurrHP
    {
        get
        {
            var sum = BigDecimal.ZERO;
            foreach (var fighter in ActiveCharacters)
                if (!fighter.isDie()) sum += fighter.CharAttr.currHp > fighter.CharAttr.totalHp ? fighter.CharAttr.totalHp : fighter.CharAttr.currHp;
            return sum;
        }
    }

    /// <summary>Whether nobody is left who stands, nor on his way.</summary>
    internal virtual bool IsDiedOut
    {
        get
        {
            foreach (var fighter in ActiveCharacters)
                if (!fighter.isDie()) return false;
            return true;
        }
    }

    /// <summary>Whom blows can strike that ask nobody where he stands.</summary>
    internal virtual List<K75Character> InReach => ActiveCharacters;

    protected ArenaScene Scene => scene;
    protected static K75EntityManager Entities => K75EntityManager.Instant;

    /// <summary>The battle goes on to another state; the scene is still in the last one.</summary>
    internal virtual void OnState(ArenaState next)
    {
        if (next is not (ArenaState.None or ArenaState.BattleFinish)) SumTotalHP = SumCurrHP; // whoever gives up early sees it, too
        if (next != ArenaState.BattleFinish) return;
        foreach (var fighter in ActiveCharacters)
            if (!fighter.isDie()) fighter.MBattleOut();
    }

    internal virtual void UpdateFrame(float elapsed)
    {
        for (var i = ActiveCharacters.Count - 1; i >= 0; i--)
            if (ActiveCharacters[i].FSM.IsGone) Leave(ActiveCharacters[i]);
    }

    internal virtual void Clear()
    {
        foreach (var fighter in ActiveCharacters) scene.Release(fighter);
        ActiveCharacters.Clear();
    }

    protected K75Character Add(K75CharacterFSM fsm, K75CharacterData data, Vec3 place, bool isMine, StageMonsterGrade grade = StageMonsterGrade.UNIT, float scale = 1)
    {
        var fighter = scene.Create(fsm, data, place, isMine, scale);
        (fighter.CharAttr.myChar, fighter.CharAttr.monsterGrade) = (isMine, grade);
        ActiveCharacters.Add(fighter);
        fighter.Spawn(data.mainStat.totalHp);
        return fighter;
    }

    /// <summary>The last of somebody has faded, or his time is up.</summary>
    protected virtual void Leave(K75Character fighter)
    {
        ActiveCharacters.Remove(fighter);
        scene.Release(fighter);
    }
}
