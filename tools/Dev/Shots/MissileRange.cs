/*
 * Builds one firing lane for each distinct projectile name found in the normal and active skills
 * of the character table. Open puts a scaled-down node in the scene; OnCreated registers the
 * component as the battle's field, fills the lanes and fires one skill in each. From then on
 * OnFrame drives the battle, which can ask the component for teams and enemies through
 * IBattlefield.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>For each missile of the tables a lane, in which somebody who has it shoots at three who hold still.</summary>
sealed class MissileRange : Component, IBattlefield
{
    /// <summary>
    /// Lane is measured before Size shrinks the node, so two lanes lie 200 × 0.46 = 92 units apart
    /// in the scene root.
    /// </summary>
    const float Lane = 200, Size = 0.46f;

    readonly Dictionary<K75Character, List<K75Character>> targets = [];

    static K75EntityManager Battle => K75EntityManager.Instant;

    Node IBattlefield.WeaponLayer => Node;
    Vec3 IBattlefield.GetBattleCenterPos() => Vec3.Zero;
    bool IBattlefield.isPtInCameraArea(K75Entity entity) => false;
    List<K75Character> IBattlefield.GetMyTeam(K75Character of) => [of];
    /// <summary>
    /// Only shooters are keys in targets; those who are shot at get an empty list.
    /// </summary>
    List<K75Character> IBattlefield.GetEnemies(K75Character of) => targets.GetValueOrDefault(of, []);

    public static void Open(Host host)
    {
        host.SceneRoot.Put("white", 0, 0, 720, 1440).Colour = Colour.FromRgb(0xeedcae);
        new Node("Range", host.SceneRoot) { Scale = new(Size, Size) }.Add<Ground>().Node.Add<MissileRange>();
    }

    protected override void OnCreated()
    {
        if (!Models.loadComplete) Models.Initialize();
        Battle.Field = this;
        var missiles = new Dictionary<string, (K75CharacterData Data, K75SkillType Skill)>();
        // TryAdd keeps the first fighter and skill found for a name, so a shared missile gets one
        // lane; an empty name gets none.
        foreach (var fighter in K75TableUtil.Instant.dicAllCharacters.Values)
            foreach (var skill in (K75SkillType[])[K75SkillType.Normal, K75SkillType.Active])
                if (K75CharacterUtil.GetSkill(fighter, skill).ProjectileName(true) is not "" and var name) missiles.TryAdd(name, (fighter, skill));
        var lanes = missiles.OrderBy(missile => K75CharacterUtil.GetSkill(missile.Value.Data, missile.Value.Skill).ProjectileType).ThenBy(missile => missile.Key).ToList();
        for (var i = 0; i < lanes.Count; i++)
        {
            // The lanes are centred on y = -80: with five, the first lies at 2 × 200 - 80 = 320
            // and the last at -480. The three targets stand at x = 40, 170 and 300.
            var (y, (data, _)) = (((lanes.Count - 1) / 2f - i) * Lane - 80, lanes[i].Value);
            targets.Add(Put(data, new(-260, y), isMine: true), [.. Enumerable.Range(0, 3).Select(place => Put(SampleParty.Knight(1), new(40 + place * 130, y), isMine: false))]);
        }
        // Until all have come.
        for (var i = 0; i < 50; i++) OnFrame();
        // Zip pairs by position, so targets must list its shooters in the order in which the lanes
        // were added. Aim comes before UseSkill, so that the shooter already has the middle target
        // as its enemy.
        foreach (var ((shooter, struck), (_, (_, skill))) in targets.Zip(lanes))
        {
            ((Dummy)shooter.FSM).Aim(struck[1]);
            shooter.UseSkill(skill, K75MonoSpine.EventType.Attack);
        }
    }

    protected override void OnFrame() => Battle.UpdateFrame(Host.Clock.Delta, GameSpeedType.X1, 1);

    K75Character Put(K75CharacterData data, Vec3 place, bool isMine)
    {
        // The cast of shooter.FSM in OnCreated relies on the Dummy given here.
        var fighter = Battle.CreateCharacter(new Dummy(), data, place, isMine, Node);
        fighter.CharAttr.myChar = isMine;
        fighter.Spawn(new(1000));
        return fighter;
    }

    sealed class Dummy : K75CharacterFSM
    {
        public void Aim(K75Entity at) => Enemy = at;
    }
}
