/*
 * Plays one client against its server and checks what knights, the hero and the gods pay for and
 * become, and how parties are kept. Serve works on the server's side of the account, Do lets the
 * client act and then runs the game, and Reconnect logs the same client in again so that it learns
 * what Serve changed. Knight finds a character in the client's model and Held the same one in the
 * account, so both sides can be compared. Character objects from the model stay in use across
 * Reconnect, which updates them in place.
 */
using Hourgate.Game;
using Hourgate.Server;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Server;

public sealed class KnightTests : OnlineTest
{
    /// <summary>
    /// A knight's row grows by 1000 with the later stages: Ilara is 1025, 2025 once promoted and
    /// 3025 once awakened. Ilara isn't among the first five, so tests that need this knight hand it
    /// out first.
    /// </summary>
    const int Rowan = 1001, Ilara = 1025;

    OnlineClient client;

    public KnightTests() => client = game.Join().Login();

    K75CharacterModel Knights => client.Models.mlCharacter;

    [Fact]
    public void ABeginnerHasFiveKnightsAHeroAndTheGods()
    {
        Assert.Equal(5, Knights.MyCharacterCount);
        Assert.Equal(5, Knights.ActiveParty.Count);
        Assert.Empty(Knights.InactivePartyList);
        Assert.Equal(CharacterType.HERO, Knights.heroCharData.characterType);
        Assert.Equal(4, Knights.dicAreaGod.Count);
    }

    [Fact]
    public void ALevelCostsItsPriceAndTheNextWaitsForTheAnswer()
    {
        Give(PT_GOLD, new BigDecimal(1000).ToDoubleNoScale());
        var rowan = Knight(Rowan);
        // The price of two levels from level 1, which is what the first request below buys.
        var price = client.Mine(() => K75Formula.GetCharacterGoldByLevelUpCount(2, 1));
        // All three come before the first answer. The first goes out, the second is held back by
        // it and the third asks for no levels, so just one line is sent and Rowan ends at 1 + 2 =
        // 3.
        Do(() =>
        {
            K75CharacterUtil.Net_Rq_CharacterGold_Level_Up(rowan, 2);
            K75CharacterUtil.Net_Rq_CharacterGold_Level_Up(rowan, 2);
            K75CharacterUtil.Net_Rq_CharacterGold_Level_Up(rowan, 0);
        });
        Assert.Equal(3, rowan.goldLv);
        Assert.Single(client.Said(), line => line == "-> KNIGHT_LEVELUP_GOLD");
        Assert.Equal((new BigDecimal(1000) - price).ToDouble(), client.Models.mlMoney.GetGold().ToDouble(), 1e-6);
        Assert.Equal(Account.Has(PT_GOLD), client.Models.mlMoney.GetGold().ToDoubleNoScale());

        // One request that is out of date buys nothing.
        Do(() => client.Session.On_Rq_Knight_Level_Up_Gold(rowan.serialId, 1, 1, 0, 0));
        Assert.Equal((3, 3), (rowan.goldLv, Held(Rowan).GoldLevel));
    }

    [Fact]
    public void TheHeroKeepsUpWithTheBestOfHisParty()
    {
        var (hero, rowan) = (Knights.heroCharData, Knight(Rowan));
        Give(PT_GOLD, new BigDecimal(1e6).ToDoubleNoScale());
        Do(() => K75CharacterUtil.Net_Rq_CharacterGold_Level_Up(rowan, 9));
        // 1 + 9 = 10, and the hero has the level of the best knight in the party. Without Rowan
        // the other four, all at level 1, bring him back to 1.
        Assert.Equal(10, hero.goldLv);
        Do(() => client.Session.On_rq_knight_party_del(KnightPartyType.General, 0, rowan.serialId));
        Assert.Equal(1, hero.goldLv);
        Assert.Empty(Knights.newCharacterList);
    }

