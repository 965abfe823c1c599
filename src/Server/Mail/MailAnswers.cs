using System.Globalization;
using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>The mailbox, where most that a player is given waits for him.</summary>
sealed class MailAnswers : Answers
{
    const int PageSize = 100;
    const byte LastPage = 0x80;

    public void Answer(rq_mail_list_v2 request)
    {
        var mails = Account.Mailbox.FindAll(mail => mail.Id > request.lastmsgid);
        var start = 0;
        do
        {
            var page = mails.Skip(start).Take(PageSize).ToList();
            start += PageSize;
            Visitor.Send(new rs_mail_list_v2
            {
                order = start >= mails.Count ? LastPage : (byte)0,
                msgeids = page.ConvertAll(mail => mail.Id),
                rewardtypes = page.ConvertAll(mail => (short)mail.Kind),
                propertytypes = page.ConvertAll(mail => mail.What),
                amounts = page.ConvertAll(mail => mail.Amount),
                titles = page.ConvertAll(mail => mail.Title),
                messages = page.ConvertAll(_ => ""),
                recvtimes = page.ConvertAll(mail => (int)(Server.Now - mail.SentAt)),
                expiretimes = page.ConvertAll(_ => 0),
            });
        }
        while (start < mails.Count);
    }

    public rs_mail_confirm_v2 Answer(rq_mail_confirm_v2 request)
    {
        if (Account.Mailbox.Find(mail => mail.Id == request.msgid) is not { } mail)
            return new() { result = (sbyte)PACKET_RESULT.eNotFound1, msgids = [request.msgid] };
        Account.Mailbox.Remove(mail);
        return new()
        {
            msgids = [mail.Id],
            msgtypes = [(short)mail.Kind],
            rewardtypes = [mail.What],
            rewardtypeparams = [mail.What],
            rewardvalues = [Open(mail)],
        };
    }

    internal void Post(MailType kind, int what, double amount, int title)
    {
        Account.Mailbox.Add(new()
        {
            Id = ++Account.LastMail,
            Kind = kind,
            What = what,
            Amount = amount,
            Title = title.ToString(CultureInfo.InvariantCulture),
            SentAt = Server.Now,
        });
        Visitor.Send(new rs_refresh_mailbox());
    }

    /// <summary>Gives what is in a mail, and says how much it is. Whoever has taken money asks for his purse.</summary>
    double Open(Mail mail)
    {
        switch (mail.Kind)
        {
            case MailType.MSGTYPE_PROPERTY:
                Account.Gain((CurrencyType)mail.What, mail.Amount);
                return mail.Amount;
            case MailType.MSGTYPE_CHEST_POINT:
                return Account.GainEarnings(mail.Amount * 3600);
            case MailType.MSGTYPE_BUFF:
                Visitor.Subject<ShopAnswers>().Support(mail.What, (int)mail.Amount);
                return mail.Amount;
            default:
                throw new ArgumentOutOfRangeException(nameof(mail), mail.Kind, "nobody can open this mail");
        }
    }
}
