/*
 * Tells the chapters of the week and what each must leave behind. The theory sets the victim and
 * hands the chapters to Play, which runs them in order on one account, compares client and server
 * after each, and lets the victim die. Most requests go through Ask, which may kill the victim and
 * send the request again, so the client can be another object afterwards. Chapters therefore
 * remember serial numbers and amounts, and look up knights and pieces anew inside the requests.
 */
using Hourgate.Game;
using Hourgate.Tests.Server;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Journeys;

/// <summary>
/// A player's first week. The real client asks the real server over TCP as its screens will; only battles are won by
/// decree. What things cost, pay and earn is what the game's rules say. The week is played again with a client, a server
/// or both that die after each chapter, and in the middle of many requests: the player must not notice.
/// </summary>
public sealed partial class FirstWeekTests : OnlineTest
{
    [Theory]
    [InlineData(Victim.Nobody)]
    [InlineData(Victim.Client)]
    [InlineData(Victim.Server)]
    [InlineData(Victim.Both)]
    public void AWeekGoesWellWhoeverDies(Victim who)
    {
        victim = who;
        // The order matters, as each chapter lives on what those before it left: the smith's
        // dungeons are chosen by the plainest piece, which the tickets brought, and the forging is
        // paid with what these dungeons drop.
        Play(
        [
            ABeginnerHasFiveKnightsAndABakery,
            TenStagesPayForEveryKill,
            TheBakeryGrows,
            AKnightIsTrained,
            TheDaysGiftIsSummoned,
            AKnightFromTheRoadJoinsTheParty,
            TheFirstWorldEndsWithItsBoss,
            TheHeroIsReborn,
            MedalsAndCoresAreForGood,
            TripleSpeedIsBought,
            TenMinutesAwayArePaid,
            ASafeBoxIsOpened,
            TheSeventhDayBringsAGreatKnight,
            TheGreatKnightIsPromoted,
            FivePiecesOfEquipmentComeForTickets,
            DungeonsPayForTheSmith,
            ThePlainestPieceIsForgedAndWorn,
        ]);
    }

    void ABeginnerHasFiveKnightsAndABakery()
    {
        Assert.Equal(5, Knights.ActiveParty.Count);
        // The list must have exactly one entry, so this checks both that one estate is open and
        // that it is at level 1.
        Assert.Equal([1], Estates.Cities.Where(estate => estate.upgradeLv > 0).Select(estate => estate.upgradeLv));
    }

    void TenStagesPayForEveryKill()
    {
        for (var i = 0; i < 10; i++) WinAStage();
        // The hero starts on stage 1, and each win raises the stage by one: 1 + 10 = 11.
        Assert.Equal(11, Hero.PlayStage);
        Assert.Equal(1, Purse.GetValue(PT_CHEST_KEY_STAGE));
    }

    void TheBakeryGrows()
    {
        var bakery = Estates.Cities[0];
        // The price is worked out before Buy waits for the gold, for five levels from the present
        // one.
        Buy(K75CityGoldUtil.GetGoldByLevelUpCount(bakery, 5), () => K75CityGoldUtil.Net_Rq_City_Level_Up(bakery, 5));
        Assert.Equal(6, Estates.Cities[0].upgradeLv);
        // Level 1 and five more make 6. No other estate earns yet, so the whole income is six
        // times what the bakery's table row says.
        Assert.Equal(6 * bakery.table.GoldPer3Second.ToDouble(), Income);
    }

    void AKnightIsTrained()
    {
        // The number outlives a client that dies; the knight's data is fetched by it each time the
        // request is made.
        var number = Knights.ActiveParty[0];
        Buy(K75CharacterUtil.GetGoldByLevelUpCount(Knight(number), 10), () => K75CharacterUtil.Net_Rq_CharacterGold_Level_Up(Knight(number), 10));
        Assert.Equal(11, Knight(number).goldLv);
    }

