namespace Hourgate.Engine;

/// <summary>Whether the system may darken the screen and fall asleep. As a window opens, SDL forbids both.</summary>
static unsafe partial class Sdl
{
    const int OnBattery = 1;

    static readonly delegate* unmanaged<void> EnableScreenSaver = (delegate* unmanaged<void>)Export("SDL_EnableScreenSaver");
    static readonly delegate* unmanaged<void> DisableScreenSaver = (delegate* unmanaged<void>)Export("SDL_DisableScreenSaver");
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
}
