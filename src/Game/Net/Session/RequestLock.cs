namespace Hourgate.Game;

/// <summary>Keeps a second request back until the first is answered. Whoever has one unlocks it, also when the line is lost.</summary>
public sealed class RequestLock
{
    public bool IsLocked { get; private set; }

    /// <summary>Whether the request may go out. Without a line it may not, and the player is told.</summary>
    public bool Lock() => !IsLocked && NetworkSession.Instant.MayPay() && (IsLocked = true);

    /// <summary>For what needs no line yet.</summary>
    public void Lock(bool isSent) => IsLocked = isSent;

    public void Unlock() => IsLocked = false;
}
