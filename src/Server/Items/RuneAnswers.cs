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
        // The answer has no place for shards, nor for a rune that the client doesn't know yet.
        if (rune.Count < row.RequireRuneAmount || !Spend(CurrencyType.PT_RUNE_PIECE, row.RequireFragAmount)) return new() { result = (sbyte)eNotEnough1 };
        rune.Count -= row.RequireRuneAmount;
        var better = Give(row.RequireRuneIndextype);
        return new()
        {
            serialno = [rune.Serial, better.Serial],
            count = [rune.Count, better.Count],
            step = [(sbyte)row.Rank, (sbyte)better.Info.Rank],
        };
    }

    public rs_rune_mount Answer(rq_rune_mount request)
    {
        var answer = new rs_rune_mount { char_serialno = request.char_serialno };
        answer.result = (sbyte)PutOn(request, answer);
        return answer;
    }

    /// <summary>Gives the player a rune.</summary>
    internal HeldRune Give(int row)
    {
        var rune = Add(row);
        Visitor.Send(new rs_rune_add { serialno = rune.Serial, tableindex = rune.Row, count = rune.Count, combinestep = (sbyte)rune.Info.Rank });
        return rune;
    }

    PACKET_RESULT PutOn(rq_rune_mount request, rs_rune_mount answer)
    {
        if (Find(request.rune_serialno) is not { Count: > 0 } rune) return eNotFound1;
        if (Visitor.Subject<KnightAnswers>().Find(request.char_serialno) is not { } knight) return eNotFound2;
        var row = rune.Info;
        if (row.Rank > K75CharacterUtil.GetCurrentRuneMax(knight.Data, knight.Awakening)) return eNotOpen;

        var place = knight.Runes.FindIndex(worn => CRuneInfo_Manager.Instance.GetInfo(worn)?.RuneType == row.RuneType);
        HeldRune? last = null;
        if (place < 0) knight.Runes.Add(row.Index);
        else
        {
            var worn = CRuneInfo_Manager.Instance.GetInfo(knight.Runes[place])!;
            if (worn.Rank == row.Rank) return eAlreadyExists;
            // A better one takes the place for free.
            answer.mountcost = worn.Rank < row.Rank ? 0 : worn.PaymentCost;
            if (answer.mountcost > 0 && !Spend(CurrencyType.PT_DIAMOND, answer.mountcost)) return eNotEnough1;
            last = Add(worn.Index);
            knight.Runes[place] = row.Index;
        }
        rune.Count--;
        answer.rune_serialno = [rune.Serial, last?.Serial ?? 0];
        answer.rune_count = [rune.Count, last?.Count ?? 0];
        answer.rune_mountedtables = knight.Runes;
        return eSUCCESS;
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
