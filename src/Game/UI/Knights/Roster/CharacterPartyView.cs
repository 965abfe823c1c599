/*
 * Fills one row of the list and answers its buttons. SetData takes the entry the row now stands
 * for, writes his name, rank and marks, then calls ShowWorth for the figures that grow and
 * ShowOffers for what gold can buy; the tab calls those two alone when only stats or money change.
 * Choose picks the one action open to the knight, and ShowAction shows its node. After a level-up
 * Celebrate opens the button for several levels. Rows are reused as the list scrolls, so whatever
 * one knight switches on must be set again for the next.
 */
using System.Globalization;
using Hourgate.Engine;
using static Hourgate.Game.DamagePointType;

namespace Hourgate.Game;

/// <summary>A row of the knights' tab: a knight to raise or to call into the party, a free place in it, or one for sale.</summary>
public sealed class CharacterPartyView : UIViewBase
{
    static readonly Colour plain = Colour.FromRgb(0xffffff), preferred = Colour.FromRgb(0xd9c8ff);

    // Bound by name from the layout.
    public Node? emptyObj, buyObj, Upgrades, newObj, upgradeGuideObj, promoGuideObj, goldLevelUpBtnGuideObj, joinGuideObj;
    public GradeManager? gradeStars;
    public UISprite? standardObj, charIcon, areaIcon, Promotion, damageSprite, defenseSprite;
    public UICharIconBGController? Frame;
    public UILabel? emptyLabel, nameLabel, awakeLabel, upgradeLevelLabel, levelLabel, damageLabel, levelUpIncreaseRateLabel, hpLabel, defenseLabel;
    public UISprite[] skillIcons = [], skillTargets = [];
    public UILevelUpButtonContoller? levelUpCon;
    public UIButtonLayoutController? levelUpBtn, TranscendBtn, notHaveCharObj, BuyPlace;
    public UIButton? joinPartyEvent;
    public Node? maxLevelSprite, needPromotionSprite, needAwakening;
    public UIEffectPlayer? effectPlayer;

    /// <summary>
    /// isManyAdvised says that the hand has passed to the button for several levels, and counts
    /// only while levelUpCon is open.
    /// </summary>
    bool isReserve, isManyAdvised;

    /// <summary>Who is in the row; nobody in one that offers a place.</summary>
    public K75CharacterData? Knight { get; private set; }

    /// <param name="entry">A knight, or what <see cref="K75CharacterModel.activeListForUI"/> has in place of one.</param>
    public void SetData(long entry, bool isReserve)
    {
        var next = Characters.FindCharacterFromSerialId(entry);
        // A refresh may bring the same knight again; his running effect and open button then stay
        // as they are.
        if (next != Knight)
        {
            // Both belong to who was raised, not to the row that scrolls on.
            effectPlayer?.DisableEffect();
            levelUpCon?.SetOpen(false, entry, isInstantly: true);
        }
        (Knight, this.isReserve) = (next, isReserve);
        standardObj.Show(next != null);
        emptyObj.Show(entry == K75CharacterModel.FreePlace);
        emptyLabel.SetText(K75Text.Get(Characters.Known(Characters.InactivePartyList).Any(knight => !knight.onlySoulStone) ? "party.fill" : "party.fill.none"));
        buyObj.Show(entry == K75CharacterModel.PlaceForSale);
        // A row that offers a place needs only the nodes set above.
        if (next?.table is not { } row) return;

        dataIndex = row.Index;
        Frame?.SetImage(row.Rank);
        charIcon.SetSprite(row.UIListIconName);
        areaIcon.SetSprite(K75CharacterUtil.GetCharacterAreaSpriteName(row.Area, isBasic: true));
        gradeStars?.SetGrade_byGridTable(row.Rank);
        // Plain must be set explicitly, or a reused row would keep the tint of the knight before.
        standardObj.SetColour(isReserve && K75CharacterUtil.IsPreferred(row, Characters.sortingInactiveParytType) ? preferred : plain);
        nameLabel.SetText(K75Text.Get(row.LocalNameIndex));
        awakeLabel.Show(next.awakeningLv > 0);
        awakeLabel.SetText($"+{next.awakeningLv}");
        Upgrades.Show(next.upgradeLv > 0);
        upgradeLevelLabel.SetText(GeneralUtils.GetUpgradeLvl(next.upgradeLv));
        Promotion.Show(next.promotionLv > 1);
        Promotion.SetSprite(GeneralUtils.GetCharRarityTextSprite(next.promotionLv));
        newObj.Show(Characters.newCharacterList.Contains(next.serialId));
        promoGuideObj.Show(next.needPromoGuide);
        // Promotion goes first: a knight due for both gets only that hand, and one in the reserve
        // gets no upgrade hand.
        upgradeGuideObj.Show(next.needUpgradeGuide && !next.needPromoGuide && !isReserve);
        joinGuideObj.Show(isReserve && K75CharacterUtil.IsWantedInParty(entry));
        ShowWorth();
        ShowOffers();
    }

