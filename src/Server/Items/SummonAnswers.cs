using Hourgate.Game;
using static Hourgate.Game.PACKET_RESULT;

namespace Hourgate.Server;

/// <summary>The altars, where things are drawn by chance.</summary>
sealed class SummonAnswers : Answers
{
    public rs_summon_list Answer(rq_summon_list _)
    {
        var free = CSummonData_Manager.Instance.GetInfoList().Where(row => row.IsFreeAtTimes).ToList();
        return new() { tableIndices = [.. free.Select(row => row.Index)], remainTimes = [.. free.Select(row => Math.Max(0, Wait(row)))] };
    }

    public void Answer(rq_summon_buy request)
    {
        var row = CSummonData_Manager.Instance.GetInfo(request.tableindex);
        var result = PayFor(row);
        if (row == null || result != eSUCCESS)
        {
            Visitor.Send(new rs_summon_buy { result = (sbyte)result, tableindex = request.tableindex });
            return;
        }
        if (row.IsFreeAtTimes) Account.FreeSummons[row.Index] = Server.Now + (long)(row.Price * 3600);
        if (row.DefiniteGachaPointType != 0) Account.Gain((CurrencyType)row.DefiniteGachaPointType, row.DefiniteGachaPoint);

        var treasury = Visitor.Subject<Treasury>();
        var gifts = treasury.Draw(row);
        List<CurrencyType> changed = [.. treasury.GiveMoney(gifts).Append(row.PropertyType).Append((CurrencyType)row.DefiniteGachaPointType).Distinct()];
        changed.Remove(CurrencyType.NONE);
        Visitor.Send(new rs_summon_buy
        {
            tableindex = row.Index,
            rewardType = [.. gifts.Select(gift => (short)gift.Mail)],
            rewardTypeParam = [.. gifts.Select(gift => gift.Index)],
            rewardValue = [.. gifts.Select(gift => gift.Amount)],
            propertyTypes = [.. changed.Select(type => (short)type)],
            propertyAmounts = [.. changed.Select(Account.Has)],
        });
        treasury.GiveThings(gifts);
    }

    PACKET_RESULT PayFor(SummonData_Info? row)
    {
        if (row is { IsFreeAtTimes: true }) return Wait(row) > 0 ? eCoolTimeRemained : eSUCCESS;
        // Those without a price are for rewards and markets to give.
        if (row == null || row.PropertyType == CurrencyType.NONE) return eNotFound1;
        return Account.Pay(row.PropertyType, row.Price) ? eSUCCESS : eNotEnough1;
    }

    /// <summary>Seconds until a summon is free.</summary>
    long Wait(SummonData_Info row) => Account.FreeSummons.GetValueOrDefault(row.Index) - Server.Now;
}
