using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The mailbox.</summary>
public sealed class K75MailModel : K75Model
{
    /// <summary>There may be more or less mail than before.</summary>
    public readonly Handlers onChangeMailCount = new();

    /// <summary>Whether mail has come that the mailbox hasn't shown.</summary>
    public bool m_isNewMail { get; set; }

    public bool IsNew() => m_isNewMail;

    public void UpdateMailListV2(rs_mail_list_v2 answer) => NotYet(answer);
    public void UpdateConfirmMailV2(rs_mail_confirm_v2 answer) => NotYet(answer);
}
