/*
 * Collects and spends as a player would, by sending requests through Ask and then looking at the
 * models to see what came of them. Collect takes in the day's rewards, among them those from the
 * duels and the guild's raid; Invest spends what is there, from diamonds to summons, party,
 * equipment, runes and files down to training. Many loops repeat a request until he can't pay or
 * until nothing has changed, which is how a refusal shows. Habits.Cares decides whether he bothers
 * with the finer things, and Habits.IsEager how he handles diamonds and medals.
 */
using Hourgate.Game;
using static Hourgate.Game.CurrencyType;
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Dev;

// What he owns: what the day brings of it, and how he raises it.
sealed partial class PacePlayer
{
    /// <summary>The shop's ticket for a better knight.</summary>
    const int PremiumKnight = 2011;

    static bool HasLongestRunUp => CShop_Manager.Instance.GetInfo(Products.RebirthStage) is { } row
        && K75ShopUtil.GetShopLevelAmountSupporterPackAdd(row.Index) >= row.AmountAtLevel(row.MaxLevel);

    static bool Pays(CurrencyType currency, double price) => Money.GetValue(currency) >= price;

    /// <summary>Asks for something, and answers whether it has cost him anything: if not, he was refused, and needn't ask again.</summary>
    bool Costs(CurrencyType currency, Action request)
    {
        // The balance must be current when Ask returns. 250 before and 150 after is true; 250 and
        // 250 is false, and so is a request that brings in as much of the same currency as it
        // takes.
        var before = Money.GetValue(currency);
        Ask(request);
        return Money.GetValue(currency) < before;
    }

    /// <summary>Takes what has come since he was last here. Duels and his guild's boss go first, as quests pay for them.</summary>
    void Collect()
    {
        Ask(Session.On_rq_Attendance_Count);
        if (!Models.mlAttendance.kIsAttendance) Ask(() => Session.On_rq_collect_attendance());
        OpenMails();
        if (!Habits.Cares) return;

        if (Days > 1 && !Models.mlGuild.IsMyUserInGuild) JoinAGuild();
        // Looked up again, not an else, so that he helps the guild on the very day he joins it.
        if (Models.mlGuild.IsMyUserInGuild)
        {
            Ask(() => Session.On_rq_guild_info(Models.mlGuild.MyGuildSerial));
            Ask(() => Session.On_rq_guildcoin_receive());
            HelpGuild();
        }
        Duel();
        Ask(() => Session.On_rq_quest_list((int)QuestKindType.NONE));
        Ask(Session.On_rq_mission_list);
        // Each step of a quest opens the next one.
        while (Quests.Find(static quest => quest.isAchievement) is { } quest) Ask(() => Session.On_rq_quest_reward(quest.quest.Index));
        var missions = Models.mlTutorialMission;
        while (missions.BasicMissions.Concat(missions.DeepMissions).FirstOrDefault(static mission => mission.isRewardable) is { } mission)
            Ask(() => Session.On_rq_collect_mission_reward(mission.data.Index));
        OpenChests();
        OpenMails();
    }

    /// <summary>
    /// A new list at each call, with the present state of the quests; Collect relies on that to
    /// find the next step.
    /// </summary>
    static List<Quest> Quests => [.. Models.mlQuest.DailyQuests, .. Models.mlQuest.EpicQuests, .. Models.mlQuest.LevelupQuests];

    void OpenMails()
    {
        Ask(Models.mlMail.RequestMailList);
        // Goes through a copy, as confirming can change the list. For a ticket, Choose relies on
        // false sorting before true: the first knight he doesn't hold, or holds as soul stones
        // only, wins; if he has them all the first row is taken, and without rows it is 0.
        foreach (var mail in Models.mlMail.Mails.ToList())
            Ask(() => Session.On_rq_mail_confirm(mail.msgeid, mail.rewardtype == MailType.MSGTYPE_SELECT_CHARACTER ? Choose(mail.propertytype) : 0));
        Ask(Session.On_rq_money_property);

        // Somebody new, if there is one.
        static int Choose(int ticket) => CPickTicket_Manager.Instance.GetInfoList()
            .Where(row => row.PickIndex == ticket && row.RewardType == PickTicketRewardType.KNIGHT)
            .MinBy(static row => Characters.FindHoldCharacter(row.RewardTypeParam) is { onlySoulStone: false })?.RewardTypeParam ?? 0;
    }

