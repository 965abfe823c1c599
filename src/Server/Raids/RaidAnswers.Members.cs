/*
 * Counts the raid stones of a guild and keeps the decks that its members set for raids. A donation
 * is paid from the account, then told to the guild together with its total from StonesOf, which
 * also decides whether a raid can be opened. Decks are kept in Account.RaidDecks as serials of
 * knights while the client speaks of table rows, so requests are translated on the way in and
 * answers on the way out. These answers take MyGuild as it is and settle no raid.
 */
using Hourgate.Game;
using static Hourgate.Game.PACKET_RESULT;

namespace Hourgate.Server;

// What members bring: stones that open raids, and the knights whom they send.
sealed partial class RaidAnswers
{
    public void Answer(rq_donate_guild_raid_stone request)
    {
        var stone = CurrencyType.PT_RAID_STONE1 + request.type;
        // Only whole stones count: 2.7 gives 2, and 0.9 gives 0, which is refused below.
        var amount = Math.Floor(request.amount);
        // Pay comes last, so a donation refused for its guild, type or amount costs nothing.
        // Written as !(amount >= 1), the test refuses NaN too, which amount < 1 would let through.
        var result = MyGuild == null ? eNotInGuild
            : request.type is < 0 or >= Kinds || !(amount >= 1) ? eInvalidParam1
            : !Account.Pay(stone, amount) ? eNotEnough1
            : eSUCCESS;
        Visitor.Send(new rs_donate_guild_raid_stone { result = (sbyte)result, type = request.type, resultamount = Account.Has(stone) });
        if (result != eSUCCESS) return;
        Tell(MyGuild!, new rs_guild_raid_stone_donated { userid = Account.UserId, type = request.type, amount = amount });
        Tell(MyGuild!, Stones(MyGuild!));
    }

    public rs_guildraid_donation_list Answer(rq_guildraid_donation_list _)
    {
        var guild = MyGuild;
        // Members without a Person drop out before both lists are made from this one array, so
        // each id keeps the place of its stones.
        Person[] people = guild == null ? [] : [.. guild.Members.Select(member => Person.Find(Server, member.UserId)).OfType<Person>()];
        return new()
        {
            userids = [.. people.Select(one => one.UserId)],
            raidstones = guild?.GivenBy(people) ?? [[], [], []],
        };
    }

    public rs_guildraid_mydeckinfo Answer(rq_guildraid_mydeckinfo _)
    {
        // An empty deck is filled in the account itself, not just in the answer. The spread copies
        // the road party, so a later change of one leaves the other alone.
        var decks = Account.RaidDecks;
        // Whoever has never thought about a party sends those who fight anyway.
        foreach (var (slot, deck) in decks.Slots.Index())
            if (Account.Known(deck).Count == 0) decks.Slots[slot] = [.. Account.RoadParties.Slots[Account.RoadParties.Active]];
        return new() { knightslot = (sbyte)decks.Active, knights = [.. decks.Slots.Select(deck => Account.Known(deck).Select(knight => knight.Row).ToList())] };
    }

    public rs_guildraid_set_userdeckinfo Answer(rq_guildraid_set_userdeckinfo request)
    {
        // A row becomes null if he has no such knight, or one without promotion, or one who is no
        // UNIT. A single null refuses the whole deck.
        var deck = request.tableindices.Select(row => Account.Characters.Find(one => one.Row == row && one is { Promotion: > 0, Info.Type: CharacterType.UNIT })).ToArray();
        // ElementAtOrDefault gives null for a slot below zero or past the end, where an index
        // would throw.
        if (Account.RaidDecks.Slots.ElementAtOrDefault(request.slot) == null || deck.Length is 0 or > K75RaidModel.MAX_RAID_CHAR_COUNT) return new() { result = (sbyte)eInvalidParam1 };
        if (deck.Contains(null)) return new() { result = (sbyte)eNotFound1 };
        // Doubles count towards the limit above but are stored once: rows 5, 5 and 7 leave two
        // knights.
        Account.RaidDecks.Slots[request.slot] = [.. deck.Select(knight => knight!.Serial).Distinct()];
        return new();
    }

