/*
 * Switches one panel between asking for a name and greeting the player by it. Enabling it shows
 * the question; when Entry raises Taken, the same labels turn to the greeting. Confirming hides
 * the node, which TitleScene waits for before it leaves for the lobby.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Asks a new player for his name, and greets him by it.</summary>
public sealed class TitleNickname : Component
{
    // Bound from the layout.
    public NicknameEntry? Entry;
    public UILabel? titleLabel, TitleDescLabel, HeroNameLabel, accountID;
    public Node? InfoSuccess;
    public Figure? Hero;
    public UIButton? exitButton, Cancel_Button, Change_Button, Confirm_Button;

    /// <summary>The title sees that this is closed, and goes on.</summary>
    public void OnClick_ConfirmNickButton()
    {
        Node.SetActive(false);
        FirebaseWrap.RegistNickNameOk();
    }

    /// <summary>
    /// Only the first button forgets the account and quits; the other has no handler, so the
    /// question stays open.
    /// </summary>
    public void OnClick_CancelNickButton() => Popups.AddMsgBoxOkCancel(
        K75NetData.Instant.ForgetAndQuit, null, K75Text.Get("183017"), K75Text.Get("186013"), K75Text.Get("174502"), instantCallback: true);

    protected override void OnCreated()
    {
        // Added on creation, not on enabling, which can happen again and would add the handlers
        // twice.
        Entry!.Taken.Add(ChangeNick_Success);
        Change_Button.OnClick(Entry.Ask);
        Entry.Input!.Submitted.Add(Entry.Ask); // it costs nothing here
        exitButton.OnClick(OnClick_CancelNickButton);
    }

    protected override void OnEnabled() => Show(isNamed: false);

    void ChangeNick_Success()
    {
        // The player typed this name, so it is shown literally and not read as label markup.
        HeroNameLabel.SetText(Markup.Literal(Account.nickName));
        accountID.SetText($"ID : {Account.accountNum}");
        Hero?.Play("victory", loop: true);
        Show(isNamed: true);
    }

    void Show(bool isNamed)
    {
        titleLabel.SetText(K75Text.Get(isNamed ? "title.nickname.known" : "title.nickname"));
        TitleDescLabel.SetText(K75Text.Get(isNamed ? "183018" : "183014"));
        foreach (var asking in (Component?[])[Entry, exitButton, Cancel_Button, Change_Button]) asking.Show(!isNamed);
        InfoSuccess.Show(isNamed);
        Confirm_Button.Show(isNamed);
    }
}