    [Fact]
    public void GoldTrainsAKnightToTheVeryCap()
    {
        const int Alderic = 1010, Ring = 5015;
        // The client works out the cap from its models, the server from the account. Knights, a
        // ring, artifacts, hero level, tower floor, guild and dances are piled up so that a
        // contribution counted on one side only would show.
        Serve<KnightAnswers>(answers =>
        {
            answers.Give(Ilara);
            answers.Give(Alderic);
            var (ilara, rowan) = (Held(Ilara), Held(Rowan));
            (ilara.Promotion, ilara.Awakening, ilara.Row) = (6, 1, Ilara + 2000);
            rowan.Runes.Add(Ring);
            foreach (var artifact in K75TableUtil.Instant.dicAllArtifact.Keys) Account.Artifacts.Add(artifact);
            (Account.HeroLevel, Account.TowerFloor) = (15, 20);
        });
        // Founded by a request before the next Serve, because that one looks the guild up by its
        // member.
        Do(() => client.Session.On_rq_create_guild("Owls", "We hoot.", 1, 0, K75GuildModel.GuildJoinType.Free));
        Serve<KnightAnswers>(_ => game.Server.Storage.FindGuildOf(Account.UserId)!.PointsOfThoseGone = 1e9);
        Reconnect();
        var dances = client.Models.mlHeroDance;
        // Set after the login, so the client hears of these deeds through the quest request; the
        // sum below holds only when it counts every dance.
        Account.Deeds = new() { [QuestContentsType.DUEL] = 100, [QuestContentsType.DUNGEON_WIN] = 100 };
        Do(dances.RequestQuestInfo);
        Assert.Equal(client.Mine(() => K75HeroDanceModel.DanceInfoList.Sum(dance => dance.BaseBonusLevelUp)), dances.KnightGoldLevelMax);

        var rowan = Knight(Rowan);
        var cap = client.Mine(() => K75CharacterUtil.GetCurrentPromotionMaxLevel(rowan) + K75CharacterUtil.GetKnightGoldLevelMaxBonus(rowan));
        // Two levels short of the cap while five are asked for: the request ends at the cap
        // instead of being refused.
        Serve<KnightAnswers>(_ => Held(Rowan).GoldLevel = cap - 2);
        Reconnect();
        Give(PT_GOLD, 1);
        Do(() => K75CharacterUtil.Net_Rq_CharacterGold_Level_Up(rowan, 5));
        Assert.Equal((cap, cap), (rowan.goldLv, Held(Rowan).GoldLevel));
        var price = client.Mine(() => K75CharacterUtil.GetGoldByLevelUpCount(rowan, 1)).ToDoubleNoScale();
        // Sent past K75CharacterUtil with the right level and price, so the refusal at the cap is
        // the server's own.
        Do(() => client.Session.On_Rq_Knight_Level_Up_Gold(rowan.serialId, 1, cap, Account.Has(PT_GOLD), price));
        Assert.Equal((cap, cap), (rowan.goldLv, Held(Rowan).GoldLevel));
    }

    [Fact]
    public void QuestsAreAskedForUntilDuelsAndDungeonsHaveTaughtTheirDances()
    {
        var dances = client.Models.mlHeroDance;
        Account.Deeds[QuestContentsType.DUEL] = 100;
        Do(dances.RequestQuestInfo);
        Account.Deeds[QuestContentsType.DUNGEON_WIN] = 100;
        Do(dances.RequestQuestInfo);
        Do(dances.RequestQuestInfo);
        // The first call asks with duels done, the second with dungeons as well. After that both
        // dances are known and the third call sends nothing.
        Assert.Equal(2, client.Said().Count(line => line == "-> QUEST_LIST"));
    }

