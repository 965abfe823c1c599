using System.Collections.Concurrent;
using System.Globalization;
using System.Text;
using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>
/// Makes the sprite "face-NAME" of each figure for lists and cards: head and shoulders as it stands idle, looking
/// left as figures do.
/// </summary>
sealed class Portraits(FigureDrawings drawings)
{
    /// <summary>The mark of what only portraits show.</summary>
    public const string Mark = "portrait";

    const float Size = 96;

    // Lists show them at half their size, cards at most at their own: so many pixels keep lines sharp in both.
    const float PixelsPerUnit = 1.5f;

    // As round as the inside of an item frame, which they fill.
    const int Corner = 16;

    /// <summary>The size of pictures for cut-ins, and of the face in them.</summary>
    public static readonly Vec2 CutInSize = new(520, 320);
    const float CutInFace = 120;

    /// <summary>The part of the way to the blow at which the weapon is up.</summary>
    const float WindUp = 0.8f;

    readonly ConcurrentDictionary<(RigSource, Vec2), Box> views = [];

    /// <summary>None for a figure without any picture.</summary>
    public Drawing? Make(FigureSource figure)
    {
        var rig = figure.Rig;
        if (FaceOf(figure) is not { } view) return null;
        var turned = rig.FacesRight ? $"translate({Size} 0) scale(-1 1)" : "";
        return new("face-" + figure.Name, string.Create(CultureInfo.InvariantCulture, $"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {Size} {Size}"><clipPath id="frame"><rect width="{Size}" height="{Size}" rx="{Corner}"/></clipPath>
            <g clip-path="url(#frame)"><g transform="{turned} scale({Size / view.Width}) translate({-view.Left} {-view.Bottom})">{Parts(figure, _ => true)}</g></g></svg>
            """), PixelsPerUnit);
    }

    /// <summary>
    /// Makes the sprite "cutin-NAME": about to strike, with all it carries, and cut off straight where the band of a cut-in
    /// ends below.
    /// </summary>
    /// <param name="looksRight">As those do who are on the player's side.</param>
    public Drawing? MakeCutIn(FigureSource figure, bool looksRight)
    {
        if (FaceOf(figure) is not { } face) return null;
        var rig = figure.Rig;
        var strike = rig.Plays.Find(play => play is { Name: "attack", IsExtra: false } && figure.Kind.IsOneOf(play.For)) ?? rig.Plays.Find(play => play.Name == "attack");
        var (pose, marks) = (default(float[]), (byte)0);
        if (strike != null)
        {
            var motion = new Motion(rig, figure.Kind, strike);
            var moment = motion.Events().Select(told => told.Time).FirstOrDefault() * WindUp;
            (pose, marks) = (motion.At(moment), motion.MarksAt(moment));
        }
        var scale = CutInFace / face.Width;
        var turned = rig.FacesRight != looksRight ? $"translate({CutInSize.X} 0) scale(-1 1)" : "";
        return new("cutin-" + figure.Name, string.Create(CultureInfo.InvariantCulture, $"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {CutInSize.X} {CutInSize.Y}">
            <g transform="{turned} translate({CutInSize.X / 2} {CutInSize.Y - CutInFace * 0.7f}) scale({scale}) translate({-(face.Left + face.Width / 2)} {-(face.Bottom + face.Height / 2)})">{Parts(figure, pose, draw => IsSeen(rig, draw, marks))}</g></svg>
            """), PixelsPerUnit);
    }

    Box? FaceOf(FigureSource figure)
    {
        var rig = figure.Rig;
        if (rig.Draws.Find(draw => draw.Shadow == 0 && drawings.Markup(figure, draw) != null) is not { } first) return null;
        return views.GetOrAdd((rig, figure.Build), _ => rig.Face.Side > 0
            ? Square(figure.Built(rig.Face.Middle), rig.Face.Side * Math.Max(figure.Build.X, figure.Build.Y))
            : Find(figure, drawings.Centre(figure, first)));
    }

