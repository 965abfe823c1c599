using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A window over the darkened game, closed by its cross, by the back key or by a tap beside it.</summary>
public abstract class UI_PopupBase : UI_MonoBase
{
    /// <summary>For so long after it has opened a click may have been meant for what was there.</summary>
    const float UnreadSeconds = 1;

    // Bound by name from the layout piece "popup".
    public UISprite? BGsprite;
    public Node? Window;
    public UIButton? exitButton;

    /// <summary>A tap beside the window doesn't close it.</summary>
    public bool notUseBgTouch { get; set; }

    /// <summary>News lie at its foot: in the middle stands what the player chooses from.</summary>
    public bool newsAtFoot { get; set; }

    /// <summary>Whether the back key or a tap beside the window closes it. Else the key offers to quit.</summary>
    public virtual bool ClosesByKey => true;

    /// <summary>Whether it opens while the player clicks elsewhere, as in a battle. A tap beside it closes it only once he can have seen it.</summary>
    protected virtual bool ComesByItself => false;

    internal double OpenedAt { get; set; }

    internal bool IsUnread => Host.Clock.Time - OpenedAt < UnreadSeconds;

    /// <summary>Whether it grows a little as it comes and goes.</summary>
    internal virtual bool Swells => true;

    internal virtual void PlayOpenSound() => GeneralUtils.PlayPopupOpenSound();

    /// <summary>Off while it closes, so that a double click doesn't buy twice. The darkened game still keeps touches from below.</summary>
    internal void TakeTouches(bool on)
    {
        if (Window != null) Window.Touch = on ? Touch.On : Touch.OffBelow;
    }

    public void SetBgAlpha(float alpha) => BGsprite.SetAlpha(Math.Clamp(alpha, 0, 1));

    /// <summary>Closes the popup as its cross does.</summary>
    public void Close() => Popups.RequestClosePopUpUI(uiType);

    /// <summary>Tells the player why what he has written won't do, and lets him write on.</summary>
    protected static void Refuse(UITextField? field, string why)
    {
        Popups.AddToastMsg(null, K75Text.Get(why), PopupManager.ToastMsgLocationType.BOTTOM); // in the middle it would hide the field
        field?.Focus();
    }

    protected override void OnStarted()
    {
        if (BGsprite != null) TapListener.On(BGsprite.Node).Click = _ => { if (!notUseBgTouch && ClosesByKey && !(ComesByItself && IsUnread)) Close(); };
        exitButton.OnClick(Close);
        base.OnStarted();
    }
}
