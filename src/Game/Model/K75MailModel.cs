namespace Hourgate.Game;

/// <summary>The mailbox.</summary>
public sealed class K75MailModel : K75Model
{
    /// <summary>Whether mail has come that the mailbox hasn't shown.</summary>
    public bool m_isNewMail { get; set; }

    public void UpdateMailListV2(rs_mail_list_v2 answer) => NotYet(answer);
    public void UpdateConfirmMailV2(rs_mail_confirm_v2 answer) => NotYet(answer);
}
