using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>One of the god's skills, which the hero casts.</summary>
public sealed class GodSkillButton : Component
{
    // Bound by name from the layout.
    public UIButton? Button;
    public UISprite? Icon, Rest;
    public UILabel? Seconds, Opens;
    public Node? Ready, Lock, Asked;
    public UIEffectPlayer? Burst;

    bool wasReady;

    int Index => Node.SiblingIndex;
    static K75CharacterData? God => K75ModelManager.Instant.mlCharacter.GodCharData;
    static GodSkills Skills => K75ModelManager.Instant.mlGame.GodSkills;

    protected override void OnEnabled() => Show();
    protected override void OnFrame() => Show();

    void Show()
    {
        var (skill, isLocked, rest) = (God?.tableSpecialSkill[Index], GodSkills.isLockGodSpecialSkill(God, Index), Skills.GetGodSpecialSkillFillAmount(Index));
        var isReady = !isLocked && rest == 0;
        Icon.SetSprite(skill?.AIconName);
        if (Rest != null) Rest.FillAmount = isLocked ? 1 : rest;
        Seconds.Show(!isLocked && !isReady);
        Seconds.SetNumber(MathF.Ceiling(Skills.GetRestSeconds(Index)));
        Lock.Show(isLocked);
        Opens.SetNumber(skill?.AEffectActiveLevel ?? 1, "'Lv.'0");
        Ready.Show(isReady);
        Asked.Show(isReady && MBattleScene.Instant?.Group.IsGodSkillAsked(Index) == true);
        // While it rests a tap does nothing, and so it doesn't look as if it did.
        Button.SetEnabled(isLocked || isReady);
        if (isReady && !wasReady) Burst?.PlayEffect();
        wasReady = isReady;
    }

    void OnClick()
    {
        if (GodSkills.isLockGodSpecialSkill(God, Index))
        {
            if (God?.tableSpecialSkill[Index] is { } skill) PopupManager.Instant.AddToastMsg(null, K75Text.Get("221001", skill.AEffectActiveLevel), PopupManager.ToastMsgLocationType.IN_GAME);
        }
        else if (MBattleScene.Instant?.Group.OnUIGodSpecialSkillCkick(Index) == true) Burst?.PlayEffect();
    }
}
