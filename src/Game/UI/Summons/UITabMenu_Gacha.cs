/*
 * Runs the tab where the player picks an altar and a way to summon. A change of the toggle leads
 * to ToggleSummonType, which sets tabMode, and the methods that show amounts, countdown and
 * showcase all read the altar from there. Changes of money or free tickets only mark the amounts
 * as old; OnLateFrame then redraws them, follows the free countdown and rolls the showcase. A tap
 * on a summon goes through Ask, which hands the altar to a dialog and sends no purchase itself.
 */
using Hourgate.Engine;
using static Hourgate.Game.CurrencyType;
using static Hourgate.Game.NoticeManager.NoticeType;

namespace Hourgate.Game;

/// <summary>The altars: who may come, the two ways to summon him, and how near the promised one is.</summary>
public sealed partial class UITabMenu_Gacha : UITabMenuMonoBase
{
    /// <summary>
    /// The index is both the toggle's position and the SummonTab value, so the rows must keep that
    /// order. Runes, at index 3, have no row, and the loop in OnStartUI gives their toggle no red
    /// dot.
    /// </summary>
    static readonly NoticeManager.NoticeType[][] notices = [[SummonKnightN, SummonKnightP], [SummonEquipmentN, SummonEquipmentP], [SummonArtifactN, SummonArtifactP]];

    // Bound by name from the layout.
    public UIToggleController? SummonTypeToggle;
    public UISprite? normalCurrencySpr, premiumCurrencySpr, promiseIcon;
    public UILabel? normalAmountLabel, normalDescLabel, normalMileageLabel, premiumAmountLabel, premiumDescLabel, premiumTimeLabel;
    public UILabel? mileageNameLabel, mileageValueLabel, mileageDescLabel;
    public UIProgressBar? normalMileageBar, mileageBar;
    public Node? normalMileage, normalMileageBG, premiumFreeTextObj, premiumTimeObj, premiumFXObj, mileageEffect;
    public UIButtonLayoutController? mileageSummonBtn;

    // The altar of runes has offers of its own.
    const int Runes = 3;
    public Node? Ways;
    public RuneSummon? RuneSummon;

    SummonTab tabMode;
    /// <summary>
    /// Set by events and cleared by ShowAmounts, so several changes within one frame cost a single
    /// redraw.
    /// </summary>
    bool isOld;
    int freeIn;

    GachaData Altar => Summons.GetType2GachaData(tabMode);

    protected override void OnStartUI()
    {
        if (SummonTypeToggle != null)
        {
            for (var i = 0; i < notices.Length; i++) NoticeManager.Instant.AddNoticeObject(SummonTypeToggle.Toggles[i]?.Node.FindDeep("Notice"), notices[i]);
            Events.Add(SummonTypeToggle.Changed, index =>
            {
                Scene.Show(index != Runes);
                // Has to come before ToggleSummonType: ShowAmounts clears the red dots only if
                // Ways isn't hidden.
                Ways.Show(index != Runes);
                // Runes don't reach tabMode, which has no value for them. It keeps the altar shown
                // before, and OnLateFrame goes on working with that one.
                if (index == Runes) RuneSummon?.UI_Open();
                else
                {
                    RuneSummon?.UI_Close();
                    ToggleSummonType((SummonTab)index);
                }
            });
        }
        Events.Add(Summons.TicketBought, (type, amount) =>
            Popups.RequestOpenPopUpUI<UI_PopupObtainItem>(UI_TYPE.UI_OBTAIN_ITEM_POPUP)?.SetData(MailType.MSGTYPE_PROPERTY, (int)type, amount));
        CreateRollingData();
    }

    protected override void OnEnableUI()
    {
        BackButtonManager.Instant.ActiveTab = this;
        // Gold pays for nothing shown here. The |= keeps an earlier mark: gold that comes after a
        // ticket in the same frame doesn't wipe it out.
        Events.Add(Money.money_update_event, (type, _) => isOld |= type != PT_GOLD);
        Events.Add(Summons.CallBack_FreeTicket, _ => isOld = true);
        Events.Add(ReferenceManager.Instant.EventDataUpdate, () =>
        {
            GetEventData();
            ShowRolling();
        });
        Begin();
    }

    public override void OnReOpenTab() => Begin();

    /// <summary>From the first altar, with whom the server offers now.</summary>
    void Begin()
    {
        Session.On_rq_summon_list();
        // Events and order are renewed before the toggle is reset, because ShowRolling, which
        // follows a change of altar, picks its event by both.
        GetEventData();
        SetRollingOrder(0);
        SummonTypeToggle?.Reset((int)SummonTab.Character);
    }

    protected override void OnLateFrame()
    {
        if (freeIn != Altar.FreeIn) ShowFree();
        if (isOld) ShowAmounts();
        Roll();
    }

