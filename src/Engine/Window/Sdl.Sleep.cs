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
        var system = new WindowSystem { Major = 2 };
        if (!OperatingSystem.IsLinux() || GetWindowSystem(Window, &system) == 0 || system.Kind != OnX11) return;
        if (NativeLibrary.TryLoad("libXss.so.1", out var library) && NativeLibrary.TryGetExport(library, "XScreenSaverSuspend", out var suspend))
            ((delegate* unmanaged<nint, int, void>)suspend)(system.Display, 0);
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
