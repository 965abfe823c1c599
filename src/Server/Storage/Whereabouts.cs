using System.Text.Json;
using Hourgate.Engine;

namespace Hourgate.Server;

/// <summary>Where this machine reaches the server that keeps some accounts. It stands beside them, for the other games of their player.</summary>
public sealed record Whereabouts(string Address, int Port, int WebPort)
{
    /// <summary>None while that server is still opening.</summary>
    public static Whereabouts? Read(string folder)
    {
        try
        {
            return JsonSerializer.Deserialize<Whereabouts>(File.ReadAllBytes(FileIn(folder)));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            return null;
        }
    }

    /// <summary>Whether the server that keeps them runs on a port. One that was killed has only left its word.</summary>
    public static bool IsAt(string folder, int port) => Read(folder)?.Port == port && FolderLock.IsTaken(folder);

    internal void Write(string folder) => SafeFile.Write(FileIn(folder), JsonSerializer.SerializeToUtf8Bytes(this));

    /// <summary>For those of a server that was killed.</summary>
    internal static void Forget(string folder) => SafeFile.Delete(FileIn(folder));

    static string FileIn(string folder) => Path.Combine(folder, "address.json");
}
