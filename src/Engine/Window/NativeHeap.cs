using System.Runtime.InteropServices;

namespace Hourgate.Engine;

/// <summary>The heap of the C library, where pictures wait for the graphics card, and with many drivers stay.</summary>
static class NativeHeap
{
    const int LeastMapped = -3;

    /// <summary>
    /// Lets pictures go back to the system once they are freed. On Linux the first to be freed would teach the library to keep
    /// the room of all others, and tens of MB would lie in holes between them.
    /// </summary>
    public static void KeepNoPictures()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetOption(LeastMapped, 1 << 18);
        }
        catch (EntryPointNotFoundException)
        {
            // Not every C library needs to be told.
        }
    }

    [DllImport("libc", EntryPoint = "mallopt")]
    static extern int SetOption(int option, int value);
}
