using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>
/// Cut-ins: a band sweeps across the battle, high enough to leave the fighters free, and whoever cuts in storms along it
/// with the sign of what is to come. Gods, great knights and the bosses of stages have one under their own key, for their
/// entrance as for their skills; so has the destruction god. Extra skills have theirs under the awakened knight's.
/// </summary>
sealed class CutInTable : Table<NoticeDirection_Info>
{
    const int Sequence = 15, Always = 100;

    // The pictures' own sizes.
    static readonly Vec2 Figure = new(400, 240), Band = new(760, 136), Streaks = new(960, 104), Sign = new(64, 64), Glow = new(160, 160), Rays = new(256, 256);

    /// <summary>From the middle of a band up to that of a figure which it cuts off below.</summary>
    const float Stands = 63;

    /// <summary>The figures that need a large picture, and whether they fight for the player.</summary>
    public static IEnumerable<(string Figure, bool IsOurs)> Shown =>
    [
        .. God.All.Select(god => (god.Figure, true)),
        .. Knights.All.Where(knight => knight.HasCutIn).Select(knight => (knight.Figure, true)),
        .. Knights.All.Where(knight => knight.Extra != null).Select(knight => (Awakened(knight), true)),
        .. Bosses.Select(boss => (boss.Figure, false)),
        .. DestructionGod.All.Select(god => (god.Figure, false)),
    ];

    static IEnumerable<Monster> Bosses => Monsters.All.Where(monster => monster.Grade == StageMonsterGrade.BOSS);

    static string Awakened(Knight knight) => $"{knight.Figure}-awakened";

    protected override void Fill()
    {
        foreach (var god in God.All) Add(Great(god.Key, god.Figure, ColourOf(god.Element), $"crest-{god.Figure["god-".Length..]}"));
        foreach (var knight in Knights.All)
        {
            // Often enough to know them by, not so often that players stop looking.
            if (knight.HasCutIn) Add(Brief(knight.Key, knight.Figure, ColourOf(knight.Element), $"skill-{knight.Icon}", 50), knight.File, knight.Line);
            if (knight.Extra != null) Add(Great(Keys.Awakened(knight.Number), Awakened(knight), ColourOf(knight.Extra.Element), $"skill-{knight.Icon}"), knight.File, knight.Line);
        }
        foreach (var boss in Bosses) Add(Threat(boss.Key, boss.Figure, new(360, 405), "skull"), boss.File, boss.Line);
        foreach (var god in DestructionGod.All) Add(Threat(god.Key, god.Figure, new(1060, 500), $"skill-{god.Icons[^1]}"));
    }

    static string ColourOf(string element) => element switch
    {
        "fire" => "rose",
        "ice" or "water" => "sky",
        "wind" or "heal" => "teal",
        "earth" or "poison" => "green",
        "shadow" or "storm" => "magic",
        _ => "gold",
    };

    /// <summary>A knight rushes through, from behind the party and on with it.</summary>
    static NoticeDirection_Info Brief(int key, string figure, string colour, string sign, int chance)
    {
        var middle = new Vec2(360, 405);
        return Row(key, chance, 1.3f,
            BandOf(colour, middle, -1, 1.3f),
            Rush(middle, -1, 0.1f, 0.5f),
            Rush(middle, -1, 0.5f, 0.5f),
            SignOf(sign, middle + new Vec2(200, 0), 0.22f, 0.8f),
            Storm(figure, middle + new Vec2(-150, Stands), -1, 1, 0.08f, 1.3f));
    }

    /// <summary>A god, or a knight who has outgrown himself: light breaks out behind, and it takes longer.</summary>
    static NoticeDirection_Info Great(int key, string figure, string colour, string sign)
    {
        var middle = new Vec2(360, 405);
        return Row(key, Always, 1.9f,
            BandOf(colour, middle, -1, 1.9f),
            Rush(middle, -1, 0.1f, 0.6f),
            Rush(middle, -1, 0.6f, 0.6f),
            Storm(figure, middle + new Vec2(-110, Stands), -1, 1.15f, 0.08f, 1.9f));
    }

