using System.Security.Cryptography;
using System.Text;

namespace Hourgate.Server;

/// <summary>An installation of the client.</summary>
/// <param name="Serial">Random, and known to that client alone.</param>
/// <param name="UserId">Who played there last; 0 for nobody yet.</param>
public sealed record Device(long Id, string Serial, long UserId = 0)
{
    const int LongestSerial = 64;

    /// <summary>
    /// One that nobody has played on yet; none for what is no serial. Its number follows from the serial, so that nothing has to
    /// be kept of those who ask for one and never play.
    /// </summary>
    public static Device? Meet(string serial) => serial.Length is 0 or > LongestSerial ? null
        : new(BitConverter.ToInt64(SHA256.HashData(Encoding.UTF8.GetBytes(serial))) & long.MaxValue, serial);
}

/// <summary>The devices on which accounts were opened.</summary>
sealed class DeviceBook
{
    /// <summary>So many an account may have. A further one takes the place of the oldest.</summary>
    internal const short MostOfAccount = 5;

    public List<Device> Devices { get; set; } = [];

    /// <summary>The sessions of accounts that were deleted, since nobody had ever played them, and the highest number that any account had by then.</summary>
    public HashSet<string> Dropped { get; set; } = [];
    public long LastUser { get; set; }

    internal void Note(Device device)
    {
        Devices.RemoveAll(other => other.Serial == device.Serial);
        Devices.Add(device);
        if (Devices.Count(other => other.UserId == device.UserId) > MostOfAccount) Devices.Remove(Devices.First(other => other.UserId == device.UserId));
    }
}