    void TheDaysGiftIsSummoned()
    {
        TakeTheDaysGift();
        Assert.Equal(5, Purse.GetValue(PT_SUMMON_N_TICKET_KNIGHT));
        // The sum grows by one with each summon, whoever comes: a new knight counts 1, and one who
        // comes again brings stones worth 1. If his table row says 40, then 40 stones are 40 / 40
        // = 1.
        var before = Worth();
        for (var i = 0; i < 5; i++) Ask(() => Session.On_rq_summon_buy(client.Models.mGacha.CharGachaData.Normal!.Index));
        Assert.Equal((0, 5), (Purse.GetValue(PT_SUMMON_N_TICKET_KNIGHT), Purse.GetValue(PT_SUMMON_N_CHAR_POINT)));
        Assert.Equal(before + 5, Worth(), 1e-9);

        // A knight who comes again brings as many soul stones as make him.
        double Worth() => Knights.Knights.Sum(knight => (knight.onlySoulStone ? 0 : 1) + (double)knight.soulStone / K75CharacterUtil.GetOriginKnightTable(knight.table!).SoulStone);
    }

    void AKnightFromTheRoadJoinsTheParty()
    {
        OpenMail("mail.road");
        var road = CStageInfo_Manager.Instance.GetInfoList().First(stage => stage.RewardCharIndex > 0);
        // The knight from the road takes the place of the last in the party, and both numbers are
        // kept to look for them afterwards.
        var (comes, goes) = (Knights.FindHoldCharacter(road.RewardCharIndex)!.serialId, Knights.ActiveParty[^1]);
        Ask(() => K75CharacterUtil.Net_rq_Knight_party_change(KnightPartyType.General, comes, goes));
        Assert.Contains(comes, Knights.ActiveParty);
        Assert.DoesNotContain(goes, Knights.ActiveParty);

        // The other parties are as they were.
        Ask(() => K75CharacterUtil.Net_rq_Knight_party_changeSlot(KnightPartyType.General, 1));
        Assert.Contains(goes, Knights.ActiveParty);
    }

    void TheFirstWorldEndsWithItsBoss()
    {
        // Ends on stage 51, after the boss of stage 50 is beaten. These level-ups don't go through
        // Ask, so nobody dies within the loop.
        while (Hero.PlayStage <= 50)
        {
            WinAStage();
            // All gold goes into the best estate that it can pay.
            if (Estates.Cities.LastOrDefault(estate => !K75CityGoldUtil.isLock(estate) && K75CityGoldUtil.isPossibleLevelUp(estate, 1)) is { } best)
                K75CityGoldUtil.Net_Rq_City_Level_Up(best, 1);
        }
        // How far the estates get depends on the gold won on the way, hence a range.
        Assert.InRange(Estates.LastOpenCityIndex, 4, 10);
    }

    void TheHeroIsReborn()
    {
        // Rebirth changes the stage and the estates, so what it should pay is worked out from the
        // old values first.
        var (stage, estates) = (Hero.PlayStage, Estates.LastOpenCityIndex);
        var (medals, cores) = (K75Formula.RebirthEarnMedalAmount(stage), K75Formula.RebirthEarnCoreAmount(stage));
        Ask(() =>
        {
            // The server knows stages and gold only from the client's reports, so they are sent
            // right before the rebirth, and in the same request, so that a repeated one sends them
            // again.
            Estates.SendGoldAndStageSync();
            Session.On_rq_warrior_rebirth(Hero.HeroLevel, stage, doubleRebirth: false, 0, 0, K75Formula.RebirthEarnMedalMultiplier(), K75Formula.RebirthEarnCoreMultiplier());
        });
        Assert.Equal((2, medals, cores), (Hero.HeroLevel, Purse.GetValue(PT_STONE_MEDAL), Purse.GetValue(PT_STONE_CORE)));
        Assert.Equal(K75Formula.RebirthStartStage(2, stage, 0), Hero.PlayStage);

        // All estates but the last come back. Whoever hasn't heard of it has their price instead.
        var kept = Estates.Cities[estates - 1 - K75PAM.Instant.RebirthPreserverGoldLevel];
        // The list counts from zero, the index from one. If 7 was the last open estate and
        // RebirthPreserverGoldLevel is 1, then 7 - 1 - 1 = 5 picks the sixth. Where it is still at
        // level 0, the player buys it back.
        if (kept.upgradeLv == 0) Ask(() => K75CityGoldUtil.Net_Rq_City_Level_Up_List(kept));
        Assert.Equal(kept.tableIndex, Estates.LastOpenCityIndex);
    }