    /// <summary>From the other side, and it makes them wait.</summary>
    static NoticeDirection_Info Threat(int key, string figure, Vec2 middle, string sign)
    {
        return Row(key, Always, 2.1f,
            BandOf("rose", middle, 1, 2.1f),
            Storm(figure, middle + new Vec2(130, Stands), 1, 1, 0.12f, 2.1f));
    }

    static NoticeDirection_Info Row(int key, int chance, float seconds, params NoticePicture[] pictures) =>
        new() { Index = key, Probability = chance, DirectionType = Sequence, DirectionPlayTime = seconds, Pictures = pictures };

    /// <summary>Sweeps in from a side, -1 the left, and closes like an eye at the end.</summary>
    static NoticePicture BandOf(string colour, Vec2 middle, int side, float end)
    {
        var picture = Picture($"cutin-band-{colour}", Band, 0, 0.14f, end - 0.14f - 0.14f, 0.14f, middle + new Vec2(side * 760, 0), middle, middle, middle);
        (picture.ImageAppearMoveType, picture.ImageAppearFadeStartValue) = ((int)Curve.EaseOut, 1);
        (picture.ImageLeaveType, picture.ImageLeaveTypeValueStart, picture.ImageLeaveTypeValueEnd) = ((int)DirectionEffectType.ZoomY, 1, 0);
        return picture;
    }

    /// <summary>Speed along the band, against the way of whoever comes from that side.</summary>
    static NoticePicture Rush(Vec2 middle, int side, float after, float seconds)
    {
        var (from, to) = (middle - new Vec2(side * 500, 0), middle + new Vec2(side * 500, 0));
        return Picture("cutin-streaks", Streaks, after, 0.1f, seconds, 0.1f, from, from, to, to);
    }

    /// <summary>Stamped onto the band.</summary>
    static NoticePicture SignOf(string sign, Vec2 at, float after, float seconds)
    {
        var picture = Picture(sign, Sign, after, 0.14f, seconds, 0.1f, at, at, at, at);
        (picture.ImageAppearType, picture.ImageAppearTypeValueStart, picture.ImageAppearTypeValueEnd) = ((int)DirectionEffectType.Zoom, 3.5f, 1.4f);
        return picture;
    }

    /// <summary>Storms in from a side, presses on slowly and is off.</summary>
    static NoticePicture Storm(string figure, Vec2 at, int side, float scale, float after, float end)
    {
        var (from, on, off) = (at + new Vec2(side * 420, 0), at - new Vec2(side * 36, 0), at - new Vec2(side * 800, 0));
        var picture = Picture($"cutin-{figure}", Figure, after, 0.2f, end - after - 0.42f, 0.2f, from, at, on, off);
        (picture.ImageAppearMoveType, picture.ImageLeaveMoveType) = ((int)Curve.EaseOut, (int)Curve.EaseIn);
        return picture;
    }

    /// <summary>From one place to the next: it comes, drifts and leaves, fading in and out. Places are those of its middle.</summary>
    static NoticePicture Picture(string sprite, Vec2 size, float after, float comes, float holds, float leaves, Vec2 from, Vec2 front, Vec2 back, Vec2 to)
    {
        // The game goes by the lower left corner.
        var corner = size / 2;
        (from, front, back, to) = (from - corner, front - corner, back - corner, to - corner);
        return new()
        {
            OverlapDelayTime = after,
            ImagePath = Keys.FigureFolder,
            ImageName = sprite,
            ImageAppearTime = comes,
            ImageDelayTime = holds,
            ImageLeaveTime = leaves,
            ImageAppearX = from.X,
            ImageAppearY = from.Y,
            ImageDelayFrontX = front.X,
            ImageDelayFrontY = front.Y,
            ImageDelayBackX = back.X,
            ImageDelayBackY = back.Y,
            ImageLeaveX = to.X,
            ImageLeaveY = to.Y,
            ImageAppearFadeEndValue = 1,
            ImageDelayFadeStartValue = 1,
            ImageDelayFadeEndValue = 1,
            ImageLeaveFadeStartValue = 1,
        };
    }
}
