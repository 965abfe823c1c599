using Hourgate.Game;

namespace Hourgate.Server;

// What a week of the ranking pays. Members collect it in the hall.
sealed partial class GuildAnswers
{
    public rs_guild_week_result Answer(rq_guild_week_result _)
    {
        if (MyGuild is not { } guild || LastWeek(guild) is not { } week) return new();
        var pay = PayFor(week);
        return new()
        {
            guildSerial = [guild.Serial],
            guildName = [guild.Name],
            rankScore = [week.Points],
            rank = [week.Place],
            rankRate = [week.Share],
            mymoneytypes = [.. pay.Select(one => (sbyte)one.Type)],
            mymoneyamounts = [.. pay.Select(one => one.Amount)],
            prev_rewarded = IsPaid ? (sbyte)1 : (sbyte)0,
        };
    }

    public rs_gd_confirm_week_result Answer(rq_gd_confirm_week_result _)
    {
        if (MyGuild is not { } guild || LastWeek(guild) is not { } week) return new() { result = (sbyte)PACKET_RESULT.eNotFound1 };
        if (IsPaid) return new() { result = (sbyte)PACKET_RESULT.eAlreadyRequested };
        Account.RebirthSeason.Paid.Add(Server.Week - 1);
        var pay = PayFor(week);
        foreach (var (type, amount) in pay) Account.Gain(type, amount);
        Visitor.Subject<MoneyAnswers>().Tell(pay.Select(one => one.Type));
        return new() { moneytype = [.. pay.Select(one => (sbyte)one.Type)], moneyamount = [.. pay.Select(one => one.Amount)] };
    }

    /// <summary>
    /// Posts what the player can't collect in the hall any more, since he has left that guild or a further week is surely over. As
    /// there, all who were in it are paid, whatever each has brought.
    /// </summary>
    internal void SendPay()
    {
        var (season, current) = (Account.RebirthSeason, Weeks.Of(Server.SureNow));
        foreach (var week in Server.Storage.PastWeeks.Where(week => week < current && !season.HasPaid(week)))
        {
            if (Server.Storage.FindWeek(week) is not { } past) continue;
            if (week == current - 1 && MyGuild is { } guild && ResultOf(guild, week) != null) continue;
            season.Paid.Add(week);
            if (past.GuildOf(Account.UserId) is not { } result) continue;
            foreach (var (type, amount) in PayFor(result)) Visitor.Subject<MailAnswers>().Post(MailType.MSGTYPE_PROPERTY, (int)type, amount, $"mail.week//{result.Place}");
        }
    }

    bool IsPaid => Account.RebirthSeason.HasPaid(Server.Week - 1);

    GuildResult? LastWeek(Guild guild) => ResultOf(guild, Server.Week - 1);

    /// <summary>How a week has ended for a guild, if that is the one for which the player is paid.</summary>
    GuildResult? ResultOf(Guild guild, long week) =>
        Server.Storage.FindWeek(week) is { } past && past.GuildOf(Account.UserId) is { } result && result == past.Guilds.GetValueOrDefault(guild.Serial) ? result : null;

    static (CurrencyType Type, double Amount)[] PayFor(GuildResult week) => K75GuildModel.FindRankData(week.Place, week.Share) is not { } row ? []
        : [.. row.MoneyPropertyType.Zip(row.MoneyPropertyAmount, (type, amount) => (type, (double)amount)).Where(pay => pay.Item2 > 0)];
}
