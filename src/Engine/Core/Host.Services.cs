namespace Hourgate.Engine;

/// <summary>What the game has of the world outside its window.</summary>
public sealed partial class Host
{
    /// <summary>The machine that the game runs on; in tests one that only remembers.</summary>
    public ISystem System { get; set; } = new SilentSystem();

    // As single instances these end with the host.
    public Services Services => field ??= Single(() => new Services(this));
    public Web Web => field ??= Single(() => new Web(this));
    public WebPictures WebPictures => field ??= Single(() => new WebPictures(this));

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
