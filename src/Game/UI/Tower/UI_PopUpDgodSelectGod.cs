namespace Hourgate.Game;

/// <summary>Asks which god climbs along, and leads the party into the tower.</summary>
public sealed class UI_PopUpDgodSelectGod : UI_PopupBase
{
    // Bound by name from the layout.
    public UIToggleController? Gods;
    public GodSelectionToggle[] godSelectionToggles = [];

    protected override void OnStartUI()
    {
        if (Gods != null) Events.Add(Gods.Changed, static _ => GeneralUtils.PlayButtonClickSound_Type2(6));
    }

    protected override void OnEnableUI()
    {
        Events.Add(ReferenceManager.Instant.ActiveMainMenuGrid, _ => Close()); // another battle has begun
        GodSelectionToggle.ShowGods(godSelectionToggles);
        GodSelectionToggle.ChooseActive(Gods);
    }

    void HandleOnClickStartBtn()
    {
        if (!Session.MayFight(K75BattleType.DGodBattle)) return;
        UI_GodMain.Enter((CharacterArea)((Gods?.Selected ?? 0) + 1));
        Popups.RequestClosePopUpUI(uiType, closeImmediately: true, isMuteCloseSound: true);
    }
}
