using System.Globalization;
using Hourgate.Game;
using static Hourgate.Game.MailType;

namespace Hourgate.Server;

/// <summary>The mailbox, where most that a player is given waits for him.</summary>
sealed class MailAnswers : Answers
{
    const int PageSize = 100;

    /// <summary>All pages go out at once, and a line holds few more.</summary>
    const int MostSent = 2000;

    Treasury Treasury => Visitor.Subject<Treasury>();

    public void Answer(rq_mail_list_v2 request)
    {
        var mails = Account.Mailbox.FindAll(mail => mail.Id > request.lastmsgid);
        var more = Math.Max(0, mails.Count - MostSent);
        mails.RemoveRange(0, more);
        var start = 0;
        do
        {
            var page = mails.Skip(start).Take(PageSize).ToList();
            start += PageSize;
            Visitor.Send(new rs_mail_list_v2
            {
                order = start >= mails.Count ? K75MailModel.LastPage : (byte)0,
                msgeids = page.ConvertAll(mail => mail.Id),
                rewardtypes = page.ConvertAll(mail => (short)mail.Kind),
                propertytypes = page.ConvertAll(mail => mail.What),
                amounts = page.ConvertAll(mail => mail.Amount),
                titles = page.ConvertAll(mail => mail.Title),
                messages = page.ConvertAll(mail => mail.Message),
                recvtimes = page.ConvertAll(mail => (int)(Server.Now - mail.SentAt)),
                expiretimes = page.ConvertAll(_ => 0),
            });
        }
        while (start < mails.Count);
        if (more > 0) Visitor.Send(new rs_refresh_mailbox()); // he asks again when he has taken these
    }

    public void Answer(rq_mail_confirm_v2 request)
    {
        if (Account.Mailbox.Find(mail => mail.Id == request.msgid) is not { } mail) Refuse(PACKET_RESULT.eNotFound1);
        else if (Gifts(mail, request.param) is not { } gifts) Refuse(PACKET_RESULT.eInvalidParam1);
        else
        {
            // The client shows the first of them, and how much there is of it.
            var (what, amount) = gifts is [var first, ..]
                ? (first.Index, gifts.Where(gift => (gift.Kind, gift.Index) == (first.Kind, first.Index)).Sum(gift => gift.Amount))
                : (mail.What, TakeOut(mail));
            Account.Mailbox.Remove(mail);
            Visitor.Send(new rs_mail_confirm_v2
            {
                msgids = [mail.Id],
                msgtypes = [(short)mail.Kind],
                rewardtypes = [what],
                rewardtypeparams = [what],
                rewardvalues = [amount],
            });
            if (Treasury.GiveMoney(gifts) is { Count: > 0 } changed) Visitor.Subject<MoneyAnswers>().Tell(changed);
            Treasury.GiveThings(gifts);
            // After the answer, too: whoever they become is shown in place of the stones.
            if (mail.Kind == MSGTYPE_CHARACTER_SOUL) Visitor.Subject<KnightAnswers>().GiveSoulStones(mail.What, (int)mail.Amount);
        }

        void Refuse(PACKET_RESULT reason) => Visitor.Send(new rs_mail_confirm_v2 { result = (sbyte)reason, msgids = [request.msgid] });
    }

    /// <param name="title">The number of what it is called, for kinds that don't say it themselves.</param>
    /// <param name="message">The key of who sends it and what for.</param>
    internal void Post(MailType kind, int what, double amount, string message = "", int title = 0) => Post(Account, kind, what, amount, message, title);

    /// <summary>Puts something into any player's mailbox, also into that of one who is away.</summary>
    internal void Post(Account to, MailType kind, int what, double amount, string message = "", int title = 0)
    {
        to.Mailbox.Add(new()
        {
            Id = ++to.LastMail,
            Kind = kind,
            What = what,
            Amount = amount,
            Title = title.ToString(CultureInfo.InvariantCulture),
            Message = message,
            SentAt = Server.Now,
        });
        VisitorOf(to.UserId)?.Send(new rs_refresh_mailbox());
    }

    /// <summary>The same, but in the letter that already has some of it and lies unopened.</summary>
    internal void PostMore(MailType kind, int what, double amount, string message)
    {
        if (Account.Mailbox.Find(mail => (mail.Kind, mail.What, mail.Message) == (kind, what, message)) is not { } letter)
        {
            Post(kind, what, amount, message);
            return;
        }
        (letter.Amount, letter.SentAt) = (letter.Amount + amount, Server.Now);
        Visitor.Send(new rs_refresh_mailbox());
    }

    /// <summary>What comes out of a mail that holds a box or a choice. None if the player has chosen what isn't there.</summary>
    List<Gift>? Gifts(Mail mail, int chosen)
    {
        var boxes = Enumerable.Range(0, (int)mail.Amount);
        return mail.Kind switch
        {
            MSGTYPE_RUNE => [new(GachaRewardType.RUNE, mail.What, mail.Amount)],
            MSGTYPE_GACHA_RUNE => [.. boxes.Select(_ => Treasury.Open(mail.What))],
            >= MSGTYPE_SUMMON_EQUIPMENT and <= MSGTYPE_SUMMON_CURRENCY => [.. boxes.SelectMany(_ => Treasury.Draw(CSummonData_Manager.Instance.GetInfo(mail.What)!))],
            MSGTYPE_SELECT_CHARACTER => CPickTicket_Manager.Instance.GetInfoList()
                .Any(row => row.PickIndex == mail.What && row.RewardType == PickTicketRewardType.KNIGHT && row.RewardTypeParam == chosen)
                ? [new(GachaRewardType.CHARACTER, chosen, mail.Amount)] : null,
            _ => [],
        };
    }

    /// <summary>Gives what can be counted, and says how much it is. Whoever has taken money asks for his purse.</summary>
    double TakeOut(Mail mail)
    {
        switch (mail.Kind)
        {
            case MSGTYPE_PROPERTY:
                Account.Gain((CurrencyType)mail.What, mail.Amount);
                return mail.Amount;
            case MSGTYPE_CHARACTER_SOUL: // given later
                return mail.Amount;
            case MSGTYPE_CHEST_POINT:
                return Visitor.Subject<EstateAnswers>().GiveEarnings(mail.Amount * 3600);
            case MSGTYPE_SAFEBOX:
                Visitor.Subject<EstateAnswers>().GiveSafeBoxes((int)mail.Amount);
                return mail.Amount;
            case MSGTYPE_NORMALMSG: // he has read it
                return 0;
            case MSGTYPE_BUFF:
                Visitor.Subject<ShopAnswers>().Support(mail.What, (int)mail.Amount);
                return mail.Amount;
            default:
                throw new ArgumentOutOfRangeException(nameof(mail), mail.Kind, "nobody can open this mail");
        }
    }
}
