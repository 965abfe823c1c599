/*
 * Lays the game's sprites out on sheets, chosen by name, size and borders. Family takes them by
 * how their names begin, from all sprites; Others and Pieces start from Drawings, which drops
 * names with underscores. Icons puts what it is given on a fixed grid, page by page, and Flow sets
 * pieces of mixed sizes in rows. Beams and sceneries have layouts of their own, and SceneryNames
 * also serves the battle pictures.
 */
using Hourgate.Engine;

namespace Hourgate.Dev;

/// <summary>The drawings themselves, as the game shows them.</summary>
static class ArtShots
{
    // Families that are looked at side by side, by how their names begin.
    static readonly string[] Treasures = ["rune-", "chest-", "supporter-", "secret-"];
    /// <summary>
    /// Others leaves these out, as they have sheets of their own. It spreads Treasures and so must
    /// stand below it: static fields are set in the order of the text, and Treasures would still be
    /// null.
    /// </summary>
    static readonly string[] Families = ["equip-", "relic-", "effect-", .. Treasures];

    [Shot("art-equipment")]
    static void Equipment(Host host) => Icons(host, Family(host, "equip-"));

    [Shot("art-relics")]
    static void Relics(Host host) => Icons(host, Family(host, "relic-"));

    [Shot("art-effects")]
    static void Effects(Host host) => Icons(host, Family(host, "effect-").Where(sprite => !sprite.Name.EndsWith("-plain")));

    [Shot("art-icons")]
    static void Icons(Host host) => Icons(host, Others(host));

    /// <summary>
    /// Icons takes 121 at most, so each further page skips a multiple of that: 121 here and 242 on
    /// the third, for 363 in all.
    /// </summary>
    [Shot("art-icons-2")]
    static void MoreIcons(Host host) => Icons(host, Others(host).Skip(121));

    [Shot("art-icons-3")]
    static void LastIcons(Host host) => Icons(host, Others(host).Skip(242));

    [Shot("art-treasures")]
    static void AllTreasures(Host host) => Icons(host, Family(host, Treasures));

    [Shot("art-stories", Height = 540)]
    static void Stories(Host host)
    {
        var i = 0;
        foreach (var story in Family(host, "story-"))
        {
            // Three in a row, 240 apart: the fifth, with i = 4, is in column 1 of row 1, at (0,
            // 0). The height of 540 keeps three rows, which is nine stories.
            host.SceneRoot.Put(story.Name, i % 3 * 240 - 240, 180 - i / 3 * 180, 228, 152);
            i++;
        }
    }

    static IEnumerable<Sprite> Family(Host host, params string[] starts) => host.Sprites.All.Where(sprite => starts.Any(sprite.Name.StartsWith));

    /// <summary>
    /// Plain icons are 64 by 64 and have no borders. Whatever has borders or is in Loose goes to
    /// Pieces instead, so no drawing is on both sheets.
    /// </summary>
    static IEnumerable<Sprite> Others(Host host) => Drawings(host).Where(sprite =>
        sprite is { Width: 64, Height: 64, Borders.Any: false } && !sprite.Name.StartsWith("bit-") && !Loose.Contains(sprite.Name) && !Families.Any(sprite.Name.StartsWith));

    /// <summary>Large on night, small on parchment.</summary>
    static void Icons(Host host, IEnumerable<Sprite> icons)
    {
        // The two grounds meet at -110: the upper one reaches from 720 down to there, the lower
        // one from there to -720.
        host.SceneRoot.Put("white", 0, 305, 720, 830).Colour = Colour.FromRgb(0x2b2440);
        host.SceneRoot.Put("white", 0, -415, 720, 610).Colour = Colour.FromRgb(0xf3e7c9);
        var i = 0;
        foreach (var icon in icons.Take(121))
        {
            // The same icon twice: in 11 columns at full size, then in 18 columns at half size.
            // The last of 121, with i = 120, is at (325, -58) above and in row 6, at y = -374,
            // below, so both grids stay on their own ground.
            host.SceneRoot.Put(icon.Name, i % 11 * 65 - 325, 682 - i / 11 * 74, 64, 64);
            host.SceneRoot.Put(icon.Name, i % 18 * 39 - 332, -140 - i / 18 * 39, 32, 32);
            i++;
        }
    }

    /// <summary>Each once, by its file's name: only the further names that the game's code asks for have underscores.</summary>
    static IEnumerable<Sprite> Drawings(Host host) => host.Sprites.All.Where(sprite => !sprite.Name.Contains('_'));

    /// <summary>
    /// Pieces that have no borders and yet are no icons. Others leaves them out by this list and
    /// Pieces takes them in by it, so a name added here moves from one sheet to the other.
    /// </summary>
    static readonly string[] Loose =
        ["page-dot", "page-dot-on", "check-off", "check-on", "toggle-off", "toggle-on", "slider-knob",
            "star", "star-big", "star-five", "button-round", "button-skill", "button-close", "spinner", "cooldown", "round-mask", "shadow"];

