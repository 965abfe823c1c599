/*
 * Prepares the mailbox, the popup for things obtained and the one for choosing a knight. Obtain
 * opens the second over the lobby and leaves it to the caller to fill it. Open shows the mailbox
 * and then hands the mail model a list, as if a server had answered. Choose lays the choice over
 * an empty mailbox, and Chosen and Preview each go one click further from there.
 */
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

    /// <summary>
    /// Takes a knight from the player's own, so he is one already held.
    /// </summary>
    [Shot("obtain-known", After = 0.6f)]
    static void Known(Host host) => Obtain(host).SetData(MSGTYPE_CHARACTER, Characters.Knights.First().tableIndex, 1);

    /// <summary>
    /// Measures the names as K75Text gives them and takes the longest, to see whether it fits.
    /// </summary>
    [Shot("obtain-equipment", After = 0.6f)]
    static void Equipment(Host host) => Obtain(host).SetData(MSGTYPE_SUMMON_EQUIPMENT, CEquipmentItem_Manager.Instance.GetInfoList().MaxBy(row => K75Text.Get(row.EquipmentLocalIndex).Length)!.Index, 1);

    [Shot("obtain-rune", After = 0.6f)]
    static void Rune(Host host) => Obtain(host).SetData(MSGTYPE_RUNE, CRuneInfo_Manager.Instance.GetInfoList().First(rune => rune.Rank == 8).Index, 1);

    [Shot("obtain-day", After = 0.6f)]
    static void Day(Host host) => Obtain(host).SetData(CAttendance_Manager.Instance.GetInfo(107)!);

    /// <summary>One of each kind, with the longest names and amounts.</summary>
    [Shot("mail", After = 0.6f)]
    static void Mail(Host host) => Open(host,
        (MSGTYPE_NORMALMSG, 0, 0, "mail.equals"), (MSGTYPE_HERO_ITEM, 100_163, 1, "The goldsmith's cat has found it, and would like it back some day."),
        (MSGTYPE_PROPERTY, (int)CurrencyType.PT_SUMMON_P_TICKET_EQUIP, 3, "mail.welcome"), (MSGTYPE_PROPERTY, (int)CurrencyType.PT_DUNGEON_STONESTATUE, 9.99999e30, "mail.day//28"),
        (MSGTYPE_SUMMON_KNIGHT, QuestBox, 1, "mail.quest"), (MSGTYPE_SELECT_CHARACTER, Ticket, 1, "mail.shop"), (MSGTYPE_RUNE, CRuneInfo_Manager.Instance.GetInfoList()[^1].Index, 1, "mail.market"),
        (MSGTYPE_GACHA_RUNE, RuneBox, 1, "mail.shop"), (MSGTYPE_BUFF, 3, 3, "mail.shop"), (MSGTYPE_CHEST_POINT, 1, 4, "mail.shop"));

    /// <summary>
    /// Without mails the params array is empty, not null, so the model still gets an answer, with
    /// empty lists.
    /// </summary>
    [Shot("mail-empty", After = 0.6f)]
    static void Empty(Host host) => Open(host);

    [Shot("mail-choice", After = 0.6f)]
    static void Choice(Host host) => Choose(host);

    /// <summary>
    /// First finds a knight because Choose picks a ticket that pays out one already owned.
    /// </summary>
    [Shot("mail-chosen", After = 0.6f)]
    static void Chosen(Host host) => Choose(host).Knights!.Node.GetAllBelow<KnightView>().First(view => Characters.IsCharacterOwned(view.dataIndex)).Node.Get<UIButton>()!.Click();

    [Shot("mail-preview", After = 0.6f)]
    static void Preview(Host host)
    {
        Chosen(host);
        // Time for the click on the knight to take effect before the preview button is looked for.
        host.Run(0.2f);
        host.GlobalRoot.FindDeep("Preview")!.Get<UIButton>()!.Click();
    }

    /// <summary>
    /// These three find their numbers in the game's tables, so the mails point at rows that exist.
    /// Each throws if no row fits.
    /// </summary>
    static int QuestBox => CQuestData_Manager.Instance.GetInfoList().First(row => row.RewardType == QuestRewardType.SUMMON_KINGHT).RewardIndex;
    static int RuneBox => CGacha_Manager.Instance.GetInfoList().First(row => row.RewardType == GachaRewardType.RUNE).GachaIndex;
    static int Ticket => CPickTicket_Manager.Instance.GetInfoList().First(row => row.Rank == 3).PickIndex;

    static UI_PopupSelectItem Choose(Host host)
    {
        Open(host);
        var popup = Popups.RequestOpenPopUpUI<UI_PopupSelectItem>(UI_TYPE.UI_SELECT_ITEM_POPUP)!;
        // Looks for the last row whose reward is an owned knight and uses that row's ticket, so
        // the choice has at least one knight for Chosen to click.
        popup.SetData(1, CPickTicket_Manager.Instance.GetInfoList().Last(row => Characters.IsCharacterOwned(row.RewardTypeParam)).PickIndex);
        return popup;
    }

    /// <summary>
    /// Turns the tuples into the lists of a mail answer, where one place in all lists makes one
    /// mail. Ids count from 1. Times received fall by 10,000 a place: the first mail has 100,000
    /// and the tenth 10,000, while an eleventh would get 0 and later ones less than that.
    /// </summary>
    static void Open(Host host, params (MailType Kind, int What, double Amount, string Message)[] mails)
    {
        LobbyShots.Lobby(host);
        host.Run(1);
        // The mailbox is open before the list comes, the order in which a server's answer would
        // reach it.
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_MAIL_BOX_POPUP);
        Models.mlMail.UpdateMailListV2(new()
        {
            order = K75MailModel.LastPage,
            msgeids = [.. mails.Select((_, place) => (long)place + 1)],
            rewardtypes = [.. mails.Select(mail => (short)mail.Kind)],
            propertytypes = [.. mails.Select(mail => mail.What)],
            amounts = [.. mails.Select(mail => mail.Amount)],
            titles = [.. mails.Select(mail => mail.Kind == MSGTYPE_NORMALMSG ? "mail.steeper" : "7972022")],
            messages = [.. mails.Select(mail => mail.Message)],
            recvtimes = [.. mails.Select((_, place) => 100_000 - 10_000 * place)],
            expiretimes = [.. mails.Select(_ => 0)],
        });
    }

    /// <summary>
    /// Returns the popup still empty; the caller has to call SetData, whose overload depends on
    /// what was obtained.
    /// </summary>
    static UI_PopupObtainItem Obtain(Host host)
    {
        LobbyShots.Lobby(host);
        host.Run(1);
        return Popups.RequestOpenPopUpUI<UI_PopupObtainItem>(UI_TYPE.UI_OBTAIN_ITEM_POPUP)!;
    }
}
