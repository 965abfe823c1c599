using System.Runtime.InteropServices;

namespace Hourgate.Engine;

/// <summary>
/// What an X server complains of. Its library ends the program at any error: where the driver was replaced since the computer
/// started, or where somebody who asks for the clipboard is gone before the answer. Passed over, the first fails as without OpenGL.
/// </summary>
static unsafe partial class Sdl
{
    const byte NoSuchWindow = 3, NothingToDrawOn = 9;

    static delegate* unmanaged<nint, XError*, int> endProgram;

    /// <summary>Before SDL opens the display: it sets a handler of its own then, which goes on to the one that was there.</summary>
    static void OutliveErrors()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libX11.so.6", out var library) && NativeLibrary.TryGetExport(library, "XSetErrorHandler", out var set))
            endProgram = ((delegate* unmanaged<delegate* unmanaged<nint, XError*, int>, delegate* unmanaged<nint, XError*, int>>)set)(&PassOver);
    }

    /// <summary>Without its window a game would stand still for ever, unseen, and keep the player's folder from the next.</summary>
    [UnmanagedCallersOnly]
    static int PassOver(nint display, XError* error)
    {
        var isWindowGone = error->Code is NoSuchWindow or NothingToDrawOn && IsOnX11(out var system) && system.Window == error->Resource;
        return isWindowGone ? endProgram(display, error) : 0;
    }

    [StructLayout(LayoutKind.Explicit)]
    struct XError
    {
        [FieldOffset(16)] public nint Resource; // what it is about
        [FieldOffset(32)] public byte Code;
    }
}
