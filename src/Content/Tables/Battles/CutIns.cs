using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>
/// Cut-ins: a portrait flies in over the battle, in front of rays and a glow. Gods, great knights and the bosses of stages
/// have one under their own key, for their entrance as for their skills; so has the destruction god.
/// </summary>
sealed class CutInTable : Table<NoticeDirection_Info>
{
    const int Sequence = 15, Always = 100, Zoom = 3, Shake = 9, EaseIn = 1, EaseOut = 2;

    /// <summary>The layers that they play on: over the half screen of stages, and over the whole one of the tower, on its side.</summary>
    static readonly Vec2 Stage = new(720, 630), Tower = new(1440, 720);

    // The pictures' own sizes.
    static readonly Vec2 Face = new(96, 96), Frame = new(80, 80), Glowing = new(160, 160), Rays = new(256, 256), Ribbon = new(224, 88);

    /// <summary>How much higher the inside of a frame lies than its middle, as large as it flies in.</summary>
    const int Lip = 5;

    protected override void Fill()
    {
        foreach (var god in God.All) Add(Hero(god.Key, $"face-{god.Figure}", Glow(god.Element), Always));
        // Often enough to know them by, not so often that players stop looking.
        foreach (var knight in Knights.All.Where(knight => knight.HasCutIn))
            Add(Hero(knight.Key, $"face-{knight.Figure}", knight.Grade == 5 ? "legend" : "epic", 50), knight.File, knight.Line);
        foreach (var boss in Monsters.All.Where(monster => monster.Grade == StageMonsterGrade.BOSS))
            Add(Threat(boss.Key, $"face-{boss.Figure}", Stage, 0.5f), boss.File, boss.Line);
        foreach (var god in DestructionGod.All) Add(Threat(god.Key, $"face-{god.Figure}", Tower, 0.75f));
    }

    static string Glow(string element) => element switch { "light" => "legend", "water" => "rare", "earth" => "advanced", _ => "myth" };

    /// <summary>From behind the party, and on with it.</summary>
    static NoticeDirection_Info Hero(int key, string face, string glow, int chance)
    {
        var middle = new Vec2(Stage.X * 0.33f, Stage.Y * 0.6f);
        return Row(key, chance, 1.3f,
            Picture($"glow-{glow}", Glowing, 0, 0.9f, middle, middle, 4),
            Picture("light-rays", Rays, 0.05f, 0.85f, middle, middle, 1.6f),
            Picture($"item-{glow}", Frame, 0.05f, 0.8f, middle - new Vec2(400, 0), middle, 3.5f),
            Picture(face, Face, 0.05f, 0.8f, middle - new Vec2(400, -Lip), middle + new Vec2(0, Lip), 2.1f));
    }

    /// <summary>From the other side, and it makes them wait.</summary>
    static NoticeDirection_Info Threat(int key, string face, Vec2 layer, float across)
    {
        var middle = new Vec2(layer.X * across, layer.Y * 0.6f);
        NoticePicture[] card =
        [
            Picture("item-myth", Frame, 0.2f, 1.3f, middle + new Vec2(500, 0), middle, 3.5f),
            Picture(face, Face, 0.2f, 1.3f, middle + new Vec2(500, Lip), middle + new Vec2(0, Lip), 2.1f),
        ];
        foreach (var picture in card) (picture.ImageDelayType, picture.ImageDelayTypeValueStart, picture.ImageDelayTypeValueEnd) = (Shake, 2, 8);
        return Row(key, Always, 2.1f,
            [Picture("glow-myth", Glowing, 0, 1.7f, middle, middle, 4.5f),
                Picture("ribbon-red", Ribbon, 0.1f, 1.5f, middle - new Vec2(600, 100), middle - new Vec2(0, 100), 2), .. card]);
    }

    static NoticeDirection_Info Row(int key, int chance, float seconds, params NoticePicture[] pictures) =>
        new() { Index = key, Probability = chance, DirectionType = Sequence, DirectionPlayTime = seconds, Pictures = pictures };

    /// <summary>Grows while it comes, drifts on a little while it is there, and fades. Points are where its middle is.</summary>
    static NoticePicture Picture(string sprite, Vec2 size, float after, float hold, Vec2 from, Vec2 to, float scale)
    {
        // The game goes by the lower left corner of the picture in its own size.
        (from, to) = (from - size / 2, to - size / 2);
        var drift = to + (to - from) * 0.04f;
        return new()
        {
            OverlapDelayTime = after,
            ImagePath = Keys.FigureFolder,
            ImageName = sprite,
            ImageAppearTime = 0.15f,
            ImageDelayTime = hold,
            ImageLeaveTime = 0.2f,
            ImageAppearX = from.X,
            ImageAppearY = from.Y,
            ImageDelayFrontX = to.X,
            ImageDelayFrontY = to.Y,
            ImageDelayBackX = drift.X,
            ImageDelayBackY = drift.Y,
            ImageLeaveX = drift.X,
            ImageLeaveY = drift.Y,
            ImageAppearType = Zoom,
            ImageDelayType = Zoom,
            ImageAppearTypeValueStart = scale * 0.7f,
            ImageAppearTypeValueEnd = scale,
            ImageDelayTypeValueStart = scale,
            ImageDelayTypeValueEnd = scale * 1.05f,
            ImageAppearFadeEndValue = 1,
            ImageDelayFadeStartValue = 1,
            ImageDelayFadeEndValue = 1,
            ImageLeaveFadeStartValue = 1,
            ImageAppearMoveType = EaseOut,
            ImageLeaveMoveType = EaseIn,
        };
    }
}
