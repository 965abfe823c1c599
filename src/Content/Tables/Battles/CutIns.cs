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
    static readonly Vec2 Band = new(760, 136), Light = new(760, 230), Sign = new(64, 64);

    /// <summary>Where bands lie: below the interface and above most heads. In the tower knights have the left half, and the god the right one.</summary>
    static readonly Vec2 OnStage = new(360, 405), InTower = new(1080, 500);

    /// <summary>From the middle of a band down to where it cuts off whoever storms along it.</summary>
    const float Floor = 57;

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
        foreach (var boss in Bosses) Add(Threat(boss.Key, boss.Figure, OnStage), boss.File, boss.Line);
        foreach (var god in DestructionGod.All) Add(Threat(god.Key, god.Figure, InTower));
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
    static NoticeDirection_Info Brief(int key, string figure, string colour, string sign, int chance) => Row(key, chance, 1.3f, OnStage,
        Sweep(colour, OnStage, -1, 1.3f),
        Echo(figure, OnStage - new Vec2(140, 0), 1.2f),
        Stamp(sign, OnStage + new Vec2(210, 0), 0.24f, 1.15f),
        Storm(figure, OnStage - new Vec2(140, 0), -1, 1.2f, 1.3f));

    /// <summary>A god, or a knight who has outgrown himself: light breaks out behind the band, and it takes longer.</summary>
    static NoticeDirection_Info Great(int key, string figure, string colour, string sign)
    {
        var at = OnStage - new Vec2(110, 0);
        return Row(key, Always, 1.9f, OnStage,
            Dawn(at, 1.85f),
            Sweep(colour, OnStage, -1, 1.9f),
            Stamp(sign, OnStage + new Vec2(220, 0), 0.3f, 1.7f),
            Echo(figure, at, 1.35f),
            Storm(figure, at, -1, 1.35f, 1.9f));
    }

    /// <summary>From the other side, trembling with rage, and it makes them wait.</summary>
    static NoticeDirection_Info Threat(int key, string figure, Vec2 middle)
    {
        var at = middle + new Vec2(90, 0);
        var self = Storm(figure, at, 1, 1.3f, 2.1f);
        (self.ImageDelayType, self.ImageDelayTypeValueStart, self.ImageDelayTypeValueEnd) = ((int)DirectionEffectType.Shake, 5, 4);
        (self.ImageDelayBackX, self.ImageDelayBackY) = (self.ImageDelayFrontX, self.ImageDelayFrontY);
        var warning = Stamp("skull", middle - new Vec2(220, 0), 0.34f, 1.9f);
        (warning.ImageDelayType, warning.ImageDelayTypeValueStart) = ((int)DirectionEffectType.FadeInOut, 4);
        return Row(key, Always, 2.1f, middle, Sweep("rose", middle, 1, 2.1f), Echo(figure, at, 1.3f), warning, self);
    }

    /// <summary>Speed rushes along the band, above the first two pictures.</summary>
    static NoticeDirection_Info Row(int key, int chance, float seconds, Vec2 middle, params NoticePicture[] pictures)
    {
        var corner = middle - new Vec2(Light.X / 2, Light.Y - Band.Y / 2);
        var rush = new NoticeSubPicture
        {
            SubImagePath = Keys.FigureFolder, SubImageName = "cutin-rush", SubImageStartTime = 0.14f, SubImageEndTime = seconds - 0.14f,
            SubImageStartX = corner.X, SubImageStartY = corner.Y, SubImageEndX = corner.X, SubImageEndY = corner.Y,
        };
        return new() { Index = key, Probability = chance, DirectionType = Sequence, DirectionPlayTime = seconds, Pictures = pictures, SubPictures = [rush] };
    }

    // All that follow come from a side, -1 the left, and are seen until so many seconds have passed.

    /// <summary>The band. It closes like an eye.</summary>
    static NoticePicture Sweep(string colour, Vec2 middle, int side, float until)
    {
        var picture = Picture($"cutin-band-{colour}", Band, 1, 0, 0.14f, until - 0.28f, 0.14f, middle + new Vec2(side * 760, 0), middle, middle, middle);
        (picture.ImageAppearMoveType, picture.ImageAppearFadeStartValue) = ((int)Curve.EaseOut, 1);
        (picture.ImageLeaveType, picture.ImageLeaveTypeValueStart, picture.ImageLeaveTypeValueEnd) = ((int)DirectionEffectType.ZoomY, 1, 0);
        return picture;
    }

    /// <summary>Light that rises from behind the band.</summary>
    static NoticePicture Dawn(Vec2 at, float until)
    {
        var picture = Picture("cutin-dawn", Light, 1, 0.2f, 0.2f, until - 0.6f, 0.2f, at + new Vec2(0, Light.Y / 2));
        (picture.ImageAppearType, picture.ImageAppearTypeValueStart) = ((int)DirectionEffectType.ScaleBottom, 0);
        return picture;
    }

    /// <summary>A sign, stamped onto the band.</summary>
    static NoticePicture Stamp(string sign, Vec2 at, float after, float until)
    {
        var picture = Picture(sign, Sign, 1.5f, after, 0.14f, until - after - 0.24f, 0.1f, at);
        picture.ImageAppearTypeValueStart = 4;
        return picture;
    }

    /// <summary>Whoever cuts in, pressing on slowly before he is off.</summary>
    static NoticePicture Storm(string figure, Vec2 at, int side, float scale, float until)
    {
        const float after = 0.08f;
        var picture = Figure(figure, scale, after, 0.2f, until - after - 0.42f, 0.2f, at + new Vec2(side * 420, 0), at, at - new Vec2(side * 36, 0), at - new Vec2(side * 800, 0));
        (picture.ImageAppearMoveType, picture.ImageLeaveMoveType) = ((int)Curve.EaseOut, (int)Curve.EaseIn);
        return picture;
    }

    /// <summary>What flies off him as he stops.</summary>
    static NoticePicture Echo(string figure, Vec2 at, float scale)
    {
        var picture = Figure(figure, scale, 0.28f, 0.3f, 0, 0, at, at, at, at);
        (picture.ImageAppearTypeValueEnd, picture.ImageAppearFadeStartValue, picture.ImageAppearFadeEndValue) = (scale * 1.4f, 0.6f, 0);
        return picture;
    }

    /// <summary>It stands on the lower edge of the band, however large it is.</summary>
    static NoticePicture Figure(string figure, float scale, float after, float comes, float holds, float leaves, Vec2 from, Vec2 front, Vec2 back, Vec2 to)
    {
        var up = new Vec2(0, Portraits.CutInSize.Y / 2 - Floor);
        var picture = Picture($"cutin-{figure}", Portraits.CutInSize, scale, after, comes, holds, leaves, from + up, front + up, back + up, to + up);
        (picture.ImageLeaveType, picture.ImageLeaveTypeValueStart, picture.ImageLeaveTypeValueEnd) = ((int)DirectionEffectType.ScaleBottom, scale, scale);
        return picture;
    }

    static NoticePicture Picture(string sprite, Vec2 size, float scale, float after, float comes, float holds, float leaves, Vec2 at) =>
        Picture(sprite, size, scale, after, comes, holds, leaves, at, at, at, at);

    /// <summary>From one place to the next: it comes, drifts and leaves, fading in and out. Places are those of its middle.</summary>
    static NoticePicture Picture(string sprite, Vec2 size, float scale, float after, float comes, float holds, float leaves, Vec2 from, Vec2 front, Vec2 back, Vec2 to)
    {
        // The game goes by the lower left corner of the picture in its own size.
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
            ImageAppearType = (int)DirectionEffectType.Zoom,
            ImageAppearTypeValueStart = scale,
            ImageAppearTypeValueEnd = scale,
            ImageAppearFadeEndValue = 1,
            ImageDelayFadeStartValue = 1,
            ImageDelayFadeEndValue = 1,
            ImageLeaveFadeStartValue = 1,
        };
    }
}
