using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The boss of a raid, alive in the frame of his rarity. It stands on the layout piece "raid-boss".</summary>
public sealed class RaidBossView : UIViewBase
{
    // Bound by name from the layout piece.
    public UISprite? Ground, Frame;
    public UISpineCharacterController? Figure;

    public void SetData(RaidInfo raid)
    {
        Ground.SetSprite(GeneralUtils.RaidRarityTypeBGSprite(raid.RarityType));
        Frame.SetSprite(GeneralUtils.RaidRarityTypeFrameSprite(raid.RarityType));
        if (raid.BossData is { } boss) Figure?.SetSpineCharacter(boss);
    }
}