    void MedalsAndCoresAreForGood()
    {
        var (knight, god) = (Knights.ActiveParty[0], Knights.GodCharData!.serialId);
        // What must be left is worked out now, since the costs depend on levels that the requests
        // raise.
        var medals = Purse.GetValue(PT_STONE_MEDAL) - K75CharacterUtil.GetStoneByLevelUpCount(Knight(knight), 10);
        var cores = Purse.GetValue(PT_STONE_CORE) - K75Formula.GetGodCoreCostByLevelUpCount(1, 1);
        Ask(() => K75CharacterUtil.Net_Rq_CharacterDragonStone_Level_Up(Knight(knight), 10));
        Ask(() => K75CharacterUtil.Net_rq_god_levelup_core(Knights.FindGodFromSerialId(god)!, 1));
        Assert.Equal((10, 2), (Knight(knight).upgradeLv, Knights.FindGodFromSerialId(god)!.godLv));
        Assert.Equal((medals, cores), (Purse.GetValue(PT_STONE_MEDAL), Purse.GetValue(PT_STONE_CORE)));
    }

    void TripleSpeedIsBought()
    {
        var diamonds = Purse.GetValue(PT_DIAMOND) - CShop_Manager.Instance.GetInfo(Products.TripleSpeed)!.PaymentCost;
        Ask(() => Session.On_rq_purchase_item(Products.TripleSpeed));
        Assert.Equal((GameSpeedType.X3, diamonds), (Hero.GameSpeed, Purse.GetValue(PT_DIAMOND)));
        // Bought time runs down while requests are answered and clients come back, so up to 20
        // seconds may be gone.
        Assert.InRange(TripleSpeed, K75PAM.Instant.GameSpeedTotalSec - 20, K75PAM.Instant.GameSpeedTotalSec);
    }

    void TenMinutesAwayArePaid()
    {
        const int tenMinutes = 600;
        // Only whole payouts count. Were one due every 7 seconds, 600 seconds would bring 85 of
        // them, not 85.7.
        var earned = Math.Floor(tenMinutes / client.Mine(K75CityGoldUtil.GetCityGoldRefreshTime)) * Income;
        GoldChangesBy(earned, () =>
        {
            // The client has left before the clock jumps, so the ten minutes pass without it. One
            // ordinary payout may come on top, hence meanwhile: 1.
            client.Host.Quit();
            Wait(0.1f);
            game.Leave(client);
            game.Server.Host.Clock.Skip(tenMinutes);
            client = Begin();
        }, meanwhile: 1);
        Assert.Equal(0, Hero.OfflineRewardInfoData.packetResult);
        Assert.InRange(Hero.OfflineRewardInfoData.progresstime, tenMinutes, tenMinutes + 1);
        Assert.Equal(earned, Hero.OfflineRewardInfoData.goldoutput.ToDouble(), 1e-6);
    }

    void ASafeBoxIsOpened()
    {
        var boxes = Estates.SafeBoxData.safeBoxCount;
        // The box pays a multiple of the income as it is before the request. One box must be gone
        // afterwards, also when the request had to be sent twice.
        GoldChangesBy(K75PAM.Instant.CityGoldSafeBoxBonusRatio * Income, () => Ask(() => Session.On_rq_city_safebox_use(1, Estates.totalincGold.ToDoubleNoScale())));
        Assert.Equal(boxes - 1, Estates.SafeBoxData.safeBoxCount);
    }

