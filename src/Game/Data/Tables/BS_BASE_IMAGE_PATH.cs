namespace Hourgate.Game;

/// <summary>A folder of pictures or models, which other tables name by its key.</summary>
public sealed class BS_BASE_IMAGE_PATH : BS_BASE_DATA
{
    public string? Path;
}
