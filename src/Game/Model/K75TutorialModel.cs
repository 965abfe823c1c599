namespace Hourgate.Game;

/// <summary>How far the player has been taught.</summary>
public sealed class K75TutorialModel : K75Model
{
    public void SetTutorialProgress(rs_lobby_info answer) => NotYet(answer);
}
