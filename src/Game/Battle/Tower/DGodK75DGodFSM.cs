using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The destruction god above the tower. Nobody can strike it. It casts when the monsters of its floor have lost so much of
/// their health, always at whoever has come farthest.
/// </summary>
sealed class DGodK75DGodFSM(ArenaScene scene, K75DGodFloor floor) : K75CharacterFSM
{
    const float FromRightEdge = 590, Height = -150, Size = 1.4f;

    float rest;

    internal static DGodK75DGodFSM? Appear(ArenaScene scene)
    {
        if (Tower.CurrFloor is not { tableRoom: { } room, tableFloor: { } row } floor
            || Tower.AllocateLevelMonster(room.DgodCharTableIndex, StageMonsterGrade.BOSS, dgodIllust: true) is not { } data) return null;
        for (var i = 0; i < data.tableSpecialSkill.Length; i++) data.tableSpecialSkill[i] = CSpecialSkill_Manager.Instance.GetInfo(row.DGodSkillIndexList.ElementAtOrDefault(i));
        var god = new DGodK75DGodFSM(scene, floor);
        // Behind everybody, and so not among them.
        var figure = K75EntityManager.Instant.CreateCharacter(god, data, new(scene.ViewX + FromRightEdge, Height), leftToRight: false, scene.objCharLayer!, Size);
        (figure.CharAttr.monsterGrade, figure.SortingOrder) = (StageMonsterGrade.BOSS, GameRenderLayer.K75CharLOrder - 1);
        figure.Spawn(data.mainStat.totalHp);
        return god;
    }

    /// <param name="left">The part of their health that the monsters have left.</param>
    internal void LookOn(float elapsed, BigDecimal left)
    {
        Entity.SetPosition(new(scene.ViewX + FromRightEdge, Height));
        rest -= elapsed;
        if (rest > 0 || floor.dgodSkillHP is not [var threshold, ..] || threshold < (int)(left.ToDouble() * 100)) return;
        var skill = floor.dgodSkillIndex[0];
        floor.dgodSkillHP.RemoveAt(0);
        floor.dgodSkillIndex.RemoveAt(0);
        Cast(skill);
    }

    void Cast(int index)
    {
        var place = Array.FindIndex(Entity.CharAttr.charData.tableSpecialSkill, skill => skill?.Index == index);
        if (place < 0 || Farthest() is not { } enemy) return;
        rest = Entity.CharAttr.charData.tableSpecialSkill[place]!.ASysCoolTime;
        (Enemy, UseSkillType) = (enemy, K75SkillType.Special1 + place);
        ChangeState(K75EntityState.Skill);
        scene.CutIns.OrNone()?.OnEvent(SkillEventManager.EventType.BossSkill, index);
    }

    K75Character? Farthest()
    {
        K75Character? farthest = null;
        foreach (var knight in scene.Party.ActiveCharacters)
            if (!knight.isDie() && !(knight.GetPosition().X < farthest?.GetPosition().X)) farthest = knight;
        return farthest;
    }
}
