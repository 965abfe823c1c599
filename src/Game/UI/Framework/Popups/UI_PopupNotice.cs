using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Asks something with words of its own on up to two buttons. Whoever opens it fills it right after; pressing a button
/// doesn't close it.
/// </summary>
public sealed class UI_PopupNotice : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? titleLabel, messageLabel, subMessageLabel;
    public UIButton? leftButton, rightButton;

    Action? leftAction, rightAction;

    public UI_PopupNotice SetTitle(string text) => Put(titleLabel, text);
    public UI_PopupNotice SetMessage(string text) => Put(messageLabel, text);
    public UI_PopupNotice SetSubMessage(string text) => Put(subMessageLabel, text);

    public UI_PopupNotice SetLeftButton(string label, Action? action)
    {
        leftAction = action;
        leftButton.Show();
        return Put(leftButton?.Node.GetBelow<UILabel>(), label);
    }

    public UI_PopupNotice SetRightButton(string label, Action? action)
    {
        rightAction = action;
        rightButton.Show();
        return Put(rightButton?.Node.GetBelow<UILabel>(), label);
    }

    // Nothing stays of the last question.
    protected override void OnEnableUI()
    {
        notUseBgTouch = false;
        leftButton.Show(false);
        rightButton.Show(false);
    }

    UI_PopupNotice Put(UILabel? label, string text)
    {
        label.SetText(text);
        return this;
    }

    void OnClickLeftButton() => leftAction?.Invoke();
    void OnClickRightButton() => rightAction?.Invoke();
}
