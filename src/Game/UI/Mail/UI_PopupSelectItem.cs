/*
 * Lists the knights a ticket offers and confirms its mail with the one picked. SetData must come
 * first: it keeps the mail's number, builds offered from the ticket table and clears the choice. A
 * tap on a face goes through Choose, which keeps the pick in chosen and redraws list and details
 * to match. OnClickOkay then sends mail number and knight together and closes.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Turns a ticket from the mailbox into a knight of the player's choice. Without one it stays there.</summary>
public sealed class UI_PopupSelectItem : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? titleLabel, Name, Known, Area, Attack, Range;
    public UISprite? Crest, AttackIcon, RangeIcon;
    public Node? Nobody, Hint, Chosen;
    public KnightView? Face;
    public UIWrapContentController? Knights;
    public UIButton? Take;

    long mail;
    List<BS_BASE_CHARACTER> offered = [];
    BS_BASE_CHARACTER? chosen;

    /// <param name="ticket">Its number in the table of tickets.</param>
    public void SetData(long mail, int ticket)
    {
        this.mail = mail;
        titleLabel.SetText(K75Text.Get("410001", GeneralUtils.RewardString(MailType.MSGTYPE_SELECT_CHARACTER, ticket).Rank));
        // The table has one row per knight, tied to the ticket by PickIndex; OfType drops the
        // nulls of knights that the character table lacks. The list must be ready before Reset,
        // since the rows are drawn from it by index.
        offered =
        [
            .. CPickTicket_Manager.Instance.GetInfoList().Where(row => row.PickIndex == ticket && row.RewardType == PickTicketRewardType.KNIGHT)
                .Select(row => CCharacter_Manager.Instance.GetInfo(row.RewardTypeParam)).OfType<BS_BASE_CHARACTER>(),
        ];
        Knights?.Reset(offered.Count);
        Choose(null);
    }

    protected override void OnStartUI()
    {
        Knights?.SetOnItemUpdate<KnightView>((view, index) =>
        {
            view.SetData(offered[index]);
            view.Node.Find("Marks/Worn").Show(Characters.IsCharacterOwned(offered[index].Index));
            view.Node.Find("Marks/Chosen").Show(offered[index] == chosen);
        });
        // The handler reads dataIndex when tapped, not now, so it keeps up with a view that has
        // been given another knight since. Hidden views are included, as handlers are attached
        // only here.
        foreach (var view in Knights!.Node.GetAllBelow<KnightView>(hidden: true))
            view.Node.Get<UIButton>().OnClick(() => Choose(CCharacter_Manager.Instance.GetInfo(view.dataIndex)));
    }

    void Choose(BS_BASE_CHARACTER? knight)
    {
        chosen = knight;
        Nobody.Show(knight == null);
        Hint.Show(knight == null);
        Chosen.Show(knight != null);
        Take.SetEnabled(knight != null);
        // The rows compare themselves with chosen, so they are redrawn after it is set, also when
        // it is cleared; otherwise the mark would stay on the former knight.
        Knights?.Renew();
        if (knight == null) return;
        Face?.SetData(knight);
        Name.SetText(K75Text.Get(knight.LocalNameIndex));
        Known.Show(Characters.IsCharacterOwned(knight.Index));
        Known.SetText(K75Text.Get("pick.known", knight.SoulStone));
        Crest.SetSprite(GeneralUtils.CharAreaSprite(knight.Area));
        Area.SetText(GeneralUtils.CharAreaName(knight.Area));
        AttackIcon.SetSprite(K75CharacterUtil.GetCharacterAttackTypeSpriteName(knight));
        Attack.SetText(K75CharacterUtil.GetCharacterAttackTypeString(knight));
        RangeIcon.SetSprite(K75CharacterUtil.GetCharacterAttackRangeTypeSpriteName(knight));
        Range.SetText(K75CharacterUtil.GetCharacterAttackRangeTypeString(knight));
    }

    /// <summary>Shows him as he would come.</summary>
    void OnClickItemDetail() => UI_PopUpCharacterDetail.Open(K75TableUtil.CreateCharacterDataBase(chosen));

    void OnClickOkay()
    {
        if (chosen == null) return;
        // The second value is the knight's index, where MailView sends the mail's propertytype or
        // 0. Nothing here waits for the answer: UI_PopupMailBox listens for it.
        Models.mlMail.RequestConfirmMail(mail, chosen.Index);
        Close();
    }
}
