using Hourgate.Engine;
using static Hourgate.Game.K75CharacterUtil;

namespace Hourgate.Game;

/// <summary>A knight in full: who he is, how he fights, what he can do, and what medals and promotions make of him.</summary>
public sealed partial class UI_PopUpCharacterDetail : UI_PopupBase
{
    static readonly Choice<string> promotions = new(1, "142002", "142019", "142020", "142021", "142022", "142036") { Fallback = "" };

    // Bound by name from the layout.
    public UILabel? titleLabel, charLevelLabel, charSalaryLebel, charPromotionLabel, promoSkillInfoLabel, soulStoneLabel, lockLabel;
    public UIToggleController? mainTabToggleCon;
    public Node? knightInfoObj, runeLock;
    public KnightRunes? runeInfoObj;
    public SecretFileCollectView? secretFileInfoObj;
    public KnightCardView? Portrait;
    public UIProgressBar? levelBar;
    public TraitsView? Traits;
    public UISprite? damageIconSprite;
    public UILabel? damageValueLabel, hpValueLabel, attackSpeedLabel, moveSpeedLabel, criticalRatioLabel, criticalDamageLabel;
    public UILabel? physicalDefLabel, magicalDefLabel, avoidRatioLabel, rangeDistanceLabel;

    const int Runes = 1, Files = 2; // tabs

    K75CharacterData? charData;
    bool isShowOnlySoulStone;

    /// <summary>Opens it for a knight of the player's, or for one of the tables, who can only be looked at.</summary>
    /// <param name="isToLookAt">Nothing can be done with him here, though he is the player's.</param>
    public static void Open(K75CharacterData? knight, bool needGuide = false, bool isToLookAt = false)
    {
        if (knight == null || Popups.RequestOpenPopUpUI<UI_PopUpCharacterDetail>(UI_TYPE.UI_CHARACTER_DETAIL_POP_UP) is not { } popup) return;
        if (popup.charData == knight)
        {
            popup.mainTabToggleCon?.Set(0); // his own secret files lead here, too
            return;
        }
        popup.isShowOnlySoulStone = isToLookAt || knight.onlySoulStone || knight.serialId == 0; // it may have been open with another one
        popup.SetData(knight, needGuide);
    }

    /// <summary>Before <see cref="SetData"/>: the knight is only to be looked at, whether the player has him or not.</summary>
    public void SetOnlySoulStoneData() => isShowOnlySoulStone = true;

    /// <param name="needGuide">A hand points at what medals can do for him.</param>
    public void SetData(K75CharacterData knight, bool needGuide)
    {
        charData = knight;
        mainTabToggleCon?.Reset(0);
        runeLock.Show(!IsAbleEnterAwakeDungeon(isUseToast: false));
        lockLabel.SetText(K75Text.Get("99404", K75PAM.Instant.EnterAwakeDungeonLv));
        Characters.newCharacterList.Remove(knight.serialId);
        Show(knight, hasGrown: false);
        upgradeView?.SetData(knight, needGuide);
        SelectSkill(0);
    }

    protected override void OnStartUI()
    {
        if (mainTabToggleCon != null)
        {
            mainTabToggleCon.Allows = tab => tab != Runes || charData != null && KnightRunes.MayWear(charData);
            Events.Add(mainTabToggleCon.Changed, OnTab);
        }
        for (var i = 0; i < skillIconViews.Length; i++)
        {
            var index = i;
            Events.Add(skillIconViews[i].Node.GetOrAdd<UIButton>().Clicked, () => SelectSkill(index));
        }
        if (upgradeView != null) Events.Add(upgradeView.Raised, OnUpgraded);
    }

    protected override void OnDisableUI()
    {
        if (charData is { } knight && hasChanged)
        {
            Characters.update_KnightScroll.Call(this, knight.serialId);
            Characters.update_KnightView.Call(this, knight.serialId);
        }
        (charData, isShowOnlySoulStone, hasChanged) = (null, false, false);
        // Left open it would wake with the window, and take what is new since for seen.
        runeInfoObj?.UI_Close();
    }