    /// <summary>How far the knight has come, and what the next level adds.</summary>
    public void ShowWorth()
    {
        // The tab calls this on all its rows, so empty and inactive ones have to be passed over
        // here.
        if (Knight is not { table: { } row } knight || !Node.IsActive) return;
        var stat = knight.mainStat;
        // One buffer serves three texts in turn. Each must reach its label before the next
        // TryWrite overwrites it, and only the first length characters belong to the current text.
        Span<char> text = stackalloc char[64];
        text.TryWrite(CultureInfo.InvariantCulture, $"Lv.{knight.goldLv:n0}", out var length);
        levelLabel.SetText(text[..length]);
        damageSprite.SetSprite(K75CharacterUtil.GetCharacterAttackDamageTypeSpriteName(row));
        damageLabel?.SetNumber(Short(stat.totalDamage));
        hpLabel?.SetNumber(Short(stat.totalHp));
        // The gain is the damage reckoned one level on, less the present total: 1,250 against
        // 1,200 gives 50. At 10 or less it is written with Point1, above that like the totals.
        var gain = K75Formula.GetCharacterLevelDamage(knight, 1) - stat.totalDamage;
        text.TryWrite(CultureInfo.InvariantCulture, $"+{(gain <= new BigDecimal(10) ? K75CommonUtil.Shorten(gain, Point1) : Short(gain))}", out length);
        // The higher defence is the one shown; at 30 against 30 the physical one wins.
        var isMagical = stat.totalMagicalDef > stat.totalPhysicalDef;
        defenseSprite.SetSprite(K75CharacterUtil.GetCharacterDefensTypeSpriteName(isMagical ? K75CharacterUtil.DefensType.MAGICAL : K75CharacterUtil.DefensType.PHYSICAL));
        var action = Choose(knight);
        // The gain belongs to the level-up button; beside any other action an empty text clears
        // the label.
        levelUpIncreaseRateLabel.SetText(action == levelUpBtn?.Node ? text[..length] : default);
        // The cast drops the fraction, so 12.9 reads 12%.
        text.TryWrite(CultureInfo.InvariantCulture, $"{(int)(isMagical ? stat.totalMagicalDef : stat.totalPhysicalDef)}%", out length);
        defenseLabel.SetText(text[..length]);
        // Both arrays are read with the same index, so skillTargets must be at least as long as
        // skillIcons.
        for (var i = 0; i < skillIcons.Length; i++)
        {
            var skill = K75CharacterUtil.GetCharacterPassiveSkillInfo(knight, i);
            var effect = CSysEffect_Manager.Instance.GetInfo(skill?.SysEffectIndex ?? 0);
            // Without a skill the left side is null, which does not equal false, so an empty slot
            // counts as not learnt.
            var isLearnt = skill?.IsLock(knight.goldLv) == false;
            skillIcons[i].Show(skill != null);
            skillIcons[i].SetSprite(effect?.PlainIcon);
            skillIcons[i].SetAlpha(isLearnt ? 1 : 0.3f);
            var target = K75CharacterUtil.GetSysTargetIconTarget(effect?.Target ?? default);
            skillTargets[i].SetSprite(target);
            skillTargets[i].Show(isLearnt && target != "");
        }
        ShowAction(action);
    }

