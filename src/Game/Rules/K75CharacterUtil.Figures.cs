using Hourgate.Engine;

namespace Hourgate.Game;

// Characters put up by hand. Not used: screens have figures in their layouts, and battles build their fighters.
public static partial class K75CharacterUtil
{
    /// <summary>
    /// Borrows a character's figure and puts it, idle, below a node; none if there is no such figure. Whoever shows it
    /// gives it back.
    /// </summary>
    /// <param name="path">The folder, and <paramref name="prefabName"/> the name, that the character's data tell.</param>
    public static K75EntityResource? CreateCharacterResource(
        Vec3 position, bool leftToRight, string? path, string? prefabName, Node parent, float localScaleRatio = 1)
    {
        if (K75ResourcePool.Instant.AcquireCharacter(path, prefabName) is not { obj: { } figure } resource) return null;
        figure.SetParent(parent, keepWorld: false);
        (figure.Position, figure.Scale, figure.Turn) = (position, new(localScaleRatio, localScaleRatio, localScaleRatio), leftToRight ? 180 : 0);
        return resource;
    }

    /// <summary>At the end of the game the pool may be gone first.</summary>
    public static void ReleaseCharacterResource(K75EntityResource? resource)
    {
        if (K75ResourcePool.Verify()) K75ResourcePool.Instant.ReleaseResource(resource);
    }
}
