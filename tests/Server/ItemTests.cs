/*
 * Plays one client against a server and checks equipment, runes, summons, secret files and chests.
 * Tests usually change Account, the server's side, directly, let the client hear of it through
 * Return, send requests with Ask and then compare the client's models, the account or both.
 * Equipment, Piece and Purse read from the current client, which Return replaces, so a model kept
 * in a variable goes stale after it.
 */
using Hourgate.Game;
using Hourgate.Server;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Server;

public sealed class ItemTests : OnlineTest
{
    // Helmets of grades 1 and 2, whose levels cost badges and flags.
    const int Plain = 100_010, Better = 100_030;

    // One piece of equipment for a ticket, and a premium one for patience.
    const int OnePiece = 110, FreePiece = 121;

    OnlineClient client;

    public ItemTests() => client = game.Join().Login();

    K75EquipmentModel Equipment => client.Models.mlEquipmentInventory;
    MyEquipment Piece(int row) => Equipment.dicIndexMyEquipment[row];
    double Purse(CurrencyType type) => client.Models.mlMoney.GetValue(type);

    /// <summary>
    /// Sends, then runs the game for 0.1, which lets the answer reach the models unless a test
    /// delays it. Requests that have to go out together can't go through Ask one by one.
    /// </summary>
    void Ask(Action<NetworkSession> request)
    {
        request(client.Session);
        game.Run(0.1f);
    }

    void Return(bool restart = false) => client = game.Return(client, restart);

    /// <summary>Gives the account something, of which the next login tells.</summary>
    void Own(params (int Row, int Count)[] items)
    {
        // Each Add is one copy: the first makes the piece, later ones raise its Count.
        // EffectiveCount leaves the piece itself out, so four copies of Plain mean Count 4 and
        // three to spare.
        foreach (var (row, count) in items)
            for (var i = 0; i < count; i++) Account.Equipment.Add(row);
        foreach (var type in new[] { PT_DUNGEON_BADGE, PT_DUNGEON_FLAG }) Account.Gain(type, 50);
        Return();
    }

    [Fact]
    public void WhatWasSummonedIsThereTheNextTime()
    {
        Account.Gain(PT_SUMMON_N_TICKET_EQUIP, 1);
        Ask(session => session.On_rq_summon_buy(OnePiece));
        Ask(session => session.On_rq_summon_buy(OnePiece)); // there is no second ticket
        var piece = Assert.Single(Equipment.dicIndexMyEquipment).Key;
        Assert.Equal((0, 1), (Purse(PT_SUMMON_N_TICKET_EQUIP), Purse(PT_SUMMON_N_EQUIP_POINT)));
        Assert.True(client.Models.mGacha.IsOwnedDict[piece]);
        Return(restart: true);
        Assert.Equal(piece, Assert.Single(Equipment.dicIndexMyEquipment).Key);
    }

    [Fact]
    public void AFreeSummonComesOnceInItsTime()
    {
        Ask(session => session.On_rq_summon_buy(FreePiece));
        Ask(session => session.On_rq_summon_buy(FreePiece));
        // Counts copies and not items, as a second summon might bring the same piece again and
        // leave the number of items at one.
        Assert.Equal(1, Account.Equipment.Items.Sum(item => item.Count));
        // The wait is 20 hours, or 72,000 seconds; the lower limit leaves 360 seconds for time
        // that has passed since the summon.
        Assert.InRange(client.Models.mGacha.EquipGachaData.FreeTimerValue, 19.9f * 3600, 20 * 3600);
        // By the stored wait of 24 hours, three would still be left after 21. The summon is
        // granted all the same, so the present 20 hours count.
        Account.SummonWaits[FreePiece] = new(game.Server.Now - 21 * 3600, 24 * 3600); // as it was when that took a day
        Ask(session => session.On_rq_summon_buy(FreePiece));
        Assert.Equal(2, Account.Equipment.Items.Sum(item => item.Count));
    }