    /// <summary>What the gold can buy here. Once a frame at most.</summary>
    public void ShowOffers()
    {
        if (Knight is not { } knight) return;
        levelUpBtn?.SetBtnEnable(K75CharacterUtil.isPossibleGoldLevelUp(knight, 1));
        if (levelUpCon is not { IsOpen: true } many) return;
        var price = K75CharacterUtil.GetMaxGoldLevelUpStep(knight, K75CharacterUtil.GetCanGoldLevelUpCount(knight, out _), out var count);
        // The step may reach past the knight's highest level. At level 95 of 100 a step of 10 is
        // cut to 5, and the price is reckoned again for those 5, so that count and cost agree.
        if (K75CharacterUtil.GetMaxGoldLevel(knight) - knight.goldLv is var left && count > left) (count, price) = (left, K75CharacterUtil.GetGoldByLevelUpCount(knight, left));
        many.SetButtonConData(isManyAdvised, new LevelUpOffer(count, price));
    }

    /// <summary>Points a newcomer at the knight, unless a hand points already at the levels that are offered him at once.</summary>
    /// <param name="neediest">Who needs gold most. He goes on having a hand after his first level.</param>
    public void SetActiveGuide(K75CharacterData? neediest) => goldLevelUpBtnGuideObj.Show(Knight is { } knight && (levelUpBtn is { Node.ActiveSelf: true } || TranscendBtn is { Node.ActiveSelf: true })
        && (K75CharacterUtil.IsGoldLevelUpAdvised(knight) || knight == neediest && !(isManyAdvised && levelUpCon is { IsOpen: true })));

    /// <summary>The knight has gained levels: more are offered at once, and skills that have opened swell.</summary>
    public void Celebrate()
    {
        if (Knight is not { } knight) return;
        // The hand goes with the offer, and stays there as long as that does.
        isManyAdvised = goldLevelUpBtnGuideObj is { ActiveSelf: true } || isManyAdvised && levelUpCon is { IsOpen: true };
        // Opened only after isManyAdvised is worked out, which asks whether the button was open
        // before. The other way round, advice from an earlier offer would live on.
        levelUpCon?.SetOpen(true, knight.serialId);
        ShowWorth();
        ShowOffers();
        PlayEffect();
        // The tab moves uiPrevGoldLv up only after this returns, so here it still holds the level
        // before the gain. A skill swells if its own level differs between the two.
        for (var i = 0; i < skillIcons.Length; i++)
            if (K75CharacterUtil.GetCharacterPassiveSkillInfo(knight, i) is { } skill
                && skill.GetCurrentLevel(knight.goldLv, knight.awakeningLv) != skill.GetCurrentLevel(knight.uiPrevGoldLv, knight.awakeningLv))
                skillIcons[i].Node.Get<UIScaleEffecter>()?.Play();
    }

    /// <summary>
    /// Serves as the end of a level-up, and alone for a transcendence, which opens no offer.
    /// </summary>
    public void PlayEffect()
    {
        effectPlayer?.PlayEffect();
        damageLabel?.Node.Get<UIScaleEffecter>()?.Play();
        hpLabel?.Node.Get<UIScaleEffecter>()?.Play();
    }

    /// <summary>The one thing that can be done with the knight here.</summary>
    Node? Choose(K75CharacterData knight)
    {
        // The first case that fits wins, so the order matters. A knight of whom there are only
        // soul stones must be caught before the reserve would offer to let him join.
        if (knight.onlySoulStone) return notHaveCharObj?.Node;
        if (isReserve) return joinPartyEvent?.Node;
        // Asked before the level check, which would otherwise offer gold levels to a knight who
        // has to transcend first.
        if (K75CharacterUtil.IsNeedTranscendence(knight, out _)) return TranscendBtn?.Node;
        if (knight.goldLv < K75CharacterUtil.GetMaxGoldLevel(knight)) return levelUpBtn?.Node;
        // Reached only at the highest level for now: a promotion is named first, then an
        // awakening, and the maximum only when neither is open.
        if (K75CharacterUtil.CanBePromoted(knight) && knight.promotionLv < K75CharacterUtil.GetPromoMaxLevel(knight)) return needPromotionSprite;
        return K75CharacterUtil.CanAwaken(knight) ? needAwakening : maxLevelSprite;
    }

