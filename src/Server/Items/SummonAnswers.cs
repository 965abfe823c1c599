using Hourgate.Game;
using static Hourgate.Game.PACKET_RESULT;

namespace Hourgate.Server;

/// <summary>The altars, where things are drawn by chance.</summary>
sealed class SummonAnswers : Answers
{
    public rs_summon_list Answer(rq_summon_list _)
    {
        var free = CSummonData_Manager.Instance.GetInfoList().Where(row => row.IsFreeAtTimes).ToList();
        return new() { tableIndices = [.. free.Select(row => row.Index)], remainTimes = [.. free.Select(Wait)] };
    }

    public void Answer(rq_summon_buy request)
    {
        var row = CSummonData_Manager.Instance.GetInfo(request.tableindex);
        var result = PayFor(row);
        if (row == null || result != eSUCCESS)
        {
            Visitor.Send(Refusal.Of(request, result));
            return;
        }
        if (row.IsFreeAtTimes) Account.SummonWaits[row.Index] = new(Server.Now, LengthOf(row));
        Count(row);
        var treasury = Visitor.Subject<Treasury>();
        treasury.Give(new rs_summon_buy { tableindex = row.Index }, treasury.Draw(row), row.PropertyType, (CurrencyType)row.DefiniteGachaPointType);
    }

    /// <summary>A lesson has shown a normal summon, and given what came. It counts like those that are paid for.</summary>
    internal void CountShown(SummonType altar)
    {
        if (CSummonData_Manager.Instance.GetInfoList().FirstOrDefault(row => row.SummonType == altar && row.GachaCount == 1) is not { } row) return;
        Count(row);
        Visitor.Subject<MoneyAnswers>().Tell((CurrencyType)row.DefiniteGachaPointType);
    }

    void Count(SummonData_Info row)
    {
        if (row.DefiniteGachaPointType != 0) Account.Gain((CurrencyType)row.DefiniteGachaPointType, row.DefiniteGachaPoint);
        Visitor.Subject<Deeds>().Count(QuestContentsType.SUMMON, row.GachaCount);
    }

    PACKET_RESULT PayFor(SummonData_Info? row)
    {
        if (row is { IsFreeAtTimes: true }) return Wait(row) > 0 ? eCoolTimeRemained : eSUCCESS;
        // Those without a price are for rewards and markets to give.
        if (row == null || row.PropertyType == CurrencyType.NONE) return eNotFound1;
        return Account.Pay(row.PropertyType, K75MoneyModel.Stored(row.PropertyType, row.Price)) ? eSUCCESS : eNotEnough1;
    }

    /// <summary>Seconds until a summon is free. Who began to wait when it took longer waits no longer than others.</summary>
    long Wait(SummonData_Info row)
    {
        var wait = Account.SummonWaits.GetValueOrDefault(row.Index);
        return (wait with { Seconds = Math.Min(wait.Seconds, LengthOf(row)) }).Left(Server.Now);
    }

    /// <summary>The price is in hours.</summary>
    static long LengthOf(SummonData_Info row) => (long)(row.Price * 3600);
}
