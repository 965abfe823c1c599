using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// A grade as a row of stars that overlap a little, as high as the widget unless that makes them too wide for it. From
/// grade 7 on big stars stand for five each, and where the layout names one, another for ten.
/// </summary>
public sealed class GradeManager : SpriteWidget
{
    const int BigFrom = 7;
    const float BigScale = 1.25f, Step = 0.74f; // from star to star, as a part of their size

    Sprite? five, ten;

    /// <summary>The grade shown; in a layout, a sample.</summary>
    public int Grade { get; set; }

    public AlignX Align { get; set; } = AlignX.Centre;

    [Names("sprite")]
    public string? FiveStar { get => five?.Name; set => five = Host.Sprites.Find(value); }

    [Names("sprite")]
    public string? TenStar { get => ten?.Name; set => ten = Host.Sprites.Find(value); }

    public void SetGrade_byGridTable(int grade) => Grade = grade;

    /// <summary>Shows as grade how many of the rising levels have been reached, at least 1.</summary>
    public void SetGrade(int level, int[] checkLevels) => Grade = Math.Max(1, checkLevels.TakeWhile(least => level >= least).Count());

    protected override void Draw(DrawList list, in Look look)
    {
        if (Sprite == null || five == null || look.Alpha <= 0 || Grade <= 0) return;
        var tens = ten == null ? 0 : Grade / 10;
        var fives = Grade < BigFrom ? 0 : (Grade - tens * 10) / 5;
        int big = tens + fives, small = Grade - tens * 10 - fives * 5;
        // The last one shows whole.
        var widths = (big * BigScale + small) * Step + (1 - Step) * (small > 0 ? 1 : BigScale);
        var height = Math.Min(Height, Width / widths);
        var x = Area.Left + (Width - widths * height) * (int)Align / 2;
        var ink = new Ink(Colour, look.Alpha, Glows);
        for (var i = 0; i < big + small; i++)
        {
            var star = i < tens ? ten! : i < big ? five : Sprite;
            var size = i < big ? height * BigScale : height;
            var scale = size / star.Height;
            list.Add(star, look.At * new Affine(scale, 0, 0, scale, x + size / 2, Area.Centre.Y), ink);
            x += size * Step;
        }
    }
}