    void ShowAction(Node? action)
    {
        levelUpBtn.Show(levelUpBtn?.Node == action);
        TranscendBtn.Show(TranscendBtn?.Node == action);
        maxLevelSprite.Show(maxLevelSprite == action);
        needPromotionSprite.Show(needPromotionSprite == action);
        needAwakening.Show(needAwakening == action);
        joinPartyEvent.Show(joinPartyEvent?.Node == action);
        notHaveCharObj.Show(notHaveCharObj?.Node == action);
        if (Knight is not { table: { } row } knight) return;
        // Only the button that shows gets its price; the others are written when they are chosen.
        // Transcendence shows two to the power of its count, so a count of 3 gives ×8.
        if (action == levelUpBtn?.Node) levelUpBtn?.Price.SetNumber(Short(K75CharacterUtil.GetGoldByLevelUpCount(knight, 1)));
        else if (action == notHaveCharObj?.Node) notHaveCharObj?.SetPrice($"{knight.soulStone} / {row.SoulStone}", canPay: false);
        else if (action == TranscendBtn?.Node)
            TranscendBtn?.Price.SetText("×" + K75CommonUtil.GetUIDisplay1000Mark(new BigDecimal(Math.Pow(2, K75CharacterUtil.GetTranscendenceCount(knight))), Point2, needOnlyNaturalNum: true));
    }

    static ShortAmount Short(BigDecimal amount) => K75CommonUtil.Shorten(amount, Point2, needOnlyNaturalNum: true);

    void HandleOnClickLevelUp()
    {
        // This only sends the request; the row changes when the tab hears the answer and calls
        // Celebrate.
        if (Knight != null) K75CharacterUtil.Net_Rq_CharacterGold_Level_Up(Knight, 1);
    }

    void OnLevelUpMany(long serial, int count)
    {
        // Goes by the serial it is handed and not by Knight, so it does not matter who is in the
        // row by then. An unknown serial sends nothing.
        if (Characters.FindCharacterFromSerialId(serial) is { } wanted) K75CharacterUtil.Net_Rq_CharacterGold_Level_Up(wanted, count);
    }

    void HandleOnClickTranscendenceBtn()
    {
        if (Knight != null) K75CharacterUtil.Net_rq_Kight_transcendence(Knight);
    }

    void HandleOnClickDetailInfoBtn()
    {
        if (Knight == null) return;
        newObj.Show(false);
        UI_PopUpCharacterDetail.Open(Knight, Knight.needUpgradeGuide);
    }

    void HandleOnClickJoinParty()
    {
        if (Knight != null) UI_PopupSelectChangeKnight.Join(Knight);
    }

    void HandleOnClickNeedPromoBtn() => Toast("140107");

    void OnClickNeedAwakening() => Toast("party.awaken.first");

    void HandleOnClickNotHaveCharBtn()
    {
        if (Knight?.table is not { } row) return;
        // The text is told how many stones are still missing: with 30 needed and 12 held, 18.
        Toast(row.Region != CharacterRegionType.STANDARD ? "143080" : "143069", row.SoulStone - Knight.soulStone);
    }

    /// <summary>
    /// The purchase is sent only from the OK callback; cancelling has nothing to undo, hence the
    /// null.
    /// </summary>
    void HandleOnClickPartyMemberBuyBtn() => Popups.AddMsgBoxOkCancel(
        () => Session.On_rq_knight_party_member_buy(), null, K75Text.Get("party.buy"),
        instantCallback: true, currencyType: CurrencyType.PT_DIAMOND, currencyAmount: K75CharacterModel.PlacePrice);
}
