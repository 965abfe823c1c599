/*
 * Opens the popups about promoting and awakening knights, for a knight at a chosen level of each.
 * Knight is the base: it fills a party, opens the lobby, hands out soul stones and brings the
 * levels, form and stats of one knight into step. Step wraps it for the popups in which a level is
 * gained, Celebrate for those that report success and Tell for those that explain. Tickets,
 * Material and Second go on after Step and change the open popup or the money.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class PromotionShots
{
    /// <summary>Somebody who can pay for most of it.</summary>
    [Shot("promotion", After = 1)]
    static void Promotion(Host host) => Step(host, UI_TYPE.UI_PROMOTION_POP_UP, 25, promotion: 1);

    /// <summary>The longest texts, and nothing to pay with.</summary>
    [Shot("promotion-last", After = 1)]
    static void Last(Host host) => Step(host, UI_TYPE.UI_PROMOTION_POP_UP, 42, promotion: 5, soulStones: 0);

    /// <summary>With what is hidden, since tickets aren't taken at present.</summary>
    [Shot("promotion-tickets", After = 1)]
    static void Tickets(Host host)
    {
        // Step returns the common base type, so the cast is needed to reach the ticket label and
        // button.
        var popup = (UI_PopUpPromotion)Step(host, UI_TYPE.UI_PROMOTION_POP_UP, 25, promotion: 4);
        popup.specialTicketLabel!.Node.Parent.Show();
        popup.specialPromoBtn.Show();
    }

    [Shot("promotion-material", After = 1)]
    static void Material(Host host)
    {
        var popup = Step(host, UI_TYPE.UI_PROMOTION_POP_UP, 25, promotion: 4);
        // The click comes half a second after the popup has opened, and the wait in the attribute
        // starts only after the click.
        host.Run(0.5f);
        popup.charViews[1].Node.Get<UIButton>()!.Click();
    }

    [Shot("awakening", After = 1)]
    static void Awakening(Host host) => Step(host, UI_TYPE.UI_POPUP_KNIGHT_AWAKING, 25, promotion: 6);

    /// <summary>With enough tickets, and nobody yet who would give soul stones.</summary>
    [Shot("awakening-second", After = 1)]
    static void Second(Host host)
    {
        Step(host, UI_TYPE.UI_POPUP_KNIGHT_AWAKING, 25, promotion: 6, awakening: 1, soulStones: 3000);
        Money.SetValue(CurrencyType.PT_AWAKENING_STONE, 12_345, permitSetGold: false);
        Money.SetValue(CurrencyType.PT_PROMO_SPECIALTICKET, 234, permitSetGold: false);
    }

    /// <summary>
    /// The same popup and knight as in Promoted, caught at 0.5 instead of 1.6 seconds, so the two
    /// shots show two moments of one sequence.
    /// </summary>
    [Shot("promoted-farewell", After = 0.5f)]
    static void Farewell(Host host) => Celebrate(host, UI_TYPE.UI_POPUP_SUCCESS_PROMOTION, promotion: 2, awakening: 0);

    [Shot("promoted", After = 1.6f)]
    static void Promoted(Host host) => Celebrate(host, UI_TYPE.UI_POPUP_SUCCESS_PROMOTION, promotion: 2, awakening: 0);

    [Shot("awakened", After = 1.6f)]
    static void Awakened(Host host) => Celebrate(host, UI_TYPE.UI_POPUP_SUCCESS_AWAKENING, promotion: 6, awakening: 1);

    [Shot("promotions-about", After = 1)]
    static void About(Host host) => Tell(host, UI_TYPE.UI_POPUP_KNIGHT_PROMO_INFO, 25, tab: 0);

    /// <summary>Nobody else gains as much.</summary>
    [Shot("promotions-about-awakening", After = 1)]
    static void AboutAwakening(Host host) => Tell(host, UI_TYPE.UI_POPUP_KNIGHT_PROMO_INFO, 52, tab: 1);

    [Shot("promotions-about-none", After = 1)]
    static void AboutNone(Host host) => Tell(host, UI_TYPE.UI_POPUP_KNIGHT_NONE_PROMO_INFO, 2, tab: 0);

    [Shot("awakening-about", After = 1)]
    static void AboutAwakenings(Host host) =>
        Popups.RequestOpenPopUpUI<UI_PopupKnightAwakenInfo>(UI_TYPE.UI_POPUP_KNIGHT_AWAKEN_INFO)!.SetData(Knight(host, 25, 6, 1));

    [Shot("promotions-bonus", After = 1)]
    static void Bonus(Host host)
    {
        // The two bonus figures are written by hand after Knight has built the party and before
        // the popup opens, so they aren't counted from the knights themselves.
        Knight(host, 25, 6, 0);
        (Characters.knightCountByPromoAndAwakeLevel, Characters.knightGoldLevelMaxBonusByPromoAndAwakeLevel) = (23, 184);
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_KNIGHT_GOLD_MAX_BONUS_BY_PROMO);
    }

    static KnightStepPopup Step(Host host, UI_TYPE type, int number, int promotion, int awakening = 0, int soulStones = 1200)
    {
        var knight = Knight(host, number, promotion, awakening, soulStones);
        var popup = Popups.RequestOpenPopUpUI<KnightStepPopup>(type)!;
        popup.SetData(knight);
        return popup;
    }

    static void Celebrate(Host host, UI_TYPE type, int promotion, int awakening)
    {
        var knight = Knight(host, 25, promotion, awakening);
        // The last two values are four fifths of the knight's present totals: a damage of 1000 is
        // passed as 800. Knight must have refreshed the stats by then.
        Popups.RequestOpenPopUpUI<UI_PopupSuccessPromotion>(type)!.SetData(knight, knight.mainStat.totalDamage * 0.8, knight.mainStat.totalHp * 0.8);
    }

    /// <summary>
    /// A knight who can rise is shown at promotion 3 and any other at 1; awakening is 0 for both.
    /// </summary>
    static void Tell(Host host, UI_TYPE type, int number, int tab) =>
        Popups.RequestOpenPopUpUI<UI_PopupKnightPromoInfo>(type)!.SetData(Knight(host, number, CanRise(number) ? 3 : 1, 0), tab);

    /// <summary>
    /// Asks SampleParty for the grade by number. Tell needs the answer before Knight has filled the
    /// party, so it must not depend on that party.
    /// </summary>
    static bool CanRise(int number) => SampleParty.Knight(number).grade >= K75PAM.Instant.PromoMinGrade;

    static K75CharacterData Knight(Host host, int number, int promotion, int awakening, int soulStones = 1200)
    {
        // The wanted number goes first, and Except takes it out of the rest so that it isn't in
        // twice: 25 makes a party of 14, while 2 is already among the others and makes 13. The
        // lookup of serial 3 below holds only while Fill gives that serial to the first number.
        SampleParty.Fill(stage: 27, level: 1000, [number, .. new[] { 17, 2, 22, 4, 30, 1, 3, 5, 6, 7, 8, 9, 10 }.Except([number])]);
        SampleParty.OpenLobby(host);
        // The stones thin out along the list: 1200 gives 1200, 600, 400, 300 and so on, in whole
        // numbers. Thus some knights can pay and others can't, and 0 leaves everybody with
        // nothing.
        foreach (var (place, other) in Characters.Knights.Index()) other.soulStone = soulStones / (place + 1);
        var knight = Characters.FindCharacterFromSerialId(3)!;
        (knight.promotionLv, knight.awakeningLv) = (promotion, awakening);
        // The form depends on both levels, so it is looked up with the new ones. The party's stats
        // are refreshed last, since Celebrate reads the totals from them.
        knight.SetForm(K75CharacterUtil.GetForm(knight.table!, promotion, awakening));
        Characters.UpdateActivePartyStats();
        host.Run(0.1f);
        return knight;
    }
}
