namespace Hourgate.Game;

/// <summary>
/// A battle into which the server has let the player: it ends once, and the first word of its end counts. Who leaves it by a
/// lost line has lost it, unless its end was known by then.
/// </summary>
/// <param name="report">Tells the server whether it is won.</param>
/// <param name="outlivesLine">The battle goes on when the line comes back.</param>
sealed class BattleVisit(Action<bool> report, bool outlivesLine = false)
{
    bool? isWon; // once that is reported
    bool isReportLost;

    /// <summary>Until the server has answered to its end.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Whether it is still fought: whoever has won but is on his way out isn't late.</summary>
    public bool IsUndecided => IsPlaying && isWon == null;

    /// <summary>Whether it has been won, or the last one was, whatever the server says to it.</summary>
    public bool IsWon => isWon == true;

    /// <summary>From now on the line may break.</summary>
    public void Listen(NetworkSession session)
    {
        // A report without a line waits for the next; one underway may be lost.
        session.EventDisconnected.Add(() => isReportLost = isWon != null);
        session.ReConnectDel.Add(() =>
        {
            if (IsPlaying && isWon is { } known && isReportLost) report(known);
            isReportLost = false;
            if (!outlivesLine) End(isWon: false);
        });
    }

    public void Start() => (IsPlaying, isWon, isReportLost) = (true, null, false);

    public void End(bool isWon)
    {
        if (!IsUndecided) return;
        this.isWon = isWon;
        report(isWon);
    }

    public void Close() => IsPlaying = false;
}
