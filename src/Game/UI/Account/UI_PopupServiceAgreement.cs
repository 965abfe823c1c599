namespace Hourgate.Game;

/// <summary>Shows once more what the player has agreed to.</summary>
public sealed class UI_PopupServiceAgreement : UI_PopupBase
{
    // Bound by name from the layout.
    public TermsDetail? Terms_Detail;

    protected override void OnEnableUI() => Terms_Detail!.Open(0);
}
