using Hourgate.Game;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Server;

/// <summary>Gifts for whoever knows the word. Each comes once in an account, by mail.</summary>
sealed class CouponAnswers : Answers
{
    // Why there is none, as the client knows it.
    const sbyte Unknown = 1, Used = 2;

    static readonly (string Word, CurrencyType What, double Amount)[] coupons =
    [
        ("SECONDBREAKFAST", PT_DIAMOND, 300),
        ("ONELADLEONERULE", PT_SUMMON_N_TICKET_KNIGHT, 5),
    ];

    public rs_use_coupon Answer(rq_use_coupon request)
    {
        var place = Array.FindIndex(coupons, coupon => coupon.Word.Equals(request.couponcode, StringComparison.OrdinalIgnoreCase));
        if (place < 0) return new() { result = Unknown };
        var (word, what, amount) = coupons[place];
        if (Account.Coupons.Contains(word)) return new() { result = Used };
        Account.Coupons.Add(word);
        Visitor.Subject<MailAnswers>().Post(MailType.MSGTYPE_PROPERTY, (int)what, amount, "mail.coupon");
        return new() { couponGroup = place + 1 };
    }
}
