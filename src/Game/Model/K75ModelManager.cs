using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>All that the client knows of the player and the world, one model a subject.</summary>
public sealed class K75ModelManager
{
    public static K75ModelManager Instant => Host.Current.Single<K75ModelManager>();

    public K75CharacterModel? mlCharacter;
    public K75AccountModel mlAccount = new();
    public K75GameModel mlGame = new();
    public K75EventModel mlEvent = new();
    public K75ShopModel mlShop = new();
    public K75KnightRuneModel mlKnightRuneModel = new();

    /// <summary>All of them, in the order in which they hear of things.</summary>
    readonly List<K75Model> models = [];

    public void ChangeScene(SceneType scene)
    {
        foreach (var model in models) model.ChangeScene(scene);
    }
}
