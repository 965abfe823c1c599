using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A hand that points at what the player had better press next, unless a lesson points with its own.</summary>
public sealed class GuideHand : Component
{
    protected override void OnLateFrame() => Node.Get<UIWidget>()?.Alpha = TutorialManagerEx.IsTutorialActive ? 0 : 1;
}
