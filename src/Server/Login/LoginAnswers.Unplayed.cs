namespace Hourgate.Server;

// Accounts that nobody plays. One home may open a hundred a day, and each is looked at for every ranking.
sealed partial class LoginAnswers
{
    /// <summary>Days without a login after which they go.</summary>
    const int Lasting = 7;

    internal void DropUnplayed() => Server.Storage.Drop([.. Server.Storage.Accounts.Where(account =>
        account.GreetedOn is > 0 and var last && Days.Of(Server.SureNow) - last > Lasting && !HasPlayed(account) && VisitorOf(account.UserId) == null && !HasOffice(account.UserId))]);

    /// <summary>Whether somebody has ever done more than log in and say what he is called.</summary>
    static bool HasPlayed(Account account) => account.TopStage > 1 || account.DaysAttended > 0 || account.Spent.Values.Any(price => price > 0)
        || account.Deeds.Count + account.TutorialSteps.Count + account.Milestones.Count + account.Coupons.Count + account.Purchases.Count + account.Transactions.Count > 0;

    /// <summary>Whether a guild goes by him. It may be one of players, who have chosen him.</summary>
    bool HasOffice(long userId) => Server.Storage.PeekGuildOf(userId) is { } guild && (guild.IsInCharge(userId) || guild.IsStoodInFor(userId));
}
