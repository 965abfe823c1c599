using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Something that the player can take out of his mailbox.</summary>
/// <param name="propertytype">The currency, or the row in the table of that kind.</param>
/// <param name="recvTime">By <see cref="GeneralUtils.CurrentTime"/>.</param>
/// <param name="expireTime">The same; 0 if it stays for good.</param>
public sealed record Mail(long msgeid, MailType rewardtype, int propertytype, double amount, string title, string message, long recvTime, long expireTime);

/// <summary>What came out of a mail.</summary>
public readonly record struct MailContent(MailType Type, int RewardType, int Param, double Value)
{
    /// <summary>The currency, the supporter pack, or the thing itself.</summary>
    public int What => Type is MailType.MSGTYPE_PROPERTY or MailType.MSGTYPE_BUFF ? RewardType : Param;

    /// <summary>Of hours of gold: how much that is.</summary>
    public BigDecimal Gold => BigDecimal.FromDoubleNoScale(Math.Max(Value, BigDecimal.ONE.ToDoubleNoScale()));
}

/// <summary>The mailbox. Mails are taken one after another, each when the server has given the one before.</summary>
public sealed class K75MailModel : K75Model
{
    /// <summary>Marks the last page of a list.</summary>
    public const byte LastPage = 0x80;

    /// <summary>What the player takes, and what he has chosen. The first is on its way.</summary>
    readonly List<(long Id, int Param)> toTake = [];

    OrderedDictionary<CurrencyType, double> report = [];
    List<Mail> coming = []; // the pages of a new list
    bool isWanted;

    /// <summary>There may be more or less mail than before.</summary>
    public readonly Handlers onChangeMailCount = new();

    /// <summary>The list has changed: how long it is, and whether it is a new one.</summary>
    public readonly Handlers<int, bool> onUpdateMailList = new();

    /// <summary>The player has taken something that isn't money.</summary>
    public readonly Handlers<MailContent> onConfirmedMail = new();

    /// <summary>All is taken that will be: how much money it was. The purse doesn't know of it yet.</summary>
    public readonly Handlers<IReadOnlyDictionary<CurrencyType, double>> onConfirmMailReport = new();

    /// <summary>The server refuses a mail: its answer, and the reason.</summary>
    public readonly Handlers<XProtocol, int> onError = new();

    public List<Mail> Mails { get; private set; } = [];

    /// <summary>Whether the server has told of mail that isn't in the list yet.</summary>
    public bool m_isNewMail { get; private set; }

    public bool IsNew() => m_isNewMail || Mails.Count > 0;

    public void Sort(bool ascending) =>
        Mails = [.. ascending ? Mails.OrderBy(static mail => mail.recvTime) : Mails.OrderByDescending(static mail => mail.recvTime)];

    public override void Initialize()
    {
        Session.EventDisconnected.Add(() =>
        {
            coming = [];
            if (toTake.Count > 0) Finish();
        });
        // A mail may be gone though its answer was lost with the line.
        Session.ReConnectDel.Add(() =>
        {
            if (isWanted) RequestMailList();
        });
    }

    /// <summary>The present list stays until the new one is whole: answers to what was taken out of it may still come.</summary>
    public void RequestMailList()
    {
        (m_isNewMail, isWanted) = (false, true);
        Session.On_rq_mail_list();
    }

    /// <summary>Takes all money there is. Other things are for the player to open.</summary>
    public void RequestConfirmAllMail()
    {
        Take(Mails.FindAll(static mail => mail.rewardtype == MailType.MSGTYPE_PROPERTY), 0);
        if (toTake.Count > 1) Popups.SetLoading(true);
    }

    /// <param name="param">What the player has chosen, if the mail leaves him a choice.</param>
    public void RequestConfirmMail(long id, int param) => Take(Mails.FindAll(mail => mail.msgeid == id), param);

    public void RefreshMailList()
    {
        m_isNewMail = true;
        onChangeMailCount.Call(this);
    }

    public void UpdateMailListV2(rs_mail_list_v2 answer)
    {
        var now = GeneralUtils.CurrentTime();
        if (Fits(answer, answer.msgeids, answer.rewardtypes, answer.propertytypes, answer.amounts, answer.titles, answer.messages, answer.recvtimes, answer.expiretimes))
            for (var i = 0; i < answer.msgeids.Count; i++)
                coming.Add(new(answer.msgeids[i], (MailType)answer.rewardtypes[i], answer.propertytypes[i], answer.amounts[i], answer.titles[i], answer.messages[i],
                    GeneralUtils.TimeBefore(answer.recvtimes[i]), answer.expiretimes[i] > 0 ? now + answer.expiretimes[i] : 0));
        if ((answer.order & LastPage) == 0) return;
        (Mails, coming, m_isNewMail) = (coming, [], false);
        onUpdateMailList.Call(this, Mails.Count, true);
        onChangeMailCount.Call(this);
    }

    public void UpdateConfirmMailV2(rs_mail_confirm_v2 answer)
    {
        if (answer.result != 0)
        {
            Finish();
            onError.Call(this, answer, answer.result);
            return;
        }
        if (answer.msgids.Count == 0 || !Fits(answer, answer.msgids, answer.msgtypes, answer.rewardtypes, answer.rewardtypeparams, answer.rewardvalues))
        {
            Finish();
            return;
        }
        var id = answer.msgids[0];
        // It is the player's, whether the list still has it or not.
        Open(new((MailType)answer.msgtypes[0], answer.rewardtypes[0], answer.rewardtypeparams[0], answer.rewardvalues[0]));
        if (Mails.RemoveAll(mail => mail.msgeid == id) > 0) onUpdateMailList.Call(this, Mails.Count, false);
        toTake.RemoveAll(one => one.Id == id);
        if (!TakeNext()) Finish();
        onChangeMailCount.Call(this);
    }

    void Take(List<Mail> mails, int param)
    {
        var isBusy = toTake.Count > 0;
        toTake.AddRange(mails.Where(mail => !toTake.Exists(one => one.Id == mail.msgeid)).Select(mail => (mail.msgeid, param)).ToList());
        if (!isBusy && !TakeNext()) toTake.Clear();
    }

    bool TakeNext() => toTake is [var (id, param), ..] && Session.On_rq_mail_confirm(id, param);

    void Open(MailContent content)
    {
        if (content.Type is not (MailType.MSGTYPE_PROPERTY or MailType.MSGTYPE_SUMMON_CURRENCY))
        {
            if (content.Type == MailType.MSGTYPE_SAFEBOX) Session.On_rq_city_safebox_count(-1);
            else if (content.Type == MailType.MSGTYPE_CHEST_POINT) Money.AddGold(content.Gold); // the client counts it
            onConfirmedMail.Call(this, content);
            return;
        }
        var currency = (CurrencyType)content.What;
        report[currency] = report.GetValueOrDefault(currency) + content.Value;
    }

    void Finish()
    {
        toTake.Clear();
        var taken = report;
        report = [];
        Popups.SetLoading(false);
        if (taken.Count > 0) Session.On_rq_currency_data(taken.Keys);
        onConfirmMailReport.Call(this, taken);
    }
}
