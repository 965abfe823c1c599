using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The health of a fighter, over his head.</summary>
public sealed class K75CharacterHealthBar : Component
{
    const float Fade = 0.2f, Above = 2;

    // Bound by name from the layout. What somebody has beyond his full health lies over the rest.
    public UISprite? Mine, Theirs, Extra;

    UIPanel? panel;
    float left;

    public K75Character Of { get; private set; } = null!;

    public void Show(K75Character fighter, Vec3 head, BigDecimal total, BigDecimal current)
    {
        (Of, left) = (fighter, K75CharacterHealthBarManager.Seconds);
        var part = total > 0 ? (float)(current / total).ToDouble() : 0;
        Fill(Mine, fighter.CharAttr.myChar ? part : 0);
        Fill(Theirs, fighter.CharAttr.myChar ? 0 : part);
        Fill(Extra, part - 1);
        Follow(head);
        Node.SetActive(true);
    }

    /// <summary>One frame; answers whether it still shows.</summary>
    public bool Advance(float seconds, Vec3 head)
    {
        left -= seconds;
        if (left <= Clock.Step / 2 || !Of.IsRegistered) return false;
        Follow(head);
        return true;
    }

    void Follow(Vec3 head)
    {
        Node.Position = head + Vec3.Up * Above;
        Node.Scale = K75Effect.Tamed(Of.GetScale());
        panel ??= Node.GetOrAdd<UIPanel>();
        panel.Depth = Of.HeightOrder;
        // Whoever hides has a faint one.
        panel.Alpha = Math.Min(1, left / Fade) * (Of.Spine?.GetSkeletonAnimation()?.Alpha ?? 1);
    }

    static void Fill(UISprite? bar, float part)
    {
        if (bar != null) bar.FillAmount = Math.Clamp(part, 0, 1);
    }
}
