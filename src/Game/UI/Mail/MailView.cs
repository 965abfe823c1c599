/*
 * Fills one row of the mailbox and acts on its button. UI_PopupMailBox calls SetData with the mail
 * at the row's index, and the mail kept there decides what OnTake does later. A mail that offers a
 * choice only opens UI_PopupSelectItem, which sends the confirmation itself; the others are
 * confirmed here through Models.mlMail.
 */
using System.Globalization;
using Hourgate.Engine;
using static Hourgate.Game.MailType;

namespace Hourgate.Game;

/// <summary>A mail in the mailbox: what it brings, what for, and since when it has been there.</summary>
public sealed class MailView : UIViewBase
{
    // Bound by name from the layout.
    public RewardView? Reward;
    public UILabel? Title, Sender, Date;
    public UIButtonLayoutController? Take;

    Mail? mail;

    bool IsLetter => mail?.rewardtype == MSGTYPE_NORMALMSG; // there is nothing in it
    bool IsChoice => mail?.rewardtype is MSGTYPE_SELECT_HERO_ITEM or MSGTYPE_SELECT_ARTIFACT or MSGTYPE_SELECT_CHARACTER;

    public void SetData(Mail mail)
    {
        // Set first, because IsLetter and IsChoice read the field: later, they would judge the row
        // by its previous mail.
        this.mail = mail;
        if (IsLetter) Reward?.SetData(new(Icon: "mail"), 1); else Reward?.SetData(mail.rewardtype, mail.propertytype, mail.amount);
        Title.SetText(Name(mail));
        // A message that splits into more than two parts, such as "a//b//c", is looked up whole as
        // a key.
        Sender.SetText(GetTextFromString(mail.message));
        Date.SetText(GeneralUtils.GetDate(mail.recvTime).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture));
        Take?.Label.SetText(K75Text.Get(IsChoice ? "mail.choose" : IsLetter ? "mail.read" : "mail.take"));
    }

    /// <summary>The sentence of a message: its key, alone or as in "mail.day//3".</summary>
    public static string GetTextFromString(string message) => message.Split("//") is [var key, var argument] ? K75Text.Get(key, argument) : K75Text.Get(message);

    void OnTake()
    {
        if (mail == null) return;
        if (IsChoice)
        {
            Popups.RequestOpenPopUpUI<UI_PopupSelectItem>(UI_TYPE.UI_SELECT_ITEM_POPUP)?.SetData(mail.msgeid, mail.propertytype);
            return;
        }
        GeneralUtils.PlayButtonClickSound_Type3(2);
        // Only these four kinds send their propertytype along; the rest send 0.
        Models.mlMail.RequestConfirmMail(mail.msgeid, mail.rewardtype is MSGTYPE_HERO_ITEM or MSGTYPE_ARTIFACT or MSGTYPE_CHARACTER or MSGTYPE_CHARACTER_SOUL ? mail.propertytype : 0);
    }

    /// <summary>
    /// A MSGTYPE_BUFF whose pack isn't in the table fails its guard and is named by RewardString.
    /// </summary>
    static string Name(Mail mail) => mail.rewardtype switch
    {
        MSGTYPE_SAFEBOX or MSGTYPE_CHEST_POINT or MSGTYPE_NORMALMSG => K75Text.Get(mail.title),
        MSGTYPE_BUFF when CSupporterPackage_Manager.Instance.GetInfo(mail.propertytype) is { } pack => K75Text.Get("3000121", K75Text.Get(pack.LevelLocalIndex), mail.amount),
        _ => GeneralUtils.RewardString(mail.rewardtype, mail.propertytype).NameWithRank,
    };
}
