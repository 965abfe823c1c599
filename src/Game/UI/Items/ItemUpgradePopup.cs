using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Equipment or an artifact: what it does, what its set does, and for one that the player has, what makes it better. It
/// stands on the layout piece "upgrade-popup".
/// </summary>
public abstract class ItemUpgradePopup<TMine> : UI_PopupBase where TMine : UpgradableItem, IOwnedItem
{
    static readonly Colour bright = Colour.FromRgb(0xfffaf0), dim = Colour.FromRgb(0x9b91b3);

    // Bound by name from the layout piece.
    public ItemView? Frame;
    public UILabel? NameLabel, LevelLabel, CountLabel, EquipEffect, OwnEffect, SetName;
    public ItemView[] Parts = [];
    public UILabel[] SetEffects = [];
    public AmountView[] Costs = []; // a currency each
    public Node? ResetBtn, PromoteBtn, ConfirmBtn, MaxLevelBtn, MaxPromoteBtn, PromotionNotice, WholeSet;
    public UIButtonLayoutController? LevelUpBtn;
    public UIEffectPlayer? Gain;

    UpgradableItem? item;

    protected abstract K75InventoryModel<TMine> Items { get; }
    protected abstract (UI_TYPE Reset, UI_TYPE Promotion) Windows { get; }

    /// <summary>Why levels can't be bought, can't be given back, and why there is no promotion.</summary>
    protected abstract (string Poor, string NoLevels, string NoRanks) Refusals { get; }

    /// <summary>What an item belongs to, and how many of its parts each effect takes.</summary>
    protected abstract ItemSet? SetOf(UpgradableItem item, out ReadOnlySpan<int> steps);
    protected abstract double Price(UpgradableItem item);
    protected abstract void AskForLevel(TMine mine);

    /// <summary>The player's own, as it is now: after a loss of the line the server lists all anew.</summary>
    TMine? Mine => item is TMine ? Items.Open : null;

    /// <param name="item">The player's own, or one of the tables, which is only shown.</param>
    public void Set(UpgradableItem item)
    {
        this.item = item;
        if (item is TMine mine) Items.Open = mine;
        Refresh();
        ShowSet();
    }

    protected override void OnEnableUI()
    {
        Events.Add(Money.money_update_event, (type, _) =>
        {
            if (Mine is { } mine && mine.LevelUpCurrencyType.Contains(type)) ShowPrice(mine);
        });
    }

    protected void OnLevelUp(int sound)
    {
        Refresh();
        Gain?.PlayEffect();
        LevelLabel?.Node.GetOrAdd<UIScaleEffecter>().Play();
        GeneralUtils.PlayUpgradePromotionSound(sound);
    }

    protected void Refresh()
    {
        if ((Mine ?? item) is not { } shown) return;
        Frame?.SetData(shown);
        NameLabel.SetText(shown.Name);
        NameLabel.SetColour(ItemView.NameColour(shown));
        LevelLabel.SetText(GeneralUtils.LevelString(shown.Level, Cap(shown)));
        EquipEffect.SetText(GeneralUtils.EquipEffectString(shown));
        OwnEffect.SetText(GeneralUtils.OwnEffectString(shown));

        var mine = Mine;
        CountLabel.SetText(mine == null ? "" : GeneralUtils.CountString(mine.EffectiveCount));
        ConfirmBtn.Show(mine == null);
        ResetBtn.Show(mine != null);
        PromoteBtn.Show(mine != null && (mine.Grade == 1 || mine.Rarity < mine.MaxRarity));
        MaxPromoteBtn.Show(mine != null && mine.Grade != 1 && mine.Rarity >= mine.MaxRarity);
        LevelUpBtn.Show(mine != null && mine.Level < Cap(mine));
        MaxLevelBtn.Show(mine != null && mine.Level >= Cap(mine));
        if (mine == null) return;
        MaxLevelBtn?.GetBelow<UILabel>().SetText(K75Text.Get(mine.Rarity < mine.MaxRarity ? "gear.until" : "173507"));
        PromotionNotice.Show(Items.CanPromote(mine, isMine: true));
        ShowPrice(mine);
    }

    /// <summary>What the player has of each currency, and what the next level takes.</summary>
    void ShowPrice(TMine mine)
    {
        if (mine.Level >= Cap(mine)) return; // the last level has no price
        var price = Price(mine);
        LevelUpBtn?.SetBtnEnable(CanPay(mine, price));
        foreach (var (i, cost) in Costs.Index())
        {
            var currency = mine.LevelUpCurrencyType.ElementAtOrDefault(i);
            cost.Show(currency != CurrencyType.NONE);
            cost.SetPrice(currency, price);
        }
    }

    /// <summary>The set, and how much of it is worn in the loadout in use.</summary>
    void ShowSet()
    {
        if (item == null) return;
        var set = SetOf(item, out var steps);
        WholeSet.Show(set != null);
        if (set == null) return;
        var inUse = Items.Worn[Items.Loadout];
        var worn = 0;
        for (var type = 0; type < Parts.Length; type++)
        {
            if (set.Parts[type] is not { } part)
            {
                Parts[type].SetEmpty("");
                Parts[type].Worn.Show(false);
                continue;
            }
            var isWorn = inUse[type]?.TableIndex == part.TableIndex;
            if (isWorn) worn++;
            Parts[type].SetData(part);
            Parts[type].Worn.Show(isWorn);
            Parts[type].Node.Get<UISprite>().SetAlpha(Items.ByType[type].Exists(mine => mine.TableIndex == part.TableIndex) ? 1 : 0.4f);
        }
        SetName.SetText(set.Name);
        for (var i = 0; i < SetEffects.Length; i++)
        {
            SetEffects[i].Show(i < set.SetEffectCount);
            if (i >= set.SetEffectCount) continue;
            SetEffects[i].Text = set.SetEffectString[i] ?? "";
            SetEffects[i].SetColour(worn >= steps[i] ? bright : dim);
        }
    }

    static bool CanPay(TMine mine, double price) =>
        mine.LevelUpCurrencyType.All(type => type == CurrencyType.NONE || Money.CanAfford(type, price));

    static int Cap(UpgradableItem item) => item.PromotionMaxLevel.ElementAtOrDefault(item.Rarity - 1);

    // The buttons.
    protected void HandleLevelUp()
    {
        if (Mine is not { } mine) return;
        if (CanPay(mine, Price(mine))) AskForLevel(mine);
        else Toast(Refusals.Poor);
    }

    protected void HandleReset()
    {
        if (Mine is { Level: > 1 }) Popups.RequestOpenPopUpUI<UI_PopupBase>(Windows.Reset);
        else Toast(Refusals.NoLevels);
    }

    protected void HandlePromote()
    {
        if (Mine is { Grade: > 1 }) Popups.RequestOpenPopUpUI<UI_PopupBase>(Windows.Promotion);
        else Toast(Refusals.NoRanks);
    }
}