    void JoinAGuild()
    {
        Ask(() => Session.On_rq_guildlist(GuildListType.Joinable, 0, 20));
        if (Models.mlGuild.AllGuildList[(int)GuildListType.Joinable].FirstOrDefault(static guild => guild.GuildJoinType == GuildJoinType.Free) is { } guild)
            Ask(() => Session.On_rq_join_guild(guild.Serial));
    }

    /// <summary>Each kind of key opens the dearest chest that it can.</summary>
    void OpenChests()
    {
        // LastOrDefault gives the dearest as long as GetChestList runs from cheap to dear. A
        // refusal leaves the method, so a key that is still to come isn't tried either.
        foreach (var key in (ReadOnlySpan<CurrencyType>)[PT_CHEST_KEY_TIME, PT_CHEST_KEY_STAGE])
            while (K75ChestModel.GetChestList(key).LastOrDefault(chest => Pays(key, chest.CoinValue)) is { } chest)
                if (!Costs(key, () => Session.On_rq_chest_open(chest.Index, (float)K75Formula.RebirthEarnCoreMultiplier(), (float)K75Formula.RebirthEarnMedalMultiplier()))) return;
    }

    /// <summary>Raises what he can pay for, and goes with the best that he has.</summary>
    void Invest()
    {
        // Diamonds go first, as they can widen the party that ChooseParty fills, and summoning
        // comes before it to bring candidates. Promoting changes the order of Best, so the party
        // is chosen again. Training is last, when it is settled who gets the medals.
        if (Habits.Cares) SpendDiamonds();
        Summon();
        ChooseParty();
        if (Habits.Cares)
        {
            Promote();
            ChooseParty();
        }
        Dress(raises: Habits.Cares);
        Dress(raises: false); // what was raised may be the best now
        if (Habits.Cares)
        {
            WearRunes();
            ReadFiles();
        }
        Train();
    }

    /// <summary>On places in the party, then on lives that begin farther on, then on knights.</summary>
    void SpendDiamonds()
    {
        if (Habits.IsEager)
        {
            // Cash packs are asked for whatever he owns; && binds tighter than ||, so the diamond
            // price is checked for packages alone.
            foreach (var pack in CShop_Manager.Instance.GetInfoList())
                if (pack.PaymentType == ShopPaymentType.CASH || pack.ShopType == ShopKindType.PACKAGE && Pays(PT_DIAMOND, pack.PaymentCost)) Ask(() => Session.On_rq_purchase_item(pack.Index));
            OpenMails();
            while (Journey.GetServerSyncGameSpeedRemainTime(GameSpeedType.X3) < Habits.Minutes * Minute && Purchase(Products.TripleSpeed)) { }
        }
        while (Characters.currentActiveSlotMaxCount < K75CharacterModel.LargestParty && Buys(K75CharacterModel.PlacePrice, () => Session.On_rq_knight_party_member_buy())) { }
        // Whoever can't fill up the places saves for the next one instead of going on to the
        // things below.
        if (Characters.currentActiveSlotMaxCount < K75CharacterModel.LargestParty) return;
        while (!HasLongestRunUp && Purchase(Products.RebirthStage)) { }
        if (!HasLongestRunUp) return;
        while (Purchase(PremiumKnight)) { }
    }

    /// <summary>
    /// The product must be in the shop's table. Buys asks an eager player for more than the price:
    /// with a DoubleRebirthPrice of 100, say, he needs 500 to spend 300.
    /// </summary>
    bool Purchase(int product) => Buys(CShop_Manager.Instance.GetInfo(product)!.PaymentCost, () => Session.On_rq_purchase_item(product));

