namespace Hourgate.Game;

/// <summary>The market on the world map: a page for each kind of coin, and one for the chests.</summary>
public sealed class UI_PopupItemMarket : UI_PopupBase
{
    internal const int GuildTab = 1;
    const int ChestTab = 2;

    // Bound by name from the layout.
    public UITabMenuController? Pages;

    protected override void OnEnableUI()
    {
        Events.Add(Chests.RefreshStageBoxGuide, SetTimeBoxStageGuide);
        Pages?.SelectTabMenu(0);
        SetTimeBoxStageGuide(Chests.PossibleOpenCount);
    }

    /// <summary>Tells on their tab that the keys are enough for some chest.</summary>
    void SetTimeBoxStageGuide(int possibleCount) => Pages?.Menu?.SetTabNotice(ChestTab, possibleCount > 0);
}
