using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Who the player is, and what he has achieved in all his lives.</summary>
public sealed class UI_PopupMyInfo : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? mPlayerLv_Label, mNickName_Label, mAccountID_Label;

    protected override void OnEnableUI()
    {
        Events.Add(Account.Receive_ChangeNickName_Success_Event, Set_Data);
        Set_Data();
    }

    void Set_Data()
    {
        mPlayerLv_Label.SetText($"Lv. {Journey.HeroLevel}");
        mNickName_Label.SetText(Account.nickName != "" ? Account.nickName : K75Text.Get("profile.nameless"));
        mAccountID_Label.SetText(K75Text.Get("profile.number", Account.accountNum));
    }
}
