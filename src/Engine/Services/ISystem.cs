namespace Hourgate.Engine;

/// <summary>What the game asks of the machine beneath it. Its own name is <see cref="Preferences.DeviceId"/>.</summary>
public interface ISystem
{
    string Clipboard { get; set; }

    /// <summary>The player's language as two letters, as in "ko".</summary>
    string Language { get; }

    /// <summary>The operating system and its version, as support wants to know them.</summary>
    string Description { get; }

    /// <summary>Megabytes of the machine and of its graphics card; 0 where nobody tells.</summary>
    (int Machine, int Graphics) Memory { get; }

    /// <summary>Use <see cref="Host.OpenPage"/>, which checks the address. False where no program opens web pages.</summary>
    Task<bool> OpenPage(Uri address);

    /// <summary>Use <see cref="Host.ShowFolder"/>. False where there is no file manager.</summary>
    Task<bool> OpenFolder(string folder);

    /// <summary>Shows a notice outside the game, which may be minimised. Called from any thread.</summary>
    void Notify(string title, string text);
}

/// <summary>Touches nothing and remembers what it was asked.</summary>
public sealed class SilentSystem : ISystem
{
    public string Clipboard { get; set; } = "";
    public string Language { get; set; } = "en";
    public string Description => "none";
    public (int Machine, int Graphics) Memory { get; set; }
    public Uri? OpenedPage { get; private set; }
    public string? OpenedFolder { get; private set; }
    public string? Notice { get; private set; }

    /// <summary>Whether there are programs for pages and folders.</summary>
    public bool Opens { get; set; } = true;

    public Task<bool> OpenPage(Uri address)
    {
        if (Opens) OpenedPage = address;
        return Task.FromResult(Opens);
    }

    public Task<bool> OpenFolder(string folder)
    {
        if (Opens) OpenedFolder = folder;
        return Task.FromResult(Opens);
    }

    public void Notify(string title, string text) => Notice = $"{title}: {text}";
}
