using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.RegularExpressions;

namespace Hourgate.Engine;

/// <summary>What MonoGame doesn't ask of the sound library: to leave the sound as it is, to rest, and to go on with the device that the system plays on.</summary>
static unsafe partial class Mixer
{
    const int Connected = 0x313, Hrtf = 0x1992, Playback = 0x19d4, DefaultDeviceChanged = 0x19d6;

    static readonly delegate* unmanaged<nint> GetContext = (delegate* unmanaged<nint>)Find("alcGetCurrentContext");
    static readonly delegate* unmanaged<nint, nint> GetDevice = (delegate* unmanaged<nint, nint>)Find("alcGetContextsDevice");
    static readonly delegate* unmanaged<nint, int, int, int*, void> GetNumber = (delegate* unmanaged<nint, int, int, int*, void>)Find("alcGetIntegerv");
    static readonly delegate* unmanaged<nint, void> PauseDevice = (delegate* unmanaged<nint, void>)Find("alcDevicePauseSOFT");
    static readonly delegate* unmanaged<nint, void> ResumeDevice = (delegate* unmanaged<nint, void>)Find("alcDeviceResumeSOFT");
    static readonly delegate* unmanaged<nint, byte*, int*, byte> ReopenDevice = (delegate* unmanaged<nint, byte*, int*, byte>)Find("alcReopenDeviceSOFT");

    static readonly delegate* unmanaged<int, int*, byte, byte> HeedEvents = (delegate* unmanaged<int, int*, byte, byte>)Find("alcEventControlSOFT");
    static readonly delegate* unmanaged<delegate* unmanaged<int, int, nint, int, byte*, void*, void>, void*, void> CallAtEvents =
        (delegate* unmanaged<delegate* unmanaged<int, int, nint, int, byte*, void*, void>, void*, void>)Find("alcEventCallbackSOFT");

    /// <summary>What a device is to do: plain stereo, unless the player has told the library otherwise.</summary>
    static readonly int[] wishes = WantsRoom() ? [0] : [Hrtf, 0, 0];

    static volatile bool hasMoved;

    /// <summary>None where the library is another one, which can't reopen it.</summary>
    static nint Device => ReopenDevice == null ? 0 : GetDevice(GetContext());

    /// <summary>Whether the device has gone, as when headphones are pulled out, or the system plays on another now, as when they are put on.</summary>
    public static bool MustMove
    {
        get
        {
            var connected = 1;
            if (Device is not 0 and var device) GetNumber(device, Connected, 1, &connected);
            return connected == 0 || hasMoved;
        }
    }

    /// <summary>
    /// On headphones the library plays all as if from speakers in a room, by itself, and music and blows sound thin. Best called
    /// before anything sounds.
    /// </summary>
    public static void LeaveRoom()
    {
        var isRoom = 0;
        if (Device is not 0 and var device) GetNumber(device, Hrtf, 1, &isRoom);
        if (isRoom != 0 && wishes[0] == Hrtf) Reopen();
    }

    /// <summary>The library doesn't tell whether it plays so for the headphones, or since its own settings ask for it.</summary>
    static bool WantsRoom()
    {
        var settings = Environment.GetFolderPath(Environment.SpecialFolder.ApplicationData);
        string?[] files = [Environment.GetEnvironmentVariable("ALSOFT_CONF"), Path.Combine(settings, OperatingSystem.IsWindows() ? "alsoft.ini" : "alsoft.conf")];
        try
        {
            return files.Any(static file => File.Exists(file) && AsksForRoom().IsMatch(File.ReadAllText(file)));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false; // the library can't read them either
        }
    }

    [GeneratedRegex(@"^\s*(hrtf\s*=\s*true|stereo-encoding\s*=\s*hrtf)\b", RegexOptions.Multiline | RegexOptions.IgnoreCase)]
    private static partial Regex AsksForRoom();

    /// <summary>Has the library tell when the system plays on another device.</summary>
    public static void FollowSystem()
    {
        if (Device == 0 || HeedEvents == null || CallAtEvents == null) return;
        var what = DefaultDeviceChanged;
        CallAtEvents(&OnDefaultDevice, null);
        HeedEvents(1, &what, 1);
    }

    /// <summary>Called by a thread of the library, which must not wait, until the program ends.</summary>
    [UnmanagedCallersOnly]
    static void OnDefaultDevice(int what, int kind, nint device, int length, byte* text, void* _)
    {
        if (kind == Playback) hasMoved = true;
    }

    /// <summary>The library's own thread wakes all the time even while nothing sounds.</summary>
    public static void Pause(bool paused)
    {
        if (Device is not 0 and var device) (paused ? PauseDevice : ResumeDevice)(device);
    }

    /// <summary>Goes on with what the system plays on now. That may take a while, and come to nothing.</summary>
    public static void Reopen()
    {
        hasMoved = false;
        if (Device is not (not 0 and var device)) return;
        fixed (int* asked = wishes)
            if (ReopenDevice(device, null, asked) == 0) return;
        ResumeDevice(device); // one that went while it rested would rest for good
    }

    /// <summary>Ends the program at once. The library would tidy up first, and break off over a call that hasn't come back.</summary>
    public static void LeaveProgram()
    {
        if (OperatingSystem.IsWindows()) Process.GetCurrentProcess().Kill();
        else Exit(Environment.ExitCode);
    }

    [DllImport("libc", EntryPoint = "_exit")]
    static extern void Exit(int code);

    /// <summary>The library doesn't export its newer calls, but names their place.</summary>
    static nint Find(string call)
    {
        var name = OperatingSystem.IsWindows() ? "openal.dll" : OperatingSystem.IsMacOS() ? "libopenal.dylib" : "libopenal.so";
        if (!NativeLibrary.TryLoad(name, typeof(Mixer).Assembly, null, out var library)) return 0;
        fixed (byte* text = Encoding.ASCII.GetBytes(call + '\0'))
            return ((delegate* unmanaged<nint, byte*, nint>)NativeLibrary.GetExport(library, "alcGetProcAddress"))(0, text);
    }
}
