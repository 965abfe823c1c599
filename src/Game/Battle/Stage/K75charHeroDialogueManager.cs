using Hourgate.Engine;

namespace Hourgate.Game;

public enum HeroDialogueActionType { NONE, DIALOGUE_STANDARD, DIALOGUE_AVOID }

/// <summary>A line in a bubble over the hero, until the next battle at the latest.</summary>
public sealed class K75charHeroDialogueManager : Listener
{
    /// <summary>Further to the right of the screen the bubble stands on his other side.</summary>
    const float Edge = 60;

    // Bound by name from the layout. The bubble's tail points at its node.
    public Node? Bubble;
    public UISprite? Words;
    public UILabel? Label;

    HeroDialogueActionType state;
    bool isSaid; // in an earlier battle

    /// <summary>
    /// Lets him say something, or be silent. Small talk doesn't cut off what he says as he dodges. For another line of the
    /// same kind he must have been silent, even if the last one has gone with its battle.
    /// </summary>
    public void SetState(HeroDialogueActionType next)
    {
        if (next == state || next == HeroDialogueActionType.DIALOGUE_STANDARD && state == HeroDialogueActionType.DIALOGUE_AVOID) return;
        (state, isSaid) = (next, false);
        var pam = K75PAM.Instant;
        if (next == HeroDialogueActionType.DIALOGUE_STANDARD) Say(pam.HeroStandardDialogueStartIndex, pam.HeroStandardDialogueEndIndex);
        else if (next == HeroDialogueActionType.DIALOGUE_AVOID) Say(pam.HeroAvoidDialogueStartIndex, pam.HeroAvoidDialogueEndIndex);
    }

    protected override void OnCreated()
    {
        Events.Add(K75UIActionManager.Instant.main_battle_in, _ => isSaid = true);
        Events.Add(Journey.ml_god_transformation_status, hasCome =>
        {
            if (hasCome) SetState(HeroDialogueActionType.NONE);
        });
    }

    /// <summary>Stays with the hero. While he isn't there, nobody speaks.</summary>
    protected override void OnLateFrame()
    {
        var hero = state == HeroDialogueActionType.NONE || isSaid ? null
            : MBattleScene.Instant?.Group.FindMyK75Character(Characters.heroCharData.serialId);
        var speaks = hero is { EnableRendering: true } && !hero.isDie();
        Bubble.Show(speaks);
        if (!speaks || !Bubble.Exists() || !Words.Exists()) return;
        Bubble.Position = hero!.GetTopPosition();
        Words.FlipX = Bubble.WorldPosition.X > Edge;
        var side = Math.Abs(Words.Node.Position.X);
        Words.Node.Position = Words.Node.Position.WithX(Words.FlipX ? -side : side);
    }

    void Say(int first, int last) => Label.SetText(K75Text.Get($"{Host.Random.Next(first, Math.Max(first, last) + 1)}"));
}
