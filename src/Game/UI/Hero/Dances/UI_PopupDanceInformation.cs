using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What dances are good for, and how far they have brought the knights.</summary>
public sealed class UI_PopupDanceInformation : UI_PopupBase
{
    public UILabel? bonusLabel; // bound by name from the layout

    protected override void OnEnableUI() => bonusLabel.SetText(K75Text.Get("174705", Models.mlHeroDance.KnightGoldLevelMax));
}
