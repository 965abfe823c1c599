using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Pages for players, which lie on the web of the server that they play on.</summary>
public static class ServerPages
{
    /// <param name="name">The name of a file in content/pages.</param>
    /// <param name="details">What follows it in the address: a query, or a place on the page.</param>
    public static bool Open(string name, string details = "")
    {
        if (PlayerSetting.Instant.Server.Web is not { Length: > 0 } web)
        {
            Toast("pages.none");
            return false;
        }
        Host.Current.OpenPage($"{web}pages/{name}.html{details}");
        return true;
    }
}
