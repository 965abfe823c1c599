using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The boss of a raid. He stays where he is, and thinks for a while after each blow: whether he is angry enough for his worst,
/// then which of his special skills has rested, then whether it is time for the other one.
/// </summary>
sealed class RaidK75BossFSM(RaidScene scene, UltimateGauge anger) : ArenaFSM(scene)
{
    const float ThinkSeconds = 2, LeastSkillSeconds = 3, MostSkillSeconds = 5;

    readonly float[] rests = new float[2]; // of his special skills

    float sinceSkill, skillInterval;

    public UltimateGauge Anger => anger;

    /// <summary>Also while the battle pauses, which would be a way to calm him.</summary>
    internal void Wait(float seconds)
    {
        if (State is not (K75EntityState.None or K75EntityState.Die or K75EntityState.Delete)) anger.Update(seconds);
    }

    public override void UpdateFrame(float elapsed, float speed)
    {
        foreach (ref var rest in rests.AsSpan()) rest -= elapsed;
        if (State == K75EntityState.AttackWait) sinceSkill += elapsed;
        base.UpdateFrame(elapsed, speed);
    }

    protected override void Begin(K75EntityState next)
    {
        // He is too large to reel.
        if (next is K75EntityState.Stun or K75EntityState.Freezing) return;
        base.Begin(next);
        switch (next)
        {
            case K75EntityState.Spawn:
                for (var i = 0; i < rests.Length; i++) rests[i] = CoolTime(i);
                break;
            case K75EntityState.AttackWait:
                stateTimer.StartTimer(ThinkSeconds);
                skillInterval = LeastSkillSeconds + (MostSkillSeconds - LeastSkillSeconds) * Manager.Chance.NextSingle();
                break;
            case K75EntityState.Attack:
                anger.AddCharge(K75SkillType.Normal);
                break;
            case K75EntityState.Skill:
                anger.AddCharge(UseSkillType);
                break;
        }
    }

    protected override void UpdateIdle() => ChangeState(K75EntityState.AttackWait);

    protected override void UpdateAttackWait()
    {
        if (anger.isFull)
        {
            Enemy = SearchSkillRuleTargetEntity(K75SkillType.Special3, true) ?? Enemy;
            Use(K75SkillType.Special3);
            if (Entity.CharAttr.charData.tableSpecialSkill[2] is { } skill) Scene.CutIns.OrNone()?.OnEvent(SkillEventManager.EventType.BossSkill, skill.Index);
            return;
        }
        for (var i = 0; i < rests.Length; i++)
        {
            // What is right for the first is right for the second.
            if (rests[i] > 0 || !Finds(K75SkillType.Special1)) continue;
            rests[i] = CoolTime(i);
            Use(K75SkillType.Special1 + i);
            return;
        }
        if (sinceSkill >= skillInterval && Finds(K75SkillType.Active)) Use(K75SkillType.Active);
        else if (Finds(K75SkillType.Normal))
        {
            UseSkillType = K75SkillType.Normal;
            ChangeState(K75EntityState.Attack);
        }
    }

    float CoolTime(int skill) => Entity.CharAttr.charData.tableSpecialSkill[skill]?.ASysCoolTime ?? float.MaxValue;

    bool Finds(K75SkillType skill)
    {
        if (SearchSkillRuleTargetEntity(skill, false) is not { } enemy) return false;
        Enemy = enemy;
        return true;
    }

    void Use(K75SkillType skill)
    {
        (UseSkillType, sinceSkill) = (skill, 0);
        ChangeState(K75EntityState.Skill);
    }
}
