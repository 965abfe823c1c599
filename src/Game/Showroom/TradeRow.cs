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

    static readonly string[] rarities = ["normal", "advanced", "rare", "epic", "legend", "myth"];
    Trade trade = null!;

    public void SetData(Trade trade)
    {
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
        if (ShowroomModel.Instant.Raise(trade)) Host.Sounds.PlayClip("Sound/level_up.wav");
        else PopupManager.Instant.AddToastMsg(null, K75Text.Get("showroom.poor"));
    }
}
