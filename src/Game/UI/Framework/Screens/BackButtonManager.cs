using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Turns the back key into one step back: from whatever lies on top to the question whether to quit.</summary>
public sealed class BackButtonManager : MonoSingleton<BackButtonManager>
{
    /// <summary>The message boxes that wait for an answer, the newest last.</summary>
    public List<GenericPopup> GlobalPopups { get; } = [];

    /// <summary>The tab that is asked before the game is left.</summary>
    public UITabMenuMonoBase? ActiveTab { get; set; }

    /// <summary>While the game waits for the server the key closes nothing, but offers to quit.</summary>
    public bool DisableBackButton { get; set; }

    /// <summary>Does what a press of the back key does.</summary>
    public void CloseLatestUI()
    {
        if ((Popups.FindMaintenancePopup() ?? GlobalPopups.LastOrDefault()) is { } top) top.HideView();
        else if (DisableBackButton) ExitPopup();
        else if (AndroidKey.Instant.TakesPress()) return;
        else if (AGSceneManager.Instant.CurrScene == SceneType.LobbyScene || UI_PopupVideo.IsOnTop) StepBack(); // the title has a film, too
        else if (AGSceneManager.Instant.CurrScene == SceneType.TitleScene) ExitPopup();
    }

    /// <summary>Closes every popup at once, and on request answers every message box as the back key would.</summary>
    public void CloseAllUIPopups(bool closeGlobalPopup)
    {
        Popups.CloseAll();
        if (!closeGlobalPopup) return;
        foreach (var box in GlobalPopups.ToArray()) box.HideView();
    }

    /// <summary>Leaves nothing open that belongs to a scene which ends.</summary>
    public void ChangeScene()
    {
        ActiveTab = null;
        DisableBackButton = false; // the answer that would end it may find nobody
        if (!PopupManager.Verify()) return;
        foreach (var box in GlobalPopups.ToArray())
        {
            box.playEndAnimation = false; // or its answer would reach the next scene
            box.HideView();
        }
        Popups.CloseAll();
        foreach (var box in GlobalPopups.ToArray()) box.RemoveView(); // those that the answers brought
    }

    protected override void OnCreated() => Host.Input.Back.Add(CloseLatestUI);
    protected override void OnDestroyed() => Host.Input.Back.Remove(CloseLatestUI);

    void StepBack()
    {
        // Popups of the lobby may still be open behind a tower or a raid.
        if (Popups.OpenPopupList.LastOrDefault(popup => popup.Node.IsActive) is { } top)
        {
            if (top is UI_PopupBase { ClosesByKey: false }) ExitPopup();
            else Popups.RequestClosePopUpUI(top.uiType);
            return;
        }
        switch (Journey.BattleType)
        {
            case K75BattleType.MainBattle:
                if (ActiveTab.OrNone()?.GoBack() != true) ExitPopup();
                break;
            case K75BattleType.DGodBattle: ReferenceManager.Instant.DGodBackButtonPause.Call(this); break;
            case K75BattleType.RaidBattle: ReferenceManager.Instant.RaidBackButtonPause.Call(this); break;
        }
    }

    /// <summary>Asks whether to quit.</summary>
    public static void ExitPopup() => Popups.AddMsgBoxOkCancel(
        Host.Current.Quit, null, K75Text.Get("종료하시겠습니까?"), K75Text.Get("종료"), K75Text.Get("취소"), playEndAnimation: false);
}
