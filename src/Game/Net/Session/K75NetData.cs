namespace Hourgate.Game;

/// <summary>
/// Applies what the server says to the models. It hears of everything before any screen does. Each subject has a file.
/// </summary>
public sealed partial class K75NetData : MonoSingleton<K75NetData>
{
    readonly Subscriptions heard = new();

    /// <summary>Whether the login is through and the line stands. Models ask for their news only then.</summary>
    public bool loginReady { get; set; }

    /// <summary>After the session, whose messages it takes.</summary>
    public override void Initialize()
    {
        if (IsReady) return;
        HearLogin();
        HearMoney();
        HearEstates();
        HearLobby();
        HearKnights();
        HearItems();
        HearSummons();
        HearAccount();
        HearShop();
        HearMarkets();
        HearTower();
        HearDuels();
        HearDungeons();
        HearRankings();
        HearRaids();
        HearGuild();
        Models.Initialize(); // what a model listens to by itself has been applied when it hears of it
        Ready();
    }

    protected override void OnDestroyed() => heard.RemoveAll();

    void Hear<T>(Action<T> handle) where T : XProtocol => heard.Add(Session.Event.On<T>(), handle);

    static bool IsTitle => AGSceneManager.Instant.CurrScene == SceneType.TitleScene;
}
