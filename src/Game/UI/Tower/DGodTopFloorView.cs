using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A floor of the tower as one sees it from outside: won, next or dark. The last of them is the ground.</summary>
public sealed class DGodTopFloorView : UIViewBase
{
    const string PointsIcon = "ui_item_tp_multiply", SafeIcon = "ui_item_tp_charge";

    // Bound by name from the layout.
    public Node? Room;
    public UISprite? backSprite, currentSprite, LockSprite, coverSprite, rewardIconSprite;
    public UILabel? floorLabel, rewardAmountLabel;

    /// <summary>What a floor gives to whoever wins it; empty for nothing.</summary>
    public static RewardText RewardOf(BS_BASE_DESTROY_FLOOR_DATA floor) => floor.RewardType switch
    {
        DestroyFloorPropertyRewardType.CHEST_POINT => new(Icon: PointsIcon),
        DestroyFloorPropertyRewardType.SAFE_BOX => new(Icon: SafeIcon),
        DestroyFloorPropertyRewardType.CURRENCY when (CurrencyType)floor.SummonDataIndex is var currency =>
            new(Icon: K75CommonUtil.GetCurrencyIconName(currency, isLarge: true)) { Currency = currency },
        DestroyFloorPropertyRewardType.NONE => new(Icon: ""),
        _ => new(Icon: CSummonData_Manager.Instance.GetInfo(floor.SummonDataIndex)?.IconName ?? ""),
    };

    /// <param name="current">The floor that the player climbs next.</param>
    public void SetData(BS_BASE_DESTROY_FLOOR_DATA floor, int current)
    {
        dataIndex = floor.FloorNum;
        var (isGround, isCleared) = (floor.FloorNum == 0, floor.FloorNum < current);
        backSprite.SetSprite(isGround ? "ui_tower_ground" : isCleared ? "ui_tower_clear" : "ui_tower_normal");
        Room.Show(!isGround);
        if (Tower.PossibleEnterCompletedFloor) TapListener.On(Node).Click = isGround ? null : _ => Tower.ResetFloor(floor.FloorNum);
        if (isGround) return;
        floorLabel.SetText(K75Text.Get("210012", floor.FloorNum));
        floorLabel.SetAlpha(isCleared ? 0.5f : 1);
        rewardIconSprite.SetSprite(RewardOf(floor).Icon);
        rewardAmountLabel.SetText($"+{floor.RewardAmount:n0}"); // beside a lock it would look like a price
        currentSprite.Show(floor.FloorNum == current);
        coverSprite.Show(isCleared);
        LockSprite.Show(floor.FloorNum > current);
    }
}
