using Hourgate.Game;
using static Hourgate.Game.PACKET_RESULT;

namespace Hourgate.Server;

// The battles of one player: tickets, damage, upgrades.
sealed partial class RaidAnswers
{
    RaidBattle Battle => Account.RaidBattle;
    int TicketsBought => Account.DaysPlayed.Peek(Server.Today).RaidTicketsBought;

    public rs_guildraid_tickettimer Answer(rq_guildraid_tickettimer _)
    {
        var tickets = Account.RaidTickets;
        var raid = Look()?.OpenRaid;
        if (raid != null) GrowTickets(raid);
        return new() { ticketcount = TicketsFor(raid), remaintime = tickets.SecondsToNext(Server.Now) };
    }

    public rs_guildraid_buyticket Answer(rq_guildraid_buyticket _)
    {
        var (tickets, bought) = (Account.RaidTickets, TicketsBought);
        var price = K75PAM.Instant.RaidTicketDailyPurchasePrice(bought);
        var guild = Look();
        var raid = guild?.OpenRaid;
        var result = raid == null ? eNotOpen
            : CameTooLate(guild!, raid) ? eCoolTimeRemained
            : bought >= K75PAM.Instant.RaidTicketDailyPurchaseCount || price < 0 ? eCountExceeded1
            : !Spend(CurrencyType.PT_DIAMOND, price) ? eNotEnough1
            : eSUCCESS;
        if (result == eSUCCESS)
        {
            GrowTickets(raid!);
            tickets.Count++;
            Account.DaysPlayed.Open(Server.Today).RaidTicketsBought = ++bought;
        }
        return new() { result = (sbyte)result, reqamount = price, remaintickets = TicketsFor(raid), myticketbuycount = (sbyte)bought };
    }

    public rs_guildraid_startbattle Answer(rq_guildraid_startbattle request)
    {
        var guild = Look();
        if (guild?.OpenRaid is not { } raid) return new() { result = (sbyte)eNotOpen };
        if (request.raidindex != raid.LevelIndex) return new() { result = (sbyte)eInvalidParam1 };
        if (CRaidInfo_Manager.Instance.GetInfo((int)raid.Level.RaidType + 1)!.HeroLevelLimit > Account.HeroLevel) return new() { result = (sbyte)eNotEnoughAuthority };
        if (CameTooLate(guild, raid)) return new() { result = (sbyte)eCoolTimeRemained };
        var tickets = Account.RaidTickets;
        GrowTickets(raid);
        if (TicketsFor(raid) < 1) return new() { result = (sbyte)eNotEnough1 };
        if (!HasPaidFor(raid)) tickets.Count--;
        // The game may have ended in the middle of the last one, which may have been for another guild.
        if (Server.Storage.Raiding.Select(guild => guild.OpenRaid).FirstOrDefault(open => open!.Serial == Battle.Raid) is { } last) PayVisit(Account, last);
        Account.RaidBattle = new() { Raid = raid.Serial };
        tickets.Fights++;
        return new() { curbosshp = Stored(HealthLeft(guild, raid)), maxbosshp = Stored(raid.Health) };
    }

    public rs_guildraid_damage Answer(rq_guildraid_damage request)
    {
        Battle.HasBegun = true; // before the look, which pays visits if the raid is over
        if (Look() is not { } guild || Fought(guild) is not { } raid) return new() { result = (sbyte)eNotOpen };
        var damage = BigDecimal.FromDoubleNoScale(request.damage).ToDouble();
        if (damage > 0) raid.Damages[Account.UserId] = raid.Damages.GetValueOrDefault(Account.UserId) + Math.Min(damage, HealthLeft(guild, raid));
        var answer = new rs_guildraid_damage
        {
            mytotaldamage = Stored(raid.Damages.GetValueOrDefault(Account.UserId)), curbosshp = Stored(HealthLeft(guild, raid)), maxbosshp = Stored(raid.Health),
        };
        Settle(guild); // perhaps that was the last blow
        return answer;
    }

