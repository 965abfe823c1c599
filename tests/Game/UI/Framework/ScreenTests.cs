/*
 * Drives screens and popups through Screens, Popups and BackButtonManager, and checks what shows,
 * in which order it lies and which callbacks run. The constructor enters the lobby, gives a set of
 * UI types the same plain TestPopup layout and loads them, so that tests can fetch them with Item
 * and open popups with Open. TestPopup writes down its start, enable and disable calls and the
 * news it hears. Closing normally takes time, so tests often run the host before they look at
 * Shown, or act again in the middle of a closing.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>Tells what happens to it.</summary>
sealed class TestPopup : UI_PopupBase
{
    public static readonly string Template = "popup - 400x400 +TestPopup";

    public readonly List<string> Told = [];
    public readonly Handlers News = new();
    public Action? Shows;

    protected override void OnStartUI()
    {
        Told.Add("start");
        // Added once at the start, this one hears News even while the popup is closed, until its
        // node is destroyed. The one added in OnEnableUI is dropped when the popup is disabled;
        // otherwise a second opening would make it tell "news" twice.
        Events.Add(News, () => Told.Add("always"));
    }

    protected override void OnEnableUI()
    {
        Told.Add("enable");
        Events.Add(News, () => Told.Add("news"));
        Shows?.Invoke();
    }

    protected override void OnDisableUI() => Told.Add("disable");
}

/// <summary>Screens and popups as players open and leave them, in a lobby without anything else.</summary>
public sealed class ScreenTests : GameTest
{
    // Popups of the lobby that open and close like any other.
    static readonly UI_TYPE[] popups = [.. Enum.GetValues<UI_TYPE>().Where(type =>
        type is >= UI_TYPE.UI_CHARACTER_DETAIL_POP_UP and <= UI_TYPE.UI_INVENTORY_POPUP and not UI_TYPE.UI_POPUP_CHARACTER_SKILL_PREVIEW)];

    // The last is a popup that ends with its scene.
    static readonly UI_TYPE[] screens =
        [UI_TYPE.MAIN_BATTLE_SCENE, UI_TYPE.RAID_SCENE, UI_TYPE.UI_LOBBY_MAIN, UI_TYPE.UI_GAME, UI_TYPE.UI_POPUP_RAID_RESULT];

    public ScreenTests()
    {
        AGSceneManager.Instant.CurrScene = SceneType.LobbyScene;
        Screens.ChangeGUI_ParentTrans(new Node("Default", host.SceneRoot), new Node("God", host.SceneRoot));
        Screens.SetActiveUI(true);
        // The layout has to be registered before Load, which builds from it; Item relies on
        // finding a TestPopup.
        foreach (var type in (UI_TYPE[])[.. popups, .. screens])
        {
            host.Layouts.Register(LobbyUIManager.TemplateOf(type)!, TestPopup.Template);
            Screens.Load(type);
        }
    }

    static TestPopup Item(UI_TYPE type) => Screens.GetItem<TestPopup>(type)!;
    static TestPopup Open(UI_TYPE type) => Popups.RequestOpenPopUpUI<TestPopup>(type)!;
    /// <summary>
    /// Evaluated afresh at each use, in the order of popups and not of opening. The types in
    /// screens are left out.
    /// </summary>
    static IEnumerable<UI_TYPE> Shown => popups.Where(type => Item(type).Node.IsActive);

    [Fact]
    public void AScreenListensWhileItShows()
    {
        var screen = (TestPopup)Screens.RequestOpenUI(UI_TYPE.UI_GAME)!;
        screen.News.Call(this);
        Screens.Request_UIClose(UI_TYPE.UI_GAME);
        screen.News.Call(this);
        Screens.RequestOpenUI(UI_TYPE.UI_GAME);
        screen.News.Call(this);
        Assert.Equal(["start", "enable", "always", "news", "disable", "always", "enable", "always", "news"], screen.Told);
        screen.Node.Destroy();
        screen.News.Call(this);
        Assert.Equal("disable", screen.Told[^1]);
    }

    [Theory]
    [InlineData(UI_TYPE.MAIN_BATTLE_SCENE), InlineData(UI_TYPE.RAID_SCENE)]
    public void ScreensLieInTheOrderOfOpeningOverTheBattle(UI_TYPE battle)
    {
        // The battle is opened third and must still lie lowest, while opening UI_LOBBY_MAIN a
        // second time brings it above UI_GAME.
        foreach (var type in (UI_TYPE[])[UI_TYPE.UI_LOBBY_MAIN, UI_TYPE.UI_GAME, battle, UI_TYPE.UI_LOBBY_MAIN]) Screens.RequestOpenUI(type);
        var order = ((UI_TYPE[])[UI_TYPE.UI_LOBBY_MAIN, UI_TYPE.UI_GAME, battle]).OrderBy(type => (Item(type).Panel.SortingOrder, Item(type).Panel.Depth));
        Assert.Equal([battle, UI_TYPE.UI_GAME, UI_TYPE.UI_LOBBY_MAIN], order);
    }

    [Fact]
    public void PopupsLieAboveOneAnother()
    {
        int Order(int popup) => Item(popups[popup]).Panel.SortingOrder;
        for (var i = 0; i < 3; i++) Open(popups[i]);
        Assert.Equal((1100, 1110, 1120), (Order(0), Order(1), Order(2)));
        Open(popups[0]);
        Popups.RequestClosePopUpUI(popups[1]);
        Open(popups[3]);
        // An opened popup goes 10 above the highest: the first one moves from 1100 to 1130 when it
        // is opened again, and the next gets 1140. The 1110 of the closed popup isn't filled
        // again.
        Assert.Equal((1130, 1120, 1140), (Order(0), Order(2), Order(3)));
    }

    [Fact]
    public void TwoPopupsCloseAtOnceAndTellOnce()
    {
        var ends = new List<UI_TYPE>();
        foreach (var type in popups[..2])
        {
            Open(type);
            Popups.Add_CloseCallbackDict(type, () => ends.Add(type));
        }
        host.Run(1);
        player.Key(Key.Escape);
        player.Key(Key.Escape);
        Assert.Empty(ends);
        host.Run(0.2f);
        Assert.Empty(Shown);
        Open(popups[0]);
        Popups.RequestClosePopUpUI(popups[0], closeImmediately: true);
        // popups[0] was closed twice but stands here once, as its callback is used up by the first
        // closing. The order shows that Escape took the upper popup first.
        Assert.Equal([popups[1], popups[0]], ends);
    }

    [Fact]
    public void APopupThatIsOpenedWhileItClosesStays()
    {
        Open(popups[0]);
        host.Run(1);
        Popups.RequestClosePopUpUI(popups[0]);
        // Catches the closing halfway. Opening again has to bring back scale and alpha, and
        // nothing left over from the closing may hide the popup during the second that follows.
        host.Run(0.06f);
        Assert.InRange(Item(popups[0]).Panel.Alpha, 0.1f, 0.9f);
        var popup = Open(popups[0]);
        host.Run(1);
        Assert.Equal((true, Vec3.One, 1), (popup.Node.IsActive, popup.Node.Scale, popup.Panel.Alpha));
        Assert.Equal(["start", "enable", "disable", "enable"], popup.Told); // fills itself anew
        player.Tap(popup.exitButton!.Node);
        host.Run(1);
        Assert.False(popup.Node.IsActive);
    }

    [Theory]
    [InlineData(UI_TYPE.UI_INVENTORY_POPUP)]
    [InlineData(UI_TYPE.UI_POPUP_RAID_RESULT)]
    public void APopupWithNothingToShowClosesItselfAsItOpens(UI_TYPE type)
    {
        Screens.SetActiveUI(goToMainBattle: type < UI_TYPE.UI_TYPE_GOD);
        var popup = Item(type);
        // Close runs from within OnEnableUI, before Open has returned. The popup must leave
        // OpenPopupList too, and opening it later without Shows must work as usual.
        popup.Shows = popup.Close;
        Open(type);
        host.Run(1);
        Assert.Equal((false, 0), (popup.Node.IsActive, Popups.OpenPopupList.Count));
        popup.Shows = null;
        Open(type);
        host.Run(1);
        Assert.True(popup.Node.IsActive);
    }

    [Fact]
    public void APopupClosesBehindATower()
    {
        var ends = 0;
        Open(popups[0]);
        var popup = Open(popups[1]);
        Popups.Add_CloseCallbackDict(popups[1], () => ends++);
        popup.Close();
        // The closing is still under way when the lobby is hidden. It has to finish there and call
        // back once, or the popup would show again when the lobby returns.
        Screens.SetActiveUI(false);
        host.Run(1);
        Assert.Equal(1, ends);
        Screens.SetActiveUI(true);
        Assert.Equal([popups[0]], Shown);
    }

    [Fact]
    public void APopupThatHidesItselfLeavesTheBackKeyToTheNext()
    {
        Open(popups[0]);
        // The upper popup hides itself here instead of being closed through Popups. The one Escape
        // must then reach popups[0] and not be spent on a popup that no longer shows.
        Open(popups[1]).UI_Close();
        player.Key(Key.Escape);
        host.Run(1);
        Assert.Empty(Shown);
    }

    [Fact]
    public void LoadingAScreenAgainLeavesItOpen()
    {
        Open(popups[0]);
        Screens.Load(popups[0]);
        Assert.Equal([popups[0]], Shown);
    }

    [Fact]
    public void ASceneEndsWithAllThatIsOpen()
    {
        var ends = new List<string>();
        Open(popups[0]);
        Open(popups[1]).Close();
        // This callback and the one of the question open new popups and a box while the scene
        // ends, and those have to go as well. No time is run after ChangeScene, so popups[1],
        // still closing, must finish and call back at once.
        Popups.Add_CloseCallbackDict(popups[0], () => Open(popups[2]));
        Popups.Add_CloseCallbackDict(popups[1], () => ends.Add("closed"));
        Popups.AddMsgBoxOkCancel(null, () =>
        {
            ends.Add("no");
            Open(popups[3]);
            Popups.AddMsgBoxOk(null, "As you like.");
        }, "Sure?");
        Popups.SetLoading(true);
        BackButtonManager.Instant.ChangeScene();
        Assert.Equal(["no", "closed"], ends);
        Assert.Empty(Shown);
        Assert.Empty(BackButtonManager.Instant.GlobalPopups);
        Assert.False(BackButtonManager.Instant.DisableBackButton);
    }

    [Theory]
    [InlineData(1), InlineData(2), InlineData(3)]
    public void AnyOrderAndSpeedLeavesACleanStack(int seed)
    {
        var random = new Random(seed);
        for (var step = 0; step < 400; step++)
        {
            var popup = Item(popups[random.Next(popups.Length)]);
            switch (random.Next(6))
            {
                case 0 or 1: Open(popup.uiType); break;
                case 2: Popups.RequestClosePopUpUI(popup.uiType, closeImmediately: random.Next(2) == 0); break;
                case 3: player.Key(Key.Escape); break;
                case 4: player.Tap(popup.exitButton!.Node); break; // whichever lies on top there
                case 5: player.Tap(0, 700); break; // beside the window
            }
            // Runs 0 to 7 steps, so some actions meet a popup in the middle of opening or closing,
            // and some follow without any time between.
            host.Run(random.Next(8) * Clock.Step);
        }
        // Escape with nothing open asks whether to quit, so a message box may be left over;
        // closeGlobalPopup takes it along.
        BackButtonManager.Instant.CloseAllUIPopups(closeGlobalPopup: true);
        host.Run(1);
        Assert.Empty(Shown);
        Assert.Empty(Popups.OpenPopupList);
        Assert.Empty(BackButtonManager.Instant.GlobalPopups);

        var last = Open(popups[0]);
        host.Run(1);
        // After hundreds of openings the order must start from 1100 again and not keep climbing.
        Assert.Equal((1100, Vec3.One), (last.Panel.SortingOrder, last.Node.Scale));
        player.Tap(last.exitButton!.Node);
        host.Run(1);
        Assert.Empty(Shown);
    }

    [Fact]
    public void TheBackKeyTakesWhatLiesOnTop()
    {
        var answers = new List<string>();
        Open(popups[0]);
        Popups.AddMsgBoxOkCancel(() => answers.Add("yes"), () => answers.Add("no"), "Sure?");
        Popups.AddMsgBoxOk(() => answers.Add("ok"), "News");
        for (var i = 0; i < 3; i++)
        {
            player.Key(Key.Escape);
            host.Run(0.5f);
        }
        // Escape answers the upper box with its only button and the question below with its
        // second, then closes the popup, which adds nothing here.
        Assert.Equal(["ok", "no"], answers);
        Assert.Empty(Shown);

        player.Key(Key.Escape); // asks whether to quit
        player.Key(Key.Escape); // no
        Assert.Empty(BackButtonManager.Instant.GlobalPopups);
        player.Key(Key.Escape);
        host.Run(0.5f);
        player.Tap(BackButtonManager.Instant.GlobalPopups[0].AcceptButton!.Node);
        Assert.True(host.HasQuit);
    }

    [Fact]
    public void InATowerTheBackKeyPauses()
    {
        var pauses = 0;
        Open(popups[0]); // in the lobby
        Screens.SetActiveUI(false);
        ReferenceManager.Instant.DGodBackButtonPause.Add(() => pauses++);
        Journey.BattleType = K75BattleType.DGodBattle;
        player.Key(Key.Escape);
        // The popup from the lobby is hidden and must not take the key, nor may the question about
        // quitting come up: the pause handler gets it instead.
        Assert.Equal((1, 0), (pauses, BackButtonManager.Instant.GlobalPopups.Count));
    }

    [Fact]
    public void APopupIsBuiltWhenItFirstOpens()
    {
        host.Layouts.Register(LobbyUIManager.TemplateOf(UI_TYPE.UI_POPUP_RUNE_INFO)!, TestPopup.Template);
        var popup = Screens.RequestOpenUI(UI_TYPE.UI_POPUP_RUNE_INFO)!;
        Assert.True(popup.Node.IsActive);
        Assert.Equal([popup], Popups.OpenPopupList);
    }

    [Fact]
    public void WhatEndsWithItsSceneIsForgotten()
    {
        Screens.SetActiveUI(false);
        Open(UI_TYPE.UI_POPUP_RAID_RESULT);
        host.ChangeScene(() => { });
        host.Step();
        Assert.Empty(Popups.OpenPopupList);
        BackButtonManager.Instant.ChangeScene();
        // The popup went with its scene, so a request to open it gives null, and a request to
        // close it still answers true.
        Assert.Null(Screens.RequestOpenUI(UI_TYPE.UI_POPUP_RAID_RESULT));
        Assert.Null(Screens.GetLastOpenUI());
        Assert.True(Screens.Request_UIClose(UI_TYPE.UI_POPUP_RAID_RESULT));
    }

    [Fact]
    public void TowerAndRaidLie()
    {
        var popup = Open(popups[0]);
        Screens.SetActiveUI(false);
        // Leaving the lobby turns the screen and hides the popup without closing it, so the way
        // back shows the same one again.
        Assert.Equal((true, false), (host.Screen.IsLandscape, popup.Node.IsActive));
        Popups.SetLoading(true); // they wait for the server too
        Assert.True(Screens.GetItem(UI_TYPE.UI_POPUP_LOADING)!.Node.IsActive);
        Popups.SetLoading(false);
        Screens.SetActiveUI(true);
        Assert.Equal((false, true), (host.Screen.IsLandscape, popup.Node.IsActive));
    }
}
