/*
 * Gives each currency from PT_GOLD up to, but without, PT_MAX a row with its name and picture.
 * Fill gets the picture through Icon, which other tables call too, so all of them rest on the
 * order of Icons.
 */
using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>How the currencies look, from the first to the last. Their names are numbered after them.</summary>
sealed class CurrencyTable : Table<CurrencyIconData_Info>
{
    /// <summary>
    /// Follows the values of CurrencyType: 1 is the coin, 45 the stage key. A new currency needs
    /// its picture at the matching place; if the list is too short, Icon throws while Fill runs.
    /// </summary>
    static readonly string[] Icons =
    [
        "coin", "diamond", "core", "medal", "guild-coin", "spear", "badge", "flag", "statue", "cogwheel", "ticket", "vase",
        "ticket-promotion", "honour-coin", "ticket-knight", "ticket-artifact", "horseshoe", "ticket-awakening", "ticket-soul",
        "ticket-honour", "ticket-guild", "raid-stone-1", "raid-stone-2", "raid-stone-3", "rune-shard", "awakening-stone", "ticket-rune",
        "feather", "ticket-duel", "ticket-tower", "ticket-raid", "dust", "point-knight-premium", "point-equipment-premium",
        "point-artifact-premium", "ticket-equipment", "ticket-refresh", "ticket-knight-premium", "ticket-equipment-premium",
        "ticket-artifact-premium", "point-knight", "point-equipment", "point-artifact", "key-time", "key-stage",
    ];

    public static string Icon(CurrencyType currency) => Icons[(int)currency - 1];

    protected override void Fill()
    {
        for (var currency = CurrencyType.PT_GOLD; currency < CurrencyType.PT_MAX; currency++)
        {
            var icon = Icon(currency);
            Add(new() { Index = (int)currency, LocalIndex = Keys.CurrencyName(currency), SmallName = icon, NormalName = icon, LargeName = icon });
        }
    }
}