    void TheSeventhDayBringsAGreatKnight()
    {
        const int day = 24 * 3600;
        // The first day's gift was taken in an earlier chapter, so six nights lead from day 2 to
        // day 7.
        for (var number = 2; number <= 7; number++)
        {
            // Overnight the game is minimised.
            client.Host.SetPaused(true);
            Wait(0.1f);
            game.Skip(day);
            client.Host.SetPaused(false);
            Wait(0.1f);
            TakeTheDaysGift();
        }
        Assert.NotNull(GreatKnight);
        Session.On_rq_currency_data(PT_DUNGEON_TICKET_AWAKENING); // as the dungeon's screen does
    }

    void TheGreatKnightIsPromoted()
    {
        // GreatKnight finds the first who can still be promoted, which may be someone else after
        // the promotion, so his number is kept.
        var (number, ticket, diamonds) = (GreatKnight!.serialId, CShop_Manager.Instance.GetInfo(2031)!, Purse.GetValue(PT_DIAMOND));
        Ask(() => Session.On_rq_purchase_item(ticket.Index));
        Assert.Equal((1, diamonds - ticket.PaymentCost), (Purse.GetValue(PT_PROMO_SPECIALTICKET), Purse.GetValue(PT_DIAMOND)));
        Ask(() => K75CharacterUtil.Net_Rq_CharacterPromoUpgrade(Knight(number), [], promoType: 1, ticketCount: 1, isSpecialPromo: true));
        Assert.Equal((2, 0), (Knight(number).promotionLv, Purse.GetValue(PT_PROMO_SPECIALTICKET)));
    }

    void FivePiecesOfEquipmentComeForTickets()
    {
        for (var i = 0; i < 5; i++) Ask(() => Session.On_rq_summon_buy(client.Models.mGacha.EquipGachaData.Normal!.Index));
        // Equal pieces share one entry that counts only the spare ones, so each entry adds one for
        // itself: spares of 2, 0 and 0 make 3 + 1 + 1 = 5.
        Assert.Equal(5, Equipment.dicIndexMyEquipment.Values.Sum(piece => piece.EffectiveCount + 1));
    }

    void DungeonsPayForTheSmith()
    {
        foreach (var material in PlainestPiece.LevelUpCurrencyType)
        {
            // The dungeon is found by name: one whose first drop is BADGE pays PT_DUNGEON_BADGE.
            var dungeon = CDungeonInfo_Manager.Instance.GetInfoList().First(row => $"PT_DUNGEON_{row.DropProperty2[0]}" == $"{material}").Index;
            Ask(() => Session.On_rq_dungeon_start(dungeon, 1));
            Ask(() => Session.On_rq_dungeon_end_Ref(DungeonType.NORMAL, dungeon, 1, isWin: true));
            // The purse must have held none of the material, as it is compared with the drop of
            // the dungeon's first floor alone.
            Assert.Equal(CDungeonFloorData_Manager.Instance.GetInfoList().First(row => row.DungeonInfoIndex == dungeon).DropPropertyValue2[0], Purse.GetValue(material));
        }
    }

    void ThePlainestPieceIsForgedAndWorn()
    {
        var price = GeneralUtils.GetLevelUpCurrencyAmount(PlainestPiece.Grade, 1, isEquipment: true);
        // Each material costs the same price. PlainestPiece goes by grade and table row, which a
        // level doesn't change, so it stays the same piece throughout.
        var left = Array.ConvertAll(PlainestPiece.LevelUpCurrencyType, material => Purse.GetValue(material) - price);
        Ask(() => Session.On_rq_equipment_levelup(PlainestPiece));
        Assert.Equal(2, PlainestPiece.Level);
        Assert.Equal(left, Array.ConvertAll(PlainestPiece.LevelUpCurrencyType, Purse.GetValue));

        // What is worn the player alone decides, so his client shows it at once.
        Ask(() =>
        {
            // Both steps are in one request, so a new client after a death does both. Play's
            // comparison of belongings then tells whether the server agrees.
            Equipment.SetMyEquipmentData(new() { serialnos = [PlainestPiece.SerialID] });
            Session.On_rq_equipment_changemount(0, PlainestPiece.SerialID);
        });
    }
}
