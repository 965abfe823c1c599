using Hourgate.Engine;
using Hourgate.Game;
using static System.Globalization.UnicodeCategory;

namespace Hourgate.Server;

/// <summary>The player's name, his records, and what he wants to hear of.</summary>
sealed class AccountAnswers : Answers
{
    // Why a name is refused, as the client knows it.
    const sbyte Taken = 1, NotAllowed = 2, WrongLength = 6, TooDear = 9;

    /// <summary>Fillers of Hangul and Braille, which count as letters, signs that the game's font leaves blank, and what begins the selectors of variants.</summary>
    const string Invisible = "\u115F\u1160\u3164\uFFA0\u2800\u02C2\u02C3\u1D54\u1D55\uDB40";

    /// <summary>Under this name, the text 110005, players read the guild's own news.</summary>
    const string ShownAnnouncer = "Guild";

    static readonly string[] reserved = [GuildAnswers.SystemName, GuildAnswers.DeletedName];

    /// <summary>The first name is free. So is the one that the player has: he asks again if he didn't hear the answer.</summary>
    public void Answer(rq_change_nickname request)
    {
        var price = Account.Nickname == "" || Account.Nickname == request.nickname ? 0 : K75PAM.Instant.NicknameChangeCost;
        var result = Judge(request.nickname);
        if (result == 0 && !Account.Pay(CurrencyType.PT_DIAMOND, price)) result = TooDear;
        if (result == 0) Account.Nickname = request.nickname;
        Visitor.Send(new rs_change_nickname { result = result, nickname = Account.Nickname });
        if (result == 0 && price > 0) Visitor.Subject<MoneyAnswers>().Tell(CurrencyType.PT_DIAMOND);
    }

    public rs_review_result Answer(rq_review_result request)
    {
        Account.HasReviewed = true;
        return new() { review = request.review };
    }

    public rs_accumulation_info Answer(rq_accumulation_info _) => new()
    {
        rebirthcount = Account.Rebirths,
        topstageno = Account.TopStage,
        topdestroyfloorno = Account.TowerFloor,
        medalcount = Account.HasHad(CurrencyType.PT_STONE_MEDAL),
        honorcoin = Account.HasHad(CurrencyType.PT_HONOR_COIN),
        artifactcount = Account.Artifacts.Items.Count,
    };

    public rs_set_event Answer(rq_set_event request)
    {
        var done = (TutorialProgressChecker)request.eventId;
        var isKnown = done > TutorialProgressChecker.NONE && Enum.IsDefined(done);
        if (isKnown && !Account.Milestones.Contains(done))
        {
            Account.Milestones.Add(done);
            if (done == TutorialProgressChecker.BASIC_TUTORIAL_COMPLETE) Post(CurrencyType.PT_DIAMOND, 100, "mail.lesson");
            if (done == TutorialProgressChecker.WELCOME_BONUS_COMPLETE) Post(CurrencyType.PT_SUMMON_P_TICKET_KNIGHT, 3, "mail.welcome");
        }
        // Whoever asks again didn't hear the answer. Of several the client takes the last for the one that is meant.
        return new() { result = isKnown ? 1 : 0, eventMask = isKnown ? 1 << request.eventId : 0 };

        void Post(CurrencyType currency, int amount, string message) => Visitor.Subject<MailAnswers>().Post(MailType.MSGTYPE_PROPERTY, (int)currency, amount, message);
    }

    public rs_register_push Answer(rq_register_push request)
    {
        Account.PushToken = request.registeredId;
        return new();
    }

    public rs_unregister_push Answer(rq_unregister_push _)
    {
        Account.PushToken = "";
        return new();
    }

    public rs_push_nightblock Answer(rq_push_nightblock request)
    {
        Account.SleepsAtNight = request.block != 0;
        return new() { block = request.block };
    }

    sbyte Judge(string name)
    {
        var languages = K75LocalizeSettingData.All;
        if (name.Length < languages.Min(one => one.KLocalizeMinLength) || name.Length > languages.Max(one => one.KLocalizeMaxLength)) return WrongLength;
        if (!name.All(IsAllowed) || !Fonts.Have(name) || reserved.Any(word => Names.Contains(name, word)) || Names.AreAlike(name, ShownAnnouncer)) return NotAllowed;
        return Server.Storage.Living(Server.SureNow).Where(other => other != Account).Select(other => other.Nickname)
            .Concat(World.InventedPlayers(Server.Now).Select(other => other.Nickname))
            .Any(other => Names.AreAlike(other, name)) ? Taken : (sbyte)0;
    }

    /// <summary>Lists put the guild behind a slash. What can't be seen, or piles up on a letter, would let one name look like another.</summary>
    internal static bool IsAllowed(char letter) => letter != '/' && !Invisible.Contains(letter) && char.GetUnicodeCategory(letter) is not
        (Control or Format or SpaceSeparator or LineSeparator or ParagraphSeparator or NonSpacingMark or EnclosingMark);
}
