namespace Hourgate.Game;

/// <summary>A step of a tutorial set.</summary>
public sealed class TutorialData
{
    public int Index;
    public int Set;
    public int Order; // its place in the set, from 1
    public bool IsFinalOrder;
}
