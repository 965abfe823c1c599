using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A knight's face in the frame of his rank, with his stars. It stands on the layout piece "knight" or "portrait".</summary>
public sealed class KnightView : UIViewBase
{
    // Bound by name from the layout piece.
    public UISprite? Icon, areaIcon, rarityIcon;
    public GradeManager? gradeManager;
    public UILabel? Count; // on the plate, where the layout gives him one

    /// <summary>The knight shown; none while it is only somebody whom the tables know.</summary>
    public K75CharacterData? Knight { get; private set; }

    /// <summary>Shows a knight; on his plate how often medals have raised him.</summary>
    public void SetData(K75CharacterData knight)
    {
        if (knight.table is not { } row) return;
        SetData(row, knight.upgradeLv, knight.promotionLv);
        Knight = knight;
    }

    /// <summary>Shows somebody whom the player needn't have.</summary>
    public void SetData(BS_BASE_CHARACTER row, int upgrades = 0, int promotion = 0)
    {
        (Knight, dataIndex) = (null, row.Index);
        Icon.SetSprite(row.UIListIconName);
        areaIcon.SetSprite(K75CharacterUtil.GetCharacterAreaSpriteName(row.Area, isBasic: true));
        rarityIcon.Show(promotion > 1);
        if (promotion > 1) rarityIcon.SetSprite(GeneralUtils.RaritySprite(promotion));
        Node.Get<UICharIconBGController>()?.SetImage(row.Rank);
        gradeManager?.SetGrade_byGridTable(row.Rank);
        Count.SetText($"+{upgrades:n0}");
        if (Count != null) Count.Node.Parent.Show(upgrades > 0);
    }
}
