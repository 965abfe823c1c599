/*
 * Plays with equipment and artifacts through the popups, and checks the client's models, the
 * player's purse and the account on the server. Most tests put items into the account, call Return
 * so that the client learns of them, open the inventory and tap buttons by their text. Typed
 * commands make the server refuse, answer late or drop the line, and LoseTheAnswerTo combines
 * delay and drop. The helpers at the end let game time pass after a tap, so that popups and
 * answers can follow.
 */
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Journeys;

/// <summary>A player and what he wears, through the hero's popup.</summary>
public sealed class GearTests : JourneyTest
{
    /// <summary>
    /// Table rows. The first three go on the same place, so each takes off the other; Kindling is
    /// of another type and has its own tab.
    /// </summary>
    const int AcornCap = 100_010, SundayHat = 100_020, Ironbark = 100_030, Kindling = 100_013; // the third is of grade 2
    const int FirstSupport = 200_010, SecondSupport = 200_011, OtherMain = 200_022, Coaster = 200_020; // the last two are of grade 2

    K75EquipmentModel Equipment => client.Models.mlEquipmentInventory;
    /// <summary>
    /// Throws if the player doesn't have the piece.
    /// </summary>
    MyEquipment Piece(int row) => Equipment.dicIndexMyEquipment[row];

    [Fact]
    public void APieceIsPutOnWithOneTapInTheLoadoutInUse()
    {
        Own(AcornCap, SundayHat);
        Open<UI_MonoBase>(UI_TYPE.UI_INVENTORY_POPUP);
        Wear(SundayHat);
        Tap("2");
        Assert.Equal(2, client.Mine(() => Buttons("Wear").Count)); // nothing is worn here
        // Three changes in a row within the second loadout; the hat in the first must stay as it
        // was.
        Wear(AcornCap);
        Wear(SundayHat);
        Wear(AcornCap);
        Return();
        // The button says 2, but loadouts count from zero.
        Assert.Equal(1, Equipment.MyCurrentEquipmentSlotIndex);
        Assert.Equal([SundayHat, AcornCap], Equipment.MyEquippedEquipmentBySlots.Take(2).Select(row => row[0]!.TableIndex));
        Assert.Equal([false, true], new[] { 0, 1 }.Select(loadout => Piece(AcornCap).IsEquipped[loadout]));
    }

    /// <summary>Four pieces of the wayfarer's take a fifth off.</summary>
    [Fact]
    public void ASetThatMakesTrainingCheaperDoes()
    {
        foreach (var one in Account.Characters) one.GoldLevel = 50;
        Return();
        var before = Price();
        // The hat and the three rows after it are the wayfarer's four pieces.
        foreach (var row in new[] { SundayHat, SundayHat + 1, SundayHat + 2, SundayHat + 3 }) Account.Equipment.Add(row).WornIn = 1;
        Return();
        // The tolerance goes with the price: for 1000 the result must be 800, give or take 0.001.
        Assert.Equal(before * 0.8, Price(), before * 1e-6);
        client.Mine(() => client.Models.mlAccount.UpdateSysData());
        Assert.Equal("20%", client.Models.mlAccount.kMoney_Status_Data.Single(row => row.SysType == SysEffectType.DECREASE_KNIGHT_LEVELUP_COST).kValue[^1]);

        // Has to listen before the request is made. The server works out the price itself, and
        // must arrive at the same four fifths as the client.
        var answers = client.Collect<rs_knight_levelup_gold>();
        client.Mine(() => Money.EarnGold(new(1e9), characterUpdateCheck: true));
        client.Mine(() => K75CharacterUtil.Net_Rq_CharacterGold_Level_Up(Knight(), 1));
        game.Run(0.5f);
        Assert.Equal(before * 0.8, BigDecimal.FromDoubleNoScale(Assert.Single(answers).decgold).ToDouble(), before * 1e-6);

        double Price() => client.Mine(() => K75CharacterUtil.GetGoldByLevelUpCount(Knight(), 1).ToDouble());
        // Looked up at each call, as Return may have put other objects into the models.
        K75CharacterData Knight() => client.Models.mlCharacter.FindCharacterFromSerialId(client.Models.mlCharacter.PartyOfTheRoad[0])!;
    }

