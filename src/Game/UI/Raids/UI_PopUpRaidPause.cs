namespace Hourgate.Game;

/// <summary>Stops a battle in a raid, for as long as it is open, and lets the player give it up.</summary>
public sealed class UI_PopUpRaidPause : UI_PopupBase
{
    protected override void OnEnableUI() => RaidScene.Instant?.GamePause(true);
    protected override void OnDisableUI() => RaidScene.Instant?.GamePause(false);

    void HandleOnClickRaidExitBtn()
    {
        RaidScene.Instant?.OnUIForceBattleGiveUp();
        Popups.RequestClosePopUpUI(uiType, closeImmediately: true, isMuteCloseSound: true);
    }
}
