using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The hero dances, for nobody but the player.</summary>
public sealed class UI_PopupHeroDance : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? titleLabel, effectLabel, pathLabel;
    public Figure? Dancer;

    public void SetData(BS_BASE_HERO_DANCE_DATA dance)
    {
        titleLabel.SetText(K75Text.Get(dance.LocalNameIndex));
        effectLabel.SetText(DanceCardVP.EffectText(dance));
        pathLabel.SetText(DanceCardVP.PathText(dance));
        Dancer?.Play(dance.AniName ?? "idle", loop: true);
    }
}
