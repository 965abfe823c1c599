/*
 * Lets players into dungeons, pays for the floors they win, and sells further tries. Enter checks
 * floor, level and ticket, then writes dungeon, floor and echo into the account; the end must name
 * the same dungeon and floor and clears the entry, so that it pays once. Pay gains currencies
 * itself but only writes soul stones into the answer, and they are handed over after Conclude has
 * stored and sent it. Missions are the dungeons of type SPECIAL: each has a knight in
 * Account.Echoes, whom Draw picks and a refresh ticket replaces.
 */
using Hourgate.Game;
using static Hourgate.Game.PACKET_RESULT;

namespace Hourgate.Server;

/// <summary>Dungeons and missions: who may enter, and what a floor pays.</summary>
sealed class DungeonAnswers : BattleAnswers
{
    /// <summary>By grade of the knight, in percent.</summary>
    static readonly int[] echoChances = [25, 35, 25, 13, 2];

    /// <summary>So many floors of a mission keep the lowest grade away that still comes.</summary>
    const int FloorsAGrade = 15;

    /// <summary>
    /// The account holds all experience ever gained, and the answer only what exceeds the TotalExp
    /// of the level's row: 1,250 with a row of 1,000 is told as 250.
    /// </summary>
    public rs_dungeon_status Answer(rq_dungeon_status _) => new()
    {
        dungeonLv = Account.DungeonLevel,
        dungeonExp = Account.DungeonExp - (CDungeonLvExpData_Manager.Instance.GetInfo(Account.DungeonLevel)?.TotalExp ?? 0),
        remainPurchaseCount = Account.LeftToBuy(CurrencyType.PT_DUNGEON_TICKET, Server.Today),
        remainEntryCount = (int)Account.CanUse(CurrencyType.PT_DUNGEON_TICKET),
        remainEntryRefreshTime = Account.SecondsToNext(CurrencyType.PT_DUNGEON_TICKET),
        remainPurchaseCountAw = Account.LeftToBuy(CurrencyType.PT_DUNGEON_TICKET_AWAKENING, Server.Today),
        remainEntryCountAw = (int)Account.CanUse(CurrencyType.PT_DUNGEON_TICKET_AWAKENING),
        remainEntryRefreshTimeAw = Account.SecondsToNext(CurrencyType.PT_DUNGEON_TICKET_AWAKENING),
        challengebuycost = Growth.Find(CurrencyType.PT_DUNGEON_TICKET)!.Price,
        challengebuycostAw = Growth.Find(CurrencyType.PT_DUNGEON_TICKET_AWAKENING)!.Price,
    };

    public rs_dungeon_data Answer(rq_dungeon_data _)
    {
        // Not before the client hears of it: players fight for the soul stones of those whom they see.
        Account.EchoesOf = Server.Today;
        // The three lists below go through the same rows in the same order, so one position means
        // one dungeon in all of them.
        var dungeons = CDungeonInfo_Manager.Instance.GetInfoList();
        return new()
        {
            dungeonIndex = [.. dungeons.Select(row => row.Index)],
            topFloorCount = [.. dungeons.Select(row => Account.DungeonFloors.GetValueOrDefault(row.Index))],
            dungeonParam = [.. dungeons.Select(row => row.type == DungeonType.SPECIAL ? Echo(row.Index) : 0)],
        };
    }

    public rs_dungeon_start Answer(rq_dungeon_start request) =>
        new() { result = (sbyte)Enter(request.dungeonIndex, request.tryFloor), dungeonIndex = request.dungeonIndex, tryFloor = request.tryFloor };

    public void Answer(rq_dungeon_end request)
    {
        // 0 means that no dungeon is entered. The floor is compared with its sign, so the end of a
        // sweep doesn't fit a fight on the same floor.
        if (Account.DungeonEntered == 0 || (request.dungeonIndex, request.tryFloor) != (Account.DungeonEntered, Account.DungeonFloorEntered))
        {
            var known = FindAnswer<rs_dungeon_end>(request) ?? new() { result = (sbyte)eNotMatch1, dungeonIndex = request.dungeonIndex };
            Visitor.Send(known);
            // The client adds the reward once more to what it has heard of at its login.
            Visitor.Subject<MoneyAnswers>().Tell(known.currencytypes.Select(code => K75DungeonModel.CovertDungeonRewardCurrencyType(code)));
            return;
        }
        // Starts with the highest floor won so far, which is what a defeat is answered with.
        var answer = new rs_dungeon_end { result = request.result, dungeonIndex = request.dungeonIndex, clearFloor = Account.DungeonFloors.GetValueOrDefault(request.dungeonIndex) };
        Account.Leave(K75DungeonModel.TicketOf(CDungeonInfo_Manager.Instance.GetInfo(request.dungeonIndex)!.type));
        // Cleared for defeats too: either way the ticket is used up, and the same end sent again
        // gets the stored answer.
        Account.DungeonEntered = 0;
        if (request.result != 0)
        {
            Conclude(request, answer);
            return;
        }
        // Enter lets nobody in to a floor that FindFloor doesn't know, so there is a row. Abs
        // takes off the minus of a sweep.
        var floor = K75DungeonModel.FindFloor(request.dungeonIndex, Math.Abs(request.tryFloor))!;
        // Sweeping floor 3 with floor 7 won leaves 7.
        Account.DungeonFloors[request.dungeonIndex] = answer.clearFloor = Math.Max(answer.clearFloor, floor.FloorCount);
        Account.DungeonExp += floor.ClearExp;
        // Fills the answer, so it must come before Conclude, which writes the answer down as it is
        // then. A told bonus of 7 counts as 5, and one of 0.5 as 1.
        Pay(floor, answer, WithinReason(request.buffpercent));
        Visitor.Subject<Deeds>().Count(QuestContentsType.DUNGEON_WIN);
        Conclude(request, answer);
        // Pay has only named these stones. This is the one place here that gives them, and a
        // repeated end doesn't reach it.
        if (answer.soulstoneAmount > 0) Visitor.Subject<KnightAnswers>().GiveSoulStones(answer.soulstoneIndex, answer.soulstoneAmount);
        // Raid stones go in messages of their own and aren't part of the stored answer.
        DropRaidStones();
    }

