using Hourgate.Game;
using static Hourgate.Game.PACKET_RESULT;

namespace Hourgate.Server;

/// <summary>Runes, which knights wear and of which several alike make a better one.</summary>
sealed class RuneAnswers : Answers
{
    public rs_rune_list Answer(rq_rune_list _) => new()
    {
        serialnos = [.. Account.Runes.Select(rune => rune.Serial)],
        tableindexs = [.. Account.Runes.Select(rune => rune.Row)],
        counts = [.. Account.Runes.Select(rune => rune.Count)],
        combinesteps = [.. Account.Runes.Select(rune => (sbyte)rune.Info.Rank)],
    };

    public rs_rune_combine Answer(rq_rune_combine request)
    {
        if (Find(request.serialno) is not { } rune) return new() { result = (sbyte)eNotFound1 };
        var row = rune.Info;
        if (row.RequireRuneIndextype == 0) return new() { result = (sbyte)eCountExceeded1 };
        if (rune.Count < row.RequireRuneAmount || !Account.Pay(CurrencyType.PT_RUNE_PIECE, row.RequireFragAmount)) return new() { result = (sbyte)eNotEnough1 };
        rune.Count -= row.RequireRuneAmount;
        // The answer has no place for shards, nor for a rune that the client doesn't know yet.
        Visitor.Send(Visitor.Subject<MoneyAnswers>().Purse(CurrencyType.PT_RUNE_PIECE));
        var better = Give(row.RequireRuneIndextype);
        return new()
        {
            serialno = [rune.Serial, better.Serial],
            count = [rune.Count, better.Count],
            step = [(sbyte)row.Rank, (sbyte)better.Info.Rank],
        };
    }

    /// <summary>Gives the player a rune.</summary>
    internal HeldRune Give(int row)
    {
        var rune = Add(row);
        Visitor.Send(new rs_rune_add { serialno = rune.Serial, tableindex = rune.Row, count = rune.Count, combinestep = (sbyte)rune.Info.Rank });
        return rune;
    }

    HeldRune? Find(long serial) => Account.Runes.Find(rune => rune.Serial == serial);

    HeldRune Add(int row)
    {
        var rune = Account.Runes.Find(rune => rune.Row == row);
        if (rune == null) Account.Runes.Add(rune = new() { Serial = Account.Runes.Count + 1, Row = row });
        rune.Count++;
        return rune;
    }
}
