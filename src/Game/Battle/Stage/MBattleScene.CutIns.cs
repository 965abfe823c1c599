using Hourgate.Engine;
using static Hourgate.Game.SkillEventManager.EventType;

namespace Hourgate.Game;

// What is great enough to cut into the battle.
public sealed partial class MBattleScene
{
    public SkillEventManager? CutIns;

    internal void ShowBoss(int cutIn) => CutIns.OrNone()?.OnEvent(Boss, cutIn);
    internal void ShowEntrance(K75CharacterData knight) => CutIns.OrNone()?.OnEvent(Spawn, knight.tableIndex);

    void IBattlefield.OnSkill(K75Character by)
    {
        if (!by.CharAttr.myChar) return;
        var (row, isSeen) = (by.CharAttr.charData.table, CutIns.OrNone()?.OnEvent(Skill, by.CharAttr.charData.tableIndex) == true);
        // Whoever is great enough for a cut-in fills the gauge faster.
        if (row != null && Journey.MainBattleType == K75BattleType.MainBattle) Journey.SetExSkillPointAdd(row.ExSkillPoint + (isSeen ? row.ExSkillNoticeAddPoint : 0));
    }

    void IBattlefield.OnGodSkill(int index, bool isAsked)
    {
        Journey.UseGodSpecialSkill(index);
        // What the hero casts by himself would cover the field, and keep knights from theirs, several times a minute.
        if (isAsked && Characters.heroCharData.tableSpecialSkill[index] is { } skill) CutIns.OrNone()?.OnEvent(SpecialSkill, skill.Index);
    }

    void IBattlefield.OnExSkill(BS_BASE_SPECIAL_SKILL skill) => CutIns.OrNone()?.OnEvent(ExSpecialSkill, skill.Index);
}
