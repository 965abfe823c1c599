using System.Runtime.InteropServices;
using System.Text;
using Microsoft.Xna.Framework;

namespace Hourgate.Engine;

/// <summary>
/// The few calls to the window system that MonoGame keeps to itself. They go to the very library that MonoGame
/// has loaded.
/// </summary>
static unsafe partial class Sdl
{
    const uint Fullscreen = 0x1, Minimised = 0x40, Maximised = 0x80;
    const uint ErrorBox = 0x10;
    const int UntilFocused = 2;
    const int OverEnvironment = 2;

    internal static readonly nint Library = NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0",
        typeof(Sdl).Assembly, null);

    static readonly delegate* unmanaged<byte*, byte*, int> SetHint = (delegate* unmanaged<byte*, byte*, int>)Export("SDL_SetHint");
    static readonly delegate* unmanaged<byte*, byte*, int, int> SetHintWithPriority = (delegate* unmanaged<byte*, byte*, int, int>)Export("SDL_SetHintWithPriority");
    static readonly delegate* unmanaged<byte*, byte*, int, int> SetEnvironment = (delegate* unmanaged<byte*, byte*, int, int>)Export("SDL_setenv");
    static readonly delegate* unmanaged<nint, uint> GetWindowFlags = (delegate* unmanaged<nint, uint>)Export("SDL_GetWindowFlags");
    static readonly delegate* unmanaged<nint> GetCurrentVideoDriver = (delegate* unmanaged<nint>)Export("SDL_GetCurrentVideoDriver");
    static readonly delegate* unmanaged<int, int*, int> GetDisplayUsableBounds = (delegate* unmanaged<int, int*, int>)Export("SDL_GetDisplayUsableBounds");
    static readonly delegate* unmanaged<int*, int> GetPointDisplayIndex = (delegate* unmanaged<int*, int>)Export("SDL_GetPointDisplayIndex");
    static readonly delegate* unmanaged<nint, int> GetWindowDisplayIndex = (delegate* unmanaged<nint, int>)Export("SDL_GetWindowDisplayIndex");
    static readonly delegate* unmanaged<nint, int*, int*, int*, int*, int> GetWindowBordersSize = (delegate* unmanaged<nint, int*, int*, int*, int*, int>)Export("SDL_GetWindowBordersSize");
    static readonly delegate* unmanaged<nint, int*, int*, void> GetWindowPosition = (delegate* unmanaged<nint, int*, int*, void>)Export("SDL_GetWindowPosition");
    static readonly delegate* unmanaged<nint, int*, int*, void> GetWindowSize = (delegate* unmanaged<nint, int*, int*, void>)Export("SDL_GetWindowSize");
    static readonly delegate* unmanaged<int*, int*, uint> GetGlobalMouseState = (delegate* unmanaged<int*, int*, uint>)Export("SDL_GetGlobalMouseState");
    static readonly delegate* unmanaged<nint, int, int, void> SetWindowPosition = (delegate* unmanaged<nint, int, int, void>)Export("SDL_SetWindowPosition");
    static readonly delegate* unmanaged<nint, int, int, void> SetWindowSize = (delegate* unmanaged<nint, int, int, void>)Export("SDL_SetWindowSize");
    static readonly delegate* unmanaged<nint, int, int, void> SetWindowMinimumSize = (delegate* unmanaged<nint, int, int, void>)Export("SDL_SetWindowMinimumSize");
    static readonly delegate* unmanaged<nint, nint, void> SetWindowIcon = (delegate* unmanaged<nint, nint, void>)Export("SDL_SetWindowIcon");
    static readonly delegate* unmanaged<nint, int, int> FlashWindow = (delegate* unmanaged<nint, int, int>)Export("SDL_FlashWindow");
    static readonly delegate* unmanaged<void*, int, int, int, int, uint, uint, uint, uint, nint> CreateSurface =
        (delegate* unmanaged<void*, int, int, int, int, uint, uint, uint, uint, nint>)Export("SDL_CreateRGBSurfaceFrom");
    static readonly delegate* unmanaged<nint, void> FreeSurface = (delegate* unmanaged<nint, void>)Export("SDL_FreeSurface");
    static readonly delegate* unmanaged<delegate* unmanaged<void*, byte*, int>, void*, void> AddEventWatch =
        (delegate* unmanaged<delegate* unmanaged<void*, byte*, int>, void*, void>)Export("SDL_AddEventWatch");
    static readonly delegate* unmanaged<delegate* unmanaged<void*, byte*, int>, void*, void> DelEventWatch =
        (delegate* unmanaged<delegate* unmanaged<void*, byte*, int>, void*, void>)Export("SDL_DelEventWatch");
    static readonly delegate* unmanaged<uint, byte*, byte*, nint, int> ShowMessageBox = (delegate* unmanaged<uint, byte*, byte*, nint, int>)Export("SDL_ShowSimpleMessageBox");
    static readonly delegate* unmanaged<int*, void> SetTextInputRect = (delegate* unmanaged<int*, void>)Export("SDL_SetTextInputRect");
    static readonly delegate* unmanaged<void> StartTextInput = (delegate* unmanaged<void>)Export("SDL_StartTextInput");
    static readonly delegate* unmanaged<void> StopTextInput = (delegate* unmanaged<void>)Export("SDL_StopTextInput");

    static Action<SdlEvent>? watcher;
    static Rectangle snapped; // where the system last gave a window its size
    static Point given; // the size that the game last gave one itself

    /// <summary>The game's own, while it is open.</summary>
    public static nint Window { get; set; }

    /// <summary>The window system, as SDL calls it: "x11", "wayland", "windows", "cocoa".</summary>
    public static string? Driver => Marshal.PtrToStringUTF8(GetCurrentVideoDriver());

    /// <summary>Where it reaches no display, SDL draws into the void without a word.</summary>
    public static bool HasScreen => Driver is not (null or "offscreen" or "dummy" or "evdev");

    /// <summary>What SDL wants to know before the window opens.</summary>
    /// <param name="program">Its name, for desktops that show one: SDL only knows that of the file that runs, which is .NET's.</param>
    public static void Prepare(string program)
    {
        // A click into a window without focus does what it would do in one with it. SDL only takes it for the wish to get there.
        Hint("SDL_MOUSE_FOCUS_CLICKTHROUGH", "1");
        // KDE would do without shadows and transparency on the whole desktop.
        Hint("SDL_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR", "0");
        Hint("SDL_APP_NAME", program);
        // Nobody plays with a gamepad, and Wine's library for them keeps some games from ending: it goes before its own thread has.
        Hint("SDL_XINPUT_ENABLED", "0");
        PreferX11();
        OutliveErrors();
        Variable("SDL_VIDEO_X11_WMCLASS", program);
        // What the system's volume control calls it.
        Variable("PULSE_PROP", $"application.name=\"{program}\"");
        // Over PipeWire many show the file that runs, which nobody can change, and only then this.
        Variable("PIPEWIRE_PROPS", $$"""{ application.name = "{{program}}", node.description = "{{program}}", media.name = "{{program}}" }""");

        static void Hint(string which, string what)
        {
            fixed (byte* name = Utf8(which), value = Utf8(what)) _ = SetHint(name, value);
        }

        // Where the player has one of his own, that holds. What the game starts itself, such as a browser, doesn't see them: .NET has copied them before.
        static void Variable(string which, string what)
        {
            fixed (byte* name = Utf8(which), value = Utf8(what)) _ = SetEnvironment(name, value, 0);
        }
    }

    /// <summary>
    /// Wayland lets no window place itself, so one that turns would stick out of the screen. SDL takes X by itself where there is
    /// one, but many have told it otherwise for all their games. Where no X answers it goes on to what they named.
    /// </summary>
    static void PreferX11()
    {
        if (Environment.GetEnvironmentVariable("SDL_VIDEODRIVER") is not { } named || !named.StartsWith("wayland", StringComparison.OrdinalIgnoreCase)) return;
        fixed (byte* which = "SDL_VIDEODRIVER"u8, what = Utf8($"x11,{named}")) _ = SetHintWithPriority(which, what, OverEnvironment);
    }

    public static bool IsMinimised(nint window) => (GetWindowFlags(window) & Minimised) != 0;

    /// <summary>
    /// Whether the window has a size of its own, not that of the screen or a part of it, and isn't in the player's hand. SDL
    /// isn't told of a full screen that the window manager makes, nor of a window that it snaps.
    /// </summary>
    public static bool IsFree(nint window)
    {
        if ((GetWindowFlags(window) & (Fullscreen | Maximised | Minimised)) != 0) return false;
        var place = PlaceOf(window);
        // PERF: the game asks in each frame until the window has moved, and to learn how much room there is takes a while.
        if (place == snapped) return false;
        if (GetGlobalMouseState(null, null) != 0) return false; // he may be dragging it, and window managers heed nobody else then
        var room = RoomFor(window);
        if (Placement.IsAsGiven(place, given, room) || !Placement.IsSnapped(place, UsableScreen(window), room)) return true;
        snapped = place;
        return false;
    }

    /// <summary>The part that panels and docks leave free, of the screen with most of the window; before there is a window, of the one where it will open.</summary>
    public static Rectangle UsableScreen(nint window = 0) =>
        FreeOf(window != 0 ? GetWindowDisplayIndex(window) : OperatingSystem.IsLinux() ? ScreenWithMouse() : 0);

    /// <summary>The same of the screen with that place, or the next one.</summary>
    public static Rectangle UsableScreen(Point place) => FreeOf(GetPointDisplayIndex((int*)&place));

    static Rectangle FreeOf(int screen)
    {
        var bounds = stackalloc int[4];
        screen = Math.Max(0, screen);
        // With X, SDL still lists a screen that was switched off, but without any room. What was on it is on another by now.
        for (var other = 0; GetDisplayUsableBounds(screen, bounds) == 0; screen = other++)
            if (bounds[2] > 0) return new(bounds[0], bounds[1], bounds[2], bounds[3]);
        return new(0, 0, 1280, 720);
    }

    /// <summary>MonoGame opens a window there on Linux, and elsewhere on the first screen.</summary>
    static int ScreenWithMouse()
    {
        var at = stackalloc int[2];
        _ = GetGlobalMouseState(at, at + 1);
        return GetPointDisplayIndex(at);
    }

    /// <summary>Where in that part the window itself may lie, so that its title bar and its borders do so as well.</summary>
    public static Rectangle RoomFor(nint window)
    {
        int top = 0, left = 0, bottom = 0, right = 0;
        _ = GetWindowBordersSize(window, &top, &left, &bottom, &right);
        var screen = UsableScreen(window);
        return new(screen.X + left, screen.Y + top, screen.Width - left - right, screen.Height - top - bottom);
    }

    /// <summary>Without its title bar and its borders.</summary>
    public static Rectangle PlaceOf(nint window)
    {
        int x, y, width, height;
        GetWindowPosition(window, &x, &y);
        GetWindowSize(window, &width, &height);
        return new(x, y, width, height);
    }

    /// <summary>With them.</summary>
    public static Rectangle FrameOf(nint window)
    {
        var (place, screen, room) = (PlaceOf(window), UsableScreen(window), RoomFor(window));
        return new(place.Location + screen.Location - room.Location, place.Size + screen.Size - room.Size);
    }

    public static void Move(nint window, Rectangle place)
    {
        given = place.Size;
        SetWindowSize(window, place.Width, place.Height);
        SetWindowPosition(window, place.X, place.Y);
    }

    /// <summary>Keeps the player from losing the window: he could draw it as small as a pixel.</summary>
    public static void LimitSize(nint window, int least) => SetWindowMinimumSize(window, least, least);

    /// <summary>Lets the window's button in the task bar ask for the player until he looks at it.</summary>
    public static void Flash() => _ = FlashWindow(Window, UntilFocused);

    /// <summary>Tells the player something in a box of the window system's own, and waits until he has read it. Without a display it does nothing.</summary>
    public static void Tell(string title, string text)
    {
        fixed (byte* first = Utf8(title), second = Utf8(text)) _ = ShowMessageBox(ErrorBox, first, second, 0);
    }

    /// <summary>Sets the icon from RGBA pixels, not premultiplied.</summary>
    public static void SetIcon(nint window, byte[] pixels, int size)
    {
        fixed (byte* data = pixels)
        {
            var surface = CreateSurface(data, size, size, 32, size * 4, 0x000000ff, 0x0000ff00, 0x00ff0000, 0xff000000);
            SetWindowIcon(window, surface);
            FreeSurface(surface);
        }
    }

    /// <summary>
    /// Starts the system's input method, whose suggestions appear beside the text, or stops it, since it would
    /// swallow keys while nobody writes.
    /// </summary>
    public static void Write((int X, int Y, int Width, int Height)? text)
    {
        StopTextInput(); // what another field has begun ends as well
        if (text is not { } at) return;
        var place = stackalloc int[] { at.X, at.Y, at.Width, at.Height };
        StartTextInput();
        SetTextInputRect(place);
    }

    /// <summary>
    /// Shows every event to one watcher, in order. MonoGame offers the state of the mouse once a frame only, and a
    /// quick tap on a touch pad begins and ends between two frames.
    /// </summary>
    public static void Watch(Action<SdlEvent>? next)
    {
        if (watcher == null && next != null) AddEventWatch(&Seen, null);
        if (watcher != null && next == null) DelEventWatch(&Seen, null);
        watcher = next;
    }

    [UnmanagedCallersOnly]
    static int Seen(void* _, byte* data)
    {
        watcher?.Invoke(new(data));
        return 1;
    }

    static byte[] Utf8(string text) => Encoding.UTF8.GetBytes(text + '\0');

    static nint Export(string name) => NativeLibrary.GetExport(Library, name);
}

/// <summary>An event of the window system, read in place; it is gone after the call.</summary>
readonly unsafe struct SdlEvent(byte* data)
{
    public const int KeyDown = 0x300, KeyUp = 0x301, TextEditing = 0x302, TextInput = 0x303,
        MouseMotion = 0x400, MouseDown = 0x401, MouseUp = 0x402, MouseWheel = 0x403;

    public int Type => *(int*)data;

    /// <summary>Where the key is, whatever it writes: 4 is the A of an American keyboard, and the alphabet follows.</summary>
    public int KeyPlace => Int(16);

    public int KeyCode => Int(20);
    public string Text => Marshal.PtrToStringUTF8((nint)(data + 12)) ?? "";
    public int TextStart => Int(44);

    /// <summary>1 is the main button.</summary>
    public int Button => data[16];

    public int X => Int(20);
    public int Y => Int(24);
    public float WheelY => *(float*)(data + 32);

    int Int(int at) => *(int*)(data + at);
}
