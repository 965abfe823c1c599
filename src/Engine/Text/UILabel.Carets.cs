namespace Hourgate.Engine;

/// <summary>The places between letters, as text fields need them. They hold for texts without markup.</summary>
public sealed partial class UILabel
{
    /// <summary>Half the height of the caret, as part of the font size: lines touch but don't overlap.</summary>
    const float HalfCaret = 0.6f;

    /// <summary>The upright line before a character of the text, in the node's coordinates.</summary>
    internal Box CaretAt(int index)
    {
        var layout = Arrange();
        var item = 0;
        while (item < layout.Count && layout.Items[item].Source < index) item++;
        var row = RowOf(layout, item);
        var line = layout.Lines.Count == 0 ? default : layout.Lines[row];
        var inLine = item < layout.Count ? layout.Items[item].X : layout.Count > 0 ? layout.Items[item - 1].Right : 0;
        var x = Start(line.Width * layout.Size, Area) + inLine * layout.Size;
        var middle = FirstLine(layout, Area) - row * layout.Pitch;
        return new(x, middle - layout.Size * HalfCaret, x, middle + layout.Size * HalfCaret);
    }

    /// <summary>The place between characters that is nearest to a point of the node.</summary>
    internal int IndexAt(Vec2 point)
    {
        var layout = Arrange();
        if (layout.Count == 0) return 0;
        var row = (int)MathF.Round((FirstLine(layout, Area) - point.Y) / layout.Pitch);
        row = Math.Clamp(row, 0, layout.Lines.Count - 1);
        var line = layout.Lines[row];
        var x = (point.X - Start(line.Width * layout.Size, Area)) / layout.Size;
        for (var i = line.Start; i < line.End; i++)
            if ((layout.Items[i].X + layout.Items[i].Right) / 2 > x) return layout.Items[i].Source;
        return row == layout.Lines.Count - 1 ? length : layout.Items[line.End].Source;
    }

    /// <summary>A box a line around the characters from one place to another.</summary>
    internal void AddBoxes(int from, int to, List<Box> boxes)
    {
        var layout = Arrange();
        var middle = FirstLine(layout, Area);
        foreach (var line in layout.Lines)
        {
            var start = Start(line.Width * layout.Size, Area);
            var box = Box.Empty;
            for (var i = line.Start; i < line.End; i++)
            {
                var item = layout.Items[i];
                if (item.Source < from || item.Source >= to) continue;
                box = box.Union(new(start + item.X * layout.Size, middle - layout.Size * HalfCaret, start + item.Right * layout.Size, middle + layout.Size * HalfCaret));
            }
            if (!box.IsEmpty) boxes.Add(box);
            middle -= layout.Pitch;
        }
    }

    /// <summary>Where each character would begin in a single endless line, and where the last one ends.</summary>
    internal void MeasureLetters(string line, List<float> places)
    {
        places.Clear();
        var layout = Host.Fonts.Layout;
        layout.Arrange(line, bold, false, new() { Size = fontSize });
        foreach (var item in layout.Items)
            while (places.Count <= item.Source) places.Add(item.X * fontSize);
        while (places.Count <= line.Length) places.Add(layout.Width);
    }

    static int RowOf(TextLayout layout, int item)
    {
        var row = 0;
        while (row + 1 < layout.Lines.Count && layout.Lines[row + 1].Start <= item) row++;
        return row;
    }
}
