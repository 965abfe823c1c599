/*
 * Shows what the next promotion changes and buys it with soul stones or with tickets. ShowStep
 * fills the comparison and hands its price list to the base class, which sets up the material
 * views and then calls ShowButtons. Both click handlers send their request through Ask, which
 * records the old damage and health for the celebration that OnAnswer opens.
 */
using Hourgate.Engine;
using static Hourgate.Game.K75CharacterUtil;

namespace Hourgate.Game;

/// <summary>A knight's next promotion: what it changes, and what it takes.</summary>
public sealed class UI_PopUpPromotion : KnightStepPopup
{
    // Bound by name from the layout.
    public RankView? Now, Next;
    public ChangeView? MaxLevel, SkillPercent;
    public UILabel? giftLabel, noticeMaterialLabel, specialTicketLabel;
    public UISprite? specialTicketSprite;
    public UIButtonLayoutController? standardPromBtn;
    public UIButton? specialPromoBtn, specialRaidPromoBtn; // the layout hides the last two

    protected override void OnEnableUI()
    {
        base.OnEnableUI();
        Events.Busy<rq_knight_promo_gradeup>(standardPromBtn?.Button, specialPromoBtn, specialRaidPromoBtn);
        Events.Add(NetworkEvent.Instance.On<rs_knight_promo_gradeup>(), answer => OnAnswer(answer.result, answer.serialno, UI_TYPE.UI_POPUP_SUCCESS_PROMOTION));
    }

    protected override List<SoulStonePrice> ShowStep(K75CharacterData knight)
    {
        // Without a next promotion the empty price list leaves no givers to find, so the standard
        // button stays disabled.
        if (GetNextPromotion(knight) is not { } step) return [];
        var (now, next) = (knight.promotionLv, knight.promotionLv + 1);
        Now?.SetData(now);
        Next?.SetData(next);
        MaxLevel?.SetData($"{GetCurrentPromotionMaxLevel(knight):n0}", $"{step.MaxLv:n0}");
        // The format drops a decimal that is zero: 12.5 is shown as 12.5%, 12 as 12%.
        SkillPercent?.SetData($"{GetSkillPercent(knight, now):0.#}%", $"{GetSkillPercent(knight, next):0.#}%");
        giftLabel.SetText(DescribePromotion(step));
        specialTicketSprite.SetSprite(K75CommonUtil.GetCurrencyIconName(
            knight.table?.Region == CharacterRegionType.STANDARD ? CurrencyType.PT_PROMO_SPECIALTICKET : CurrencyType.PT_PROMO_RAID_SPECIALTICKET, isLarge: false));
        specialTicketLabel.SetText(GetUIDisplayStones(Math.Max(0, (int)Money.GetValue(CurrencyType.PT_PROMO_SPECIALTICKET)), GetNeedSpecialPromoTicketCount(knight)));

        var price = GetPrice(step);
        // The first price is the knight's own, so GetPrice has to return at least one entry. The
        // notice depends on his stones alone, whatever the other givers hold.
        var hasOwn = Characters.GetCharacterSoulStoneAmount(price[0].Knight.Index) >= price[0].Stones;
        noticeMaterialLabel.SetText(K75Text.Get(hasOwn ? "143039" : "1300120"));
        return price;
    }

    protected override void ShowButtons(K75CharacterData knight) => standardPromBtn?.SetBtnEnable(FindGivers() != null);

    void HandleOnClickStandardPromoBtn()
    {
        // FindGivers is null unless every material view has an owned giver with enough stones, so
        // a partial choice ends in the toast.
        if (FindGivers() is not { } givers) QueueToast("115");
        else Ask(knight => Net_Rq_CharacterPromoUpgrade(knight, givers, promoType: 0, ticketCount: 0, isSpecialPromo: false));
    }

    void HandleOnClickSpecialPromoBtn()
    {
        if (Knight is not { } knight) return;
        var tickets = GetNeedSpecialPromoTicketCount(knight);
        // Knights of the RAID region are turned away before the question is put. For the others
        // the number of tickets is fixed at the click, and no givers are sent.
        if (knight.table?.Region == CharacterRegionType.RAID) Toast("143079");
        else Popups.AddMsgBoxOkCancel(
            () => Ask(promoted => Net_Rq_CharacterPromoUpgrade(promoted, [], promoType: 1, tickets, isSpecialPromo: true)), null, K75Text.Get("143070", tickets), instantCallback: true);
    }

    void OnClickInfo()
    {
        if (Knight != null) UI_PopupKnightPromoInfo.Open(Knight);
    }
}
