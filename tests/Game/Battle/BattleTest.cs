using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Tests.Game;

/// <summary>An open field on which a test puts whom it wants. Nobody there acts by himself, and chance draws what the test says.</summary>
public abstract class BattleTest : GameTest, IBattlefield
{
    protected const float Step = 0.02f;

    protected readonly List<K75Character> mine = [], theirs = [];
    protected readonly FixedChance chance = new();

    protected BattleTest()
    {
        (Battle.Field, Battle.Chance) = (this, chance);
        WeaponLayer = new("Weapons", host.SceneRoot);
    }

    protected static K75EntityManager Battle => K75EntityManager.Instant;

    public Node WeaponLayer { get; }
    public Vec3 GetBattleCenterPos() => Vec3.Zero;
    public bool isPtInCameraArea(K75Entity entity) => false; // silence
    public List<K75Character> GetMyTeam(K75Character of) => of.CharAttr.myChar ? mine : theirs;
    public List<K75Character> GetEnemies(K75Character of) => of.CharAttr.myChar ? theirs : mine;

    /// <summary>A plain fighter with 1000 of health who strikes for 100 and has no luck of any kind, unless the test changes him.</summary>
    protected K75Character Put(bool isMine, float x = 0, Action<K75CharacterData>? change = null, K75CharacterFSM? fsm = null)
    {
        var data = new K75CharacterData { serialId = 100 + mine.Count + theirs.Count };
        data.table = new()
        {
            Type = CharacterType.UNIT, Area = CharacterArea.HUMAN, PositionType = CharacterPositionType.EARTH, AttackType = CharacterAttackType.PHYSICAL,
            AttackRangeType = CharacterAttackRangeType.NEAR, AttackDistance = 50, ImageName = "knight-01", CharImagePath = Folder("figures/"), EffectImagePath = Folder("effects/"),
        };
        data.characterType = CharacterType.UNIT;
        data.tableSkill = new() { NSysEffectIndex = Effect(SysEffectType.DIRECT_DAMAGE), NRangeType = CharSkillRangeType.SINGLE_TARGET, NEffectValuePercent = 100, NAttackCount = 1 };
        (data.mainStat.totalDamage, data.mainStat.totalHp, data.mainStat.totalAttackSpeed, data.mainStat.totalMoveSpeed) = (new(100), new(1000), 1, 1);
        change?.Invoke(data);
        var fighter = Battle.CreateCharacter(fsm ?? new Puppet(), data, new(x, 0), isMine, host.SceneRoot);
        fighter.CharAttr.myChar = isMine;
        fighter.Spawn(data.mainStat.totalHp);
        (isMine ? mine : theirs).Add(fighter);
        return fighter;
    }

    /// <summary>Lets battle time pass, frame by frame.</summary>
    protected void Tick(float seconds = Step)
    {
        for (var frames = (int)MathF.Round(seconds / Step); frames > 0; frames--)
        {
            host.Step();
            Battle.UpdateFrame(Step, GameSpeedType.X1, 1);
        }
    }

    /// <summary>An effect of a type, as skills name it.</summary>
    protected static int Effect(SysEffectType type, SysEffectTargetType whom = SysEffectTargetType.ALL) => EffectRow(type, whom).Index;

    protected static BS_BASE_SYS_EFFECT EffectRow(SysEffectType type, SysEffectTargetType whom = SysEffectTargetType.ALL) =>
        CSysEffect_Manager.Instance.GetInfoList().First(effect => effect.SysType == type && (effect.Target == whom || effect.statusType == SysEffectStatusType.HARM));

    static int Folder(string path) => CImagePath_Manager.Instance.GetInfoList().First(row => row.Path == path).Index;

    /// <summary>Does only what befalls him.</summary>
    protected class Puppet : K75CharacterFSM
    {
        public void Aim(K75Entity? at) => Enemy = at;
    }
}

/// <summary>Draws the same number again and again: by default one that no small chance comes up to.</summary>
public sealed class FixedChance : Random
{
    /// <summary>Of a hundred.</summary>
    public int Draw { get; set; } = 99;

    public override int Next(int maxValue) => Math.Min(Draw, maxValue - 1);
    public override int Next(int minValue, int maxValue) => Math.Clamp(Draw, minValue, maxValue - 1);
    public override float NextSingle() => Draw / 100f;
    public override double NextDouble() => Draw / 100.0;
}
