using Hourgate.Engine;

namespace Hourgate.Game;

public static class GameContent
{
    /// <summary>
    /// Makes a fresh host this game: loads its built content, lets layouts name the game's own components, keeps
    /// records of its errors, and puts up what lies above every scene.
    /// </summary>
    public static void LoadGame(this Host host, string root)
    {
        ErrorRecords.Keep(host);
        host.Layouts.AddComponents(typeof(GameContent).Assembly);
        host.LoadContent(root);
        AssetObject.CreateGameObject("GUI/GlobalUI/GlobalUIRoot.prefab", host.GlobalRoot);
        BackButtonManager.Instant.Initialize(); // it listens from now on
        host.Services.Forum = ServerForum.Instant;
    }

    /// <summary>
    /// Goes through the start scene to the title's first frame. The window isn't open yet, so nobody sees those frames, and
    /// they needn't take their time. In the next one music begins, and that belongs to the window's thread.
    /// </summary>
    public static void StartGame(this Host host)
    {
        AssetFiles.LoadLevel(AGSceneManager.TemplateOf(SceneType.ApplicationStartScene), isAdditive: true);
        host.Picture.Prepare();
        host.Run((ApplicationStartScene.Frames + 1) * Clock.Step);
        host.Picture.Prepare();
    }
}
