using static Hourgate.Game.K75CharacterUtil;

namespace Hourgate.Game;

/// <summary>All awakenings of a knight, and what they make of him. It stands on the layout piece "awakenings".</summary>
public sealed class AwakeningsView : UIViewBase
{
    // Bound by name from the layout piece.
    public AwakeKnightEffectView[] awakeKnightEffectView = [];
    public UISpineCharacterController[] Looks = []; // awakened, promoted, as players win him

    public void SetData(K75CharacterData knight)
    {
        foreach (var (place, view) in awakeKnightEffectView.Index()) view.SetData(knight, place + 1);
        if (knight.table is not { } row) return;
        var first = GetOriginKnightTable(row);
        foreach (var (place, look) in Looks.Index())
            look.SetSpineCharacter(K75TableUtil.Instant.dicAllCharacters[GetForm(first, place < 2 ? 2 : 1, place < 1 ? 1 : 0).Index]);
    }
}
