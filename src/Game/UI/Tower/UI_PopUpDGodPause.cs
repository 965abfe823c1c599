namespace Hourgate.Game;

/// <summary>Stops a battle in the tower, for as long as it is open, and lets the player give it up.</summary>
public sealed class UI_PopUpDGodPause : UI_PopupBase
{
    protected override void OnEnableUI() => DGodScene.Instant?.GamePause(true);
    protected override void OnDisableUI() => DGodScene.Instant?.GamePause(false);

    void OnGiveUp()
    {
        DGodScene.Instant?.OnUIForceBattleGiveUp();
        Tower.End(isWon: false);
        Popups.RequestClosePopUpUI(uiType, closeImmediately: true, isMuteCloseSound: true);
    }
}
