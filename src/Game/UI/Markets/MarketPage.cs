/*
 * Shows the goods of one market in a list and keeps them current while the page is enabled. Events
 * either redraw through Show or only raise a flag: isOpening after enabling, a login, a new day or
 * a return from the background, isOld after news of coins or knights. OnLateFrame acts on both
 * flags and then clears them, and it also runs the countdown. Show filters the goods into rows, by
 * which cards are drawn and taps are resolved. Sells decides which market all of this reads.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A market whose goods change: what it sells, and the button that brings other offers.</summary>
public abstract class MarketPage : UITabMenuMonoBase
{
    // Bound by name from the layout.
    public UIWrapContentController? Goods;
    public UILabel? Tickets, Wait;

    bool isOld, isOpening;
    /// <summary>
    /// No countdown has been written yet. Even 0 seconds differ from -1, so the label is also set
    /// when there is nothing to wait for.
    /// </summary>
    int shownTime = -1;
    /// <summary>
    /// Compared by reference: another list instance means other offers, while a purchase within the
    /// same list keeps the scroll position.
    /// </summary>
    List<MarketItem>? shown;
    List<MarketItem> rows = [];

    public MarketType Sells { get; set; }

    protected Market Market => Models.mlMarket.Get(Sells);

    protected override void OnStartUI() => Goods?.SetOnItemUpdate<MarketCard>((card, index) => card.SetData(rows[index]));

    protected override void OnEnableUI()
    {
        var news = NetworkEvent.Instance;
        Events.Add(Models.mlMarket.Changed, market => { if (market == Market) Show(); });
        Events.Add(Models.mlMarket.Bought, (market, answer) => { if (market == Market) Celebrate(answer); });
        // The |= keeps a mark set earlier in the frame when another currency changes after it.
        Events.Add(Money.money_update_event, (type, _) => isOld |= type == K75MarketModel.CoinOf(Sells));
        Events.Add(news.On<rs_char_add>(), _ => isOld = true); // soul stones
        Events.Add(news.On<rs_knight_soulstone2knight>(), _ => isOld = true);
        Events.Add(news.On<rs_login_complete>(), _ => isOpening = true);
        Events.Add(news.On<rs_change_day>(), _ => isOpening = true); // limits may begin anew
        Events.Add(ReferenceManager.Instant.ReturnFromBackground, () => isOpening = true);
        isOpening = true;
    }

    // Not as soon as it is enabled: tabs show all their pages for a moment when they start.
    protected override void OnLateFrame()
    {
        if (isOpening)
        {
            // Goods known from before are shown at once, while Open asks for newer ones. Without
            // any, the loading sign stands until Changed leads to Show.
            if (Market.Items.Count > 0) Show();
            else
            {
                Goods?.ShowLoading();
                Tickets.SetText("");
            }
            Open();
        }
        isOpening = false;
        if (isOld) Goods?.Renew();
        isOld = false;
        // Rounded up, so 0.4 seconds left still count as 1. The text is built anew only when the
        // whole number changes, not in each frame.
        var seconds = (int)Math.Ceiling(Market.RemainTime);
        if (seconds == shownTime) return;
        shownTime = seconds;
        Wait.SetText(seconds > 0 ? K75Text.Get("market.next", GeneralUtils.ParseTimeMarket(seconds)) : "");
    }

    /// <summary>Asks for what may have changed since the page was last seen.</summary>
    protected virtual void Open() => Models.mlMarket.Load(Sells);

    void Show()
    {
        // Hidden goods drop out here, so an index into rows may differ from the place in
        // Market.Items: if place 0 is hidden, row 0 is place 1.
        rows = Market.Items.FindAll(item => !item.IsHidden);
        Goods?.Reset(rows.Count, isResetPosition: shown != Market.Items); // other offers from the top
        shown = Market.Items;
        var ticket = K75MarketModel.TicketOf(Sells);
        var name = ticket == CurrencyType.NONE ? K75Text.Get("174116") : K75CommonUtil.GetCurrencyName(ticket);
        Tickets.SetText(K75Text.Get("market.tickets", name, Market.RemainUpdateCount, Market.MostTickets));
    }

    protected virtual void Celebrate(rs_market_buy answer)
    {
        // The place in the answer counts through Market.Items, hidden goods included, as it does
        // when UI_PopupItemMarketPurchase sends the order. It is no index into rows.
        var item = Market.Items[answer.itemPos];
        var kind = (GachaRewardType)answer.marketItem switch
        {
            GachaRewardType.EQUIPMENT => MailType.MSGTYPE_HERO_ITEM,
            GachaRewardType.ARTIFACT => MailType.MSGTYPE_ARTIFACT,
            GachaRewardType.CHARACTER => MailType.MSGTYPE_CHARACTER,
            0 => item.Kind, // servers may leave it to the offer
            _ => MailType.MSGTYPE_NONE,
        };
        if (kind is MailType.MSGTYPE_HERO_ITEM or MailType.MSGTYPE_ARTIFACT or MailType.MSGTYPE_CHARACTER)
            Popups.RequestOpenPopUpUI<UI_PopupObtainItem>(UI_TYPE.UI_OBTAIN_ITEM_POPUP)?.SetData(kind, answer.tableIndex, 1);
        else if (item.ItemType != MarketItemType.Summon) Toast("chest.found", item.Text.Name, $"{answer.itemAmount:n0}");
        else if (answer.marketItem != 0) Toast("obtain.mailed"); // else nobody knows what it has brought
    }

    // The buttons.
    void OnBuy()
    {
        // Ends for a tap outside the cards as well as for sold goods. Money is checked before the
        // limit, so whoever fails both is told about the money.
        if (Tapped is not { IsSold: false } item) return;
        if (!Money.CanAfford(item.Currency, item.CoinValue)) Popups.AddToastMsg(null, K75MarketModel.PoorText(item.Currency));
        else if (item.IsAtLimit) Toast("구매 제한 횟수에 도달했습니다");
        else UI_PopupItemMarketPurchase.Buy(Market, item);
    }

    void OnInfo()
    {
        if (Tapped is not { } item) return;
        var tables = K75TableUtil.Instant;
        if (item.ItemType is MarketItemType.SoulStone or MarketItemType.Character) UI_PopUpCharacterDetail.Open(tables.dicAllLibraryCharacters.GetValueOrDefault(item.TableIndex));
        else if (item.ItemType == MarketItemType.Equipment) UI_PopupEquipmentUpgrade.Open(tables.GetAllEquipmentByIndex(item.TableIndex));
        else if (item.ItemType == MarketItemType.Artifact) UI_PopupArtifactUpgrade.Open(tables.GetAllArtifactByIndex(item.TableIndex));
    }

    void OnOtherOffers() => UI_PopupItemMarketPurchase.Refresh(Market);

    /// <summary>
    /// Finds the card around the clicked button and takes its index into rows. Without a button or
    /// a card the index is -1, for which ElementAtOrDefault gives null.
    /// </summary>
    MarketItem? Tapped => rows.ElementAtOrDefault(UIButton.Current?.Node.GetAbove<MarketCard>()?.dataIndex ?? -1);
}
