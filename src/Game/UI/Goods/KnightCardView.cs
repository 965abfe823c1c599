using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A knight who stands, alive, in the frame of his rank. It stands on the layout piece "knight-card".</summary>
public sealed class KnightCardView : UIViewBase
{
    // Bound by name from the layout piece.
    public UISpineCharacterController? Figure;
    public GradeManager? Stars;
    public Node[] Lights = []; // one for each of the last promotions

    public void SetData(K75CharacterData knight)
    {
        Figure?.SetSpineCharacter(knight);
        Node.Get<UICharIconBGController>()?.SetImage(knight.grade);
        Stars?.SetGrade_byGridTable(knight.grade);
        var ahead = K75CharacterUtil.GetPromoMaxLevel(knight) - knight.promotionLv;
        for (var i = 0; i < Lights.Length; i++) Lights[i].SetActive(i == Lights.Length - 1 - ahead);
    }
}