    /// <summary>Sells one more way into an awakening dungeon. The answer doesn't say for which kind, so there is no other.</summary>
    public rs_dungeon_purchase Answer(rq_dungeon_purchase request)
    {
        const CurrencyType ticket = CurrencyType.PT_DUNGEON_TICKET_AWAKENING;
        // BuyOne runs before the two counts are read, so they include the purchase.
        return new()
        {
            result = (sbyte)(request.dungeonType == (int)DungeonType.AWAKENING ? Account.BuyOne(ticket, Server.Today) : eNotFound1),
            remainPurchaseCount = Account.LeftToBuy(ticket, Server.Today),
            remainEntryCount = (int)Account.CanUse(ticket),
        };
    }

    public rs_soul_dungeon_refresh Answer(rq_soul_dungeon_refresh request)
    {
        const CurrencyType ticket = CurrencyType.PT_DUNGEON_TICKET_REFRESH_SOUL;
        // The dungeon is checked first, so that asking for one that isn't a mission costs no
        // ticket.
        var result = !IsMission(request.dungeonIndex) ? eNotFound1 : Account.Pay(ticket, 1) ? eSUCCESS : eNotEnough1;
        // Draw runs only after payment and leaves out the knight who is there, so a paid refresh
        // brings another one.
        return new()
        {
            result = (sbyte)result,
            dungeonIndex = request.dungeonIndex,
            dungeonParam = result == eSUCCESS ? Account.Echoes[request.dungeonIndex] = Draw(request.dungeonIndex) : 0,
            remainCount = (int)Account.Has(ticket),
            remainBuyCount = Account.LeftToBuy(ticket, Server.Today),
        };
    }

    public rs_soul_dungeon_refresh_buy Answer(rq_soul_dungeon_refresh_buy request)
    {
        var result = IsMission(request.dungeonIndex) ? Account.BuyOne(CurrencyType.PT_DUNGEON_TICKET_REFRESH_SOUL, Server.Today) : eNotFound1;
        // The ticket just bought is spent at once by the usual refresh, and the counts are those
        // after it.
        var refresh = result == eSUCCESS ? Answer(new rq_soul_dungeon_refresh { dungeonIndex = request.dungeonIndex }) : new();
        return new()
        {
            result = (sbyte)result,
            dungeonIndex = request.dungeonIndex,
            dungeonParam = refresh.dungeonParam,
            remainDiaAmount = (int)Account.Has(CurrencyType.PT_DIAMOND),
            remainCount = refresh.remainCount,
            remainBuyCount = refresh.remainBuyCount,
        };
    }

    /// <summary>What a client says of its bonuses. No purchases, items, knights and gods together come to more than five times the reward.</summary>
    internal static float WithinReason(float multiplier) => multiplier > 1 ? Math.Min(multiplier, 5) : 1; // Math.Clamp lets NaN through

    PACKET_RESULT Enter(int dungeon, int tryFloor)
    {
        // A negative floor asks for a sweep: -7 sweeps floor 7.
        var isSweep = tryFloor < 0;
        // Widened first, because Math.Abs throws for the lowest int.
        var number = Math.Abs((long)tryFloor);
        if (CDungeonInfo_Manager.Instance.GetInfo(dungeon) is not { } row || K75DungeonModel.FindFloor(dungeon, number) == null) return eNotFound1;
        var top = Account.DungeonFloors.GetValueOrDefault(dungeon);
        // With floor 7 won, 8 may be fought but not 9, and 7 may be swept but not 8.
        if (number > (isSweep ? top : top + 1) || isSweep && !K75PAM.Instant.DungeonSweepingEnable) return eNotOpen;
        if (row.type == DungeonType.AWAKENING && Account.HeroLevel < K75PAM.Instant.EnterAwakeDungeonLv) return eNotOpen;
        // The ticket is the last check, so a refusal above costs nothing. The echo is noted at the
        // door: a refresh during the fight doesn't change whose stones it pays.
        if (!Account.Enter(K75DungeonModel.TicketOf(row.type))) return eNotEnough1;
        (Account.DungeonEntered, Account.DungeonFloorEntered, Account.EchoEntered) = (dungeon, tryFloor, row.type == DungeonType.SPECIAL ? Echo(dungeon) : 0);
        return eSUCCESS;
    }

