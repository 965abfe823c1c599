namespace Hourgate.Game;

/// <summary>Leads to a scene by its number.</summary>
public static class Navigator
{
    public static void NavigateTo(int level) => AGSceneManager.Instant.ChangeScene((SceneType)level);
}
