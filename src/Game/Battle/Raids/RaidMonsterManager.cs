using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The boss of a raid, and those whom he calls.</summary>
public sealed class RaidMonsterManager(RaidScene scene) : ArenaSide(scene)
{
    const float BossScale = 1.2f, ImmunitySeconds = 10_000;

    static readonly Vec3 bossPlace = new(1000, -200), obstaclePlace = new(750, -200), petPlace = new(650, -200);

    RaidK75BossFSM? boss;

    /// <summary>None before he comes and after he has fallen.</summary>
    public K75Character? Boss => boss is { IsGone: false } ? boss.Entity : null;

    /// <summary>How angry he is: at more than 1 he strikes everybody.</summary>
    public float Anger => boss?.Anger.Fullness ?? 0;

    internal override void OnState(ArenaState next)
    {
        base.OnState(next);
        if (next == ArenaState.SpawnWait) CreateBoss();
        // What he hardly feels.
        if (next == ArenaState.Battle && Boss is { } who && CSysEffect_Manager.Instance.GetInfo((int)Raids.CurrentRaid.ImmuneType) is { } immunity)
            K75BattleLogicDamage.ApplySkillBenefitBuff(who, new(immunity, ImmunitySeconds, Raids.CurrentRaid.ImmunePercent));
    }

    internal override void Clear()
    {
        base.Clear();
        boss = null;
    }

    /// <summary>Time passes by the clock, whatever the battle does.</summary>
    internal void Wait(float seconds) => boss?.Wait(seconds);

    /// <summary>The player has failed to make his party stronger, which pleases nobody.</summary>
    public void UIRaidBuffUpgradeFail() => boss?.Anger.AddChargeBuffUpgradeFail();

    internal void FallDown()
    {
        foreach (var monster in ActiveCharacters) monster.ActionDamageOfTime(monster.CharAttr.currHp);
    }

    /// <summary>The boss calls for help, or puts something in the party's way.</summary>
    internal void CreateSummonPet(int character)
    {
        for (var i = Math.Max(1, Raids.CurrentRaid.LevelTable?.SummonUnitBasicCount ?? 1); i > 0; i--)
        {
            if (Raids.AllocateLevelMonster(character) is not { } data) return;
            var isObstacle = data.table?.Type == CharacterType.RAID_SUMMON_OBSTACLE;
            var place = isObstacle ? obstaclePlace : petPlace + new Vec3(20 * Entities.Chance.NextSingle() - 10, 100 * Entities.Chance.NextSingle() - 20);
            var pet = Add(new RaidMonsterFSM(scene, place, isObstacle), data, place, isMine: false);
            K75UIActionManager.Instant.spawn_action.Call(this, pet);
            if (!isObstacle) continue;
            foreach (var knight in scene.Party.ActiveCharacters) (knight.FSM as ArenaFSM)?.TurnOn(pet);
        }
    }

    void CreateBoss()
    {
        var raid = Raids.CurrentRaid;
        if (raid.LevelTable is not { } level || Raids.AllocateLevelMonster(level.BossIndex) is not { } data)
        {
            Host.Current.Log.Error($"{raid.RarityType} raid: no table knows its boss");
            return;
        }
        boss = new(scene, new(level));
        var who = Add(boss, data, bossPlace, isMine: false, StageMonsterGrade.BOSS, BossScale);
        // Others have been here before.
        who.CharAttr.currHp = raid.CurrentHP;
        K75UIActionManager.Instant.spawn_action.Call(this, who);
    }
}
