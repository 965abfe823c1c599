using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A trade in a list, with a button that raises it.</summary>
public sealed class TradeRow : UIViewBase
{
    // Bound by name from the layout.
    public UISprite? Frame, Icon;
    public UILabel? Title, Level;
    public UIProgressBar? Growth;
    public UIButtonLayoutController? Buy;
    public UIEffectPlayer? Gain;

    static readonly string[] rarities = ["normal", "advanced", "rare", "epic", "legend", "myth"];
    Trade? trade;

    public void SetData(Trade trade)
    {
        // The burst belongs to what was raised, not to the row that scrolls on.
        if (trade != this.trade) Gain?.DisableEffect();
        this.trade = trade;
        Frame.SetSprite("item-" + rarities[Math.Min(trade.Level / 25, rarities.Length - 1)]);
        Icon.SetSprite(trade.Icon);
        Title.SetText(trade.Name);
        Level.SetText(K75Text.Get("showroom.level", trade.Level));
        Growth.SetValue(trade.Level % 25, 25);
        Buy?.SetPrice(K75CommonUtil.GetUIDisplay1000Mark(trade.Price, DamagePointType.Point1, true), trade.Price <= ShowroomModel.Instant.Gold);
    }

    void OnBuy()
    {
        if (!ShowroomModel.Instant.Raise(trade!))
        {
            PopupManager.Instant.AddToastMsg(null, K75Text.Get("showroom.poor"));
            return;
        }
        GeneralUtils.PlayCharacterLevelUpSound();
        Gain?.PlayEffect();
    }
}
