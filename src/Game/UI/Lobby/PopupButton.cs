using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Opens a popup when its button is pressed.</summary>
public sealed class PopupButton : Component
{
    public UI_TYPE Opens { get; set; }

    protected override void OnCreated() => Node.Get<UIButton>().OnClick(() => Popups.RequestOpenPopUpUI(Opens));
}
