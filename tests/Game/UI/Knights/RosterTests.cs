/*
 * Plays the server for the knights' tab: tests change the party, the knights or the purse, let a
 * tenth of a second pass and read what the rows show. Places and Send go through the handlers for
 * the server's answers, while Set writes into a knight directly. Each test of the first class
 * begins with knights 3 to 7 in a party of five places. The second class looks at the menu that
 * sorts the reserve.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>The knights' tab, in a lobby without a server.</summary>
public sealed class RosterTests : GameTest
{
    readonly UITabMenu_Mercernary tab;

    /// <summary>Knights of 5, 1, 4, 1 and 4 stars, all in the party, which has a place for each.</summary>
    public RosterTests()
    {
        SampleParty.Fill(stage: 12, level: 12);
        SampleParty.OpenLobby(host);
        tab = host.SceneRoot.GetBelow<UITabMenu_Mercernary>()!;
        Places(5);
        Send(3, 4, 5, 6, 7);
    }

    /// <summary>
    /// Lets no time pass, so a caller that reads the tab must run the host or call Send first.
    /// </summary>
    void Places(sbyte places) => Characters.Net_rs_knight_party_member_buy(new() { partymembercount = places, currencytype = 2, remaincurrencyamount = 100 });

    /// <summary>
    /// The list is the whole new party, and whoever is missing from it goes to the reserve. At
    /// least one knight is needed, because the first is also named as the one added.
    /// </summary>
    void Send(params long[] knights)
    {
        Characters.Net_rs_knight_party_change(new() { partytype = 1, partyslot = 0, addserialno = knights[0], serialno = [.. knights] });
        host.Run(0.1f);
    }

    /// <summary>
    /// A change to the data alone tells nobody. SortPartyList makes the tab look again.
    /// </summary>
    void Set(Action<K75CharacterData> change, long knight = 3)
    {
        change(Characters.FindCharacterFromSerialId(knight)!);
        Characters.SortPartyList();
        host.Run(0.1f);
    }

    /// <summary>The rows from the top, and what can be pressed in each.</summary>
    string Rows() => string.Join(", ", tab.Node.GetAllBelow<CharacterPartyView>().OrderByDescending(row => row.Node.Position.Y)
        .Select(row => row.Knight is { } knight && row.standardObj!.Node.IsActive ? $"{knight.serialId}" : row.emptyObj!.IsActive ? "free" : "sale"));

    [Fact]
    public void APartyShowsItsFreePlacesOrThatOneMoreIsForSale()
    {
        Places(6);
        host.Run(0.1f);
        Assert.True(player.Sees(K75Text.Get("party.fill.none"))); // as somebody reads who has just paid for it
        Places(5);
        Send(3, 5);
        // Two knights in five places leave three free ones. Knight 5 stands above 3 though Send
        // named him last, as the rows have an order of their own.
        Assert.Equal("5, 3, free, free, free", Rows());
        Places(2);
        host.Run(0.1f);
        Assert.Equal("5, 3, sale", Rows());
        // The button carries the number in the reserve: five knights less the two in the party.
        player.Tap("Reserve 3");
        host.Run(0.1f);
        // The reserve has a row for each of its three knights and none that is free or for sale.
        Assert.Equal(3, Rows().Split(", ").Length);
    }

    [Fact]
    public void AFreePlaceLeadsToTheReserveAndTheTabBeginsWithThePartyAgain()
    {
        Send(3, 5);
        Assert.True(player.Sees(K75Text.Get("party.fill")));
        player.Tap("A free place");
        Assert.True(player.Sees("Join"));
        // Leaving for another tab and coming back is what returns the list from the reserve to the
        // party.
        player.Tap("Estate");
        player.Tap("Knights");
        host.Run(0.1f);
        Assert.Equal("5, 3, free, free, free", Rows());
    }

    [Theory]
    [InlineData(12, 0, 1, 0, "Level up 500")]
    [InlineData(100, 0, 1, 0, "Transcend ×2")]
    [InlineData(350, 0, 1, 0, "Transcend ×8")]
    [InlineData(1200, 1200, 1, 0, "Promote first")] // the gold has done what it can
    [InlineData(1700, 1700, 6, 0, "Awaken first")]
    [InlineData(2000, 2000, 6, 2, "Top level")]
    public void ARowOffersTheOneThingThatHelpsItsKnight(int level, int transcended, int promotion, int awakening, string offer)
    {
        const long queen = 7; // of five stars, so she can come all the way
        Set(knight =>
        {
            (knight.goldLv, knight.transcendLevel, knight.promotionLv, knight.awakeningLv) = (level, transcended, promotion, awakening);
            // The form depends on promotion and awakening and isn't derived by setting them, so it
            // has to follow by hand.
            knight.SetForm(K75CharacterUtil.GetForm(knight.table!, promotion, awakening));
        }, queen);
        var row = tab.Node.GetAllBelow<CharacterPartyView>().Single(row => row.Knight?.serialId == queen);
        Node[] actions = [row.levelUpBtn!.Node, row.TranscendBtn!.Node, row.needPromotionSprite!, row.needAwakening!, row.maxLevelSprite!];
        // Single also checks that the five exclude each other: two at once, or none, would throw.
        Assert.Equal(offer, string.Join(" ", actions.Single(node => node.IsActive).GetAllBelow<UILabel>().Select(label => label.Text)));
    }

    [Theory]
    [InlineData(1, "")]
    [InlineData(2000, "ui_icon_basic_range, ui_icon_basic_range")] // the other two help only herself
    public void SkillsSayWhomTheyHelpOnceTheyAreLearnt(int level, string helped)
    {
        const long queen = 7;
        Set(knight => knight.goldLv = level, queen);
        var row = tab.Node.GetAllBelow<CharacterPartyView>().Single(row => row.Knight?.serialId == queen);
        // Hidden signs are left out, so a skill that isn't learnt or helps only herself adds
        // nothing.
        Assert.Equal(helped, string.Join(", ", row.skillTargets.Where(sign => sign.Node.IsActive).Select(sign => sign.Sprite!.Name)));
    }

    /// <summary>Though he left the tab with the reserve open, which otherwise means that he has seen them.</summary>
    [Fact]
    public void WhoeverCameWhileThePlayerWasElsewhereIsStillNewToHim()
    {
        // Nobody is in the reserve yet, so opening it here shows the player nothing new.
        player.Tap("Reserve 0");
        player.Tap("Estate");
        Characters.newCharacterList.Add(7);
        // The party now lacks 7, who thus waits in the reserve as a newcomer.
        Send(3, 4, 5, 6);
        player.Tap("Knights");
        host.Run(0.1f);
        Assert.True(tab.noticeObj!.IsActive);
        // Only opening the reserve while she is in it takes the notice away.
        player.Tap("Reserve 1");
        player.Tap("Party 4/5");
        host.Run(0.1f);
        Assert.False(tab.noticeObj.IsActive);
    }

    /// <summary>In a party for missions the news would lie over those whom the player chooses from.</summary>
    [Theory]
    [InlineData(KnightPartyType.General, true)]
    [InlineData(KnightPartyType.Soul, false)]
    public void AnExchangeIsToldOnTheRoadOnly(KnightPartyType type, bool isTold)
    {
        var popup = Popups.RequestOpenPopUpUI<UI_PopupSelectChangeKnight>(UI_TYPE.UI_SELECT_CHANGE_KNIGHT)!;
        if (type == KnightPartyType.General) popup.SetData(7); else popup.SetSoulData(7, 0);
        // The answer goes straight to those who listen, without changing the party, so only the
        // message is tested.
        NetworkEvent.Instance.Call(new rs_knight_party_change { partytype = (sbyte)type, addserialno = 7, delserialno = 3, serialno = [7, 4, 5, 6] });
        Assert.Equal(isTold, player.Sees(K75Text.Get("140102", "Queen Ilara")));
    }

    /// <summary>Where all ten places are taken, and in parties for missions, there is nothing to buy.</summary>
    [Theory]
    [InlineData(KnightPartyType.General, 5, true)]
    [InlineData(KnightPartyType.General, 10, false)]
    [InlineData(KnightPartyType.Soul, 5, false)]
    public void WhoeverHasToSendAKnightHomeReadsThatAPlaceIsForSale(KnightPartyType type, sbyte places, bool isForSale)
    {
        // The places are set before the popup gets its knight, since the question depends on them.
        Places(places);
        var popup = Popups.RequestOpenPopUpUI<UI_PopupSelectChangeKnight>(UI_TYPE.UI_SELECT_CHANGE_KNIGHT)!;
        if (type == KnightPartyType.General) popup.SetData(7); else popup.SetSoulData(7, 0);
        Assert.Equal(K75Text.Get(isForSale ? "party.swap.more" : "party.swap", "Queen Ilara"), popup.Question!.Text);
    }

    /// <summary>The second click of a double one would call the next in line.</summary>
    [Fact]
    public void ADoubleClickCallsOneKnight()
    {
        Send(3);
        player.Tap("Reserve 4");
        host.Run(0.1f);
        // The topmost row has the greatest Y. Its button is kept, since the row will show somebody
        // else after the answer.
        var join = tab.Node.GetAllBelow<CharacterPartyView>().MaxBy(row => row.Node.Position.Y)!.joinPartyEvent!;
        join.Click();
        // Plays the answer to the first click. The next knight moves up under the pointer, so the
        // button must not be ready at once.
        Send(3, 5);
        Assert.False(join.IsReady);
    }

    [Fact]
    public void MedalsThatHaveGoneElsewhereAdviseNobody()
    {
        // Sets up what the advice depends on before asking for it: the hero's level and enough
        // medals.
        Journey.HeroLevel = 2;
        Money.SetValue(CurrencyType.PT_STONE_MEDAL, 1000, permitSetGold: false);
        K75CharacterUtil.AdviseStoneLevelUps();
        Characters.SortPartyList();
        host.Run(0.1f);
        Assert.Equal(3, Advised());
        // Calling this with a knight's serial takes away his hint alone, so three become two.
        Characters.update_KnightScroll.Call(this, 3);
        host.Run(0.1f);
        Assert.Equal(2, Advised());
        // The medals vanish without new advice being asked for; sorting the party is enough to
        // clear the hints that are left.
        Money.SetValue(CurrencyType.PT_STONE_MEDAL, 0, permitSetGold: false);
        Characters.SortPartyList();
        host.Run(0.1f);
        Assert.Equal(0, Advised());

        int Advised() => tab.Node.GetAllBelow<CharacterPartyView>().Count(row => row.upgradeGuideObj!.IsActive);
    }

    /// <summary>Everybody begins at level 1 again, though there is no gold yet.</summary>
    [Fact]
    public void ANewLifeCallsThePlayerToHisKnights()
    {
        var calls = new List<bool>();
        // The tab must be closed, because opening it is what ends the call, as the last lines
        // show.
        player.Tap("Estate");
        // Without gold the call can only come from the new life, not from a level that could be
        // paid for.
        Money.SetGold(BigDecimal.ZERO, permitSetGold: true);
        ReferenceManager.Instant.KnightNotification.Add(calls.Add);
        NetworkEvent.Instance.Call(new rs_warrior_rebirth());
        Assert.True(calls[^1]);
        player.Tap("Knights");
        Assert.False(calls[^1]);
    }

    /// <summary>Or whoever follows the hand never gets beyond level 100.</summary>
    [Fact]
    public void AHandAlsoPointsAtWhoMustTranscendFirst()
    {
        Journey.PlayStage = 12;
        // So much gold that the price can't be the reason if the hand stays away.
        Money.SetGold(new(1e30), permitSetGold: true);
        Set(static knight => knight.goldLv = 100);
        var row = tab.Node.GetAllBelow<CharacterPartyView>().Find(row => row.Knight?.serialId == 3)!;
        Assert.True(row.TranscendBtn!.Node.IsActive);
        Assert.True(row.goldLevelUpBtnGuideObj!.IsActive);
    }

    [Fact]
    public void AHandPointsAtEachKnightForWhomThereIsGoldUntilHeHasHadSome()
    {
        Journey.PlayStage = 12;
        Send(3, 4);
        Assert.Equal("3, 4", Hands(gold: 1e6));
        Assert.Equal("", Hands(gold: 1));

        Hands(gold: 1e6);
        // After one level the hand in that row moves to the buttons for many levels, which Hands
        // writes as many.
        Raise(4);
        Assert.Equal("3, 4 many", Hands(gold: 1e6));
        Raise(3);
        for (var tap = 0; tap < 3; tap++)
        {
            Assert.Equal("3 many, 4 many", Hands(gold: 1e6)); // however often he goes on with one level
            Raise(3);
        }
        // Waits until those buttons have gone, with a second to spare.
        host.Run(K75PAM.Instant.LevelUpButtonControllerTime + 1);
        // Knight 3 was raised once before the loop and three times in it, knight 4 just once, so
        // the hand goes to 4 alone.
        Assert.Equal("4", Hands(gold: 1e6)); // who has fewer levels than the other

        // Falling back a stage makes both knights worth a hint again.
        Journey.ml_change_Dec_play_stage.Call(this);
        Assert.Equal("3, 4", Hands(gold: 1e6));
        // From this hero level on no hand is shown, however much gold there is.
        Journey.HeroLevel = K75PAM.Instant.GuideMaxLevel;
        Assert.Equal("", Hands(gold: 1e6));

        void Raise(long knight)
        {
            var answer = new rs_knight_levelup_gold { serialno = knight, goldlevel = Characters.FindCharacterFromSerialId(knight)!.goldLv + 1 };
            // The knight's level changes first and the event follows, so whoever listens finds the
            // new level already there.
            Characters.Net_rs_knight_levelup_gold(answer);
            NetworkEvent.Instance.Call(answer);
        }

        // From the top.
        string Hands(double gold)
        {
            // The gold is set on every call, so each line of the test states its own purse
            // whatever came before.
            Money.SetGold(new(gold), permitSetGold: true);
            host.Run(0.1f);
            // Hands outside the rows have no CharacterPartyView above them and are dropped. The
            // one named Guide belongs to the buttons for many levels.
            return string.Join(", ", tab.Node.GetAllBelow<GuideHand>().Select(hand => (Row: hand.Node.GetAbove<CharacterPartyView>(), hand.Node.Name)).Where(hand => hand.Row != null)
                .OrderByDescending(hand => hand.Row!.Node.Position.Y).Select(hand => $"{hand.Row!.Knight!.serialId}{(hand.Name == "Guide" ? " many" : "")}"));
        }
    }
}

/// <summary>
/// Checks the reserve's sorting menu, both for what a choice does to the order and for the ways to
/// close it. Each test fills its own lobby, as the second wants an empty reserve.
/// </summary>
public sealed class ReserveOrderTests : GameTest
{
    [Fact]
    public void TheMenuBringsOneKindToTheTop()
    {
        SampleParty.Fill(stage: 12, level: 12);
        SampleParty.OpenLobby(host);
        // Leaves only knight 3 in the party, so that four are there to be sorted.
        Characters.Net_rs_knight_party_change(new() { partytype = 1, addserialno = 3, serialno = [3] });
        host.Step();
        player.Tap("Reserve 4");
        player.Tap("The best");
        player.Tap("Ranged");
        host.Run(0.1f);
        var order = Characters.InactivePartyList.ConvertAll(serial => K75CharacterUtil.GetCharacterData(serial)!.table!.AttackRangeType);
        // Compares the kinds alone, so the order among knights of the same kind is left open.
        Assert.Equal(order.OrderDescending(), order);
        Assert.True(player.Sees("Ranged"));
        // The menu has closed and its button now names the choice, so the old words must be gone.
        Assert.False(player.Sees("The best"));
    }

    [Fact]
    public void AClickBesideTheMenuAndTheBackKeyCloseIt()
    {
        SampleParty.Fill(stage: 12, level: 12);
        SampleParty.OpenLobby(host);
        AGSceneManager.Instant.CurrScene = SceneType.LobbyScene;
        player.Tap("Reserve 0");
        player.Tap("The best");
        // A spot beside the menu: the click closes it without choosing anything.
        player.Tap(-300, -200);
        Assert.False(player.Sees("Ranged"));
        player.Tap("The best");
        player.Key(Key.Escape);
        Assert.False(player.Sees("Ranged"));
        // The back key has closed the menu and nothing else: no window has opened in its place,
        // and the menu has left the list of things to close.
        Assert.Equal((0, 0), (Popups.OpenPopupList.Count, BackButtonManager.Instant.GlobalPopups.Count));
    }
}
