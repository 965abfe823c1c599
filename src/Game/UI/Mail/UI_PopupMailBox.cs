using Hourgate.Engine;
using static Hourgate.Game.MailType;

namespace Hourgate.Game;

/// <summary>The mailbox: what has come for the player, to be taken one by one, or all money at once.</summary>
public sealed class UI_PopupMailBox : UI_PopupBase
{
    /// <summary>Seconds from one line about the money taken to the next. There is room for a few at a time.</summary>
    const float Pace = 0.2f, SlowPace = 0.8f;
    const int Few = 4;

    // Bound by name from the layout.
    public UILabel? Count;
    public UIButtonLayoutController? Sort;
    public UIWrapContentController? Mails;
    public UIButton? TakeAll;

    bool isOldestFirst = true;

    static K75MailModel Box => Models.mlMail;
    static bool HasMoney => Box.Mails.Exists(static mail => mail.rewardtype == MSGTYPE_PROPERTY);

    protected override void OnStartUI()
    {
        Mails?.SetOnItemUpdate<MailView>(static (row, index) => row.SetData(Box.Mails[index]));
        // The answer may come when the player has gone on.
        Events.Add(Box.onConfirmedMail, OnConfirmedMail);
        Events.Add(Box.onConfirmMailReport, OnConfirmedMailReport);
        ShowOrder();
    }

    protected override void OnEnableUI()
    {
        Events.Add(Box.onUpdateMailList, OnUpdateList);
        Events.Add(Box.onError, (_, result) => PacketResults.Toast(result));
        Events.Add(Box.onConfirmMailReport, _ =>
        {
            if (Box.m_isNewMail && !HasMoney) Box.RequestMailList(); // there wasn't room for all
        });
        Events.Add(ReferenceManager.Instant.ReturnFromBackground, () =>
        {
            if (Mails?.Loading is { ActiveSelf: true }) Box.RequestMailList();
        });
        Count.SetText("");
        Mails?.ShowLoading();
        Box.RequestMailList();
    }

    void OnUpdateList(int count, bool isNew)
    {
        if (isNew) Box.Sort(isOldestFirst);
        Mails?.Reset(count, isNew);
        Count.SetText(K75Text.Get("mail.count", count));
        // Without it the window is lower: that would move the next letter away from under the pointer.
        if (isNew) TakeAll.Show(HasMoney);
        TakeAll.SetEnabled(HasMoney);
    }

    void OnClickSort()
    {
        isOldestFirst = !isOldestFirst;
        Box.Sort(isOldestFirst);
        Mails?.Reset(Box.Mails.Count);
        ShowOrder();
    }

    void ShowOrder()
    {
        Sort?.Label.SetText(K75Text.Get(isOldestFirst ? "185050" : "185051"));
        Sort?.Icon.SetSprite(isOldestFirst ? "arrow-up" : "arrow-down");
    }

    void OnClickConfirmAllMail() => Box.RequestConfirmAllMail();

    static void OnConfirmedMail(MailContent content)
    {
        switch (content.Type)
        {
            case MSGTYPE_SAFEBOX:
                Tell(K75Text.Get("185035"), $"{content.Value:n0}");
                break;
            case MSGTYPE_CHEST_POINT:
                Tell(K75CommonUtil.GetCurrencyName(CurrencyType.PT_GOLD), K75CommonUtil.GetUIDisplay1000Mark(content.Gold, DamagePointType.Point2, needOnlyNaturalNum: true));
                break;
            case MSGTYPE_NONE or MSGTYPE_NORMALMSG: // there was nothing in it
                break;
            default:
                Popups.RequestOpenPopUpUI<UI_PopupObtainItem>(UI_TYPE.UI_OBTAIN_ITEM_POPUP)?.SetData(content.Type, content.What, content.Value);
                break;
        }
    }

    static void OnConfirmedMailReport(IReadOnlyDictionary<CurrencyType, double> money)
    {
        if (money.Count > 0) Popups.Run(ShowResultToast(money));
    }

    static IEnumerator<Wait> ShowResultToast(IReadOnlyDictionary<CurrencyType, double> money)
    {
        GeneralUtils.PlayRewardSound();
        yield return Wait.Frame; // the reason of a refusal comes in this one, and takes the place of any toast that is there
        foreach (var (currency, amount) in money)
        {
            Tell(K75CommonUtil.GetCurrencyName(currency), K75CommonUtil.GetCurrencyAmount(currency, amount));
            yield return Wait.Seconds(money.Count > Few ? SlowPace : Pace);
        }
    }

    static void Tell(string what, string amount) => QueueToast("185005", what, amount);
}
