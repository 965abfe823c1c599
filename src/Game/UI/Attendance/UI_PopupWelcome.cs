using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Gives a newcomer his welcome pack. The attendance model hears whether it has been sent, and tells him.</summary>
public sealed class UI_PopupWelcome : UI_PopupBase
{
    public UITexture? Picture; // bound by name from the layout

    protected override void OnEnableUI()
    {
        // Until it has come, and where there is none, our own drawing shows.
        var address = K75PAM.Instant.WelcomePackUrl;
        if (Array.Exists([".png", ".jpg", ".jpeg"], address.Contains)) Host.WebPictures.Load(address, ShowPicture);
    }

    void ShowPicture(Texture? picture)
    {
        if (!Picture.Exists() || picture == null) return;
        Picture.Texture = picture;
        Picture.Show();
    }

    void Onclick_Confirm_Button()
    {
        if (Session.On_rq_set_event(TutorialProgressChecker.WELCOME_BONUS_COMPLETE))
            Popups.RequestClosePopUpUI(uiType, closeImmediately: true);
    }
}
