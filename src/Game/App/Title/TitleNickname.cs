using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Asks a new player for his name, and greets him by it.</summary>
public sealed class TitleNickname : Component
{
    // Bound by name from the layout.
    public UITextField? Input;
    public UILabel? titleLabel, GuideText_Label, HeroNameLabel, accountID;
    public Node? Asking, InfoSuccess;
    public UIButton? Cancel_Button, Change_Button, Confirm_Button;

    readonly Subscriptions events = new();

    static K75AccountModel Account => K75ModelManager.Instant.mlAccount;

    public void OnClick_ChangeNickButton()
    {
        var name = string.Concat(Input!.Text.Where(letter => !char.IsSeparator(letter)));
        if (name.Length < Account.kLocal.KLocalizeMinLength) Refuse("183010", Account.kLocal.KLocalizeMinLength);
        else if (name.Length > Account.kLocal.KLocalizeMaxLength) Refuse("183011", Account.kLocal.KLocalizeMaxLength);
        else NetworkSession.Instant.On_rq_change_nickname(name);
    }

    /// <summary>The title sees that this is closed, and goes on.</summary>
    public void OnClick_ConfirmNickButton()
    {
        Node.SetActive(false);
        FirebaseWrap.RegistNickNameOk();
    }

    public void OnClick_CancelNickButton() => PopupManager.Instant.AddMsgBoxOkCancel(
        K75NetData.Instant.ForgetAndQuit, null, K75Text.Get("183017"), K75Text.Get("186013"), K75Text.Get("174502"), instantCallback: true);

    protected override void OnEnabled()
    {
        events.Add(Account.Receive_ChangeNickName_Success_Event, ChangeNick_Success);
        events.Add(Account.Receive_ChangeNickName_Fail_Event, ChangeNick_Fail);
        Input!.CharacterLimit = Account.kLocal.KLocalizeMaxLength;
        GuideText_Label.SetText(K75Text.Get("183003", Account.kLocal.KLocalizeMaxLength));
        Show(isNamed: false);
    }

    protected override void OnDisabled() => events.RemoveAll();

    void ChangeNick_Success()
    {
        HeroNameLabel.SetText(Account.nickName);
        accountID.SetText($"ID : {Account.accountNum}");
        Show(isNamed: true);
        GeneralUtils.PlayButtonClickSound_Type2(8);
    }

    void ChangeNick_Fail(int result, string name)
    {
        if (result switch { 1 => "183004", 2 or 8 => "183009", 6 => "183010", 9 => "183013", _ => null } is { } text) Refuse(text, Account.kLocal.KLocalizeMaxLength);
    }

    void Refuse(string text, int length)
    {
        GeneralUtils.PlayButtonClickSound_Type2(0);
        PopupManager.Instant.AddToastMsg(null, K75Text.Get(text, length));
    }

    void Show(bool isNamed)
    {
        titleLabel.SetText(K75Text.Get(isNamed ? "183018" : "183014"));
        Asking.Show(!isNamed);
        Cancel_Button.Show(!isNamed);
        Change_Button.Show(!isNamed);
        InfoSuccess.Show(isNamed);
        Confirm_Button.Show(isNamed);
    }
}
