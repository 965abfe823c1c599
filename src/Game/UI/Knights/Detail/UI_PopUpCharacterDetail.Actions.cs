using Hourgate.Engine;

namespace Hourgate.Game;

// What the player does with a knight of his own: raises him, sends him to fight, promotes him.
public sealed partial class UI_PopUpCharacterDetail
{
    // Bound by name from the layout.
    public MedalUpgradeView? upgradeView;
    public UIButton? includeBtnObj, excludeBtnObj, resetBtn;
    public Node? promoGuideObj, statusObj, confirmObj;
    public UIButtonLayoutController? promoBtnObj;
    public UILabel? statusLabel, resetUpgradePriceLabel;

    /// <summary>Lists that show the knight hear of it when the popup closes.</summary>
    bool hasChanged;

    protected override void OnEnableUI()
    {
        Events.Busy<rq_knight_party_add>(includeBtnObj);
        Events.Busy<rq_knight_party_del>(excludeBtnObj);
        Events.Busy<rq_knight_reset>(resetBtn);
        var news = NetworkEvent.Instance;
        // What his skills do for all is reckoned after the answer.
        Events.Add(Characters.ml_update_Buff, (_, _) => { if (charData != null) ShowStats(charData, hasGrown: true); });
        Events.Add(news.On<rs_knight_party_add>(), answer => OnParty(answer.result, answer.serialno, hasJoined: true));
        Events.Add(news.On<rs_knight_party_del>(), answer => OnParty(answer.result, answer.serialno, hasJoined: false));
        Events.Add(news.On<rs_knight_party_change>(), answer => OnParty(answer.result, answer.addserialno, hasJoined: true));
        Events.Add(news.On<rs_knight_reset>(), OnReset);
        Events.Add(news.On<rs_knight_promo_gradeup>(), answer => OnPromoted(answer.result, answer.serialno));
        Events.Add(news.On<rs_knight_awakening_gradeup>(), answer => OnPromoted(answer.result, answer.serialno));
        Events.Add(news.On<rs_rune_mount>(), answer => hasChanged |= answer.result == 0);
        // Answers get lost with the line; the next login tells what has become of him.
        Events.Add(news.On<rs_login_complete>(), _ => Refresh(hasGrown: false));
    }

    void ShowActions(K75CharacterData knight)
    {
        var isOwn = !isShowOnlySoulStone;
        var isInParty = K75CharacterUtil.IsContainActiveParty(knight);
        upgradeView.Show(isOwn);
        includeBtnObj.Show(isOwn && !isInParty);
        excludeBtnObj.Show(isOwn && isInParty);
        promoBtnObj.Show(isOwn);
        confirmObj.Show(!isOwn);
        statusObj.Show(!isOwn);
        ShowResetPrice(knight);

        var isHeld = !knight.onlySoulStone && Characters.IsCharacterOwned(knight.tableIndex);
        statusLabel.SetText(K75Text.Get(isHeld ? "174309" : "174310"));

        // After the last promotion the same button leads on, as far as there is anywhere to go.
        var (isAtEnd, canAwaken) = (IsAtEndOfPromotions(knight), K75CharacterUtil.CanAwaken(knight));
        promoBtnObj?.SetBtnEnable(K75CharacterUtil.CanBePromoted(knight));
        if (isAtEnd && !canAwaken) promoBtnObj?.SetBtnMax();
        promoBtnObj?.Label.SetText(isAtEnd && !canAwaken ? "MAX" : K75Text.Get(canAwaken ? "knight.awaken" : "142017"));
        promoGuideObj.Show(K75CharacterUtil.IsPossiblePromoKnight(knight));
    }

    /// <summary>Taking the medals back is free for a while.</summary>
    void ShowResetPrice(K75CharacterData knight)
    {
        if (resetUpgradePriceLabel is not { } label) return;
        label.SetNumber(K75PAM.Instant.MB_CharacterDragonStoneResetNeedDia, "n0");
        label.Colour = UIButtonLayoutController.PriceColour(K75CharacterUtil.IsPossibleResetUpgradeLevel());
        label.Node.Parent.Show(!IsResetFree(knight));
    }

