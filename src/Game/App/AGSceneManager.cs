namespace Hourgate.Game;

/// <summary>Knows which scene runs.</summary>
public sealed class AGSceneManager : ScriptSingleton<AGSceneManager>
{
    public SceneType CurrScene { get; set; }
}
