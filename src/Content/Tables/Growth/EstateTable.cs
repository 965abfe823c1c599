using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>
/// The estates, which earn gold day and night. One level of an estate earns what twenty levels of the one before do,
/// and costs as much as thirty: each takes a little longer to reach, until the hero's next level makes up for it.
/// </summary>
sealed class EstateTable : Table<BS_BASE_CITY_GOLD_STATUS>
{
    static readonly string[] Icons =
    [
        "bread", "apple", "honey", "mushroom", "cheese", "wheat", "millwheel", "fish", "yarn", "log",
        "mug", "grapes", "barrel", "bricks", "flower", "anvil", "teapot", "hat", "inkwell", "rocking-horse",
        "pickaxe", "spices", "cauldron", "anchor", "harp", "telescope", "pearl", "circus", "airship", "dragon-bank",
    ];

    protected override void Fill()
    {
        for (var i = 0; i < Icons.Length; i++)
        {
            Add(new()
            {
                Index = i + 1,
                LocalCityNameIndex = Keys.EstateName(i),
                LocalCityDescIndex = Keys.EstateName(i) + 1,
                GoldPer3Second = new(4 * Math.Pow(20, i)),
                LvUpCost = new(6 * Math.Pow(30, i)),
                UIListIconName = Icons[i],
            });
        }
    }
}
