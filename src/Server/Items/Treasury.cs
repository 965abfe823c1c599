using Hourgate.Game;
using static Hourgate.Game.GachaRewardType;

namespace Hourgate.Server;

/// <summary>Something that a player is given: an amount of a currency, or things of one kind. MAX is a part of a rebirth's pay.</summary>
readonly record struct Gift(GachaRewardType Kind, int Index, double Amount, double Limit = 0)
{
    /// <summary>How answers call the kind.</summary>
    public MailType Mail => Kind == RUNE ? MailType.MSGTYPE_RUNE : (MailType)Kind;
}

/// <summary>Draws from the boxes of the tables, and gives players what came out.</summary>
sealed class Treasury : Answers
{
    /// <summary>What a summon brings this time. Nobody has it yet.</summary>
    internal List<Gift> Draw(SummonData_Info summon)
    {
        var gifts = Enumerable.Range(0, summon.GachaCount).Select(_ => DrawOne(summon)).ToList();
        if (CSummonData_Manager.Instance.GetInfo(summon.BonusSummonIndex) is { } bonus)
            for (var i = 0; i < summon.BonusSummonCount; i++) gifts.Add(DrawOne(bonus));
        return gifts;
    }

    /// <summary>What a box holds this time.</summary>
    internal Gift Open(int box)
    {
        var rows = CGacha_Manager.Instance.GetInfoList().Where(row => row.GachaIndex == box).ToList();
        var row = rows[Choose(rows.ConvertAll(row => row.Rate * Festivities.Favour(row, Server.Now)))];
        return new(row.RewardType, row.RewardTypeParam, Server.Host.Random.Next(row.RewardValueMin, row.RewardValueMax + 1), row.RewardValueMaxLimit);
    }

    /// <summary>Gives what was drawn, and sends the answer, which names it and what the player has now, also of the currencies that he has paid with.</summary>
    internal void Give(rs_drawn answer, List<Gift> gifts, params IEnumerable<CurrencyType> paid)
    {
        List<CurrencyType> changed = [.. GiveMoney(gifts).Union(paid)];
        changed.Remove(CurrencyType.NONE);
        answer.rewardType = gifts.ConvertAll(gift => (short)gift.Mail);
        answer.rewardTypeParam = gifts.ConvertAll(gift => gift.Index);
        answer.rewardValue = gifts.ConvertAll(gift => gift.Amount);
        answer.propertyTypes = changed.ConvertAll(type => (short)type);
        answer.propertyAmounts = changed.ConvertAll(Account.Has);
        Visitor.Send(answer);
        GiveThings(gifts);
    }

    /// <summary>Gives the money among the gifts, and says which currencies it was.</summary>
    internal List<CurrencyType> GiveMoney(List<Gift> gifts)
    {
        var money = gifts.FindAll(gift => gift.Kind == CURRENCY);
        foreach (var gift in money) Account.Gain((CurrencyType)gift.Index, gift.Amount);
        return [.. money.Select(gift => (CurrencyType)gift.Index).Distinct()];
    }

    /// <summary>Gives the things among the gifts, and tells the client of each. It compares them with what it knew, so the answer has to be sent first.</summary>
    internal void GiveThings(List<Gift> gifts)
    {
        foreach (var gift in gifts.Where(gift => gift.Kind != CURRENCY))
            for (var i = 0; i < gift.Amount; i++) GiveThing(gift);
    }

    void GiveThing(Gift gift)
    {
        switch (gift.Kind)
        {
            case EQUIPMENT:
                Visitor.Subject<EquipmentAnswers>().Give(gift.Index);
                break;
            case ARTIFACT:
                Visitor.Subject<ArtifactAnswers>().Give(gift.Index);
                break;
            case CHARACTER:
                Visitor.Subject<KnightAnswers>().Give(gift.Index);
                break;
            case RUNE:
                Visitor.Subject<RuneAnswers>().Give(gift.Index);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(gift), gift.Kind, "nobody can be given this");
        }
    }

    Gift DrawOne(SummonData_Info summon) => Open(summon.GachaIndex[Choose(summon.AppearPercentage)]);

    /// <summary>A place in a list, by its share of the sum.</summary>
    internal int Choose(IReadOnlyList<int> shares)
    {
        var left = Server.Host.Random.Next(shares.Sum());
        var place = 0;
        while (left >= shares[place]) left -= shares[place++];
        return place;
    }
}
