using Hourgate.Game;
using static Hourgate.Game.PACKET_RESULT;

namespace Hourgate.Server;

/// <summary>Chests, which keys of time and of the road open.</summary>
sealed class ChestAnswers : Answers
{
    public void Answer(rq_chest_open request)
    {
        var answer = new rs_chest_open { tableindex = request.tableindex };
        var chest = CChest_Manager.Instance.GetInfo(request.tableindex);
        if (chest == null || CSummonData_Manager.Instance.GetInfo(chest.SummonIndex) is not { } content)
        {
            Refuse(eNotFound1);
            return;
        }
        if (!Account.Pay(chest.CoinType, chest.CoinValue))
        {
            Refuse(eNotEnough1);
            return;
        }
        var treasury = Visitor.Subject<Treasury>();
        var gifts = treasury.Draw(content).ConvertAll(gift => gift.Kind == GachaRewardType.MAX ? Weigh(gift, request) : gift);
        List<CurrencyType> changed = [.. treasury.GiveMoney(gifts).Append(chest.CoinType).Distinct()];
        answer.rewardType = [.. gifts.Select(gift => (short)gift.Mail)];
        answer.rewardTypeParam = [.. gifts.Select(gift => gift.Index)];
        answer.rewardValue = [.. gifts.Select(gift => gift.Amount)];
        answer.propertyTypes = [.. changed.Select(type => (short)type)];
        answer.propertyAmounts = [.. changed.Select(Account.Has)];
        Visitor.Send(answer);
        treasury.GiveThings(gifts);

        void Refuse(PACKET_RESULT reason)
        {
            answer.result = (sbyte)reason;
            Visitor.Send(answer);
        }
    }

    /// <summary>Turns a part of a rebirth, in hundredths of a percent, into what that is for this player now.</summary>
    Gift Weigh(Gift part, rq_chest_open request)
    {
        var type = (CurrencyType)part.Index;
        var rebirth = type == CurrencyType.PT_STONE_CORE
            ? K75Formula.BeforeBonusRebirthEarnCoreAmount(Account.BestStage) * RebirthAnswers.Bonus(request.corebuffpercent, GeneralUtils.BonusCoreAmountByHeroLevel(Account.HeroLevel))
            : K75Formula.BeforeBonusRebirthEarnMedalAmount(Account.BestStage) * RebirthAnswers.Bonus(request.medalbuffpercent, GeneralUtils.BonusMedalAmountByHeroLevel(Account.HeroLevel));
        var amount = Math.Ceiling(rebirth * part.Amount / 10_000);
        return new(GachaRewardType.CURRENCY, part.Index, part.Limit > 0 ? Math.Min(amount, part.Limit) : amount);
    }
}
