/*
 * Shows one raid boss with an entry button or notice that follows the clock. SetRaidData fills in
 * what stays fixed for the raid, then clears shownTime so that the next OnLateFrame draws the
 * rest. OnLateFrame picks one of four states from two questions: whether a raid is open at all,
 * and whether it is this one or, if none is, whether the cooldown still runs.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>One of the guild's three bosses, and what the guild can do about him at present.</summary>
public sealed class RaidEntranceFrame : RaidFrame
{
    // Bound by name from the layout. One of the last four shows.
    public UILabel? RaidHeroLvlLimitLabel;
    public Node? RaidUndecidedImmunityGO;
    public UIButtonLayoutController? RaidOpenBtn, RaidInProgressBtn, RaidDailyCoolTimeBtn;
    public Node? RaidInProgressDisableGO;

    /// <summary>
    /// The whole seconds last drawn; -1 makes the next frame draw again, even if a newly set raid
    /// has the same time left as the one before.
    /// </summary>
    int shownTime = -1;
    Colour limitInk;

    public override void SetRaidData(RaidInfo raid)
    {
        base.SetRaidData(raid);
        RaidUndecidedImmunityGO.Show(!raid.IsOpen);
        RaidHeroLvlLimitLabel.SetText(K75Text.Get("260210", raid.InfoTable?.HeroLevelLimit));
        RaidHeroLvlLimitLabel.SetColour(raid.IsHeroReady ? limitInk : UIButtonLayoutController.TooMuch);
        RaidOpenBtn?.Icon.SetSprite(K75CommonUtil.GetCurrencyIconName(raid.EntranceCurrencyType, isLarge: false));
        ShowPrice();
        shownTime = -1;
    }

    /// <summary>What the guild has of the stones tells whether it can pay.</summary>
    public void ShowPrice()
    {
        // Does nothing until a raid has been set, and can be called alone when only the guild's
        // stones have changed.
        if (Raid != null) RaidOpenBtn?.SetPrice($"{Raid.EntranceCurrencyAmount}", Raid.CanPay);
    }

    /// <summary>
    /// Keeps the layout's own colour before SetRaidData can overwrite it, so that a label once
    /// marked as too much can change back.
    /// </summary>
    protected override void OnCreated() => limitInk = RaidHeroLvlLimitLabel?.Colour ?? default;

    protected override void OnLateFrame()
    {
        if (Raid == null) return;
        var (isAnyOpen, rest) = (Raids.IsRaidOpen, Raid.raidopencoolremained);
        // Rounding up keeps the last part of a second on show: a cooldown of 0.4 gives 1 and still
        // counts as running, and at 0 the time changes and the open button appears.
        var time = (int)Math.Ceiling(isAnyOpen ? Raid.RemainingOpenTime : rest);
        if (time == shownTime) return;
        shownTime = time;
        RaidInProgressBtn.Show(isAnyOpen && Raid.IsOpen);
        RaidInProgressDisableGO.Show(isAnyOpen && !Raid.IsOpen);
        RaidDailyCoolTimeBtn.Show(!isAnyOpen && rest > 0);
        RaidOpenBtn.Show(!isAnyOpen && rest <= 0);
        foreach (var button in (UIButtonLayoutController?[])[RaidInProgressBtn, RaidDailyCoolTimeBtn]) button?.Price.SetText(GeneralUtils.ParseTimeEvent(time));
    }

    void OnClickRaidBossBGBtn() => UI_PopUpRaidBossDetail.Open(Raid);

    void OnClickRaidOpenBtn()
    {
        if (Journey.isMaintenanceMessage) Toast("265024");
        else if (Raid != null) Popups.RequestOpenPopUpUI<UI_PopupRaidOpenRaid>(UI_TYPE.UI_RAID_OPEN_RAID_POPUP)?.SetData(Raid);
    }

    void OnClickDailyOpenCooltimeBtn() => Toast("각 길드 레이드는 하루에 한 번 오픈됩니다.");
}
