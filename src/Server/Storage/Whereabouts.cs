using System.Globalization;
using System.Text;
using Hourgate.Engine;

namespace Hourgate.Server;

/// <summary>On which ports the server is that keeps some accounts. It stands beside them, for the other games of their player.</summary>
public readonly record struct Whereabouts(int Port, int WebPort)
{
    /// <summary>None while that server is still opening.</summary>
    public static Whereabouts? Read(string folder)
    {
        try
        {
            return File.ReadAllText(FileIn(folder)).Split(' ') is [var port, var web]
                ? new(int.Parse(port, CultureInfo.InvariantCulture), int.Parse(web, CultureInfo.InvariantCulture)) : null;
        }
        catch (IOException)
        {
            return null;
        }
    }

    internal void Write(string folder) => SafeFile.Write(FileIn(folder), Encoding.UTF8.GetBytes(string.Create(CultureInfo.InvariantCulture, $"{Port} {WebPort}")));

    /// <summary>For those of a server that was killed.</summary>
    internal static void Forget(string folder) => File.Delete(FileIn(folder));

    static string FileIn(string folder) => Path.Combine(folder, "ports");
}