    [Fact]
    public void WhatTheServerRefusesComesOffAgain()
    {
        Own(AcornCap, SundayHat);
        Open<UI_MonoBase>(UI_TYPE.UI_INVENTORY_POPUP);
        Wear(AcornCap);
        // Must be typed before the tap, because it is the next request that is refused.
        game.Type("refuse 1");
        Tap("Wear"); // the other one
        Assert.True(Sees(client.Text("eFAIL")));
        // The client puts a piece on before it is answered, so after the refusal the former one
        // has to come back.
        Assert.Equal(AcornCap, Equipment.MyCurrentEquippedEquipments[0]!.TableIndex);
        Assert.Equal([true, false], new[] { AcornCap, SundayHat }.Select(row => Piece(row).IsEquipped[0]));

        Tap("2"); // nothing is worn here
        game.Type("refuse 1");
        // Wear would fail here, since it expects the piece to stay on; so the button is clicked
        // directly.
        client.Mine(() => Buttons("Wear")[0].Node.GetAbove<Hourgate.Engine.UIButton>()!.Click());
        game.Run(0.5f);
        Assert.Null(Equipment.MyCurrentEquippedEquipments[0]);
    }

    /// <summary>Whoever chooses who fights compares them with the party.</summary>
    [Fact]
    public void WhatIsPutOnStrengthensTheReserveAtOnce()
    {
        // The last of the party is taken out of it on the server, so he is in the reserve when Own
        // lets the player return.
        var reserve = Account.RoadParties.Slots[0][^1];
        Account.RoadParties.Slots[0].Remove(reserve);
        Own(SundayHat);
        Open<UI_MonoBase>(UI_TYPE.UI_INVENTORY_POPUP);
        var before = Critical();
        Wear(SundayHat);
        Assert.True(Critical() > before);

        double Critical() => client.Models.mlCharacter.FindCharacterFromSerialId(reserve)!.mainStat.totalCriticalRatio;
    }

    [Fact]
    public void WhatIsPutOnRightAfterARefusalStaysOn()
    {
        Own(AcornCap, SundayHat, Ironbark);
        Open<UI_MonoBase>(UI_TYPE.UI_INVENTORY_POPUP);
        // With half a second's delay, the hat is still on when Wear looks after 0.2 seconds, and
        // the refusal comes later.
        game.Type("late 0.5");
        game.Type("refuse 1");
        Wear(SundayHat);
        game.Until(() => Sees(client.Text("eFAIL")));
        Wear(Ironbark); // before the server has said what is worn
        // Time enough for the late answers. The list of what is worn, sent after the refusal, must
        // not take Ironbark off.
        game.Run(3);
        Assert.Equal(Ironbark, Equipment.MyCurrentEquippedEquipments[0]?.TableIndex);
    }

    [Fact]
    public void AnArtifactIsStillNewAfterTheLineWasLost()
    {
        Account.Artifacts.Add(FirstSupport);
        Return();
        var artifacts = client.Models.mlArtifactInventory;
        // The mark is set on the client, with the serial number from the account, so that it can
        // be matched with the piece in the server's new list.
        client.Mine(() => artifacts.SetNewArtifact(new() { serialno = Account.Artifacts.Items[0].Serial, tableindex = FirstSupport, level = 1, raretype = 1, count = 1 }));
        Open<UI_MonoBase>(UI_TYPE.UI_INVENTORY_POPUP);
        Tap("Artifacts");
        // Calls what a lost line calls, which empties the list of artifacts before the real break
        // below.
        client.Mine(() => client.Session.ReConnectDel.Call(client.Session));
        game.Run(0.1f);
        Assert.True(Sees(client.Text("173424"))); // none, until the server has listed them
        game.Type("drop all");
        game.Run(0.1f);
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(0.1f);
        Assert.True(artifacts.dicIndexMyArtifact[FirstSupport].IsNew);
    }

