using Hourgate.Engine;

namespace Hourgate.Game;

public enum SceneChangeResult { Success, FindNotScene, EqualScene }

/// <summary>Knows which scene runs, and leads from one to the next. Each is a template of its name in "Scenes".</summary>
public sealed class AGSceneManager : ScriptSingleton<AGSceneManager>
{
    public SceneType PrevScene { get; private set; }
    public SceneType CurrScene { get; set; }

    public static string TemplateOf(SceneType scene) => $"Scenes/{scene}.prefab";

    /// <summary>Puts another scene in place of this one once the frame is over, and leaves no message box behind.</summary>
    public SceneChangeResult ChangeScene(SceneType scene)
    {
        if (scene == CurrScene)
        {
            LogFile.Write($"Can not scene change : current scene is {scene}");
            return SceneChangeResult.EqualScene;
        }
        if (!AssetFiles.LoadLevel(TemplateOf(scene))) return SceneChangeResult.FindNotScene;
        if (PopupManager.Verify()) Popups.DestroyAllChildren();
        (PrevScene, CurrScene) = (CurrScene, scene);
        ResourceManager.Instant.ChangeScene(scene);
        Host.Current.Services.Analytics.Screen($"{scene}");
        return SceneChangeResult.Success;
    }

    /// <summary>Changes the scene behind a sheet that gets black, and lifts in the new one.</summary>
    public void ChangeSceneWithFadeOut(SceneType scene, float seconds = 0)
    {
        if (GlobalUIRoot.Instant is not { GuiBlind: { } blind } root || seconds <= 0)
        {
            ChangeScene(scene);
            return;
        }
        blind.FadeOut(seconds);
        root.Run(Change()); // not the sheet: somebody else may hide it

        IEnumerator<Wait> Change()
        {
            yield return Wait.RealSeconds(seconds);
            ChangeScene(scene);
            blind.FadeIn(seconds);
        }
    }
}
