using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Takes the word for which there is a gift.</summary>
public sealed class UI_PopupCoupon : UI_PopupBase
{
    // Bound by name from the layout.
    public UITextField? Input;
    public UIButton? Confirm_Button;

    protected override void OnStartUI()
    {
        Events.Add(Input!.Submitted, () =>
        {
            Clean();
            Input.Focus();
        });
        // The answer may come when the player has gone on.
        Events.Add(Account.Receive_Use_Coupon_Success_Event, () =>
        {
            Tell("217004");
            Close();
        });
        Events.Add(Account.Receive_Use_Coupon_Fail_Event, result =>
        {
            Tell(result == 2 ? "217006" : "217005");
            if (Node.IsActive) Input.Focus();
        });
    }

    protected override void OnEnableUI()
    {
        Events.Busy<rq_use_coupon>(Confirm_Button);
        Input!.Text = "";
        Input.Focus();
    }

    void OnClick_Confirm_Button()
    {
        Clean();
        Session.On_rq_use_coupon(Input!.Text);
    }

    /// <summary>Words that were copied bring blanks along.</summary>
    void Clean() => Input!.Text = string.Concat(Input.Text.Where(letter => !char.IsWhiteSpace(letter) && !char.IsSeparator(letter)));

    /// <summary>Below the field, in which the player may try again.</summary>
    void Tell(string news)
    {
        Popups.AddToastMsg(null, K75Text.Get(news), PopupManager.ToastMsgLocationType.BOTTOM, toastTime: 1);
        Input!.Text = "";
    }
}
