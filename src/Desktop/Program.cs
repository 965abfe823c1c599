using Hourgate.Desktop;
using Hourgate.Engine;

bool again;
using (var host = new Host(new Clock(followsSystem: true), Random.Shared.Next()))
using (new LogFile(host.Log, Folders.User()))
{
    host.OpenUserFolder(Folders.User());
    host.LoadContent(Shipped.Folder);
    Start(host);
    GameWindow.Run(host, "Hourgate", icon: "prop-hourgate");
    again = host.StartsAgain;
}
if (again) Restart.Now(args);
return 0;

// The house sign, until there is a title screen.
static void Start(Host host)
{
    var sign = new Node("Sign", host.SceneRoot).Add<UISprite>();
    sign.SpriteName = "prop-hourgate";
    sign.MakePixelPerfect();
    var title = new Node("Title", host.SceneRoot) { Position = new(0, -320) }.Add<UILabel>();
    (title.Text, title.FontSize, title.Width, title.Height) = ("Hourgate", 64, 600, 90);
}
