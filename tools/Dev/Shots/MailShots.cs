using Hourgate.Engine;
using Hourgate.Game;
using static Hourgate.Game.MailType;

namespace Hourgate.Dev;

/// <summary>The mailbox, and what comes out of it.</summary>
static class MailShots
{
    [Shot("obtain-money", After = 0.6f)]
    static void Money(Host host) => Obtain(host).SetData(MSGTYPE_PROPERTY, (int)CurrencyType.PT_DUNGEON_STONESTATUE, 9.99999e30);

    [Shot("obtain-knight", After = 0.6f)]
    static void Knight(Host host) => Obtain(host).SetData(MSGTYPE_SUMMON_KNIGHT, SampleParty.Knight(12).tableIndex, 1);

    [Shot("obtain-equipment", After = 0.6f)]
    static void Equipment(Host host) => Obtain(host).SetData(MSGTYPE_SUMMON_EQUIPMENT, CEquipmentItem_Manager.Instance.GetInfoList().MaxBy(row => K75Text.Get(row.EquipmentLocalIndex).Length)!.Index, 1);

    [Shot("obtain-day", After = 0.6f)]
    static void Day(Host host) => Obtain(host).SetData(CAttendance_Manager.Instance.GetInfo(107)!);

    static UI_PopupObtainItem Obtain(Host host)
    {
        LobbyShots.Lobby(host);
        host.Run(1);
        return PopupManager.Instant.RequestOpenPopUpUI<UI_PopupObtainItem>(UI_TYPE.UI_OBTAIN_ITEM_POPUP)!;
    }
}