    [Fact]
    public void ALevelCostsItsPriceAndHalfOfItComesBack()
    {
        Own((Plain, 1));
        Ask(session => session.On_rq_equipment_levelup(Piece(Plain)));
        Ask(session => session.On_rq_equipment_levelup(Piece(Plain)));
        Assert.Equal((3, 9, 9), (Piece(Plain).Level, Purse(PT_DUNGEON_BADGE), Purse(PT_DUNGEON_FLAG)));

        Ask(session => session.On_rq_equipment_levelup(Piece(Plain))); // too dear
        Assert.Equal((3, 9), (Piece(Plain).Level, Purse(PT_DUNGEON_BADGE)));

        Ask(session => session.On_rq_equipment_reset(Piece(Plain), 1e9)); // what the client claims doesn't count
        // Two levels took 41 of the 50 badges. Half of that is 20.5, which with the 9 left makes
        // 29.5.
        Assert.Equal((1, 29.5), (Piece(Plain).Level, Purse(PT_DUNGEON_BADGE)));
    }

    [Fact]
    public void APromotionUsesCopiesUp()
    {
        Own((Better, 2), (Plain, 4));
        // Takes one spare Better and two spare Plain: 2 - 1 leaves the piece with no copy to
        // spare, 4 - 2 leaves Plain with one.
        Ask(session => session.On_rq_equipment_promote(Piece(Better), [Better, Plain, 0, 0]));
        Assert.Equal((2, 0, 1), (Piece(Better).Rarity, Piece(Better).EffectiveCount, Piece(Plain).EffectiveCount));
    }

    /// <summary>
    /// Each row breaks one condition of the promotion above. A piece can't use itself up, so one
    /// Better has no copy to give, and two Plain have just one where two are needed. The other rows
    /// name the wrong pieces, the right ones in the wrong order or too few.
    /// </summary>
    [Theory]
    [InlineData(1, 4, Better, Plain)] // no copy to spare
    [InlineData(2, 2, Better, Plain)]
    [InlineData(3, 4, Better, Better)] // its own copies twice
    [InlineData(3, 4, Plain, Better)]
    [InlineData(3, 4, Better, 0)]
    public void ARefusedPromotionChangesNothing(int better, int plain, int first, int second)
    {
        Own((Better, better), (Plain, plain));
        Ask(session => session.On_rq_equipment_promote(Piece(Better), [first, second]));
        Assert.Equal((1, better, plain), (Piece(Better).Rarity, Account.Equipment.Items[0].Count, Account.Equipment.Items[1].Count));
    }

    [Fact]
    public void AClientThatMissedAnAnswerLearnsHowTheItemStands()
    {
        Own((Plain, 1));
        // Raised behind the client's back, which still asks from level 1. Nothing is sold, as the
        // 50 badges show, but the answer carries level 7 and puts the client right.
        Account.Equipment.Items[0].Level = 7;
        Ask(session => session.On_rq_equipment_levelup(Piece(Plain)));
        Assert.Equal((7, 50), (Piece(Plain).Level, Purse(PT_DUNGEON_BADGE)));
    }

    [Fact]
    public void EachLoadoutRemembersWhatIsWorn()
    {
        Own((Plain, 1), (Better, 1));
        Equipment.SetCurrentEquipmentSlotIndex(2);
        Ask(session => session.On_rq_equipment_activeslot());
        // Both are helmets and share one place, so Better takes Plain's in loadout 2, while
        // loadout 4 keeps Plain.
        Ask(session => session.On_rq_equipment_changemount(2, Piece(Plain).SerialID));
        Ask(session => session.On_rq_equipment_changemount(2, Piece(Better).SerialID));
        Ask(session => session.On_rq_equipment_changemount(4, Piece(Plain).SerialID));
        Return();
        Assert.Equal(Better, Assert.Single(Equipment.MyCurrentEquippedEquipments, piece => piece != null)!.TableIndex);
        Assert.Equal(Plain, Equipment.MyEquippedEquipmentBySlots[4][0]!.TableIndex);
    }

