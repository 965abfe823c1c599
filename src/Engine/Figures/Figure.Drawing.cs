/*
 * Draws a figure from its parts, each part's sprite placed by the bone that carries it in the pose
 * from Posed. Shadows go down first, then the body: back to front when opaque, or front to back
 * between BeginWhole and EndWhole when translucent. Sprites are looked up on the first drawing and
 * kept, in step with the parts by index.
 */
namespace Hourgate.Engine;

/// <summary>One quad a part, back to front.</summary>
public sealed partial class Figure
{
    static readonly Box Placeholder = new(-40, 0, 40, 140);

    Sprite?[]? sprites;

    protected internal override void Draw(DrawList list, in Look look)
    {
        var alpha = look.Alpha * Alpha;
        if (!Visible || alpha <= 0 || string.IsNullOrEmpty(name)) return;
        var at = Mirrored ? look.At * Mirror : look.At;
        // A shear that leaves the feet at height 0 in place: with Lean 0.1, a point 100 up shifts
        // by 10. Applied inside the mirror, it flips with the figure.
        if (Lean != 0) at *= new Affine(1, 0, Lean, 1, 0, 0);
        if (data == null)
        {
            var white = Host.Sprites.White;
            list.Add(white.Texture, at, Placeholder, white.U0, white.V0, white.U1, white.V1, new Ink(Colour, alpha * 0.4f));
            return;
        }
        var sprites = this.sprites ??= FindSprites(data);
        var pose = Posed();
        var (ink, shine) = (new Ink(Colour, alpha), new Ink(Colour, alpha * Shine, glows: true));
        var (parts, scale) = (data.Parts, at.ScaleX);
        if (HasShadow) DrawShadow(list, look);
        if (alpha >= 1)
        {
            for (var i = 0; i < parts.Length; i++) Part(i);
            return;
        }
        list.BeginWhole(alpha);
        for (var i = parts.Length - 1; i >= 0; i--) Part(i);
        list.EndWhole();

        void Part(int i)
        {
            var part = parts[i];
            // A part needs all bits of Needs and none of Avoids: Needs 6 with Marks 2 leaves 4, so
            // it is skipped.
            if (part.IsShadow || (part.Needs & ~pose.Marks) != 0 || (part.Avoids & pose.Marks) != 0 || sprites[i] is not { } sprite) return;
            // Only ever raised here, so the largest figure sharing the texture decides.
            sprite.Texture.Scale = Math.Max(sprite.Texture.Scale, scale);
            var place = at * pose[part.Bone] * new Affine(part.Mirrored ? -1 : 1, 0, 0, 1, part.Centre.X, part.Centre.Y);
            list.Add(sprite, place, part.Tint == Colour.White ? ink : new Ink(Colour * part.Tint, alpha));
            // Each pixel of a half transparent one is painted only once.
            if (Shine > 0 && alpha >= 1) list.Add(sprite, place, shine);
        }
    }

    /// <summary>Flat on the ground, whatever way the figure turns.</summary>
    internal void DrawShadow(DrawList list, in Look look)
    {
        if (data == null) return;
        var (at, ink) = (Mirrored ? look.At * Mirror : look.At, new Ink(Colour.White, look.Alpha * Alpha));
        var sprites = this.sprites ??= FindSprites(data);
        var parts = data.Parts;
        for (var i = 0; i < parts.Length; i++)
        {
            if (!parts[i].IsShadow || sprites[i] is not { } shadow) continue;
            var bone = Posed()[parts[i].Bone];
            var foot = at.Apply(bone.X, bone.Y);
            // Takes only the bone's position and its A and D, so no turn or slant reaches the
            // shadow.
            list.Add(shadow, new Affine(at.ScaleX * bone.A, 0, 0, at.ScaleY * bone.D, foot.X, foot.Y), ink);
        }
    }

    Sprite?[] FindSprites(FigureData figure)
    {
        var found = new Sprite?[figure.Parts.Length];
        // A sprite not found stays null, and its part is skipped.
        for (var i = 0; i < found.Length; i++) found[i] = Host.Sprites.Find(figure.Parts[i].Sprite);
        return found;
    }
}