    void ToggleSummonType(SummonTab type)
    {
        tabMode = type;
        // Each altar has three texts in a row. For Equipment, 1300707 + 3 * 1 gives 1300710 for
        // the promise, 1300711 for normal summons and 1300712 for premium ones; ShowEvent sets the
        // last, unless an event replaces it.
        mileageNameLabel.SetText(K75Text.Get(TextOf(type)));
        normalDescLabel.SetText(K75Text.Get(TextOf(type) + 1));
        normalCurrencySpr.SetSprite(K75CommonUtil.GetCurrencyIconName(K75GachaModel.GetTicketType_Normal(type), isLarge: true));
        premiumCurrencySpr.SetSprite(K75CommonUtil.GetCurrencyIconName(K75GachaModel.GetTicketType_Premium(type), isLarge: true));
        promiseIcon.SetSprite(Altar.Milage?.IconName);
        ShowAmounts();
        ShowFree();
        ShowRolling();
        CheckOneTimeFullBanner();
    }

    /// <summary>The first of an altar's texts: whom it promises, then what normal and premium summons bring.</summary>
    static int TextOf(SummonTab altar) => 1300707 + 3 * (int)altar;

    void ShowAmounts()
    {
        // Cleared first, so that a change reported while the rest runs would still bring another
        // redraw.
        isOld = false;
        // The player sees what the red dots tell of, also when it comes while he looks. Before the altar of runes he doesn't.
        if (Ways is not { ActiveSelf: false }) foreach (var notice in notices[(int)tabMode]) NoticeManager.Instant.SetActive(notice, false);
        normalAmountLabel.SetText(Owned(K75GachaModel.GetTicketType_Normal(tabMode)));
        premiumAmountLabel.SetText(Owned(K75GachaModel.GetTicketType_Premium(tabMode)));
        SetNormalMileage();
        SetMileageBar();

        // A balance below zero shows as 0.
        static string Owned(CurrencyType ticket) => K75CommonUtil.GetUIDisplay1000Mark(Math.Max(0, Money.GetValue(ticket)), DamagePointType.Point2, needOnlyNaturalNum: true);
    }

    /// <summary>Normal summons earn a premium ticket, which the player takes himself.</summary>
    void SetNormalMileage()
    {
        var (points, price) = (K75GachaModel.GetPoint_NormalMileage(tabMode), K75GachaModel.GetShopPrice_NormalMileage(tabMode));
        // One of the two nodes shows at a time: at 7 points of 10 it is normalMileage, with 3 left
        // to earn; from 10 on it is normalMileageBG.
        normalMileage.Show(points < price);
        normalMileageBG.Show(points >= price);
        normalMileageLabel.SetText(K75Text.Get("summon.ticket.left", price - points));
        normalMileageBar.SetValue(points, price);
    }

    void SetMileageBar()
    {
        if (Altar.Milage is not { } promise) return;
        var points = K75GachaModel.GetPoint_PremiumMileage(tabMode);
        var isReady = points >= promise.Price;
        mileageValueLabel.SetText($"{points:n0}/{promise.Price:n0}");
        mileageBar.SetValue(points, promise.Price);
        mileageDescLabel.SetText(isReady ? K75Text.Get("summon.promise.ready") : K75Text.Get("summon.promise.left", promise.Price - points));
        mileageSummonBtn?.SetBtnEnable(isReady);
        mileageEffect.Show(isReady);
    }

    void ShowFree()
    {
        // Remembered for the comparison in OnLateFrame, which would otherwise call this in each
        // frame.
        freeIn = Altar.FreeIn;
        premiumFreeTextObj.Show(freeIn == 0);
        premiumFXObj.Show(freeIn == 0);
        premiumTimeObj.Show(freeIn > 0);
        premiumTimeLabel.SetText(K75Text.Get("summon.free.in", GeneralUtils.ParseTimeHMS(freeIn)));
    }

    void OnClickNomalSummon() => Ask(isPremium: false);
    void OnClickPremiumSummon() => Ask(isPremium: true);

    void OnClickMileageSummon()
    {
        if (Altar.Milage is not { } promise) return;
        // Reckoned anew at the tap. At 150 points of 200 a toast names the 50 that are left; at
        // 200 nothing is left, and the dialog opens with the promised offer.
        var left = promise.Price - K75GachaModel.GetPoint_PremiumMileage(tabMode);
        if (left > 0) Toast("summon.promise.left", left);
        else Ask(isPremium: true, promise);
    }

    void OnClickSummonInfoBtn() => Popups.RequestOpenPopUpUI<UI_PopupSummonPercent>(UI_TYPE.UI_SUMMON_PERCENT_POPUP)?.SetData(isProbabilityView: false, tabMode);

    void OnClickMileage2Ticket() => K75GachaModel.ExchangeTicket_NormalMileage(tabMode);

    /// <summary>
    /// Only the mileage button passes a promised offer; for the other two it stays null, and
    /// isPremium alone tells the dialog which way was chosen.
    /// </summary>
    void Ask(bool isPremium, SummonData_Info? promised = null)
    {
        if (Session.IsDue<rq_summon_buy>()) return; // the last of many taps on the one that is on its way
        Popups.RequestOpenPopUpUI<UI_PopupSummonDialog>(UI_TYPE.UI_SUMMON_DIALOG)?.SetData(Altar, isPremium, promised);
    }
}
