using Hourgate.Game;
using static Hourgate.Game.PACKET_RESULT;

namespace Hourgate.Server;

/// <summary>Chests, which keys of time and of the road open.</summary>
sealed class ChestAnswers : Answers
{
    public void Answer(rq_chest_open request)
    {
        var chest = CChest_Manager.Instance.GetInfo(request.tableindex);
        if (chest == null || CSummonData_Manager.Instance.GetInfo(chest.SummonIndex) is not { } content) Visitor.Send(Refusal.Of(request, eNotFound1));
        else if (!Account.Pay(chest.CoinType, chest.CoinValue)) Visitor.Send(Refusal.Of(request, eNotEnough1));
        else
        {
            var treasury = Visitor.Subject<Treasury>();
            var drawn = treasury.Draw(content).ConvertAll(gift => gift.Kind == GachaRewardType.MAX ? Weigh(gift) : gift);
            treasury.Give(new rs_chest_open { tableindex = request.tableindex }, AddUp(drawn), chest.CoinType);
        }
    }

    /// <summary>Makes one heap of what is of the same currency. Things stay apart, each with its picture.</summary>
    static List<Gift> AddUp(List<Gift> gifts)
    {
        var money = gifts.ToLookup(gift => gift.Kind == GachaRewardType.CURRENCY);
        return [.. money[true].GroupBy(gift => gift.Index).Select(heap => heap.First() with { Amount = heap.Sum(gift => gift.Amount) }), .. money[false]];
    }

    /// <summary>Turns a part of what the player could win now, in hundredths of a percent, into an amount.</summary>
    Gift Weigh(Gift part)
    {
        var bonuses = Visitor.Subject<Bonuses>();
        var win = (CurrencyType)part.Index switch
        {
            CurrencyType.PT_STONE_CORE => K75Formula.BeforeBonusRebirthEarnCoreAmount(Account.BestStage) * bonuses.Cores,
            CurrencyType.PT_STONE_MEDAL => K75Formula.BeforeBonusRebirthEarnMedalAmount(Account.BestStage) * bonuses.Medals,
            CurrencyType.PT_ARTIFACT_DOJAGI => CDestroyFloorData_Manager.Instance.GetInfo(Math.Max(1, Account.TowerFloor - 1))!.ArtifactPieceAmount,
            var material => Account.BestFloorPays(material),
        };
        var amount = Math.Ceiling(win * part.Amount / 10_000);
        return new(GachaRewardType.CURRENCY, part.Index, part.Limit > 0 ? Math.Min(amount, part.Limit) : amount);
    }
}