    /// <summary>Who asks again, since the line broke, hears the same again.</summary>
    public rs_guildraid_endbattle Answer(rq_guildraid_endbattle _)
    {
        var raid = Look()?.Raids.Find(raid => raid.Serial == Battle.Raid);
        if (raid != null && !Battle.IsWon) PayVisit(Account, raid);
        return new() { iswin = Battle.IsWon ? (sbyte)1 : (sbyte)0, rewardguildcoin = Battle.Coins };
    }

    /// <summary>A consolation for a battle in a raid that isn't won, once, also if it never came to its end.</summary>
    void PayVisit(Account account, Raid raid)
    {
        if (account.RaidBattle is not { HasBegun: true, HasEnded: false } battle) return;
        Server.Storage.Use(account); // he needn't be the one who asks
        battle.HasEnded = true;
        battle.Coins = CRaidInfo_Manager.Instance.GetInfo((int)raid.Level.RaidType + 1)!.RewardGuildCoin / 20;
        account.Gain(CurrencyType.PT_GUILD_COIN, battle.Coins);
        VisitorOf(account.UserId)?.Subject<MoneyAnswers>().Tell(CurrencyType.PT_GUILD_COIN);
    }

    public rs_guildraid_addenchantgauge Answer(rq_guildraid_addenchantgauge request)
    {
        if (Look() is not { } guild || Fought(guild) == null) return new() { result = (sbyte)eNotOpen };
        // A party strikes ten times a second at most, and reports every few seconds.
        if (request.incenchantgauge > 0) Battle.Points += Math.Min(request.incenchantgauge, 2);
        return new() { enchantpoint = WholePoints, enchantgauge = (float)(Battle.Points - WholePoints) };
    }

    public rs_guildraid_enchant Answer(rq_guildraid_enchant request)
    {
        if (Look() is not { } guild || Fought(guild) is not { } raid) return new() { result = (sbyte)eNotOpen, type = request.type };
        if (request.type is < 0 or >= K75RaidModel.UpgradeCount) return new() { result = (sbyte)eInvalidParam1, type = request.type };
        var step = K75TableUtil.Instant.dicRaidUpgradePointLevelData[raid.Level.RaidType][Battle.Upgrades[request.type]];
        if (step.SuccessPercent <= 0) return new() { result = (sbyte)eCountExceeded1, type = request.type };
        if (WholePoints < step.RequiredPoint) return new() { result = (sbyte)eNotEnough1, type = request.type };
        Battle.Points = Math.Max(0, Battle.Points - step.RequiredPoint);
        var isLucky = Server.Host.Random.NextDouble() * 100 < step.SuccessPercent;
        if (isLucky) Battle.Upgrades[request.type]++;
        return new() { type = request.type, success = isLucky ? (sbyte)1 : (sbyte)0, newlevel = Battle.Upgrades[request.type], enchantpoint = WholePoints };
    }

    /// <summary>Members got their first as it opened. Here only newcomers do, and those whose accounts couldn't be read then.</summary>
    void GrowTickets(Raid raid) => Account.RaidTickets.Grow(raid, raid.OpenedAt, MyGuild!.Find(Account.UserId)!.JoinedAt, Server.Now);

    /// <summary>
    /// Whether the raid was on when the player joined. Else a stranger could end it with one blow, before its guild has had any of it.
    /// Invented masters open theirs as a player looks, dated back: those are for him.
    /// </summary>
    bool CameTooLate(Guild guild, Raid raid) => guild.Find(Account.UserId)!.JoinedAt > raid.OpenedAt && IsLedByPlayer(guild);

    /// <summary>Whether the player has paid for a battle of which he may not have heard. He is let in for that, so it counts as a ticket.</summary>
    bool HasPaidFor(Raid? raid) => Battle is { HasBegun: false, HasEnded: false } && Battle.Raid == raid?.Serial;

    sbyte TicketsFor(Raid? raid) => (sbyte)(Account.RaidTickets.Count + (HasPaidFor(raid) ? 1 : 0));

    /// <summary>The raid of the player's battle, as long as both go on.</summary>
    Raid? Fought(Guild guild) => guild.OpenRaid is { } raid && raid.Serial == Battle.Raid && !Battle.HasEnded ? raid : null;

    // Points come in parts, and a sum of a hundred hundredths may be a little less than one.
    int WholePoints => (int)(Battle.Points + 1e-4);
}
