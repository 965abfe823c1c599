using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    public bool HasReviewed { get; set; }

    /// <summary>What happens once in an account, and has happened.</summary>
    public List<TutorialProgressChecker> Milestones { get; set; } = [];

    /// <summary>The words that have brought him a gift.</summary>
    public List<string> Coupons { get; set; } = [];

    /// <summary>Where news for the player go while he isn't there; nowhere if he wants none.</summary>
    public string PushToken { get; set; } = "";
    public bool SleepsAtNight { get; set; }

    /// <summary>What the client is told of all that when it logs in.</summary>
    internal SessionFlags Flags => (HasReviewed ? SessionFlags.HasReviewed : 0)
        | (Milestones.Contains(TutorialProgressChecker.WELCOME_BONUS_COMPLETE) ? SessionFlags.HasWelcomePack : 0)
        | (Milestones.Contains(TutorialProgressChecker.WELCOME_STORY_COMPLETE) ? SessionFlags.HasStoryGuide : 0);
}
