using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>
/// A player with a plan. He plays the real client on a server of his own, through the calls behind its buttons: what things
/// cost, pay and do for him is the game's business. Only battles on the road are foreseen, as real ones would take too long, and
/// all but the first visit to each boss of his guild.
/// </summary>
sealed partial class PacePlayer : IDisposable
{
    const int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

    /// <summary>What a rebirth takes with its popups and curtains, for somebody who doesn't read them any more.</summary>
    const int RebirthSeconds = 10;

    /// <summary>Accounts lie in memory where there is such a folder: on a disk he takes twice as long.</summary>
    static readonly string memory = Directory.Exists("/dev/shm") ? "/dev/shm" : Path.GetTempPath();

    readonly OnlineGame game;
    readonly OnlineClient client;
    readonly int luck;
    readonly Random chance;
    float sincePayout;
    int best = 1; // in this life
    bool isTired; // a new stage takes him longer than is fun
    double lifeBegan, lastProgress, lastPurchase;
    double woke; // by the server's clock, on the present day

    public PacePlayer(Habits habits, int luck = 1000) : this(habits, luck, Path.Combine(memory, $"hourgate-{Guid.NewGuid():n}"), 0) { }

    PacePlayer(Habits habits, int luck, string folder, double time)
    {
        (Habits, this.luck, woke, chance) = (habits, luck, time, new(luck));
        Connection.ReadWhenAsked = true;
        game = new(Directory.CreateDirectory(folder).FullName, time, luck);
        client = game.Join(Path.Combine(folder, "home"));
        client.Host.Enter();
        LogFile.Print = null; // of a year that would be gigabytes
        client.Login().EnterLobby();
        client.Host.Enter();
        Estates.citygold_update_Timer.Add(seconds => sincePayout = seconds);
        Wait();
    }

    public Habits Habits { get; }

    /// <summary>Seconds that he has played.</summary>
    public double Seconds { get; private set; }

    /// <summary>That he has played, with the present one.</summary>
    public int Days { get; private set; }

    public int Farthest { get; private set; } = 1;
    public int Rebirths { get; private set; }
    public int Purchases { get; private set; }
    public double LongestWait { get; private set; }

    /// <summary>To which gold has trained his knights in this life.</summary>
    public int Level => (int)Party.Average(static knight => knight.goldLv);

    static IEnumerable<K75CharacterData> Party => Characters.PartyOfTheRoad.Select(Characters.FindCharacterFromSerialId).OfType<K75CharacterData>();

