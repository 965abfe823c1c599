using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>One of the god's skills. On the road the hero casts it, in the tower and in raids the god himself while he is there.</summary>
public sealed class GodSkillButton : Component
{
    // Bound by name from the layout.
    public UIButton? Button;
    public UICooltimeButtonController? Cover;
    public UISprite? Icon;
    public UILabel? Seconds, Opens;
    public Node? Ready, Lock, Asked;
    public UIEffectPlayer? Burst;

    bool wasReady;

    /// <summary>Where the god fights; none for the road. The screen of a tower or raid sets it.</summary>
    public ArenaScene? Arena { get; set; }

    int Index => Node.SiblingIndex;
    K75CharacterData? God => Arena != null ? Arena.GodData : Characters.GodCharData;
    GodSkills Skills => Arena != null ? Arena.GodSkills : Journey.GodSkills;
    bool IsHere => Arena == null || Arena.Party.God != null;
    bool IsAsked => Arena != null ? Arena.IsGodSkillAsked(Index) : MBattleScene.Instant?.Group.IsGodSkillAsked(Index) == true;

    protected override void OnEnabled() => Show();
    protected override void OnFrame() => Show();

    void Show()
    {
        var (skill, isLocked, rest) = (God?.tableSpecialSkill[Index], GodSkills.isLockGodSpecialSkill(God, Index), Skills.GetGodSpecialSkillFillAmount(Index));
        var isReady = !isLocked && rest == 0 && IsHere;
        Icon.SetSprite(skill?.AIconName);
        // A battle's time stands still in a pause. What is locked takes taps, to tell when it opens, and has a cover of its own.
        Cover.OrNone()?.SetLeft(isLocked ? 0 : IsHere ? rest : 1);
        Seconds.Show(!isLocked && rest > 0 && IsHere);
        Seconds.SetNumber(MathF.Ceiling(Skills.GetRestSeconds(Index)));
        Lock.Show(isLocked);
        Opens.SetNumber(skill?.AEffectActiveLevel ?? 1, "'Lv.'0");
        Ready.Show(isReady);
        Asked.Show(isReady && IsAsked);
        if (isReady && !wasReady) Burst?.PlayEffect();
        wasReady = isReady;
    }

    void OnClick()
    {
        if (GodSkills.isLockGodSpecialSkill(God, Index))
        {
            var place = Arena != null ? PopupManager.ToastMsgLocationType.DGOD : PopupManager.ToastMsgLocationType.IN_GAME;
            if (God?.tableSpecialSkill[Index] is { } skill) Popups.AddToastMsg(null, K75Text.Get("221001", skill.AEffectActiveLevel), place);
        }
        else if (Ask()) Burst?.PlayEffect();
    }

    bool Ask() => Arena != null ? Arena.OnUIGodSpecialSkillCkick(Index) : MBattleScene.Instant?.Group.OnUIGodSpecialSkillCkick(Index) == true;
}
