using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Tabs that sound when the player chooses another one.</summary>
public sealed class UIToggleController : UITabs
{
    protected override void OnTapped() => GeneralUtils.PlayTabChangeSound(0);
}
