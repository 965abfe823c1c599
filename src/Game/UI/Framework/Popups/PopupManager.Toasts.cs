using Hourgate.Engine;

namespace Hourgate.Game;

// Short news, and the sign that the game waits.
public sealed partial class PopupManager
{
    public const float DEFAULT_TOAST_TIME = 2;
    const int MostQueued = 4;
    const float GlideSeconds = 0.2f;

    /// <summary>Where the queued ones end: half a toast and a gap above the place of a single one.</summary>
    const float ColumnEnd = 56;

    /// <summary>The same at the foot of a high window.</summary>
    const float FootEnd = -524;

    /// <summary>What a full column takes, which is more than a lying screen has above that.</summary>
    const float ColumnHeight = MostQueued * 104;

    /// <summary>Over a window: between the purses of the lobby and those of a market. A lying screen ends sooner.</summary>
    const float OverWindows = 600, BelowTop = 56;

    public enum ToastMsgLocationType { DEFAULT, IN_GAME, SPECIAL_STAGE_EFFECT, BOTTOM, DGOD }

    GenericToast? compToast;
    Node? toastTranform;
    bool isAside; // the last one has made room for a window

    /// <summary>
    /// Shows a text for some seconds, in place of the one that shows now; the callback runs when it has faded. None
    /// if that text shows already in its own place.
    /// </summary>
    public GenericToast? AddToastMsg(
        Action? callback, string toastText, ToastMsgLocationType location = ToastMsgLocationType.DEFAULT, float toastTime = DEFAULT_TOAST_TIME) =>
        (!isAside || IsAsked) && compToast.Exists() && compToast.GetText() == toastText ? null : AddToastMsg(callback, toastText, toastTime, location switch
        {
            ToastMsgLocationType.IN_GAME => 300,
            ToastMsgLocationType.SPECIAL_STAGE_EFFECT => 515,
            ToastMsgLocationType.BOTTOM => -300,
            ToastMsgLocationType.DGOD => 150,
            _ => 0,
        });

    /// <summary>Shows a text for some seconds; one that shows already begins anew.</summary>
    public GenericToast? AddToastMsg(Action? callback, string toastText, float toastLength) => AddToastMsg(callback, toastText, toastLength, 0);

    /// <summary>Shows a text below those that show already, of which the oldest has to go at times.</summary>
    public GenericToast? AddToastMsgType2(Action? callback, string toastText)
    {
        if (!toastTranform.Exists())
        {
            if (GlobalUIRoot.Instant?.objCenterAnchor is not { } anchor) return null;
            toastTranform = new("Toast", anchor);
            toastTranform.Add(new UIColumn { AlignY = AlignY.Bottom, Gap = 8, Glide = GlideSeconds });
        }
        toastTranform.MoveTo(0, OpenPopupList.LastOrDefault() is UI_PopupBase { newsAtFoot: true } ? FootEnd : Math.Min(ColumnEnd, Host.Screen.Area.Top - ColumnHeight));
        var toast = CreateToast(callback, toastText, DEFAULT_TOAST_TIME, toastTranform);
        if (toastTranform.Children.Count > MostQueued) toastTranform.Children[0].Destroy();
        if (IsAsked) MakeRoom();
        return toast;
    }

    /// <summary>Whether the player has something before him that he can't have read, or that asks him: the news are about what he did before.</summary>
    bool IsAsked => BackButtonManager.Instant.GlobalPopups.Count > 0 || OpenPopupList.LastOrDefault() is UI_PopupBase { IsUnread: true, newsAtFoot: false };

    /// <summary>Moves all news up, in the same order: in the middle they would hide what a window asks, and the price.</summary>
    void MakeRoom()
    {
        if (GlobalUIRoot.Instant?.objCenterAnchor is not { } anchor) return;
        var queued = toastTranform.Exists() ? toastTranform.Children.Count : 0;
        var place = Math.Min(OverWindows, Host.Screen.Area.Top - BelowTop) - queued * ColumnHeight / MostQueued;
        toastTranform.OrNone()?.MoveTo(0, place + ColumnEnd);
        foreach (var child in anchor.Children)
            if (child.Get<GenericToast>() != null) child.MoveTo(0, place);
        isAside = true;
    }

    /// <summary>Covers the game while it waits for the server, and keeps the back key from closing anything.</summary>
    public void SetLoading(bool open)
    {
        BackButtonManager.Instant.DisableBackButton = open;
        if (open) RequestOpenPopUpUI(UI_TYPE.UI_POPUP_LOADING);
        else RequestClosePopUpUI(UI_TYPE.UI_POPUP_LOADING, closeImmediately: true, isMuteCloseSound: true);
    }

    /// <summary>Covers the game if it still waits after some seconds. The back key works meanwhile.</summary>
    public void SetLoadingWithDelay(float delayTime, bool isBlockTouch) =>
        RequestOpenPopUpUI<UI_PopupLoading>(UI_TYPE.UI_POPUP_LOADING)?.SetDelay(delayTime, isBlockTouch);

    GenericToast? AddToastMsg(Action? callback, string text, float seconds, float height)
    {
        var last = compToast;
        if (CreateToast(callback, text, seconds) is not { } toast) return null;
        last.OrNone()?.Node.Destroy();
        toast.Node.MoveTo(0, height);
        if (IsAsked && height >= 0) MakeRoom(); // at the foot it hides nothing
        return toast;
    }

    GenericToast? CreateToast(Action? callback, string text, float seconds, Node? parent = null)
    {
        if (Create<GenericToast>("GUI/GlobalUI/GenericToast.prefab", parent) is not { } toast) return null;
        DepthManager.Instant.MoveToFront(toast.Node, DepthManager.ListCategory.Toast);
        toast.Show(text, seconds, callback);
        isAside = false;
        return compToast = toast;
    }
}
