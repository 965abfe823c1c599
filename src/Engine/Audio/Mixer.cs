using System.Runtime.InteropServices;

namespace Hourgate.Engine;

/// <summary>The sound library's own thread, which wakes all the time even while nothing sounds. MonoGame can't hold it.</summary>
static unsafe class Mixer
{
    public static void Pause(bool paused)
    {
        var name = OperatingSystem.IsWindows() ? "openal.dll" : OperatingSystem.IsMacOS() ? "libopenal.dylib" : "libopenal.so";
        if (!NativeLibrary.TryLoad(name, typeof(Mixer).Assembly, null, out var library)) return;
        // Not every driver can be held.
        if (!NativeLibrary.TryGetExport(library, paused ? "alcDevicePauseSOFT" : "alcDeviceResumeSOFT", out var hold)) return;
        var context = ((delegate* unmanaged<nint>)NativeLibrary.GetExport(library, "alcGetCurrentContext"))();
        var device = ((delegate* unmanaged<nint, nint>)NativeLibrary.GetExport(library, "alcGetContextsDevice"))(context);
        if (device != 0) ((delegate* unmanaged<nint, void>)hold)(device);
    }
}
