/*
 * Makes the list of invented players from fixed names and a start time, with nothing random in it,
 * so each call with the same start gives the same players. Only the hours a day set their pace
 * apart.
 */
namespace Hourgate.Server;

/// <summary>Makes up who else plays.</summary>
static class Invention
{
    /// <summary>
    /// The place in this list gives the UserId, from 1, and guilds keep members by it. Moving a
    /// name gives its player another id, and a changed count alters the hours of nearly all.
    /// </summary>
    static readonly string[] nicknames =
    [
        "Marigold", "OldTom", "Pepperpot", "Nightjar", "Hazelwick", "SirNapsalot", "Bramble", "Juniper7", "Tinderbox", "Quillon",
        "MossyBoots", "Fennel", "LadyCrumb", "Ashgrove", "Puddlejump", "Corvin", "Wrenna", "Oatcake", "Thistle", "Captain Sock",
        "Dunmore", "Ivy League", "Barnaby", "Saffron", "Mudlark", "Kestrel88", "Aunt Agate", "Rookery", "Snowpea", "Halfpenny",
        "Greywater", "Mirabel", "Plum Duff", "Torchwick", "Bilberry", "Osric", "Sundial", "Nettle", "Two Left Feet", "Hollis",
        "Embercat", "Rushlight", "Tabitha", "Longbottle", "Larkspur", "Gorse", "Copperkettle", "Minnow", "Sorrel", "Big Dave",
        "Windfall", "Clementine", "Badgerly", "Rosehip", "Knuckles", "Dapplegrey", "Wicket", "Elderflower", "Pennywhistle", "Hob",
        "Featherstone", "Mistral", "Turnip King", "Orla", "Stormglass", "Biscuit", "Vesper", "Cloudberry", "Jackdaw", "Winifred",
        "Lanternjaw", "Tansy's Mum", "Rye", "Foxglove", "Pocketful", "Ravenna", "Dormouse", "Silverbirch", "Gus", "Hopscotch",
        "Ironsides", "Celandine", "Moonraker", "Peat", "Applejack", "Sparrowhawk", "Doris", "Wintergreen", "Cobbler", "Lull",
        "Brackenfoot", "Estelle", "Toadflax", "Shortbread", "Merriweather", "Flint", "Honeycomb", "Cuthbert", "Waxwing", "Yarrow",
        "Elevenses", "Rowena", "Slowcoach", "Fiddlehead", "Duskwood", "Parsnip", "Halcyon", "Mabel", "Thunderpants", "Quince",
        "Dewdrop", "Aldous", "Cricket", "Goosegrass", "Pilgrim", "Tallow", "Bluebell", "Grumbleweed", "Starling", "Last Orders",
    ];

    /// <summary>
    /// Steps of 53 scatter keen and lazy players over the list. As 53 and 120 share no divisor,
    /// each place comes up once: i = 0 gets about three minutes a day, i = 43 nearly five hours.
    /// </summary>
    public static InventedPlayer[] Players(long began) =>
        [.. nicknames.Select((name, i) => new InventedPlayer(i + 1, name, HoursADay((i * 53 % nicknames.Length + 0.5) / nicknames.Length), began))];

    /// <summary>Half an hour a day is the middle, two hours lie in the upper third. The keenest play for five.</summary>
    static double HoursADay(double place) => 0.5 * Math.Pow(4, (place - 0.5) / 0.3);
}
