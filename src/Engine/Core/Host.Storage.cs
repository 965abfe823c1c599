namespace Hourgate.Engine;

public sealed partial class Host
{
    public Preferences Preferences => field ??= new(Log);

    /// <summary>The folder of all that this player's client keeps, logs too. None: nothing is kept, as in most tests.</summary>
    public string? UserFolder { get; private set; }

    /// <summary>Why the player's folder can't be used. He would find himself a newcomer.</summary>
    public Exception? StorageFailure { get; private set; }

    /// <summary>Keeps the player's data in a folder from now on, and reads what is there.</summary>
    public void OpenUserFolder(string folder)
    {
        try
        {
            Folders.CreatePrivate(folder);
            Preferences.Open(folder);
            UserFolder = Path.GetFullPath(folder);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            StorageFailure = e;
            Log.Error($"{folder}: can't keep anything here ({e.Message}); this run forgets its data");
        }
    }

    /// <summary>A file below the user folder, or none where nothing is kept or the path leads out of it.</summary>
    public string? UserFile(string path) => Folders.Below(UserFolder, path);
}
