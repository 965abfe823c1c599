/*
 * Shows the chests of PT_CHEST_KEY_STAGE and passes on the taps on their buttons. ChestMarket
 * keeps the list and fills each ChestCard by index; a tap leads back through the card's dataIndex
 * to the same list. When the number of those keys changes the cards are redrawn, as each works out
 * for itself whether its price can be paid.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The market's page of chests, which keys of the road open.</summary>
public sealed class ChestMarket : UITabMenuMonoBase
{
    // Bound by name from the layout.
    public UIWrapContentController? Chests;
    public UILabel? maxKeyLabel;

    readonly List<Chest_Info> chestList = K75ChestModel.GetChestList(CurrencyType.PT_CHEST_KEY_STAGE);

    protected override void OnStartUI() => Chests?.SetOnItemUpdate<ChestCard>((card, index) => card.SetData(chestList[index]));

    protected override void OnEnableUI()
    {
        Events.Add(Money.money_update_event, (type, _) => { if (type == CurrencyType.PT_CHEST_KEY_STAGE) Chests?.Renew(); });
        Chests?.Reset(chestList.Count);
        // The room grows with the hero's level: at level 20, a ChestMaxKeyCount of 5 would give
        // 100.
        maxKeyLabel.SetText(K75Text.Get("chest.room", Journey.HeroLevel, Journey.HeroLevel * K75PAM.Instant.ChestMaxKeyCount));
    }

    // The buttons.
    void OnOpen()
    {
        if (Tapped is { } chest) Models.mlChestModel.On_rq_chest_open(chest);
    }

    void OnContent()
    {
        if (Tapped is { } chest) Popups.RequestOpenPopUpUI<UI_PopupChestRewardList>(UI_TYPE.UI_POPUP_CHEST_ITEM_LIST)?.SetData(chest);
    }

    /// <summary>
    /// Without a pressed button, or a card above it, the index is -1, for which ElementAtOrDefault
    /// gives no chest instead of throwing.
    /// </summary>
    Chest_Info? Tapped => chestList.ElementAtOrDefault(UIButton.Current?.Node.GetAbove<ChestCard>()?.dataIndex ?? -1);
}

/// <summary>One of them, and what it takes.</summary>
public sealed class ChestCard : UIViewBase
{
    // Bound by name from the layout.
    public UISprite? Icon;
    public UILabel? Name, About;
    public UIButtonLayoutController? Open;
    public Node? Guide;

    public void SetData(Chest_Info chest)
    {
        // Having exactly the price is enough.
        var canPay = Money.GetValue(chest.CoinType) >= chest.CoinValue;
        Icon.SetSprite(chest.Icon);
        Name.SetText(K75Text.Get(chest.TitleLocalIndex));
        About.SetText(K75Text.Get(chest.DescLocalIndex));
        Open?.SetPrice($"{chest.CoinValue:n0}", canPay);
        Guide.Show(canPay);
    }
}
