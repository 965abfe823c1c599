using Hourgate.Desktop;
using Hourgate.Engine;

bool again;
using (var host = new Host(new Clock(followsSystem: true), Random.Shared.Next()))
using (new LogFile(host.Log, Folders.User()))
{
    host.System = new DesktopSystem(host.Log);
    host.OpenUserFolder(Folders.User());
    host.Sounds.OpenDevice();
    host.LoadContent(Shipped.Folder);
    Start(host);
    GameWindow.Run(host, "Hourgate", icon: "helmet");
    again = host.StartsAgain;
}
if (again) Restart.Now(args);
return 0;

// The meadow with its gate, until there is a title screen.
static void Start(Host host)
{
    foreach (var name in (string[])["bg-meadow-sky", "bg-meadow-hills", "bg-meadow-trees", "bg-meadow-ground", "prop-hourgate-base", "prop-hourgate-intact"])
    {
        var sprite = new Node(name, host.SceneRoot).Add<UISprite>();
        sprite.SpriteName = name;
        sprite.MakePixelPerfect();
    }
    var title = new Node("Title", host.SceneRoot) { Position = new(0, 480) }.Add<UILabel>();
    (title.Text, title.Bold, title.FontSize, title.Outline, title.Width, title.Height) = ("Hourgate", true, 96, 4, 700, 140);
}
