namespace Hourgate.Game;

/// <summary>What each awakening of a knight brings, and who he is.</summary>
public sealed class UI_PopupKnightAwakenInfo : UI_PopupBase
{
    // Bound by name from the layout.
    public AwakeningsView? Awakenings;
    public TraitsView? Traits;

    public void SetData(K75CharacterData knight)
    {
        Awakenings?.SetData(knight);
        if (knight.table is { } row) Traits?.SetData(row);
    }
}
