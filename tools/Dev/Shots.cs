using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Dev;

/// <summary>
/// Marks a method that builds a scene in a fresh host: <c>./dev shots</c> runs it and saves what is seen.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
class ShotAttribute(string name) : NamedAttribute(name)
{
    /// <summary>Seconds of game time before the picture is taken.</summary>
    public float After { get; set; } = 0.1f;

    /// <summary>More than one: a strip of pictures over time, <see cref="Every"/> so many seconds.</summary>
    public int Frames { get; set; } = 1;
    public float Every { get; set; } = 0.1f;

    /// <summary>The middle of the screen that is kept, in units; 0: all of it.</summary>
    public int Width { get; set; }
    public int Height { get; set; }

    public bool Landscape { get; set; }
}

/// <summary>Saves pictures of the marked scenes to <c>shots/NAME.png</c>.</summary>
static class Shots
{
    const int StripWidth = 1920, Gap = 4;

    public static int Run(string[] args)
    {
        var scale = 1f;
        var names = args.ToList();
        if (names.IndexOf("--scale") is >= 0 and var at)
        {
            if (!float.TryParse(names.ElementAtOrDefault(at + 1), CultureInfo.InvariantCulture, out scale) || scale is not (> 0 and <= 8))
                throw new UsageException("--scale takes a number up to 8");
            names.RemoveRange(at, 2);
        }
        var found = Registry.Find<ShotAttribute>(names);
        Directory.CreateDirectory("shots");
        using var camera = new Camera();
        var failed = 0;
        var small = new HashSet<string>();
        foreach (var (shot, build) in found)
        {
            var file = $"shots/{shot.Name}.png";
            try
            {
                camera.Save(Take(camera, shot, shot.Word is { } word ? host => build.CreateDelegate<Action<Host, string>>()(host, word) : build.CreateDelegate<Action<Host>>(), scale, small), file);
                Console.WriteLine(file);
            }
            catch (Exception e)
            {
                // The other pictures are still wanted.
                Console.Error.WriteLine($"{shot.Name}: no picture: {e}");
                failed = 1;
            }
        }
        Console.WriteLine(small.Count == 0 ? "No text is below 20." : $"Texts below 20: {small.Count}");
        return failed;
    }

    static Photo Take(Camera camera, ShotAttribute shot, Action<Host> build, float scale, HashSet<string> small)
    {
        using var host = Scenes.Load(shot.Name);
        host.Screen.IsLandscape = shot.Landscape;
        build(host);
        host.Run(shot.After);
        var photos = new List<Photo>();
        for (var i = 0; i < shot.Frames; i++)
        {
            if (i > 0) host.Run(shot.Every);
            var photo = camera.Take(host, scale);
            photos.Add(photo.Crop(Pixels(shot.Width, photo.Width), Pixels(shot.Height, photo.Height)));
        }
        // Galleries show texts too long for their place, and text-labels all sizes.
        if (!shot.Name.StartsWith("gallery", StringComparison.Ordinal) && shot.Name != "text-labels")
            foreach (var text in LayoutCheck.SmallTexts(host).Where(small.Add)) Console.WriteLine($"{shot.Name}: {Checks.Edited(text)}");
        return photos.Count == 1 ? photos[0] : Strip(photos);

        int Pixels(int units, int all) => units == 0 ? all : (int)(units * scale);
    }

    /// <summary>All pictures on one sheet, row by row.</summary>
    static Photo Strip(List<Photo> photos)
    {
        int width = photos[0].Width + Gap, height = photos[0].Height + Gap;
        var columns = Math.Clamp(StripWidth / width, 1, photos.Count);
        var sheet = new Photo(columns * width - Gap, (photos.Count + columns - 1) / columns * height - Gap);
        for (var i = 0; i < photos.Count; i++) sheet.Paste(photos[i], i % columns * width, i / columns * height);
        return sheet;
    }
}