    public rs_guildraid_change_deckslot Answer(rq_guildraid_change_deckslot request)
    {
        // Active later serves as an index without another check, so only a slot that exists may be
        // stored.
        if (Account.RaidDecks.Slots.ElementAtOrDefault(request.slot) == null) return new() { result = (sbyte)eInvalidParam1 };
        Account.RaidDecks.Active = request.slot;
        return new();
    }

    /// <summary>The deck of another member.</summary>
    public rs_guildraid_userdeckinfo Answer(rq_guildraid_userdeckinfo request)
    {
        if (World.FindInvented(request.userid, Server.Now) is { } player)
        {
            // His party is worked out from the time. Its knights share one level, repeated for
            // each row so that the lists stay equally long.
            var rows = player.Party(Server.Now);
            return new()
            {
                userid = request.userid, decktype = request.decktype, warriorlevel = player.HeroLevel(Server.Now), tableids = [.. rows],
                dragonstonelevels = [.. rows.Select(_ => player.KnightLevel(Server.Now))], promolevels = player.PartyPromotions(Server.Now),
            };
        }
        if (Server.Storage.Peek(request.userid) is not { } account) return new() { userid = request.userid };
        var knights = account.Known(account.RaidDecks.Slots[account.RaidDecks.Active]);
        return new()
        {
            userid = request.userid, decktype = request.decktype, warriorlevel = account.HeroLevel, tableids = knights.ConvertAll(knight => knight.Row),
            dragonstonelevels = knights.ConvertAll(knight => knight.UpgradeLevel), promolevels = knights.ConvertAll(knight => (sbyte)knight.Promotion),
        };
    }

    public rs_raidstone_double_time Answer(rq_raidstone_double_time _) => Fever(new rs_raidstone_double_time());
    public rs_raidstone_double_changetime Answer(rq_raidstone_double_chagetime _) => Fever(new rs_raidstone_double_changetime());

    /// <summary>Whose stones count double, and for how long.</summary>
    T Fever<T>(T answer) where T : rs_raidstone_double_time
    {
        answer.guildSerial = MyGuild?.Serial ?? 0;
        // Without a guild only the player himself is looked at. Whoever has no account or no time
        // left is skipped.
        foreach (var user in MyGuild?.Members.Select(member => member.UserId) ?? [Account.UserId])
            if (Server.Storage.Peek(user)?.StoneFeverLeft(Server.Now) is > 0 and var left)
            {
                // The three lists grow together: the same position in each means the same member.
                answer.userSerials.Add(user);
                answer.stonedoubleRemainTimes.Add(left);
                answer.stonedoubleStartTimes.Add(1);
            }
        return answer;
    }

    /// <summary>
    /// The pattern matches whatever it gets and just names the array, so the stones are added up
    /// once and not three times.
    /// </summary>
    rs_guild_raidstone_info Stones(Guild guild) => StonesOf(guild) is var stones ? new() { raidstone1 = stones[0], raidstone2 = stones[1], raidstone3 = stones[2] } : new();

    /// <summary>The stones that a guild has left, by rarity.</summary>
    double[] StonesOf(Guild guild)
    {
        // Settling a raid can lead here through OpenByItself, so this must not call Look, or the
        // two would go round in circles.
        var given = guild.Members.Select(member => Person.Find(Server, member.UserId)).OfType<Person>().Select(guild.GivenBy).Append(guild.StonesOfThoseGone).ToArray();
        // If members gave 40 and 25, those gone gave 10 and 60 are spent, 15 are left. Should more
        // be spent than is found, it stays at zero.
        return [.. Enumerable.Range(0, Kinds).Select(kind => Math.Max(0, given.Sum(one => one[kind]) - guild.SpentStones[kind]))];
    }
}