    [Fact]
    public void AKnightTranscendsOnceForEachHundredLevels()
    {
        Serve<KnightAnswers>(_ => Held(Rowan).GoldLevel = 250);
        Reconnect();
        var rowan = Knight(Rowan);
        Do(() => K75CharacterUtil.Net_rq_Kight_transcendence(rowan));
        // 250 levels hold two full hundreds. One request takes both, giving 200, and the 50 left
        // over allow no further transcendence.
        Assert.Equal((200, 0), (rowan.transcendLevel, K75CharacterUtil.GetTranscendenceCount(rowan)));

        // The next life begins without.
        Serve<KnightAnswers>(_ => Account.ResetKnights());
        Reconnect();
        Assert.Equal((1, 0), (rowan.goldLv, rowan.transcendLevel));
    }

    [Fact]
    public void MedalsComeBackWhenAKnightForgets()
    {
        Give(PT_STONE_MEDAL, 500);
        var rowan = Knight(Rowan);
        Do(() => K75CharacterUtil.Net_Rq_CharacterDragonStone_Level_Up(rowan, 10));
        Assert.Equal(10, rowan.upgradeLv);
        Assert.InRange(client.Models.mlMoney.GetValue(PT_STONE_MEDAL), 1, 499);
        Assert.Equal(500, EverWon());
        Do(() => K75CharacterUtil.Net_rq_Knight_Reset(rowan));
        Assert.Equal((0, 500), (rowan.upgradeLv, client.Models.mlMoney.GetValue(PT_STONE_MEDAL)));
        Assert.Equal(500, Account.Has(PT_STONE_MEDAL));
        // Neither spending medals nor getting them back changes the number ever won.
        Assert.Equal(500, EverWon());

        // What he learns again is no deed.
        game.Restart(client);
        Do(() => K75CharacterUtil.Net_Rq_CharacterDragonStone_Level_Up(rowan, 10));
        Do(() => K75CharacterUtil.Net_Rq_CharacterDragonStone_Level_Up(rowan, 1));
        // The deed follows the highest level reached: relearning 10 adds nothing and the 11th adds
        // one, where counting each level bought would give 21.
        Assert.Equal((11, 11), (rowan.upgradeLv, Account.Deeds[QuestContentsType.KNIGHT_UPGRADE]));

        double EverWon()
        {
            Do(client.Session.On_rq_accumulation_info);
            return client.Models.mlAccount.MyInfo.medalCount;
        }
    }

    /// <summary>Levels that were still on their way have made it dear.</summary>
    [Fact]
    public void WhatWasOfferedForFreeCostsNothing()
    {
        // From this level on, forgetting costs diamonds. The request below still names one level
        // less, as if it were free, and since the account holds more by then, neither levels nor
        // diamonds are taken.
        var dear = client.Mine(() => K75PAM.Instant.MB_CharacterDragonStoneResetNoFreeLevel);
        Serve<KnightAnswers>(_ => (Held(Rowan).UpgradeLevel, Account.Money[PT_DIAMOND]) = (dear, 500));
        Do(() => client.Session.On_rq_knight_reset(Knight(Rowan).serialId, dear - 1));
        Assert.Equal((dear, 500), (Held(Rowan).UpgradeLevel, Account.Has(PT_DIAMOND)));
    }

    /// <summary>
    /// The price is 100 diamonds: with 99 nothing changes, with exactly 100 the upgrades and the
    /// diamonds both end at 0.
    /// </summary>
    [Theory]
    [InlineData(99, 200, 99)]
    [InlineData(100, 0, 0)]
    public void AKnightWithManyUpgradesForgetsThemForDiamonds(int diamonds, int upgrades, int left)
    {
        Serve<KnightAnswers>(_ => (Held(Rowan).UpgradeLevel, Account.Money[PT_DIAMOND]) = (200, diamonds));
        Do(() => client.Session.On_rq_knight_reset(Knight(Rowan).serialId, 200));
        Assert.Equal((upgrades, left), (Held(Rowan).UpgradeLevel, Account.Has(PT_DIAMOND)));
    }

