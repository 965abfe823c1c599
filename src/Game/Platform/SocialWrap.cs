using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What the hero achieves, told to the games service where the player is known; and the service's screens, or ours where it has none.</summary>
public sealed class SocialWrap : ScriptSingleton<SocialWrap>
{
    const string AutoLoginKey = "GoogleServiceAutoLogin";

    /// <summary>The hero's levels that are an achievement each.</summary>
    public static readonly int[] Levels = [.. Enumerable.Range(1, 30), .. Enumerable.Range(7, 14).Select(fifth => fifth * 5)];

    /// <summary>What each of them is worth on a board.</summary>
    const int Points = 5;

    readonly AchievementData[] achievements =
        [.. Levels.Select((level, place) => new AchievementData(place, (int)AchievementData.DataTypes.LevelUp, level, Id(level), Points))];

    static IAchievements Service => Host.Current.Services.Achievements;

    /// <summary>Signs in, unless that failed the last time: who has said no isn't asked at each start.</summary>
    public override void Initialize()
    {
        if (Host.Current.Preferences.Get(AutoLoginKey, true)) SignIn();
    }

    public static bool IsUnlocked(int level) => Service.IsUnlocked(Id(level));

    /// <summary>Also those of lower levels that were reached while nobody was signed in.</summary>
    public void AchievementLevel(int heroLevel)
    {
        if (!Service.IsSignedIn) return;
        foreach (var achievement in achievements)
            if (achievement.Check(AchievementData.DataTypes.LevelUp, heroLevel) && !Service.IsUnlocked(achievement.Tag)) Service.Unlock(achievement.Tag);
    }

    /// <summary>Tells a board what all that the player has achieved is worth together.</summary>
    public void ReportScore(string board) =>
        Service.Report(board, achievements.Where(achievement => Service.IsUnlocked(achievement.Tag)).Sum(achievement => achievement.Score));

    public void ShowAchievementsUI() => Show(service => service.ShowAchievements(), UI_TYPE.UI_POPUP_ACHIEVEMENTS);
    public void ShowLeaderboardUI() => Show(service => service.ShowBoards(), UI_TYPE.UI_RANKING_POPUP);

    static string Id(int level) => $"hero-level-{level}";

    void Show(Func<IAchievements, bool> showTheirs, UI_TYPE ours)
    {
        if (Service.IsSignedIn) Open(); else SignIn(Open);

        void Open()
        {
            if (!showTheirs(Service)) Popups.RequestOpenPopUpUI(ours);
        }
    }

    void SignIn(Action? then = null)
    {
        if (Service.IsSignedIn) return;
        Service.SignIn(id =>
        {
            Host.Current.Preferences.Set(AutoLoginKey, id != null);
            if (id == null) return;
            AchievementLevel(Journey.HeroLevel);
            then?.Invoke();
        });
    }
}