    [Fact]
    public void WhatIsPutOnWithoutALineStaysOn()
    {
        const int Artifact = 200_010;
        Account.Artifacts.Add(Artifact);
        Own((Plain, 1), (Better, 1));
        Ask(session => session.On_rq_equipment_changemount(3, Piece(Plain).SerialID));
        game.Type("drop all");
        game.Run(0.1f);

        // As screens do: the model first.
        Equipment.SetCurrentEquipmentSlotIndex(3);
        client.Session.On_rq_equipment_activeslot();
        Equipment.SetMyEquipmentData(new() { slot = 3, serialnos = [Piece(Better).SerialID] });
        client.Session.On_rq_equipment_changemount(3, Piece(Better).SerialID);
        client.Session.On_rq_artifact_changemount(0, 1);
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(0.1f);
        // The first round sees the client that has made up for the lost line, the second a new
        // login, which knows only what the server has kept.
        for (var login = 1; login <= 2; login++)
        {
            Assert.Equal(Better, Assert.Single(Equipment.MyCurrentEquippedEquipments, piece => piece != null)!.TableIndex);
            Assert.Equal(Artifact, Assert.Single(client.Models.mlArtifactInventory.MyCurrentEquippedArtifacts, one => one != null)!.TableIndex);
            if (login == 1) Return();
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TwoRunesAndSomeShardsMakeABetterOne(bool isAnswerLost)
    {
        const int Bark = 5010, Apron = 5020;
        Account.Runes.Add(new() { Serial = 1, Row = Bark, Count = 3 });
        Account.Gain(PT_RUNE_PIECE, 25);
        Return();
        var runes = client.Models.mlKnightRuneModel;
        // A delay of 5 outlasts the 0.1 that Ask runs, so the client starts again without the
        // answer. Restart keeps the client and its models, which is why runes can still be read
        // below.
        if (isAnswerLost) game.Server.Mischief.Delay = 5;
        Ask(session => session.On_rq_rune_combine(1));
        if (isAnswerLost) game.Restart(client);
        Ask(session => session.On_rq_rune_combine(1)); // one is left
        // One combination takes two Bark and 10 shards: 3 - 2 = 1 and 25 - 10 = 15.
        Assert.Equal((1, 1, 15), (runes.FindRuneByTableIndex(Bark)!.haveCount, runes.FindRuneByTableIndex(Apron)!.haveCount, Purse(PT_RUNE_PIECE)));
    }

    [Fact]
    public void ARuneThatNoTableKnowsIsNotTheClientsFault()
    {
        Account.Runes.Add(new() { Serial = 1, Row = 1, Count = 1 });
        Ask(session => session.On_rq_rune_list());
        Assert.Single(TakeFailures());
        Assert.True(client.Session.isConnected);
    }

    [Fact]
    public void ASummonedKnightJoinsAndMayOpenASecretFile()
    {
        // Rowan is there from the start, Lirien isn't.
        const int File = 2_009_950, Lirien = 1002;
        Account.Gain(PT_SECRET_DUST, 1000);
        // Refused without Lirien and without taking dust, since 990 of 1000 are left after the one
        // level that succeeds.
        Ask(session => session.On_rq_secretfile_levelup(File, 1, 0));
        Assert.Equal(1, client.Models.mSecretFile.FindSecretFileByIndex(File)!.Level);

        while (!client.Models.mlCharacter.IsCharacterOwned(Lirien))
        {
            Account.Gain(PT_SUMMON_N_TICKET_KNIGHT, 10);
            Ask(session => session.On_rq_summon_buy(11));
        }
        Ask(session => session.On_rq_secretfile_levelup(File, 1, 0));
        Assert.Equal((2, 990), (client.Models.mSecretFile.FindSecretFileByIndex(File)!.Level, Purse(PT_SECRET_DUST)));
    }

    [Fact]
    public void AKnightChangesRunes()
    {
        const int Bark = 5010, Apron = 5020, Slipper = 5022;
        Account.Runes.AddRange([new() { Serial = 1, Row = Bark, Count = 1 }, new() { Serial = 2, Row = Apron, Count = 1 }, new() { Serial = 3, Row = Slipper, Count = 1 }]);
        // One of grade 2 can wear both ranks.
        var knight = Account.Characters[^1];
        knight.Row = client.Mine(() => K75TableUtil.Instant.dicAllLibraryCharacters.Values.First(one => one.grade == 2).tableIndex);
        // Brings the balance to exactly 10, whatever the account had, because the refusal below
        // depends on it.
        Account.Gain(PT_DIAMOND, 10 - Account.Has(PT_DIAMOND));
        Return();
        // Bark goes on, then Slipper beside it, then Apron in Bark's place, which gives Bark back.
        // Returning to Bark would cost 20 with 10 in hand and is refused, so Apron and Slipper
        // stay on.
        foreach (var rune in new[] { 1, 3, 2, 1 }) Ask(session => session.On_rq_rune_mount(knight.Serial, rune)); // the last step down costs 20 diamonds
        Assert.Equal([Apron, Slipper], client.Models.mlCharacter.FindCharacterFromSerialId(knight.Serial)!.kinghtEquipedRune.equipedRuneList);
        Assert.Equal([1, 0, 0], Account.Runes.Select(rune => rune.Count));
        Assert.Equal(1, client.Models.mlKnightRuneModel.FindRuneByTableIndex(Bark)!.haveCount);
        Account.Gain(PT_DIAMOND, 15);
        Ask(session => session.On_rq_rune_mount(knight.Serial, 1));
        // 10 + 15 - 20 = 5: the same request goes through once there is enough.
        Assert.Equal(5, Purse(PT_DIAMOND));
    }

    [Fact]
    public void AChestHoldsThreeThingsAndAPartOfARebirth()
    {
        const int Iron = 2, Keys = 10;
        (Account.BestStage, Account.HeroLevel) = (200, 3);
        // Enough for 40 chests of ten keys each, so the 41st request below has to be refused.
        Account.Gain(PT_CHEST_KEY_STAGE, 40 * Keys);
        var opened = client.Collect<rs_chest_open>();
        for (var i = 0; i < 41; i++) Ask(session => session.On_rq_chest_open(Iron, float.PositiveInfinity, 0));
        Assert.Equal((sbyte)PACKET_RESULT.eNotEnough1, opened[^1].result);
        Assert.Equal(0, Account.Has(PT_CHEST_KEY_STAGE));

        // A coin that is drawn twice is one find.
        var finds = opened.SkipLast(1).Select(answer => answer.rewardType.Zip(answer.rewardTypeParam, answer.rewardValue).ToList()).ToList();
        Assert.All(finds, chest => Assert.Distinct(chest.Where(gift => gift.First == (int)MailType.MSGTYPE_PROPERTY).Select(gift => gift.Second)));
        Assert.Equal(3, finds.Max(chest => chest.Count));
        var gifts = finds.SelectMany(chest => chest).ToList();
        // An owned piece stands for 1 + its spare copies, which makes the sum equal to the number
        // of pieces found.
        Assert.Equal(gifts.Count(gift => gift.First == (int)MailType.MSGTYPE_GACHA_HERO_ITEM), Equipment.dicIndexMyEquipment.Values.Sum(item => 1 + item.EffectiveCount));
        // One or two percent, since an iron chest takes ten keys.
        var rebirth = client.Mine(() => K75Formula.BeforeBonusRebirthEarnMedalAmount(200)) * (1 + client.Mine(() => GeneralUtils.BonusMedalAmountByHeroLevel(3)) / 100);
        var medals = gifts.Where(gift => gift is { First: (int)MailType.MSGTYPE_PROPERTY, Second: (int)PT_STONE_MEDAL }).ToList();
        // Assert.All passes on an empty list, so there must be medals to check.
        Assert.NotEmpty(medals);
        // The upper limit allows for three finds in one gift and one medal more on each: for a
        // rebirth of 1000 a gift lies between 10 and 3 * (20 + 1) = 63.
        Assert.All(medals, gift => Assert.InRange(gift.Third, rebirth * 0.01, 3 * (rebirth * 0.02 + 1)));
    }
}
