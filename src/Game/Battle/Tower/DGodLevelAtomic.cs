using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Some monsters of one kind in a room of the tower, around the place of their node.</summary>
public sealed class DGodLevelAtomic : Component
{
    public Formation levelFormation;
    public Vec2 area; // pixels that they spread over
    public int charTableIndex;
    public int wCharCount; // columns and rows
    public int hCharCount;
    public StageMonsterGrade monstarGrade;
    public bool initLeftToRight; // how they look until they have seen somebody
    public int flyLine; // the row of those who fly, from the lowest
    public bool aiEnableMarch = true; // whether they come to meet the party
    public float gradeScale = 1;
    public bool showShadow = true; // and their health

    public enum Formation { RectLine, RectRandom, CircleRandom }

    /// <summary>Where each of them stands.</summary>
    internal IEnumerable<Vec3> Places(Random chance)
    {
        for (var column = 0; column < wCharCount; column++)
            for (var row = 0; row < hCharCount; row++)
                yield return Node.Position + levelFormation switch
                {
                    Formation.RectLine => new Vec3(area.X * ((column + 0.5f) / wCharCount - 0.5f), area.Y * (0.5f - (row + 0.5f) / hCharCount)),
                    Formation.RectRandom => new Vec3(area.X * (chance.NextSingle() - 0.5f), area.Y * (chance.NextSingle() - 0.5f)),
                    // Denser towards the middle.
                    _ => new Vec3(Any(), Any(), 1).Normalized.WithZ(0) * ((area.X + area.Y) / 4),
                };

        float Any() => 2 * chance.NextSingle() - 1;
    }
}
