namespace Hourgate.Game;

/// <summary>All that the client knows of the player and the world, one model a subject.</summary>
public sealed class K75ModelManager : ScriptSingleton<K75ModelManager>
{
    public K75AccountModel mlAccount = new();
    public K75GameModel mlGame = new();
    public K75CharacterModel? mlCharacter; // none before the player's knights are known
    public K75ShopModel mlShop = new();
    public K75EventModel mlEvent = new();
    public K75KnightRuneModel mlKnightRuneModel = new();

    /// <summary>In the order in which they hear of things.</summary>
    IEnumerable<K75Model?> Models => [mlAccount, mlGame, mlCharacter, mlShop, mlEvent, mlKnightRuneModel];

    public void ChangeScene(SceneType scene)
    {
        foreach (var model in Models) model?.ChangeScene(scene);
    }
}
