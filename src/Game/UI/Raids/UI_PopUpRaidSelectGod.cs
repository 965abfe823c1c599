/*
 * Lets the player choose a god and asks the server to begin the raid battle. Both the start button
 * and a bought ticket end in StartRaid, the button only after it has checked for tickets and
 * banned characters.
 */
namespace Hourgate.Game;

/// <summary>Whose god comes along into a raid. The battle begins from here.</summary>
public sealed class UI_PopUpRaidSelectGod : UI_PopupBase
{
    // Bound by name from the layout.
    public UIToggleController? godToggleCon;
    public GodSelectionToggle[] gods = [];
    public UIButtonLayoutController? StartBtn;

    protected override void OnEnableUI()
    {
        Events.Add(ReferenceManager.Instant.ActiveMainMenuGrid, _ => Close()); // another battle has begun
        Events.Add(ReferenceManager.Instant.RaidBuyTicket, StartRaid);
        Events.Busy<rq_guildraid_startbattle>(StartBtn?.Button);
        GodSelectionToggle.ShowGods(gods);
        // Areas count from 1, toggles from 0: area 3 selects toggle 2, and a missing god gives -1,
        // which is raised to 0.
        godToggleCon?.Set(Math.Max(0, (int)(Characters.GodCharData?.godArea ?? 0) - 1), report: false);
    }

    void OnClickStartBtn()
    {
        if (!Raids.IsTicketAvailable()) return;
        if (Raids.DoesActivePartyContainBannedChar()) Popups.AddMsgBoxOkCancel(StartRaid, null, K75Text.Get("260216"));
        else StartRaid();
    }

    void StartRaid()
    {
        // The god is stored only when the request method returns true.
        if (Raids.CurrentRaid.LevelTable is { } level && Session.On_rq_guildraid_startbattle(level.Index))
            Raids.SelectGod = (CharacterArea)((godToggleCon?.Selected ?? 0) + 1);
    }
}