    [Fact]
    public void GodsGrowByCores()
    {
        Give(PT_STONE_CORE, 10);
        var god = Knights.GodCharData!;
        Do(() => K75CharacterUtil.Net_rq_god_levelup_core(god, 1));
        Assert.Equal((2, 0), (god.godLv, client.Models.mlMoney.GetValue(PT_STONE_CORE)));
        Do(() => client.Session.On_rq_god_levelup_core(god.serialId, 1, 2));
        Assert.Equal(2, god.godLv);
    }

    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(-1, 1, 0)]
    [InlineData(1, 2, 0)] // asked before something else has changed it
    [InlineData(50, 1, 0)] // one level beyond the highest
    [InlineData(int.MaxValue, 1, 0)]
    [InlineData(1, 1, 1000)] // somebody whom the player hasn't
    public void NoGodGrowsByAWrongRequest(int count, int level, int otherSerial)
    {
        // More than enough of both currencies, so a refusal comes from the request and not from
        // the price.
        Give(PT_STONE_CORE, 1e12);
        Give(PT_STONE_MEDAL, 1e12);
        var god = Knights.GodCharData!;
        Do(() => client.Session.On_rq_god_levelup_core(god.serialId + otherSerial, count, level));
        // God levels begin at 1 and upgrades at 0, hence level - 1. A count of 50 goes beyond the
        // highest god level, as 1 + 50 = 51, but that limit isn't the one for upgrades, which get
        // 100,000 instead.
        Do(() => client.Session.On_Rq_Char_LevelUp_DragonStone(god.serialId + otherSerial, count == 50 ? 100_000 : count, level - 1, 1e12));
        Assert.Equal((1, 0), (god.godLv, god.upgradeLv));
        Assert.Equal((1e12, 1e12), (Account.Has(PT_STONE_CORE), Account.Has(PT_STONE_MEDAL)));
    }

    /// <summary>That happens by itself, but whoever asks gets an answer.</summary>
    [Theory]
    [InlineData(-1, true, 0)]
    [InlineData(0, false, 0)]
    [InlineData(5, false, 5)]
    public void SoulStonesBecomeAKnightOnRequest(int more, bool isMissing, int left)
    {
        Serve<KnightAnswers>(answers => answers.GiveSoulStones(Ilara, 1));
        var price = client.Mine(() => CCharacter_Manager.Instance.GetInfo(Ilara)!.SoulStone);
        // Written straight into the account, since GiveSoulStones would turn a full price into a
        // knight at once.
        Held(Ilara).SoulStones = price + more;
        Do(() => client.Session.On_rq_knight_soulstone2knight(Knight(Ilara).serialId));
        // If the price were 30, then 29 stones would stay and make nobody, 30 would leave 0 and 35
        // would leave 5.
        Assert.Equal((isMissing, isMissing ? price + more : left), (Knight(Ilara).onlySoulStone, Held(Ilara).SoulStones));
        Do(() => client.Session.On_rq_knight_soulstone2knight(Knight(Ilara).serialId)); // nobody comes twice
        Assert.Equal(isMissing ? price + more : left, Held(Ilara).SoulStones);
    }

    [Fact]
    public void SoulStonesBecomeAKnightWhoIsPromotedForGood()
    {
        // As many as make him, and as many again to promote him once.
        Serve<KnightAnswers>(answers => answers.GiveSoulStones(Ilara, 10));
        Assert.True(Knight(Ilara).onlySoulStone);
        var price = client.Mine(() => CCharacter_Manager.Instance.GetInfo(Ilara)!.SoulStone);
        // Makes 2 * price in all with the 10 from before. One price is used up for the knight, the
        // other is left for the promotion.
        Serve<KnightAnswers>(answers => answers.GiveSoulStones(Ilara, 2 * price - 10));
        var ilara = Knight(Ilara);
        Assert.Equal((false, price), (ilara.onlySoulStone, ilara.soulStone));
        Assert.Contains(ilara.serialId, Knights.InactivePartyList);

        var step = client.Mine(() => K75CharacterUtil.GetNextPromotion(ilara))!;
        // Rows of 0 are empty places, and the first knight asked for is Ilara, who is put in front
        // of stuff separately.
        var others = step.RequireCharacter.Where(row => row > 0).Skip(1).ToList();
        Serve<KnightAnswers>(answers => others.ForEach(row => answers.GiveSoulStones(row, 100)));
        List<long> stuff = [ilara.serialId, .. others.Select(row => Knight(row).serialId)];
        var before = Knight(others[0]).soulStone;
        Assert.True(client.Mine(() => K75CharacterUtil.IsPossiblePromoKnight(ilara)));

        // Somebody who lacks stones spoils it for all.
        Do(() => K75CharacterUtil.Net_Rq_CharacterPromoUpgrade(ilara, [stuff[0], stuff[1], Knight(Rowan).serialId], 0, 0, false));
        // Not even the stones of Ilara and the first helper are gone, so one unfit knight leaves
        // the others untouched.
        Assert.Equal((1, price, before), (ilara.promotionLv, ilara.soulStone, Knight(others[0]).soulStone));

        Do(() => K75CharacterUtil.Net_Rq_CharacterPromoUpgrade(ilara, stuff, 0, 0, false));
        Assert.Equal((2, 0, Ilara + 1000), (ilara.promotionLv, ilara.soulStone, ilara.tableIndex));
        Assert.True(Knight(others[0]).soulStone < before);

        Reconnect();
        Assert.Equal((2, 0, Ilara + 1000), (ilara.promotionLv, ilara.soulStone, ilara.tableIndex));
    }

    [Fact]
    public void AnAwakenedKnightHasPaidAndChanged()
    {
        Serve<KnightAnswers>(answers =>
        {
            answers.Give(Ilara);
            (Held(Ilara).Promotion, Held(Ilara).Row) = (5, Ilara + 1000);
        });
        Give(PT_PROMO_SPECIALTICKET, 20);
        Give(PT_AWAKENING_STONE, 100);
        Reconnect();
        var ilara = Knight(Ilara);
        // Awakening needs promotion 6 and Ilara has 5; no ticket is taken.
        Do(() => K75CharacterUtil.Net_Rq_CharacterAwakeningUpgrade(ilara, [], 1, 10, true)); // too early
        Assert.Equal((0, 20), (ilara.awakeningLv, client.Models.mlMoney.GetValue(PT_PROMO_SPECIALTICKET)));
        Do(() => K75CharacterUtil.Net_Rq_CharacterPromoUpgrade(ilara, [], 1, 8, true));
        Assert.Equal((6, 12), (ilara.promotionLv, client.Models.mlMoney.GetValue(PT_PROMO_SPECIALTICKET)));
        Do(() => K75CharacterUtil.Net_Rq_CharacterAwakeningUpgrade(ilara, [], 1, 10, true));
        Assert.Equal((1, Ilara + 2000), (ilara.awakeningLv, ilara.tableIndex));
        // Of 20 tickets the promotion took 8 and the awakening 10, which leaves 2; the awakening
        // also used up all 100 stones.
        Assert.Equal((2, 0), (client.Models.mlMoney.GetValue(PT_PROMO_SPECIALTICKET), client.Models.mlMoney.GetValue(PT_AWAKENING_STONE)));

        // The second time for soul stones.
        var price = client.Mine(() => K75CharacterUtil.GetPrice(K75CharacterUtil.GetNextAwakening(ilara)!));
        Serve<KnightAnswers>(answers => price.ForEach(part => answers.GiveSoulStones(part.Knight.Index, 1200)));
        var givers = price.ConvertAll(part => Knight(part.Knight.Index));
        // Worked out before the request, since afterwards the client's objects hold the new
        // numbers.
        var left = givers.Zip(price, (giver, part) => giver.soulStone - part.Stones).ToList();
        // The first awakening left no stones, so exactly the price is given and 0 must remain.
        Give(PT_AWAKENING_STONE, client.Mine(() => K75CharacterUtil.GetNextAwakening(ilara)!.AwakeningStone));
        Do(() => K75CharacterUtil.Net_Rq_CharacterAwakeningUpgrade(ilara, givers.ConvertAll(giver => giver.serialId), 0, 0, false));
        Assert.Equal((2, 0), (ilara.awakeningLv, client.Models.mlMoney.GetValue(PT_AWAKENING_STONE)));
        Assert.Equal(left, givers.ConvertAll(giver => giver.soulStone));
        Reconnect();
        Assert.Equal((2, Ilara + 2000), (ilara.awakeningLv, ilara.tableIndex));
    }

    /// <summary>It may take more of them than the request can name.</summary>
    [Fact]
    public void HundredsOfTicketsAwakenAKnightAgain()
    {
        Serve<KnightAnswers>(answers =>
        {
            answers.Give(Ilara);
            (Held(Ilara).Promotion, Held(Ilara).Awakening, Held(Ilara).Row) = (6, 1, Ilara + 2000);
        });
        Reconnect();
        var ilara = Knight(Ilara);
        var (tickets, stones) = client.Mine(() => (K75CharacterUtil.GetNeedSpecialAwakeningTicketCount(ilara), K75CharacterUtil.GetNeedSpecialAwakeningStoneCount(ilara)));
        Give(PT_PROMO_SPECIALTICKET, tickets + 3);
        Give(PT_AWAKENING_STONE, stones + 4);
        Do(() => K75CharacterUtil.Net_Rq_CharacterAwakeningUpgrade(ilara, [], 1, tickets, true));
        Assert.Equal((2, 3, 4), (ilara.awakeningLv, client.Models.mlMoney.GetValue(PT_PROMO_SPECIALTICKET), client.Models.mlMoney.GetValue(PT_AWAKENING_STONE)));
    }

    [Fact]
    public void PartiesOutliveTheServer()
    {
        Serve<KnightAnswers>(answers => answers.Give(Ilara));
        var (ilara, rowan) = (Knight(Ilara), Knight(Rowan));
        Do(() => K75CharacterUtil.Net_rq_Knight_party_change(KnightPartyType.General, ilara.serialId, rowan.serialId));
        Do(() => K75CharacterUtil.Net_rq_Knight_party_changeSlot(KnightPartyType.General, 2));
        Do(() => K75CharacterUtil.Net_rq_Knight_party_Del(KnightPartyType.General, rowan));
        Do(() => client.Session.On_rq_knight_party_member_buy());
        // Before the login this sees what the client made of the answers, after it what the server
        // has kept.
        Check();
        Reconnect();
        Check();

        void Check()
        {
            Assert.Contains(ilara.serialId, Knights.partySerials[0]);
            Assert.DoesNotContain(rowan.serialId, Knights.partySerials[0]);
            // Slot 2 starts with the first five knights and loses Rowan, which makes 4; the bought
            // place raises the limit to 6 and leaves two free. Ilara joined slot 0 and is
            // therefore idle in slot 2.
            Assert.Equal((2, 4, 6), (Knights.activeSlot, Knights.ActiveParty.Count, Knights.currentActiveSlotMaxCount));
            Assert.Equal([K75CharacterModel.FreePlace, K75CharacterModel.FreePlace], Knights.activeListForUI.Skip(4));
            Assert.Equal([ilara.serialId, rowan.serialId], Knights.InactivePartyList);
            Assert.Equal(0, client.Models.mlMoney.GetValue(PT_DIAMOND));
        }
    }

    [Fact]
    public void MissionsHavePartiesOfTheirOwn()
    {
        Serve<KnightAnswers>(answers => answers.Give(Ilara));
        var (session, missions, ilara, rowan, road) = (client.Session, client.Models.mlSpecialMission, Knight(Ilara), Knight(Rowan), Knights.ActiveParty.ToList());
        // Slot 3 gets Rowan, whom Ilara then replaces; slot 2 gains Rowan and loses the same
        // knight again. Changes in slot 2 mustn't reach the active slot 3 or the party on the
        // road.
        Do(() =>
        {
            session.On_rq_Knight_party_slotChange(KnightPartyType.Soul, 3);
            session.On_rq_knight_party_add(KnightPartyType.Soul, 3, rowan.serialId);
            session.On_rq_knight_party_change(KnightPartyType.Soul, 3, ilara.serialId, rowan.serialId);
            session.On_rq_knight_party_add(KnightPartyType.Soul, 2, rowan.serialId);
            session.On_rq_knight_party_del(KnightPartyType.Soul, 2, rowan.serialId);
        });
        Check();
        client = game.Return(client, restart: true);
        game.Run(0.1f);
        // The old model belonged to the former client. Knights needs no such care, as it asks the
        // current client each time.
        missions = client.Models.mlSpecialMission;
        Check();

        void Check()
        {
            Assert.Equal((3, 5), (missions.CurrentPartySlotIndex, missions.MaxPartyMemberCount));
            Assert.Equal([ilara.serialId], missions.GetActivePartyList());
            Assert.Equal(road, Knights.ActiveParty);
        }
    }

    [Fact]
    public void APartyHasOneToAllOfItsPlacesFilledWithKnights()
    {
        Serve<KnightAnswers>(answers => answers.Give(Ilara));
        var (session, ilara, party) = (client.Session, Knight(Ilara).serialId, Knights.ActiveParty.ToList());
        // Each request would break a rule of the party: a sixth knight, the hero among the
        // knights, the same knight twice, and a slot 9, once for adding and once for choosing.
        Do(() =>
        {
            session.On_rq_knight_party_add(KnightPartyType.General, 0, ilara); // full
            session.On_rq_knight_party_change(KnightPartyType.General, 0, Knights.heroCharData.serialId, party[0]);
            session.On_rq_knight_party_change(KnightPartyType.General, 0, party[1], party[0]);
            session.On_rq_knight_party_add(KnightPartyType.General, 9, ilara);
            session.On_rq_Knight_party_slotChange(KnightPartyType.General, 9);
        });
        Assert.Equal(party, Knights.ActiveParty);
        // Asked before the first answer, when the client still sees them all.
        Do(() => party.ForEach(knight => session.On_rq_knight_party_del(KnightPartyType.General, 0, knight)));
        Assert.Equal([party[^1]], Knights.ActiveParty);
        Assert.Equal(Account.RoadParties.Slots[0], Knights.ActiveParty);
    }

    K75CharacterData Knight(int row) => client.Mine(() => Knights.FindHoldCharacter(row))!;
    /// <summary>
    /// Compares the last three digits, which stay when a knight is promoted: 1025, 2025 and 3025
    /// all give 25. The limits keep out characters with rows beyond that range, and Single fails if
    /// nobody or more than one fits.
    /// </summary>
    HeldCharacter Held(int row) => Account.Characters.Single(one => one.Row % 1000 == row % 1000 && one.Row is > 1000 and < 4000);

    /// <summary>
    /// The account gains the amount while the client's balance is set to it, so the two agree only
    /// when the account had none before.
    /// </summary>
    void Give(CurrencyType type, double amount)
    {
        Serve<KnightAnswers>(_ => Account.Gain(type, amount));
        Do(() => client.Models.mlMoney.SetValue(type, amount, permitSetGold: true));
    }

    /// <summary>
    /// Whatever one action sends goes out before the game runs on; a step that depends on an
    /// earlier answer needs a Do of its own.
    /// </summary>
    void Do(Action action)
    {
        client.Mine(action);
        game.Run(0.1f);
    }

    void Reconnect()
    {
        game.Restart(client);
        game.Run(0.1f);
    }
}
