using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class ShowroomShots
{
    [Shot("showroom", After = 2.4f)]
    static void Battle(Host host) => ShowroomScreen.Open(host);

    [Shot("showroom-fight", After = 2, Frames = 10, Every = 0.6f)]
    static void Fight(Host host) => ShowroomScreen.Open(host);

    /// <summary>Somebody is hired, and the next at once.</summary>
    [Shot("showroom-hire", After = 0.1f, Frames = 6, Every = 0.12f)]
    static void Hire(Host host)
    {
        Window(host);
        host.Run(1);
        foreach (var row in PopupManager.Instant.OpenPopupList[0].Node.GetAllBelow<TradeRow>()[1..3]) row.Buy!.Button.Click();
    }

    [Shot("showroom-window", After = 6)]
    static void Window(Host host)
    {
        ShowroomScreen.Open(host);
        host.Run(2);
        host.SceneRoot.GetBelow<ShowroomScreen>()!.OpenHelpers();
    }

    /// <summary>As if a server had told it.</summary>
    [Shot("showroom-talk", After = 1)]
    static void Talk(Host host)
    {
        ShowroomScreen.Open(host);
        var guild = K75ModelManager.Instant.mlGuild;
        guild.SetMyGuildSerial(1);
        (long User, string Name, string Text)[] lines =
        [
            (0, "[SYSTEM]", "161401//Second Breakfast"),
            (7, "Second Breakfast", "Good evening. Is there anything left?"),
            (8, "Rye", "[ff0000]Jam[-] and {0} other things, if you don't mind what they are and can reach the upper shelf."),
            (0, "[SYSTEM]", "161406//Rye"),
        ];
        for (var i = 0; i < 12; i++)
            guild.NewGuildChat(new() { chatSerial = i + 1, userSerial = lines[i % 4].User, strArgs = [lines[i % 4].Name, lines[i % 4].Text], intArgs = [0, 4000 - 300 * i] });
        host.Run(1);
        host.SceneRoot.GetBelow<ShowroomScreen>()!.OpenTalk();
    }

    [Shot("showroom-wide", After = 5, Landscape = true)]
    static void Wide(Host host) => ShowroomScreen.Open(host);
}
