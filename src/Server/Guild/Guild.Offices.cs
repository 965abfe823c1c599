namespace Hourgate.Server;

// Who is in charge, and who stands in while nobody of them plays.
public sealed partial class Guild
{
    public long Master { get; set; }
    public List<long> Deputies { get; set; } = [];

    /// <summary>Those for whom the present master stands in, with the offices that they find again; none while a guild is led by its own.</summary>
    public Offices? Away { get; set; }

    /// <summary>Whether somebody may let people in, write notices and remove plain members.</summary>
    public bool IsInCharge(long userId) => userId == Master || Deputies.Contains(userId);

    /// <summary>Whether somebody has only left his chair to whoever stands in for him.</summary>
    internal bool IsStoodInFor(long userId) => Away is { } away && (userId == away.Master || away.Deputies.Contains(userId));

    /// <summary>
    /// Whether somebody stays whatever another member in charge says: while the guild's own are away, strangers could remove the
    /// friends who have made it.
    /// </summary>
    internal bool Protects(long userId, long from) => Away != null && (IsStoodInFor(userId) || PlaceOf(userId) < PlaceOf(from));

    int PlaceOf(long userId) => Members.FindIndex(member => member.UserId == userId);

    /// <summary>Hands the chair over. From whoever only stands in, nobody gets more than that.</summary>
    internal void Appoint(long userId)
    {
        if (userId == Away?.Master) GiveBack();
        Master = userId;
        Deputies.Remove(userId);
    }

    internal void StandIn(long userId)
    {
        Away ??= new(Master, [.. Deputies]);
        Appoint(userId);
    }

    /// <summary>Everybody has the office again that he had before somebody stood in.</summary>
    internal void GiveBack()
    {
        if (Away is not { } away) return;
        (Master, Deputies, Away) = (away.Master, away.Deputies, null);
    }
}

public sealed record Offices(long Master, List<long> Deputies);
