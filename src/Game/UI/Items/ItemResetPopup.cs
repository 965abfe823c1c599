using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Gives back half of what an item's levels have cost. It stands on the layout piece "reset-popup".</summary>
public abstract class ItemResetPopup<TMine> : UI_PopupBase where TMine : UpgradableItem, IOwnedItem
{
    // Bound by name from the layout piece.
    public ItemView? Frame;
    public UILabel? LevelFrom;
    public AmountView[] Refunds = []; // a currency each
    public UIButton? Reset;

    TMine? item;
    double refund;

    protected abstract K75InventoryModel<TMine> Items { get; }
    protected abstract double Price(int grade, int level);
    protected abstract void Ask(TMine item, double refund);

    bool HasLevels => Items.Open is { Level: > 1 };

    protected override void OnEnableUI() => Show();

    void Show()
    {
        item = Items.Open;
        if (item == null) return;
        refund = K75Formula.ResetRefund(item.Level, level => Price(item.Grade, level));
        Frame?.SetData(item);
        LevelFrom.SetText(GeneralUtils.LevelString(item.Level));
        foreach (var (i, view) in Refunds.Index())
        {
            var currency = item.LevelUpCurrencyType.ElementAtOrDefault(i);
            view.Show(currency != CurrencyType.NONE);
            view.SetData(currency, "+" + K75CommonUtil.GetUIDisplay1000Mark(refund, DamagePointType.Point1, needOnlyNaturalNum: false));
        }
    }

    /// <summary>The server has listed all items anew, as after a loss of the line: the levels may have come back before it.</summary>
    protected void OnList()
    {
        if (HasLevels) Show(); else Close();
    }

    /// <summary>Levels have come back. The popup stays if they were those of another item, whose answer was late.</summary>
    protected void OnReset(bool isMuteCloseSound)
    {
        Toast("173605");
        if (!HasLevels) Popups.RequestClosePopUpUI(uiType, isMuteCloseSound: isMuteCloseSound);
    }

    protected void HandleReset()
    {
        if (item != null) Ask(item, refund);
    }
}
