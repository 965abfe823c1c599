using Hourgate.Game;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Journeys;

/// <summary>The end of a life and the beginning of the next, as the player sees them.</summary>
public sealed class RebirthJourneyTests : JourneyTest
{
    public RebirthJourneyTests()
    {
        game.Run(0.1f);
    }

    K75GameModel Hero => client.Models.mlGame;

    /// <summary>Where the life after one that ends on stage 120 begins, as the player is told.</summary>
    int Start => client.Mine(() => K75Formula.RebirthStartStage(120));

    [Fact]
    public void AtItsEndTheRoadSaysSo() =>
        Assert.Equal(client.Text("rebirth.end"), Open(client.Mine(() => K75PAM.Instant.MBMaxStageCount)).adviceLabel!.Text);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheHeroIsPaidWhatHeWasPromisedAndSetsOutAnew(bool isDouble)
    {
        Have(PT_DIAMOND, 100);
        var popup = Open(stage: 120);
        Assert.Contains("level 3", popup.adviceLabel!.Text);
        Tap("Wolves");
        var (medals, cores) = (popup.EarnMedalLabel!.Text, popup.EarnCoreLabel!.Text);
        if (isDouble)
        {
            Tap("Rebirth ×2");
            var offer = Popup<UI_PopupHeroDoubleRebirthInfo>();
            // What the diamonds bring stands beside what there would have been.
            (medals, cores) = ($"{offer.NormalMedalLabel!.Text} (+{offer.NormalMedalLabel.Text})", $"{offer.NormalCoreLabel!.Text} (+{offer.NormalCoreLabel.Text})");
            Press(offer.DoubleRebirthBtn!.Button.Node);
        }
        else
        {
            Press(popup.RebirthBtn!.Button.Node);
            (medals, cores) = ("+" + medals, "+" + cores);
        }

        // The result takes the place of all that led to it.
        var result = Popup<UI_PopupHeroRebirthSuccess>();
        Assert.InRange(int.Parse(result.EarnMedalLabel!.Text), 1, 7000); // they are being counted
        game.Run(1);
        Assert.Equal((medals, cores), (result.EarnMedalLabel!.Text, result.EarnCoreLabel!.Text));
        Assert.Equal(("Lv.1", "Lv.3"), (result.Bonuses!.HeroLevel!.From!.Text, result.Bonuses.HeroLevel.To!.Text));
        Assert.Equal(isDouble ? 0 : 100, Account.Has(PT_DIAMOND));
        Assert.Equal(CharacterArea.WOLF, client.Models.mlCharacter.activeGod);

        if (isDouble) Press(result.exitButton!.Node); // whatever closes it
        else Tap("Off we go");
        Popup<UI_PopupHeroFirstRebirthSuccess>();
        Tap("Good");
        Assert.Empty(client.Mine(() => Popups.OpenPopupList));
        game.Run(3);
        Assert.InRange(Hero.PlayStage, Start, Start + 2);
        Assert.Equal(Hero.PlayStage, Account.Stage);
        Assert.False(Hero.MainBattlePause);
    }

    /// <summary>The bonus for coming back at the same level counts for this rebirth already.</summary>
    [Fact]
    public void PatienceIsPaidAsItWasPromised()
    {
        (Account.HeroLevel, Account.RepeatBonus) = (3, 20);
        client.Mine(() => Hero.SetHeroLevel(3));
        client.Mine(() => client.Models.mlEvent.SetRepeat_Bonus(20));
        var popup = Open(stage: 170);
        Assert.Contains("stage 200", popup.adviceLabel!.Text);
        Assert.Equal(("+20%", "+30%"), (popup.Bonuses!.InARow!.From!.Text, popup.Bonuses.InARow.To!.Text));
        var medals = popup.EarnMedalLabel!.Text;
        Press(popup.RebirthBtn!.Button.Node);
        var result = Popup<UI_PopupHeroRebirthSuccess>();
        game.Run(1);
        Assert.Equal("+" + medals, result.EarnMedalLabel!.Text);
        Tap("Off we go");
        Assert.Empty(client.Mine(() => Popups.OpenPopupList)); // he knows what it is for
    }

    /// <summary>Whoever is reborn on the same level has answered already.</summary>
    [Theory]
    [InlineData(7, true)]
    [InlineData(8, false)]
    public void WhetherHeKnowsOthersIsAskedAsHeReachesALevel(int before, bool isAsked)
    {
        client.Mine(() =>
        {
            Hero.SetHeroLevel(before);
            Hero.SetHeroLevel(8);
            Popups.RequestOpenPopUpUI<UI_PopupHeroRebirthSuccess>(UI_TYPE.UI_REBIRTH_SUCCESS_POPUP)!.SetData(new() { newlevel = 8 });
        });
        game.Run(1);
        Tap("Off we go");
        Assert.Equal(isAsked, client.Mine(() => Popups.OpenPopupList.OfType<UI_PopupPlayStoreReview>().Any()));
    }

