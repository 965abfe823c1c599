using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The picture of a skill, or of a step of one. It stands on the layout piece "skill".</summary>
public sealed class SkillIconView : UIViewBase
{
    // Bound by name from the layout piece.
    public UISprite? Icon, Target;
    public Node? Lock, Chosen;
    public UILabel? Grade, Level; // the level that opens it, where the layout has room for it

    /// <param name="grade">How far the skill has come; 0 for those that have no steps.</param>
    public void SetData(string? icon, int grade, bool isLock, SysEffectTargetType target = SysEffectTargetType.NONE)
    {
        Icon.SetSprite(icon);
        SetGrade(K75CommonUtil.GetRomanNumber(grade));
        Lock.Show(isLock);
        var mark = K75CharacterUtil.GetSysTargetIconTarget(target);
        Target.SetSprite(mark);
        Target.Show(mark != "");
    }

    /// <summary>Writes on its plate.</summary>
    public void SetGrade(string text)
    {
        Grade.SetText(text);
        if (Grade != null) Grade.Node.Parent.Show(text != "");
    }
}
