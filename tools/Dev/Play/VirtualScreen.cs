using System.Buffers.Binary;
using System.Diagnostics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Hourgate.Dev;

/// <summary>A screen that nobody sees, with a mouse and a keyboard that nobody holds: the window system takes them for real ones.</summary>
sealed unsafe partial class VirtualScreen : IDisposable
{
    const string X = "libX11.so.6", Hands = "libXtst.so.6";
    const int Width = 480, Height = 960, Band = 120;

    readonly Process server;
    readonly string folder;
    readonly nint display;

    /// <param name="folder">Gets the picture, which the window system keeps in a file.</param>
    public VirtualScreen(string folder)
    {
        this.folder = folder;
        // It takes a number that no other screen has, and ends with the last who uses it.
        server = Process.Start(new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-terminate", "-nolisten", "tcp", "-screen", "0", $"{Width}x{Height}x24", "-fbdir", folder])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        var said = server.StandardError.ReadToEndAsync();
        Name = $":{server.StandardOutput.ReadLine()}";
        XSetErrorHandler(&Ignore);
        display = XOpenDisplay(Name);
        if (display == 0) throw new UsageException($"expected a virtual screen, but Xvfb said: {said.Result}");
    }

    /// <summary>What programs call it, in DISPLAY.</summary>
    public string Name { get; }

    public void Click(int x, int y)
    {
        _ = XTestFakeMotionEvent(display, -1, x, y, 0);
        _ = XTestFakeButtonEvent(display, 1, 1, 0);
        _ = XTestFakeButtonEvent(display, 1, 0, 0);
        _ = XSync(display, 0);
    }

    /// <param name="text">Small letters; a line break is the return key.</param>
    public void Type(string text)
    {
        const int Return = 0xff0d;
        foreach (var letter in text)
        {
            var key = XKeysymToKeycode(display, letter == '\n' ? Return : letter);
            _ = XTestFakeKeyEvent(display, key, 1, 0);
            _ = XTestFakeKeyEvent(display, key, 0, 0);
        }
        _ = XSync(display, 0);
    }

    /// <summary>Tells the window under the pointer what its close button would.</summary>
    public void CloseWindow()
    {
        nint window, any;
        int x, y, wx, wy;
        uint buttons;
        _ = XQueryPointer(display, XDefaultRootWindow(display), &any, &window, &x, &y, &wx, &wy, &buttons);
        var message = stackalloc nint[24];
        const int ClientMessage = 33;
        *(int*)message = ClientMessage;
        message[4] = window;
        message[5] = XInternAtom(display, "WM_PROTOCOLS", 0);
        *(int*)(message + 6) = 32;
        message[7] = XInternAtom(display, "WM_DELETE_WINDOW", 0);
        _ = XSendEvent(display, window, 0, 0, message);
        _ = XSync(display, 0);
    }

    /// <summary>What is to be seen now, pixel by pixel.</summary>
    public uint[] Look()
    {
        var file = File.ReadAllBytes(Path.Combine(folder, "Xvfb_screen0"));
        return MemoryMarshal.Cast<byte, uint>(file.AsSpan(Header(0) + Header(19) * 12)).ToArray(); // behind a list of colours

        int Header(int number) => BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(number * 4));
    }

    /// <summary>Only a band about that height.</summary>
    public uint[] Look(int y) => Look()[((y - Band / 2) * Width)..((y + Band / 2) * Width)];

    public void Save(string file)
    {
        fixed (uint* pixels = Look())
        {
            using var image = SKImage.FromPixelCopy(new SKImageInfo(Width, Height, SKColorType.Bgra8888, SKAlphaType.Opaque), (nint)pixels);
            using var png = image.Encode(SKEncodedImageFormat.Png, 100);
            using var stream = File.Create(file);
            png.SaveTo(stream);
        }
    }

    public void Dispose()
    {
        _ = XCloseDisplay(display);
        if (!server.WaitForExit(5000)) server.Kill();
        server.Dispose();
    }

    /// <summary>Else a window that has just gone would end this program.</summary>
    [UnmanagedCallersOnly]
    static int Ignore(nint display, void* error) => 0;

    [LibraryImport(X)] private static partial nint XSetErrorHandler(delegate* unmanaged<nint, void*, int> handler);
    [LibraryImport(X, StringMarshalling = StringMarshalling.Utf8)] private static partial nint XOpenDisplay(string name);
    [LibraryImport(X)] private static partial int XCloseDisplay(nint display);
    [LibraryImport(X)] private static partial nint XDefaultRootWindow(nint display);
    [LibraryImport(X)] private static partial int XQueryPointer(nint display, nint window, nint* root, nint* child, int* x, int* y, int* windowX, int* windowY, uint* buttons);
    [LibraryImport(X, StringMarshalling = StringMarshalling.Utf8)] private static partial nint XInternAtom(nint display, string name, int onlyKnown);
    [LibraryImport(X)] private static partial int XSendEvent(nint display, nint window, int propagate, nint mask, void* message);
    [LibraryImport(X)] private static partial int XSync(nint display, int forgetsEvents);
    [LibraryImport(X)] private static partial byte XKeysymToKeycode(nint display, nint letter);
    [LibraryImport(Hands)] private static partial int XTestFakeMotionEvent(nint display, int screen, int x, int y, nuint delay);
    [LibraryImport(Hands)] private static partial int XTestFakeButtonEvent(nint display, uint button, int isDown, nuint delay);
    [LibraryImport(Hands)] private static partial int XTestFakeKeyEvent(nint display, uint key, int isDown, nuint delay);
}
