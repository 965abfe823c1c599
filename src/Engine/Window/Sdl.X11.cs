using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;

namespace Hourgate.Engine;

/// <summary>What SDL leaves to be said to an X server itself.</summary>
static unsafe partial class Sdl
{
    const int OnX11 = 2;

    static readonly delegate* unmanaged<nint, WindowSystem*, int> GetWindowSystem = (delegate* unmanaged<nint, WindowSystem*, int>)Export("SDL_GetWindowWMInfo");

    /// <summary>What shows where the window has grown until the game draws there: white, if nobody tells it.</summary>
    public static void SetGround(Color colour)
    {
        if (FindX11("libX11.so.6", "XSetWindowBackground", out var system) is not 0 and var set)
            ((delegate* unmanaged<nint, nint, nuint, int>)set)(system.Display, system.Window, (nuint)(colour.A << 24 | colour.R << 16 | colour.G << 8 | colour.B) & uint.MaxValue);
    }

    /// <summary>A call of one of its libraries; 0 if the window isn't there, or the library.</summary>
    static nint FindX11(string library, string name, out WindowSystem system) =>
        IsOnX11(out system) && NativeLibrary.TryLoad(library, out var loaded) && NativeLibrary.TryGetExport(loaded, name, out var call) ? call : 0;

    static bool IsOnX11(out WindowSystem system)
    {
        var found = new WindowSystem { Major = 2 };
        var isKnown = OperatingSystem.IsLinux() && Window != 0 && GetWindowSystem(Window, &found) != 0;
        system = found;
        return isKnown && found.Kind == OnX11;
    }

    [StructLayout(LayoutKind.Explicit, Size = 72)]
    struct WindowSystem
    {
        [FieldOffset(0)] public byte Major; // of the version that the caller knows
        [FieldOffset(4)] public int Kind;
        [FieldOffset(8)] public nint Display;
        [FieldOffset(16)] public nint Window;
    }
}
