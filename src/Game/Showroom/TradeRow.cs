using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A trade in a list, with a button that raises it.</summary>
public sealed class TradeRow : UIViewBase
{
    const int LevelsPerGrade = 25, HighestGrade = 6;

    // Bound by name from the layout.
    public UICharIconBGController? Frame;
    public UISprite? Icon;
    public UILabel? Title, Level;
    public UIProgressBar? Growth;
    public UIButtonLayoutController? Buy;
    public UIEffectPlayer? Gain;

    Trade? trade;

    public void SetData(Trade trade)
    {
        // The burst belongs to what was raised, not to the row that scrolls on.
        if (trade != this.trade) Gain?.DisableEffect();
        this.trade = trade;
        Frame?.SetImage(Math.Min(1 + trade.Level / LevelsPerGrade, HighestGrade));
        Icon.SetSprite(trade.Icon);
        Title.SetText(trade.Name);
        Level.SetText(K75Text.Get("showroom.level", trade.Level));
        Growth.SetValue(trade.Level % LevelsPerGrade, LevelsPerGrade);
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
