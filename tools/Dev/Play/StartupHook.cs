using System.Runtime.InteropServices;
using Hourgate.Engine;
using Hourgate.Game;

/// <summary>
/// .NET runs this inside the game before the game itself, since <c>./dev play</c> names it in DOTNET_STARTUP_HOOKS. It is the
/// player's eyes: for each line that comes in it says where on the screen that is. It never touches anything.
/// </summary>
static unsafe class StartupHook
{
    /// <summary>Stands for the field that has the keyboard.</summary>
    public const string Caret = "|";

    static Host? game;

    public static void Initialize() => new Thread(Answer) { IsBackground = true }.Start();

    static void Answer()
    {
        // The game's own thread knows its host, and the window system tells that thread of each event.
        while (Sdl.Window == 0) Thread.Sleep(10);
        ((delegate* unmanaged<delegate* unmanaged<void*, void*, int>, void*, void>)NativeLibrary.GetExport(Sdl.Library, "SDL_AddEventWatch"))(&Meet, null);
        while (Volatile.Read(ref game) == null) Thread.Sleep(10);
        while (Console.ReadLine() is { } things) game!.Post(() => Console.WriteLine(Look(things.Split('\t'))));
        game!.Post(game.Quit); // whoever played is there no more
    }

    [UnmanagedCallersOnly]
    static int Meet(void* _, void* what)
    {
        if (Host.IsRunning) game ??= Host.Current;
        return 1;
    }

    /// <summary>The first of these that is within reach, by its number, and its place on the screen. Without any: what there is.</summary>
    static string Look(string[] things)
    {
        if (things is [""]) return string.Join(", ", Labels.Where(IsWithinReach).Select(label => $"\"{label.Text.ReplaceLineEndings(" ")}\""));
        var window = Sdl.PlaceOf(Sdl.Window);
        for (var i = 0; i < things.Length; i++)
            foreach (var shown in Find(things[i]))
            {
                var box = game!.Picture.Seen(shown);
                if (box.IsEmpty || shown is UILabel label && !IsWithinReach(label)) continue;
                var place = Letterbox.Fit(game.Screen, window.Width, window.Height).ToPixels(box).Center;
                return $"{i} {window.X + place.X} {window.Y + place.Y}";
            }
        return "";
    }

    /// <summary>Whether a click there would be for it.</summary>
    static bool IsWithinReach(UILabel label) =>
        Layers.Select(layer => game!.Input.Find(game.Picture.Seen(label).Centre, layer)).FirstOrDefault(node => node != null)?.GetAllBelow<UILabel>().Contains(label) == true;

    /// <summary>What a path leads to, or all that says what a key of the texts stands for.</summary>
    static IEnumerable<Drawable> Find(string thing)
    {
        if (thing == Caret) return game!.Input.Typist is Drawable field ? [field] : [];
        if (thing.Contains('/')) return game!.Find(thing)?.GetBelow<UIWidget>() is { } widget ? [widget] : [];
        var text = K75Text.Get(thing);
        return Labels.Where(label => label.Text == text);
    }

    static IEnumerable<UILabel> Labels => Layers.SelectMany(layer => layer.GetAllBelow<UILabel>());

    /// <summary>From front to back.</summary>
    static Node[] Layers => [game!.TutorialRoot, game.GlobalRoot, game.SceneRoot];
}