    void Pay(BS_BASE_DUNGEON_FLOOR_DATA floor, rs_dungeon_end answer, float multiplier)
    {
        var dungeon = CDungeonInfo_Manager.Instance.GetInfo(floor.DungeonInfoIndex)!;
        var times = Festivities.DungeonTimes(dungeon.Index, Account.EnteredAt);
        if (dungeon.type == DungeonType.SPECIAL)
        {
            (answer.soulstoneIndex, answer.soulstoneAmount) = (Account.EchoEntered, (int)floor.DropPropertyValue2[0] * times);
            return;
        }
        // The first NONE ends the list, even if kinds follow it.
        foreach (var (kind, amount) in dungeon.DropProperty2.Zip(floor.DropPropertyValue2).TakeWhile(pair => pair.First != DropPropertyType.NONE))
        {
            // Only what a usual dungeon pays grows with the player's bonuses.
            var paid = times * (dungeon.type == DungeonType.NORMAL ? K75Formula.Spoils(amount, multiplier) : amount);
            // Less than one whole unit is neither gained nor told. The check comes after doubling,
            // so 0.6 is dropped but twice 0.6 is paid.
            if (paid < 1) continue;
            Account.Gain(K75DungeonModel.CurrencyOf(kind), paid);
            // A currency that the tables pay here needs a number of its own: Code gives null
            // without one, and Value then throws.
            answer.currencytypes.Add(Code(K75DungeonModel.CurrencyOf(kind))!.Value);
            answer.currencyamounts.Add(paid);
        }
    }

    void DropRaidStones()
    {
        var its = K75PAM.Instant;
        float[] chances = [its.RaidStoneRareDropRatio, its.RaidStoneEpicDropRatio, its.RaidStoneLegendaryDropRatio];
        for (var i = 0; i < chances.Length; i++)
        {
            // Chances are parts of 10,000: 250 is 2.5 percent, and 0 gives nothing. Each stone has
            // its own draw, so one victory can bring several.
            if (Server.Host.Random.Next(10_000) >= chances[i]) continue;
            // Needs the three raid stones to follow one another in CurrencyType, in the order of
            // the chances.
            var stone = CurrencyType.PT_RAID_STONE1 + (sbyte)i;
            var amount = Account.StoneFeverLeft(Server.Now) > 0 ? 2 : 1;
            Account.Gain(stone, amount);
            Visitor.Send(new rs_dungeon_raidstone_reward { raidstonetype = (sbyte)stone, raidstoneamount = amount });
        }
    }

    /// <summary>Whose echo haunts a mission.</summary>
    int Echo(int mission) => Account.Echoes.TryGetValue(mission, out var knight) ? knight : Account.Echoes[mission] = Draw(mission);

    /// <summary>Draws a knight who isn't there already.</summary>
    int Draw(int mission)
    {
        // Up to 14 floors won allow grade 1, 15 to 29 start at grade 2, and from 60 on only grade
        // 5 is left.
        var least = Math.Min(1 + Account.DungeonFloors.GetValueOrDefault(mission) / FloorsAGrade, echoChances.Length);
        // Candidates are the knights listed for the mission's floors, without the present one.
        // Ranks are clamped to 1 to 5 so that each has a chance in echoChances. The tables must
        // leave at least one grade, as an empty array can't be indexed below.
        var grades = CDungeonFloorBan_Manager.Instance.GetInfoList()
            .Where(row => CDungeonFloorData_Manager.Instance.GetInfo(row.Floor_Index)?.DungeonInfoIndex == mission && row.Cha_Index != Account.Echoes.GetValueOrDefault(mission))
            .Select(row => CCharacter_Manager.Instance.GetInfo(row.Cha_Index)!).Distinct()
            .GroupBy(knight => Math.Clamp(knight.Rank, 1, echoChances.Length)).Where(grade => grade.Key >= least).ToArray();
        // The grade is drawn first and then a knight within it, so many knights in a grade don't
        // make that grade likelier.
        var drawn = grades[Visitor.Subject<Treasury>().Choose(Array.ConvertAll(grades, grade => echoChances[grade.Key - 1]))].ToArray();
        return drawn[Server.Host.Random.Next(drawn.Length)].Index;
    }

    /// <summary>
    /// An unknown dungeon gives null, which isn't SPECIAL, and so false.
    /// </summary>
    static bool IsMission(int dungeon) => CDungeonInfo_Manager.Instance.GetInfo(dungeon)?.type == DungeonType.SPECIAL;

    /// <summary>Answers number what dungeons pay in their own way, and have no number for some currencies.</summary>
    internal static sbyte? Code(CurrencyType currency) =>
        Enumerable.Range(1, sbyte.MaxValue).Select(static code => (sbyte?)code).FirstOrDefault(code => K75DungeonModel.CovertDungeonRewardCurrencyType(code!.Value) == currency);
}