    [Fact]
    public void WhatIsNewIsMarkedUntilItsTabWasLeft()
    {
        Own(AcornCap);
        // As a summon brings them.
        client.Mine(() =>
        {
            Equipment.SetNewEquipment(new() { serialno = 2, tableindex = SundayHat, level = 1, raretype = 1, count = 1 });
            Equipment.SetNewEquipment(new() { serialno = 3, tableindex = Kindling, level = 1, raretype = 1, count = 1 });
        });
        var popup = Open<UI_MonoBase>(UI_TYPE.UI_INVENTORY_POPUP);
        // Index 0 is the hat's type, 3 is Kindling's. The popup opens on the hat's tab, which
        // counts as seen at once, though the hat's card keeps its mark until the tab is left.
        Assert.Equal([false, true], Equipment.NewEquipmentByType.Where((_, type) => type is 0 or 3));
        Assert.True(Card("Sunday Hat").Frame!.New!.IsActive);
        Assert.True(Notice());
        Tap("Artifacts");
        // Leaving for the artifacts takes the mark from the hat alone, since Kindling's tab was
        // never open.
        Assert.Equal([false, true], new[] { SundayHat, Kindling }.Select(row => Piece(row).IsNew));

        Tap("Equipment");
        client.Mine(() => hand.Tap(popup.Node.FindDeep("WeaponTab")!));
        game.Run(0.2f);
        // The tab with the last new piece is open, so nothing is left to point to, but the piece
        // itself is still marked.
        Assert.False(Notice());
        Assert.True(Card("Kindling").Frame!.New!.IsActive);

        bool Notice() => popup.Node.FindDeep("EquipmentTab")!.FindDeep("Notice")!.IsActive;
        ItemCard Card(string name) => popup.Node.GetAllBelow<ItemCard>().Single(card => card.NameLabel!.Text == name);
    }

    [Fact]
    public void LevelsArePaidInBothCurrenciesAndHalfComesBack()
    {
        Own(AcornCap);
        Gain(PT_DUNGEON_BADGE, 45);
        Gain(PT_DUNGEON_FLAG, 30);
        Return();
        Open<UI_MonoBase>(UI_TYPE.UI_INVENTORY_POPUP);
        Tap("Acorn Cap");
        Tap("Take levels back");
        // At level 1 there is nothing to take back, and the player is told so.
        Assert.True(Sees(client.Text("173512")));

        client.Mine(() =>
        {
            hand.Tap("Level up");
            hand.Tap("Level up"); // before the answer
        });
        game.Run(0.5f);
        // One level costs 20 of each: 45 - 20 = 25 badges and 30 - 20 = 10 flags. The second tap
        // must neither pay nor send anything.
        Assert.Equal((2, 25, 10), (Piece(AcornCap).Level, Purse(PT_DUNGEON_BADGE), Purse(PT_DUNGEON_FLAG)));
        Assert.Single(client.Said(), "-> EQUIPMENT_LEVELUP");
        Assert.True(Sees("Lv. 2/40"));
        Assert.True(Sees("25/21"));
        // The next level costs 21 of each: 25 badges would do, 10 flags don't.
        Tap("Level up"); // enough badges, but too few flags
        Assert.True(Sees(client.Text("173511")));
        Assert.Equal(2, Piece(AcornCap).Level);

        Tap("Take levels back");
        // Half of the 20 paid, once for each currency: 25 + 10 = 35 badges and 10 + 10 = 20 flags.
        Assert.Equal(2, client.Mine(() => Buttons("+10").Count));
        Tap("Take back");
        game.Run(0.5f);
        Assert.Equal((1, 35, 20), (Piece(AcornCap).Level, Purse(PT_DUNGEON_BADGE), Purse(PT_DUNGEON_FLAG)));
        Assert.True(Sees("Lv. 1/40"));
        Assert.False(Sees("Take back"));
    }

    [Fact]
    public void ArtifactsOfOneSetShineTogether()
    {
        foreach (var row in new[] { FirstSupport, SecondSupport, OtherMain }) Account.Artifacts.Add(row);
        Return();
        var popup = Open<UI_MonoBase>(UI_TYPE.UI_INVENTORY_POPUP);
        Tap("Artifacts");
        var page = popup.Node.GetBelow<ArtifactInventory>()!;
        Tap("Wear");
        // One artifact alone makes no pair, so a general text stands here.
        Assert.Equal(client.Text("1300150"), page.Together!.Text);
        client.Mine(() => hand.Tap(page.Places[2].Node)); // an empty place shows what would fit
        game.Run(0.2f);
        Tap("Wear");
        client.Mine(() => hand.Tap(page.Places[1].Node));
        game.Run(0.2f);
        Tap("Wear");
        // The two supports are of one set and turn blue; the main one on the third place is of
        // another and stays red.
        Assert.Equal(["ui_pentagon_set01_blue", "ui_pentagon_set02_blue", "ui_pentagon_set03_red"], page.Pieces.Where(piece => piece.Node.IsActive).Select(piece => piece.SpriteName));
        Assert.StartsWith("Hearthside, 2 pieces: +", page.Together.Text);
        Assert.DoesNotContain('\n', page.Together.Text);
        Assert.Contains(page.PieceLit!.Node.Children, sparks => sparks.IsActive);
        // Nothing is worn in the third loadout, so pieces and sparks must go out.
        Tap("3");
        Assert.DoesNotContain(page.Pieces, piece => piece.Node.IsActive);
        Assert.DoesNotContain(page.PieceLit.Node.Children, sparks => sparks.IsActive);
    }

