namespace Hourgate.Game;

// What the player asks of a god, or of the hero who casts in his place.
public abstract partial class K75CharacterFSM
{
    readonly List<int> userInputSpecialSkills = [];

    /// <summary>The player wants a skill of the god. It comes as soon as there is somebody to use it on.</summary>
    public bool OnUIGodSpecialSkillCkick(int skillIndex)
    {
        if (IsAsked(skillIndex)) return true;
        if (!IsReady(skillIndex)) return false;
        userInputSpecialSkills.Add(skillIndex);
        return true;
    }

    public bool IsAsked(int skillIndex) => userInputSpecialSkills.Contains(skillIndex);

    /// <summary>Casts what he has been asked for first, if he can; answers whether he has been asked for anything.</summary>
    protected bool CheckGodSpecialSkill()
    {
        if (userInputSpecialSkills is not [var index, ..]) return false;
        if (!IsReady(index) || Cast(index, isAsked: true)) userInputSpecialSkills.RemoveAt(0);
        return true;
    }

    protected bool Cast(int skillIndex, bool isAsked)
    {
        if (TargetOfGodSkill(skillIndex, isAsked) is not { } target) return false;
        PlayGroupSpecialSkill(K75SkillType.Special1 + skillIndex, target, isAsked);
        return true;
    }

    protected virtual K75Entity? TargetOfGodSkill(int skillIndex, bool isAsked) => SearchSkillRuleTargetEntity(K75SkillType.Special1 + skillIndex, isAsked);

    protected bool IsReady(int skillIndex) => !K75BattleLogic.IsSilenced(Entity) && Manager.Field!.GetValidGodSpecialSkill().Contains(skillIndex);
}