    /// <summary>Pays in diamonds, if he has them to spare.</summary>
    bool Buys(int price, Action request) => Pays(PT_DIAMOND, price + (Habits.IsEager ? 2 * K75Formula.DoubleRebirthPrice : 0)) && Costs(PT_DIAMOND, request);

    void Summon()
    {
        Ask(Session.On_rq_summon_list);
        foreach (var altar in (ReadOnlySpan<GachaData>)[Summons.CharGachaData, Summons.EquipGachaData, Summons.ArtifactGachaData])
        {
            if (altar is { Free: { } free, FreeTimerValue: <= 0 }) Ask(() => Session.On_rq_summon_buy(free.Index));
            if (K75GachaModel.IsAllowExchange_NormalMileage(altar.Type)) Ask(() => K75GachaModel.ExchangeTicket_NormalMileage(altar.Type));
            // From the mileage offer down to the single normal one, so that what is too little for
            // ten still goes into single ones. An offer that is missing, too dear or refused
            // passes on to the next.
            foreach (var offer in (ReadOnlySpan<SummonData_Info?>)[altar.Milage, altar.Premium10, altar.Premium_Ticket, altar.Normal10, altar.Normal])
                while (offer != null && Pays(offer.PropertyType, offer.Price) && Costs(offer.PropertyType, () => Session.On_rq_summon_buy(offer.Index))) { }
        }
    }

    /// <summary>The best of those whom he has, as many as go together. Whoever leaves gives his medals back, if that is free.</summary>
    void ChooseParty()
    {
        var wanted = Best(Characters.currentActiveSlotMaxCount);
        foreach (var comes in wanted.Where(static knight => !Party.Contains(knight)).ToList())
        {
            if (!Characters.IsFullCurrentSlot)
            {
                Ask(() => K75CharacterUtil.Net_rq_Knight_party_Add(KnightPartyType.General, comes));
                continue;
            }
            // There is one to go: wanted has no more members than the full party and holds a
            // newcomer, so somebody in the party isn't wanted. First would throw otherwise.
            var goes = Party.First(knight => !wanted.Contains(knight));
            Ask(() => K75CharacterUtil.Net_rq_Knight_party_change(KnightPartyType.General, comes.serialId, goes.serialId));
            if (goes.upgradeLv > 0 && goes.upgradeLv < K75PAM.Instant.MB_CharacterDragonStoneResetNoFreeLevel) Ask(() => K75CharacterUtil.Net_rq_Knight_Reset(goes));
        }
    }

    /// <summary>
    /// The last key, tableIndex, settles ties, so equal knights don't swap places from call to
    /// call. Without isBanned nobody is banned, as null isn't true. The list can be shorter than
    /// count.
    /// </summary>
    static List<K75CharacterData> Best(int count, Predicate<BS_BASE_CHARACTER>? isBanned = null) =>
    [
        .. Characters.Knights.Where(knight => !knight.onlySoulStone && isBanned?.Invoke(knight.table!) != true)
            .OrderByDescending(static knight => knight.grade).ThenByDescending(static knight => knight.awakeningLv).ThenByDescending(static knight => knight.promotionLv)
            .ThenByDescending(static knight => knight.upgradeLv).ThenBy(static knight => knight.tableIndex).Take(count),
    ];