    /// <summary>As a patch may bring them.</summary>
    [Fact]
    public void ArtifactsWithoutASetAreNoPair()
    {
        foreach (var row in new[] { FirstSupport, SecondSupport }) Account.Artifacts.Add(row);
        Return();
        var mine = client.Models.mlArtifactInventory;
        client.Mine(() =>
        {
            // Both now have null as their set. Null equals null, so a plain comparison would take
            // them for a pair; they must stay red.
            foreach (var item in mine.dicIndexMyArtifact.Values) item.ArtifactSetData = null;
            // Puts both on in the client's model alone, without asking the server.
            mine.SetMyArtifactData(new() { serialnos = [.. mine.dicSerialMyArtifact.Keys] });
        });
        var popup = Open<UI_MonoBase>(UI_TYPE.UI_INVENTORY_POPUP);
        Tap("Artifacts");
        Assert.Equal(["ui_pentagon_set01_red", "ui_pentagon_set02_red"], popup.Node.GetBelow<ArtifactInventory>()!.Pieces.Where(piece => piece.Node.IsActive).Select(piece => piece.SpriteName));
        client.Mine(() => UI_PopupArtifactUpgrade.Open(mine.dicIndexMyArtifact[FirstSupport]));
        game.Run(0.5f);
        Assert.False(Assert.IsType<UI_PopupArtifactUpgrade>(Popups.OpenPopupList[^1]).WholeSet!.IsActive);
    }

    [Fact]
    public void AnArtifactCanStillBeRaisedAfterTheLineWasLost()
    {
        Account.Artifacts.Add(FirstSupport);
        Gain(PT_ARTIFACT_DOJAGI, 100);
        Return();
        Open<UI_MonoBase>(UI_TYPE.UI_INVENTORY_POPUP);
        Tap("Artifacts");
        Tap(client.Mine(() => client.Models.mlArtifactInventory.dicIndexMyArtifact[FirstSupport].Name));
        // The popup stays open while the list behind it is renewed, and its button must still
        // work: 100 - 20 leaves 80, and the next level costs 21.
        game.Type("drop all"); // the server lists all artifacts anew
        game.Run(0.1f);
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(0.5f);
        Tap("Level up");
        Assert.True(Sees("Lv. 2/40"));
        Assert.True(Sees("80/21"));
    }

    /// <summary>What was paid for shows, and isn't offered again at the old price.</summary>
    [Fact]
    public void WhatHappenedBeforeTheLineBrokeShowsInOpenPopups()
    {
        Own(AcornCap);
        Gain(PT_DUNGEON_BADGE, 45);
        Gain(PT_DUNGEON_FLAG, 45);
        Return();
        Open<UI_MonoBase>(UI_TYPE.UI_INVENTORY_POPUP);
        Tap("Acorn Cap");
        // The server has raised the piece and taken 20 of 45 badges, but only the list after the
        // new login tells the client.
        LoseTheAnswerTo("Level up");
        Assert.True(Sees("Lv. 2/40"));
        Assert.True(Sees("25/21"));

        Tap("Take levels back");
        LoseTheAnswerTo("Take back");
        Assert.False(Sees("Take back"));
        Assert.True(Sees("Lv. 1/40"));
        // 45 - 20 + 10 = 35: half came back, and only once.
        Assert.Equal(35, Purse(PT_DUNGEON_BADGE));
    }

    [Fact]
    public void SpareCopiesPromoteAPiece()
    {
        // The first of each is the piece itself, the others are spare: one Ironbark, one Acorn
        // Cap, two Sunday Hats.
        Own(Ironbark, Ironbark, AcornCap, AcornCap, SundayHat, SundayHat, SundayHat);
        var inventory = Open<UI_MonoBase>(UI_TYPE.UI_INVENTORY_POPUP);
        Tap(Piece(Ironbark).Name);
        Tap("Promote");
        Tap("Promote");
        Assert.True(Sees(client.Text("173204")));

        // The second place needs two copies. The cap has one to spare, the hat two.
        Give(AcornCap); // lacks one
        Assert.True(Sees(client.Text("173802")));
        Give(SundayHat);
        client.Mine(() =>
        {
            hand.Tap("Promote");
            // The button may be gone after the first tap, which TryTap allows.
            hand.TryTap("Promote"); // before the answer
        });
        game.Run(0.5f);
        Assert.Single(client.Said(), "-> EQUIPMENT_PROMOTE");
        // Ironbark's own copy and both hats are used up; the cap that was turned down keeps its
        // one.
        Assert.Equal((2, 0, 0, 1), (Piece(Ironbark).Rarity, Piece(Ironbark).EffectiveCount, Piece(SundayHat).EffectiveCount, Piece(AcornCap).EffectiveCount));
        Assert.True(Sees("Promoted!") && Sees("Advanced"));
        Tap("OK");
        Assert.Equal([inventory], Popups.OpenPopupList);
        Assert.True(Sees("Lv.1"));
    }

