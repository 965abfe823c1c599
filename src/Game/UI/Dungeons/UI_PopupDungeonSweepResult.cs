using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What a sweep has brought: the same as a battle, and the gold of all who ran from the broom.</summary>
public sealed class UI_PopupDungeonSweepResult : DungeonResultPopup
{
    // Bound by name from the layout.
    public UILabel? optainGoldLabel;

    public override void SetData(rs_dungeon_end answer)
    {
        base.SetData(answer);
        optainGoldLabel.SetText(K75CommonUtil.GetUIDisplay1000Mark(Dungeons.GoldAmountBySweep, DamagePointType.Point2, needOnlyNaturalNum: false));
    }
}
