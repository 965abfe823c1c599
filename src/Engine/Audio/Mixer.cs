using System.Runtime.InteropServices;
using System.Text;

namespace Hourgate.Engine;

/// <summary>What MonoGame doesn't ask of the sound library: to rest, and to go on with another device when its own is gone.</summary>
static unsafe class Mixer
{
    const int Connected = 0x313;

    static readonly delegate* unmanaged<nint> GetContext = (delegate* unmanaged<nint>)Find("alcGetCurrentContext");
    static readonly delegate* unmanaged<nint, nint> GetDevice = (delegate* unmanaged<nint, nint>)Find("alcGetContextsDevice");
    static readonly delegate* unmanaged<nint, int, int, int*, void> GetNumber = (delegate* unmanaged<nint, int, int, int*, void>)Find("alcGetIntegerv");
    static readonly delegate* unmanaged<nint, void> PauseDevice = (delegate* unmanaged<nint, void>)Find("alcDevicePauseSOFT");
    static readonly delegate* unmanaged<nint, void> ResumeDevice = (delegate* unmanaged<nint, void>)Find("alcDeviceResumeSOFT");
    static readonly delegate* unmanaged<nint, byte*, int*, byte> ReopenDevice = (delegate* unmanaged<nint, byte*, int*, byte>)Find("alcReopenDeviceSOFT");

    /// <summary>None where the library is another one, without the last of these calls.</summary>
    static nint Device => ReopenDevice == null ? 0 : GetDevice(GetContext());

    /// <summary>Whether the device has gone, as when headphones are pulled out.</summary>
    public static bool IsLost
    {
        get
        {
            var connected = 1;
            if (Device is not 0 and var device) GetNumber(device, Connected, 1, &connected);
            return connected == 0;
        }
    }

    /// <summary>The library's own thread wakes all the time even while nothing sounds.</summary>
    public static void Pause(bool paused)
    {
        if (Device is not 0 and var device) (paused ? PauseDevice : ResumeDevice)(device);
    }

    /// <summary>Goes on with what the system plays on now. That may take a while, and come to nothing.</summary>
    public static void Reopen()
    {
        if (Device is not (not 0 and var device) || ReopenDevice(device, null, null) == 0) return;
        ResumeDevice(device); // one that went while it rested would rest for good
    }

    /// <summary>The library doesn't export its newer calls, but names their place.</summary>
    static nint Find(string call)
    {
        var name = OperatingSystem.IsWindows() ? "openal.dll" : OperatingSystem.IsMacOS() ? "libopenal.dylib" : "libopenal.so";
        if (!NativeLibrary.TryLoad(name, typeof(Mixer).Assembly, null, out var library)) return 0;
        fixed (byte* text = Encoding.ASCII.GetBytes(call + '\0'))
            return ((delegate* unmanaged<nint, byte*, nint>)NativeLibrary.GetExport(library, "alcGetProcAddress"))(0, text);
    }
}
