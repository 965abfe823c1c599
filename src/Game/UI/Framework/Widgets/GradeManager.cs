using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// A grade as a row of stars that overlap a little, as high as the widget unless that makes them too wide for it. From
/// grade 7 on big stars stand for five each.
/// </summary>
public sealed class GradeManager : SpriteWidget
{
    const int Worth = 5, BigFrom = 7;
    const float BigScale = 1.25f, Step = 0.74f; // from star to star, as a part of their size

    Sprite? bigStar;

    /// <summary>The grade shown; in a layout, a sample.</summary>
    public int Grade { get; set; }

    public AlignX Align { get; set; } = AlignX.Centre;

    [Names("sprite")]
    public string? BigStar
    {
        get => bigStar?.Name;
        set => bigStar = Host.Sprites.Find(value);
    }

    public void SetGrade_byGridTable(int grade) => Grade = grade;

    /// <summary>Shows as grade how many of the rising levels have been reached, at least 1.</summary>
    public void SetGrade(int level, int[] checkLevels) => Grade = Math.Max(1, checkLevels.TakeWhile(least => level >= least).Count());

    protected override void Draw(DrawList list, in Look look)
    {
        if (Sprite == null || bigStar == null || look.Alpha <= 0 || Grade <= 0) return;
        var big = Grade < BigFrom ? 0 : Grade / Worth;
        var small = Grade - big * Worth;
        // The last one shows whole.
        var widths = (big * BigScale + small) * Step + (1 - Step) * (small > 0 ? 1 : BigScale);
        var height = Math.Min(Height, Width / widths);
        var x = Area.Left + (Width - widths * height) * (int)Align / 2;
        var ink = new Ink(Colour, look.Alpha, Glows);
        for (var i = 0; i < big + small; i++)
        {
            var (star, size) = i < big ? (bigStar, height * BigScale) : (Sprite, height);
            var scale = size / star.Height;
            list.Add(star, look.At * new Affine(scale, 0, 0, scale, x + size / 2, Area.Centre.Y), ink);
            x += size * Step;
        }
    }
}
