namespace Hourgate.Engine;

public sealed partial class Host
{
    /// <summary>The machine that the game runs on; in tests one that only remembers.</summary>
    public ISystem System { get; set; } = new SilentSystem();

    public Services Services => field ??= Single(() => new Services(this));

    /// <summary>
    /// Opens a page in the player's browser. Addresses come from the network, so anything but http and https,
    /// which could start a program, is refused.
    /// </summary>
    public void OpenPage(string url)
    {
        if (Web.IsWebAddress(url, out var address)) Guard(() => System.OpenPage(address), $"opening {url}");
        else Log.Warning($"not opened, since it is no http address: {url}");
    }
}
