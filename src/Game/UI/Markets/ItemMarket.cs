using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The market of equipment, or that of artifacts: the further the player has come, the better are its goods.</summary>
public sealed class ItemMarket : MarketPage
{
    // Bound by name from the layout.
    public GradeManager? Reached;
    public UILabel? LevelLabel;

    bool IsOfEquipment => Sells == MarketType.Equipment;

    protected override void Open()
    {
        base.Open();
        var level = IsOfEquipment ? Journey.DungeonLevel : Journey.DGodLevel;
        LevelLabel.SetText(K75Text.Get(IsOfEquipment ? "174107" : "174124", level));
        Reached?.SetGrade(level, K75MarketModel.GradeLevels(Sells));
    }

    protected override void Celebrate(rs_market_buy answer) => Toast("174110");

    // The buttons.
    void OnLevels() => Popups.RequestOpenPopUpUI<UI_PopupItemMarketInfo>(UI_TYPE.UI_ITEM_MARKET_INFO_POPUP)
        ?.Set(K75Text.Get(IsOfEquipment ? "장비출현 시작 임무레벨" : "market.artifacts.from"), K75MarketModel.GradeLevels(Sells));

    void OnBuyAll()
    {
        var left = Market.Items.FindAll(item => item.IsLeft);
        if (Market.Items.Count == 0) return; // nobody knows yet what there is
        if (left.Count == 0) Toast(IsOfEquipment ? "174146" : "174147");
        else UI_PopupItemMarketPurchase.BuyAll(Market, left);
    }
}
