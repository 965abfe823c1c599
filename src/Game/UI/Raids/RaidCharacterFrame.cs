using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A knight who may go into raids. It stands on the layout piece "raid-knight".</summary>
public sealed class RaidCharacterFrame : UIViewBase
{
    // Bound by name from the layout piece.
    public RecruitView? Recruit;
    public UISprite? PartyBtn;

    /// <summary>Whom the player has just tapped.</summary>
    public static K75CharacterData? Tapped => UIButton.Current?.Node.GetAbove<RaidCharacterFrame>()?.Recruit?.Knight;

    /// <param name="joins">What a tap does: he joins the party, or leaves it.</param>
    public void SetCharacterData(K75CharacterData knight, bool joins)
    {
        Recruit?.SetData(knight, Raids.IsBanned(knight));
        PartyBtn.SetSprite(joins ? "plus" : "minus");
    }
}
