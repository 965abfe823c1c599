using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Opens popups one above the other, and closes them. It also makes message boxes, toasts and the sign that the
/// game waits; see the other files of this class.
/// </summary>
public sealed partial class PopupManager : MonoSingleton<PopupManager>
{
    /// <summary>A ground that nobody sees, for boxes over a picture that is to stay as it is.</summary>
    public const float ClearBg = 0.01f;

    internal const float BgAlpha = 0.85f, Seconds = 0.1f, Swollen = 1.1f;
    const float Calm = 1;
    const int FirstOrder = 1100, OrderStep = 10, DepthStep = 5;

    readonly Dictionary<UI_TYPE, Action> onCloseCallbackDict = [];
    readonly List<UI_MonoBase> openPopups = [];
    readonly List<(UI_MonoBase Popup, Routine End)> closing = [];

    /// <summary>The open popups, the top one last.</summary>
    public IReadOnlyList<UI_MonoBase> OpenPopupList
    {
        get
        {
            openPopups.RemoveAll(popup => !popup.Exists() || !popup.Node.ActiveSelf); // some end with their scene, some hide themselves
            return openPopups;
        }
    }

    /// <summary>
    /// Whether something may open by itself: no window and no question is open, nobody is writing or holds the mouse down,
    /// and the last click is a while ago. One that was meant for what was there would fall into it.
    /// </summary>
    public bool IsCalm => OpenPopupList.Count == 0 && BackButtonManager.Instant.GlobalPopups.Count == 0 && !Host.Input.IsWriting
        && !Host.Input.IsDown && Host.Clock.Time - Host.Input.LastUse >= Calm;

    /// <inheritdoc cref="RequestOpenPopUpUI"/>
    public T? RequestOpenPopUpUI<T>(UI_TYPE uiType, float bgAlphaValue = BgAlpha, bool isMuteOpenSound = false) where T : UI_MonoBase =>
        RequestOpenPopUpUI(uiType, bgAlphaValue, isMuteOpenSound) as T;

    /// <summary>Opens a popup above all others, or brings it there. None if there is no such popup.</summary>
    public UI_MonoBase? RequestOpenPopUpUI(UI_TYPE uiType, float bgAlphaValue = BgAlpha, bool isMuteOpenSound = false)
    {
        if (uiType < UI_TYPE.UI_PopUp)
        {
            Host.Log.Warning($"{uiType} is no popup: LobbyUIManager.RequestOpenUI opens it");
            return null;
        }
        // An answer of the server may open it again while it closes: it has to end first, or it wouldn't know that it shows other things.
        if (closing.Find(entry => entry.Popup.uiType == uiType).Popup is { } last) End(last);
        if (Screens.Enlist(uiType) is not { } popup) return null;
        openPopups.Remove(popup);
        var below = OpenPopupList.LastOrDefault()?.Panel;
        popup.Panel.SortingOrder = below is { SortingOrder: not 0 } ? below.SortingOrder + OrderStep : FirstOrder;
        popup.Panel.Depth = (below?.Depth ?? 0) + DepthStep;
        openPopups.Add(popup);
        if (popup is UI_PopupBase window)
        {
            window.SetBgAlpha(bgAlphaValue);
            window.TakeTouches(true);
            window.OpenedAt = Host.Clock.Time;
            MakeRoom();
            if (!isMuteOpenSound) window.PlayOpenSound();
            if (window.Swells)
            {
                Swell(window.Node);
                TweenAlpha.Start(window.Node, 0, 1, 1); // it faded when it last closed
            }
        }
        popup.UI_Open(); // last, since one that has nothing to show closes itself at once
        return popup;
    }

    /// <summary>Closes a popup, at once or after it has swelled a little. Whoever waits for its end is told then.</summary>
    public void RequestClosePopUpUI(UI_TYPE uiType, bool closeImmediately = false, bool isMuteCloseSound = false)
    {
        if (uiType < UI_TYPE.UI_PopUp || !LobbyUIManager.Verify() || Screens.GetItem(uiType) is not { } popup) return;
        // One that is closing already, or was never opened, has nothing to swell for.
        if (!OpenPopupList.Contains(popup) && !closeImmediately) return;
        openPopups.Remove(popup);
        if (!isMuteCloseSound) GeneralUtils.PlayPopupCloseSound();
        if (closeImmediately || popup is not UI_PopupBase { Swells: true } window) End(popup);
        else
        {
            window.TakeTouches(false);
            TweenScale.Start(popup.Node, Seconds, Vec3.One, Vec3.One * Swollen);
            // Where another follows at once, the game between the two would flash.
            if (!onCloseCallbackDict.ContainsKey(uiType)) TweenAlpha.Start(popup.Node, Seconds, 0);
            // By a clock of our own: the tween stands still when the way to a tower hides the popups of the lobby.
            closing.Add((popup, After(Seconds, () => End(popup))));
        }
    }

    /// <summary>Closes all popups at once, the top one first, and what they open as they close.</summary>
    public void CloseAll()
    {
        while (closing is [var (popup, _), ..]) End(popup);
        while (OpenPopupList is [.., var top]) RequestClosePopUpUI(top.uiType, closeImmediately: true);
    }

    /// <summary>Runs something once when a popup has closed, in place of what was to run before.</summary>
    public void Add_CloseCallbackDict(UI_TYPE type, Action callback) => onCloseCallbackDict[type] = callback;

    public bool Remove_CloseCallbackDict(UI_TYPE type) => onCloseCallbackDict.Remove(type);

    /// <summary>Greets the player: larger for a moment, and back.</summary>
    internal static void Swell(Node popup) =>
        TweenScale.Start(popup, Seconds, Vec3.One, Vec3.One * Swollen).Ended.Once(() => TweenScale.Start(popup, Seconds, Vec3.One));

    void End(UI_MonoBase popup)
    {
        if (closing.FindIndex(entry => entry.Popup == popup) is >= 0 and var index)
        {
            closing[index].End.Stop();
            closing.RemoveAt(index);
        }
        Screens.Request_UIClose(popup.uiType);
        if (onCloseCallbackDict.Remove(popup.uiType, out var callback)) callback();
    }
}
