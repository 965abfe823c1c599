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
    public bool aiEnableMarch = true; // whether they come to meet the party
    public float gradeScale = 1;
    public bool showShadow = true; // and their health

    public enum Formation { RectLine, RectRandom, CircleRandom }
}
