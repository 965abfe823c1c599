/*
 * Starts the program twice on one virtual screen and clicks through it, giving 0 if both runs
 * succeed and 1 if one breaks off. Each run is a list of goals for PlayedGame.Reach, which clicks
 * the first listed way within reach until the goal shows. A PlayException ends the run and leaves
 * a picture and the log behind.
 */
using System.ComponentModel;

namespace Hourgate.Dev;

/// <summary>The game on a machine that has never seen it, from the title to the first battle, and the start after that.</summary>
static class Playthrough
{
    const string Results = "build/play";

    /// <summary>
    /// A name with a slash is looked up as a path in the tree, any other as the key of a text.
    /// </summary>
    const string Skip = "넘기기", Film = "Full/kFullVideoViewer", Speech = "Overlay/dialogBox", GoOn = "tutorial.on", Hand = "Overlay/finger";

    /// <summary>On a busy machine the first question to the web may take too long.</summary>
    const string TryAgain = "186005";

    /// <summary>Closes whatever has opened by itself.</summary>
    const string Cross = "Head/exitButton";

    /// <summary>
    /// Name is the key of the label to click, Screen the node below "Tabs/" that shows the tab is
    /// open.
    /// </summary>
    static readonly (string Name, string Screen)[] tabs =
    [
        ("110002", "TabMenu_City"), ("110003", "TabMenu_Mercernary"), ("110004", "TabMenu_Summon"),
        ("110001", "TabMenu_WordMap"), ("110005", "TabMenu_Guild"), ("110006", "TabMenu_shop"),
    ];

    public static int Run()
    {
        if (!OperatingSystem.IsLinux()) throw new UsageException("./dev play needs a virtual screen, which only Linux has");
        var folder = Directory.CreateTempSubdirectory("hourgate-").FullName;
        try
        {
            using var screen = new VirtualScreen(folder);
            // Both starts share one home folder, so the second needs what the first has left
            // there, and is skipped if that failed.
            return Play("first start", "from the title to a battle", FirstStart) && Play("second start", "through all tabs of the lobby", SecondStart) ? 0 : 1;

            bool Play(string name, string way, Action<PlayedGame> play)
            {
                using var game = new PlayedGame(screen, Path.Combine(folder, "home"));
                try
                {
                    play(game);
                    game.Close();
                    Console.WriteLine($"Played the {name}, {way}");
                    return true;
                }
                catch (PlayException e)
                {
                    Directory.CreateDirectory(Results);
                    // The game is disposed only after this block, so a window that is still open
                    // gets into the picture.
                    screen.Save($"{Results}/last.png");
                    File.WriteAllLines($"{Results}/log.txt", game.Log);
                    Console.WriteLine($"The {name}: {e.Message} ({Results} has the last picture and the log)");
                    return false;
                }
            }
        }
        catch (Exception e) when (e is Win32Exception or DllNotFoundException)
        {
            throw new UsageException($"./dev play needs Xvfb, libX11 and libXtst: {e.Message}");
        }
        finally
        {
            // The screen is disposed by now, which matters because Xvfb keeps its picture in this
            // folder.
            Directory.Delete(folder, recursive: true);
        }
    }

    static void FirstStart(PlayedGame game)
    {
        game.Reach("the title", "title.permission.ask");
        game.Reach("the question who plays", "title.login.guest", "title.permission.ask", Skip, Film, TryAgain);
        game.Reach("the question for a name", "183002", "title.login.guest", "title.terms.all");
        game.Write("rowan", "183002");
        game.Reach("the first lesson", Speech, "174501", Skip, Film);
        game.Reach("its way to the estates", "Tabs/TabMenu_City", GoOn, Hand);
        game.Reach("the end of the lesson", tabs[5].Name, "tutorial.skip.short", GoOn);
        // Reach runs first and gives the centre of the view; with Y at 300, Watch compares rows
        // 240 to 359 until they have changed 50 times.
        game.Watch("the battle", game.Reach("the battle", "MainBattleScene/View"), 50);
    }

    static void SecondStart(PlayedGame game)
    {
        game.Reach("the lobby", tabs[0].Name, Cross, TryAgain);
        // The cross comes last, so it is clicked only while the tab's label is out of reach.
        foreach (var (name, screen) in tabs) game.Reach($"the tab {screen}", $"Tabs/{screen}", name, Cross);
    }
}
