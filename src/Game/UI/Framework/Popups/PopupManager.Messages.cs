using Hourgate.Engine;

namespace Hourgate.Game;

// Message boxes. None appears before there is an interface, nor while they are blocked. Empty captions leave those of
// the layout. A callback runs when the box has shrunk away, or at the click if it plays no end or is to be instant.
public sealed partial class PopupManager
{
    GenericPopup? updatePopup;

    /// <summary>Lets neither message boxes nor toasts appear. Every new connection to the server clears it.</summary>
    public bool BlockCreatePopup { get; set; }

    /// <summary>
    /// Takes message boxes in place of the interface: the tutorial has them above its own layer. Those that are open move along, or one
    /// could lie out of reach, and an older one over a newer.
    /// </summary>
    public Node? MessageParent
    {
        get;
        set
        {
            field = value;
            if ((value.OrNone() ?? GlobalUIRoot.Instant?.objCenterAnchor) is not { } place) return;
            foreach (var box in BackButtonManager.Instant.GlobalPopups) box.Node.SetParent(place);
        }
    }

    /// <summary>Tells the player something.</summary>
    public GenericPopup? AddMsgBoxOk(
        Action? callback, string noteText, string okText = "", bool playEndAnimation = true, bool instantCallback = false,
        float bgAlpha = BgAlpha, bool isMuteOpenSound = false, bool isMuteCloseSound = false)
    {
        if (CreateBox(noteText, playEndAnimation, instantCallback, bgAlpha, isMuteOpenSound, isMuteCloseSound) is not { } box) return null;
        box.Offer(box.ConfirmButton, okText, callback);
        return box;
    }

    /// <summary>Asks the player something, and shows what a yes costs if it costs anything.</summary>
    public GenericPopup? AddMsgBoxOkCancel(
        Action? okCallback, Action? cancelCallback, string noteText, string okText = "", string cancelText = "", bool playEndAnimation = true,
        bool instantCallback = false, CurrencyType currencyType = CurrencyType.NONE, double currencyAmount = 0, bool isAddCurrecy = false, bool isShop = false,
        float bgAlpha = BgAlpha, bool isMuteOpenSound = false, bool isMuteCloseSound = false)
    {
        if (CreateBox(noteText, playEndAnimation, instantCallback, bgAlpha, isMuteOpenSound, isMuteCloseSound) is not { } box) return null;
        box.Offer(box.AcceptButton, okText, okCallback);
        box.Offer(box.DeclineButton, cancelText, cancelCallback);
        box.SetCurrency(currencyType, currencyAmount, isAddCurrecy, isShop);
        return box;
    }

    /// <summary>Asks whether something may be lost for good. The button that stands out keeps it, as do the cross and the back key.</summary>
    public GenericPopup? AddMsgBoxKeep(Action onLoss, string noteText, string keepText, string loseText)
    {
        var box = AddMsgBoxOkCancel(null, onLoss, noteText, keepText, loseText);
        box?.BackAccepts = true;
        return box;
    }

    /// <summary>Tells the player something that he can copy. The box stays open then: some systems forget what was copied as the game ends.</summary>
    public GenericPopup? AddMsgBoxCopy(Action? callback, string noteText, string copied)
    {
        if (CreateBox(noteText, playEndAnimation: true, instantCallback: false, BgAlpha) is not { } box) return null;
        box.Offer(box.DeclineButton, K75Text.Get("copy.close"), callback);
        box.Offer(box.AcceptButton, K75Text.Get("copy"), Copy, staysOpen: true);
        return box;

        void Copy()
        {
            Host.System.Clipboard = copied;
            AddToastMsg(null, K75Text.Get("copy.done"), ToastMsgLocationType.BOTTOM); // not over what it tells
        }
    }

    /// <summary>Tells that the servers are closed; <see cref="GenericPopup.SetMaintenaceInfo"/> fills it.</summary>
    public GenericPopup? AddMsgBoxMaintenacne(
        Action? confirmCallback, Action? reconnectCallback, bool playEndAnimation = false, bool instantCallback = true, float bgAlpha = BgAlpha)
    {
        if (CreateBox("", playEndAnimation, instantCallback, bgAlpha) is not { } box) return null;
        // Whatever is told of the line afterwards follows from this.
        DepthManager.Instant.MoveToFront(box.Node, DepthManager.ListCategory.Maintenance);
        box.Offer(box.QuitButton, "", confirmCallback);
        box.Offer(box.ReconnectButton, "", reconnectCallback);
        return box;
    }

    /// <summary>Tells that there is a newer client, in place of a box that told so before.</summary>
    public GenericPopup? AddUpdateMsgBoxOk(Action? callback, string noteText)
    {
        if (AddMsgBoxOk(callback, noteText, K75Text.Get("174501"), instantCallback: true) is not { } box) return null;
        updatePopup.OrNone()?.RemoveView();
        box.HelpButton.Show();
        return updatePopup = box;
    }

    public GenericPopup? FindMaintenancePopup() => BackButtonManager.Instant.GlobalPopups.Find(box => box.IsMaintenacePopup);

    public void CloseMaintenancePopup() => FindMaintenancePopup()?.RemoveView();

    /// <summary>Takes all message boxes and toasts away, as before another scene.</summary>
    public void DestroyAllChildren() => GlobalUIRoot.Instant?.ClearCenterAnchor();

    GenericPopup? CreateBox(
        string text, bool playEndAnimation, bool instantCallback, float bgAlpha, bool isMuteOpenSound = false, bool isMuteCloseSound = false)
    {
        if (Create<GenericPopup>("GUI/GlobalUI/GenericPopup.prefab", MessageParent) is not { } box) return null;
        MakeRoom();
        if (!isMuteOpenSound) GeneralUtils.PlayPopupOpenSound();
        (box.playEndAnimation, box.instantCallback, box.isMuteCloseSound) = (playEndAnimation, instantCallback, isMuteCloseSound);
        box.SetText(text);
        box.SetBgAlpha(bgAlpha);
        DepthManager.Instant.MoveToFront(box.Node, DepthManager.ListCategory.Notification);
        return box;
    }

    T? Create<T>(string template, Node? parent = null) where T : Component
    {
        if (BlockCreatePopup || (parent.OrNone() ?? GlobalUIRoot.Instant?.objCenterAnchor) is not { } place) return null;
        return AssetObject.CreateGameObject(template, place)?.Get<T>();
    }
}
