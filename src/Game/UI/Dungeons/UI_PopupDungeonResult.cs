using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>How a battle in a dungeon has ended, and who has done what.</summary>
public sealed class UI_PopupDungeonResult : DungeonResultPopup
{
    // Bound by name from the layout.
    public Node? winRibbonObj, loseRibbonObj, winRewardObj, loseRewardObj;
    public UIWrapContentController? Board;
    public UIButtonLayoutController? nextButton;

    public override void SetData(rs_dungeon_end answer)
    {
        base.SetData(answer);
        var isWin = answer.result == 0;
        winRibbonObj.Show(isWin);
        loseRibbonObj.Show(!isWin);
        winRewardObj.Show(isWin);
        loseRewardObj.Show(!isWin);
        // Missions have another foe each time, and are prepared for on their own page.
        var isMission = Dungeons.PlayDungeon?.type == DungeonType.SPECIAL;
        retryButton.Show(!isMission);
        nextButton.Show(!isMission && isWin && K75DungeonModel.GetDungeonFloorListByType(Dungeons.PlayDungeonInfoIndex).Exists(floor => floor.FloorCount > Dungeons.PlayFloorCount));
        Board?.Reset(Dungeons.DamageAmounts.Count);
    }

    protected override void OnStartUI() => Board?.SetOnItemUpdate<DungeonDamageInfoView>(static (feat, place) => feat.SetData(Dungeons.DamageAmounts, place));

    protected override void ShowTickets()
    {
        base.ShowTickets();
        ShowTickets(nextButton);
    }

    void HandleOnClickNextBtn() => Dungeons.RequestStart(Dungeons.PlayDungeonInfoIndex, Dungeons.PlayFloorCount + 1, isSweep: false, goesToShop: Close);
}
