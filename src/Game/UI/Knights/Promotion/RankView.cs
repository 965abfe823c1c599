using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>How far promotions have brought a knight: the badge of that rank, and its name.</summary>
public sealed class RankView : UIViewBase
{
    // Bound by name from the layout.
    public UISprite? Badge;
    public UILabel? Name;

    public void SetData(int promotionLv)
    {
        Badge.SetSprite(GeneralUtils.GetCharRarityTextSprite(promotionLv));
        Name.SetText(WordOf(promotionLv));
    }

    public static string WordOf(int promotionLv) => promotionLv < 2 ? K75Text.Get("142027") : GeneralUtils.CharGradeText((knightgradeType)promotionLv);
}
