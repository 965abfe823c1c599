namespace Hourgate.Game;

/// <summary>A word that guilds may not use.</summary>
public sealed class BS_BASE_BLOCK_WORD_DATA : BS_BASE_DATA
{
    public string? BlockWord;
}

/// <summary>A folder of pictures or models, which other tables name by its key.</summary>
public sealed class BS_BASE_IMAGE_PATH : BS_BASE_DATA
{
    public string? Path;
}
