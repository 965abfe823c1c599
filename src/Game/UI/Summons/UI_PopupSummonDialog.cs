/*
 * Fills the popup between choosing an altar and summoning there, in one of two modes that SetData
 * picks. With a promised summon it shows that summon's grade and hides tickets and offers; without
 * one it shows the tickets owned, how many summons they pay for, and the buttons to buy. In the
 * second mode ShowTickets repaints the ticket part when the matching currency changes or the free
 * summon comes or goes. SetTutorial has to follow SetData, because both write the speech label.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Asks how many are to come, and tells what that costs. A promised one comes alone, and is paid already.</summary>
public sealed class UI_PopupSummonDialog : UI_PopupBase
{
    // Bound by name from the layout.
    public UISprite? Banner, kCurrencyIcon;
    public UILabel? titleLabel, kAmountLabel, kAmountDescLabel, kSpeechLabel, kNoticeDescLabel, kNormalSummonDescLabel;
    public Node? Tickets, Promise;
    public SummonButtons? Offers;
    public GradeManager? promisedGrade;

    GachaData? altar;
    SummonData_Info? promised;
    bool isPremium, isFree, isTutorial;

    /// <summary>The next summon is free and only closes the popup: the tutorial shows who comes.</summary>
    public void SetTutorial(bool isTutorial)
    {
        this.isTutorial = isTutorial;
        if (!isTutorial) return;
        kSpeechLabel.SetText(K75Text.Get("summon.free.now"));
        Offers?.SummonOne?.SetPrice(K75Text.Get("summon.free"), canPay: true);
        Offers?.SummonOne?.Icon.Show(false);
    }

    /// <summary>Whether the tutorial has taken the summon.</summary>
    internal bool LeaveToTutorial()
    {
        if (!isTutorial) return false;
        Close();
        return true;
    }

    protected override void OnEnableUI() => Events.Add(Money.money_update_event, (type, _) =>
    {
        // A promised summon is left out because SetData returns before it fills the ticket labels
        // for one.
        if (altar != null && promised == null && type == TicketOf(altar)) ShowTickets(altar);
    });

    protected override void OnDisableUI() => isTutorial = false;

    /// <summary>The free one may come while the player thinks it over.</summary>
    protected override void OnFrame()
    {
        // ShowTickets stores the state it has drawn, so this repaints once per change and not on
        // each frame.
        if (altar != null && promised == null && isFree != IsFree(altar)) ShowTickets(altar);
    }

    /// <param name="promised">The summon that a full bar pays for; none to choose between one and ten.</param>
    public void SetData(GachaData altar, bool isPremium, SummonData_Info? promised = null)
    {
        (this.altar, this.isPremium, this.promised) = (altar, isPremium, promised);
        Banner.SetSprite(UITabMenu_Gacha.BannerOf(altar.Type));
        Tickets.Show(promised == null);
        Offers.Show(promised == null);
        Promise.Show(promised != null);
        kNormalSummonDescLabel.Show(!isPremium || promised != null);
        var type = (int)altar.Type;
        if (promised != null)
        {
            titleLabel.SetText(K75Text.Get("1300673"));
            kNoticeDescLabel.SetText(K75Text.Get(1300674 + type));
            kNormalSummonDescLabel.SetText(K75Text.Get("1300689"));
            promisedGrade?.SetGrade_byGridTable(GeneralUtils.GetRankFromGatchIndex(promised.GachaIndex[0]).Min);
            return;
        }
        titleLabel.SetText(K75Text.Get(isPremium ? "1300681" : "1300677"));
        // The keys run in blocks of three, indexed by altar type: 1300690 to 1300692 here, 1300693
        // to 1300695 while mileage is missing, 1300696 to 1300698 once it is full. A type above 2
        // would read from the next block.
        kNoticeDescLabel.SetText(K75Text.Get((isPremium ? 1300670 : 1300690) + type));
        kAmountDescLabel.SetText(K75Text.Get((isPremium ? 1300682 : 1300678) + type));
        // With a price of 100 and 30 points, left is 70 and goes into the text. At 0 or below, the
        // text without a number is used.
        var left = K75GachaModel.GetShopPrice_NormalMileage(altar.Type) - K75GachaModel.GetPoint_NormalMileage(altar.Type);
        kNormalSummonDescLabel.SetText(left > 0 ? K75Text.Get($"{1300693 + type}", left) : K75Text.Get(1300696 + type));
        ShowTickets(altar);
        Offers?.SetData(altar, isPremium);
    }

    /// <summary>
    /// An altar without such an offer counts as not free, since the pattern fails on null.
    /// </summary>
    bool IsFree(GachaData altar) => altar.Offer(isPremium, isTen: false) is { IsFreeAtTimes: true };

    CurrencyType TicketOf(GachaData altar) => isPremium ? K75GachaModel.GetTicketType_Premium(altar.Type) : K75GachaModel.GetTicketType_Normal(altar.Type);

    void ShowTickets(GachaData altar)
    {
        isFree = IsFree(altar);
        var ticket = TicketOf(altar);
        var owned = Math.Max(0, Money.GetValue(ticket));
        kCurrencyIcon.SetSprite(K75CommonUtil.GetCurrencyIconName(ticket, isLarge: true));
        kAmountLabel.SetText(K75CommonUtil.GetUIDisplay1000Mark(owned, DamagePointType.Point2, needOnlyNaturalNum: true));
        var price = (isPremium ? altar.Premium_Ticket : altar.Normal)?.Price ?? 1;
        // 25 tickets at a price of 10 give 2.5, so 2 summons. With 7 tickets it is 0, and isFree
        // decides between the two other texts.
        var draws = Math.Floor(owned / price);
        kSpeechLabel.SetText(draws >= 1 ? K75Text.Get("1300685", draws) : K75Text.Get(isFree ? "summon.free.now" : "1300688"));
    }

    void OnPromised() => SummonButtons.Buy(promised, this);

    void OnClickInfo()
    {
        if (altar != null) Popups.RequestOpenPopUpUI<UI_PopupSummonPercent>(UI_TYPE.UI_SUMMON_PERCENT_POPUP)?.SetData(isProbabilityView: true, altar.Type);
    }
}