    void OnTab(int tab)
    {
        knightInfoObj.Show(tab == 0);
        runeInfoObj?.UI_Close();
        secretFileInfoObj?.UI_Close();
        if (charData is not { } knight) return;
        if (tab == Runes) runeInfoObj?.Open(knight, isShowOnlySoulStone);
        if (tab == Files) secretFileInfoObj?.Open(knight);
    }

    void Show(K75CharacterData knight, bool hasGrown)
    {
        if (knight.table is not { } row) return;
        ShowPerson(knight, row);
        ShowStats(knight, hasGrown);
        ShowSkills(knight);
        ShowActions(knight);
    }

    void ShowPerson(K75CharacterData knight, BS_BASE_CHARACTER row)
    {
        var name = K75Text.Get(row.LocalNameIndex);
        titleLabel.SetText(knight.awakeningLv > 0 ? $"{name} +{knight.awakeningLv}" : name);
        Portrait?.SetData(knight);
        Traits?.SetData(row);
        charLevelLabel.SetText(GetUIDisplayCharLevel(knight));
        levelBar.SetValue(knight.goldLv, GetCurrentPromotionMaxLevel(knight));
        charSalaryLebel.SetText(GetWagesText(row));
        charPromotionLabel.SetText(PromotionText(knight));
        promoSkillInfoLabel.SetText(K75Text.Get(row.PromoPassiveSkillLocalIndex));
        soulStoneLabel.SetText(SoulStoneText(knight, row));
    }

    static string PromotionText(K75CharacterData knight)
    {
        if (!CanBePromoted(knight)) return K75Text.Get("142027");
        var highest = GetPromoMaxLevel(knight) + (knight.CanEverAwaken ? K75PAM.Instant.KnightMaxAwakeLevel : 0);
        return knight.awakeningLv > 0
            ? K75Text.Get("142048", knight.awakeningLv, knight.promotionLv + knight.awakeningLv, highest)
            : K75Text.Get(promotions[knight.promotionLv], knight.promotionLv, highest);
    }

    /// <summary>How many there are, and how many of his own the next promotion takes.</summary>
    static string SoulStoneText(K75CharacterData knight, BS_BASE_CHARACTER row)
    {
        var held = Characters.GetCharacterSoulStoneAmount(row.Index);
        return GetNextPromotion(knight) is { RequireCharacterAmount: [var share, ..] } ? GetUIDisplayStones(held, row.SoulStonesFor(share)) : $"{GetUIDisplayStones(held)}";
    }

    void ShowStats(K75CharacterData knight, bool hasGrown)
    {
        damageIconSprite.SetSprite(GetCharacterAttackDamageTypeSpriteName(knight.table!));
        Write(damageValueLabel, GetUIDisplayDamage(knight));
        Write(hpValueLabel, GetUIDisplayHp(knight));
        Write(attackSpeedLabel, GetUIDisplayAttackSpeed(knight));
        Write(moveSpeedLabel, GetUIDisplayMoveSpeed(knight));
        Write(criticalRatioLabel, GetUIDisplayCriticalRatio(knight));
        Write(criticalDamageLabel, GetUIDisplayCriticialDamage(knight));
        Write(physicalDefLabel, GetUIDisplayPhysicalDefense(knight));
        Write(magicalDefLabel, GetUIDisplayMagicalDefense(knight));
        Write(avoidRatioLabel, GetUIDisplayAvoidRatio(knight));
        Write(rangeDistanceLabel, GetUIDisplayAttackDistance(knight));

        // Whoever has paid sees what it was for.
        void Write(UILabel? label, string text)
        {
            if (label == null || label.Text == text) return;
            label.Text = text;
            if (hasGrown) label.Node.GetOrAdd<UIScaleEffecter>().Play();
        }
    }
}
