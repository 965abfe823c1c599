using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The frame of a knight or a thing, in the colours of its grade: the sprite on this node, and a child "Rim" where the
/// picture fills the frame to its edge.
/// </summary>
public sealed class UICharIconBGController : Component
{
    UISprite? ground, rim;

    public void SetImage(int grade)
    {
        ground.SetSprite(GeneralUtils.GradeFrameBGSprite(grade));
        rim.SetSprite(GeneralUtils.GradeFrameSprite(grade));
    }

    protected override void OnCreated() => (ground, rim) = (Node.Get<UISprite>(), Node.Find<UISprite>("Rim"));
}