    static bool IsSeen(RigSource rig, DrawSource draw, byte marks) =>
        (draw.If == null || draw.If != Mark && (rig.Mark(draw.If) & marks) != 0) && (draw.Unless == null || (rig.Mark(draw.Unless) & marks) == 0);

    /// <summary>What to show where the rig doesn't say it: the head with some of the shoulders, or all of a body that has none.</summary>
    Box Find(FigureSource figure, Vec2 edge)
    {
        var rig = figure.Rig;
        var head = rig.Bones.FindIndex(bone => bone.Name == "head");
        var parts = Parts(figure, bone => head < 0 || IsBelow(rig, bone, head));
        // Poses reach beyond the drawing's edge, by less than half its size.
        var svg = string.Create(CultureInfo.InvariantCulture, $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="{-edge.X} {-edge.Y} {edge.X * 4} {edge.Y * 4}">{parts}</svg>""");
        var seen = Raster.Draw(new("", svg, 1)).Part;
        var middle = new Vec2(seen.MidX, seen.MidY) - edge;
        var side = Math.Max(seen.Width, seen.Height);
        return head < 0 ? Square(middle, side) : Square(middle + new Vec2(0, side * 0.08f), side * 1.16f);
    }

    static Box Square(Vec2 middle, float side) => Box.Around(side, side).Offset(middle);

    /// <summary>The figure in its idle pose as SVG, all that hangs on some of its bones.</summary>
    string Parts(FigureSource figure, Func<int, bool> isShown)
    {
        var rig = figure.Rig;
        var pose = rig.Plays.Find(play => play.Name == "idle") is { } idle ? new Motion(rig, figure.Kind, idle).At(0) : null;
        return Parts(figure, pose, draw => draw.If is null or Mark && isShown(draw.Bone) && !rig.Face.Without.Any(bone => IsBelow(rig, draw.Bone, rig.Bone(bone))));
    }

    string Parts(FigureSource figure, float[]? pose, Func<DrawSource, bool> isShown)
    {
        var rig = figure.Rig;
        var parts = new StringBuilder();
        foreach (var draw in rig.Draws)
        {
            if (draw.Shadow > 0 || !isShown(draw)) continue;
            if (drawings.Markup(figure, draw) is not { } markup) continue;
            var joint = figure.Built(draw.At ?? rig.Bones[draw.Bone].At);
            parts.Append(CultureInfo.InvariantCulture, $"""<g transform="{Place(figure, pose, draw.Bone)} {(draw.Flipped ? "scale(-1 1)" : "")} translate({-joint.X} {-joint.Y})">{markup}</g>""");
        }
        return parts.ToString();
    }

    static bool IsBelow(RigSource rig, int bone, int above)
    {
        while (bone >= 0 && bone != above) bone = rig.Bones[bone].Parent;
        return bone >= 0;
    }

    /// <summary>The joint's place and turn, in the drawings' coordinates.</summary>
    static string Place(FigureSource figure, float[]? pose, int index)
    {
        var bone = figure.Rig.Bones[index];
        var from = bone.Parent < 0 ? Vec2.Zero : figure.Built(figure.Rig.Bones[bone.Parent].At);
        var rest = figure.Built(bone.At) - from;
        var above = bone.Parent < 0 ? "" : Place(figure, pose, bone.Parent) + " ";
        if (pose == null) return above + string.Create(CultureInfo.InvariantCulture, $"translate({rest.X} {rest.Y})");
        var own = pose.AsSpan(index * FigureAnimation.ValuesPerBone, FigureAnimation.ValuesPerBone);
        return above + string.Create(CultureInfo.InvariantCulture, $"translate({rest.X + own[0] * figure.Rig.Size} {rest.Y + own[1] * figure.Rig.Size}) rotate({own[2]}) scale({own[3]} {own[4]})");
    }
}