    /// <summary>
    /// Beginnings of names that Pieces passes over because AllFrames shows them.
    /// </summary>
    static readonly string[] Frames = ["god-rim-", "hollow", "item-", "raid-frame-", "raid-ground-", "tower-floor-"];

    [Shot("art-pieces")]
    static void Pieces(Host host) => Flow(host, Drawings(host).Where(sprite => (sprite.Borders.Any || Loose.Contains(sprite.Name)) && !Frames.Any(sprite.Name.StartsWith)));

    /// <summary>What lies around and below pictures.</summary>
    [Shot("art-frames")]
    static void AllFrames(Host host) => Flow(host, Family(host, [.. Frames, "door-"]));

    /// <summary>What is neither an icon nor stretched: places of summoning, the light behind prizes, badges, stars, numerals.</summary>
    [Shot("art-badges")]
    static void Badges(Host host) => Flow(host, Family(host, "altar-", "glow-", "immune-", "notice-", "rarity-", "roman-", "star-", "stars-"));

    [Shot("art-settings")]
    static void Settings(Host host) => Flow(host, Family(host, "banner-", "gauge-", "pentagon-", "stand-"));

    /// <summary>
    /// Here x is the left edge of the next piece and y the top of the row, while Put wants the
    /// middle. A piece 64 wide at x = -350 is centred at -318, and the next begins at -278.
    /// </summary>
    static void Flow(Host host, IEnumerable<Sprite> sprites)
    {
        host.SceneRoot.Put("white", 0, 0, 720, 1440).Colour = Colour.FromRgb(0x5b7f96);
        float x = -350, y = 710, row = 0;
        // Sorted by height, neighbours are about as tall as each other, and rows waste little
        // room.
        foreach (var piece in sprites.OrderBy(sprite => sprite.Height))
        {
            // Pieces with a left or right border are drawn 40 wider than they are, so that one
            // sees how their middle stretches.
            float width = piece.Borders.Left + piece.Borders.Right > 0 ? piece.Width + 40 : piece.Width;
            if (x + width > 350) (x, y, row) = (-350, y - row - 8, 0);
            host.SceneRoot.Put(piece.Name, x + width / 2, y - piece.Height / 2, width, piece.Height);
            x += width + 8;
            row = Math.Max(row, piece.Height);
        }
    }

    [Shot("art-strips", Height = 400)]
    static void Strips(Host host)
    {
        host.SceneRoot.Put("white", 0, 0, 720, 400).Colour = Colour.FromRgb(0x4d6b7f);
        var y = 150;
        foreach (var (name, rgb) in new[] { ("beam", 0x8fe3d6), ("trail", 0xffe09a), ("lightning", 0x9cc6ff), ("chain", 0xffffff) })
        {
            // Each beam falls by 40 on its way from left to right, and the next begins 90 lower:
            // at 150, 60, -30 and -120.
            var beam = new Node(name, host.SceneRoot).Add<Beam>();
            (beam.SpriteName, beam.Height, beam.Colour) = ("strip-" + name, 48, Colour.FromRgb(rgb));
            (beam.FromPoint, beam.ToPoint) = (new(-330, y), new(330, y - 40));
            y -= 90;
        }
    }

    /// <summary>Every scenery, scrolled so that the seam shows.</summary>
    [Shot("art-sceneries")]
    static void Sceneries(Host host) => Sceneries(host, SceneryNames(host));

    [Shot("art-sceneries-2")]
    static void MoreSceneries(Host host) => Sceneries(host, SceneryNames(host).Skip(9));

    static void Sceneries(Host host, IEnumerable<string> sceneries)
    {
        var y = 638;
        foreach (var scenery in sceneries.Take(9))
        {
            // At a quarter of its size a scenery is 337.5 wide and 157.5 high, which fits the rows
            // of 160. The shift of 300 becomes 75, so the three copies meet at about -94 and 244,
            // both within the 720 of the screen.
            new Node(scenery, host.SceneRoot) { Position = new(0, y), Scale = new(0.25f, 0.25f, 1) }.PutScenery(scenery, 300, beside: 1);
            y -= 160;
        }
    }

    /// <summary>
    /// The sky layer stands for the whole scenery, so each is named once: "bg-meadow-sky" gives
    /// "meadow".
    /// </summary>
    internal static string[] SceneryNames(Host host) =>
        [.. host.Sprites.All.Where(sprite => sprite.Name.StartsWith("bg-") && sprite.Name.EndsWith("-sky")).Select(sprite => sprite.Name["bg-".Length..^"-sky".Length])];
}
