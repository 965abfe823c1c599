/*
 * Passes each answer straight to NotYet and changes no state itself; K75MoneyModel handles two of
 * the same answers.
 */
namespace Hourgate.Game;

/// <summary>Chests and their keys.</summary>
public sealed class K75ChestModel : K75Model
{
    public void Net_rs_money_property(rs_money_property answer) => NotYet(answer);
    public void Net_rs_chest_open(rs_chest_open answer) => NotYet(answer);
    public void Net_rs_currency_data(rs_currency_data answer) => NotYet(answer);
}
