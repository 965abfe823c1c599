/*
 * Checks how SocialWrap turns hero levels into achievements at a games service, when it asks the
 * player to sign in, and what it reports to a board. GamesService stands in the host's services
 * and records what it is asked. The tests initialise SocialWrap first, then raise the hero's level
 * through Journey and compare the records.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class SocialWrapTests : IDisposable
{
    readonly Host host = new();
    readonly GamesService service = new();

    public SocialWrapTests() => host.Services.Achievements = service;

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Up to 29 there are as many achievements as levels, then they thin out: 34 levels bring 30,
    /// the next comes at 35, and 150 levels bring 44.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(29, 29)]
    [InlineData(34, 30)]
    [InlineData(35, 31)]
    [InlineData(150, 44)]
    public void ALevelBringsAllAchievementsUpToIt(int heroLevel, int earned)
    {
        SocialWrap.Instant.Initialize();
        Journey.SetHeroLevel(heroLevel);
        // The service's list takes duplicates, so telling an achievement again at the same level
        // would raise the count.
        Journey.SetHeroLevel(heroLevel);
        Assert.Equal(earned, service.Unlocked.Count); // each told once
    }

    [Fact]
    public void WhoHasRefusedIsAskedOnlyWhenHeWantsToSeeThem()
    {
        service.Player = null;
        SocialWrap.Instant.Initialize();
        SocialWrap.Instant.Initialize(); // as at the next start
        Journey.SetHeroLevel(2);
        // Asked once in two starts: the refusal is remembered, and the new level unlocks nothing.
        Assert.Equal((1, 0, 0), (service.Asked, service.Shown, service.Unlocked.Count));

        service.Player = "somebody";
        SocialWrap.Instant.ShowAchievementsUI();
        // Opening the list asks again, and once he agrees, the achievements for levels 1 and 2,
        // earned while he was signed out, are made up for.
        Assert.Equal((2, 1, 2), (service.Asked, service.Shown, service.Unlocked.Count));
    }

    [Theory]
    [InlineData(1, 10, true)]
    [InlineData(1, 9, false)]
    [InlineData(2, 10, false)] // by stages
    [InlineData(3, 99, false)] // of a kind that nobody here knows
    public void ALevelCompletesWhatIsAboutLevels(int type, int level, bool isCompleted)
    {
        var achievement = new AchievementData(7, type, condition: 10, "ten", score: 5);
        Assert.Equal((isCompleted, isCompleted), (achievement.Check(AchievementData.DataTypes.LevelUp, level), achievement.IsCompleted));
        // Checking by number completes the achievement whatever the level, but just for its own
        // number 7.
        Assert.True(achievement.Check(7) && achievement.IsCompleted && !achievement.Check(8));
    }

    [Fact]
    public void ABoardHearsWhatAllAchievementsAreWorthTogether()
    {
        SocialWrap.Instant.Initialize();
        Journey.SetHeroLevel(34);
        SocialWrap.Instant.ReportScore("achievements");
        // Level 34 has 30 achievements, which together are worth 150.
        Assert.Equal(("achievements", 150), service.Reported);
    }

    sealed class GamesService : IAchievements
    {
        public readonly List<string> Unlocked = [];
        public string? Player = "somebody"; // none: he refuses
        public int Asked, Shown;
        public (string Board, long Score) Reported;

        public bool IsSignedIn { get; private set; }
        public string Id => "";

        /// <summary>
        /// Answers at once, within the call, so the tests needn't run the host before they look.
        /// </summary>
        public void SignIn(Action<string?> done)
        {
            Asked++;
            IsSignedIn = Player != null;
            done(Player);
        }

        public void SignOut() => IsSignedIn = false;
        public bool IsUnlocked(string id) => Unlocked.Contains(id);
        public void Unlock(string id, Action<bool>? done = null) => Unlocked.Add(id);
        public void Report(string board, long score, Action<bool>? done = null) => Reported = (board, score);
        public bool ShowAchievements() => ++Shown > 0;
        public bool ShowBoards() => true;
    }
}