    /// <summary>Another one who goes on from here, while this one stays as he is.</summary>
    public PacePlayer Copy()
    {
        client.Host.Enter();
        Estates.ReportGold();
        Wait();
        client.Host.Preferences.Save();
        var folder = Path.Combine(memory, $"hourgate-{Guid.NewGuid():n}");
        foreach (var file in Directory.GetFiles(game.folder, "*", SearchOption.AllDirectories).Where(static file => Path.GetFileName(file) != "lock"))
        {
            var copy = Path.Combine(folder, Path.GetRelativePath(game.folder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        return new(Habits, luck, folder, game.Server.Host.Clock.RealSeconds) { Days = Days, Farthest = Farthest, best = best, woke = woke, hardWon = new(hardWon) };
    }

    /// <summary>Plays until the next rebirth, unless a time or a stage comes first.</summary>
    public void Live(double until = double.MaxValue, int toStage = int.MaxValue)
    {
        client.Host.Enter();
        while (Seconds < until && Journey.PlayStage < toStage)
        {
            Fight();
            if (Journey.PlayStage >= toStage) return;
            // The game points out the first rebirth as soon as it is worth a level; later ones are up to the player.
            if (K75Formula.LevelAfterRebirth(Journey.PlayStage) > 1 && HasWon && (Journey.HeroLevel == 1 || isTired))
            {
                BeReborn();
                Invest();
                return;
            }
        }
    }

    /// <summary>A day of his. Answers the part of his time that went by on stages which half of his strength would have won, too.</summary>
    public double SpendDay()
    {
        client.Host.Enter();
        if (Days++ > 0) Sleep();
        var idle = 0.0;
        for (var life = 0; life < Habits.Lives; life++)
        {
            Collect();
            if (HasWon) BeReborn();
            Invest();
            Visit();
            idle += FightFor(Habits.Minutes * Minute);
        }
        return idle / Habits.Lives;
    }

    /// <summary>The medals that an hour brings if his lives last so many minutes from now on, or until the next win.</summary>
    public double Pay(int minutes, int lives)
    {
        using var other = Copy();
        if (other.HasWon) other.BeReborn();
        var (medals, start) = (0.0, other.Seconds);
        for (var life = 0; life < lives; life++)
        {
            other.Invest();
            other.FightFor(minutes * Minute);
            while (!other.HasWon) other.Fight();
            // An event pays the first rebirths of some days more, whatever life they end.
            var times = RebirthRequest.MedalTimes;
            medals += other.BeReborn() / times;
        }
        return medals * Hour / (other.Seconds - start);
    }

    /// <summary>His place in the ranking of stages, as a part of all who are invented.</summary>
    public double Place()
    {
        client.Host.Enter();
        var now = game.Server.Now;
        return game.Server.World.InventedPlayers(now).Average(other => other.Stage(now) > Farthest ? 1 : 0);
    }

    /// <summary>What real battles on a stage come to, and how long he reckons with at the same speed.</summary>
    public (double Time, double Won, double Foreseen) TryRoad(int stage)
    {
        client.Host.Enter();
        Journey.PlayStage = stage;
        var foreseen = Foresee().Time;
        var (time, won) = StageFight.Measure(client.Host, stage, battles: 10);
        return (time, won, foreseen);
    }

    public void Dispose()
    {
        client.Host.Enter();
        game.Dispose();
    }

    bool HasWon => Journey.PlayStage > Journey.FirstStage;

    /// <summary>Until the same hour of the next day the game is minimised.</summary>
    void Sleep()
    {
        foreach (var box in BackButtonManager.Instant.GlobalPopups.ToList()) box.RemoveView();
        client.Host.SetPaused(true);
        Wait();
        var night = woke + Day - game.Server.Host.Clock.RealSeconds;
        woke += Day;
        game.Skip(night);
        client.Host.SetPaused(false);
        Wait();
        Wait();
    }

    /// <summary>Ends his life, and answers the medals that it was worth.</summary>
    double BeReborn()
    {
        var medals = Money.GetValue(CurrencyType.PT_STONE_MEDAL);
        var isDouble = Habits.IsEager && Money.GetValue(CurrencyType.PT_DIAMOND) >= K75Formula.DoubleRebirthPrice;
        Ask(() => RebirthRequest.Send(god: 0, isDouble));
        if (Journey.IsLifeOver) Journey.RebirthPlayStage(); // as the battle does that it ends
        if (Estates.preserveGoldLevelIndex > 0 && Estates.FindK75CityGoldDataByIndex(Estates.preserveGoldLevelIndex) is { upgradeLv: 0 } kept)
            Ask(() => K75CityGoldUtil.Net_Rq_City_Level_Up_List(kept));
        Rebirths++;
        Pass(RebirthSeconds);
        (best, lifeBegan, lastProgress) = (Journey.PlayStage, Seconds, Seconds);
        return Money.GetValue(CurrencyType.PT_STONE_MEDAL) - medals;
    }

    /// <summary>Sends what he asks for, and hears the answer.</summary>
    void Ask(Action request)
    {
        request();
        Wait();
    }

    /// <summary>Two frames: one sends, the next one hears.</summary>
    void Wait()
    {
        Step(Clock.Step);
        Step(Clock.Step);
    }

    void Step(float seconds)
    {
        game.Step(seconds);
        client.Host.Enter();
        Seconds += seconds;
    }
}