    [Fact]
    public void APromotionIsRefusedOnceAndItsAnswerLostAfterwards()
    {
        foreach (var row in new[] { Coaster, Coaster, FirstSupport, FirstSupport, FirstSupport }) Account.Artifacts.Add(row);
        Return();
        Open<UI_MonoBase>(UI_TYPE.UI_INVENTORY_POPUP);
        Tap("Artifacts");
        var artifacts = client.Models.mlArtifactInventory.dicIndexMyArtifact;
        Tap(artifacts[Coaster].Name);
        Tap("Promote");
        Give(FirstSupport);
        game.Type("refuse 1");
        Tap("Promote");
        Assert.True(Sees(client.Text("eFAIL")));
        // A refusal costs nothing, and the choice stays, so the next tap can promote without
        // picking again.
        Assert.Equal((1, 1), (artifacts[Coaster].Rarity, artifacts[Coaster].EffectiveCount));

        LoseTheAnswerTo("Promote");
        Assert.Equal((2, 0, 0), (artifacts[Coaster].Rarity, artifacts[Coaster].EffectiveCount, artifacts[FirstSupport].EffectiveCount));
        Assert.True(Sees("Lv. 1/60")); // the next promotion isn't offered at the price of this one
        Assert.False(Sees("Spare copies"));
    }

    /// <summary>The answer was late, and the player has gone on.</summary>
    [Fact]
    public void WhatBecomesOfOnePieceIsNotSaidOfAnother()
    {
        foreach (var row in new[] { Ironbark, AcornCap }) Account.Equipment.Add(row);
        foreach (var item in Account.Equipment.Items) item.Level = 5;
        Return();
        Open<UI_MonoBase>(UI_TYPE.UI_INVENTORY_POPUP);
        Tap(Piece(Ironbark).Name, "Take levels back");
        // Hands the client an answer about the cap while Ironbark's popup is open: the model has
        // to change, the popup must not.
        client.Hear(new rs_equipment_reset { serialno = Piece(AcornCap).SerialID, curlevel = 1 });
        game.Run(0.5f);
        Assert.Equal((5, 1), (Piece(Ironbark).Level, Piece(AcornCap).Level));
        Assert.True(Sees("Take back"));
        Back();
        Tap("Promote");
        client.Hear(new rs_equipment_promote { serialno = Piece(AcornCap).SerialID, raretype = 2 });
        game.Run(0.5f);
        Assert.False(Sees("Promoted!"));
        Assert.True(Sees("Spare copies"));
    }

    [Fact]
    public void AHighestLevelEndsWithAPromotionOnlyWhereThereIsOne()
    {
        // Row, rarity and whether a promotion is still to come. Acorn Cap has none, Ironbark has
        // one ahead, and the last is promoted already.
        var expected = new[] { (AcornCap, 1, false), (Ironbark, 1, true), (Ironbark + 1, 2, false) };
        foreach (var (row, rarity, _) in expected)
        {
            // Rarity counts from 1 and the list of highest levels from zero, hence rarity - 1.
            var item = Account.Equipment.Add(row);
            (item.Rarity, item.Level) = (rarity, client.Mine(() => K75TableUtil.Instant.GetAllEquipmentByIndex(row)!.PromotionMaxLevel[rarity - 1]));
        }
        Return();
        foreach (var (row, _, isUntil) in expected)
        {
            client.Mine(() => UI_PopupEquipmentUpgrade.Open(Piece(row)));
            game.Run(0.5f);
            // Just one of the two texts may show, so the shorter must not be found within the
            // longer.
            Assert.Equal((!isUntil, isUntil), (Sees("Highest level"), Sees("Highest level until it is promoted")));
        }
    }

