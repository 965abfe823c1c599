using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A knight who stands, alive, in the frame of his rank. It stands on the layout piece "knight-card".</summary>
public sealed class KnightCardView : UIViewBase
{
    // Bound by name from the layout piece.
    public UISpineCharacterController? Figure;
    public GradeManager? Stars;

    public void SetData(K75CharacterData knight)
    {
        Figure?.SetSpineCharacter(knight);
        Node.Get<UICharIconBGController>()?.SetImage(knight.grade);
        Stars?.SetGrade_byGridTable(knight.grade);
    }
}
