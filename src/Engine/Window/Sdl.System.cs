using System.Runtime.InteropServices;

namespace Hourgate.Engine;

/// <summary>Clipboard, language and memory, as each window system knows them.</summary>
static unsafe partial class Sdl
{
    static readonly delegate* unmanaged<byte*> GetClipboardText = (delegate* unmanaged<byte*>)Export("SDL_GetClipboardText");
    static readonly delegate* unmanaged<byte*, int> SetClipboardText = (delegate* unmanaged<byte*, int>)Export("SDL_SetClipboardText");
    static readonly delegate* unmanaged<byte**> GetPreferredLocales = (delegate* unmanaged<byte**>)Export("SDL_GetPreferredLocales");
    static readonly delegate* unmanaged<int> GetSystemRam = (delegate* unmanaged<int>)Export("SDL_GetSystemRAM");
    static readonly delegate* unmanaged<byte*, nint> GetGraphicsCall = (delegate* unmanaged<byte*, nint>)Export("SDL_GL_GetProcAddress");
    static readonly delegate* unmanaged<void*, void> Free = (delegate* unmanaged<void*, void>)Export("SDL_free");

    /// <summary>Needs an open window.</summary>
    public static string Clipboard
    {
        get
        {
            var text = GetClipboardText();
            var copy = Marshal.PtrToStringUTF8((nint)text) ?? "";
            Free(text);
            return copy;
        }
        set
        {
            var text = Marshal.StringToCoTaskMemUTF8(value);
            SetClipboardText((byte*)text);
            Marshal.FreeCoTaskMem(text);
        }
    }

    /// <summary>The language that the player likes best, as the system spells it; none if it can't tell.</summary>
    public static string? Language
    {
        get
        {
            var locales = GetPreferredLocales();
            if (locales == null) return null;
            var language = Marshal.PtrToStringUTF8((nint)locales[0]);
            Free(locales);
            return language;
        }
    }

    public static int MachineMemory => GetSystemRam();

    /// <summary>0 where the driver doesn't tell. Needs an open window, and the thread that draws.</summary>
    public static int GraphicsMemory
    {
        get
        {
            const int DedicatedKilobytes = 0x9047;
            fixed (byte* name = "glGetIntegerv"u8)
            {
                var getNumber = (delegate* unmanaged<int, int*, void>)GetGraphicsCall(name);
                var kilobytes = 0;
                if (getNumber != null) getNumber(DedicatedKilobytes, &kilobytes);
                return kilobytes / 1024;
            }
        }
    }
}
