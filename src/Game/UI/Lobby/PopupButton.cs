using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Opens a popup when its button is pressed.</summary>
public sealed class PopupButton : Component
{
    public UI_TYPE Opens { get; set; }

    /// <summary>Opens a popup that the player has asked for. Where there is none yet he is told so.</summary>
    public static T? Open<T>(UI_TYPE type) where T : UI_MonoBase
    {
        if (LobbyUIManager.Has(type)) return PopupManager.Instant.RequestOpenPopUpUI<T>(type);
        TellOfWorks();
        return null;
    }

    /// <summary>Tells the player that what he has tapped is still to be made.</summary>
    public static void TellOfWorks() => PopupManager.Instant.AddToastMsg(null, K75Text.Get("lobby.works"));

    protected override void OnCreated() => Node.Get<UIButton>().OnClick(() => Open<UI_MonoBase>(Opens));
}
