using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Shows itself for a few frames, so that there is a picture while the game gets ready, and leads to the title.</summary>
public sealed class ApplicationStartScene : Component
{
    public const int Frames = 10;
    const string PrologueKey = "ProloguePlayed!";

    int startTickCount;

    public static bool GetProloguePlayed() => Host.Current.Preferences.Get(PrologueKey, false);
    public static void SetProloguePlayed(bool played) => Host.Current.Preferences.Set(PrologueKey, played);

    protected override void OnFrame()
    {
        if (++startTickCount == Frames) OnceInit();
    }

    void OnceInit()
    {
        AppInstance.Instant.Initialize();
        ResourceManager.Instant.Initialize(addPreload: true);
        ResourceManager.Instant.OnPause(true); // the title lets it go once the patch is there
        JukeBox.Instant.Load();
        Host.Services.Analytics.Screen(nameof(ApplicationStartScene));
        AGSceneManager.Instant.ChangeScene(SceneType.TitleScene);
    }
}
