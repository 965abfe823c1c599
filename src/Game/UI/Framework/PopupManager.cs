using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Opens message boxes and toasts above everything else.</summary>
public sealed class PopupManager : MonoSingleton<PopupManager>
{
    public enum ToastMsgLocationType { DEFAULT, IN_GAME, SPECIAL_STAGE_EFFECT, BOTTOM, DGOD }

    GenericToast? compToast;

    /// <summary>
    /// A box with one button. The callback runs when the box has closed, or at the click if the box plays no end or
    /// the callback is to be instant. Empty texts leave those of the layout.
    /// </summary>
    public GenericPopup? AddMsgBoxOk(
        Action? callback, string noteText, string okText = "", bool playEndAnimation = true, bool instantCallback = false,
        float bgAlpha = 0.85f, bool isMuteOpenSound = false, bool isMuteCloseSound = false)
    {
        if (Create<GenericPopup>("GUI/GlobalUI/GenericPopup.prefab") is not { } box) return null;
        if (!isMuteOpenSound) GeneralUtils.PlayPopupOpenSound();
        box.isMuteCloseSound = isMuteCloseSound;
        box.Set1Button(noteText, okText, playEndAnimation);
        box.SetBgAlpha(bgAlpha);
        if (playEndAnimation && !instantCallback) box.Closed = callback;
        else if (callback != null) box.ConfirmButton!.Clicks.Once(callback);
        return box;
    }

    /// <summary>
    /// Shows a text for some seconds, in place of the one that shows now; the callback runs when it has faded. None
    /// if that text shows already.
    /// </summary>
    public GenericToast? AddToastMsg(Action? callback, string toastText, ToastMsgLocationType location = ToastMsgLocationType.DEFAULT, float toastTime = 2)
    {
        if (compToast.Exists())
        {
            if (compToast.GetText() == toastText) return null;
            compToast.Node.Destroy();
        }
        compToast = Create<GenericToast>("GUI/GlobalUI/GenericToast.prefab");
        if (compToast == null) return null;
        compToast.Node.Position = new(0, location switch
        {
            ToastMsgLocationType.IN_GAME => 300,
            ToastMsgLocationType.SPECIAL_STAGE_EFFECT => 515,
            ToastMsgLocationType.BOTTOM => -300,
            ToastMsgLocationType.DGOD => 150,
            _ => 0,
        });
        compToast.Show(toastText, toastTime, callback);
        return compToast;
    }

    T? Create<T>(string template) where T : Component => AssetObject.CreateGameObject(template, Host.GlobalRoot)?.Get<T>();
}