    /// <summary>As the altars show what they may bring.</summary>
    [Theory]
    [InlineData(SummonTab.Equipment, 100_163, "Nine Sharp")]
    [InlineData(SummonTab.Artifact, 200_072, "One More Minute")]
    public void WhatThePlayerHasNotIsOnlyShown(SummonTab altar, int row, string name)
    {
        client.Mine(() => Summoned.Find(altar, row)!.ShowDetail());
        game.Run(0.5f);
        Assert.True(Sees(name));
        Assert.False(Sees("Level up"));
        Tap("OK");
        Assert.False(Sees(name));
    }

    /// <summary>Picks it for the promotion's second place.</summary>
    void Give(int row)
    {
        client.Mine(() => hand.Tap(Materials()[1].Frame!.Node));
        game.Run(0.5f);
        client.Mine(() => hand.Tap(Materials().Last(view => view.Frame!.dataIndex == row).Frame!.Node));
        game.Run(0.5f);
        // If the list is still open after the pick, its own button closes it, so that the
        // promotion is on top again.
        if (Sees("Whose spare copies?")) client.Mine(() => Popups.OpenPopupList[^1].Node.FindDeep("exitButton")!.Get<Hourgate.Engine.UIButton>()!.Click());
        game.Run(0.5f);

        // Asked anew each time, because the topmost popup changes between the taps.
        List<ItemMaterialView> Materials() => Popups.OpenPopupList[^1].Node.GetAllBelow<ItemMaterialView>();
    }

    /// <summary>
    /// The server does what is asked but holds the answer back, and the line is dropped before it
    /// gets out. After the new login the client knows the result only from what the server lists.
    /// </summary>
    void LoseTheAnswerTo(string button)
    {
        game.Server.Mischief.Delay = 1;
        Tap(button);
        // Set back at once, so that the login isn't delayed as well.
        game.Server.Mischief.Delay = 0;
        game.Type("drop all");
        game.Run(0.1f);
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(0.5f);
    }

    [Fact]
    public void TheLibraryTellsOfWhatThePlayerLacks()
    {
        Own(AcornCap);
        Open<UI_MonoBase>(UI_TYPE.UI_LIBRARY_POPUP);
        Tap("Equipment");
        Assert.True(Sees("1 of 96"));
        var best = client.Mine(() => Popups.OpenPopupList[^1].Node.GetAllBelow<ItemSetView>()[0].Parts);
        // The topmost set is that of rows 100160 to 100165. The player has only the cap, so all
        // six are missing.
        Assert.Equal([100_160, 100_161, 100_162, 100_163, 100_164, 100_165], best.Select(part => part.dataIndex));
        Assert.All(best, part => Assert.True(part.Missing!.IsActive));
        // Place 3, counted from zero, is row 100163, Nine Sharp; it can be looked at but not
        // raised.
        client.Mine(() => hand.Tap(best[3].Node));
        game.Run(0.5f);
        Assert.True(Sees("Nine Sharp"));
        Assert.False(Sees("Level up"));
    }

    /// <summary>
    /// A row given twice makes a spare copy. The player returns once, after all are there.
    /// </summary>
    void Own(params int[] rows)
    {
        foreach (var row in rows) Account.Equipment.Add(row);
        Return();
    }

    void Gain(CurrencyType type, double amount) => Account.Gain(type, amount);

    T Open<T>(UI_TYPE type) where T : UI_MonoBase
    {
        // The popup gets half a second to build itself up before anything on it is tapped.
        var popup = client.Mine(() => Popups.RequestOpenPopUpUI<T>(type))!;
        game.Run(0.5f);
        return popup;
    }

    void Wear(int row)
    {
        var name = Piece(row).Name;
        // Single fails if the piece has no card or more than one, so the inventory must be open on
        // its tab.
        client.Mine(() => hand.Tap(client.Host.GlobalRoot.GetAllBelow<ItemCard>().Single(card => card.NameLabel!.Text == name).EquipBtn!));
        game.Run(0.2f);
        // Looks at the first place only, so it suits just the pieces that go there. After 0.2
        // seconds a late answer isn't there yet; the client must show the piece without it.
        Assert.Equal(row, Equipment.MyCurrentEquippedEquipments[0]!.TableIndex);
    }

    /// <summary>
    /// Finds labels by their whole text, so "Wear" doesn't match a longer one.
    /// </summary>
    List<Hourgate.Engine.UILabel> Buttons(string text) => client.Host.GlobalRoot.GetAllBelow<Hourgate.Engine.UILabel>().FindAll(label => label.Text == text);
}
