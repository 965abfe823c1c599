using System.Runtime.InteropServices;

namespace Hourgate.Engine;

/// <summary>Whether the system may darken the screen and fall asleep. As a window opens, SDL forbids both.</summary>
static unsafe partial class Sdl
{
    const int OnX11 = 2, OnBattery = 1;

    static readonly delegate* unmanaged<void> EnableScreenSaver = (delegate* unmanaged<void>)Export("SDL_EnableScreenSaver");
    static readonly delegate* unmanaged<void> DisableScreenSaver = (delegate* unmanaged<void>)Export("SDL_DisableScreenSaver");
    static readonly delegate* unmanaged<nint, WindowSystem*, int> GetWindowSystem = (delegate* unmanaged<nint, WindowSystem*, int>)Export("SDL_GetWindowWMInfo");
    static readonly delegate* unmanaged<int*, int*, int> GetPowerInfo = (delegate* unmanaged<int*, int*, int>)Export("SDL_GetPowerInfo");

    public static bool IsOnBattery => GetPowerInfo(null, null) == OnBattery;

    public static void AllowSleep(bool allow)
    {
        if (allow)
        {
            EnableScreenSaver();
            ReleaseX11();
        }
        else DisableScreenSaver();
    }

    /// <summary>Where no service of the desktop minds the screen, SDL forbids it to the X server itself, and forgets to take that back.</summary>
    static void ReleaseX11()
    {
        if (FindX11("libXss.so.1", "XScreenSaverSuspend", out var system) is not 0 and var suspend)
            ((delegate* unmanaged<nint, int, void>)suspend)(system.Display, 0);
    }

    /// <summary>A call of X, if the window is one of its own; else 0.</summary>
    static nint FindX11(string library, string name, out WindowSystem system)
    {
        var found = new WindowSystem { Major = 2 };
        var isX11 = OperatingSystem.IsLinux() && GetWindowSystem(Window, &found) != 0 && found.Kind == OnX11;
        system = found;
        return isX11 && NativeLibrary.TryLoad(library, out var loaded) && NativeLibrary.TryGetExport(loaded, name, out var call) ? call : 0;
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
