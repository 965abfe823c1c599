using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>How a battle in a dungeon has ended, and who has done what.</summary>
public sealed class UI_PopupDungeonResult : DungeonResultPopup
{
    // Bound by name from the layout.
    public Node? winRibbonObj, loseRibbonObj, winRewardObj, LastFloor, NextFloor;
    public UILabel? loseRewardObj;
    public FeatBoard? Board;
    public UIButtonLayoutController? againButton, nextButton;

    protected override bool ComesByItself => true;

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
        loseRewardObj.SetText(K75Text.Get(isMission ? "mission.lost" : "dungeon.lost.about"));
        var goesOn = !isMission && isWin && K75DungeonModel.GetDungeonFloorListByType(Dungeons.PlayDungeonInfoIndex).Exists(floor => floor.FloorCount > Dungeons.PlayFloorCount);
        NextFloor.Show(goesOn);
        LastFloor.Show(!goesOn);
        Board?.SetData(Dungeons.DamageAmounts);
    }

    protected override void ShowTickets()
    {
        base.ShowTickets();
        ShowTickets(againButton);
        ShowTickets(nextButton);
    }

    void HandleOnClickNextBtn() => Dungeons.RequestStart(Dungeons.PlayDungeonInfoIndex, Dungeons.PlayFloorCount + 1, isSweep: false, goesToShop: Close);
}
