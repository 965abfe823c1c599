using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Shows once more what the player has agreed to.</summary>
public sealed class UI_PopupServiceAgreement : UI_PopupBase
{
    protected override void OnEnableUI() => Node.Get<TermsDetail>()!.Open(0);
}
