namespace Hourgate.Game;

/// <summary>The party in the tower. All come at once, nobody comes back, and the god stays for a while only.</summary>
public sealed class DGodK75CharManager(DGodScene scene) : ArenaParty(scene, new(between: 31, isMixed: false))
{
    /// <summary>The middle between the first and the last of them.</summary>
    public float CentreX
    {
        get
        {
            if (ActiveCharacters.Count == 0) return Scene.ViewX;
            var (left, right) = (float.MaxValue, float.MinValue);
            foreach (var fighter in ActiveCharacters) (left, right) = (Math.Min(left, fighter.GetPosition().X), Math.Max(right, fighter.GetPosition().X));
            return (left + right) / 2;
        }
    }

    public bool IsAirOnly => ActiveCharacters.TrueForAll(static fighter => fighter.isAirEntity());

    /// <summary>Whether none of them gets at anybody who flies.</summary>
    public bool IsMeleeOnly => ActiveCharacters.TrueForAll(static fighter => !fighter.isAirEntity()
        && (K75CharacterUtil.isMeleeAttack(fighter.CharAttr.charData) || !fighter.GetSkill(K75SkillType.Normal).IsFlightAttackPossible));

    internal override void OnState(ArenaState next)
    {
        base.OnState(next);
        if (next == ArenaState.MyCharSpawn) LineUp(between: 0);
    }

    internal override void UpdateFrame(float elapsed)
    {
        base.UpdateFrame(elapsed);
        if (God is not { } god || Scene.SceneState != ArenaState.Battle) return;
        Tower.GodRemainTransTime -= elapsed;
        // Gods don't lie about: whoever has fallen here is gone, and his buttons with him.
        if (Tower.GodRemainTransTime <= 0 || god.isDie()) Leave(god);
    }

    /// <summary>Behind the line by as much as he can reach.</summary>
    protected override float StartOf(K75Character fighter) => scene.Monsters.PartyStart - fighter.GetBodySize().X / 2 - fighter.AttackDistance;
}
