using Hourgate.Engine;

namespace Hourgate.Game;

// The fixed colours of texts.
static partial class GeneralUtils
{
    public static readonly Colour
        CompleteSetWhite = Colour.White, IncompleteSetGrey = Colour.FromRgb(0x757b86), // not used
        OnToggleWhite = Colour.FromRgb(0x141517), OffToggleGrey = Colour.FromRgb(0x21282e),
        UniqueColor = Colour.FromRgb(0xff4ec3), NormalYellowColor = Colour.FromRgb(0xfff008), NormalColor = Colour.FromRgb(0xc7cfe2),
        MemberColor = Colour.FromRgb(0x94bcff), MyColor = Colour.FromRgb(0x5bf0d5);

    static readonly Choice<Colour> gradeOutlines = new(1, Colours(0x000000, 0x3a490b, 0x113352, 0x5b2d01, 0x580e10, 0x580e10))
        { Fallback = Colour.FromRgb(0x3a490b), Unknown = "승급 값 에러 - CharGradeLabelOutlineColor" };
    static readonly Choice<Colour> places = new(1, Colours(0xfff000, 0xc8eafe, 0xdfba96)) { Fallback = Colour.FromRgb(0xdfba96), Unknown = "Ranking Icon Color 값 에러" };
    static readonly Choice<Colour> raidRarities = new(0, Colours(0x44abe1, 0xff8a00, 0xe93b6c)) { Unknown = "RaidRarityTypeColor 에러 : {0}" };
    static readonly Choice<Colour> raidResults = new(-1, Colours(0x5bf0d5, 0xff4c47, 0xc0fa23)) { Fallback = Colour.FromRgb(0x44abe1), Unknown = "raidResultTypeColor 에러 : {0}" };

    /// <summary>Around the name of a knight, by its grade.</summary>
    public static Colour CharGradeLabelOutlineColor(int grade) => gradeOutlines[grade];

    /// <summary>Of the first three places of a ranking.</summary>
    public static Colour RankingIconLabelColor(int place) => places[place];

    public static Colour RaidRarityTypeColor(RaidRarityType rarity) => raidRarities[(int)rarity];
    public static Colour RaidResultTypeColor(K75RaidModel.RankingCurrentResultType result) => raidResults[(int)result];

    /// <summary>For the name of an item on a dark ground; <see cref="ItemView.NameColour"/> is for parchment.</summary>
    public static Colour NameColor(Equipment equipment, bool isSetName) =>
        equipment.IsUnique ? UniqueColor : isSetName ? NormalYellowColor : NormalColor;

    /// <summary>Sets the player apart from the other members of the guild.</summary>
    public static void GuildNameLabelColor(UILabel? label, long serial) =>
        label.SetColour(serial == Account.userid ? MyColor : MemberColor);

    /// <summary>As in "44ABE1", without the opacity.</summary>
    public static string ColorToHex(Colour colour) => $"{Channel(colour.R):X2}{Channel(colour.G):X2}{Channel(colour.B):X2}";

    /// <summary>Reads "#44abe1" or "0x44abe180"; white for what is no colour.</summary>
    public static Colour HexToColor(string hex)
    {
        var digits = hex.Replace("0x", "").Replace("#", "");
        if (Colour.TryParse(digits.Length is 7 or > 8 ? digits[..6] : digits, out var colour)) return colour;
        Host.Current.Log.Warning($"expected a colour such as #44abe1, not \"{hex}\"");
        return Colour.White;
    }

    static int Channel(float part) => (int)MathF.Round(Math.Clamp(part, 0, 1) * 255);

    static Colour[] Colours(params int[] rgb) => Array.ConvertAll(rgb, Colour.FromRgb);
}
