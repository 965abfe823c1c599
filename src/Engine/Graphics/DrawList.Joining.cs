using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Hourgate.Engine;

/// <summary>
/// A batch of one quad costs nearly as much as one of hundreds. So each quad goes back to the first batch of its kind
/// that comes after all it lies upon, and the picture stays the same.
/// </summary>
public sealed partial class DrawList
{
    /// <summary>Units of a cell's side, and cells along each side of the picture. What lies outside counts as at its edge.</summary>
    const int Cell = 4, Cells = 1440 / Cell;

    /// <summary>For each cell the last of the joined batches that touches it.</summary>
    ushort[]? covers;

    List<Batch> joined = [];
    int[] places = [];
    VertexPositionColorTexture[] arranged = [];

    /// <summary>Makes as few batches of a whole picture as it can.</summary>
    internal void Join()
    {
        if (batches.Count > ushort.MaxValue) return; // the cells can't number them
        covers ??= new ushort[Cells * Cells];
        Array.Clear(covers);
        joined.Clear();
        if (arranged.Length < vertices.Length) (places, arranged) = (new int[vertices.Length / 4], new VertexPositionColorTexture[vertices.Length]);
        foreach (var batch in batches)
            for (var quad = batch.FirstQuad; quad < batch.FirstQuad + batch.Quads; quad++) places[quad] = Place(quad, batch);
        Arrange();
    }

    /// <summary>The number of the joined batch that a quad goes to.</summary>
    int Place(int quad, in Batch batch)
    {
        var corners = vertices.AsSpan(quad * 4, 4);
        var from = Vector3.Min(Vector3.Min(corners[0].Position, corners[1].Position), Vector3.Min(corners[2].Position, corners[3].Position));
        var to = Vector3.Max(Vector3.Max(corners[0].Position, corners[1].Position), Vector3.Max(corners[2].Position, corners[3].Position));
        // Things that only share an edge don't lie upon one another.
        int left = CellAt(MathF.Floor(from.X / Cell)), width = Math.Max(1, CellAt(MathF.Ceiling(to.X / Cell) - 1) - left + 1);
        int bottom = CellAt(MathF.Floor(from.Y / Cell)), top = CellAt(MathF.Ceiling(to.Y / Cell) - 1);
        ushort place = 0;
        for (var y = bottom; y <= top; y++)
        {
            var row = covers.AsSpan(y * Cells + left, width);
            for (int i; (i = row.IndexOfAnyInRange((ushort)(place + 1), ushort.MaxValue)) >= 0;) place = row[i];
        }
        while (place < joined.Count && !IsLike(joined[place], batch)) place++;
        if (place == joined.Count) joined.Add(batch with { Quads = 0 });
        joined[place] = joined[place] with { Quads = joined[place].Quads + 1 };
        for (var y = bottom; y <= top; y++) covers.AsSpan(y * Cells + left, width).Fill(place);
        return place;
    }

    static bool IsLike(in Batch a, in Batch b) => a.Texture == b.Texture && a.Opacity == b.Opacity && a.Clip == b.Clip;

    static int CellAt(float number) => (int)Math.Clamp(number + Cells / 2, 0, Cells - 1);

    void Arrange()
    {
        for (int i = 0, first = 0; i < joined.Count; i++)
        {
            var quads = joined[i].Quads;
            joined[i] = joined[i] with { FirstQuad = first, Quads = 0 };
            first += quads;
        }
        for (var quad = 0; quad < Quads; quad++)
        {
            var batch = joined[places[quad]];
            vertices.AsSpan(quad * 4, 4).CopyTo(arranged.AsSpan((batch.FirstQuad + batch.Quads) * 4));
            joined[places[quad]] = batch with { Quads = batch.Quads + 1 };
        }
        (vertices, arranged, batches, joined) = (arranged, vertices, joined, batches);
    }
}
