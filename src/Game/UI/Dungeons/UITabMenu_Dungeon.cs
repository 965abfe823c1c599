/*
 * Makes a dungeon page of the normal and awakening kinds, and adds the dungeon level, the party
 * slots and the currencies. Events here only mark the page as old through Renew; the base then
 * calls Show once in its late frame, however many came. Each time the page is enabled it also
 * requests the dungeon status.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The dungeons, which the party of the road visits.</summary>
public sealed class UITabMenu_Dungeon : DungeonPage
{
    // Bound by name from the layout.
    public UILabel? levelLabel, expLabel;
    public UIProgressBar? expSlider;
    public UIToggleController? partySelectController;
    public Node? moneyObj, awakeMoneyObj; // what the player has of all that dungeons pay
    public Node? raidStoneInfoObj; // on test servers

    /// <summary>
    /// The order counts: the base pairs these with tickets by position, and Show takes the first
    /// ticket view for normal dungeons and the last for awakening.
    /// </summary>
    protected override DungeonType[] Types => [DungeonType.NORMAL, DungeonType.AWAKENING];
    protected override UITabMenu_WorldMap.SubMenu Place => UITabMenu_WorldMap.SubMenu.Dungeon;
    protected override NoticeManager.NoticeType News => NoticeManager.NoticeType.TicketMission;
    protected override string Title => K75Text.Get("215003");
    protected override int Sound => 0;

    protected override void OnStartUI()
    {
        base.OnStartUI();
        if (partySelectController != null) Events.Add(partySelectController.Tapped, OnSlot);
        raidStoneInfoObj.Show(PlayerSetting.StaticServerType != PlayerSetting.ServerTypes.Live);
    }

    protected override void OnEnableUI()
    {
        base.OnEnableUI();
        Events.Add(Characters.partiesChanged, Renew);
        Events.Add(NetworkEvent.Instance.On<rs_knight_party_activeslot>(), _ => Renew()); // a refusal changes no party
        Events.Add(ReferenceManager.Instant.HeroRebirth, _ => Renew());
        Session.On_rq_dungeon_status();
    }

    protected override void Show()
    {
        base.Show();
        ShowLevel();
        // Before a door is chosen the type is null, which counts as not awakening: the common
        // money shows.
        moneyObj.Show(chosen?.type != DungeonType.AWAKENING);
        awakeMoneyObj.Show(chosen?.type == DungeonType.AWAKENING);
        // Behind a door only those that count there.
        tickets[0].Show(chosen?.type != DungeonType.AWAKENING);
        // The pattern binds before &&, so the entry condition holds in both cases: among the doors
        // and behind an awakening one.
        tickets[^1].Show(chosen?.type is null or DungeonType.AWAKENING && K75CharacterUtil.IsAbleEnterAwakeDungeon(isUseToast: false));
        // Also puts the toggle back on the slot that counts after a change was refused.
        partySelectController?.Set(Characters.ChosenSlot, report: false);
    }

    /// <summary>Somebody in the party has to be welcome there.</summary>
    protected override bool MayOpen(BS_BASE_DUNGEON_INFO dungeon)
    {
        var reason = DungeonView.WhyLocked(dungeon);
        // Looked at only if the door is not locked, so the lock's reason goes first. Knights
        // without a table row do not count, and an empty party is turned away.
        if (reason == null && !Characters.Known(Characters.PartyOfTheRoad).Any(knight => knight.table is { } row && !dungeon.IsBanKnight(row)))
            reason = K75Text.Get(dungeon.Order switch { 1 => "99000", 2 => "99001", 3 => "99002", 4 => "99003", _ => "99100" });
        if (reason != null) Popups.AddToastMsg(null, reason);
        return reason == null;
    }

    void ShowLevel()
    {
        var level = Journey.DungeonLevel;
        levelLabel.SetText($"Lv.{level}");
        // At level 4 this reads row 5. Without a next row the top is reached: the text is empty
        // and the bar stands full, at 1 of 1.
        var next = CDungeonLvExpData_Manager.Instance.GetInfo(level + 1);
        expLabel.SetText(next == null ? "" : $"{Dungeons.DungeonExp:n0}/{next.NeedExp:n0}");
        expSlider.SetValue(next == null ? 1 : Dungeons.DungeonExp, next?.NeedExp ?? 1);
    }

    void OnSlot(int slot)
    {
        if (slot != Characters.ChosenSlot) K75CharacterUtil.Net_rq_Knight_party_changeSlot(KnightPartyType.General, slot);
    }
}
