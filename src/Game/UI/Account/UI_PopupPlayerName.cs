/*
 * Checks here only whether the diamonds suffice, and leaves the name to Entry, which tests its
 * length and letters before it asks the server. A refused name leaves the popup open for another
 * try. It closes when Entry reports through Taken that the server has agreed, or after a message
 * when the diamonds fall short.
 */
using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Gives a player in the lobby another name, for diamonds.</summary>
public sealed class UI_PopupPlayerName : UI_PopupBase
{
    // Bound from the layout.
    public NicknameEntry? Entry;
    public UIButtonLayoutController? Confirm_Button;

    static int Cost => K75PAM.Instant.NicknameChangeCost;
    /// <summary>
    /// Worked out anew at each use, so a tap goes by the diamonds held at that moment, not by those
    /// held when the price was shown. Exactly the cost is enough.
    /// </summary>
    static bool CanPay => Money.GetValue(CurrencyType.PT_DIAMOND) >= Cost;

    public void OnClick_ChangeNickName()
    {
        if (CanPay)
        {
            Entry!.Ask();
            return;
        }
        Popups.AddMsgBoxOk(null, K75Text.Get("183013"), K75Text.Get("185106"));
        CloseSilently();
    }

    /// <summary>The server judges a name only when it is asked for.</summary>
    public void OnClick_CheckNickName() => Tell("중복확인 기능에 대해");

    protected override void OnStartUI() => Events.Add(Entry!.Taken, () =>
    {
        Tell("183005", isMuteOpenSound: true);
        CloseSilently();
    });

    protected override void OnEnableUI()
    {
        Events.Busy<rq_change_nickname>(Confirm_Button!.Button);
        Confirm_Button.SetPrice(Cost.ToString(CultureInfo.InvariantCulture), CanPay);
    }

    static void Tell(string text, bool isMuteOpenSound = false) =>
        Popups.AddMsgBoxOk(null, K75Text.Get(text), isMuteOpenSound: isMuteOpenSound)?.titleLabel.SetText(K75Text.Get("183001"));

    void CloseSilently() => Popups.RequestClosePopUpUI(uiType, isMuteCloseSound: true);
}
