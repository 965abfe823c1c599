using Hourgate.Engine;
using static Hourgate.Game.MailType;

namespace Hourgate.Game;

/// <summary>Shows what the player has just been given. Whoever opens it says what that is, and may go on when he has seen it.</summary>
public sealed class UI_PopupObtainItem : UI_PopupBase
{
    /// <summary>The server sends a thing only after the answer that names it. What it changes is told so much later.</summary>
    const float ThingArrives = 0.2f;

    // Bound by name from the layout.
    public UILabel? titleLabel, Name, Amount, Note;
    public GradeManager? Stars;
    public Node? Thing, Knight, PromoGuide, NewsPlace, Speaker;
    public UISprite? Crest, Face;
    public NewsView? News;
    public Figure? Figure, Teller;
    public UIEffectPlayer? Burst;

    Routine? later;

    /// <param name="what">The currency, the thing, the knight or the supporter pack, by the kind; of a box what came out of it.</param>
    public void SetData(MailType kind, int what, double amount, Action? closed = null)
    {
        kind = GeneralUtils.Unpacked(kind);
        var reward = GeneralUtils.RewardString(kind, what);
        var one = Summoned.Find(kind == MSGTYPE_CHARACTER_SOUL ? MSGTYPE_CHARACTER : kind, what);
        var isKnown = kind switch
        {
            MSGTYPE_CHARACTER => one?.IsNew == false,
            MSGTYPE_RUNE => Models.mlKnightRuneModel.FindRuneByTableIndex(what) != null,
            _ => false,
        };
        var title = kind switch
        {
            MSGTYPE_CHARACTER when !isKnown => "obtain.knight",
            MSGTYPE_CHARACTER or MSGTYPE_CHARACTER_SOUL => "185101",
            MSGTYPE_HERO_ITEM => "185102",
            MSGTYPE_ARTIFACT => "185103",
            MSGTYPE_RUNE => isKnown ? "150023" : "150022",
            MSGTYPE_BUFF => "3000122",
            _ => "획득",
        };
        var note = !isKnown ? "" : kind == MSGTYPE_RUNE ? Held(what) : K75Text.Get("obtain.again");
        var currency = kind == MSGTYPE_PROPERTY ? (CurrencyType)what : CurrencyType.NONE;
        Show(title, reward.Icon, reward.Name, currency, kind is MSGTYPE_PROPERTY or MSGTYPE_CHARACTER_SOUL ? amount : 1, note, closed);
        ShowGrade(reward.Grade, reward.Stars);
        if (one is { Altar: SummonTab.Character }) ShowKnight(one);
        if (one != null) TellWhatItChanges(one, hasNews: kind != MSGTYPE_CHARACTER_SOUL);
        if (kind != MSGTYPE_PROPERTY) GeneralUtils.PlayGachaSuccessSound();
    }

    /// <summary>What a quest has paid.</summary>
    public void SetData(QuestData_Info quest, bool isLevelupEvent, Action? closed = null)
    {
        var currency = quest.RewardType == QuestRewardType.CURRENCY ? (CurrencyType)quest.RewardIndex : CurrencyType.NONE;
        var isMoney = currency != CurrencyType.NONE;
        var name = isMoney ? K75CommonUtil.GetCurrencyName(currency) : K75Text.Get(CSummonData_Manager.Instance.GetInfo(quest.RewardIndex)?.LocalIndex ?? 0);
        Show(isLevelupEvent ? "185121" : "185115", quest.RewardIconPath, name, currency, quest.RewardAmount, isMoney ? "" : K75Text.Get("obtain.mailed"), closed);
    }

    /// <summary>The gift of a day, in the frame that the calendar names.</summary>
    public void SetData(BS_BASE_ATTENDANCE day, Action? closed = null)
    {
        Show("185105", day.Icon, K75Text.Get(day.LocalIndex), day.MoneyCurrencyType, day.Amount, K75Text.Get("obtain.mailed"), closed);
        Thing.Show(day.Image_Path is 1 or 3); // equipment has the same as all else
        Knight.Show(day.Image_Path == 2);
        Figure.Show(false);
        Face.Show();
        Face.SetSprite(day.Icon);
    }

    /// <summary>News of a secret file.</summary>
    public void SetData(string title, SecretFileRecord file, string text, Action closed)
    {
        Show(title, file.Table.SetImagePath, K75Text.Get(file.Table.NameLocalize), CurrencyType.NONE, 1, text, closed);
        ShowGrade(file.Table.StarNumber, file.Table.StarNumber);
        Speaker.Show();
        if (Teller != null) Teller.FigureName = CCharacter_Manager.Instance.GetInfo(file.Table.Target_Index[0])?.ImageName ?? Teller.FigureName;
    }

    void Show(string title, string? icon, string name, CurrencyType currency, double amount, string note, Action? closed)
    {
        titleLabel.SetText(K75Text.Get(title));
        Name.SetText(name);
        Amount.SetText("+" + K75CommonUtil.GetCurrencyAmount(currency, amount));
        Amount.Show(currency != CurrencyType.NONE || amount > 1);
        Note.SetText(note);
        Thing?.Find<UISprite>("Icon").SetSprite(icon);
        Thing.Show();
        Knight.Show(false);
        Crest.Show(false);
        PromoGuide.Show(false);
        NewsPlace.Show(false);
        Speaker.Show(false);
        later?.Stop();
        ShowGrade(0, 0);
        Burst?.PlayEffect();
        if (closed != null) Popups.Add_CloseCallbackDict(uiType, closed);
        else Popups.Remove_CloseCallbackDict(uiType); // of somebody who opened it before
    }

    void ShowGrade(int grade, int stars)
    {
        Stars.Show(stars > 0);
        Stars?.SetGrade_byGridTable(stars);
        Thing?.Get<UICharIconBGController>()?.SetImage(Math.Max(1, grade));
    }

    void ShowKnight(Summoned knight)
    {
        Thing.Show(false);
        Knight.Show();
        Knight?.Get<UICharIconBGController>()?.SetImage(knight.Grade);
        Face.Show(false);
        Figure.Show();
        if (Figure != null) Figure.FigureName = knight.Figure;
        Crest.Show();
        Crest.SetSprite(knight.Crest);
    }

    /// <summary>Says whether it can be promoted now, and which sets or secret files it completes.</summary>
    void TellWhatItChanges(Summoned one, bool hasNews)
    {
        HashSet<int> fresh = one.IsNew ? [one.Index] : [];
        NewsPlace.Show(hasNews);
        News.Show(false);
        later = After(ThingArrives, () =>
        {
            PromoGuide.Show(one.CanBePromoted);
            if (hasNews) News?.SetData(one.Altar, fresh);
        });
    }

    static string Held(int rune) =>
        Models.mlKnightRuneModel.FindRuneByTableIndex(rune) is { haveCount: > 0 and var count } ? K75Text.Get("150025", count) : "";
}
