/*
 * Runs a one-button box from its opening growth to its end. Both buttons lead to OnClickButton,
 * which destroys the node at once or, with an end animation, shrinks the window first. Whoever
 * creates the box sets the texts, the mute flag and Closed afterwards; the flag and Closed are
 * read at the click, so they must be set by then.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The message box of the whole game.</summary>
public sealed class GenericPopup : Component
{
    const float Seconds = 0.1f;

    // Bound by name from the layout.
    public UISprite? BGsprite;
    public Node? Window;
    public UILabel? PopupText;
    public UIButton? ConfirmButton, exitButton;

    public UILabel? ButtonText => ConfirmButton?.Node.GetBelow<UILabel>();

    bool playEndAnimation;

    /// <summary>Runs after the closing animation; never without one.</summary>
    public Action? Closed { get; set; }

    public bool isMuteCloseSound { get; set; }

    public void Set1Button(string text, string buttonText, bool playEndAnimation)
    {
        if (text != "") PopupText.SetText(text);
        if (buttonText != "") ButtonText.SetText(buttonText);
        this.playEndAnimation = playEndAnimation;
    }

    public void SetBgAlpha(float alpha) => BGsprite.SetAlpha(alpha);

    protected override void OnCreated()
    {
        ConfirmButton.OnClick(OnClickButton);
        // Goes through the confirm button, so callbacks waiting on its Clicks run for this one
        // too.
        exitButton.OnClick(ConfirmButton!.Click);
        TweenScale.Start(Window!, Seconds, Vec3.One * 0.9f, Vec3.One, Curve.Back);
    }

    void OnClickButton()
    {
        if (!isMuteCloseSound) GeneralUtils.PlayPopupCloseSound();
        if (!playEndAnimation)
        {
            Node.Destroy();
            return;
        }
        // Keeps another click from starting the closing again while the window shrinks.
        Window!.Touch = Touch.OffBelow;
        TweenAlpha.Start(BGsprite!.Node, Seconds, 0);
        var closing = TweenScale.Start(Window, Seconds, Vec3.One * 0.9f);
        closing.Ends.Once(Node.Destroy);
        if (Closed != null) closing.Ends.Once(Closed);
    }
}
