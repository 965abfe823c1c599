using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Tells the whole game of things that concern several of its parts.</summary>
public sealed class ReferenceManager : ScriptSingleton<ReferenceManager>
{
    /// <summary>The back key was pressed in a battle of the tower, or of a raid, with no popup open.</summary>
    public readonly Handlers DGodBackButtonPause = new(), RaidBackButtonPause = new();
}
