/*
 * Turns the draw lines of a figure's rig into parts, each a picture in an atlas with the bone,
 * offset and marks by which it is shown. Make sends the lines through Part to Picture or Shadow; a
 * line that fails is reported and left out while the rest go on. FigureStep calls Make in parallel
 * with a packer for each atlas, but Shadows is shared, so it may be written only once all figures
 * are made.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Xml;
using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>Makes the pictures of figures and hangs them on the bones. Safe to use from several threads.</summary>
sealed class FigureParts(Work work, FigureDrawings drawings, float pixelsPerUnit)
{
    readonly ConcurrentDictionary<(string File, int Line), bool> reported = [];

    /// <summary>Of all figures: battles draw them together, beneath everybody's feet.</summary>
    public AtlasPacker Shadows { get; } = new();

    public FigurePart[] Make(FigureSource figure, AtlasPacker packer)
    {
        // A missing drawing is blamed on the figure's line, not the rig's, and doesn't stop the
        // loop, so one run reports them all.
        foreach (var (slot, chosen) in figure.Parts)
            if (!drawings.Has(slot, chosen))
                work.Error(figure.File, figure.Line, $"expected a drawing content/art/figures/{slot}-{chosen}.svg for the slot \"{slot}\"");
        return [.. figure.Rig.Draws.Where(draw => draw.If != Portraits.Mark).Select(draw => Part(figure, draw, packer)).OfType<FigurePart>()];
    }

    FigurePart? Part(FigureSource figure, DrawSource draw, AtlasPacker packer)
    {
        try
        {
            return draw.Shadow > 0 ? Shadow(draw, figure.Rig.Size) : Picture(figure, draw, packer);
        }
        catch (Exception e) when (e is MistakeException or XmlException)
        {
            // The line is wrong for every figure of the rig; once is enough.
            if (reported.TryAdd((figure.Rig.File, draw.Line), true)) work.Error(figure.Rig.File, draw.Line, e.Message);
            return null;
        }
    }

    FigurePart? Picture(FigureSource figure, DrawSource draw, AtlasPacker packer)
    {
        if (drawings.Compose(figure, draw) is not { } svg) return null;
        var bone = figure.Rig.Bones[draw.Bone];
        // Only figure, bone and "if" mark make the name, so a second picture on a bone needs
        // another mark: "azure/arm" and "azure/arm-lit" go together, "azure/arm" twice is a
        // mistake.
        var name = $"{figure.Name}/{bone.Name}{(draw.If == null ? "" : "-" + draw.If)}";
        if (!packer.Add(name, svg, pixelsPerUnit / figure.Rig.Size)) throw new MistakeException("expected one picture a bone; join the groups in one line, or put a mark between them");
        var centre = figure.Rig.Way(drawings.Centre(figure, draw) - figure.Built(draw.At ?? bone.At));
        return new()
        {
            Sprite = name,
            Bone = draw.Bone,
            Centre = draw.Flipped ? new(-centre.X, centre.Y) : centre,
            Mirrored = figure.Rig.FacesRight != draw.Flipped,
            Tint = draw.Tint,
            Needs = draw.If == null ? (byte)0 : figure.Rig.Mark(draw.If),
            Avoids = draw.Unless == null ? (byte)0 : figure.Rig.Mark(draw.Unless),
        };
    }

    FigurePart Shadow(DrawSource draw, float size)
    {
        var (width, height) = (draw.Shadow * size, draw.Shadow * size * 0.22f);
        // Named by width alone, so figures with equally wide shadows share one picture. A width of
        // 60 gives a height of 13.2.
        var name = string.Create(CultureInfo.InvariantCulture, $"shadow-{width}");
        Shadows.Add(name, string.Create(CultureInfo.InvariantCulture, $"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {width} {height}">
            <radialGradient id="soft"><stop offset="0.55" stop-color="#2a2266" stop-opacity="0.3"/><stop offset="1" stop-color="#2a2266" stop-opacity="0"/></radialGradient>
            <ellipse cx="{width / 2}" cy="{height / 2}" rx="{width / 2}" ry="{height / 2}" fill="url(#soft)"/></svg>
            """), pixelsPerUnit);
        return new() { Sprite = name, Bone = draw.Bone, Centre = Vec2.Zero, IsShadow = true };
    }
}
