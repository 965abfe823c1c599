using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Plays the effects below its node in turns: of two alike, the second begins while the first still flies. Different
/// ones are played by their number. The layout piece "bursts" has it all.
/// </summary>
public sealed class UIEffectPlayer : Component
{
    int next;

    public void PlayEffect(int? number = null)
    {
        // Unseen now, it would surprise whoever opens the screen later.
        if (!Node.IsActive || Node.Children.Count == 0) return;
        var effect = Node.Children[(number ?? next) % Node.Children.Count];
        next = effect.SiblingIndex + 1;
        // Whatever is shown plays from its beginning.
        effect.SetActive(false);
        effect.SetActive(true);
    }

    /// <summary>Clears the sky at once, as when a row comes to show another entry.</summary>
    public void DisableEffect()
    {
        foreach (var effect in Node.Children) effect.SetActive(false);
    }

    protected override void OnCreated() => DisableEffect();
    protected override void OnDisabled() => DisableEffect();
}
