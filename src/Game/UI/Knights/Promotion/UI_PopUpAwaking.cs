/*
 * Offers two ways to buy the next awakening: awakening stones with soul stones, or awakening
 * stones with tickets. The base class calls ShowStep for the texts and prices, then ShowButtons,
 * which runs again when a giver is chosen or one of the two currencies changes. A click checks the
 * price once more and sends the request through Ask, and the server's answer goes to OnAnswer,
 * which closes the popup and opens the celebration.
 */
using Hourgate.Engine;
using static Hourgate.Game.CurrencyType;
using static Hourgate.Game.K75CharacterUtil;

namespace Hourgate.Game;

/// <summary>A knight's next awakening, paid in awakening stones and, besides, in soul stones or in tickets.</summary>
public sealed class UI_PopUpAwaking : KnightStepPopup
{
    // Bound by name from the layout.
    public UILabel? stepLabel, MedalBonusLabel, specialPromoPriceLable;
    public ChangeView? MaxLevel, Runes;
    public UIButtonLayoutController? standardBtn, specialBtn;

    protected override void OnEnableUI()
    {
        base.OnEnableUI();
        Events.Busy<rq_knight_awakening_gradeup>(standardBtn?.Button, specialBtn?.Button);
        Events.Add(NetworkEvent.Instance.On<rs_knight_awakening_gradeup>(), answer => OnAnswer(answer.result, answer.serialno, UI_TYPE.UI_POPUP_SUCCESS_AWAKENING));
        Events.Add(Money.money_update_event, (type, _) =>
        {
            // Money can change before SetData has named a knight, hence the null check.
            if (type is PT_AWAKENING_STONE or PT_PROMO_SPECIALTICKET && Knight != null) ShowButtons(Knight);
        });
    }

    protected override List<SoulStonePrice> ShowStep(K75CharacterData knight)
    {
        // With no awakening left the empty list hides the material views and makes FindGivers
        // return null, so the standard button isn't ready.
        if (GetNextAwakening(knight) is not { } step) return [];
        var next = knight.awakeningLv + 1;
        stepLabel.SetText(K75Text.Get("630051", next));
        MaxLevel?.SetData($"{GetCurrentPromotionMaxLevel(knight):n0}", $"{step.MaxLv:n0}");
        Runes?.SetData($"{GetCurrentRuneMax(knight, knight.awakeningLv)}", $"{GetCurrentRuneMax(knight, next)}");
        MedalBonusLabel.SetText(K75Text.Get("31107", K75PAM.Instant.AwakeIncreaseMedalRate));
        return GetPrice(step);
    }

    protected override void ShowButtons(K75CharacterData knight)
    {
        var (stones, special) = (GetNextAwakening(knight)?.AwakeningStone ?? 0, GetNeedSpecialAwakeningStoneCount(knight));
        var (tickets, needed) = (Math.Max(0, (int)Money.GetValue(PT_PROMO_SPECIALTICKET)), GetNeedSpecialAwakeningTicketCount(knight));
        // These calls only set how the buttons look. The click handlers test the same conditions
        // again and name what is missing in a toast.
        standardBtn?.SetPrice($"{stones:n0}", Has(stones), isReady: FindGivers() != null);
        specialBtn?.SetPrice($"{special:n0}", Has(special), isReady: tickets >= needed);
        specialPromoPriceLable.SetText(GetUIDisplayStones(tickets, needed));
    }

    static bool Has(int stones) => Money.GetValue(PT_AWAKENING_STONE) >= stones;

    void HandleOnClickStandardAwakeBtn()
    {
        if (Knight is not { } knight) return;
        // Missing givers are reported before missing awakening stones, so only one toast appears.
        if (FindGivers() is not { } givers) QueueToast("123");
        else if (!Has(GetNextAwakening(knight)?.AwakeningStone ?? 0)) QueueToast("121");
        else Ask(awakened => Net_Rq_CharacterAwakeningUpgrade(awakened, givers, awakeType: 0, ticketCount: 0, isSpecialAwake: false));
    }

    void HandleOnClickSpecialAwakeningBtn()
    {
        if (Knight is not { } knight) return;
        var tickets = GetNeedSpecialAwakeningTicketCount(knight);
        // This way needs no givers, so an empty list is sent. Ask runs only once the player
        // confirms, and does nothing if the knight has risen in the meantime.
        if (!Has(GetNeedSpecialAwakeningStoneCount(knight))) QueueToast("121");
        else if (Money.GetValue(PT_PROMO_SPECIALTICKET) < tickets) QueueToast("105");
        else Popups.AddMsgBoxOkCancel(
            () => Ask(awakened => Net_Rq_CharacterAwakeningUpgrade(awakened, [], awakeType: 1, tickets, isSpecialAwake: true)), null, K75Text.Get("630011", tickets), instantCallback: true);
    }

    void OnClickInfo()
    {
        if (Knight != null) Popups.RequestOpenPopUpUI<UI_PopupKnightAwakenInfo>(UI_TYPE.UI_POPUP_KNIGHT_AWAKEN_INFO)?.SetData(Knight);
    }
}
