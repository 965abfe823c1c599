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
    /// <param name="done">Hears whether it has opened.</param>
    public void OpenPage(string url, Action<bool>? done = null)
    {
        if (Web.IsWebAddress(url, out var address)) _ = Tell(() => System.OpenPage(address), done);
        else
        {
            Log.Warning($"not opened, since it is no http address: {url}");
            Post(() => done?.Invoke(false));
        }
    }

    /// <summary>Shows a folder of the player's in his file manager.</summary>
    /// <param name="done">Hears whether it has opened.</param>
    public void ShowFolder(string folder, Action<bool> done) => _ = Tell(() => System.OpenFolder(folder), done);

    async Task Tell(Func<Task<bool>> open, Action<bool>? done)
    {
        var hasOpened = false;
        try
        {
            hasOpened = await open().ConfigureAwait(false);
        }
        catch (Exception e)
        {
            Log.Error("opening something outside the game failed", e);
        }
        Post(() => done?.Invoke(hasOpened));
    }
}
