using System.Globalization;

namespace Hourgate.Server;

/// <summary>All that the server knows of one player. Each subject adds its part beside its answers.</summary>
public sealed partial class Account
{
    public long UserId { get; set; }
    public string Nickname { get; set; } = "";

    /// <summary>What others call him.</summary>
    internal string ShownName => Nickname != "" ? Nickname : "Guest " + UserId.ToString(CultureInfo.InvariantCulture);

    /// <summary>Opens the account. Whoever knows it is the player.</summary>
    public string SessionId { get; set; } = "";

    /// <summary>Opens it too, until the client has shown that it knows the new one: the word of it may have been lost.</summary>
    public string FormerSessionId { get; set; } = "";

    /// <summary>The device on which it was last played.</summary>
    public long DeviceId { get; set; }

    /// <summary>When the player gave the account up; 0 if he hasn't.</summary>
    public Moment UnregisteredAt { get; set; }

    /// <summary>Seconds for which he can still have it back.</summary>
    internal int GraceLeft(long now) => UnregisteredAt > 0 ? (int)(UnregisteredAt + 7 * 24 * 3600 - now) : 0;

    /// <summary>Whether it was given up too long ago. Its number stays taken.</summary>
    internal bool IsGone(long now) => UnregisteredAt > 0 && GraceLeft(now) <= 0;
}