    void Promote()
    {
        // The best come first and so have the first choice of givers, whose stones are used up on
        // the way.
        foreach (var knight in Best(int.MaxValue))
        {
            // Goes on while the last round has raised him: from 3 to 4 it tries again, and if 4
            // stays 4 it ends, be it for want of givers or by refusal.
            for (var level = 0; level != knight.promotionLv;)
            {
                level = knight.promotionLv;
                if (K75CharacterUtil.GetNextPromotion(knight) is not { } step) break;
                if (FindGivers(K75CharacterUtil.GetPrice(step)) is { } givers) Ask(() => K75CharacterUtil.Net_Rq_CharacterPromoUpgrade(knight, givers, 0, 0, false));
            }
            if (K75CharacterUtil.CanAwaken(knight) && K75CharacterUtil.GetNextAwakening(knight) is { } awakening)
            {
                // Soul stones are tried first; tickets stand in for the givers if the stones or
                // the givers don't suffice, and need their own number of awakening stones.
                if (Pays(PT_AWAKENING_STONE, awakening.AwakeningStone) && FindGivers(K75CharacterUtil.GetPrice(awakening)) is { } givers)
                    Ask(() => K75CharacterUtil.Net_Rq_CharacterAwakeningUpgrade(knight, givers, 0, 0, false));
                else if (K75CharacterUtil.GetNeedSpecialAwakeningTicketCount(knight) is > 0 and var tickets && Pays(PT_PROMO_SPECIALTICKET, tickets)
                    && Pays(PT_AWAKENING_STONE, K75CharacterUtil.GetNeedSpecialAwakeningStoneCount(knight)))
                    Ask(() => K75CharacterUtil.Net_Rq_CharacterAwakeningUpgrade(knight, [], 1, tickets, true));
            }
        }
    }

    /// <summary>Those who give their soul stones: the first one's are the knight's own. None if somebody lacks them.</summary>
    static List<long>? FindGivers(List<K75CharacterUtil.SoulStonePrice> price)
    {
        // Takes the richest other knight of the wanted rank: for 20 stones, of three with 50, 25
        // and 10, the one with 50. Nobody gives twice, and the knight himself, first in the list,
        // is ruled out by the same test.
        var givers = new List<K75CharacterData>();
        foreach (var (wanted, stones) in price)
        {
            var giver = givers.Count == 0 ? Characters.FindHoldCharacter(wanted.Index) : Characters.Knights.Where(other => !givers.Contains(other)
                && other.soulStone >= stones && K75CharacterUtil.GetOriginRank(other) == wanted.Rank).MaxBy(static other => other.soulStone);
            if (giver == null || giver.soulStone < stones) return null;
            givers.Add(giver);
        }
        return givers.ConvertAll(static giver => giver.serialId);
    }

    /// <summary>Wears the best thing of each kind, and raises what he wears.</summary>
    void Dress(bool raises)
    {
        var (equipment, artifacts) = (Models.mlEquipmentInventory, Models.mlArtifactInventory);
        if (Change(equipment.MyEquipmentByType, equipment.MyCurrentEquippedEquipments) is { } pieces)
        {
            equipment.SetMyEquipmentData(new() { slot = (sbyte)equipment.MyCurrentEquipmentSlotIndex, serialnos = pieces });
            foreach (var piece in pieces) Ask(() => Session.On_rq_equipment_changemount(equipment.MyCurrentEquipmentSlotIndex, piece));
        }
        if (Change(artifacts.MyArtifactByType, artifacts.MyCurrentEquippedArtifacts) is { } relics)
        {
            artifacts.SetMyArtifactData(new() { slot = (sbyte)artifacts.MyCurrentArtifactSlotIndex, serialnos = relics });
            foreach (var relic in relics) Ask(() => Session.On_rq_artifact_changemount(artifacts.MyCurrentArtifactSlotIndex, relic));
        }
        if (!raises) return;
        // The check has to come right before its request, which takes the selectedMaterial of that
        // moment, as a copy.
        foreach (var piece in equipment.dicIndexMyEquipment.Values.OrderByDescending(static one => one.Grade).ToList())
            if (equipment.CheckPromotionPossible(piece, isMine: true)) Ask(() => Session.On_rq_equipment_promote(piece, [.. equipment.selectedMaterial]));
        foreach (var relic in artifacts.dicIndexMyArtifact.Values.OrderByDescending(static one => one.Grade).ToList())
            if (artifacts.CheckPromotionPossible(relic, isMine: true)) Ask(() => Session.On_rq_artifact_promote(relic, [.. artifacts.selectedMaterial]));
        foreach (var piece in equipment.MyCurrentEquippedEquipments.OfType<MyEquipment>()) Upgrade(piece, isEquipment: true, () => Session.On_rq_equipment_levelup(piece));
        foreach (var relic in artifacts.MyCurrentEquippedArtifacts.OfType<MyArtifact>()) Upgrade(relic, isEquipment: false, () => Session.On_rq_artifact_levelup(relic));

        static List<long>? Change<T>(IReadOnlyList<List<T>> owned, T?[] worn) where T : UpgradableItem, IOwnedItem
        {
            var best = owned.Select(static kind => kind.OrderByDescending(static one => one.Grade).ThenByDescending(static one => one.Rarity).ThenByDescending(static one => one.Level)
                .ThenBy(static one => one.TableIndex).FirstOrDefault()).OfType<T>().ToList();
            // Null stands for no change, also for somebody who owns nothing, as TrueForAll is true
            // for an empty list.
            return best.TrueForAll(one => worn.Contains(one)) ? null : best.ConvertAll(static one => one.SerialID);
        }
    }