    static bool IsResetFree(K75CharacterData knight) => knight.upgradeLv < K75PAM.Instant.MB_CharacterDragonStoneResetNoFreeLevel;

    static bool IsAtEndOfPromotions(K75CharacterData knight) => knight.promotionLv == K75CharacterUtil.GetPromoMaxLevel(knight);

    void HandleOnClickCharPromotionBtn()
    {
        if (charData is not { } knight) return;
        if (!K75CharacterUtil.CanBePromoted(knight)) QueueToast("140103");
        else Popups.RequestOpenPopUpUI<KnightStepPopup>(IsAtEndOfPromotions(knight) ? UI_TYPE.UI_POPUP_KNIGHT_AWAKING : UI_TYPE.UI_PROMOTION_POP_UP)?.SetData(knight);
    }

    void HandleOnClickPromotionDetailBtn()
    {
        if (charData != null) UI_PopupKnightPromoInfo.Open(charData);
    }

    void HandleOnClickCharDetailBtn()
    {
        if (charData != null) Popups.RequestOpenPopUpUI<UI_PopupCharacterStory>(UI_TYPE.UI_POPUP_CHARACTER_STORY)?.SetData(charData);
    }

    /// <summary>Of a knight in the library. The layout hides its button, since nobody judges knights.</summary>
    void HandleOnClickCharReviewlBtn()
    {
        if (isShowOnlySoulStone && charData is { } knight && !Characters.IsCharacterOwned(knight.tableIndex))
            Toast("영입을 해야 평가 할 수 있습니다.");
    }

    void HandleOnClickIncludePartyBtn()
    {
        if (charData != null) UI_PopupSelectChangeKnight.Join(charData);
    }

    void HandleOnClickExcludePartyBtn()
    {
        if (charData != null) K75CharacterUtil.Net_rq_Knight_party_Del(KnightPartyType.General, charData);
    }

    /// <summary>Takes all medals back, for diamonds once he has come far.</summary>
    void HandleOnClickResetUpgradeBtn()
    {
        if (charData is not { } knight) return;
        var pam = K75PAM.Instant;
        var (isFree, level) = (IsResetFree(knight), knight.upgradeLv);
        if (level == 0) Toast("143054");
        else if (!isFree && !K75CharacterUtil.IsPossibleResetUpgradeLevel()) Toast("101");
        else
        {
            var price = isFree ? K75Text.Get("knight.free", pam.MB_CharacterDragonStoneResetNoFreeLevel) : $"[ffe09a]{K75Text.Get("143055", pam.MB_CharacterDragonStoneResetNeedDia)}[-]";
            // He may have come further by the time he says yes, and be told another price: the server refuses then.
            Popups.AddMsgBoxOkCancel(() => Session.On_rq_knight_reset(knight.serialId, level), null, $"{K75Text.Get("143053")}\n{price}",
                currencyType: CurrencyType.PT_STONE_MEDAL, currencyAmount: K75Formula.GetCharacterDragonStoneByLevelUpCount(level, 0), isAddCurrecy: true);
        }
    }

    void OnUpgraded()
    {
        Refresh(hasGrown: true);
        Portrait?.Figure?.Play("victory");
        GeneralUtils.PlayUpgradePromotionSound(0);
    }

    void OnReset(rs_knight_reset answer)
    {
        if (answer.result != 0 || charData is not { } knight || answer.serialno != knight.serialId) return;
        upgradeView?.Quick?.SetOpen(false, knight.serialId);
        Refresh(hasGrown: false);
    }

    void OnPromoted(int result, long serial)
    {
        if (result == 0 && serial == charData?.serialId) Refresh(hasGrown: true);
    }

    void OnParty(int result, long serial, bool hasJoined)
    {
        if (result != 0 || serial != charData?.serialId) return;
        if (hasJoined) GeneralUtils.PlayButtonClickSound_Type2(1);
        Popups.RequestClosePopUpUI(uiType, isMuteCloseSound: hasJoined);
    }

    void Refresh(bool hasGrown)
    {
        if (charData is not { } knight) return;
        hasChanged = true;
        Show(knight, hasGrown);
        upgradeView?.SetData(knight);
        SelectSkill((int)chosen);
    }
}
