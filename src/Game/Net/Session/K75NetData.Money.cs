/*
 * Gives news of the player's money and currencies to Money, and currency data to Chests after it.
 */
namespace Hourgate.Game;

// What the player has.
public sealed partial class K75NetData
{
    void HearMoney()
    {
        Hear<rs_money_property>(answer => Money.Net_rs_money_property(answer));
        Hear<rs_currency_data>(answer =>
        {
            Money.Net_rs_currency_data(answer);
            Chests.Net_rs_currency_data(answer);
        });
    }
}
