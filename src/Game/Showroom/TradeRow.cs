/*
 * Shows a trade through LevelRow's Show and raises its level when the button is pressed.
 */
namespace Hourgate.Game;

/// <summary>A trade in a list.</summary>
public sealed class TradeRow : LevelRow
{
    Trade? trade;

    public void SetData(Trade next)
    {
        trade = next;
        Show(next, next.Icon, next.Name, next.Level, new(next.Price), next.Price <= ShowroomModel.Instant.Gold);
    }

    void OnBuy()
    {
        // Raise compares price and gold again, so a row drawn before the gold was spent can't
        // overspend.
        if (!ShowroomModel.Instant.Raise(trade!))
        {
            PopupManager.Instant.AddToastMsg(null, K75Text.Get("showroom.poor"));
            return;
        }
        GeneralUtils.PlayCharacterLevelUpSound();
        Gain?.PlayEffect();
    }
}