    [Fact]
    public void WhatIsToldOfHisLevelGoesOnWithTheRoad()
    {
        Hero.ml_change_play_stage_event.Add(client.Models.mlAccount.OnEventChangeStage); // as the lobby does
        client.Mine(() => Hero.SetHeroLevel(20)); // who would get farther by himself
        client.Mine(() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_HERO_INFORMATION_POPUP));
        game.Run(0.1f);
        var popup = Popup<UI_PopupHeroInformation>();
        client.Mine(() => Hero.PlayStage = 70);
        client.Mine(() => Hero.IncPlayStage(1));
        game.Run(1.1f);
        Assert.Equal(("71", "71", "+71"), (popup.MaxHeroLevelStage!.Text, popup.MaxProgressStageLabel!.Text, popup.Node.GetBelow<HistoryFrame>()!.stageCountText!.Text));
    }

    /// <summary>Or the first would go along unseen.</summary>
    [Fact]
    public void SomebodyGoesAlongThoughTheServerNamesNoGod()
    {
        client.Mine(() => client.Models.mlCharacter.SetSelectGod(-1));
        var gods = Open(stage: 120).Gods!;
        Assert.Equal(gods.Selected, Assert.Single(Enumerable.Range(0, 3), god => gods.Toggles[god]!.Value));
    }

    [Fact]
    public void ALifeThatHasWonNothingCantEnd()
    {
        var popup = Open(stage: 1);
        Assert.False(popup.RebirthBtn!.Button.IsEnabled);
        Assert.Equal("Too early for another life. Get past stage 1 first.", popup.adviceLabel!.Text);
    }

    /// <summary>Also one that begins farther on, and also on another device.</summary>
    [Fact]
    public void ALifeThatBeginsLaterMustWinSomethingToo()
    {
        var usual = Start;
        Account.Purchases[Products.RebirthStage] = new() { Count = 10, At = game.Server.Now };
        Account.SupporterTerms[3] = new(game.Server.Now, 3600);
        Return();
        game.Run(1.1f); // packs are counted every second
        var promised = Start;
        Press(Open(stage: 120).RebirthBtn!.Button.Node);
        Back();
        Back();
        Assert.Equal((true, promised), (promised > usual, Hero.PlayStage));
        AssertIsTooEarly(true);
        Return();
        AssertIsTooEarly(true);
        client.Mine(() => Hero.IncPlayStage(1));
        AssertIsTooEarly(false);

        void AssertIsTooEarly(bool isSo)
        {
            Assert.Equal(Account.FirstStage, Hero.FirstStage); // or the server would refuse what is offered
            Assert.Equal(!isSo, Open(Hero.PlayStage).RebirthBtn!.Button.IsEnabled);
            client.Mine(() => Popups.CloseAll());
            game.Run(0.5f);
        }
    }

    [Fact]
    public void WhoeverLacksDiamondsIsToldSo()
    {
        Have(PT_DIAMOND, 99);
        Open(stage: 120);
        Tap("Rebirth ×2");
        Press(Popup<UI_PopupHeroDoubleRebirthInfo>().DoubleRebirthBtn!.Button.Node);
        Assert.True(client.Mine(() => hand.Sees(client.Text("174123"))));
        Assert.Equal(0, Account.Rebirths);
    }

    [Fact]
    public void ARefusedRebirthCostsNothingAndCanBeAskedForAgain()
    {
        Have(PT_DIAMOND, 100);
        Open(stage: 120);
        Tap("Rebirth ×2");
        var offer = Popup<UI_PopupHeroDoubleRebirthInfo>();
        game.Server.Mischief.RefuseNext = 2; // the report of gold goes first
        Press(offer.DoubleRebirthBtn!.Button.Node);
        Assert.Equal((0, 100, 120), (Account.Rebirths, Account.Has(PT_DIAMOND), Hero.PlayStage));
        Press(Popup<UI_PopupHeroDoubleRebirthInfo>().DoubleRebirthBtn!.Button.Node);
        Assert.Equal((1, 0), (Account.Rebirths, Account.Has(PT_DIAMOND)));
        Popup<UI_PopupHeroRebirthSuccess>();
    }

    /// <summary>The server has done it, but the line breaks before the player hears of it.</summary>
    [Fact]
    public void ABrokenLineLeavesOneNewLife()
    {
        var overBattle = (UI_Game)client.Mine(() => Screens.RequestOpenUI(UI_TYPE.UI_GAME))!;
        var popup = Open(stage: 120);
        game.Server.Mischief.Delay = 5;
        Press(popup.RebirthBtn!.Button.Node);
        Press(popup.RebirthBtn.Button.Node);
        Assert.Equal(1, Account.Rebirths);
        var medals = Account.Has(PT_STONE_MEDAL);
        game.Restart(client);
        game.Run(6);
        Assert.Equal((3, 1, medals), (Hero.HeroLevel, Account.Rebirths, client.Models.mlMoney.GetValue(PT_STONE_MEDAL)));
        // What was offered for the old life is no longer on offer.
        Press(popup.RebirthBtn.Button.Node);
        Assert.Equal(1, Account.Rebirths);
        client.Mine(popup.Close);
        Assert.Equal("Lv.3", overBattle.heroLevelLabel!.Text);
        game.Run(5);
        Assert.InRange(Hero.PlayStage, Start - 3, Start + 4);
    }

    /// <summary>The battle of the old life takes its time to end, even if the line breaks meanwhile.</summary>
    [Fact]
    public void WhatTheOldLifeStillWinsDoesntCountForTheNewOne()
    {
        OpenLobby();
        var popup = Open(stage: 120);
        client.Mine(() => hand.Tap(popup.RebirthBtn!.Button.Node));
        game.Run(0.1f);
        client.Mine(Hero.PauseGame);
        client.Mine(() => Hero.IncPlayStage(1));
        game.Restart(client);
        game.Run(4);
        Assert.Equal((Start, Start), (Account.Stage, Account.BestStage));

        client.Mine(Hero.ResumeGame);
        game.Until(() => Hero.PlayStage < 120);
        client.Mine(() => Hero.IncPlayStage(1));
        game.Run(0.1f);
        Assert.Equal((Start + 1, Start + 1), (Hero.PlayStage, Account.Stage));
    }

    /// <summary>The stages of the night come before the battle of the old life has ended. As ever, quests don't count them.</summary>
    [Fact]
    public void WhoeverMinimisesTheGameAtOnceAfterARebirthIsLedOnByTheAbsence()
    {
        OpenLobby();
        var popup = Open(stage: 120);
        client.Mine(() => hand.Tap(popup.RebirthBtn!.Button.Node));
        game.Run(0.1f);
        var won = Account.Deeds[QuestContentsType.STAGE_WIN];
        Minimise(8 * 3600);
        game.Run(3);
        Assert.Equal((Start + 32, Start + 32, won), (Hero.PlayStage, Account.Stage, Account.Deeds[QuestContentsType.STAGE_WIN]));
        Assert.Equal($"Stage {Start + 32}", client.Host.SceneRoot.GetAllBelow<UI_Game>().Single().stageLabel!.Text);
    }

    /// <summary>The answer is late. The player has lost some battles since, and has gone on to one elsewhere.</summary>
    [Theory]
    [InlineData("The tower", "Climb", "Off we go")]
    [InlineData("Dungeons", "Badger's Armoury", "Fight")]
    [InlineData("Duels", "Find an opponent")]
    public void TheNewLifeBeginsThoughNobodyWaitsForIt(params string[] way)
    {
        OpenLobby();
        var popup = Open(stage: 120);
        game.Type("late 9");
        Press(popup.RebirthBtn!.Button.Node);
        client.Mine(() => Popups.CloseAll());
        client.Mine(() => Hero.DecPlayStage(10));
        game.Run(3);
        client.Mine(() => Popups.CloseAll()); // the calendar
        game.Run(0.5f);
        game.Type("late 0");
        Tap(["World", .. way]);
        game.Run(5);
        Assert.Equal((false, 3, Start, Start), (Hero.IsOnRoad, Hero.HeroLevel, Hero.PlayStage, Account.Stage));
    }

    UI_PopupHeroRebirth Open(int stage)
    {
        client.Mine(() => Hero.PlayStage = stage);
        game.Run(0.1f);
        client.Mine(() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_INVENTORY_POPUP));
        game.Run(0.5f);
        Press(Popup<UI_PopupInventory>().Node.FindDeep("ToRebirth")!);
        return Popup<UI_PopupHeroRebirth>();
    }

    T Popup<T>() => Assert.IsType<T>(client.Mine(() => Popups.OpenPopupList[^1]));

    void Press(Hourgate.Engine.Node button)
    {
        client.Mine(() => hand.Tap(button));
        game.Run(0.5f);
    }
}
