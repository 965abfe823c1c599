using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Tests.Engine;
using Hourgate.Tests.Server;

namespace Hourgate.Tests.Journeys;

/// <summary>A test of a player who taps what he sees, with the server that answers.</summary>
public abstract class JourneyTest : OnlineTest
{
    private protected OnlineClient client;
    protected Player hand;

    /// <param name="home">The player's folder; none keeps nothing on the disk.</param>
    protected JourneyTest(string? home = null)
    {
        client = game.Join(home).Login();
        hand = new(client.Host);
    }

    /// <summary>He ends the game, and starts it anew.</summary>
    protected void Return()
    {
        client = game.Return(client);
        hand = new(client.Host);
        game.Run(0.1f);
    }

    /// <summary>He minimises the game for so many seconds.</summary>
    protected void Minimise(double seconds)
    {
        client.Host.SetPaused(true);
        game.Step();
        game.Skip(seconds);
        client.Host.SetPaused(false);
    }

    /// <summary>Brings him into the lobby itself, with the battle behind it. Without that he has the screens that a test opens.</summary>
    protected void OpenLobby()
    {
        client.Mine(() =>
        {
            AGSceneManager.Instant.CurrScene = SceneType.TitleScene;
            AGSceneManager.Instant.ChangeScene(SceneType.LobbyScene);
        });
        game.Run(0.2f);
        client.EnterLobby();
    }

    /// <summary>The last news that showed for a moment.</summary>
    protected string Toast => client.Host.GlobalRoot.GetAllBelow<GenericToast>().LastOrDefault()?.GetText() ?? "";

    protected bool Sees(string text) => client.Mine(() => hand.Sees(text));

    /// <summary>One after the other, each when the last has shown what it does.</summary>
    protected void Tap(params string[] texts)
    {
        foreach (var text in texts)
        {
            client.Mine(() => hand.Tap(text));
            game.Run(0.8f);
        }
    }

    /// <summary>The back key.</summary>
    protected void Back()
    {
        client.Mine(() => hand.Key(Key.Escape));
        game.Run(0.5f);
    }

    /// <summary>Lets him have so much of a currency, which server and client agree on.</summary>
    protected void Have(CurrencyType type, double amount)
    {
        client.Mine(() =>
        {
            Account.Gain(type, amount - Account.Has(type));
            client.Models.mlMoney.SetValue(type, amount, permitSetGold: true);
        });
        game.Run(0.1f);
    }

    protected double Purse(CurrencyType type) => client.Models.mlMoney.GetValue(type);
}
