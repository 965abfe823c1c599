using Hourgate.Desktop;
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;

if (Options.Read(args) is not { } options) return 2;
if (!options.Serves && !options.Logs) Terminal.LeaveOwn();
if (!Directory.Exists(Shipped.Folder)) return Fail($"The game's content is missing. It belongs into {Shipped.Folder}");
if (options.Serves) return Serving.Run(options.Listen, options.Logs) is { } refusal ? Fail(refusal) : 0;
if (PlayerFolder.Take(options.Player, out var isOpening) is not { } folder)
{
    if (!isOpening) return Fail($"{options.Player} plays already.");
    // No box: whoever has clicked twice sees the game in a moment.
    Terminal.Complain("Hourgate is opening already. A second player can start once its window is there.");
    return 0;
}
string? trouble;
bool again;
using (folder)
using (var host = new Host(new Clock(followsSystem: true), Random.Shared.Next()))
using (var log = new RunningLog(host.Log, folder.Path))
{
    // Frames survive their failures; what ends the program is told in its last moment.
    AppDomain.CurrentDomain.UnhandledException += (_, e) => host.Log.Error("the program breaks off", e.ExceptionObject as Exception);
    host.System = new DesktopSystem(host.Log, "Hourgate");
    HomeServer? server = null;
    trouble = GameWindow.Run(host, "Hourgate", icon: "helmet", Begin);
    server?.Dispose();
    again = host.StartsAgain;

    void Begin()
    {
        var device = Task.Run(host.Sounds.OpenDevice);
        host.OpenUserFolder(folder.Path);
        host.SetSingle(new SharedRows());
        host.LoadGame(Shipped.Folder);
        if (!device.Wait(Sounds.Patience)) host.Log.Warning("the sound device doesn't answer, so the game is silent until it does");
#if DEBUG
        PlayerSetting.Instant.ServerType = PlayerSetting.ReadServerTypeDat();
#endif
        (PlayerSetting.Instant.IsSecondPlayer, PlayerSetting.Instant.SecondPlayer) = (folder.IsSecond, folder.Second);
        ABDownManager.Instant.KeepInstalled();
        if (options.Logs) LogFile.Print = Terminal.Write;
        var (setting, own) = (PlayerSetting.Instant.Server, PlayerSetting.Instant.OwnServer);
        Serving.ApplyOwnSetting(host);
        own.IsThere = () => Whereabouts.IsAt(Serving.Accounts, setting.Port);
        if (options.Server is { } named)
        {
            (setting.Address, setting.Port) = named;
            setting.IsOwn &= own.IsThere();
        }
        (setting.Former, own.Accounts) = (options.Former, Serving.Accounts);
        own.IsOpen = options.Server != null || !setting.IsOwn;
        if (!own.IsOpen) server = new HomeServer(host, Serving.Accounts, OpenServer);
        host.StartGame();
        host.Post(folder.HasOpened); // the next frame is the window's
    }

    GameServer OpenServer()
    {
        var opened = Serving.Open(address: null, its => its.Written += (level, text) => log.Write(level, $"server: {text}"));
        if (options.Logs) LogFile.Print = line => Terminal.Write($"server: {line}");
        opened.Host.SetSingle(host.FindSingle<SharedRows>());
        return opened;
    }
}
// Only now: the box is a process of its own, and would keep the player's folder and his accounts from the next game.
if (trouble != null) return Show(trouble);
// The same player goes on, though another's place may be free by now.
if (again) Restart.Now(folder.Player == null || options.Player != null ? args : [.. args, "--player", folder.Player]);
return 0;

int Fail(string reason)
{
    Terminal.Complain(reason);
    return Show(reason);
}

int Show(string reason)
{
    if (options.Serves ? Terminal.Vanishes : !Terminal.IsSeen) GameWindow.Tell("Hourgate", reason);
    return 1;
}
