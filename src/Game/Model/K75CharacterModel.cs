namespace Hourgate.Game;

/// <summary>The player's knights, hero and gods.</summary>
public sealed class K75CharacterModel
{
    public readonly Dictionary<CharacterArea, K75CharacterData> dicAreaGod = [];

    public K75CharacterData? FindGodFromArea(CharacterArea area) => dicAreaGod.GetValueOrDefault(area);
}
