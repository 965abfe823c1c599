/*
 * Plays the knight popup and the screens around it as a player would: tests tap by words, picture
 * or node, let game time run so that answers and redraws arrive, then compare popups, client
 * models and the server's Account. Starting states are made by setting values in client and server
 * directly, or by changing Account and calling Return, so that the new login hands them over.
 * Return replaces client and hand, so knights are looked up again by serial id afterwards.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Journeys;

/// <summary>A player and one of his knights, through the knight's own popup.</summary>
public sealed class KnightDetailTests : JourneyTest
{
    /// <summary>
    /// This is the client's object from the first login. The server keeps its own record in
    /// Account.Characters under the same serial id, so a test that sets a level for requests to act
    /// on sets it in both.
    /// </summary>
    readonly K75CharacterData knight;

    public KnightDetailTests()
    {
        // ActiveParty holds serial ids. Its first one is a knight who is owned and in the party,
        // which the tests of leaving need.
        knight = Characters.FindCharacterFromSerialId(client.Mine(() => Characters.ActiveParty[0]))!;
    }

    /// <summary>
    /// Read through client at every use, so that after Return it gives the model of the new login.
    /// </summary>
    K75CharacterModel Characters => client.Models.mlCharacter;

    [Fact]
    public void UpgradesAreBoughtShownAndTakenBack()
    {
        Have(PT_STONE_MEDAL, 1000);
        var told = new List<long>();
        // Collects what update_KnightScroll reports: nothing while the popup is open, his serial
        // id once when it closes after changes, and nothing after a visit without any.
        Characters.update_KnightScroll.Add(told.Add);
        var popup = Open(knight, needGuide: true);
        var (attack, guide) = (popup.damageValueLabel!.Text, popup.upgradeView!.Guide!);
        Assert.True(guide.IsActive);

        Tap("Upgrade");
        Assert.Equal((1, "Lv.1"), (knight.upgradeLv, popup.upgradeView.Level!.Text));
        Assert.NotEqual(attack, popup.damageValueLabel.Text);
        Assert.False(guide.IsActive);
        Tap("+10");
        Assert.Equal(11, knight.upgradeLv);

        game.Run(client.Mine(() => K75PAM.Instant.LevelUpButtonControllerTime) + 1); // the offers lie over the button
        Press("refresh");
        client.Accept();
        game.Run(0.5f);
        Assert.Equal((0, 1000, attack), (knight.upgradeLv, client.Models.mlMoney.GetValue(PT_STONE_MEDAL), popup.damageValueLabel.Text));
        Assert.False(client.Mine(() => hand.Sees("+10")));

        Assert.Empty(told);
        Close();
        Assert.Equal([knight.serialId], told);
        Open(knight);
        Close();
        Assert.Single(told); // nothing has changed
    }

    /// <summary>The upgrade from which on diamonds are needed to take all of them back was underway when he was asked.</summary>
    [Theory]
    [InlineData("refresh")] // "It costs nothing"
    [InlineData("upgrade")]
    public void ALateYesIsToTheLevelThatThePlayerWasAskedAbout(string about)
    {
        // At 199 taking back is still free, from 200 on it costs 100 diamonds. The first yes sends
        // the upgrade to 200, answered 0.9 seconds late, and he is asked again while his level
        // still reads 199. The second yes comes at 200 and has to do nothing: no level 0 or 201,
        // and 500 diamonds, not 400.
        Have(PT_STONE_MEDAL, 1e9);
        Have(PT_DIAMOND, 500);
        knight.upgradeLv = Account.Characters.Find(one => one.Serial == knight.serialId)!.UpgradeLevel = 199;
        Open(knight);
        Tap("Upgrade");
        game.Type("late 0.9");
        client.Accept();
        game.Run(0.1f);
        if (about == "refresh") Press("refresh"); else client.Mine(() => hand.Tap("Upgrade"));
        game.Run(1);
        Assert.Equal(200, knight.upgradeLv);
        client.Accept();
        game.Run(1.5f);
        Assert.Equal((200, 500), (knight.upgradeLv, Account.Has(PT_DIAMOND)));
    }

    [Fact]
    public void NoMoreUpgradesAreOfferedThanThereAre()
    {
        // The highest level is one below the size. With a size of 100 he starts at 88, the first
        // tap leads to 89, where ten more fit but not a hundred, and +10 ends at 99, where it is
        // offered no more. The huge purse keeps the price from limiting the offers.
        var last = client.Mine(() => CCoreStatus_Manager.Instance.GetInfoSize());
        Have(PT_STONE_MEDAL, 1e300);
        knight.upgradeLv = Account.Characters.Find(one => one.Serial == knight.serialId)!.UpgradeLevel = last - 12;
        Open(knight);
        Tap("Upgrade");
        Assert.True(Sees("+10"));
        Assert.False(Sees("+100"));
        Tap("+10");
        Assert.Equal(last - 1, knight.upgradeLv);
        Assert.False(Sees("+10"));
    }

    [Fact]
    public void ATapOnHisRowOpensIt()
    {
        client.Mine(() => Screens.RequestOpenUI(UI_TYPE.UI_TabMenu_Mercernary));
        game.Run(0.5f);
        foreach (var part in new[] { "charIcon", "damageLabel", "gradeStars" })
        {
            client.Mine(() => hand.Tap(Screens.GetItem(UI_TYPE.UI_TabMenu_Mercernary)!.Node.FindDeep(part)!));
            game.Run(0.5f);
            Assert.Single(client.Mine(() => Popups.OpenPopupList.OfType<UI_PopUpCharacterDetail>().ToList()));
            Close();
        }
    }

    /// <summary>
    /// The rows stand at the edges: 0 upgrades leave nothing to take back, 199 are free even
    /// without a diamond, and at 200 a purse of 99 brings only a message where 100 brings the
    /// question.
    /// </summary>
    [Theory]
    [InlineData(0, 1e6, "143054", false)] // nothing to take back
    [InlineData(199, 0, "knight.free", true)]
    [InlineData(200, 99, "101", false)]
    [InlineData(200, 100, "143055", true)]
    public void TakingMedalsBackCostsDiamondsFromALevelOn(int upgrades, double diamonds, string says, bool asks)
    {
        Have(PT_DIAMOND, diamonds);
        knight.upgradeLv = upgrades;
        Open(knight);
        Press("refresh");
        var words = client.Text(says, says == "knight.free" ? 200 : 100);
        if (asks) Assert.Contains(words, Assert.Single(client.Boxes));
        else Assert.True(client.Mine(() => hand.Sees(words)));
        Assert.Equal(asks, client.Boxes.Any());
    }

    [Fact]
    public void HeLeavesThePartyAndComesBack()
    {
        Open(knight);
        var size = client.Mine(() => Characters.ActiveParty.Count);
        Tap("Leave the party");
        Assert.Equal(size - 1, client.Mine(() => Characters.ActiveParty.Count));
        Assert.Empty(client.Mine(() => Popups.OpenPopupList));

        Open(knight);
        Tap("Join the party");
        Assert.Contains(knight.serialId, client.Mine(() => Characters.ActiveParty));
    }

    /// <summary>
    /// Both halves tap again while the answer is a second away. After the accepted refresh, Press
    /// lets 0.5 seconds pass, and no second question may stand. Tap lets 0.8 pass, so the second
    /// Leave comes before the first is answered; the 3 seconds after it would let a second answer
    /// be counted.
    /// </summary>
    [Fact]
    public void ASecondTapDoesNotAskALateServerAgain()
    {
        var answers = 0;
        client.Mine(() => NetworkEvent.Instance.On<rs_knight_party_del>()).Add(_ => answers++);
        Have(PT_STONE_MEDAL, 1000);
        Open(knight);
        Tap("Upgrade");
        game.Run(client.Mine(() => K75PAM.Instant.LevelUpButtonControllerTime) + 1);
        game.Type("late 1");
        Press("refresh");
        client.Accept();
        Press("refresh");
        Assert.Empty(client.Boxes);
        game.Run(2);

        Tap("Leave the party");
        Tap("Leave the party");
        game.Run(3);
        Assert.Equal(1, answers);
        Assert.DoesNotContain(knight.serialId, client.Mine(() => Characters.ActiveParty));
    }

    /// <summary>
    /// The answer is held back for 5 seconds and the line dropped 0.8 seconds after the tap, so it
    /// cannot arrive. The 15 seconds leave time for a new login, after which the same knight object
    /// and popup have to show level 1.
    /// </summary>
    [Fact]
    public void AnUpgradeWhoseAnswerIsLostShowsAfterTheNextLogin()
    {
        Have(PT_STONE_MEDAL, 1000);
        var popup = Open(knight);
        game.Type("late 5");
        Tap("Upgrade");
        game.Type("drop all");
        game.Type("late 0");
        game.Run(15);
        Assert.Equal((1, "Lv.1"), (knight.upgradeLv, popup.upgradeView!.Level!.Text));
    }

    [Fact]
    public void WhoeverIsOnlyLookedAtCanBeAskedForNothing()
    {
        var other = client.Mine(() => K75TableUtil.Instant.dicAllCharacters.Values.First(one => !Characters.IsCharacterOwned(one.tableIndex)));
        var popup = Open(other);
        Assert.Equal(client.Text("174310"), popup.statusLabel!.Text);
        foreach (var button in new[] { "Upgrade", "Promote", "Join the party", "Leave the party" }) Assert.False(client.Mine(() => hand.Sees(button)), button);

        var review = popup.Node.FindDeep("reviewBtn")!;
        Assert.False(review.IsActive);
        // The button is hidden for a knight he does not own. Showing it by force reaches the
        // refusal behind it.
        client.Mine(() => review.Show());
        game.Run(0.1f);
        client.Mine(() => hand.Tap(review));
        Assert.True(Sees(client.Text("영입을 해야 평가 할 수 있습니다.")));
        client.Mine(() => review.Show(false));
        Tap("OK");

        // It was for that once.
        Open(knight);
        // The popup was last opened for one who is not his, so what was hidden then has to be back
        // for his own knight.
        Assert.True(client.Mine(() => hand.Sees("Upgrade")));
    }

    /// <summary>
    /// The third skill has steps at gold levels 30, 150 and 260, among others. Rows three and four
    /// differ in a single upgrade, 149 against 150, and only the latter adds "(+" to the
    /// explanation. At 900 no next step is named.
    /// </summary>
    [Theory]
    // gold levels, upgrades, the third skill: how far, what follows, whether upgrades add to it
    [InlineData(29, 29, "I", "Opens at level 30", false)]
    [InlineData(30, 0, "I", "Next step at level 150", false)]
    [InlineData(150, 149, "II", "Next step at level 260", false)]
    [InlineData(150, 150, "II", "Next step at level 260", true)]
    [InlineData(900, 2000, "VII", "", true)] // the rest takes awakenings, which he never has
    public void SkillsTellWhatTheyDoAndWhatOpensMore(int level, int upgrades, string grade, string next, bool isMore)
    {
        (knight.goldLv, knight.upgradeLv) = (level, upgrades);
        var popup = Open(knight);
        client.Mine(() => popup.skillIconViews[4].Node.Get<UIButton>()!.Click());
        // The space before the numeral keeps a longer one from passing: a name ending in II does
        // not end with a space and I.
        Assert.EndsWith($" {grade}", popup.skillNameLabel!.Text);
        Assert.Equal((next, isMore), (popup.skillOpensLabel!.Text, popup.skillExplainLabel!.Text.Contains("(+")));
    }

    [Fact]
    public void EachGodTellsOfItsOwnSkills()
    {
        var gods = client.Mine(() => Popups.RequestOpenPopUpUI<UI_PopUpGodDetail>(UI_TYPE.UI_GOD_DETAIL_POPUP))!;
        game.Run(0.5f);
        foreach (var (tab, area) in new[] { ("Wolves", CharacterArea.WOLF), ("Humans", CharacterArea.HUMAN) })
        {
            Tap(tab);
            client.Mine(() => hand.Tap(gods.Node.GetAllBelow<UISprite>().First(sprite => sprite.SpriteName == "question").Node));
            game.Run(0.5f);
            var popup = client.Mine(() => Popups.OpenPopupList.OfType<UI_PopupKnightSkillInfo>().Single());
            var second = Characters.FindGodFromArea(area)!.tableSpecialSkill[1]!;
            // The fifth is the second step of the second skill.
            client.Mine(() => popup.godSkills!.FindView<SkillIconView>(4)!.Node.Get<UIButton>()!.Click());
            Assert.Equal($"{client.Text($"{second.ANameLocalIndex}")} II", popup.skillNameLabel!.Text);
            Assert.Equal(client.Text("1300801", second.AEffectActiveLevel_Raw[1]), popup.explainLabel1!.Text);
            Close();
        }
    }

    /// <summary>By the rules of all battles, but not as one of them.</summary>
    [Fact]
    public void HeShowsWhatHeCanDoAndNobodyCountsIt()
    {
        var counted = 0;
        client.Mine(() => K75UIActionManager.Instant.damage_action_event).Add(_ => counted++);
        Open(knight);
        Press("film");
        var stage = client.Mine(() => Popups.OpenPopupList.OfType<UI_PopupCharacterSkillPreview>().Single().Stage!.Node);
        var effects = 0;
        // Effects come and go, so the largest number seen in any of 100 frames counts; a single
        // look at the end could find none.
        for (var frames = 0; frames < 100; frames++)
        {
            game.Step();
            effects = Math.Max(effects, stage.GetAllBelow<K75MonoEffect>().Count);
        }
        Assert.True(effects > 0);
        Assert.Equal(2, stage.GetAllBelow<K75MonoSpine>().Count);
        game.Run(1);
        // Nobody has closed the preview: it ends by itself, leaves the knight popup as the only
        // one and empties its stage. No damage event may have reached the counter on the way.
        Assert.IsType<UI_PopUpCharacterDetail>(Assert.Single(client.Mine(() => Popups.OpenPopupList)));
        Assert.Equal((0, 0), (stage.Children.Count, counted));
    }

    [Fact]
    public void HeWearsRunesAndALesserOneCostsDiamonds()
    {
        const int Bark = 5011, Apron = 5021; // armour of rank 1 and 2
        // The runes and the row of a grade 2 character go into the account before Return, because
        // the client learns of them at login.
        Account.Runes.AddRange([new() { Serial = 1, Row = Bark, Count = 1 }, new() { Serial = 2, Row = Apron, Count = 1 }]);
        Account.Characters.Find(one => one.Serial == knight.serialId)!.Row = client.Mine(() => K75TableUtil.Instant.dicAllLibraryCharacters.Values.First(one => one.grade == 2).tableIndex);
        Return();
        var who = client.Models.mlCharacter.FindCharacterFromSerialId(knight.serialId)!;
        client.Mine(() => UI_PopUpCharacterDetail.Open(who));
        game.Run(0.5f);
        client.Mine(() => hand.Tap(client.Host.GlobalRoot.GetBelow<UI_PopUpCharacterDetail>()!.lockLabel!.Node)); // which lies on the tab
        game.Run(0.8f);
        Assert.True(Sees(client.Text("99402", 7)));
        client.Models.mlGame.HeroLevel = 7;
        Tap("Runes");
        Press("info");
        Assert.True(Sees(client.Text("promotion.none"))); // nor will he ever wear better ones
        Close();
        client.Mine(() => client.Host.GlobalRoot.GetBelow<KnightRunes>()!.tabMenuCon!.Tap((int)RuneEquipmentType.Armor));
        game.Run(0.5f);

        // The first rune goes on without a question. Going up from rank 1 to 2 asks but costs
        // nothing, and Apron takes Bark's place. Going back down costs diamonds, so server and
        // client are emptied of them first: the price shows in the colour for too much, and
        // accepting brings only the message.
        Wear(Bark);
        Wear(Apron);
        client.Accept(); // for free
        game.Run(0.5f);
        Assert.Equal([Apron], who.kinghtEquipedRune.equipedRuneList);
        Account.Gain(PT_DIAMOND, -Account.Has(PT_DIAMOND));
        client.Mine(() => client.Models.mlMoney.SetValue(PT_DIAMOND, 0, permitSetGold: false));
        Wear(Bark);
        Assert.Equal(UIButtonLayoutController.TooMuch, client.Mine(() => BackButtonManager.Instant.GlobalPopups[^1]).currencyObj!.Find("Value")!.Get<UILabel>()!.Colour);
        client.Accept();
        game.Run(0.5f);
        Assert.True(Sees(client.Text("101")));
        Assert.Equal([Apron], who.kinghtEquipedRune.equipedRuneList);

        void Wear(int rune)
        {
            client.Mine(() => hand.Tap(client.Host.GlobalRoot.GetAllBelow<RuneScrollItemView>().First(row => row.Rune!.Rune!.Index == rune).equipBtnObj!.Button.Node));
            game.Run(0.5f);
        }
    }

    /// <summary>Nor should he be made any.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(5, true)]
    public void ARuneThatHeCantWearInvitesToNothing(int grade, bool mayWear)
    {
        // Nine Barks and plenty of shards leave the knight's grade to decide. Grade 1 cannot wear
        // the rank 2 Apron: no guide, a button with its disabled sprite, and a tap that tells the
        // reason. Grade 5 can, so the guide shows and the button looks normal.
        const int Bark = 5011, Apron = 5021;
        Account.Runes.AddRange([new() { Serial = 1, Row = Bark, Count = 9 }, new() { Serial = 2, Row = Apron, Count = 1 }]);
        Account.Gain(PT_RUNE_PIECE, 1e6);
        Account.Characters.Find(one => one.Serial == knight.serialId)!.Row = client.Mine(() => K75TableUtil.Instant.dicAllLibraryCharacters.Values.First(one => one.grade == grade).tableIndex);
        Return();
        client.Models.mlGame.HeroLevel = 7;
        Open(client.Models.mlCharacter.FindCharacterFromSerialId(knight.serialId)!);
        Tap("Runes");
        client.Mine(() => client.Host.GlobalRoot.GetBelow<KnightRunes>()!.tabMenuCon!.Tap((int)RuneEquipmentType.Armor));
        game.Run(0.5f);
        var row = client.Mine(() => client.Host.GlobalRoot.GetAllBelow<RuneScrollItemView>().First(row => row.Rune!.Rune!.Index == Apron));
        var button = row.equipBtnObj!.Button;
        Assert.Equal((mayWear, !mayWear), (row.combineRuneGuide!.IsActive, button.NormalSprite == button.DisabledSprite));
        Assert.Equal(mayWear, Sees("Wears runes up to rank 4, later 9"));
        client.Mine(() => hand.Tap(button.Node));
        game.Run(0.5f);
        Assert.Equal(!mayWear, Sees(client.Text("630056", 1)));
    }

    [Fact]
    public void AKindOfRunesThatHeHasLookedAtIsNewNoMore()
    {
        client.Models.mlGame.HeroLevel = 7;
        foreach (var rune in new[] { 5010, 5011, 5012 }) client.Mine(() => client.Hear(new rs_rune_add { serialno = rune, tableindex = rune, count = 1 }));
        Open(knight);
        Tap("Runes");
        var kinds = client.Mine(() => client.Host.GlobalRoot.GetBelow<KnightRunes>()!.tabMenuCon!);
        Assert.Equal([1, 2], New());
        Turn(1);
        Assert.Equal([2], New());
        Turn(2);
        Assert.Empty(New());

        void Turn(int kind)
        {
            client.Mine(() => kinds.Tap(kind));
            game.Run(0.1f);
        }

        IEnumerable<int> New() => Enumerable.Range(0, 6).Where(kind => kinds.Toggles[kind]!.Node.Find("Notice")!.IsActive);
    }

    [Fact]
    public void ARuneThatWasMadeWhenTheLineBrokeIsCountedAfterIt()
    {
        // Three Barks and 25 shards pay for one Apron. The server restarts 0.2 seconds after the
        // click, while its answer is held back for 5, so the new login has to bring the rune into
        // the popup that is still open.
        const int Bark = 5010, Apron = 5020;
        Account.Runes.Add(new() { Serial = 1, Row = Bark, Count = 3 });
        Account.Gain(PT_RUNE_PIECE, 25);
        Return();
        var popup = client.Mine(() => Popups.RequestOpenPopUpUI<UI_PopupRuneInfo>(UI_TYPE.UI_POPUP_RUNE_INFO))!;
        client.Mine(() => popup.SetData(CRuneInfo_Manager.Instance.GetInfo(Apron)!, null));
        game.Run(0.5f);
        game.Type("late 5");
        client.Mine(popup.combineButton!.Button.Click);
        game.Run(0.2f);
        game.Type("late 0");
        game.Restart(client);
        game.Run(0.5f);
        Assert.Equal("x 1", popup.Rune!.Count!.Text);
        Assert.False(popup.setViews!.runes.Single(part => part.Rune!.Index == Apron).Lock!.IsActive); // nor is it unknown among its like
    }

    /// <summary>With runes and shards for more: the second tap comes with the answer to the first.</summary>
    [Fact]
    public void ADoubleTapCombinesOnce()
    {
        const int Bark = 5010, Apron = 5020;
        // Nine Barks are enough for more than one Apron, so a second tap that was let through
        // would show as x 2 below instead of x 1.
        Account.Runes.Add(new() { Serial = 1, Row = Bark, Count = 9 });
        Account.Gain(PT_RUNE_PIECE, 1e6);
        Return();
        var popup = client.Mine(() => Popups.RequestOpenPopUpUI<UI_PopupRuneInfo>(UI_TYPE.UI_POPUP_RUNE_INFO))!;
        client.Mine(() => popup.SetData(CRuneInfo_Manager.Instance.GetInfo(Apron)!, null));
        game.Run(0.5f);
        for (var tap = 0; tap < 2; tap++)
        {
            client.Mine(() => hand.Tap(popup.combineButton!.Node));
            game.Run(0.1f);
        }
        Assert.False(popup.Rune!.Count!.Node.IsActive); // not before it is seen to become one
        game.Run(1.3f);
        Assert.Equal("x 1", popup.Rune.Count.Text);
        client.Mine(() => hand.Tap(popup.combineButton!.Node));
        game.Run(1.4f);
        Assert.Equal("x 2", popup.Rune.Count.Text);
    }

    [Fact]
    public void ARuneThatIsWonAfterAVisitIsMarkedAtTheNext()
    {
        Return();
        client.Models.mlGame.HeroLevel = 7;
        var who = client.Models.mlCharacter.FindCharacterFromSerialId(knight.serialId)!;
        client.Mine(() => UI_PopUpCharacterDetail.Open(who));
        game.Run(0.5f);
        Tap("Runes");
        Close();
        var bark = client.Mine(() => K75KnightRuneModel.GetRuneTableListByRuneKind(RuneEquipmentType.Armor))[0];
        // Given to the client directly, after the Runes tab was visited and left. Opening the
        // popup again without going to that tab must not take the mark away.
        client.Hear(new rs_rune_add { serialno = 1, tableindex = bark.Index, count = 1 });
        client.Mine(() => UI_PopUpCharacterDetail.Open(who));
        game.Run(0.5f);
        Assert.True(client.Models.mlKnightRuneModel.IsContainNewRune(RuneEquipmentType.Armor));
    }

    [Fact]
    public void TheListGoesToTheRuneThatWasMade()
    {
        var helmets = client.Mine(() => K75KnightRuneModel.GetRuneTableListByRuneKind(RuneEquipmentType.Helmet));
        // Two of the helmet at index 8 are combined, and the list has to move to row 9. That row
        // must be out of sight first, or the last check would prove no scrolling.
        Account.Runes.Add(new() { Serial = 1, Row = helmets[8].Index, Count = 2 });
        Account.Gain(PT_RUNE_PIECE, 1e6);
        Return();
        client.Models.mlGame.HeroLevel = 7;
        client.Mine(() => UI_PopUpCharacterDetail.Open(client.Models.mlCharacter.FindCharacterFromSerialId(knight.serialId)));
        game.Run(0.5f);
        client.Mine(() => client.Host.GlobalRoot.GetBelow<UI_PopUpCharacterDetail>()!.mainTabToggleCon!.Tap(1));
        game.Run(0.5f);
        var list = client.Mine(() => client.Host.GlobalRoot.GetBelow<KnightRunes>()!.List!);
        Assert.False(list.Rows!.Shows(9));
        // The request goes straight to the server's session, so the list moves without a tap on
        // it.
        client.Session.On_rq_rune_combine(1);
        game.Run(2);
        Assert.True(list.Rows.Shows(9));
    }

    /// <summary>Also when he was opened from that list.</summary>
    [Fact]
    public void HisFilesLeadToAllWithAsManyStars()
    {
        // The list of characters is opened before the knight popup. At the end the files popup is
        // the only one left, so both must have been closed on the way.
        client.Mine(() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_EVENT_COLLECT_CHARACTER_POPUP));
        Open(Characters.FindHoldCharacter(1001)!);
        Tap("Secret files");
        client.Mine(() => hand.Tap(client.Host.GlobalRoot.GetBelow<SecretFileCollectView>()!.Node.GetBelow<SecretFileCharItem>()!.Node));
        game.Run(0.5f);
        Assert.True(client.Mine(() => hand.Sees("Upgrade"))); // it is himself
        Tap("Secret files");
        Tap("Two at the Gate");
        var files = Assert.IsType<UI_PopupSecretFile>(Assert.Single(client.Mine(() => Popups.OpenPopupList)));
        Assert.Equal(["Two at the Gate"], files.Node.GetAllBelow<SecretFileGroupItem>().Select(row => row.collectNameLabel!.Text));
    }

    /// <summary>
    /// Half a second lets the popup come up. Single throws unless exactly one of its kind is open,
    /// also when it is opened again for another knight.
    /// </summary>
    UI_PopUpCharacterDetail Open(K75CharacterData who, bool needGuide = false)
    {
        client.Mine(() => UI_PopUpCharacterDetail.Open(who, needGuide));
        game.Run(0.5f);
        return client.Mine(() => Popups.OpenPopupList.OfType<UI_PopUpCharacterDetail>().Single());
    }

    void Close()
    {
        client.Mine(() => hand.Key(Key.Escape));
        game.Run(0.5f);
    }

    /// <summary>Taps the button with this picture.</summary>
    void Press(string icon)
    {
        // The last open popup is the one on top, so the picture is searched there and not below.
        // First throws if no sprite has that name.
        client.Mine(() => hand.Tap(Popups.OpenPopupList[^1].Node.GetAllBelow<UISprite>().First(sprite => sprite.SpriteName == icon).Node));
        game.Run(0.5f);
    }
}