    void Upgrade(UpgradableItem item, bool isEquipment, Action request)
    {
        // Rarity counts from 1, the list of highest levels from 0: rarity 3 looks at entry 2.
        for (var level = 0; level != item.Level && item.Level < item.PromotionMaxLevel[item.Rarity - 1];)
        {
            level = item.Level;
            var price = GeneralUtils.GetLevelUpCurrencyAmount(item.Grade, item.Level, isEquipment);
            if (item.LevelUpCurrencyType.All(currency => currency == NONE || Pays(currency, price))) Ask(request);
        }
    }

    /// <summary>Gives each of the party the best runes that he can wear, and makes better ones of what is left.</summary>
    void WearRunes()
    {
        var runes = Models.mlKnightRuneModel;
        Ask(Session.On_rq_rune_list);
        BuyAll(MarketType.Rune);
        OpenMails();
        foreach (var kind in Enum.GetValues<RuneEquipmentType>())
        {
            foreach (var rune in runes.GetRuneListByRuneKind(kind).ToList())
                while (rune.rundInfoTable is { RequireRuneAmount: > 0 } row && UI_PopupRuneInfo.CanCombine(row))
                {
                    // Combining uses up runes, so a count that hasn't fallen means refused;
                    // without the break the loop would go on for ever.
                    var count = rune.haveCount;
                    Ask(() => Session.On_rq_rune_combine(rune.serialID));
                    if (rune.haveCount >= count) break;
                }
            foreach (var knight in Party.ToList())
            {
                var worn = knight.kinghtEquipedRune.equipedRuneList.Select(CRuneInfo_Manager.Instance.GetInfo).FirstOrDefault(rune => rune?.RuneType == kind)?.Rank ?? 0;
                var most = K75CharacterUtil.GetCurrentRuneMax(knight, knight.awakeningLv);
                var best = runes.GetRuneListByRuneKind(kind).Where(rune => rune.haveCount > 0 && rune.rundInfoTable!.Rank <= most).MaxBy(static rune => rune.rundInfoTable!.Rank);
                // Wearing rank 3, allowed up to 6 and owning 5 and 7, he takes the 5. Without a
                // suitable rune the comparison with null is false.
                if (best?.rundInfoTable!.Rank > worn) Ask(() => Session.On_rq_rune_mount(knight.serialId, best.serialID));
            }
        }
        if (Models.mlGuild.IsMyUserInGuild) BuyAll(MarketType.Guild);
    }

