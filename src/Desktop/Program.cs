using Hourgate.Desktop;
using Hourgate.Engine;
using Hourgate.Game;

bool again;
using (var host = new Host(new Clock(followsSystem: true), Random.Shared.Next()))
using (new RunningLog(host.Log, Folders.User()))
{
    // Frames survive their failures; what ends the program is told in its last moment.
    AppDomain.CurrentDomain.UnhandledException += (_, e) => host.Log.Error("the program breaks off", e.ExceptionObject as Exception);
    host.System = new DesktopSystem(host.Log);
    host.OpenUserFolder(Folders.User());
    host.Sounds.OpenDevice();
    host.LoadGame(Shipped.Folder);
    ShowroomScreen.Open(host);
    if (!GameWindow.Run(host, "Hourgate", icon: "helmet")) return 1;
    again = host.StartsAgain;
}
if (again) Restart.Now(args);
return 0;
