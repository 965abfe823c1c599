/*
 * Opens the showroom with a sample party and shows its battle, its talk and the hiring of knights.
 * Talk and Hire both start from Battle, then feed the guild's model or click rows in a popup. The
 * runs between these steps let the scene catch up.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class ShowroomShots
{
    [Shot("showroom", After = 6)]
    static void Battle(Host host)
    {
        SampleParty.Fill(stage: 27, level: 27);
        ShowroomScreen.Open(host);
    }

    /// <summary>As if a server had told it.</summary>
    [Shot("showroom-talk", After = 1)]
    static void Talk(Host host)
    {
        Battle(host);
        var guild = K75ModelManager.Instant.mlGuild;
        // The player belongs to a guild before its messages arrive.
        guild.SetMyGuildSerial(1);
        (long User, string Name, string Text)[] lines =
        [
            (0, "[SYSTEM]", "161401//Second Breakfast"),
            (7, "Second Breakfast", "Good evening. Is there anything left?"),
            (8, "Rye", "[ff0000]Jam[-] and {0} other things, if you don't mind what they are and can reach the upper shelf."),
            (0, "[SYSTEM]", "161406//Rye"),
        ];
        // Four lines come round three times, with serials from 1 to 12, while the second number
        // falls from 4000 to 700.
        for (var i = 0; i < 12; i++)
            guild.NewGuildChat(new() { chatSerial = i + 1, userSerial = lines[i % 4].User, strArgs = [lines[i % 4].Name, lines[i % 4].Text], intArgs = [0, 4000 - 300 * i] });
        host.Run(1);
        PopupManager.Instant.RequestOpenPopUpUI(UI_TYPE.UI_SHOWROOM_TALK);
    }

    /// <summary>Somebody is hired, and the next at once.</summary>
    [Shot("showroom-hire", After = 0.1f, Frames = 6, Every = 0.12f)]
    static void Hire(Host host)
    {
        Battle(host);
        host.Run(1);
        var hire = PopupManager.Instant.RequestOpenPopUpUI(UI_TYPE.UI_SHOWROOM_POPUP)!;
        // The rows are searched for below the popup, so they must have had time to appear.
        host.Run(1);
        // Takes the second and third row and clicks both without a step in between, so the second
        // hire meets the first still under way.
        foreach (var row in hire.Node.GetAllBelow<TradeRow>()[1..3]) row.Buy!.Button.Click();
    }
}
