using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Pages for players, which lie on the web of the server that they play on.</summary>
public static class ServerPages
{
    /// <param name="name">The name of a file in content/pages.</param>
    /// <param name="details">What follows it in the address: a query, or a place on the page.</param>
    /// <param name="then">Comes once the player has the page, or its address.</param>
    /// <returns>False if the server has no pages, as the player is told.</returns>
    public static bool Open(string name, string details = "", Action? then = null)
    {
        if (PlayerSetting.Instant.Server.Web is not { Length: > 0 } web)
        {
            Toast("pages.none");
            return false;
        }
        var address = $"{web}pages/{name}.html";
        Host.Current.OpenPage(address + details, hasOpened =>
        {
            if (hasOpened) then?.Invoke(); else Show(address, details, then);
        });
        return true;
    }

    /// <summary>For a player who has to open it himself. Whoever types it can do without the details.</summary>
    static void Show(string address, string details, Action? then)
    {
        if (Popups.AddMsgBoxCopy(then, K75Text.Get("pages.address", Markup.Literal(address)), address + details) is { } box) box.titleLabel.SetText(K75Text.Get("pages.title"));
        else then?.Invoke();
    }
}
