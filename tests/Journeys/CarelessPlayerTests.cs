using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Tests.Server;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>
/// Somebody who taps whatever there is, once, twice and thrice, presses Escape in between, and leaves for hours, while the
/// line breaks and the server refuses or starts anew. Nothing may complain or stay in his way, and what he sees at the end
/// is what he owns. <c>CARELESS=500 ./test --filter CarelessPlayer</c> lets five hundred of them play.
/// </summary>
public sealed class CarelessPlayerTests : JourneyTest
{
    const int Rounds = 5, TapsInARound = 60;

    /// <summary>Where a round begins, if the way is open.</summary>
    static readonly string[][] ways =
    [
        ["World", "The tower", "Climb", "Off we go"], ["World", "Duels", "Find an opponent"], ["World", "Guild raid", "Take part", "Fight", "Fight"],
        ["World", "Dungeons", "Badger's Armoury", "Fight"], ["World", "Echoes", "Fight", "Set out"], ["World", "Market"], ["Shop"], ["Summon"], ["Guild"], ["Estate"],
    ];

    readonly List<string> trail = [];
    Random random = new();
    int number;

    public static TheoryData<int> Players =>
        [.. Enumerable.Range(1, int.TryParse(Environment.GetEnvironmentVariable("CARELESS"), out var count) ? count : 3)];

    bool IsAskedToLeave => client.Boxes.LastOrDefault() == client.Text("종료하시겠습니까?");

    [Theory]
    [MemberData(nameof(Players))]
    public void BreaksNothing(int player)
    {
        (number, random) = (player, new(player));
        if (number % 3 != 0) MakeRich();
        ComeBack();
        client.Mine(() => client.Session.On_rq_join_guild(1));
        game.Run(0.5f);
        try
        {
            for (var round = 0; round < Rounds; round++)
            {
                Go(ways[random.Next(ways.Length)]);
                for (var taps = 0; taps < TapsInARound; taps++)
                {
                    Act();
                    if (client.Host.HasQuit) ComeBack();
                    game.complaints.RemoveAll(IsNoWonder);
                    Assert.Empty(game.complaints);
                }
                ComeHome();
            }
            // What he chooses to wear his client shows at once, and learns only at the next login that the server has refused it.
            if (MeetsRefusals) ComeBack();
            Belongings.AssertSame(Belongings.Of(game.Server, Account), Belongings.Of(client), "after all that");
        }
        catch (Exception e)
        {
            throw new InvalidOperationException($"After {string.Join("\n", trail.TakeLast(30))}\n{e.Message}", e);
        }
    }

    bool MeetsRefusals => number % 2 == 0;

    /// <summary>There is no web here that has pictures, and some answers can't say that they are refused: they are empty.</summary>
    static bool IsNoWonder(string complaint) =>
        complaint.Contains("not an http address", StringComparison.Ordinal) || complaint.Contains(" and 0 that belong together", StringComparison.Ordinal);

    void ComeBack()
    {
        trail.Add("comes back");
        game.Type("late 0");
        game.Type("refuse 0");
        Return();
        client.Mine(() =>
        {
            JukeBox.Instant.Load();
            TutorialManagerEx.Init();
        });
        OpenLobby();
    }

    /// <summary>All doors are open to him, and he can pay.</summary>
    void MakeRich()
    {
        foreach (var type in Enum.GetValues<CurrencyType>().Where(type => type is not (CurrencyType.PT_MAX or CurrencyType.PT_GOLD)).Distinct()) Account.Money[type] = 1e5;
        (Account.HeroLevel, Account.Stage, Account.TopStage, Account.BestStage) = (5, 200, 400, 400);
    }

    void Go(string[] way)
    {
        trail.Add(string.Join(" > ", way));
        foreach (var word in way)
        {
            client.Mine(() => hand.TryTap(word));
            game.Run(0.8f);
        }
    }

    void Act()
    {
        switch (IsAskedToLeave ? 8 : random.Next(100))
        {
            case < 2: Do("drop all"); break;
            case < 4 when MeetsRefusals: Do($"refuse {random.Next(1, 4)}"); break;
            case 4: Do($"late {random.Next(3)}"); break;
            case 5 when random.Next(3) == 0:
                trail.Add("the server starts anew");
                game.Restart();
                break;
            case 6 when random.Next(3) == 0: LeaveFor(random.Next(30)); break;
            case < 12:
                trail.Add("Escape");
                client.Mine(() => hand.Key(Key.Escape));
                break;
            case < 15: game.Run(random.Next(8)); break;
            default: client.Mine(TapSomething); break;
        }
        game.Run(random.Next(5) * 0.1f);
    }

    void Do(string line)
    {
        trail.Add(line);
        game.Type(line);
    }

    void LeaveFor(int hours)
    {
        trail.Add($"away for {hours} h");
        client.Mine(() => client.Host.SetPaused(true));
        game.Run(0.1f);
        game.Skip(hours * 3600);
        client.Mine(() => client.Host.SetPaused(false));
    }

    void TapSomething()
    {
        Node[] layers = [client.Host.SceneRoot, client.Host.GlobalRoot, client.Host.TutorialRoot];
        var nodes = layers.SelectMany(layer => layer.GetAllBelow<Component>()).Where(one => one is ITouchable).Select(one => one.Node).ToArray();
        for (var tries = 0; tries < 12; tries++)
        {
            var node = nodes[random.Next(nodes.Length)];
            if (!node.Exists()) continue;
            hand.Point(node.WorldPosition.X, node.WorldPosition.Y);
            if (!node.Exists() || !node.Holds(client.Host.Input.Hovered)) continue;
            var times = random.Next(1, 4);
            trail.Add($"{times} x {node.Path}");
            for (; times > 0 && node.Exists(); times--) hand.Tap(node);
            return;
        }
    }

    /// <summary>Out of everything with the back key, which asks at last whether to leave the game.</summary>
    void ComeHome()
    {
        trail.Add("comes home");
        game.Type("late 0");
        game.Type("refuse 0");
        for (var steps = 0; !IsAskedToLeave || !client.Session.GetLoginComplete; steps++)
        {
            Assert.InRange(steps, 0, 60);
            if (client.Host.HasQuit) ComeBack();
            client.Mine(() =>
            {
                // Battles and lessons only pause, and ask.
                if (steps % 3 != 2 || !hand.TryTap("Give up") && !hand.TryTap("Skip") && !hand.TryTap("OK")) hand.Key(Key.Escape);
            });
            game.Run(1);
        }
        client.Mine(() =>
        {
            hand.Key(Key.Escape);
            Popups.CloseAll(); // the day's calendar, which that key leaves open
        });
        game.Run(3);
        game.Until(() => client.Session.GetLoginComplete); // the server may just have started anew
    }
}
