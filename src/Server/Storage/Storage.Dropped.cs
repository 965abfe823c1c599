using Hourgate.Engine;

namespace Hourgate.Server;

// Accounts that were deleted, since nobody had ever played them.
public sealed partial class Storage
{
    /// <summary>Whether it opened one of them. Whoever names it is no stranger.</summary>
    internal bool WasDropped(string session) => devices.Dropped.Contains(session);

    /// <summary>It opens an account again.</summary>
    internal void Reopen(string session)
    {
        if (WasDropped(session)) Use(devices).Dropped.Remove(session);
    }

    internal void Drop(Account[] unplayed)
    {
        if (unplayed.Length == 0) return;
        var (users, book) = (unplayed.Select(account => account.UserId).ToHashSet(), Use(devices));
        book.LastUser = lastUser;
        book.Devices.RemoveAll(device => users.Contains(device.UserId));
        foreach (var account in unplayed) book.Dropped.UnionWith(new[] { account.SessionId, account.FormerSessionId }.Where(session => session != ""));
        Save(); // before they go, or a kill would leave players whom nobody knows
        foreach (var account in unplayed)
        {
            accounts.Remove(account.UserId);
            saved.Remove(NameOf(account));
            SafeFile.Delete(PathOf(NameOf(account)));
        }
    }
}
