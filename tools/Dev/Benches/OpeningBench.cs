using System.Diagnostics;
using Hourgate.Engine;
using Hourgate.Game;
using static Hourgate.Game.UI_LobbyMain.MainLobbyMenuType;

namespace Hourgate.Dev;

/// <summary>How long the picture stands still when somebody who owns a lot first looks behind a tab.</summary>
static class OpeningBench
{
    [Bench("opening")]
    static IEnumerable<Reading> Measure()
    {
        using var host = Scenes.Load();
        LoadScreens(host);
        VeteranShots.OpenLobby(host);
        SampleParty.NobodyFalls(); // the next battle would bring pictures of its own
        var lobby = Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)!;
        using var camera = new Camera();
        for (var i = 0; i < 100; i++) Frame();
        host.Sprites.WaitForPages();
        Frame();
        var slowest = 0.0;
        foreach (var tab in (UI_LobbyMain.MainLobbyMenuType[])[CITY, MERCERNARY, GACHA, GUILD, SHOP])
        {
            slowest = Math.Max(slowest, Frame(() => lobby.SetTabMenu(tab)));
            // What it shows is unpacked beside the game, then handed to the graphics card.
            while (host.Sprites.WaitForPages()) slowest = Math.Max(slowest, Frame());
        }
        yield return new("the slowest first opening of a tab", slowest / Clock.Step, "frames", 2);

        double Frame(Action? begin = null)
        {
            var watch = Stopwatch.StartNew();
            begin?.Invoke();
            host.Step();
            camera.Draw(host);
            camera.Finish();
            return watch.Elapsed.TotalSeconds;
        }
    }

    /// <summary>As the title does.</summary>
    static void LoadScreens(Host host)
    {
        var manager = ResourceManager.Instant;
        manager.Initialize(addPreload: true);
        while (!manager.isPreloadFinish) host.Step();
        Screens.BindUIPrefabFromResource(manager.DicGUIPreloadPrefabs);
    }
}
