using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A place in a party that fights a duel: who has it, and whether he has fallen. It stands on the layout piece "duellist".</summary>
public sealed class PvPCharacterFrame : UIViewBase
{
    // Bound by name from the layout piece.
    public KnightView? Portrait;
    public Node? IsDeadGO;

    public K75CharacterData? Knight { get; private set; }

    /// <param name="knight">None leaves the place empty.</param>
    public void SetData(K75CharacterData? knight)
    {
        Knight = knight;
        Portrait.Show(knight != null);
        IsDeadGO.Show(false);
        if (knight != null) Portrait?.SetData(knight);
    }

    public void SetCharacterDeath() => IsDeadGO.Show();
}
