using System.Xml;
using SkiaSharp;
using Svg.Skia;
using Svg.Skia.TypefaceProviders;

namespace Hourgate.Content;

/// <summary>
/// Pictures that clients fetch while they run: every SVG below content/banners becomes a PNG on the patch server. They may
/// hold text, in the fonts of the game.
/// </summary>
sealed class BannerStep : Step
{
    const float PixelsPerUnit = 1.5f;

    public override string Name => "banners";

    // They show drawings of all kinds.
    public override IEnumerable<string> Inputs(ContentFolders folders) =>
        [.. Files(folders), .. folders.Find("art", ".svg"), .. Fonts(folders), .. folders.Code("Content/Art/BannerStep.cs", "Content/Art/SvgFile.cs")];

    public override void Run(Work work)
    {
        foreach (var file in Files(work.Folders))
        {
            try
            {
                work.Write($"banners/{Path.GetFileNameWithoutExtension(file)}.png", Draw(new SvgFile(file).Drawings().First(), Fonts(work.Folders)));
            }
            catch (XmlException e)
            {
                work.Error(file, e.LineNumber, $"expected an SVG drawing: {e.Message}");
            }
        }
    }

    static byte[] Draw(Drawing drawing, IEnumerable<string> fonts)
    {
        using var svg = new SKSvg();
        foreach (var font in fonts) svg.Settings.TypefaceProviders!.Insert(0, new CustomTypefaceProvider(font));
        svg.FromSvg(drawing.Svg);
        using var png = new MemoryStream();
        svg.Save(png, SKColor.Empty, SKEncodedImageFormat.Png, 100, PixelsPerUnit, PixelsPerUnit);
        return png.ToArray();
    }

    static IEnumerable<string> Files(ContentFolders folders) => folders.Find("banners", ".svg");
    static IEnumerable<string> Fonts(ContentFolders folders) => folders.Find("fonts", "NotoSans-Bold.ttf");
}
