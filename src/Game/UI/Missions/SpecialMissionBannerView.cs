/*
 * Shows the knight who is the boss of a mission, and lets the player spend a ticket on another.
 * SetInfo keeps the mission's index, which a later click sends along with the request. The
 * subscription on the button lasts only while the component is enabled, so enabling it again
 * doesn't pile up a second one.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Whose echo haunts a mission. A ticket brings another one.</summary>
public sealed class SpecialMissionBannerView : Component
{
    readonly Subscriptions events = new();
    int mission;

    // Bound by name from the layout.
    public UISprite? areaIconSprite;
    public UILabel? bossNameText;
    public GradeManager? bossRankGrid;
    public Figure? characterSpineObject;
    public UIButtonLayoutController? changeBossButton;

    /// <summary>
    /// A balance below 0 counts as 0, and a fraction is cut off: 0.9 is no ticket yet.
    /// </summary>
    static int Tickets => Math.Max(0, (int)Money.GetValue(CurrencyType.PT_DUNGEON_TICKET_REFRESH_SOUL));

    public void SetInfo(BS_BASE_DUNGEON_INFO dungeon)
    {
        mission = dungeon.Index;
        // Set before the boss is looked up, so the ticket count is current even when no boss is
        // found and the rest stays as it was.
        changeBossButton?.SetPrice($"{Tickets}/{K75PAM.Instant.SpecialMissionSoulStoneTicketMaxRefreshCount}", Tickets > 0);
        if (CCharacter_Manager.Instance.GetInfo(Dungeons.GetDungeonData(mission).Boss) is not { } boss) return;
        bossNameText.SetText(K75Text.Get(boss.LocalNameIndex));
        areaIconSprite.SetSprite(K75CharacterUtil.GetCharacterAreaSpriteName(boss.Area, isBasic: true));
        bossRankGrid?.SetGrade_byGridTable(boss.Rank);
        if (characterSpineObject != null) characterSpineObject.FigureName = K75CharacterUtil.NameAt(boss.ImageName, 0);
    }

    protected override void OnEnabled() => events.Busy<rq_soul_dungeon_refresh>(changeBossButton?.Button);
    protected override void OnDisabled() => events.RemoveAll();

    void OnClickRefhreshCharacter()
    {
        if (Session.IsTaken(Place.Battle)) return; // a second click on "Set out", below which it lies
        // Without a ticket the click leads to the shop. The sound is played only if Session
        // reports that the request went through.
        if (Tickets < 1) Summons.GoToTabShop(K75Text.Get("mission.noTicket"), subTab: 4, subFilter: 0, "", null);
        else if (Session.On_rq_soul_dungeon_refresh(mission)) GeneralUtils.PlayButtonClickSound_Type2(0);
    }
}
