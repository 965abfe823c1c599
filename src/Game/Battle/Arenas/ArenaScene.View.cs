using Hourgate.Engine;

namespace Hourgate.Game;

// What the player sees of an arena, and what the rules of battles ask of it.
public abstract partial class ArenaScene
{
    const float MiddleY = -130;

    protected const float HalfView = 720;

    /// <summary>Where those can stand who walk.</summary>
    static readonly Box ground = new(-600, -235, 2400, -20);

    static readonly (float Left, float Right) air = (-670, 3000);

    public SkillEventManager? CutIns;

    readonly List<K75Character> characters = []; // of both sides, to be drawn one over the other

    /// <summary>The place in the middle of the picture.</summary>
    internal float ViewX { get; private set; }

    Node IBattlefield.WeaponLayer => objWeaponLayer!;
    Vec3 IBattlefield.GetBattleCenterPos() => new(ViewX, MiddleY);
    bool IBattlefield.isPtInCameraArea(K75Entity entity) => Math.Abs(entity.GetPosition().X - ViewX) <= HalfView;
    List<K75Character> IBattlefield.GetMyTeam(K75Character of) => SideOf(of).ActiveCharacters;
    List<K75Character> IBattlefield.GetEnemies(K75Character of) => Against(of).InReach;

    void IBattlefield.OnSkill(K75Character by)
    {
        if (by.CharAttr.myChar) CutIns.OrNone()?.OnEvent(SkillEventManager.EventType.Skill, by.CharAttr.charData.tableIndex);
    }

    void IBattlefield.OnGodSkill(int index, bool isAsked)
    {
        UseGodSpecialSkill(index);
        if (GodData?.tableSpecialSkill[index] is { } skill) CutIns.OrNone()?.OnEvent(SkillEventManager.EventType.SpecialSkill, skill.Index);
    }

    IReadOnlyList<int> IBattlefield.GetValidGodSpecialSkill() => GodSkills.GetValidGodSpecialSkill(GodData);

    /// <summary>Where the picture goes next, as it follows the party.</summary>
    protected abstract float NextView(float elapsed);

    /// <summary>Keeps somebody on the field.</summary>
    internal static Vec3 Hold(Vec3 place, bool flies) => flies
        ? place.WithX(Math.Clamp(place.X, air.Left, air.Right))
        : new(Math.Clamp(place.X, ground.Left, ground.Right), Math.Clamp(place.Y, ground.Bottom, ground.Top), place.Z);

    internal K75Character Create(K75CharacterFSM fsm, K75CharacterData data, Vec3 place, bool leftToRight, float scale = 1)
    {
        var fighter = Entities.CreateCharacter(fsm, data, place, leftToRight, objCharLayer!, scale);
        characters.Add(fighter);
        return fighter;
    }

    internal void Release(K75Character fighter)
    {
        characters.Remove(fighter);
        Entities.ReleaseEntity(fighter);
    }

    void ShowFrom(float x)
    {
        ViewX = x;
        objRoot!.Position = new(-x, objRoot.Position.Y);
    }
}