    /// <summary>Spends a market's coins, on what is dearest first. Tickets bring other offers.</summary>
    void BuyAll(MarketType type)
    {
        Ask(() => Models.mlMarket.Load(type));
        var (market, coin, ticket) = (Models.mlMarket.Get(type), K75MarketModel.CoinOf(type), K75MarketModel.TicketOf(type));
        Ask(() => Session.On_rq_currency_data(ticket));
        for (double tickets; ; )
        {
            while (market.Items.Where(one => one is { IsLeft: true, IsAtLimit: false } && Pays(coin, one.CoinValue)).MaxBy(static one => one.CoinValue) is { } item)
                if (!Costs(coin, () => Models.mlMarket.Buy(market, market.Items.IndexOf(item), item.TableIndex))) return;
            // A new offer is worth a ticket if something sold could be paid for again: with 500
            // coins left, a sold item at 400 will do, one at 600 won't.
            tickets = Money.GetValue(ticket);
            if (tickets < 1 || !market.Items.Any(item => item is { IsSold: true, IsAtLimit: false } && Pays(coin, item.CoinValue))) return;
            Ask(() => Models.mlMarket.Refresh(market));
            Ask(() => Session.On_rq_currency_data(ticket));
            // The refresh has to cost a ticket; if 3 are still 3, it was refused, and going on
            // could last for ever.
            if (Money.GetValue(ticket) >= tickets) return;
        }
    }

    void ReadFiles()
    {
        if (Models.mSecretFile.GetSecretFileList().Count == 0) Ask(Session.On_rq_secretfile_list);
        foreach (var file in Models.mSecretFile.GetSecretFileList())
            while (file.IsOpen && K75SecretFileModel.GetSecretFileLevel(file.Table.Index, file.Level + 1) is { } next && Pays(PT_SECRET_DUST, next.Need_Material))
            {
                // A level that stays means refused, and ends the reading of the other files, too.
                var level = file.Level;
                Ask(() => Session.On_rq_secretfile_levelup(file.Table.Index, file.Level, next.Need_Material));
                if (file.Level == level) return;
            }
    }

    /// <summary>Spends medals and cores, each on the one who lacks them most, unless all medals go to the best knight.</summary>
    void Train()
    {
        // Whoever else was trained gives his medals back, if he is below the free limit or a reset
        // is possible otherwise, so that they can go to the best.
        if (Habits.IsEager)
            foreach (var former in Party.Where(static knight => knight.upgradeLv > 0 && knight != Best(1)[0]).ToList())
                if (former.upgradeLv < K75PAM.Instant.MB_CharacterDragonStoneResetNoFreeLevel || K75CharacterUtil.IsPossibleResetUpgradeLevel()) Ask(() => K75CharacterUtil.Net_rq_Knight_Reset(former));
        // Picked anew in each round. Unless he is eager, with levels 40 and 45 the first is raised
        // by ten to 50, then it is the other's turn.
        while ((Habits.IsEager ? Best(1)[0] : Party.MinBy(static knight => knight.upgradeLv)) is { } knight)
        {
            var (level, count) = (knight.upgradeLv, K75CharacterUtil.isPossibleStoneLevelUp(knight, 10) ? 10 : 1);
            if (!K75CharacterUtil.isPossibleStoneLevelUp(knight, count)) break;
            Ask(() => Session.On_Rq_Char_LevelUp_DragonStone(knight.serialId, count, knight.upgradeLv, Money.GetValue(PT_STONE_MEDAL)));
            if (knight.upgradeLv == level) break;
        }
        // The one with the lowest level stands for them all: if he is at the maximum, so are the
        // others. What he pays for is the level after his own.
        while (Characters.dicAreaGod.Values.MinBy(static god => god.godLv) is { } god && god.godLv < K75PAM.Instant.GodMaxLevel && Pays(PT_STONE_CORE, K75Formula.GetGodCoreCost(god.godLv + 1)))
        {
            var level = god.godLv;
            Ask(() => K75CharacterUtil.Net_rq_god_levelup_core(god, 1));
            if (god.godLv == level) break;
        }
    }
}
