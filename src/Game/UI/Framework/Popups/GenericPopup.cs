using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Tells the player something or asks him, and lives until he answers. <see cref="PopupManager"/> makes it.</summary>
public sealed class GenericPopup : Component
{
    const float Seconds = 0.1f, DarkSeconds = 0.25f;

    // Bound by name from the layout.
    public UISprite? BGsprite;
    public Node? Window, currencyObj, maintenanceInfoObj;
    public UILabel? titleLabel, PopupText, maintenanceInfoValueLabel;
    public UIButton? exitButton, ConfirmButton, AcceptButton, DeclineButton, ReconnectButton, QuitButton, HelpButton;

    bool isAnswered;

    /// <summary>Shrinks away once it is answered, and only then runs what the answer asks for.</summary>
    public bool playEndAnimation { get; set; }

    /// <summary>Runs it at the click in spite of that.</summary>
    public bool instantCallback { get; set; }

    /// <summary>Closes without a sound, unless the player declines.</summary>
    public bool isMuteCloseSound { get; set; }

    /// <summary>The back key accepts, since to decline would cost the player something.</summary>
    public bool BackAccepts { get; set; }

    public bool IsMaintenacePopup => QuitButton.Exists() && QuitButton.Node.ActiveSelf;

    /// <summary>Offers an answer. An empty caption leaves that of the layout.</summary>
    /// <param name="staysOpen">It answers nothing yet, and can be had again.</param>
    public void Offer(UIButton? button, string caption, Action? callback, bool staysOpen = false)
    {
        if (button == null) return;
        button.Show();
        if (caption != "") button.Node.GetBelow<UILabel>().SetText(caption);
        button.OnClick(staysOpen && callback != null ? callback : () => Answer(callback, button));
    }

    public void SetText(string text)
    {
        if (text != "") PopupText.SetText(text);
    }

    /// <summary>Darkens the game behind it, as it grows.</summary>
    public void SetBgAlpha(float alpha) => TweenAlpha.Start(BGsprite!.Node, DarkSeconds, 0, alpha);

    /// <summary>Shows below the message what a yes costs, or what it brings.</summary>
    public void SetCurrency(CurrencyType type, double amount, bool isAdded, bool isShop)
    {
        if (type == CurrencyType.NONE) return;
        currencyObj.Show();
        currencyObj?.Find<UISprite>("Icon").SetSprite(K75CommonUtil.GetCurrencyIconName(type, false));
        var value = currencyObj?.Find<UILabel>("Value");
        if (!isAdded && !Money.CanAfford(type, amount)) value.SetColour(UIButtonLayoutController.TooMuch);
        value.SetText(
            isAdded ? "+" + K75CommonUtil.GetUIDisplay1000Mark(amount, DamagePointType.Point2, false)
            : isShop ? amount.ToString("N0", CultureInfo.InvariantCulture)
            : K75CommonUtil.GetCurrencyAmount(type, amount));
    }

    /// <summary>What the server says of its maintenance, and whether it is worth trying again.</summary>
    public void SetMaintenaceInfo(bool isShowMaintenanceTime, string message, string maintenanceInfo, bool enableReconnect)
    {
        titleLabel.SetText(K75Text.Get("410501"));
        SetText(message);
        maintenanceInfoObj.Show(isShowMaintenanceTime);
        maintenanceInfoValueLabel.SetText(maintenanceInfo);
        ReconnectButton.Show(enableReconnect);
    }

    /// <summary>Tells how much a patch brings, such as "12.40MB", and what to know before it is fetched.</summary>
    public void SetPatchUpdateInfo(string size)
    {
        titleLabel.SetText(K75Text.Get("1300200"));
        SetText(string.Join('\n', K75Text.Get("title.patch.size", size), K75Text.Get("1300201"), K75Text.Get("1300202"), K75Text.Get("1300203")));
    }

    /// <summary>Answers as the back key does: it quits, confirms or declines, whichever is offered first. See also <see cref="BackAccepts"/>.</summary>
    public void HideView()
    {
        var button = IsMaintenacePopup ? QuitButton : ConfirmButton.Exists() && ConfirmButton.Node.ActiveSelf ? ConfirmButton : BackAccepts ? AcceptButton : DeclineButton;
        if (button.Exists()) button.Click();
    }

    /// <summary>Takes it away without an answer.</summary>
    public void RemoveView() => Node.Destroy();

    protected override void OnCreated()
    {
        exitButton.OnClick(HideView);
        HelpButton.OnClick(() => ServerPages.Open("help"));
        BackButtonManager.Instant.GlobalPopups.Add(this);
        TweenScale.Start(Window!, Seconds, Vec3.One * 0.9f, Vec3.One, Curve.Back);
    }

    protected override void OnDestroyed()
    {
        if (BackButtonManager.Verify()) BackButtonManager.Instant.GlobalPopups.Remove(this);
    }

    void Answer(Action? callback, UIButton button)
    {
        // The callback may close all boxes, this one too.
        if (isAnswered) return;
        isAnswered = true;
        BackButtonManager.Instant.GlobalPopups.Remove(this);
        if (!isMuteCloseSound || button == DeclineButton) GeneralUtils.PlayPopupCloseSound();
        if (playEndAnimation) Shrink(instantCallback ? null : callback);
        else Node.Destroy();
        if (!playEndAnimation || instantCallback) callback?.Invoke();
    }

    void Shrink(Action? callback)
    {
        Window!.Touch = Touch.OffBelow;
        TweenAlpha.Start(BGsprite!.Node, Seconds, 0);
        TweenScale.Start(Window, Seconds, Vec3.One * 0.9f).Ended.Once(() =>
        {
            Node.Destroy();
            callback?.Invoke();
        });
    }
}
